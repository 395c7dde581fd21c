/*
 * Shows the list of letters beside the text and attachments of the chosen one. Create opens the
 * panel and asks for new letters, OnStart draws those already held, and later messages from
 * MailManager redraw the list or a single row. The parts are tied together by selectId_: rows are
 * named after letter ids, so FindRow can reach the chosen row, and ShowMsg looks the letter up
 * afresh. The claim and delete buttons just pass the wish on to MailManager.
 */
#include "social/mail/mail_controller.h"

#include <algorithm>

#include "engine/core/checked.h"
#include "foundation/date_time.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/qz_utility.h"
#include "social/mail/mail_item.h"
#include "ui/items/item_cell.h"
#include "ui/navigation/opens.h"
#include "ui/taps/stake.h"

namespace lordward {

REGISTER_COMPONENT(MailController);
OPENS(Mail, MailController);

MailController* MailController::Create() {
    auto* panel = UIComponent::Create<MailController>(PATH);
    MailManager::Instance().LoadMail();
    return panel;
}

void MailController::OnStart() {
    BindClick(allGetBtn, [] { MailManager::Instance().GetMailGoodsAll(); });
    BindClick(allDelBtn, [] { MailManager::Instance().RemovMailAll(); });
    BindClick(delBtn, Bind(this, [this] { MailManager::Instance().RemoveMail(selectId_); }));
    BindClick(getBtn, Bind(this, [this] { MailManager::Instance().GetMailGoods(selectId_); }));
    Init();
    QZMsgDispatcher::RegisterMsg(SceneEvent::ON_MAIL_DATA_UPDATE, Bind<&MailController::Init>(this));
    QZMsgDispatcher::RegisterMsg(SceneEvent::ON_MAIL_STATE_UPDATE, Bind<&MailController::SetMailState>(this));
}

// Shows the known letters at once, and all of them once the server has sent the new ones. When the chosen
// letter is deleted, the next one is chosen.
void MailController::Init() {
    // Has to run before list_ is replaced, since it notes where the chosen letter stood. If B is
    // deleted from A, B, C, place is 1 and C is chosen. If C is deleted instead, place is 2, which
    // is cut to 1, so B is chosen.
    const auto place = std::ranges::find(list_, selectId_, &MailDataItem::id) - list_.begin();
    list_ = MailManager::Instance().GetMail();
    MailManager::Instance().SetNewMail(false);
    mailObj->SetActive(!list_.empty());
    noMailObj->SetActive(list_.empty());
    // While the chosen letter still exists, ShowMsg isn't called, so a refresh of the list leaves
    // the scroll positions of the text and rewards alone.
    if (!list_.empty() && !MailManager::Instance().GetMail(selectId_)) {
        selectId_ = list_[std::min(static_cast<std::size_t>(place), list_.size() - 1)]->id;
        ShowMsg();
    }
    endList->Show(Bind<&MailController::FillRow>(this), static_cast<int>(list_.size()));
}

void MailController::FillRow(SceneObject* row, int index) {
    auto* item = row->Get<MailItem>();
    const MailDataItem& mail = *At(list_, index);
    item->SetInfo(mail, Bind<&MailController::onClickMail>(this));
    item->Select(mail.id == selectId_);
    // FindRow looks rows up by this name.
    row->SetName(mail.id);
}

// Gives nullptr when nothing is chosen or the list's container has no child with that name, so
// callers have to test the result.
MailItem* MailController::FindRow(const std::string& id) const {
    const SceneObject* row = id.empty() ? nullptr : endList->containerObj->Child(id);
    return row ? row->Get<MailItem>() : nullptr;
}

void MailController::onClickMail(MailItem* row) {
    if (row->Id() == selectId_) return;
    // The old row is looked up while selectId_ still names it; after the assignment below it
    // couldn't be found.
    if (MailItem* before = FindRow(selectId_)) before->Select(false);
    row->Select(true);
    selectId_ = row->Id();
    ShowMsg();
}

// The first parameter is the letter's id, as MailManager::ReceiveData_State sends it. Showing the
// chosen letter again swaps its claim button for the delete button once the goods are claimed.
void MailController::SetMailState(const Params& params) {
    const auto& id = At(params, 0).As<std::string>();
    if (MailItem* row = FindRow(id)) row->UpdateState();
    if (id == selectId_) ShowMsg();
}

void MailController::ShowMsg() {
    const auto mail = MailManager::Instance().GetMail(selectId_);
    if (!mail) return;
    delBtn->GetOrAdd<Stake>()->SetStake(selectId_);
    title->SetText(QZUtility::CutString(mail->title));
    desc->SetText(QZUtility::CutString(mail->desc));
    for (const auto& view : {descView, rewardView}) view->ResetPosition();
    createTime->SetText(DateTime::FromSeconds(mail->created).Text("yyyy.MM.dd"));
    delBtn->SetActive(!mail->HasGoods_noRecv());
    getBtn->SetActive(mail->HasGoods_noRecv());
    ShowRewards(*mail);
    // When a state push brings control back here through SetMailState, a letter now marked as read
    // sends no second request.
    if (!mail->IsRead()) MailManager::Instance().ReadMail(mail->id);
}

// Cells are reused from letter to letter. All are hidden first, then one is shown for each reward,
// and a new one is made when the stock runs out: after a letter with three rewards, one with five
// reuses cells 0 to 2 and creates 3 and 4.
void MailController::ShowRewards(const MailDataItem& mail) {
    rewardObj->SetActive(mail.HasGoods());
    for (const auto& cell : rewardList_) cell->Owner()->SetActive(false);
    for (std::size_t i = 0; i < mail.rewardInfo.size(); ++i) {
        const auto [type, num] = mail.rewardInfo[i];
        if (i == rewardList_.size()) rewardList_.push_back(&ItemCell::Create(rewardGrid->Owner(), type, num));
        rewardList_[i]->Owner()->SetActive(true);
        rewardList_[i]->Init(type, num, 1);
        // Set in both cases, because a reused cell may still be grey from a claimed letter.
        const Look look = mail.isRecv == 1 ? Look::Grey : Look::Normal;
        rewardList_[i]->iconSp->SetLook(look);
        rewardList_[i]->itemQuality->SetLook(look);
    }
    rewardGrid->Reposition();
}

}  // namespace lordward
