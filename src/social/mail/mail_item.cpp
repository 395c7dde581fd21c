/*
 * Draws a letter's row in the mailbox. SetInfo fills it and keeps the letter's id, with which
 * UpdateState later fetches the read and claimed marks from MailManager.
 */
#include "social/mail/mail_item.h"

#include "foundation/date_time.h"
#include "foundation/qz_utility.h"
#include "social/mail_manager.h"
#include "ui/controls/red_point.h"

namespace lordward {

REGISTER_COMPONENT(MailItem);

void MailItem::OnStart() { BindClick(clickBtn, Bind<&MailItem::OnClick>(this)); }

void MailItem::SetInfo(const MailDataItem& mail, SystemDelegate::Callback<MailItem*> onClick) {
    id_ = mail.id;
    title->SetText(QZUtility::CutString(mail.title));
    sender->SetTextKey("mail_sender_name");
    createTime->SetText(DateTime::FromSeconds(mail.created).Text("yyyy.MM.dd"));
    SetState(mail.IsRead(), mail.HasGoods_noRecv());
    backFun_ = std::move(onClick);
}

void MailItem::UpdateState() {
    // If the letter is gone by now, the row keeps its look.
    if (const auto mail = MailManager::Instance().GetMail(id_))
        SetState(mail->IsRead(), mail->HasGoods_noRecv());
}

void MailItem::SetState(bool isRead, bool isNoRecv) {
    typeIcon->SetSprite(isRead ? "yj_dakai" : "yj_weidu");
    // The dot follows unclaimed goods, so a letter that was read can still carry it.
    GameUtil::SetRedPoint(Owner(), isNoRecv);
}

}  // namespace lordward
