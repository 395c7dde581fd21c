// The tables of skills, and how well the player's heroes know them.
#pragma once

#include <map>

#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"

class SkillEntity;
class SkillLevelEntity;

namespace lordward {

class SkillManager : public ISingletonManager<SkillManager>, public IBaseManager {
  public:
    using Levels = std::map<int, const SkillLevelEntity*>;

    void Init() override;
    void Clear() override;

    // None for what is unknown.
    const SkillEntity* GetSkillConfigById(int id) const;
    const SkillLevelEntity* GetSkillLevelConfig(int id, int level) const;
    const Levels* GetSkillLevelConfigById(int id) const;

    // A skill at the level at which a hero uses it.
    const SkillLevelEntity* GetSkill(int heroId, int skillId, bool isAddLevel) const;

    // The story wave in which a lent hero fights, as parent id * 100 + wave id.
    static constexpr int helpBattle = 110205;
    static bool IsHelpHero(int heroId, int storyWaveId);

  private:
    std::map<int, const SkillEntity*> skillDic_;
    std::map<int, Levels> skillLevelDic_;
};

}  // namespace lordward
