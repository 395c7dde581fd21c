// The tables of skills, and how well the player's heroes know them.
#pragma once

#include <map>
#include <memory>
#include <set>
#include <string>

#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"
#include "ui/display/item_texts.h"

class BaseEntity_AddBattleProp;
class SkillEntity;
class SkillLevelEntity;

namespace lordward {

class Sprite;

class SkillManager : public ISingletonManager<SkillManager>, public IBaseManager {
  public:
    SkillManager();
    ~SkillManager() override;

    using Levels = std::map<int, const SkillLevelEntity*>;

    void Init() override;
    void Clear() override;

    // None for an unknown id.
    const SkillEntity* GetSkillConfigById(int id) const;
    const SkillLevelEntity* GetSkillLevelConfig(int id, int level) const;
    const Levels* GetSkillLevelConfigById(int id) const;
    bool Contains(int skillId) const { return GetSkillConfigById(skillId); }

    // The levels of a skill that a grade of a hero unlocks. If the grade brings the skill itself, its first
    // level isn't among them.
    Levels GetSkillLevelConfigById(int id, int grade, int unlockSkillId) const;
    // Of the levels that a grade unlocks, the last that the player could learn next, or else the first.
    const SkillLevelEntity* GetSkillLevelConfig(int id, int grade, int studyLevel) const;
    // The highest level that grades unlock.
    int GetSkillMaxLevelById(int skillId) const;

    // Replaces a row of the table with one of an editor. Later changes of it reach every object that points
    // to the row; it lasts until Init.
    void SetSkillLevelEntity(const SkillLevelEntity& row);
    const std::map<int, Levels>& GetSkillDic() const { return skillLevelDic_; }

    // The level at which a hero uses a skill; the row of that level; and the row of the next one.
    int GetStudySkillLevel(int heroId, int skillId, bool isAddLevel) const;
    const SkillLevelEntity* GetSkill(int heroId, int skillId, bool isAddLevel) const;
    const SkillLevelEntity* GetSkillNextLevel(int heroId, int skillId, bool isNext) const;

    // Whether a skill is for the hero on a tower or in battles between players.
    enum Half { Neither = 0, OfTower = 1, OfBattle = 2 };
    Half isBattleSkill(int skillId) const;

    // Shows a skill's icon, grey for a locked skill. An unknown skill changes nothing.
    void SetSkillIcon(int skillId, Sprite* icon, int level, bool isGray) const;
    static void SetSkillIcon(Sprite* icon, const std::string& name, bool isGray);

    // The bonus that a level of a talent adds to equipment of one material; none for other skills.
    static constexpr int equipMaster = 4;
    const BaseEntity_AddBattleProp* GetMasterInfo(int skillId, int level) const;
    bool IsMasterSkillIdStady(GameUtil::EquipMaterial material, int skillId) const;

    // The story wave in which a lent hero fights, as parent id * 100 + wave id.
    static constexpr int helpBattle = 110205;
    static bool IsHelpHero(int heroId, int storyWaveId);

  private:
    std::map<int, const SkillEntity*> skillDic_;
    std::map<int, Levels> skillLevelDic_;
    std::map<std::pair<int, int>, std::unique_ptr<SkillLevelEntity>> editedRows_;  // by skill and level
    std::map<GameUtil::EquipMaterial, std::set<int>> masterSkillDict_;
};

}  // namespace lordward
