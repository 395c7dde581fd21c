/*
 * Asks before something is spent, in four forms that share one dialog. Open makes the common part,
 * then ShowCost, ShowPurchase or a plain text fills the body, and ShowBox adds the box to tick.
 * Each form stores one of the two confirm callbacks. OnConfirm and OnCancel run the callbacks
 * under Guard and close the dialog afterwards, even if a callback throws.
 */
#include "ui/dialogs/cost_confirm_dlg.h"

#include "config/language_tool.h"
#include "engine/core/guard.h"
#include "ui/controls/resource_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(CostConfirmDlg);

// The common start of all four forms. An empty title gets the standard one, and the empty button
// texts make ShowButtons choose its defaults. The confirm callback is left to the caller, since
// its type differs.
CostConfirmDlg* CostConfirmDlg::Open(const std::string& title, VoidDelegate cancel) {
    auto* dialog = UIComponent::Create<CostConfirmDlg>("CostConfirmDlg");
    dialog->title_->SetText(title.empty() ? LanguageTool::GetText("dialog_confirm_title") : title);
    dialog->ShowButtons("", "");
    dialog->cancelFun_ = std::move(cancel);
    return dialog;
}

CostConfirmDlg* CostConfirmDlg::Create(int costType, int costNum, VoidDelegate confirm, VoidDelegate cancel,
                                       const std::string& title, const std::string& text,
                                       const std::string& tip) {
    auto* dialog = Open(title, std::move(cancel));
    dialog->ShowCost(costType, costNum, text, tip);
    dialog->confirmFun_ = std::move(confirm);
    return dialog;
}

// The purchase form never sets content_, which stays empty as OnCreate left it.
CostConfirmDlg* CostConfirmDlg::Create(int costType, int costNum, int rewardType,
                                       const std::string& rewardNum, int restCount, VoidDelegate confirm,
                                       VoidDelegate cancel, const std::string& title) {
    auto* dialog = Open(title, std::move(cancel));
    dialog->ShowPurchase(costType, costNum, rewardType, rewardNum, restCount);
    dialog->confirmFun_ = std::move(confirm);
    return dialog;
}

CostConfirmDlg* CostConfirmDlg::Create(int costType, int costNum, bool isShowStatus, BoolDelegate confirm,
                                       VoidDelegate cancel, const std::string& title, const std::string& text,
                                       const std::string& tip, const std::string& selectTip) {
    auto* dialog = Open(title, std::move(cancel));
    dialog->ShowCost(costType, costNum, text, tip);
    dialog->ShowBox(isShowStatus, selectTip);
    dialog->confirmBoolFun_ = std::move(confirm);
    return dialog;
}

// The form without a price: costTipObj stays hidden, as nothing here calls ShowCost.
CostConfirmDlg* CostConfirmDlg::Create(const std::string& text, bool isShowStatus, BoolDelegate confirm,
                                       VoidDelegate cancel, const std::string& selectTip,
                                       const std::string& title) {
    auto* dialog = Open(title, std::move(cancel));
    dialog->content_->SetText(text);
    dialog->ShowBox(isShowStatus, selectTip);
    dialog->confirmBoolFun_ = std::move(confirm);
    return dialog;
}

void CostConfirmDlg::OnCreate() {
    MessageDlg::OnCreate();
    BindClick(selectBtn, Bind<&CostConfirmDlg::OnTick>(this));
    // Everything that belongs to only some of the forms starts hidden, and the Show methods switch
    // on what they need. This has to run before them, or it would hide and empty what they have
    // filled in.
    for (auto& part : {costTipObj, buyItemCost, restCountObj, showStatusObj}) part->SetActive(false);
    content_->SetText("");
    if (tipLab) tipLab->SetText("");
}

void CostConfirmDlg::ShowCost(int type, int num, const std::string& text, const std::string& tip) {
    costTipObj->SetActive(true);
    ResourceCtrl::ShowInFull(*val, *costSprite, type, num);
    content_->SetText(text);
    // An empty tip stands for the standard cost tip, so this form can't be shown without one where
    // the label exists.
    if (tipLab) tipLab->SetText(tip.empty() ? LanguageTool::GetText("cost_tip") : tip);
}

void CostConfirmDlg::ShowPurchase(int costType, int costNum, int rewardType, const std::string& rewardNum,
                                  int restCount) {
    buyItemCost->SetActive(true);
    restCountObj->SetActive(true);
    costTxt->SetText(LanguageTool::GetText("dialog_cost"));
    ResourceCtrl::ShowInFull(*costNumLab, *costSpr, costType, costNum);
    buyTxt->SetText(LanguageTool::GetText("dialog_buy"));
    // Type 0 means no picture and selects the sprite "null"; type 10000 selects "item_10000".
    rewardSpr->SetSprite(rewardType ? "item_" + std::to_string(rewardType) : "null");
    rewardNumLab->SetText(rewardNum);
    restCountTxt->SetText(LanguageTool::GetText("today_rest_buy_count"));
    restCountVal->SetText(std::to_string(restCount));
}

// Hiding the line also takes away the only way to tick the box, so the confirm callback then gets
// true.
void CostConfirmDlg::ShowBox(bool shown, const std::string& text) {
    showStatusObj->SetActive(shown);
    showStatusLab->SetText(text);
    // Brings the tick in line with isSelectShow_, which is false in a new dialog.
    selectObj->SetActive(isSelectShow_);
}

void CostConfirmDlg::OnTick() {
    isSelectShow_ = !isSelectShow_;
    selectObj->SetActive(isSelectShow_);
}

// Puts the price at height 54 and the message at 0, while SetCenterTip has the message at 54 and
// the price at 25. No form of Create sets these positions, so either can be called on the finished
// dialog.
void CostConfirmDlg::SetUpTip() {
    costTipObj->SetLocalPosition({0, 54, 0});
    content_->Owner()->SetLocalPosition({-10, 0, 0});
    if (tipLab) tipLab->SetColor(kWhite);
}

void CostConfirmDlg::SetCenterTip() {
    costTipObj->SetLocalPosition({0, 25, 0});
    content_->Owner()->SetLocalPosition({0, 54, 0});
}

void CostConfirmDlg::OnConfirm() {
    if (IsClosed()) return;
    // Only one of the two callbacks is set by any Create, and calling the empty one does nothing.
    // Guard keeps an exception from skipping End, which would leave the dialog open.
    Guard("a dialog's callback", [&] {
        confirmFun_();
        // The value answers "ask again?", so it is the opposite of the tick: ticked gives false.
        confirmBoolFun_(!isSelectShow_);
    });
    End();
}

void CostConfirmDlg::OnCancel() {
    if (IsClosed()) return;
    Guard("a dialog's callback", [&] { cancelFun_(); });
    End();
}

}  // namespace lordward
