// The windows of activities and bosses that need data to show, with samples for --show.
#include "activities/first_week/seven_rank_ctrl.h"
#include "activities/hunt/hunt_treasure_mgr.h"
#include "activities/hunt/secret_hunt_treasure_ctrl.h"
#include "activities/tavern/pub_task_complete_ctr.h"
#include "activities/tavern/select_hero_panel.h"
#include "bosses/wild/wild_boss_kill_ctrl.h"
#include "bosses/world/world_boss_reward_rank_controller.h"
#include "dev/samples.h"
#include "foundation/json_utility.h"
#include "heroes/hero_manager.h"
#include "player/player_manager.h"

namespace lordward {
namespace {

constexpr int hurtRank = 7, helpRank = 0, levelRace = 2, task = 1;

// Hands the window the ids of the heroes in the manager's list at the time of opening, in the same
// order; the second list stays empty.
void ShowHeroesToSend() {
    std::vector<int> heroes;
    for (const HeroInfo* hero : HeroManager::Instance().GetHeroInfoList()) heroes.push_back(hero->heroId);
    SelectHeroPanel::Create(heroes, {});
}

void ShowDoneTask() {
    // Without a row for the task nothing opens, as Create needs the row itself.
    if (const auto* row = PlayerManager::Instance().GetBarTaskEntity(task)) PubTaskCompleteCtr::Create(*row);
}

void ShowKilledBoss() {
    WildBossKillCtrl::Create(JsonUtility::ToObject(
        R"({"configId":1,"rank":2,"rewardInfo":[{"type":60033,"num":2},{"type":10001,"num":5000}]})"));
}

// The bool is there for its initializer, which adds the openers while the program's statics are
// built. The functions run only when a panel is asked for, so no manager is touched that early.
[[maybe_unused]] const bool areThere = AddSamples({
    {"PubTaskComplete", &ShowDoneTask},
    {"SecretHuntTreasurePanel2", [] { SecretHuntTreasureCtrl::Create(HuntTreasureMgr::Second); }},
    {"SelectCampHeroPanel", &ShowHeroesToSend},
    {"SevenDayRankingPanel", [] { SevenDayRankingCtr::Create(levelRace); }},
    {"WildBosskillPanel", &ShowKilledBoss},
    {"WorldBossRewardRankPanel", [] { WorldBossRewardRankController::Create(hurtRank, helpRank); }},
});

}  // namespace
}  // namespace lordward
