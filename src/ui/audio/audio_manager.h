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

    // Plays a piece of music until another one is set. An unknown name changes nothing, and neither does the
    // piece that is playing.
    void SetMusic(const std::string& name);
    void PauseMusic();

    // Plays one sound at a time. With isNeedChange, the edition for other countries plays the Chinese variant
    // to Chinese players.
    void PlaySound(const std::string& name, bool isNeedChange = false);
    void StopSound();
    // Plays a longer piece, such as for a victory; the music falls silent meanwhile.
    void PlayFanfare(const std::string& name);
    // Plays a short sound, of taps, stars or coins, without cutting off the one of PlaySound.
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

    std::string music_;  // the file of the present music
    bool isFanfareOn_ = false;
    std::shared_ptr<AudioLoad> request_;
    std::vector<Ref<AudioSource>> beside_;
};

}  // namespace lordward
