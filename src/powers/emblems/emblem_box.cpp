/*
 * Turns the chosen emblem into another, either several equal ones into one or each into one of
 * another kind for a price. SetInfo stores the emblem and sets the range of the count, ShowCount
 * redraws for the chosen number, and the confirm button sends the request. Success goes through
 * Tell, which drops the emblem and fires onDone so that the owner can call SetInfo again.
 * ShowCount and the requests read emblem_ unchecked and so depend on a SetInfo that found enough
 * emblems.
 */
#include "powers/emblems/emblem_box.h"

#include <utility>

#include "config/language_tool.h"
#include "emblem_entity.pb.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/powers.h"
#include "player/player_manager.h"
#include "powers/emblems/emblem_change_panel_ctrl.h"
#include "ui/display/item_texts.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(MainHeroSynthesisCtrl);
REGISTER_COMPONENT(MainHeroChangeCtrl);

void EmblemBox::ShowContent(bool isShown) {
    emptyObj->SetActive(!isShown);
    contentObj->SetActive(isShown);
}

// Forgets the chosen emblem, so that it is chosen again without anything that was prepared for it.
void EmblemBox::Tell(const char* key) {
    // Has to come before onDone: a listener that calls SetInfo with the same emblem then finds it
    // new, and the count starts again at 1.
    emblem_ = nullptr;
    onDone();
    WeakTipCtrl::CreateTip(key);
}

void MainHeroSynthesisCtrl::OnCreate() {
    BindClick(confirmBtn, Bind<&MainHeroSynthesisCtrl::OnSynthesis>(this));
}

void MainHeroSynthesisCtrl::SetInfo(const EmblemEntity* emblem) {
    // Stores the new emblem and compares it with the former one in a single step.
    const bool isSame = std::exchange(emblem_, emblem) == emblem;
    const std::int64_t owned = emblem ? KnapsackManager::Instance().GetItemNum(emblem->Id()) : 0;
    // With 7 owned and a cost of 3 the most is 2. A cost of 0 gives 0, which avoids a division by
    // zero and leaves the box empty.
    const int most = emblem && emblem->CostNum() > 0 ? static_cast<int>(owned / emblem->CostNum()) : 0;
    ShowContent(most > 0);
    if (most < 1) return;
    descLab->SetText(LanguageTool::GetText("main_emblem_synthesis_desc", emblem->CostNum(),
                                           Coded{GameUtil::GetItemNameHasColor(emblem->Id())},
                                           Coded{GameUtil::GetItemNameHasColor(emblem->RewardType())}));
    // A redraw for the same emblem keeps the number that the player has set.
    count->Init(1, most, Bind<&MainHeroSynthesisCtrl::ShowCount>(this), isSame ? count->Count() : 1);
}

void MainHeroSynthesisCtrl::ShowCount(int number) {
    // The number counts results, so 2 of them at a cost of 3 show 6 emblems as the source.
    source->Init(emblem_->Id(), number * emblem_->CostNum(), 1);
    target->Init(emblem_->RewardType(), number, 1);
}

void MainHeroSynthesisCtrl::OnSynthesis() {
    // A failure only shows a tip; emblem and count stay for another try.
    PlayerManager::Instance().SendEmblemCompoundMsg(
        emblem_->Id(), count->Count(), Bind(this, [this] { Tell("main_hero_emblem_synthesis_success"); }),
        [] { WeakTipCtrl::CreateTip("main_hero_emblem_synthesis_fail"); });
}

void MainHeroChangeCtrl::OnCreate() {
    SetTouchable(target, false);
    BindClick(targetBtn, Bind<&MainHeroChangeCtrl::ChooseTarget>(this));
    BindClick(confirmBtn, Bind<&MainHeroChangeCtrl::OnChange>(this));
}

void MainHeroChangeCtrl::SetInfo(const EmblemEntity* emblem) {
    const bool isSame = std::exchange(emblem_, emblem) == emblem;
    // A target belongs to one source emblem, so another source drops it. ShowCount reads it, hence
    // the reset comes before the count is set up.
    if (!isSame) targetId_ = 0;
    const std::int64_t owned = emblem ? KnapsackManager::Instance().GetItemNum(emblem->Id()) : 0;
    ShowContent(owned > 0);
    if (owned < 1) return;
    count->Init(1, static_cast<int>(owned), Bind<&MainHeroChangeCtrl::ShowCount>(this),
                isSame ? count->Count() : 1);
}

void MainHeroChangeCtrl::ShowCount(int number) {
    source->Init(emblem_->Id(), number, 1);
    // Target 0 means that none is chosen yet; then the hints take the place of the target cell.
    for (const auto& part : {noTargetObj, hintObj}) part->SetActive(targetId_ == 0);
    target->Owner()->SetActive(targetId_ > 0);
    if (targetId_ > 0) target->Init(targetId_, number, 1);
    std::vector<Reward> price = RewardsOf(emblem_->transcost());
    // The price is for one emblem: 50 for one becomes 150 for 3.
    for (Reward& cost : price) cost.num *= number;
    costs->Show(price);
}

void MainHeroChangeCtrl::ChooseTarget() {
    if (emblem_) EmblemChangePanelCtrl::Create(*emblem_, Bind<&MainHeroChangeCtrl::OnTarget>(this));
}

void MainHeroChangeCtrl::OnTarget(int emblemId) {
    if (!emblem_) return;  // the last one has been changed meanwhile
    targetId_ = emblemId;
    // Redraws with the count as it stands, so choosing a target does not change the number.
    ShowCount(count->Count());
}

void MainHeroChangeCtrl::OnChange() {
    // Without a target the confirm button opens the choice instead of sending a request.
    if (targetId_ == 0) return ChooseTarget();
    const auto& price = emblem_->TransCost();
    const int number = count->Count();
    // The product is worked out in 64 bits, so that a high count does not overflow an int. An
    // empty price needs no check.
    if (!price.empty() && !KnapsackManager::Instance().IsItemEnoughWithTip(
                              price[0].Type(), std::int64_t{price[0].Num()} * number, true))
        return;
    Ask(NetProtocol::EMBLEM_CHANGE, {{"costId", emblem_->Id()}, {"targetId", targetId_}, {"count", number}},
        Bind(this,
             [this] {
                 // Tell comes first, since its listeners may set the emblem again. If some are
                 // left, the choice then opens for the next change; if not, emblem_ is null and
                 // ChooseTarget does nothing.
                 Tell("main_hero_emblem_change_success");
                 ChooseTarget();
             }),
        [] { WeakTipCtrl::CreateTip("main_hero_emblem_change_fail"); });
}

}  // namespace lordward
