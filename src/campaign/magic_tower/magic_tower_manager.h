// The magic tower: storeys of growing strength, each with three difficulties. Stars buy bonuses for the rest
// of the climb; after a reset the storeys that were won with all stars are swept.
#pragma once

#include <map>
#include <set>
#include <utility>
#include <vector>

#include "foundation/base_manager.h"
#include "foundation/json_value.h"
#include "foundation/singleton_manager.h"
#include "foundation/system_delegate.h"

class MagicTowerBuffEntity;
class MagicTowerEntity;

namespace lordward {

struct MagicTowerState {
    enum : int { None = 0, Challenge = 1, ChooseBuff = 2 };
};

enum class MagicTowerSweepState { NoSweep, StoreyOut, CanSweep };

// The bonuses that a storey offers, the cheapest first.
struct StoreyChooseBuff {
    int storey = 0;
    std::vector<const MagicTowerBuffEntity*> buffs;
};

class MagicTowerManager : public ISingletonManager<MagicTowerManager>, public IBaseManager {
  public:
    using NetDelegate = SystemDelegate::NetDelegate;
    using Rows = std::vector<const MagicTowerEntity*>;

    void Init() override;
    void Clear() override;

    // A row for each difficulty; the first one has the values of the storey itself. Empty for an unknown
    // storey.
    const Rows& GetMagicTowerConfigList(int storey) const;
    const MagicTowerEntity* StoreyRow(int storey) const;
    int MagicTowerMaxStoreCount() const { return int(storeys_.size()); }
    // All prices of bonuses.
    const std::vector<int>& BuffCostList() const { return buffCostList_; }

    // Takes the changed keys of the player's climb.
    void UpdataMagicTowerInfos(const JsonValue& info);
    void UpdataMagicTowerResetCount(const JsonValue& count);

    int curStorey = 1;  // the next storey to fight; above the highest one when all are cleared
    int curStars = 0;   // stars won in this climb
    int stars = 0;      // stars that aren't spent yet
    int maxStorey = 0;
    int status = MagicTowerState::None;
    bool isSweep = false;  // the player chooses bonuses for a sweep
    std::vector<StoreyChooseBuff> chooseBuff;
    // The bonuses so far, by attribute; the attributes that the tower lists come first.
    std::vector<std::pair<int, float>> buffProp;

    bool IsAllCleared() const { return curStorey > MagicTowerMaxStoreCount(); }
    // The most stars that the player has won in a storey; none for a storey that he has never won.
    const int* StarsOfStorey(int storey) const;
    const StoreyChooseBuff* GetStoreyChooseBuffByStorey(int storey) const;
    // The first storey below the player whose box he hasn't opened; 0 for none.
    int GetRewardBoxStorey() const;
    // Whether the player has taken everything from a storey's box.
    bool IsBoxEmptied(const MagicTowerEntity& row) const;
    int ResetsLeft() const;
    bool CanReset() const { return ResetsLeft() > 0; }
    MagicTowerSweepState SweepState() const;

    void MagicTowerChallenge(int storey, int level, NetDelegate success) const;
    void MagicTowerSweep(NetDelegate success) const;
    void MagicTowerReset(NetDelegate success) const;
    // Chooses bonuses: pairs of a storey and its bonus.
    void MagicTowerChooseBuff(const std::vector<std::pair<int, int>>& buffs, NetDelegate success) const;
    void OpenRewardBox(int storey) const;

  private:
    void SetBuff(int attribute, float value);
    void TakeBuffs(const JsonValue& list);
    void TakeOffers(const JsonValue& list);

    std::map<int, Rows> storeys_;
    std::map<int, const MagicTowerBuffEntity*> buffs_;
    std::vector<int> buffCostList_;

    std::map<int, int> storeyStars_;
    std::set<int> openedBoxes_;
    int fullStarStorey_ = 0;  // the storey up to which a sweep climbs
    int resetCount_ = 0;      // today's resets
};

}  // namespace lordward
