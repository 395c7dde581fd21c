/*
 * Lets the player choose a number up to a given maximum, and passes it to a callback when he can
 * pay for it. The count buttons all go through SetCount, which keeps the number, its label and the
 * price in step. Init has to set the cost and the maximum before the first SetCount, which reads
 * them.
 */
#include "campaign/story/sweep/sweep_controller.h"

#include <algorithm>

#include "items/knapsack_manager.h"
#include "player/player_info.h"
#include "player/player_manager.h"
#include "ui/controls/resource_ctrl.h"
#include "ui/display/item_texts.h"
#include "ui/display/number_texts.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(SweepController);

SweepController* SweepController::Create(int costType, int costNum, int totalNum,
                                         SystemDelegate::IntDelegate callback, const char* path) {
    auto* panel = UIComponent::Create<SweepController>(path);
    panel->callback_ = std::move(callback);
    panel->Init(costType, costNum, totalNum);
    return panel;
}

void SweepController::OnCreate() {
    UIComponent::OnCreate();
    BindClick(reduceBtn, Bind(this, [this] { SetCount(std::max(curNum_ - 1, 1)); }));
    // With a maximum of 3, this button stops at 3, and the one above at 1.
    BindClick(addBtn, Bind(this, [this] {
                  if (curNum_ < totalNum_) SetCount(curNum_ + 1);
              }));
    BindClick(maxBtn, Bind(this, [this] { SetCount(totalNum_); }));
    BindClick(cancelBtn, Bind<&SweepController::End>(this));
    BindClick(buyBtn, Bind<&SweepController::OnClickBuy>(this));
}

void SweepController::Init(int costType, int costNum, int totalNum) {
    costType_ = costType;
    costNum_ = costNum;
    totalNum_ = totalNum;
    costIcon->SetSprite(GameUtil::GetItemIconOfId(costType));
    SetCount(1);
}

// The player may get more of the item while the dialog is open.
void SweepController::ShowData() {
    const std::int64_t owned = KnapsackManager::Instance().GetItemNum(costType_);
    const int limit = PlayerManager::Instance().GetMaxPhyPowerOfLevel(PlayerInfo::Instance().Level);
    mItemNum->SetText(costType_ == KnapsackType::Power ? GameUtil::GetPhyPowerFormat(owned, limit)
                                                       : GameUtil::GetCustomUnit(owned));
}

void SweepController::SetCount(int count) {
    curNum_ = count;
    buyNumLab->SetText(std::to_string(curNum_) + "/" + std::to_string(totalNum_));
    // With a maximum of 0, the max button sets the count to 0; the price of one is shown even
    // then. Otherwise a cost of 6 and a count of 4 give 24.
    ResourceCtrl::BindResourceController(resGo.Get(), costType_, costNum_ * std::max(curNum_, 1));
}

void SweepController::OnClickBuy() {
    if (IsClosed()) return;
    // Tests the maximum and not the count, because Init sets the count to 1 even when the maximum
    // is 0.
    if (totalNum_ < 1) {
        WeakTipCtrl::CreateTip("today_buy_full_limit");
        return;
    }
    // Checks the full price at the click, as the stock may have changed since the dialog opened.
    // If it is too small, the dialog stays open for a smaller number.
    if (!KnapsackManager::Instance().IsItemEnoughWithTip(costType_, costNum_ * curNum_, true)) return;
    // Closing first means that a further click stops at IsClosed, so the callback runs once, and a
    // window it opens doesn't meet this one.
    End();
    callback_(curNum_);
}

}  // namespace lordward
