// The heroes of the game, and those that the player owns.
//
// Rows and heroes that don't exist are answered with none. What a hero costs is checked against the bag; the
// server decides.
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

// A skill that comes with the hero's own artifact, from a level of the artifact on. It takes the place of the
// hero's skill that stands at the same place of his list.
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
    // No hero gets above the player's own level.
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
    // Attributes that testers fight with.
    const HeroLevelPropExperimentsEntity* GetmHeroLevelPropExperimentEntity(int level) const;
    // What a hero is worth in battle before any growth.
    int GetHeroBaseBattleSword(int heroId) const;

    // The player's heroes. The login's list takes the place of those known so far.
    void InitHeroInfo(const JsonValue& heroes);
    const RowIndex<int, HeroInfo>& GetHeroInfo() const { return heroes_; }
    bool IsOwnHero(int heroId) const { return heroes_.contains(heroId); }
    // One that the player owns, or that was lent to him for the running battle.
    const HeroInfo* GetHeroInfoById(int heroId) const;
    const HeroInfo* GetOneHeroInfo() const { return heroes_.empty() ? nullptr : &heroes_.begin()->second; }
    // The strongest first.
    std::vector<const HeroInfo*> GetHeroInfoList() const;
    static bool IsStronger(const HeroInfo& a, const HeroInfo& b);
    std::vector<const HeroEntity*> GetNotOwnHero() const;
    // Of a camp, or of all.
    int GetHeroNumber(int camp) const;
    std::map<int, int> CampHeroStars() const;
    std::map<int, int> CampHeros() const;
    // Whether the player owns the hero that a fate asks for, as far developed as it asks.
    bool IsMet(const BaseEntity_HeroFateCondition& wanted) const;
    // The rank that the player sees. Grade 0 stands for what the hero has reached.
    int GetStage(int heroId, int grade, int step) const;

    // What the player can pay for
    bool CanCall(int heroId) const;
    int GetCallNumByDebris(int heroId) const;
    // How many fragments come in place of a hero whom the player owns already.
    int GetDebrisInstead(int heroId) const;
    bool IsSummonCostInfoEnough(int heroId) const { return !IsOwnHero(heroId) && CanCall(heroId); }
    // Of fragments, and of lower heraldries.
    bool IsHeraldryCostInfoEnough(int heraldryId) const;
    bool IsHeraldrySynthesisCostInfoEnough(int heraldryId) const;

    // How many fragments of a kind the player has bought so far.
    void LoadExchangeInfo(const JsonValue& json);
    int GetExchangeCount(int fragment) const;
    // What fragments bring, by item: pairs of an item and its count.
    using Counts = std::vector<std::pair<int, int>>;
    std::map<int, int> GetFragmentDecomposeReward(const Counts& fragments) const;

    // How far a hero can be raised in one go, and what that costs; level 0 and the next level's costs when
    // the bag doesn't reach for any.
    struct LevelJump {
        int level = 0;
        std::map<int, int> costs;  // by item
    };
    LevelJump GetHeroLevelConfigByMaxLevel(int level) const;

    // Red dots: of a hero, and of the way to all of them.
    bool HeroRed(const HeroEntity& row) const;
    bool HeroRed() const;

    // A hero's battle power has changed: the new one and the old one.
    Signal<std::int64_t, std::int64_t> powerDel;
    // Tells it again after others have changed with him: the player looks at him, not at who had to give him
    // something.
    void TellPowerSince(const HeroInfo& before) const;
    // A hero has come; with the flag, the player had him already and got his fragments.
    Signal<int, bool> newHeroDel;
    // What becomes of this news. Who shows new heroes in his own way or at his own time adds a rule; it ends
    // with its receiver. The strictest one counts.
    enum class NewHero { Show, Hold, Hide };
    std::vector<Callback<NewHero()>> newHeroRules;
    // Tells of those that were held back.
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
