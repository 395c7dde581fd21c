/*
 * Keeps one altar entry in step with the player's free draws and scrolls. OnStart sets the texts
 * and clicks, then SetBtnCost chooses between the free button and the single paid one, binds both
 * prices and hands over to SetFreeTime, which may ask for SetBtnCost again a second later. The
 * clicks go to CallAltarRewardCtrl, which sends the draw and shows its results.
 */
#include "shop/summon/call_altar_item_ctrl.h"

#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "foundation/time_utility.h"
#include "items/knapsack_manager.h"
#include "net/game_manager.h"
#include "shop/summon/call_altar_manager.h"
#include "shop/summon/call_altar_reward_ctrl.h"
#include "ui/controls/red_point.h"
#include "ui/controls/resource_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(CallAltarItemCtrl);

void CallAltarItemCtrl::OnStart() {
    typeNameLab->SetTextKey(FormatText("call_altar_type_name_{0}", callType));
    descLab->SetTextKey(FormatText("call_altar_type_desc_{0}", callType));
    freeLab->SetTextKey(FormatText("call_altar_feel_btn_type_{0}", btnType));
    callOneLab->SetTextKey(FormatText("call_altar_one_btn_type_{0}", btnType));
    callTenLab->SetTextKey(FormatText("call_altar_ten_btn_type_{0}", btnType));
    BindClick(freeBtn, Bind<&CallAltarItemCtrl::OnFree>(this));
    BindClick(callOneBtn, Bind<&CallAltarItemCtrl::OnCallOne>(this));
    BindClick(callTenBtn, Bind<&CallAltarItemCtrl::OnCallTen>(this));
    SetBtnCost();
}

void CallAltarItemCtrl::SetBtnCost() {
    const CallAltarManager& altar = CallAltarManager::Instance();
    const bool isFree = altar.IsFree(callType);
    freeBtn->SetActive(isFree);
    GameUtil::SetRedPoint(freeBtn.Get(), isFree);
    // The free button and the single paid one replace each other; the button for ten draws stays
    // in either case.
    callOneBtn->SetActive(!isFree);
    const auto one = altar.GetCallCost(callType, DrawCountType::Once);
    const auto ten = altar.GetCallCost(callType, DrawCountType::Ten);
    ResourceCtrl::BindResourceController(callOneCostObj.Get(), one.type, one.num);
    ResourceCtrl::BindResourceController(callTenCostObj.Get(), ten.type, ten.num);
    SetFreeTime(!isFree && one.isReel);
}

// Shows the free draws. While the next one is still to come, a countdown runs.
void CallAltarItemCtrl::SetFreeTime(bool isReel) {
    const CallAltarManager& altar = CallAltarManager::Instance();
    const auto tick = Bind<&CallAltarItemCtrl::SetBtnCost>(this);
    // The panel calls SetBtnCost too, not only the tick, so the pending call is dropped first;
    // otherwise each refresh would start one more chain of ticks.
    CancelCall(tick);
    const int left = altar.GetHaveCallFreeCount(callType);
    const std::int64_t next = altar.GetCallTimeSpan(callType);
    const bool isWaiting = left > 0 && next > 0;
    // The tick runs even if scrolls leave the line empty, because it also brings up the free
    // button once the time has come.
    if (isWaiting) CallLater(tick, 1);

    // Odd kinds (1, 3, 5) are the plain draws: with no countdown they show how many free ones are
    // left, the even kinds nothing.
    const bool isPlain = callType % 2 == 1;
    if (isReel) {
        freeTime->SetText("");
    } else if (isWaiting && (callType == CallAltarType::CoinCall || callType == CallAltarType::CoinMake)) {
        // The manager gives a point in time, not a length, so the current time is subtracted.
        const std::int64_t seconds = next - GameManager::Instance().GetCurrentTime();
        freeTime->SetText(LanguageTool::GetText("free_time_format", TimeUtility::GetTimeSingle(seconds), left,
                                                altar.GetMaxFreeCount(callType)));
    } else if (isWaiting) {
        freeTime->SetTextKey("call_altar_diamond_time");
    } else {
        freeTime->SetText(isPlain ? LanguageTool::GetText("call_altar_dis_count", left) : "");
    }
}

void CallAltarItemCtrl::OnFree() { CallAltarRewardCtrl::Draw(callType, DrawCountType::Once, true); }
void CallAltarItemCtrl::OnCallOne() {
    CallAltarRewardCtrl::Buy(callType, DrawCountType::Once, callOneLab->Text());
}
void CallAltarItemCtrl::OnCallTen() {
    CallAltarRewardCtrl::Buy(callType, DrawCountType::Ten, callTenLab->Text());
}

}  // namespace lordward
