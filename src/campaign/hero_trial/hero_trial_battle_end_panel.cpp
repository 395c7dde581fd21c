/*
 * Shows the score, the old and new rank and the reward of a hero trial battle, and lets the player
 * leave or fight on. Create fills the panel from the server's reply, except for the score, which
 * the manager holds. Leaving closes the fight window and quits the battle, while going on keeps
 * both and starts a new score.
 */
#include "campaign/hero_trial/hero_trial_battle_end_panel.h"

#include "base_entity.pb.h"
#include "battle/battle_manager.h"
#include "battle/ui/window/fight_wnd.h"
#include "campaign/hero_trial/hero_trial_manager.h"
#include "net/ask.h"
#include "net/codes/campaign.h"
#include "social/rank_manager.h"
#include "ui/display/game_texts.h"
#include "ui/items/reward_grid.h"

namespace lordward {

REGISTER_COMPONENT(HeroTrialBattleEndPanel);

void HeroTrialBattleEndPanel::Create(const JsonValue& reply) {
    auto* panel = UIComponent::Create<HeroTrialBattleEndPanel>(PATH);
    const JsonValue data = GameUtil::GetServerJsonToData(reply, NetCall::HERO_TRIAL_UPDATE_RANK_INFO);
    // Without data the panel still stands with its buttons, so the player can get out of the
    // battle.
    if (data.IsNull()) return;
    const int rank = data.Get("myGroupRank").GetInt();
    const int score = int(HeroTrialManager::Instance().heroTrialIntegral);
    panel->scoreLab->SetText(std::to_string(score));
    if (FightWnd::Instance()) FightWnd::Instance()->goldItem->ShowTotal(score);
    panel->oldRankLab->SetText(GameUtil::GetShortRank(data.Get("oldGroupRank").GetInt()));
    panel->rankLab->SetText(std::to_string(rank));
    ShowRewards(*panel->rewardGrid,
                RewardsOf(RankManager::Instance().GetRankReward(RankType::HeroTrialGroupRank, rank)), 0.75f);
}

void HeroTrialBattleEndPanel::OnCreate() {
    UIComponent::OnCreate();
    BindClick(leaveBtn, Bind<&HeroTrialBattleEndPanel::OnLeave>(this));
    BindClick(goOnBtn, Bind<&HeroTrialBattleEndPanel::OnGoOn>(this));
    goOnBtn->SetActive(HeroTrialManager::Instance().GetHadActivateHeroNum() > 0);
    // Must follow the line above, so that the row is laid out without a hidden button.
    buttons->Reposition();
}

void HeroTrialBattleEndPanel::OnLeave() {
    // A second tap while the panel closes must not quit the battle twice.
    if (IsClosed()) return;
    FightWnd::Close();
    End();
    BattleManager::Instance().OnQuitGame();
}

// The same battle goes on, with the heroes who have time left.
void HeroTrialBattleEndPanel::OnGoOn() {
    if (FightWnd::Instance()) FightWnd::Instance()->OpenHeroContainer();
    // Create reads this score, so the next result counts from zero.
    HeroTrialManager::Instance().heroTrialIntegral = 0;
    End();
}

}  // namespace lordward
