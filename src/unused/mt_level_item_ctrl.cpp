/*
 * Shows the star cost of one magic tower row, reports a click on the item through the callback
 * from SetData, and opens the line-up panel with a function that starts the challenge. SetData
 * must come before the clicks and before SendResult, as these use the row it stores.
 */
#include "unused/mt_level_item_ctrl.h"

#include "campaign/magic_tower/magic_tower_manager.h"
#include "engine/ui/widget_tween.h"
#include "foundation/text_format.h"
#include "magic_tower_entity.pb.h"
#include "net/ask.h"
#include "net/codes/campaign.h"
#include "ui/tips/weak_tip_ctrl.h"
#include "unused/embattle_panel.h"

namespace lordward {

REGISTER_COMPONENT(MTLevelItemCtrl);

void MTLevelItemCtrl::OnCreate() {
    starChallengeLab->SetTextKey(FormatText("star_challenge_{0}", levelType));
    levelLab->SetTextKey(FormatText("level_{0}", levelType));
    BindClick(selectGo, Bind(this, [this] { onChoice_(*row_); }));
    BindClick(challengeButton, Bind<&MTLevelItemCtrl::OnChallenge>(this));
}

void MTLevelItemCtrl::SetData(const MagicTowerEntity& row, OnChoice onChoice) {
    row_ = &row;
    onChoice_ = std::move(onChoice);
    costLab->SetText(std::to_string(row.Star()));
}

// A little too far, and back.
void MTLevelItemCtrl::SetSelected(bool isSelected) {
    // exchange stores the new state and yields the old one, so a repeated call with the same value
    // starts no movement.
    if (std::exchange(isSelected_, isSelected) == isSelected) return;
    // Selecting goes to x = -146 in 0.15 s and settles at -136 in another 0.18 s; deselecting goes
    // to 10 and settles at 0.
    const Vector3 turn{isSelected ? -146 : 10, 0, 0}, end{isSelected ? -136 : 0, 0, 0};
    TweenPosition::Begin(Owner(), 0.15f, turn).onFinished.Set(Bind(this, [this, end] {
        TweenPosition::Begin(Owner(), 0.18f, end).onFinished.Clear();
    }));
}

void MTLevelItemCtrl::OnChallenge() {
    const MagicTowerManager& tower = MagicTowerManager::Instance();
    if (tower.IsAllCleared()) return (void)WeakTipCtrl::CreateTip("in_max_storey");
    constexpr int towerTeam = 3;
    // Storey and level are copied when the panel opens, so a later SetData doesn't change which
    // fight this starts.
    const auto fight = [&tower, storey = row_->Storey(), level = row_->Level()] {
        tower.MagicTowerChallenge(storey, level, nullptr);
    };
    EmbattlePanel::Create(towerTeam, "embattle_fight", fight);
}

void MTLevelItemCtrl::SendResult(bool isWin) const {
    Ask(NetProtocol::MAGIC_TOWER_TEST_CHALLENGE,
        {{"isWin", isWin ? 1 : 0}, {"storey", row_->Storey()}, {"level", row_->Level()}});
}

}  // namespace lordward
