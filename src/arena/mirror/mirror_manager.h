// The mirror trial: every hero has a row of missions against a mirror image. Victories bring score, and the
// score brings a title with bonuses for all heroes.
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

    // Reads the login data or a push: the missions that each named hero has cleared, and the player's score.
    void SetMirrorTrialInfo(const JsonValue& json);

    // The hero's next mission, none when all are cleared; and its number from 1, or 0.
    Mission GetHeroMirrorMission(int heroId) const;
    int GetCurrBattleMission(int heroId) const;
    const MirrorTrialRewardEntity* GetMirrorTrialReward(int mission, int quality) const;
    // The rewards of the next mission.
    std::vector<Reward> GetNextRewards(const HeroEntity& hero) const;
    // Whether the hero is the player's, and ready for the next mission; and whether any hero is.
    bool IsFullBattle(int heroId) const;
    bool IsFullBattle() const;
    // Orders heroes: those who are ready, then the player's others, the strongest first, then all other
    // heroes.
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
    std::map<int, int> cleared_;                                             // cleared missions by hero
};

}  // namespace lordward
