#pragma once

#include <string>

#include "engine/audio/audio_source.h"

namespace lordward {

// One sound at a fighter. Its object ends, or goes back to the pool, when the sound is over.
class BattleAudioSource : public Component {
  public:
    OptionalRef<AudioSource> _audioSource;
    FIELDS(Component, _audioSource)

    // Plays a sound after some seconds, at about this volume: no two strikes sound the same. In PvE battles
    // the objects are pooled.
    void PlaySound(const std::string& name, float delay, float volume, bool pve);
    void Pause(bool isPaused);

    void OnCreate() override;
    void OnFrame() override;

  private:
    void Release();

    bool isPve_ = false;
    bool isPaused_ = false;
    bool isOver_ = true;
    float silence_ = 0;  // seconds since the sound has ended
};

}  // namespace lordward
