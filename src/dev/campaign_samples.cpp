// Samples for the windows of the campaign and its challenges, for --show.
#include "battle/ui/monsters/monster_facts.h"
#include "battle/ui/monsters/monster_info_ctrl.h"
#include "campaign/cloister/cards/buff_cards.h"
#include "campaign/cloister/new_buff_card_tip_panel.h"
#include "campaign/hero_trial/hero_trial_rank_reward_ctrl.h"
#include "campaign/magic_tower/magic_tower_difficuty_ctrl.h"
#include "campaign/purgatory/purgatory_manager.h"
#include "campaign/purgatory/purgatory_panel_ctrl.h"
#include "campaign/story/line_ups/story_embattle_recommend_ctrl.h"
#include "campaign/story/rewards/story_limit_start_reward_ctrl.h"
#include "campaign/story/story_manager.h"
#include "campaign/story/sweep/sweep_controller.h"
#include "campaign/story/waves/elites_story_ctrl.h"
#include "campaign/story/waves/story_wave_choose_controller.h"
#include "campaign/trial_land/trial_land_manager.h"
#include "campaign/trial_land/trial_level_panel_ctrl.h"
#include "dev/samples.h"
#include "items/knapsack_type.h"
#include "social/rank_manager.h"
#include "social/rankings/ranking_reward.h"

namespace lordward {
namespace {

constexpr int chapter = 1102, eliteChapter = 1201, card = 301;

// Waves are looked up by the chapter above them, 1102 or 1201 here. Callers that take the first
// one use at(0), which throws for a chapter without waves.
const auto& WavesOf(int parentId) { return StoryManager::Instance().GetWaveConfigByParentId(parentId); }

void ShowLineUps() {
    // Open takes no wave, so the manager's current one is set first; nothing here sets it back
    // afterwards.
    StoryManager::Instance().battleStoryChapterWaveEntity = WavesOf(chapter).at(0);
    StoryEmbattleRecommendCtrl::Open(false);
}

// What the openers look up they dereference at once, so the fixed ids, such as card 301 and
// monsters 1011 and 1012, have to be in the tables. The lookups happen when a window opens and not
// while this list is built.
[[maybe_unused]] const bool areThere = AddSamples({
    {"ElitesStoryPanel", [] { ElitesStoryCtrl::Create(*WavesOf(eliteChapter).at(0)); }},
    {"HeroTrialRankRewardPanel", [] { HeroTrialRankRewardCtrl::Create(HeroTrialRankRewardType::GroupRank); }},
    {"HurtMorePanel",
     [] {
         // The same controller serves SweepPanel below; the last argument names another panel, and
         // SweepPanel leaves it at its default. The empty function accepts an int and drops it, so
         // nothing follows from the player's choice here.
         SweepController::Create(
             KnapsackType::PurgatoryCoin, 1, 10, [](int) {}, "HurtMorePanel");
     }},
    {"MagicTowerDifficulty", [] { MagicTowerDifficutyCtrl::Create(1); }},
    {"MonseterInfoPanel",
     [] {
         MonsterInfoCtrl::Create({*MonsterFacts::Of(1011), *MonsterFacts::Of(1012)});
     }},
    {"NewBuffCardTipPanel", [] { NewBuffCardTipPanel::Create(*BuffCards::Find(card)); }},
    {"PurgatoryPanel",
     [] { PurgatoryPanelCtrl::Create(*PurgatoryManager::Instance().GetPurgatoryList().at(0)); }},
    {"RankingRewardPanel", [] { RankingReward::CreateByType(RankType::Reincarnation, 3, 12, true); }},
    {"StoryEmbattleRecommendPanel", &ShowLineUps},
    {"StoryLimitStartRewardPanel", [] { StoryLimitStartRewardCtrl::Create(1); }},
    {"StoryWaveChoosePanel", [] { StoryWaveChooseController::Create(WavesOf(chapter), 1); }},
    {"SweepPanel", [] { SweepController::Create(KnapsackType::Power, 6, 3, [](int) {}); }},
    {"TrialLevelPanel",
     [] { TrialLevelPanelCtrl::Create(*TrialLandManager::Instance().trialStoryList.at(0)); }},
});

}  // namespace
}  // namespace lordward
