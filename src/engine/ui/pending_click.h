// A click, for as long as somebody waits for what comes of it, such as the reply to a request. What was
// clicked (a button, a toggle, a cell) takes no other click meanwhile:
//
//     waiting_ = PendingClick::Current();  // in what the click's handlers call, to be let go with the answer
//
// A dialog's button closes the dialog, and a second tap lands on what lies below. So the button that opened
// the dialog waits in its place.
#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/core/scene_object.h"

namespace lordward {

class PendingClick {
  public:
    explicit PendingClick(SceneObject* object);

    // The click that is being handled, or none.
    static std::shared_ptr<PendingClick> Current();
    // What was clicked, or none.
    static SceneObject* CurrentObject();

    // When the handlers of a click, or of an answer to one, were last called, in real time.
    static double HandledAt();
    // The clock begins anew.
    static void Reset();

    // Calls a click's handlers, unless an earlier click on the object is still waited for.
    static void Handle(SceneObject* object, const std::function<void()>& handlers);
    // What an answer leads to belongs to the click as well. Without a click it is just called.
    static void GoOn(std::shared_ptr<PendingClick> click, const std::function<void()>& call);

  private:
    static bool IsAwaited(const SceneObject* object);
    void PassToOpeners();

    std::vector<Ref<SceneObject>> waiting_;
    std::vector<Ref<SceneObject>> openers_;  // whose clicks opened the panels that it lies in
};

}  // namespace lordward
