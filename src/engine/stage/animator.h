#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/component.h"
#include "engine/stage/animation_clip.h"

namespace lordward {

// The base, beside Component, of a component that hears the events in an animator's clips. It stands on the
// animator's object.
class AnimatorListener {
  public:
    virtual ~AnimatorListener() = default;
    virtual void OnAnimatorEvent(const std::string& name) = 0;
};

// Plays the states of a figure by name; the models below its object move accordingly. A state that ends goes
// back to the last one that repeats. A name without a clip changes nothing.
class Animator : public Component {
  public:
    float speed = 1;  // 0 freezes the pose
    bool unscaledTime = false;
    // The animator's own clips, each "NAME SECONDS": another length for a standard clip, or a state without
    // movement.
    std::vector<std::string> clips;
    // Events in the clips, each "CLIP EVENT SECONDS".
    std::vector<std::string> events;
    FIELDS(Component, speed, unscaledTime, clips, events)

    // Starts the state from its beginning.
    void Play(std::string_view state);
    void CrossFade(std::string_view state, float seconds);

    const std::string& State() const { return clip_.name; }
    float StateLength() const { return clip_.length; }
    bool IsPlaying(std::string_view state) const;

    void AddEvent(std::string_view clip, std::string_view event, float seconds);

    // Switches the state of its name on and off: "run" plays "Run".
    void SetBool(const std::string& name, bool value);

    Pose CurrentPose() const;

    void OnCreate() override;
    void OnFrame() override;

  private:
    struct Event {
        std::string clip, name;
        float at;
        bool operator==(const Event&) const = default;
    };

    // A clip without a name when there is none.
    AnimationClip FindClip(std::string_view name) const;
    void Start(AnimationClip clip);
    void FireEvents(const std::string& clip, float from, float to);

    AnimationClip clip_;
    float time_ = 0;
    std::string rest_ = "Stand";
    Pose fadeFrom_;
    float fadeTime_ = 0, fadeLength_ = 0;
    std::vector<Event> clipEvents_;
    std::map<std::string, bool> bools_;
};

}  // namespace lordward
