// The mirror trial: every hero has a row of missions in which he faces himself. Victories bring score, and
// the score a title with bonuses for all heroes.
#pragma once

#include <cstdint>
#include <map>
#include <utility>
#include <vector>

#include "config/row_index.h"
#include "foundation/base_manager.h"
#include "foundation/json_value.h"
#include "foundation/singleton_manager.h"
#include "ui/items/reward.h"

class HeroEntity;
class MirrorTrialEntity;
class MirrorTrialHeroPropEntity;
class MirrorTrialRewardEntity;
class MirrorTrialTitleEntity;

namespace lordward {

class MirrorManager : public ISingletonManager<MirrorManager>, public IBaseManager {
  public:
    using Mission = const MirrorTrialEntity*;
    using Title = const MirrorTrialTitleEntity*;

    void Init() override;
    void Clear() override;

    // From the login, or a push: the missions that each named hero has cleared, and the player's score.
    void SetMirrorTrialInfo(const JsonValue& json);

    // The next mission; none when all are cleared. And its number, from 1, or 0.
    Mission GetHeroMirrorMission(int heroId) const;
    int GetCurrBattleMission(int heroId) const;
    const MirrorTrialRewardEntity* GetMirrorTrialReward(int mission, int quality) const;
    // What the next mission brings.
    std::vector<Reward> GetNextRewards(const HeroEntity& hero) const;
    // Whether the hero is the player's, and ready for his next mission; and whether any is.
    bool IsFullBattle(int heroId) const;
    bool IsFullBattle() const;
    // Ready heroes first, then the player's other ones, the strongest first, then all others.
    bool IsBefore(const HeroEntity& a, const HeroEntity& b) const;

    const std::vector<Title>& GetTitleList() const { return titles_; }
    Title GetTrialTitleInfo(std::int64_t score) const;
    Title GetCurrTrialTitleInfo() const { return GetTrialTitleInfo(myScore); }
    std::int64_t myScore = 0;

    // The battle power of a hero's mirror.
    int GetSword(int heroId, int mission) const;

  private:
    std::size_t Cleared(int heroId) const;

    std::vector<Mission> missions_;
    std::vector<Title> titles_;
    std::map<std::pair<int, int>, const MirrorTrialRewardEntity*> rewards_;  // by mission and quality
    std::map<std::pair<int, int>, int> swords_;                              // by hero and mission
    std::map<int, int> cleared_;                                             // missions by hero
};

}  // namespace lordward
