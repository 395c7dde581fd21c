// The hero trial: heroes that are called for a price fight for some seconds each, against monsters without
// end, for a score that is ranked.
#pragma once

#include <cstdint>
#include <map>

#include "campaign/weighted_rows.h"
#include "engine/core/math.h"
#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"
#include "foundation/system_delegate.h"

class HeroEntity;
class HeroTrialWaveEntity;
class HeroTrialWaveMonsterEntity;

namespace lordward {

// How often a hero was called, and the seconds that it may still fight.
struct HeroTrialActivationInfo {
    int count = 0;
    std::int64_t restTime = 0;
};

// The player's places and scores.
struct HeroTrialPlaces {
    int groupRank = 0, seasonRank = 0;  // 0: none
    int groupScore = 0;
    int groupChange = 0;  // how the last battle has changed the score
};

class HeroTrialManager : public ISingletonManager<HeroTrialManager>, public IBaseManager {
  public:
    using NetDelegate = SystemDelegate::NetDelegate;

    void Init() override;
    void Clear() override;

    // Reads the called heroes. The player's data list all of them, and replace the old list unless they are
    // empty; a push names some of them.
    void LoadHeroInfo(const JsonValue& data);
    void UpdateHeroInfo(const JsonValue& push);
    // All values are 0 for a hero who wasn't called.
    HeroTrialActivationInfo GetHeroTrialActivationInfo(int heroId) const;
    bool IsHeroActivation(int heroId) const { return GetHeroTrialActivationInfo(heroId).restTime > 0; }
    int GetHadActivateHeroNum() const;
    // Orders heroes: the player's own first, then the called ones, then the better ones.
    bool HeroCompare(const HeroEntity& a, const HeroEntity& b) const;
    // The seconds that another call brings a hero.
    static int SecondsOfCall(int heroId);

    // Today's map, or none.
    const HeroTrialWaveEntity* GetCurWaveEntity() const;
    int curWaveId() const { return curWaveId_; }
    const HeroTrialWaveMonsterEntity* DrawMonster(bool jumps) const;

    bool ShowRed() const;

    // Asks for the rankings, which the reply holds. The player's places have come by then.
    void LoadRanks(NetDelegate success = nullptr) const;
    const HeroTrialPlaces& Places() const { return places_; }
    void Activate(int heroId, NetDelegate success) const;
    // Enters the battle; and the score of it so far.
    void OnBattle() const;
    float heroTrialIntegral = 0;
    void AddHeroTrialIntegral(int v, Vector3 position);
    void SendBattleEnd();

  private:
    void TakePlaces(const JsonValue& push);
    void OnBattleEnd(const JsonValue& reply);
    void OnBattleEndFail();

    std::map<int, const HeroTrialWaveEntity*> maps_;
    WeightedRows<HeroTrialWaveMonsterEntity> monsters_, jumpMonsters_;
    std::map<int, HeroTrialActivationInfo> heroes_;
    HeroTrialPlaces places_;
    int curWaveId_ = 1;
};

}  // namespace lordward
