/*
 * Starts the sounds of a battle, each on an object of its own, so that they can overlap. PlaySound
 * and PlayDieSound take names from the configuration rows, and Start makes the object, remembers
 * its source and hands over the sound. Pause works on these remembered sources, which pile up
 * until Clear. Clips come either from the usual sound files or from a map that LoadLocalFiles
 * fills, which therefore has to run before a local sound is looked up.
 */
#include "ui/audio/battle_audio_manager.h"

#include <filesystem>

#include "base_entity.pb.h"
#include "engine/audio/audio_clip.h"
#include "engine/core/scene_object.h"
#include "foundation/make_manager.h"
#include "foundation/ordo_coroutine.h"
#include "foundation/qz_debug.h"
#include "hero_entity.pb.h"
#include "model_entity.pb.h"
#include "net/session_manager.h"
#include "skill_level_entity.pb.h"
#include "ui/audio/battle_audio_source.h"
#include "ui/audio/sound_files.h"
#include "ui/hooks.h"
#include "ui/models/view_manager.h"
#include "ui/pools/entity_mgr.h"
#include "ui/resources/resource_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace fs = std::filesystem;

namespace lordward {

template class ISingletonManager<BattleAudioManager>;

namespace {

std::vector<BaseEntity::Sound> SoundsOf(const BaseEntity::SkillSound& sounds, BattleSoundType kind) {
    switch (kind) {
        case BattleSoundType::PrepareSound:
            return {sounds.preparesound().begin(), sounds.preparesound().end()};
        case BattleSoundType::AttackSound:
            return {sounds.attacksound().begin(), sounds.attacksound().end()};
        case BattleSoundType::BeAttackSound:
            if (sounds.has_beattacksound()) return {sounds.beattacksound()};
    }
    // A hit without a sound ends up here too, and the empty list makes PlaySound start nothing.
    return {};
}

int ModelOf(int id, bool isMonster) {
    if (isMonster) return uiHooks.modelOfMonster(id);
    const HeroEntity* hero = uiHooks.heroRow(id);
    // PlayDieSound stays silent if no model is found for the -1 of an unknown hero.
    return hero ? hero->ModelId() : -1;
}

}  // namespace

void BattleAudioManager::PlaySound(SceneObject* unit, BattleSoundType kind, const SkillLevelEntity* row,
                                   bool pve) {
    if (!SessionManager::GetInstance().IsSoundOn() || !row || !row->has_skillsound()) return;
    for (const BaseEntity::Sound& sound : SoundsOf(row->skillsound(), kind)) {
        Start(unit, sound.soundname(), sound.delaytime(), sound.soundvolume(), pve);
    }
}

void BattleAudioManager::PlayDieSound(SceneObject* unit, int id, bool pve) {
    if (!SessionManager::GetInstance().IsSoundOn()) return;
    const ModelEntity* model = ViewManager::Instance().GetModelConfigById(ModelOf(id, pve));
    if (model) Start(unit, model->DieAudio(), 0, 0.5f, pve);
}

void BattleAudioManager::Start(SceneObject* unit, const std::string& name, float delay, float volume,
                               bool pve) {
    SceneObject* object = MakeSource(unit, pve);
    if (!object) return;
    auto* source = object->GetOrAdd<BattleAudioSource>();
    audioSourceList_.emplace_back(source);
    source->PlaySound(name, delay, volume, pve);
}

// With pve the object gets the unit's position once, at the start, so the unit must not be null
// there. Without an object, Start drops the sound.
SceneObject* BattleAudioManager::MakeSource(SceneObject* unit, bool pve) {
    if (!pve) return ResourceManager::Instance().Create(SoundPrefabName, unit);
    SceneObject* object = EntityMgr::LoadEntity(pveSoundPrefabName);
    if (object) object->SetPosition(unit->Position());
    return object;
}

void BattleAudioManager::Pause(bool isPaused) const {
    for (auto source = audioSourceList_.rbegin(); source != audioSourceList_.rend(); ++source) {
        // A reference may have become empty since its sound was started; it stays in the list
        // until Clear.
        if (*source) (*source)->Pause(isPaused);
    }
}

std::shared_ptr<AudioClip> BattleAudioManager::FindClip(const std::string& name) const {
    // There is no fallback: with local audio on, a name that isn't in the map gives null, even if
    // LoadSound would find it.
    return uiHooks.isUseLocalAudio() ? GetAudioClip(name) : LoadSound(name);
}

std::shared_ptr<AudioClip> BattleAudioManager::GetAudioClip(const std::string& name) const {
    auto found = localAudioDic_.find(name);
    return found == localAudioDic_.end() ? nullptr : found->second;
}

void BattleAudioManager::DownLoadAllLocalAudioFileInCache() {
    OrdoCoroutine::DispatchService(LoadLocalFiles());
}

Routine BattleAudioManager::LoadLocalFiles() {
    const fs::path folder = localAudioFolder;
    std::error_code error;
    std::vector<fs::path> files;
    // Because of the error code, a folder that can't be opened counts as empty instead of
    // throwing. The walk is finished before the first wait, so the iterator isn't kept open across
    // frames.
    for (const auto& file : fs::recursive_directory_iterator(folder, error)) {
        if (file.path().extension() == ".ogg") files.push_back(file.path());
    }
    for (const fs::path& file : files) {
        auto clip = AudioClip::LoadFile(file);
        // The key is the path below the folder without its extension: "hit/fire.ogg" is found as
        // "hit/fire". A file that can't be loaded gets no entry.
        if (clip) localAudioDic_[fs::relative(file, folder, error).replace_extension()] = clip;
        // Loading one file per frame keeps a large folder from blocking the program in one go.
        co_await NextFrame();
    }
    QZDebug::Log(std::to_string(localAudioDic_.size()));
    WeakTipCtrl::CreateTip("local_audio_loaded");
}

}  // namespace lordward
