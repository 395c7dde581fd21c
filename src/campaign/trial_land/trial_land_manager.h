// The trial land, where the challenges stand side by side, and the trial story, which is one of them: a few
// kinds of battles, each open on some days of the week, that pay gold for the damage done.
#pragma once

#include <map>
#include <utility>
#include <vector>

#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"

class FunctionEntity;
class TrialLandEntity;
class TrialStoryEntity;
class TrialStoryWaveEntity;

namespace lordward {

class JsonValue;

class TrialLandManager : public ISingletonManager<TrialLandManager>, public IBaseManager {
  public:
    using Level = const TrialStoryWaveEntity*;

    void Init() override;
    void Clear() override;

    std::vector<const TrialLandEntity*> trialLandList;
    std::vector<const TrialStoryEntity*> trialStoryList;

    // Rows of the tables; none, or an empty list, for an unknown id.
    const TrialLandEntity* GetTrialLandEntity(int id) const;
    const TrialStoryEntity* GetTrialStoryEntity(int type) const;
    const std::vector<Level>& GetTrialStoryWaveList(int type) const;

    // Whether a feature has something to do for the player; and whether any feature of the trial land has.
    bool ShowRed(const FunctionEntity& function) const;
    bool ShowRed() const;
    // Adds the red dot of a feature in a higher layer.
    static void AddRedDot(int function, bool (*isShown)());

    // The player's best stars: a list of {"type", "level", "star"}. A level opens with a star in the level
    // before it.
    void LoadTrialInfo(const JsonValue& stars);
    void UpdateStoryStar(int type, int level, int star);
    int GetTrialStoryWaveStar(int type, int level) const;
    bool IsLevelUnlocked(const TrialStoryWaveEntity& level) const;

    // Today's fights: {"type", "fightCount"}, or a list of such objects.
    void UpdateStoryCount(const JsonValue& counts);
    void AddTrialStoryCount(int type) { ++fightCounts_[type]; }
    int GetTrialStoryBattleCount(int type) const;

    bool IsOpen(const TrialStoryEntity& kind) const;
    // How many heroes haven't fought in the trial story today.
    int HeroCount() const;

    // Enters the battle of a level; or takes the level's rewards without a battle.
    void Fight(const TrialStoryWaveEntity& level);
    void Sweep(const TrialStoryWaveEntity& level);

    Level battleEntity = nullptr;  // the level that is fought
    // All the gold that the battle can pay; the damage that drops a coin, and the coin's worth.
    float DropRewardNum = 0;
    float MeanHp = 0;
    float MeanGold = 0;

  private:
    void OnFight(const TrialStoryWaveEntity& level, const JsonValue& reply);
    void CalculateMonsterMeanHp();

    std::map<int, std::vector<Level>> levels_;
    std::map<int, int> fightCounts_;
    std::map<std::pair<int, int>, int> stars_;  // by type and level
};

}  // namespace lordward
