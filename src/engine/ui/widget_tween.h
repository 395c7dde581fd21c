// Movements of widgets that a template sets up and code plays. They run on real time: panels open and close
// while the game is held.
//
//     TweenPosition::Begin(tip, 0.3f, {0, 80, 0}).onFinished.Set(Bind<&TipCtrl::OnShown>(this));
#pragma once

#include "engine/core/component.h"
#include "engine/core/curve.h"
#include "engine/core/signal.h"
#include "engine/ui/target.h"

namespace lordward {

enum class PlayStyle { Once, Loop, PingPong };
inline constexpr std::string_view playStyleNames[] = {"once", "loop", "ping-pong"};
constexpr std::span<const std::string_view> NamesOf(PlayStyle) { return playStyleNames; }

class WidgetTween : public Component {
  public:
    float duration = 0.3f;
    float delay = 0;
    PlayStyle style = PlayStyle::Once;
    // The course of the movement: an ease or keys, as Curve::Parse reads them.
    std::string curve = "linear";
    void SetCurve(const Curve& to) { curve = to.Text(); }

    // Called at either end of the movement; one that repeats never calls.
    Signal<> onFinished;
    // The methods to call, by name and separated by spaces (see Handlers).
    std::string finish;

    void PlayForward() { Play(true); }
    void PlayReverse() { Play(false); }
    void Play(bool forward);
    // Puts the movement back to the start of its last way, ready to play again.
    void ResetToBeginning();
    bool IsPlaying() const { return IsActive(); }

    // Shows the state at a part (0 to 1) of the way.
    void Sample(float part);

    void OnStart() override;
    void OnFrame() override;

    FIELDS(Component, duration, delay, style, curve, finish)

  protected:
    // Sets the value; the part has gone through the curve and may leave 0 to 1.
    virtual void Apply(float part) = 0;
    void Restart(float seconds);

  private:
    void Advance(float seconds);
    void Finish();

    Curve parsed_;
    std::string parsedFrom_;
    float part_ = 0;
    float waited_ = 0;
    bool forward_ = true;
};

// Each of the following types has the ends `from` and `to`, and the function Begin, which starts a movement
// from the present value to another one at once.
class TweenPosition : public WidgetTween {
  public:
    Vector3 from{0, 0, 0}, to{0, 0, 0};
    static TweenPosition& Begin(Target target, float seconds, Vector3 to);
    FIELDS(WidgetTween, from, to)

  protected:
    void Apply(float part) override;
};

class TweenScale : public WidgetTween {
  public:
    Vector3 from{1, 1, 1}, to{1, 1, 1};
    static TweenScale& Begin(Target target, float seconds, Vector3 to);
    FIELDS(WidgetTween, from, to)

  protected:
    void Apply(float part) override;
};

class TweenRotation : public WidgetTween {
  public:
    // Euler angles.
    Vector3 from{0, 0, 0}, to{0, 0, 0};
    static TweenRotation& Begin(Target target, float seconds, Vector3 to);
    FIELDS(WidgetTween, from, to)

  protected:
    void Apply(float part) override;
};

// Fades the panel on the object or, without one, its widget.
class TweenAlpha : public WidgetTween {
  public:
    float from = 1, to = 1;
    static TweenAlpha& Begin(Target target, float seconds, float to);
    FIELDS(WidgetTween, from, to)

  protected:
    void Apply(float part) override;
};

}  // namespace lordward
