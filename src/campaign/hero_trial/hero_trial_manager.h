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

// How often a hero was called, and the seconds that he may still fight.
struct HeroTrialActivationInfo {
    int count = 0;
    std::int64_t restTime = 0;
};

// The player's places and scores.
struct HeroTrialPlaces {
    int groupRank = 0, seasonRank = 0;  // 0: none
    int groupScore = 0;
    int groupChange = 0;  // of the score, by the last battle
};

class HeroTrialManager : public ISingletonManager<HeroTrialManager>, public IBaseManager {
  public:
    using NetDelegate = SystemDelegate::NetDelegate;

    void Init() override;
    void Clear() override;

    // From the player's data: a list of all called heroes takes the place of the old one, an empty one
    // doesn't. A push tells of some of them.
    void LoadHeroInfo(const JsonValue& data);
    void UpdateHeroInfo(const JsonValue& push);
    // None called: all 0.
    HeroTrialActivationInfo GetHeroTrialActivationInfo(int heroId) const;
    bool IsHeroActivation(int heroId) const { return GetHeroTrialActivationInfo(heroId).restTime > 0; }
    int GetHadActivateHeroNum() const;
    // The player's own before the others, then those who are called, then the better ones.
    bool HeroCompare(const HeroEntity& a, const HeroEntity& b) const;
    // The seconds that another call brings a hero.
    static int SecondsOfCall(int heroId);

    // Today's map; none when there is none.
    const HeroTrialWaveEntity* GetCurWaveEntity() const;
    int curWaveId() const { return curWaveId_; }
    const HeroTrialWaveMonsterEntity* DrawMonster(bool jumps) const;

    bool ShowRed() const;

    // The reply holds the rankings; the places are here by then.
    void LoadRanks(NetDelegate success = nullptr) const;
    const HeroTrialPlaces& Places() const { return places_; }
    void Activate(int heroId, NetDelegate success) const;
    // The fight, and the score that it has brought so far.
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
