/*
 * Holds the rules of the mirror trial from four config tables, and the player's progress from the
 * server. Init loads the tables and registers SetMirrorTrialInfo for pushes, which then updates
 * cleared missions and score. The number of missions a hero has cleared is the index of his next
 * one, and readiness, rewards and sorting all build on that lookup.
 */
#include "arena/mirror/mirror_manager.h"

#include <algorithm>
#include <tuple>

#include "base_entity.pb.h"
#include "config/load_table.h"
#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/make_manager.h"
#include "game_config_mirror_trial.pb.h"
#include "game_config_mirror_trial_hero_prop.pb.h"
#include "game_config_mirror_trial_reward.pb.h"
#include "game_config_mirror_trial_title.pb.h"
#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "net/codes/arena.h"
#include "net/net_cmd_manager.h"
#include "ui/display/battle_power.h"

namespace lordward {

template class ISingletonManager<MirrorManager>;

void MirrorManager::Init() {
    // Keeps a second Init from doubling missions and titles. It also drops progress and score, so
    // these must be read again afterwards.
    Clear();
    for (const auto& row : LoadTable<GameConfigMirrorTrial>().root()) missions_.push_back(&row);
    for (const auto& row : LoadTable<GameConfigMirrorTrialTitle>().root()) titles_.push_back(&row);
    for (const auto& row : LoadTable<GameConfigMirrorTrialReward>().root()) {
        // A later row with the same mission and quality replaces the earlier one.
        rewards_[{row.Mission(), row.Quality()}] = &row;
    }
    for (const auto& row : LoadTable<GameConfigMirrorTrialHeroProp>().root()) {
        swords_[{row.HeroId(), row.Mission()}] = GameUtil::GetBattleSword(row.BattleProp());
    }
    NetCmdManager::Register(NetCall::ON_MIRROR_UPDATE_INFO, Bind<&MirrorManager::SetMirrorTrialInfo>(this));
}

void MirrorManager::Clear() {
    missions_.clear();
    titles_.clear();
    rewards_.clear();
    swords_.clear();
    cleared_.clear();
    myScore = 0;
}

void MirrorManager::SetMirrorTrialInfo(const JsonValue& json) {
    const JsonValue data = json.HasKey("data") ? json.Get("data") : json;
    const auto take = [this](const JsonValue& hero) {
        cleared_[hero.Get("heroId").GetInt()] = hero.Get("mission").GetInt();
    };
    const JsonValue missions = data.Get("missionInfo");
    // A single hero comes as a bare object, several as a list. Heroes who aren't named keep their
    // progress.
    missions.IsObject() ? take(missions) : ForEachEntry(missions, take);
    // Unlike the missions, the score is replaced by every message; one without a score sets it to
    // 0.
    myScore = data.Get("score").GetLong();
}

std::size_t MirrorManager::Cleared(int heroId) const {
    const int* missions = Find(cleared_, heroId);
    // Unknown heroes and negative numbers count as 0, so the result can serve as an index.
    return missions ? static_cast<std::size_t>(std::max(*missions, 0)) : 0;
}

MirrorManager::Mission MirrorManager::GetHeroMirrorMission(int heroId) const {
    const std::size_t next = Cleared(heroId);
    // With 1 mission cleared this is missions_[1], the second row. The table's order is therefore
    // the order of play.
    return next < missions_.size() ? missions_[next] : nullptr;
}

int MirrorManager::GetCurrBattleMission(int heroId) const {
    return GetHeroMirrorMission(heroId) ? static_cast<int>(Cleared(heroId)) + 1 : 0;
}

const MirrorTrialRewardEntity* MirrorManager::GetMirrorTrialReward(int mission, int quality) const {
    auto* row = Find(rewards_, std::pair(mission, quality));
    return row ? *row : nullptr;
}

std::vector<Reward> MirrorManager::GetNextRewards(const HeroEntity& hero) const {
    const Mission mission = GetHeroMirrorMission(hero.Id());
    const auto* row = mission ? GetMirrorTrialReward(mission->Mission(), hero.Quality()) : nullptr;
    return row ? RewardsOf(row->RewardInfo()) : std::vector<Reward>();
}

bool MirrorManager::IsFullBattle(int heroId) const {
    const HeroInfo* hero = HeroManager::Instance().GetHeroInfoById(heroId);
    const Mission mission = GetHeroMirrorMission(heroId);
    return hero && mission && hero->starLevel >= mission->Stars() && hero->level >= mission->Level();
}

bool MirrorManager::IsFullBattle() const {
    return std::ranges::any_of(HeroManager::Instance().GetHeroInfo(),
                               [this](const auto& hero) { return IsFullBattle(hero.first); });
}

bool MirrorManager::IsBefore(const HeroEntity& a, const HeroEntity& b) const {
    // Tuples compare from left to right: owned, ready, power, quality, id. A ready hero with power
    // 900 thus precedes an unready one with 5000. The id at the end keeps different heroes from
    // tying, and a hero never precedes himself, as sorting requires.
    const auto rank = [this](const HeroEntity& hero) {
        const HeroInfo* own = HeroManager::Instance().GetHeroInfoById(hero.Id());
        return std::tuple(own != nullptr, IsFullBattle(hero.Id()), own ? own->battleSword : 0,
                          int(hero.Quality()), int(hero.Id()));
    };
    return rank(a) > rank(b);
}

MirrorManager::Title MirrorManager::GetTrialTitleInfo(std::int64_t score) const {
    // Both ends of a range count, and the first fitting row wins: with ranges 0-100 and 100-199, a
    // score of 100 gives the first.
    const auto found = std::ranges::find_if(
        titles_, [score](Title row) { return row->Score() <= score && score <= row->MaxScore(); });
    return found == titles_.end() ? nullptr : *found;
}

int MirrorManager::GetSword(int heroId, int mission) const {
    const int* sword = Find(swords_, std::pair(heroId, mission));
    return sword ? *sword : 0;
}

}  // namespace lordward
