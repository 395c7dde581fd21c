/*
 * Replaces the zone's drag handler with one that turns the model.
 */
#include "ui/models/turn_model.h"

#include "engine/core/scene_object.h"
#include "engine/core/time.h"
#include "engine/ui/touch_listener.h"

namespace lordward {

void TurnByDrag(SceneObject* zone, SceneObject* model) {
    TouchListener::Of(zone).onDrag = Bind(model, [model](SceneObject*, Vector2 delta) {
        constexpr float degrees = -20;
        Vector3 turn = model->LocalEuler();
        // A drag of 10 in a frame of 0.02 seconds turns the model by -4 degrees, whatever the
        // game's time scale.
        turn.y += delta.x * Time::UnscaledDelta() * degrees;
        model->SetLocalEuler(turn);
    });
}

}  // namespace lordward
