/*
 * Opens a window with the rewards of a tavern task and the lord's progress towards the next level.
 * The static Create fills in what belongs to the task, while ShowData reads the lord's part from
 * PlayerManager.
 */
#include "activities/tavern/pub_task_complete_ctr.h"

#include "bar_task_entity.pb.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "heroes/player_main_hero_info.h"
#include "player/player_manager.h"
#include "ui/items/reward_grid.h"

namespace lordward {

REGISTER_COMPONENT(PubTaskCompleteCtr);

void PubTaskCompleteCtr::Create(const BarTaskEntity& task) {
    constexpr int pandoraFragments = 10059;
    auto* panel = UIComponent::Create<PubTaskCompleteCtr>(PATH);
    std::vector<Reward> rewards = RewardsOf(task.rewardinfo());
    if (GlobalConfig::Instance().pandoraBoxSwitch == 1 && task.BoxDebrisCount() > 0) {
        rewards.push_back({pandoraFragments, task.BoxDebrisCount()});
    }
    ShowRewards(*panel->grid, rewards);
    panel->expLab->SetText(FormatText("+{0}", task.RewardExp()));
}

void PubTaskCompleteCtr::OnCreate() {
    UIComponent::OnCreate();
    BindClick(confirmBtn, Bind<&PubTaskCompleteCtr::End>(this));
}

void PubTaskCompleteCtr::ShowData() {
    constexpr int lordLevels = 2;
    PlayerManager& player = PlayerManager::Instance();
    lord->SetSprite(player.GetMainHeroSexType() == Girl ? "lord_girl" : "lord_boy");
    lordTitle->SetText(player.GetMainHeroTitle());
    const PlayerMainHeroInfo* info = player.GetPlayerMainHeroInfo();
    // Without the lord's record only the portrait and the title are set; the label and the bar
    // keep what they had.
    if (!info) return;
    const int level = player.GetMainHeroLevel();
    const std::int64_t lower = player.GetExpByLevelAnd(level, lordLevels);
    const std::int64_t upper = player.GetExpByLevelAnd(level + 1, lordLevels);
    // An upper bound of 0 means that no level follows, so the bar is simply full and nothing is
    // divided. Otherwise both count from the start of the level: with bounds 100 and 250 and 160
    // experience, the label reads 60/150 and the bar stands at 0.4.
    expValue->SetText(upper == 0 ? LanguageTool::GetText("full_level_text")
                                 : FormatText("{0}/{1}", info->exp - lower, upper - lower));
    expSlider->SetValue(
        upper == 0 ? 1 : static_cast<float>(info->exp - lower) / static_cast<float>(upper - lower));
}

}  // namespace lordward
