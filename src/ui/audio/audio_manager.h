// The music of the scenes, the sounds of the interface and the voices of the tutorial. The player's switches
// count for all of them.
#pragma once

#include <memory>
#include <string>

#include "engine/audio/audio_source.h"
#include "foundation/zarto_singleton.h"

namespace lordward {

class AudioLoad;

class AudioManager : public Zarto::SingletonMB<AudioManager> {
  public:
    OptionalRef<AudioSource> musicPlayer, soundAudioSource, guideAudioSource;
    FIELDS(Component, musicPlayer, soundAudioSource, guideAudioSource)

    // It plays until there is another one. An unknown name changes nothing.
    void SetMusic(const std::string& name);
    void PauseMusic();

    // One sound at a time. With isNeedChange the edition for other countries plays the Chinese variant to
    // Chinese players.
    void PlaySound(const std::string& name, bool isNeedChange = false);
    void StopSound();
    void PlayGuideSound(const std::string& name);

    void SetSoundIsMute(bool isMute);
    void SetMusicMute(bool isMute);

    void OnCreate() override;

  private:
    Routine PlayMusic(std::string file);
    static void Play(AudioSource& source, const std::string& name, float volume);
    static std::string InPlayersLanguage(const std::string& name);

    std::shared_ptr<AudioLoad> request_;
};

}  // namespace lordward
