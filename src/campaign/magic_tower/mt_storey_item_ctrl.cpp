/*
 * Draws one storey of the tower and opens the preview of its box. SetData compares the storey with
 * the manager's curStorey to pick the wall, the glow and the plate, then asks the manager for the
 * stars won and the state of the box. OnBox reads the row that SetData stored and builds its
 * reward lists anew at each tap.
 */
#include "campaign/magic_tower/mt_storey_item_ctrl.h"

#include "base_entity.pb.h"
#include "campaign/magic_tower/magic_tower_manager.h"
#include "config/language_tool.h"
#include "magic_tower_entity.pb.h"
#include "ui/rewards/show_reward_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(MTStoreyItemCtrl);

void MTStoreyItemCtrl::OnCreate() { BindClick(boxObj, Bind<&MTStoreyItemCtrl::OnBox>(this)); }

void MTStoreyItemCtrl::SetData(const MagicTowerEntity* row) {
    row_ = row;
    const MagicTowerManager& tower = MagicTowerManager::Instance();
    // With curStorey at 5, storey 5 is lit, 4 is passed and 6 is dark. Without a row both flags
    // are false, so the wall is dark.
    const bool isCurrent = row && row->Storey() == tower.curStorey;
    const bool isPassed = row && row->Storey() < tower.curStorey;
    const int* won = row ? tower.StarsOfStorey(row->Storey()) : nullptr;
    wall->SetSprite(isCurrent ? "tower_storey_lit" : isPassed ? "tower_storey_passed" : "tower_storey_dark");
    glowObj->SetActive(isCurrent);
    plateObj->SetActive(row && !isCurrent);
    storeyLab->SetText(row ? std::to_string(row->Storey()) : "");
    // One non-empty reward list is enough to show the box.
    boxObj->SetActive(row && !(row->BoxRewardInfo().empty() && row->FirstRewardInfo().empty()));
    const bool isEmptied = row && tower.IsBoxEmptied(*row);
    fullBoxObj->SetActive(!isEmptied);
    emptyBoxObj->SetActive(isEmptied);
    starGridGo->SetActive(won);
    // A null `won` means no star count, so the loop must not run. With 2 won, the first two
    // sprites are stars and the rest are "unstar".
    for (std::size_t i = 0; won && i < stars.size(); ++i) {
        stars[i]->SetSprite(int(i) < *won ? "small_star" : "unstar");
    }
}

// Reads row_ unchecked: the box that leads here is hidden when SetData gets no row.
void MTStoreyItemCtrl::OnBox() {
    const std::vector<Reward> rewards = RewardsOf(row_->BoxRewardInfo());
    const std::vector<Reward> firstRewards = RewardsOf(row_->FirstRewardInfo());
    const std::string title = LanguageTool::GetText("box_show"),
                      tip = LanguageTool::GetText("mirror_reward_desc");
    const std::string always = LanguageTool::GetText("mirror_battle_reward");
    const std::string once = LanguageTool::GetText("mirror_first_over_reward");
    // Most boxes hold only one of the two kinds of rewards.
    if (rewards.empty()) {
        ShowRewardCtrl::Create(firstRewards, title, once, tip, ShowRewardCtrl::NoButton);
    } else if (firstRewards.empty()) {
        ShowRewardCtrl::Create(rewards, title, always, tip, ShowRewardCtrl::NoButton);
    } else {
        ShowRewardCtrl_1::Create(rewards, firstRewards, title, always, once, tip, ShowRewardCtrl::NoButton);
    }
}

}  // namespace lordward
