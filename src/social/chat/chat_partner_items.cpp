/*
 * Draws the private partners in two forms: a row in the list of talks and a cell beside an open
 * talk. The row listens to a message named after its partner's id and recounts its unread lines
 * when one comes. A sideways pull sets `isDeletable_`, which decides whether a tap opens the talk
 * or asks to remove it. Both forms are filled through SetData and report taps through the
 * callbacks given there.
 */
#include "social/chat/chat_partner_items.h"

#include <algorithm>
#include <regex>

#include "config/language_tool.h"
#include "foundation/qz_msg_dispatcher.h"
#include "ui/dialogs/confirm_dlg.h"
#include "ui/taps/stake.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(ChatOutMsgItemCtrl);
REGISTER_COMPONENT(ChatInMsgItemCtrl);

namespace {

// A preview leaves out the emoticons.
std::string PreviewOf(const std::string& message) {
    // The spaces before an emoticon go with it: "Hi [12] you" becomes "Hi you". Brackets that hold
    // anything but digits stay.
    static const std::regex emoticon(R"(\s*\[\d+\])");
    return std::regex_replace(message, emoticon, "");
}

}  // namespace

void ChatOutMsgItemCtrl::OnCreate() {
    BindClick(Owner(), Bind<&ChatOutMsgItemCtrl::OnSelectPlayer>(this));
    TouchListener::Of(Owner()).onDrag = Bind<&ChatOutMsgItemCtrl::OnDragMove>(this);
}

// The event's name contains the partner's id, so a row must stop listening while `player_` is
// still the old partner. Before the first SetData there is no partner and nothing to do.
void ChatOutMsgItemCtrl::Listen(bool on) {
    if (!player_) return;
    const std::string event = FormatText(SceneEvent::ON_CHAT_INFO_PRIVATE_ADD, player_->GpId);
    const auto refresh = Bind<&ChatOutMsgItemCtrl::OnRedChange>(this);
    on ? QZMsgDispatcher::RegisterMsg(event, refresh) : QZMsgDispatcher::RemoveMsg(event, refresh);
}

void ChatOutMsgItemCtrl::SetData(ChatManager::Partner player, SystemDelegate::StringDelegate callback,
                                 SystemDelegate::VoidDelegate delegetCallback) {
    Listen(false);
    // Compares the old partner with the new one, so it must stand before the move below. The same
    // partner keeps an open delete button, another one starts without it. `player_` is read only
    // if the flag is set.
    isDeletable_ = isDeletable_ && player_->GpId == player->GpId;  // a new line may come just then
    player_ = std::move(player);
    Listen(true);
    mCallback_ = std::move(callback);
    mDelegetCallback_ = std::move(delegetCallback);
    headCtrl->Init(player_->Icon, player_->Frame, player_->Level, false);
    vipLab->SetText(player_->VipLevel > 0 ? LanguageTool::GetText("vip{0}", player_->VipLevel) : "");
    nameLab->SetText(player_->PLayerName);
    delegetBtn->SetActive(isDeletable_);
    OnRedChange();
}

void ChatOutMsgItemCtrl::OnRedChange() {
    const auto& lines = ChatManager::Instance().GetPrivateChatInfoListByGpid(player_->GpId);
    const auto unread = std::ranges::count(lines, false, [](const auto& line) { return line->IsRead; });
    redGo->SetActive(unread > 0);
    redNumLab->SetText(std::to_string(unread));
    // The newest line is at the front of the list.
    lastLab->SetText(lines.empty() ? "" : PreviewOf(lines.front()->Message));
}

// A pull to the left shows the button that deletes the talk, one to the right hides it.
void ChatOutMsgItemCtrl::OnDragMove() {
    constexpr float enough = 50;
    const Vector2 way = Touch::Total();
    // The pull must be at least 50 long and no steeper than it is wide: (-60, 20) counts, while
    // (-40, 0) is too short and (-60, 80) is more of a scroll.
    if (std::abs(way.x) < std::max(enough, std::abs(way.y))) return;
    isDeletable_ = way.x < 0;
    delegetBtn->SetActive(isDeletable_);
}

void ChatOutMsgItemCtrl::OnSelectPlayer() {
    // While the delete button shows, a tap on the row no longer opens the talk.
    if (!isDeletable_) return mCallback_(player_->GpId);
    // By the time the player agrees, the row may show another talk.
    const auto remove = [this, gpid = player_->GpId] {
        ChatManager::Instance().RemovePrivateRecordPlayer(gpid,
                                                          Bind<&ChatOutMsgItemCtrl::OnDelegetSucced>(this));
    };
    auto* question =
        ConfirmDlg::CreateConfirm(Bind(this, remove), nullptr, LanguageTool::GetText("deleget_record"),
                                  LanguageTool::GetText("sure_deleget_chat_record"));
    question->confirmBtn_->Add<Stake>();  // the button may lie where the player has tapped "Remove"
}

// Runs as the callback of the removal. ChatPrivateCtrl hands in its RefreshOutMsg, so the list is
// filled again.
void ChatOutMsgItemCtrl::OnDelegetSucced() {
    WeakTipCtrl::CreateTip("deleget_succed");
    mDelegetCallback_();
}

void ChatInMsgItemCtrl::OnCreate() {
    // Bound once: the id and the callback are read at the tap, so SetData can give the cell to
    // another partner without binding again.
    BindClick(Owner(), Bind(this, [this] { mCallback_(gpid_); }));
}

void ChatInMsgItemCtrl::SetData(const ArenaRankData& player, SystemDelegate::StringDelegate callback) {
    gpid_ = player.GpId;
    mCallback_ = std::move(callback);
    headCtrl->Init(player.Icon, player.Frame, player.Level, false);
    nameLab->SetText(player.PLayerName);
}

void ChatInMsgItemCtrl::SetSelect(bool isSelect) {
    selectFrame->SetActive(isSelect);
    Owner()->Get<BoxCollider>()->SetEnabled(!isSelect);  // only the cell's: the head's would take taps
    nameLab->SetColor(isSelect ? kWhite : Rgb(0x88c7ff));
}

void ChatInMsgItemCtrl::SetOnlineState(bool isOnline) {
    onlineLab->SetTextKey(isOnline ? "online" : "offline");
    onlineLab->SetColor(isOnline ? Rgb(0x6edb63) : Rgb(0xee8577));
}

}  // namespace lordward
