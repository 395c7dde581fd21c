/*
 * Shows the difficulties of one storey and asks for the battle that the player picks. Create makes
 * the panel and passes the storey to SetInfo, which gets the storey's rows from the manager and
 * hands each one to an MTDifficulty. A click on a difficulty's button sends its storey and level,
 * and success ends the panel.
 */
#include "campaign/magic_tower/magic_tower_difficuty_ctrl.h"

#include "base_entity.pb.h"
#include "campaign/hooks.h"
#include "campaign/magic_tower/magic_tower_manager.h"
#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "magic_tower_entity.pb.h"
#include "pvp/pvp_constants.h"
#include "ui/display/item_texts.h"

namespace lordward {

REGISTER_COMPONENT(MTDifficulty);
REGISTER_COMPONENT(MagicTowerDifficutyCtrl);

void MTDifficulty::Init(const MagicTowerEntity& row, int number) {
    difficultyLab->SetTextKey(FormatText("mirror_difficulty_{0}", number));
    // The first Star() sprites are lit: with Star() 2 and three sprites, 0 and 1 get small_star
    // and 2 gets unstar.
    for (std::size_t i = 0; i < stars.size(); ++i)
        stars[i]->SetSprite(int(i) < row.Star() ? "small_star" : "unstar");
    // Just the first reward is shown. The list can be empty, so this is settled before element 0
    // is read.
    const bool hasReward = !row.RewardInfo().empty();
    rewarIcon->Owner()->SetActive(hasReward);
    if (!hasReward) return rewardNum->SetText("");
    rewardNum->SetText(std::to_string(row.RewardInfo()[0].Num()));
    rewarIcon->SetSprite(GameUtil::GetItemIconOfId(row.RewardInfo()[0].Type()));
}

void MagicTowerDifficutyCtrl::Create(int storey) {
    UIComponent::Create<MagicTowerDifficutyCtrl>(PATH)->SetInfo(storey);
}

void MagicTowerDifficutyCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&MagicTowerDifficutyCtrl::End>(this));
}

void MagicTowerDifficutyCtrl::SetInfo(int storey) {
    title->SetText(LanguageTool::GetText("storey_mission", storey));
    const auto& rows = MagicTowerManager::Instance().GetMagicTowerConfigList(storey);
    // An unknown storey gives an empty list; bossEff then keeps its text and the loop hides every
    // difficulty.
    if (!rows.empty()) bossEff->SetTextKey(rows[0]->MonsterEfDesc());
    for (std::size_t i = 0; i < difficulties.size(); ++i) {
        difficulties[i]->Owner()->SetActive(i < rows.size());
        if (i >= rows.size()) continue;
        // The shown number counts from 1 by position, while the level that is sent comes from the
        // row.
        difficulties[i]->Init(*rows[i], int(i) + 1);
        const int level = rows[i]->Level();
        BindClick(difficulties[i]->button,
                  Bind(this, [this, storey, level] { SendDifficulty(storey, level); }));
        BindClick(difficulties[i]->emBattleBtn, [] { campaignHooks.editLineUp(PvpPlayId::MagicTower); });
    }
}

// The reply brings the battle.
void MagicTowerDifficutyCtrl::SendDifficulty(int storey, int level) {
    MagicTowerManager::Instance().MagicTowerChallenge(storey, level,
                                                      Bind<&MagicTowerDifficutyCtrl::End>(this));
}

}  // namespace lordward
