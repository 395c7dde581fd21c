/*
 * Keeps the player's letters in mailDict_ and passes requests and pushes between the mailbox and
 * the server. The request methods leave the dictionary as it is; the Receive methods change it and
 * then fire the events on which the views redraw themselves. The latest creation time received,
 * loadMailTime_, goes out with a load so that the server can tell which letters are known. Init
 * registers the handlers, so it has to run before pushes can be taken in.
 */
#include "social/mail_manager.h"

#include <algorithm>
#include <tuple>

#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/json_value.h"
#include "foundation/make_manager.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/qz_utility.h"
#include "net/ask.h"
#include "net/codes/social.h"
#include "net/game_manager.h"
#include "net/net_cmd_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

template class ISingletonManager<MailManager>;

void MailManager::Init() {
    Clear();
    constexpr int newMail = 14;
    NetCmdManager::Register(NetCall::ON_MAIL_DATA, Bind<&MailManager::ReceiveData>(this));
    NetCmdManager::Register(NetCall::ON_MAIL_STATE, Bind<&MailManager::ReceiveData_State>(this));
    NetCmdManager::Register(NetCall::ON_MAIL_REMOVE, Bind<&MailManager::ReceiveData_Remove>(this));
    NetCmdManager::RegisterMessage(newMail, Bind(this, [this] {
                                       // Set before the letter itself has arrived, so IsShowRed is
                                       // true at once. If the mailbox is open, the data that
                                       // follows clears the flag again through
                                       // MailController::Init.
                                       SetNewMail(true);
                                       LoadMail();  // so that the letter lies on top in the opened mailbox
                                   }));
}

void MailManager::Clear() {
    mailDict_.clear();
    // Has to go back to 0 together with the letters; otherwise the next load would ask only for
    // what came after the dropped ones.
    loadMailTime_ = 0;
    hasNewMail_ = false;
}

void MailManager::LoadMail() { Ask(NetProtocol::ON_LOAD_MAIL, {{"lastTime", loadMailTime_}}); }

void MailManager::ReadMail(const std::string& id) {
    Ask(NetProtocol::ON_READ_MAIL, {{"msgId", id}}, nullptr, Bind<&MailManager::MailIsOutTime>(this));
}

void MailManager::GetMailGoods(const std::string& id) {
    const Mail mail = GetMail(id);
    // Also covers an id that isn't known, for which GetMail gives none.
    if (!mail || !mail->HasGoods_noRecv()) return;
    Ask(NetProtocol::ON_GET_MAIL, {{"msgId", id}});
}

void MailManager::GetMailGoodsAll() {
    // With no letters at all none_of is true as well, so an empty mailbox gets the tip, too.
    if (std::ranges::none_of(mailDict_, [](const auto& entry) { return entry.second->HasGoods_noRecv(); })) {
        WeakTipCtrl::CreateTip("mail_no_gifts");
        return;
    }
    Ask(NetProtocol::ON_GET_ALL_MAIL, {{"lastTime", loadMailTime_}});
}

void MailManager::RemoveMail(const std::string& id) {
    const Mail mail = GetMail(id);
    if (!mail || !mail->isCanRemove()) return;
    Ask(NetProtocol::ON_DEL_MAIL, {{"msgId", id}}, Bind<&MailManager::RemoveBack>(this));
}

void MailManager::RemovMailAll() {
    if (std::ranges::none_of(mailDict_, [](const auto& entry) { return entry.second->isCanRemove(); })) {
        // An empty mailbox stays silent here; the tip is for letters that can't be removed yet.
        if (!mailDict_.empty()) WeakTipCtrl::CreateTip("mail_keeps_gifts");
        return;
    }
    Ask(NetProtocol::ON_DEL_ALL_MAIL, {{"lastTime", loadMailTime_}}, Bind<&MailManager::RemoveBack>(this));
}

// The server's reply names the letter that has expired.
void MailManager::MailIsOutTime(const JsonValue& reply) {
    constexpr int outOfTime = 4501;
    // RemoveMail applies its own test, so a request goes out only if the letter is known and
    // isCanRemove agrees.
    if (QZUtility::GetStatusCode(reply) == outOfTime) RemoveMail(reply.Get("er").GetString());
}

void MailManager::RemoveBack() { WeakTipCtrl::CreateTip("mail_remove_success"); }

std::vector<MailManager::Mail> MailManager::GetValidMail() const {
    const std::int64_t now = GameManager::Instance().GetCurrentTime();
    std::vector<Mail> mails;
    for (const auto& [id, mail] : mailDict_) {
        // Letters that begin later stay in the dictionary and turn up in the first call made at or
        // after their begin.
        if (mail->begin <= now) mails.push_back(mail);
    }
    return mails;
}

std::vector<MailManager::Mail> MailManager::GetMail() const {
    std::vector<Mail> mails = GetValidMail();
    std::ranges::stable_sort(mails, {}, [](const Mail& mail) {
        // Tuples are compared from left to right, and false comes before true: unread before read,
        // then unclaimed before the rest. The minus puts the newest first, as a created of 200
        // gives -200, which sorts before -100. Letters equal in all three keep the map's order by
        // id.
        return std::tuple(mail->IsRead(), !mail->HasGoods_noRecv(), -mail->created);
    });
    return mails;
}

MailManager::Mail MailManager::GetMail(const std::string& id) const {
    const auto* mail = Find(mailDict_, id);
    return mail ? *mail : nullptr;
}

void MailManager::SetNewMail(bool has) { hasNewMail_ = has; }

bool MailManager::IsShowRed() const {
    // Even without a new letter the mark stays while a visible, unexpired letter is unread or has
    // goods to claim.
    return hasNewMail_ ||
           std::ranges::any_of(GetValidMail(), [](const Mail& mail) { return !mail->isCanRemove(); });
}

void MailManager::ReceiveData(const JsonValue& push) {
    const JsonValue data = push.Get("data");
    if (data.IsNull()) return;
    ForEachEntry(data, [this](const JsonValue& json) {
        MailDataItem told;
        told.Init(json);
        // An unknown id makes an empty entry here, which gets its letter on the next line. A known
        // letter is overwritten in place, so views that share the pointer see the new values.
        auto& mail = mailDict_[told.id];
        if (!mail) mail = std::make_shared<MailDataItem>();
        *mail = told;
        // Entries may come in any order: 300 followed by 200 leaves 300.
        loadMailTime_ = std::max(loadMailTime_, mail->created);
    });
    QZMsgDispatcher::FireMsg(SceneEvent::ON_MAIL_DATA_UPDATE);
}

void MailManager::ReceiveData_State(const JsonValue& push) {
    ForEachEntry(push.Get("data"), [&](const JsonValue& state) {
        const std::string id = state.Get("id").GetString();
        auto* mail = Find(mailDict_, id);
        // Leaves out just this entry; a state alone doesn't create a letter.
        if (!mail) return;
        (*mail)->isRead = state.Get("isRead").GetInt();
        (*mail)->isRecv = state.Get("isRecv").GetInt();
        // Fired after both marks are set, since the listener reads them at once to redraw that one
        // row.
        QZMsgDispatcher::FireMsg(SceneEvent::ON_MAIL_STATE_UPDATE, {id});
    });
}

void MailManager::ReceiveData_Remove(const JsonValue& push) {
    ForEachEntry(push.Get("data"), [&](const JsonValue& id) { mailDict_.erase(id.GetString()); });
    // Fired once after all removals, so the list is rebuilt a single time.
    QZMsgDispatcher::FireMsg(SceneEvent::ON_MAIL_DATA_UPDATE);
}

}  // namespace lordward
