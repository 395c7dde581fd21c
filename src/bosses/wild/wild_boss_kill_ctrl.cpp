/*
 * Shows the player's rank and rewards once a wild boss has been killed. Create builds the panel
 * and fills it from the settlement, whose configId leads to the boss's name; OnCreate only binds
 * the button that closes it.
 */
#include "bosses/wild/wild_boss_kill_ctrl.h"

#include "bosses/wild/wild_boss_manager.h"
#include "config/language_tool.h"
#include "ui/items/reward_grid.h"
#include "wild_boss_entity.pb.h"

namespace lordward {

REGISTER_COMPONENT(WildBossKillCtrl);

void WildBossKillCtrl::Create(const JsonValue& settlement) {
    auto* panel = UIComponent::Create<WildBossKillCtrl>(PATH);
    const auto rewards = ReadRewards(settlement.Get("rewardInfo"));
    const auto* boss = WildBossManager::Instance().GetWildBossEntityById(settlement.Get("configId").GetInt());
    panel->rankLab->SetText(LanguageTool::GetText("wild_boss_my_rank", settlement.Get("rank").GetInt()));
    // If the configuration has no such boss, the text is still shown, with an empty name.
    panel->contentLab->SetText(LanguageTool::GetText("wild_boss_be_killed_content",
                                                     boss ? LanguageTool::GetText(boss->Name()) : ""));
    ShowRewards(*panel->rewardGrid, rewards, 0.9f);
    // Without rewards the grid stays empty, and this object appears in its place.
    panel->noneObj->SetActive(rewards.empty());
}

void WildBossKillCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(okBtn, Bind<&WildBossKillCtrl::End>(this));
}

}  // namespace lordward
