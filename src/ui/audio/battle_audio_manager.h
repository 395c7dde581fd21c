// The sounds of battles: a skill when it is prepared, strikes and hits; and a fighter's end.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "foundation/singleton_manager.h"

class SkillLevelEntity;

namespace lordward {

class AudioClip;
class BattleAudioSource;
class Routine;
class SceneObject;

enum class BattleSoundType { PrepareSound = 0, AttackSound = 1, BeAttackSound = 2 };

class BattleAudioManager : public ISingletonManager<BattleAudioManager> {
  public:
    static constexpr const char* SoundPrefabName = "BattleAudioSource";
    static constexpr const char* pveSoundPrefabName = "GUI/PvpBattle/BattleAudioSource";

    void PlaySound(SceneObject* unit, BattleSoundType kind, const SkillLevelEntity* row, bool pve);
    // Plays the sound of a monster's (pve) or hero's end.
    void PlayDieSound(SceneObject* unit, int id, bool pve);

    // Pauses all sounds that were started since the last Clear.
    void Pause(bool isPaused) const;
    void Clear() { audioSourceList_.clear(); }

    // In an editor the sounds may come from this folder of the designer. They are loaded before the battle.
    std::string localAudioFolder;
    void DownLoadAllLocalAudioFileInCache();
    std::shared_ptr<AudioClip> GetAudioClip(const std::string& name) const;
    std::shared_ptr<AudioClip> FindClip(const std::string& name) const;

  private:
    void Start(SceneObject* unit, const std::string& name, float delay, float volume, bool pve);
    static SceneObject* MakeSource(SceneObject* unit, bool pve);
    Routine LoadLocalFiles();

    std::vector<Ref<BattleAudioSource>> audioSourceList_;
    std::map<std::string, std::shared_ptr<AudioClip>> localAudioDic_;
};

}  // namespace lordward
