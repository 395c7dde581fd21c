#pragma once

#include <memory>

#include "engine/core/component.h"

namespace lordward {

class AudioClip;

// Plays one sound at a time, once or again and again. It follows real time, and it falls silent when its
// object is hidden.
class AudioSource : public Component {
  public:
    float volume = 1;
    bool loop = false;
    bool mute = false;
    float pitch = 1;         // 2: an octave higher and twice as fast; counts from the next start
    float spatialBlend = 0;  // 1: comes from where the main camera sees the object
    FIELDS(Component, volume, loop, mute, pitch, spatialBlend)

    // Stops the old clip.
    void SetClip(std::shared_ptr<AudioClip> clip);
    const std::shared_ptr<AudioClip>& Clip() const { return clip_; }

    // Plays the clip from its beginning. Without a clip nothing happens.
    void Play(float delay = 0);
    // Fades the sound out: ended at once it would click. The mixer takes a step every 0.02 seconds.
    void Stop(float fadeOut = 0.1f);
    void Pause();
    void Resume();
    // True also while the sound waits for its start.
    bool IsPlaying() const { return state_ == State::Waits || state_ == State::Plays; }
    // Changes the volume little by little.
    void FadeTo(float end, float seconds);

    void OnFrame() override;
    void OnHide() override;

  private:
    enum class State { Silent, Waits, Plays, Paused };

    void Start();
    bool HasChannel() const;
    void Mix() const;
    void CutOff(float seconds) const;

    std::shared_ptr<AudioClip> clip_;
    std::shared_ptr<AudioClip> heard_;  // the clip at its pitch
    std::shared_ptr<AudioClip> ended_;  // the clip that is fading out
    State state_ = State::Silent;
    State beforePause_ = State::Silent;
    float left_ = 0;  // seconds to the start or to the end
    int channel_ = -1;
    float fadeEnd_ = 0, fadeLeft_ = 0;
};

}  // namespace lordward
