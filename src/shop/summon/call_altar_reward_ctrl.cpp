/*
 * Takes a draw from the button to the last result on the screen. Buy checks the price and may ask
 * first, Draw sends the request, and Show passes the results to the open window or a new one.
 * There Start clears the old results and runs Present, a routine that plays the prelude, reveals
 * the heroes, lays out the cells and finally brings back the buttons. Drawing again from here goes
 * through Buy once more.
 */
#include "shop/summon/call_altar_reward_ctrl.h"

#include <algorithm>

#include "foundation/text_format.h"
#include "items/knapsack_manager.h"
#include "publishing/game_platform.h"
#include "shop/summon/call_altar_reward_hero_ctrl.h"
#include "ui/audio/audio_manager.h"
#include "ui/controls/resource_ctrl.h"
#include "ui/dialogs/cost_confirm_dlg.h"
#include "ui/tips/new_combat_wnd.h"

namespace lordward {

REGISTER_COMPONENT(CallAltarRewardCtrl);

void CallAltarRewardCtrl::Draw(int kind, int count, bool isFree) {
    CallAltarManager::Instance().Draw(
        kind, count, isFree, [=](const std::vector<DrawResult>& results) { Show(kind, count, results); });
}

// A player who draws again and again with the same button may not notice that the price has changed to
// diamonds: he is asked.
void CallAltarRewardCtrl::Buy(int kind, int count, const std::string& title) {
    const CallAltarManager& altar = CallAltarManager::Instance();
    const auto cost = altar.GetCallCost(kind, count);
    // If the player can't pay, it ends here and no request is sent.
    if (!KnapsackManager::Instance().IsItemEnoughWithTip(cost.type, cost.num, true)) return;
    const auto draw = [=] { Draw(kind, count, false); };
    if (!altar.TurnsToDiamonds(kind, count)) return draw();
    CostConfirmDlg::Create(cost.type, cost.num, draw, nullptr, title, "", "");
}

void CallAltarRewardCtrl::Show(int kind, int count, const std::vector<DrawResult>& results) {
    if (results.empty()) return;
    // A window that is still open is used again, and with it isPlayedPreludeAni_, so the prelude
    // plays only for the first draw in a window.
    if (!open_ || open_->IsClosed()) open_ = UIComponent::Create<CallAltarRewardCtrl>(PATH);
    open_->Start(kind, count, results);
}

void CallAltarRewardCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(sureBtn, Bind<&CallAltarRewardCtrl::End>(this));
    BindClick(callBtn, Bind<&CallAltarRewardCtrl::OnClickCall>(this));
    // While the player shares the results, the buttons are out of the picture.
    socialBtnCtrl->SetCallBack(Bind(this, [this](bool isSharing) { buttons->SetActive(!isSharing); }));
    BindClick(stopPreludeAnimPart, Bind<&CallAltarRewardCtrl::OnClickStopAnim>(this));
}

void CallAltarRewardCtrl::Start(int kind, int count, const std::vector<DrawResult>& results) {
    curDrawType_ = kind;
    curDrawCountType_ = count;
    buttons->SetActive(false);
    callPart->SetActive(false);
    socialBtnCtrl->SetShareBtn(false);
    rewardParent->DestroyChildren(true);
    cells_ = 0;
    // An earlier Present may still be in one of its waits; it would go on adding cells or showing
    // buttons among the new results.
    StopAllRoutines();
    StartRoutine(Present(results));
}

// Takes the results by value: the routine goes on over many frames, long after the caller's list
// may be gone.
Routine CallAltarRewardCtrl::Present(std::vector<DrawResult> results) {
    NewCombatWnd::SetWaiting(true);
    if (!isPlayedPreludeAni_) {
        isPlayedPreludeAni_ = true;
        // The best result sets the prelude. Taking the maximum needs at least one result, which
        // Show has made sure of.
        co_await PlayPrelude(std::ranges::max(results, {}, &DrawResult::quality).quality);
    }
    for (const DrawResult& result : results) {
        if (result.hero) {
            const auto show = [this](bool isOn) {
                rewardPart->SetActive(isOn);
                scene->shine->SetActive(isOn);  // a hero has rays of its own
            };
            // The results and their shine give way until the hero's window is closed; only then
            // does his cell join the row.
            show(false);
            OptionalRef<CallAltarRewardHeroCtrl> reveal = CallAltarRewardHeroCtrl::Create(result);
            while (reveal && !reveal->IsClosed()) co_await ::lordward::NextFrame();
            show(true);
        }
        ShowRewardItem(result);
        co_await Seconds(0.25f);
    }
    ShowButtons();
    // A player who taps from hero to hero taps once more after the last one: that tap mustn't buy another
    // draw.
    co_await Seconds(1.2f);
    callPart->SetActive(true);
}

Routine CallAltarRewardCtrl::PlayPrelude(int quality) {
    // The part that lets the player skip appears after 0.6 seconds. If the prelude ends sooner,
    // the call has to be cancelled below, or the part would come up over the results.
    CallLater(Bind<&CallAltarRewardCtrl::ShowStopPart>(this), 0.6f);
    scene->PlayPrelude(quality);
    while (scene->IsPlaying()) co_await ::lordward::NextFrame();
    CancelCall(Bind<&CallAltarRewardCtrl::ShowStopPart>(this));
    stopPreludeAnimPart->SetActive(false);
}

void CallAltarRewardCtrl::ShowStopPart() { stopPreludeAnimPart->SetActive(true); }

void CallAltarRewardCtrl::OnClickStopAnim() {
    AudioManager::Instance().StopSound();
    // Present isn't stopped here: PlayPrelude waits until the scene no longer plays, and then the
    // results follow as usual.
    scene->StopPreludeAnimation();
}

void CallAltarRewardCtrl::ShowRewardItem(const DrawResult& result) {
    constexpr int columns = 5;
    SceneObject* object = cell->Owner()->Copy(rewardParent.Get());
    // A single result stands in the middle. Ten fill two rows of five: cell 0 is at (-320, 135),
    // cell 4 at (320, 135), and cell 5 starts the second row at (-320, -65).
    object->SetLocalPosition(
        curDrawCountType_ == DrawCountType::Once
            ? Vector3(0, 130, 0)
            : Vector3(-320 + 160 * (cells_ % columns), 135 - 200 * (cells_ / columns), 0));
    object->SetActive(true);
    object->Get<CallAltarRewardCell>()->Init(result);
    ++cells_;
    AudioManager::Instance().PlaySound("reward_tip");
}

void CallAltarRewardCtrl::ShowButtons() {
    // Two kinds share one set of button texts: 1 and 2 give 0, 3 and 4 give 1, 5 and 6 give 2.
    const bool isOnce = curDrawCountType_ == DrawCountType::Once;
    callBtnLab->SetTextKey(FormatText(isOnce ? "call_altar_one_btn_type_{0}" : "call_altar_ten_btn_type_{0}",
                                      (curDrawType_ - 1) / 2));
    // Has to come before ShowData, which does nothing while the buttons are hidden.
    buttons->SetActive(true);
    NewCombatWnd::SetWaiting(false);
    ShowData();
    // Sharing is offered only for ten precious hero draws, and not on a PC.
    const bool isWorthIt = !isOnce && curDrawType_ == CallAltarType::DiamondCall;
    socialBtnCtrl->SetShareBtn(isWorthIt && !GamePlatform::IsPc());
}

// Shows the price of another draw.
void CallAltarRewardCtrl::ShowData() {
    if (!buttons->IsActiveSelf()) return;
    const auto cost = CallAltarManager::Instance().GetCallCost(curDrawType_, curDrawCountType_);
    ResourceCtrl::BindResourceController(resGo.Get(), cost.type, cost.num);
}

void CallAltarRewardCtrl::OnClickCall() {
    // The button's own text becomes the title of the question, if Buy has to ask.
    if (!IsClosed()) Buy(curDrawType_, curDrawCountType_, callBtnLab->Text());
}

}  // namespace lordward
