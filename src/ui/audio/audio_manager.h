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

    // It plays until there is another one. An unknown name changes nothing, and neither does the same again.
    void SetMusic(const std::string& name);
    void PauseMusic();

    // One sound at a time. With isNeedChange the edition for other countries plays the Chinese variant to
    // Chinese players.
    void PlaySound(const std::string& name, bool isNeedChange = false);
    void StopSound();
    // A longer one in a key of its own, for which the music falls silent.
    void PlayFanfare(const std::string& name);
    // Beside that one, which it must not cut off: taps, stars, coins.
    void PlayBeside(const std::string& name, float delay = 0);
    void PlayGuideSound(const std::string& name);

    void SetSoundIsMute(bool isMute);
    void SetMusicMute(bool isMute);

    void OnCreate() override;

  private:
    Routine PlayMusic(std::string file);
    Routine BringMusicBack();
    void OnTap(const SceneObject* object);
    static void Play(AudioSource& source, const std::string& name, float volume, float delay = 0);
    static std::string InPlayersLanguage(const std::string& name);

    std::string music_;  // its file
    bool isFanfareOn_ = false;
    std::shared_ptr<AudioLoad> request_;
    std::vector<Ref<AudioSource>> beside_;
};

}  // namespace lordward
