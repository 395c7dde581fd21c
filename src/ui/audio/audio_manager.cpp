/*
 * Plays music, interface sounds and guide voices on separate audio sources of one object that
 * survives scene loads. OnCreate fills in the sources, so it has to run before anything is played.
 * A new piece of music goes through the routine PlayMusic, which fades, waits and loads over
 * several frames, while the other sounds go straight through Play. The routine shares music_,
 * request_ and isFanfareOn_ with the other methods, because they may change what is wanted during
 * its waits.
 */
#include "ui/audio/audio_manager.h"

#include <algorithm>

#include "config/language_manager.h"
#include "engine/audio/audio_clip.h"
#include "engine/ui/toggle.h"
#include "engine/ui/touch.h"
#include "net/session_manager.h"
#include "ui/audio/sound_files.h"
#include "ui/audio/tap_sound.h"
#include "ui/hooks.h"

namespace lordward {

REGISTER_COMPONENT(AudioManager);
REGISTER_COMPONENT(TapSound);

namespace {

constexpr float musicVolume = 0.5f, fadeOut = 0.25f, fadeIn = 1.5f;

}  // namespace

void AudioManager::OnCreate() {
    SingletonMB::OnCreate();
    Owner()->SurviveSceneLoads();
    for (auto* source : {&musicPlayer, &soundAudioSource, &guideAudioSource}) {
        if (!*source) *source = Owner()->Add<AudioSource>();
    }
    Touch::onTap.Set(Bind<&AudioManager::OnTap>(this));
}

void AudioManager::SetMusic(const std::string& name) {
    std::string file = name.empty() ? "" : FindSoundFile(name);
    // The file is recorded before it plays, so asking again during the load doesn't start a second
    // routine.
    if (!file.empty() && file != std::exchange(music_, file)) StartRoutine(PlayMusic(file));
}

Routine AudioManager::PlayMusic(std::string file) {
    musicPlayer->FadeTo(0, fadeOut);
    // The next music is loaded only after the new scene's first frames, which would stutter otherwise.
    co_await RealSeconds(0.1f);
    auto load = request_ = std::make_shared<AudioLoad>(file);
    while (!load->IsDone()) co_await NextFrame();
    // If B is set while A loads, A ends here: music_ names B even before B has made its own
    // request. PauseMusic has the same effect by clearing music_.
    if (load != request_ || file != music_) co_return;
    musicPlayer->SetClip(load->Clip());
    // A fanfare may have begun during the load; the music then starts silent, and BringMusicBack
    // raises it.
    musicPlayer->FadeTo(isFanfareOn_ ? 0 : musicVolume, 0);
    musicPlayer->loop = true;
    if (SessionManager::GetInstance().IsMusicOn()) musicPlayer->Play();
}

void AudioManager::PauseMusic() {
    // Forgetting the file also lets SetMusic start the same piece again later.
    music_.clear();
    if (SessionManager::GetInstance().IsMusicOn()) musicPlayer->Stop(fadeOut);
}

void AudioManager::PlaySound(const std::string& name, bool isNeedChange) {
    Play(*soundAudioSource, isNeedChange ? InPlayersLanguage(name) : name, 0.5f);
}

void AudioManager::PlayFanfare(const std::string& name) {
    PlaySound(name);
    if (!soundAudioSource->IsPlaying()) return;
    isFanfareOn_ = true;
    musicPlayer->FadeTo(0, fadeOut);
    StartRoutine(BringMusicBack());
}

Routine AudioManager::BringMusicBack() {
    while (soundAudioSource->IsPlaying()) co_await NextFrame();
    isFanfareOn_ = false;
    musicPlayer->FadeTo(musicVolume, fadeIn);
}

void AudioManager::PlayGuideSound(const std::string& name) {
    Play(*guideAudioSource, InPlayersLanguage(name), 1);
}

void AudioManager::PlayBeside(const std::string& name, float delay) {
    // The list grows only when each source in it is busy, and a new source stays for later sounds.
    auto free = std::ranges::find_if(beside_, [](const auto& source) { return !source->IsPlaying(); });
    if (free == beside_.end()) free = beside_.insert(free, Owner()->Add<AudioSource>());
    Play(**free, name, 0.5f, delay);
}

// Tabs and switches have a sound of their own, and so have buttons that close something.
void AudioManager::OnTap(const SceneObject* object) {
    if (!object->Get<Touchable>()) return;
    if (const auto* own = object->Get<TapSound>()) return PlayBeside(own->sound);
    // Without its first letter the word matches both "closeBtn" and "CloseBtn".
    const bool isClosing = object->Name().find("lose") != std::string::npos;
    PlayBeside(object->Get<Toggle>() ? "smallTab" : isClosing ? "close_btn" : "click_btn");
}

void AudioManager::Play(AudioSource& source, const std::string& name, float volume, float delay) {
    auto clip = name.empty() ? nullptr : LoadSound(name);
    // A missing clip leaves the source untouched, so its earlier sound goes on.
    if (!clip) return;
    source.SetClip(clip);
    source.volume = volume;
    source.loop = false;
    if (SessionManager::GetInstance().IsSoundOn()) source.Play(delay);
}

std::string AudioManager::InPlayersLanguage(const std::string& name) {
    bool isChinese = !LanguageManager::GetInstance().IsEnglish();
    // An empty name stays empty, so that Play ignores it instead of looking for "_zh".
    return !name.empty() && isChinese && uiHooks.isOverseaEdition() ? name + "_zh" : name;
}

void AudioManager::StopSound() {
    if (SessionManager::GetInstance().IsSoundOn()) soundAudioSource->Stop();
}

void AudioManager::SetSoundIsMute(bool isMute) { soundAudioSource->mute = isMute; }

void AudioManager::SetMusicMute(bool isMute) {
    musicPlayer->mute = isMute;
    if (!isMute) musicPlayer->Play();
}

}  // namespace lordward
