// The heroes of the game, and those that the player owns.
//
// An unknown row or hero gives none. Costs are checked against the bag here, but the server decides.
#pragma once

#include <map>
#include <set>
#include <string>
#include <utility>
#include <vector>

#include "config/row_index.h"
#include "config/value_lists.h"
#include "engine/core/signal.h"
#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"
#include "heroes/hallow_states.h"
#include "heroes/hero_info.h"

class BaseEntity_HeroFateCondition;
class BuffEntity;
class HeraldryEntity;
class HeroExchangeEntity;
class HeroLevelEntity;
class HeroLevelPropExperimentsEntity;

namespace lordward {

// A skill that comes with the hero's own artifact, from a level of the artifact on. It replaces the hero's
// skill at the same place in the list of skills.
struct HeroArtifacExclusiveSkillInfo {
    int level = 0;
    int sort = 0;
    int skillId = 0;
};

class HeroManager : public ISingletonManager<HeroManager>, public IBaseManager, public HallowStates {
  public:
    using Rows = RowIndex<int, const HeroEntity*>;
    using Fates = RowIndex<int, const HeroFateEntity*>;
    using Steps = RowIndex<int, const HeroGradeEntity*>;
    using Grades = RowIndex<int, Steps>;
    using SkillList = std::vector<HeroArtifacExclusiveSkillInfo>;

    void Init() override;
    void Clear() override;

    // The tables
    const Rows& GetHeroConfig() const { return configs_; }
    const HeroEntity* GetHeroConfigById(int heroId) const;
    Rows GetHeroDicByCamp(int camp) const;
    const HeroStarEntity* GetHeroStarConfig(int heroId, int star) const;
    int GetHeroStarConfigsCount(int heroId) const;
    const HeroLevelEntity* GetHeroLevelConfigByLevel(int level) const;
    const CostList* GetHeroLevelCostByLevel(int level) const;
    int heroMaxLevel() const;
    // The highest level of heroes: that of the player.
    int heroCurrMaxLevel() const;
    const Fates* GetHeroFateConfigByHeroId(int heroId) const;
    const Grades* GetHeroGradeConfigByHeroId(int heroId) const;
    const Steps* GetHeroGradeConfigByHeroId(int heroId, int grade) const;
    const HeroGradeEntity* GetHeroGradeConfigByHeroId(int heroId, int grade, int step) const;
    // The last step of the last grade.
    const HeroGradeEntity* GetLastGradeConfig(int heroId) const;
    const HeraldryEntity* GetHeraldryConfigById(int id) const;
    const HeroExchangeEntity* GetHeroExchangeEntity(int quality) const;
    const SkillList& GetHeroArtifacExclusiveSkill(int heroId) const;
    const BuffEntity* GetBuffConfigById(int id) const;
    // Attributes with which testers fight.
    const HeroLevelPropExperimentsEntity* GetmHeroLevelPropExperimentEntity(int level) const;
    // A hero's battle power at the start, before any growth.
    int GetHeroBaseBattleSword(int heroId) const;

    // The player's heroes. The login's list replaces the old one.
    void InitHeroInfo(const JsonValue& heroes);
    const RowIndex<int, HeroInfo>& GetHeroInfo() const { return heroes_; }
    bool IsOwnHero(int heroId) const { return heroes_.contains(heroId); }
    // A hero that the player owns, or that was lent for the running battle.
    const HeroInfo* GetHeroInfoById(int heroId) const;
    const HeroInfo* GetOneHeroInfo() const { return heroes_.empty() ? nullptr : &heroes_.begin()->second; }
    // The player's heroes, the strongest first.
    std::vector<const HeroInfo*> GetHeroInfoList() const;
    static bool IsStronger(const HeroInfo& a, const HeroInfo& b);
    std::vector<const HeroEntity*> GetNotOwnHero() const;
    // How many heroes of a camp the player has, or of all camps.
    int GetHeroNumber(int camp) const;
    std::map<int, int> CampHeroStars() const;
    std::map<int, int> CampHeros() const;
    // Whether the player owns the hero that a fate asks for, and has developed it far enough.
    bool IsMet(const BaseEntity_HeroFateCondition& wanted) const;
    // The rank as the player sees it. Grade 0 stands for the hero's present grade and step.
    int GetStage(int heroId, int grade, int step) const;

    // What the player's bag can pay for
    bool CanCall(int heroId) const;
    int GetCallNumByDebris(int heroId) const;
    // How many fragments the player gets in place of a hero that he already owns.
    int GetDebrisInstead(int heroId) const;
    bool IsSummonCostInfoEnough(int heroId) const { return !IsOwnHero(heroId) && CanCall(heroId); }
    // Whether a heraldry can be made from fragments, and from lower heraldries.
    bool IsHeraldryCostInfoEnough(int heraldryId) const;
    bool IsHeraldrySynthesisCostInfoEnough(int heraldryId) const;

    // How many fragments of a kind the player has bought so far.
    void LoadExchangeInfo(const JsonValue& json);
    int GetExchangeCount(int fragment) const;
    // The items that the player gets for fragments. Fragments come as pairs of an item and its count.
    using Counts = std::vector<std::pair<int, int>>;
    std::map<int, int> GetFragmentDecomposeReward(const Counts& fragments) const;

    // How far a hero can be raised in one go, and what that costs; level 0 and the next level's costs when
    // the bag can't pay for any.
    struct LevelJump {
        int level = 0;
        std::map<int, int> costs;  // by item
    };
    LevelJump GetHeroLevelConfigByMaxLevel(int level) const;

    // Red dots: of one hero, and of the button that leads to all heroes.
    bool HeroRed(const HeroEntity& row) const;
    bool HeroRed() const;

    // Fired when a hero's battle power has changed, with the new one and the old one.
    Signal<std::int64_t, std::int64_t> powerDel;
    // Announces the hero's change of power again. When a hero takes equipment from others, their power
    // changes, too, but the player is looking at this one.
    void TellPowerSince(const HeroInfo& before) const;
    // Fired when the player gets a hero. True: he had it already and got its fragments.
    Signal<int, bool> newHeroDel;
    // Whether a new hero is shown now, later or not at all. A feature that shows new heroes in another way,
    // or at another time, adds a rule, which ends with its receiver. The strictest rule counts.
    enum class NewHero { Show, Hold, Hide };
    std::vector<Callback<NewHero()>> newHeroRules;
    // Shows the new heroes that were held back.
    void ShowHeldHeroes();

    // Comments on heroes that the player has liked since the start of the program.
    std::set<std::string> heroCommentLikeList;

  private:
    void ListenToPushes();
    void OnHeroAdd(const JsonValue& push);
    void OnHeroUpdate(const JsonValue& push);
    void OnUpdateAllExistHero(const JsonValue& push);
    void ShowTranslate(const JsonValue& push);
    void TellOfHero(int heroId, bool isTranslated);
    void HeroUpdate(const JsonValue& data);
    static void ForgetSummonRed(const HeroInfo& hero);
    void ReadExclusiveSkills(const HeroEntity& row);

    std::vector<std::pair<int, bool>> heldHeroes_;
    Rows configs_;
    std::map<int, SkillList> exclusiveSkills_;
    std::map<int, std::map<int, const HeroStarEntity*>> stars_;
    std::map<int, const HeroLevelEntity*> levels_;
    std::map<int, Fates> fates_;
    std::map<int, Grades> grades_;
    std::map<int, const HeraldryEntity*> heraldries_;
    std::map<int, const BuffEntity*> buffs_;
    std::map<int, const HeroLevelPropExperimentsEntity*> experiments_;
    std::map<int, const HeroExchangeEntity*> exchanges_;
    RowIndex<int, HeroInfo> heroes_;
    std::map<int, int> exchangeCounts_;
};

}  // namespace lordward
