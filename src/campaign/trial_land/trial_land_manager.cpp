/*
 * Holds the rows of the trial land and the trial story together with the player's stars and fight
 * counts, and answers the panels' questions about them. Init collects pointers to the table rows;
 * LoadTrialInfo and the update methods take in progress. Red dots are decided by a shared map from
 * a feature to its test, which higher layers extend through AddRedDot, so this code needn't know
 * them.
 */
#include "campaign/trial_land/trial_land_manager.h"

#include <algorithm>
#include <map>

#include "campaign/cloister/lost_cloister_manager.h"
#include "campaign/hero_trial/hero_trial_manager.h"
#include "campaign/magic_tower/magic_tower_manager.h"
#include "campaign/star_battlefield/star_battlefield_mgr.h"
#include "config/load_table.h"
#include "engine/core/checked.h"
#include "foundation/make_manager.h"
#include "function_entity.pb.h"
#include "game_config_trial_land.pb.h"
#include "game_config_trial_story.pb.h"
#include "game_config_trial_story_wave.pb.h"
#include "heroes/hero_manager.h"
#include "net/game_manager.h"
#include "player/player_info.h"
#include "player/player_manager.h"
#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {

template class ISingletonManager<TrialLandManager>;

namespace {

PlayerManager& Player() { return PlayerManager::Instance(); }

// The features that can have a red dot, each with its test.
std::map<int, bool (*)()>& RedDots() {
    // Being local, the map is built on first use, so AddRedDot works even while other static
    // objects are still being set up.
    static std::map<int, bool (*)()> dots = {
        {WndType::LostCloister,
         [] {
             // The player's flag counts the other way round: the dot shows while it is false. The
             // cloister also shows it for a first reward that can be taken.
             return !Player().ShowRed(WndType::LostCloister) ||
                    LostCloisterManager::Instance().CanRecvedFristReward();
         }},
        {WndType::HeroTrial, [] { return HeroTrialManager::Instance().ShowRed(); }},
        {WndType::MagicTower, [] { return MagicTowerManager::Instance().CanReset(); }},
        {WndType::StarBattlefield, [] { return StarBattlefieldMgr::Instance().ShowRed(); }},
        {WndType::TrialStory, [] { return !Player().ShowRed(WndType::TrialStory); }},
    };
    return dots;
}

}  // namespace

// Clearing first keeps a second Init from doubling the lists. They hold pointers into the tables,
// which must therefore outlive them.
void TrialLandManager::Init() {
    Clear();
    for (const TrialLandEntity& row : LoadTable<GameConfigTrialLand>().root()) trialLandList.push_back(&row);
    for (const TrialStoryEntity& row : LoadTable<GameConfigTrialStory>().root()) {
        trialStoryList.push_back(&row);
    }
    for (const TrialStoryWaveEntity& row : LoadTable<GameConfigTrialStoryWave>().root()) {
        levels_[row.Type()].push_back(&row);
    }
}

// Empties the table rows as well as the progress, so Init has to run before lookups find anything
// again. The red dot tests stay registered.
void TrialLandManager::Clear() {
    trialLandList.clear();
    trialStoryList.clear();
    levels_.clear();
    fightCounts_.clear();
    stars_.clear();
    battleEntity = nullptr;
}

const TrialLandEntity* TrialLandManager::GetTrialLandEntity(int id) const {
    const auto row = std::ranges::find(trialLandList, id, &TrialLandEntity::Id);
    return row == trialLandList.end() ? nullptr : *row;
}

const TrialStoryEntity* TrialLandManager::GetTrialStoryEntity(int type) const {
    const auto row = std::ranges::find(trialStoryList, type, &TrialStoryEntity::Type);
    return row == trialStoryList.end() ? nullptr : *row;
}

const std::vector<TrialLandManager::Level>& TrialLandManager::GetTrialStoryWaveList(int type) const {
    // The method returns a reference, so an unknown type needs a list that lives on after the
    // call.
    static const std::vector<Level> none;
    auto* levels = Find(levels_, type);
    return levels ? *levels : none;
}

bool TrialLandManager::ShowRed(const FunctionEntity& function) const {
    const auto* isShown = Find(RedDots(), function.Id());
    // A feature without a test has no dot, and the test runs only after OpenFunction has accepted
    // the feature.
    return isShown && GotoFucManager::Instance().OpenFunction(function, false) && (*isShown)();
}

// A second test for the same feature replaces the first.
void TrialLandManager::AddRedDot(int function, bool (*isShown)()) { RedDots()[function] = isShown; }

bool TrialLandManager::ShowRed() const {
    return std::ranges::any_of(trialLandList, [this](const TrialLandEntity* row) {
        const auto* function = GotoFucManager::Instance().GetFunctionConfigOfId(row->FunctionId());
        return row->IsOpen() != 0 && function && ShowRed(*function);
    });
}

void TrialLandManager::LoadTrialInfo(const JsonValue& stars) {
    // The list replaces all stars: a level that it doesn't name falls back to 0.
    stars_.clear();
    for (const JsonValue& entry : stars.GetElements()) {
        stars_[{entry.Get("type").GetInt(), entry.Get("level").GetInt()}] = entry.Get("star").GetInt();
    }
}

void TrialLandManager::UpdateStoryStar(int type, int level, int star) {
    // A new level starts at 0, and a worse result changes nothing: 3 stars followed by 1 stay 3.
    int& best = stars_[{type, level}];
    best = std::max(best, star);
}

int TrialLandManager::GetTrialStoryWaveStar(int type, int level) const {
    const int* star = Find(stars_, std::pair(type, level));
    return star ? *star : 0;
}

bool TrialLandManager::IsLevelUnlocked(const TrialStoryWaveEntity& level) const {
    // The first level needs nothing; level 4, for example, needs a star in level 3 of the same
    // type.
    return level.Level() == 1 || GetTrialStoryWaveStar(level.Type(), level.Level() - 1) > 0;
}

void TrialLandManager::UpdateStoryCount(const JsonValue& counts) {
    // The counts may come wrapped in "data". Only the types that are named change; the others keep
    // their counts.
    const JsonValue list = counts.HasKey("data") ? counts.Get("data") : counts;
    const auto take = [this](const JsonValue& entry) {
        fightCounts_[entry.Get("type").GetInt()] = entry.Get("fightCount").GetInt();
    };
    if (list.IsObject()) return take(list);
    for (const JsonValue& entry : list.GetElements()) take(entry);
}

int TrialLandManager::GetTrialStoryBattleCount(int type) const {
    const int* count = Find(fightCounts_, type);
    return count ? *count : 0;
}

bool TrialLandManager::IsOpen(const TrialStoryEntity& kind) const {
    // OpenTime lists days in the numbering of DayOfWeek, and the day is taken from the game
    // manager's net time.
    return std::ranges::count(kind.OpenTime(), GameManager::Instance().GetNetTimeDate().DayOfWeek()) > 0;
}

int TrialLandManager::HeroCount() const {
    // Both sizes are unsigned, so they are converted before the subtraction; 10 heroes with 4 used
    // give 6.
    return int(HeroManager::Instance().GetHeroInfo().size()) -
           int(PlayerInfo::Instance().trialStoryUsedHeroList.size());
}

}  // namespace lordward
