/*
 * Plays one clip per object and clears the object away afterwards. PlaySound resets the state and
 * starts the clip, OnFrame waits until it has been silent long enough, and Release pools or
 * destroys the object.
 */
#include "ui/audio/battle_audio_source.h"

#include "engine/core/random.h"
#include "engine/core/scene_object.h"
#include "engine/core/time.h"
#include "ui/audio/battle_audio_manager.h"
#include "ui/pools/entity_mgr.h"

namespace lordward {

REGISTER_COMPONENT(BattleAudioSource);

void BattleAudioSource::OnCreate() {
    if (!_audioSource) _audioSource = Owner()->GetOrAdd<AudioSource>();
}

void BattleAudioSource::PlaySound(const std::string& name, float delay, float volume, bool pve) {
    isPve_ = pve;
    // An object from the pool still has isOver_ set from its last sound; without this reset
    // OnFrame would return at once and never release it.
    isPaused_ = isOver_ = false;
    silence_ = 0;
    auto clip = BattleAudioManager::Instance().FindClip(name);
    if (!clip) {
        Release();
        return;
    }
    _audioSource->SetClip(clip);
    // A volume of 0.5 ends up between 0.2 and 0.8.
    _audioSource->volume = Random::Range(volume - 0.3f, volume + 0.3f);
    _audioSource->loop = false;
    _audioSource->Play(delay);
}

void BattleAudioSource::Pause(bool isPaused) {
    isPaused_ = isPaused;
    isPaused ? _audioSource->Pause() : _audioSource->Resume();
}

// A sound keeps its speed, however fast the battle goes.
void BattleAudioSource::OnFrame() {
    constexpr float rest = 0.5f;  // seconds of the sound that the device may still have to play
    if (isOver_ || isPaused_ || _audioSource->IsPlaying()) return;
    silence_ += Time::UnscaledDelta();
    if (silence_ > rest) Release();
}

void BattleAudioSource::Release() {
    // Set first, so that OnFrame does nothing more to an object that waits in the pool.
    isOver_ = true;
    if (isPve_) {
        EntityMgr::ReclaimObject(BattleAudioManager::pveSoundPrefabName, Owner());
    } else {
        Owner()->Destroy();
    }
}

}  // namespace lordward
