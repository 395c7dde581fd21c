// The behaviour of a scene object. The loop calls a component's steps in this order; a component overrides
// the ones that it needs, as public members:
//
//     OnCreate     inside the call that makes it, or at the first activation of its object
//     OnShow       every time that it becomes active
//     OnStart      once, before its first frame, after its creator's own Init has returned; in order of creation
//     OnFixedStep, OnFrame, OnLateFrame
//     OnHide       every time that it stops being active
//     OnDestroy    once, if it was ever created
//
// An error that leaves a step is logged, and the frame goes on.
#pragma once

#include <string>
#include <type_traits>

#include "engine/core/callback.h"
#include "engine/core/fields.h"
#include "engine/core/object.h"
#include "engine/core/routine.h"

namespace lordward {

class SceneObject;

class Component : public Object {
  public:
    virtual void OnCreate() {}
    virtual void OnShow() {}
    virtual void OnStart() {}
    virtual void OnFixedStep() {}
    virtual void OnFrame() {}
    virtual void OnLateFrame() {}
    virtual void OnHide() {}
    virtual void OnDestroy() {}

    // Lists the fields that a template fills: see FIELDS.
    virtual void Fields(FieldVisitor&) {}

    SceneObject* Owner() const { return owner_; }

    // A component that is switched off, or whose object is, takes no steps.
    bool IsEnabled() const { return enabled_; }
    void SetEnabled(bool enabled);
    bool IsActive() const { return shown_; }
    // True when its OnCreate raised an error.
    bool HasFailed() const { return failed_; }

    // Fails, with a log line, while the component isn't active.
    RoutineHandle StartRoutine(Routine routine);
    void StopAllRoutines();

    // Calls back after some seconds of game time, and again every period if there is one. The calls go on
    // while the object is hidden and ends with the component.
    void CallLater(Callback<void()> callback, float seconds, float period = 0);
    bool IsCallPending(const Callback<void()>& callback) const;
    void CancelCall(const Callback<void()>& callback);
    void CancelAllCalls();

  private:
    friend class SceneObject;
    friend class Loop;
    template <class T>
    friend Component* MakeComponent();

    // The steps that the type overrides, and whether the loop has listed it for them.
    enum Step : unsigned { Frame = 1, LateFrame = 2, FixedStep = 4, Listed = 8 };

    void Create();
    void UpdateShown(bool active);
    void End();

    SceneObject* owner_ = nullptr;
    Component* (*make_)() = nullptr;
    unsigned steps_ = 0;
    bool enabled_ = true;
    bool created_ = false;
    bool failed_ = false;
    bool started_ = false;
    bool awaitsStart_ = false;
    bool shown_ = false;
    bool hasRoutines_ = false;
};

// Makes a component and notes which steps per frame its type overrides, so that the loop calls no others.
template <class T>
Component* MakeComponent() {
    Component* component = new T;
    component->make_ = &MakeComponent<T>;
    using Step = void (Component::*)();
    if (!std::is_same_v<decltype(&T::OnFrame), Step>) component->steps_ |= Component::Frame;
    if (!std::is_same_v<decltype(&T::OnLateFrame), Step>) component->steps_ |= Component::LateFrame;
    if (!std::is_same_v<decltype(&T::OnFixedStep), Step>) component->steps_ |= Component::FixedStep;
    return component;
}

// Components that templates name. Each type registers itself in its .cpp file:
// REGISTER_COMPONENT(LanguageCtrl);
class ComponentTypes {
  public:
    using Make = Component* (*)();
    static bool Register(const char* name, Make make);
    // The function that makes a component of this name; none for an unknown name.
    static Make Find(const std::string& name);
};

#define REGISTER_COMPONENT(Type)                          \
    [[maybe_unused]] static const bool registered##Type = \
        ::lordward::ComponentTypes::Register(#Type, &::lordward::MakeComponent<Type>)

}  // namespace lordward
