#include "ui/audio/battle_audio_source.h"

#include "engine/audio/audio_clip.h"
#include "engine/core/random.h"
#include "engine/core/scene_object.h"
#include "foundation/clock_timer.h"
#include "ui/audio/battle_audio_manager.h"
#include "ui/pools/entity_mgr.h"

namespace lordward {

REGISTER_COMPONENT(BattleAudioSource);

void BattleAudioSource::OnCreate() {
    if (!_audioSource) _audioSource = Owner()->GetOrAdd<AudioSource>();
}

void BattleAudioSource::PlaySound(const std::string& name, float delay, float volume, bool pve) {
    isPve_ = pve;
    auto clip = BattleAudioManager::Instance().FindClip(name);
    if (!clip) {
        Release();
        return;
    }
    _audioSource->SetClip(clip);
    _audioSource->volume = Random::Range(volume - 0.3f, volume + 0.3f);
    _audioSource->loop = false;
    _audioSource->Play(delay);
    ClockTimer::AddFixed(Owner(), Bind<&BattleAudioSource::Release>(this), clip->Length() + delay + 0.5f);
}

void BattleAudioSource::Pause(bool isPaused) { isPaused ? _audioSource->Pause() : _audioSource->Resume(); }

void BattleAudioSource::Release() {
    if (isPve_) {
        EntityMgr::ReclaimObject(BattleAudioManager::pveSoundPrefabName, Owner());
    } else {
        Owner()->Destroy();
    }
}

}  // namespace lordward
