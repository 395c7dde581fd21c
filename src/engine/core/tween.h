// Movements of code, step by step over some seconds:
//
//     Tween::MoveTo(coin, target, 0.4f).Eased(Ease::Out).OnDone(Bind<&CoinCtrl::OnArrived>(this));
//     Tween::Sequence().Then(Tween::ScaleTo(icon, 1.2f, 0.15f)).Then(Tween::ScaleTo(icon, 1, 0.1f));
//
// A movement starts by itself in the frame after it was made, from the value of that moment. It follows game
// time unless told otherwise, and ends silently with its target. The handle may be kept to change or stop it.
#pragma once

#include <memory>

#include "engine/core/callback.h"
#include "engine/core/curve.h"
#include "engine/core/math.h"

namespace lordward {

class Component;
class SceneObject;
struct TweenState;

class Tween {
  public:
    static Tween MoveTo(SceneObject* object, Vector3 position, float seconds);
    static Tween MoveLocalTo(SceneObject* object, Vector3 position, float seconds);
    static Tween HeightTo(SceneObject* object, float localY, float seconds);
    static Tween ScaleTo(SceneObject* object, Vector3 scale, float seconds);
    static Tween ScaleTo(SceneObject* object, float scale, float seconds);
    // Euler angles; they may go past 360, for several turns.
    static Tween TurnTo(SceneObject* object, Vector3 degrees, float seconds);
    static Tween TurnBy(SceneObject* object, Vector3 degrees, float seconds);
    // Jumps to a place in the world along arcs of some height.
    static Tween Jump(SceneObject* object, Vector3 position, float height, int jumps, float seconds);
    static Tween Number(float from, float to, float seconds, Callback<void(float)> step,
                        const Object* owner = nullptr);
    static Tween Sequence();

    // Ends the movements of an object where they stand; none of their callbacks is called.
    static void StopAllOf(const Object* target);

    Tween() = default;
    Tween& Eased(Curve curve);
    Tween& Delay(float seconds);
    // The movement goes on while the game is held.
    Tween& RealTime();
    Tween& OnDone(Callback<void()> done);

    // For sequences: adds a movement after the earlier ones, or beside the last one.
    Tween& Then(Tween next);
    Tween& With(Tween beside);
    Tween& Pause(float seconds);

    bool IsRunning() const;
    void Stop();

  private:
    friend class Loop;
    explicit Tween(std::shared_ptr<TweenState> state);
    static void RunAll();
    static void Clear();

    std::shared_ptr<TweenState> state_;
};

}  // namespace lordward
