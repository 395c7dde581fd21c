// The pointer: what it touches, and how components hear of it.
//
// A touch goes to the topmost collider that is switched on and whose panels take touch, and where there is
// none, to the nearest thing that the main camera sees. All components on that object hear it. Nothing here
// follows the time scale.
//
// Whether a tap is heard is for the game to say, by three hooks. Drags and the wheel know no such moments.
#pragma once

#include <functional>

#include "engine/core/component.h"
#include "engine/core/signal.h"
#include "engine/graphics/input_state.h"
#include "engine/ui/sight.h"
#include "engine/ui/target.h"

namespace lordward {

class BoxCollider;

// A component that hears the touches of its object.
class Touchable : public Component {
  public:
    virtual void OnPress(bool /*down*/) {}
    // Pressed and released on the same object, without a drag.
    virtual void OnClick() {}
    virtual void OnHover(bool /*over*/) {}

    // The pressed pointer has moved. Who returns true has the drag for itself; otherwise it scrolls the
    // scroll view that the object lies in, and the question comes again once the pointer has left that.
    virtual bool OnDragStart() { return false; }
    virtual void OnDrag(Vector2 /*delta*/) {}
    virtual void OnDragEnd() {}
};

class Touch {
  public:
    // What the player did in this frame.
    static const InputState& Input();

    // In units of the interface, y up from the middle of the screen.
    static Vector2 Position();
    static Vector2 Delta();
    // The way since the press, without the turns it took.
    static Vector2 Total();

    static SceneObject* Pressed();
    // What lies under the pointer besides the thing that is being dragged.
    static SceneObject* Below(const SceneObject* dragged);
    // While it is, the world behind the interface gets no touch.
    static bool IsOverWidget();
    // The topmost object that takes touch at a point; none when there is none.
    static SceneObject* At(Vector2 position, const SceneObject* except = nullptr);

    // As if the player had tapped: a toggle switches, else a button is clicked, then the object's listener
    // hears it. Colliders don't matter.
    static void Click(Target target);

    // What the player has tapped, before it hears of it.
    static Signal<const SceneObject*> onTap;

    // While it is off, nothing can be touched, neither in the interface nor in the world.
    static void SetOn(bool on);
    // While this says yes, no tap is heard.
    static bool (*isHeld)();
    // Whether the player can have meant a tap.
    static bool (*isMeant)(const Tap&);
    // What he takes for the same thing looks the same.
    static std::string (*lookOf)(const SceneObject*);
    // Whether a tap at a point would be heard.
    static bool IsReady(Vector2 position);
    // False when the player can't have meant the press that is being told.
    static bool IsPressMeant();

    // The loop's input step.
    static void Handle(const InputState& input);
    // Forgets what the player did.
    static void Reset();
};

}  // namespace lordward
