/*
 * Runs one clip at a time and turns frame time into poses and events. Play and CrossFade look a
 * name up with FindClip and hand the clip to Start; OnFrame moves the time on, wraps or leaves a
 * clip that is over, and only then tells the listeners. CurrentPose reads the clip and a running
 * fade without changing them.
 */
#include "engine/stage/animator.h"

#include <algorithm>
#include <cctype>
#include <cmath>
#include <sstream>

#include "engine/core/scene_object.h"
#include "engine/core/time.h"

namespace lordward {

REGISTER_COMPONENT(Animator);

void Animator::OnCreate() {
    for (const std::string& text : events) {
        std::istringstream words(text);
        Event event;
        if (words >> event.clip >> event.name >> event.at) clipEvents_.push_back(event);
    }
    if (clip_.name.empty()) Start(FindClip(rest_));
}

AnimationClip Animator::FindClip(std::string_view name) const {
    const AnimationClip* standard = StandardClip(name);
    AnimationClip clip = standard ? *standard : AnimationClip{};
    // Keeps the name that was asked for, so "Skill_3" moves like "Skill" but stays its own state
    // for events and IsPlaying.
    clip.name = standard ? name : "";
    for (const std::string& text : clips) {
        std::istringstream words(text);
        std::string own;
        float length;
        if (!(words >> own >> length) || own != name) continue;
        clip.name = name;
        clip.length = length;
    }
    return clip;
}

void Animator::Start(AnimationClip clip) {
    // Only repeating clips are remembered: an "Attack" begun during "Run" goes back to "Run".
    if (clip.end == AnimationClip::End::Repeat) rest_ = clip.name;
    clip_ = std::move(clip);
    time_ = 0;
    fadeLength_ = 0;
}

void Animator::Play(std::string_view state) {
    AnimationClip clip = FindClip(state);
    if (!clip.name.empty()) Start(std::move(clip));
}

void Animator::CrossFade(std::string_view state, float seconds) {
    AnimationClip clip = FindClip(state);
    if (clip.name.empty()) return;
    // Must be read before Start replaces clip and time. It includes a fade still under way, so
    // breaking into one causes no jump.
    Pose from = CurrentPose();
    Start(std::move(clip));
    fadeFrom_ = from;
    fadeTime_ = 0;
    fadeLength_ = seconds;
}

bool Animator::IsPlaying(std::string_view state) const {
    return clip_.name == state && (clip_.end == AnimationClip::End::Repeat || time_ < clip_.length);
}

void Animator::AddEvent(std::string_view clip, std::string_view event, float seconds) {
    Event added{std::string(clip), std::string(event), seconds};
    if (std::find(clipEvents_.begin(), clipEvents_.end(), added) == clipEvents_.end()) {
        clipEvents_.push_back(std::move(added));
    }
}

void Animator::SetBool(const std::string& name, bool value) {
    // An unchanged value does nothing, so a caller may set it in every frame without restarting
    // the clip.
    if (name.empty() || std::exchange(bools_[name], value) == value) return;
    std::string state = name;
    state[0] = static_cast<char>(std::toupper(static_cast<unsigned char>(state[0])));
    if (value) {
        CrossFade(state, 0.15f);
    } else if (clip_.name == state) {
        CrossFade("Stand", 0.15f);
    }
}

Pose Animator::CurrentPose() const {
    Pose pose = clip_.At(time_);
    return fadeTime_ < fadeLength_ ? Mix(fadeFrom_, pose, fadeTime_ / fadeLength_) : pose;
}

void Animator::OnFrame() {
    float step = (unscaledTime ? Time::UnscaledDelta() : Time::Delta()) * std::max(speed, 0.0f);
    if (step == 0) return;
    fadeTime_ += step;
    // Saved because CrossFade replaces the clip below, while the events due belong to the one that
    // just ran.
    std::string state = clip_.name;
    float from = std::exchange(time_, time_ + step), to = time_;
    bool isOver = time_ >= clip_.length;
    bool repeats = isOver && clip_.end == AnimationClip::End::Repeat;
    // For "Walk", 0.64 s long, 0.6 s plus a step of 0.1 s wraps to 0.06 s; events from 0.6 to 0.7
    // s fire first, then those from 0 to 0.06 s.
    if (repeats) time_ = std::fmod(time_, std::max(clip_.length, 0.01f));
    if (isOver && clip_.end == AnimationClip::End::Return) CrossFade(rest_, 0.12f);
    float again = time_;
    FireEvents(state, from, to);
    if (repeats) FireEvents(state, 0, again);
}

// A listener may start another clip, or end this very object.
void Animator::FireEvents(const std::string& clip, float from, float to) {
    std::vector<std::string> due;
    for (const Event& event : clipEvents_) {
        // The start counts and the end does not, so an event on the border of two frames fires
        // once.
        if (event.clip == clip && event.at >= from && event.at < to) due.push_back(event.name);
    }
    for (const std::string& name : due) {
        if (!Owner()) return;
        for (Component* component : std::vector(Owner()->Components())) {
            if (auto* listener = dynamic_cast<AnimatorListener*>(component)) listener->OnAnimatorEvent(name);
        }
    }
}

}  // namespace lordward
