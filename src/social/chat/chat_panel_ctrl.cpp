/*
 * Runs the chat window from opening to closing. OpenOn notes the wanted page in ChatManager and
 * uses the open window or creates one; a new window slides in, and Init then binds the controls
 * and shows the noted page. SwitchPage fills the public pages itself and hands the private ones to
 * `privatePart`, and both ways lead through ShowPage, which sets `curPageType_`. New lines arrive
 * as messages in AddChatInfo, which passes them on if they belong to the page shown.
 */
#include "social/chat/chat_panel_ctrl.h"

#include <array>

#include "config/global_config.h"
#include "config/language_constant.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/qz_msg_dispatcher.h"
#include "net/net_heart_beat_manager.h"
#include "social/chat/chat_field.h"
#include "social/hooks.h"
#include "ui/navigation/opens.h"
#include "ui/panels/ui_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(ChatPanelCtrl);
OPENS(Chat, ChatPanelCtrl);

namespace {

using Page = ChatManager::Page;

constexpr float slideSeconds = 0.2f;
constexpr float hiddenX = -1430;

// In the order of their tabs.
constexpr std::array pages = {Page::World, Page::Society, Page::PrivateOut, Page::Team};

ChatManager& Chat() { return ChatManager::Instance(); }

// Both private pages, the list of talks and a single talk, fall through to the private channel, so
// they share one tab.
int ChannelOf(int page) {
    return page == Page::World     ? ChatType::World
           : page == Page::Society ? ChatType::Society
           : page == Page::Team    ? ChatType::Team
                                   : ChatType::Private;
}

const char* EmptyText(int page) {
    return page == Page::Society ? "cur_none_society_msg"
           : page == Page::Team  ? "cur_none_team_msg"
                                 : "cur_none_msg";
}

}  // namespace

// The partner's id must be stored before OpenOn, because SwitchPage reads it from ChatManager to
// choose the talk.
void ChatPanelCtrl::GotoPrivateChat(const ArenaRankData& player) {
    Chat().AddPrivateRecordPlayer(player);
    Chat().CurPrivateChatPlayerGpid = player.GpId;
    OpenOn(Page::PrivateIn);
}

void ChatPanelCtrl::OpenOn(int page) {
    // A new window does not get `page` as an argument: Init reads it from here once the slide has
    // ended.
    Chat().OpenChatType = page;
    auto* open = UIManager::GetInstance().BringToTop<ChatPanelCtrl>();
    open ? open->SwitchPage(page) : (void)UIComponent::Create<ChatPanelCtrl>(PATH);
}

void ChatPanelCtrl::OnCreate() {
    UIComponent::OnCreate();
    lockCtrl->SetLock(Chat().IsLockChannel);
    ShowPhiz(false);
    phizPart->input = inputCtr;
    ShowTabs();
    noneMsgGo->SetActive(false);
    chatList->Owner()->SetActive(false);
    privatePart->Owner()->SetActive(false);
    // Set before any page is shown, since the private part calls ShowPage and CheckHaveMsg on this
    // window.
    privatePart->chatPanelCtrl = this;
    ContentPartGo->SetLocalPosition({hiddenX, 0, 0});
    // The click handlers and message listeners of BindEvent are not there until this slide ends
    // and Init runs.
    TweenPosition::Begin(ContentPartGo, slideSeconds, {0, 0, 0})
        .onFinished.Set(Bind<&ChatPanelCtrl::Init>(this));
}

void ChatPanelCtrl::OnStart() { HeartBeatsFaster(); }

// The connection's heartbeats also bring new lines.
void ChatPanelCtrl::HeartBeatsFaster() {
    const auto beat = [] { NetHeartBeatManager::Instance().SendHeartBeatNow(); };
    beat();
    const auto period = static_cast<float>(GlobalConfig::Instance().chatHeartBeatsFaster);
    // With a period of 0 or less, the one beat above is all that is sent from here.
    if (period > 0) CallLater(beat, period, period);
}

void ChatPanelCtrl::Init() {
    BindEvent();
    SwitchPage(Chat().OpenChatType);
    // SwitchPage may refuse: a player without a society who opens on that page gets a tip, and
    // `curPageType_` stays None. The world page then takes its place.
    if (curPageType_ == Page::None) SwitchPage(Page::World);
    // The callback bound above tells of later counts; the count at opening is drawn here.
    OnChatRed(Chat().ChatInfoRedCounts());
}

void ChatPanelCtrl::ShowTabs() {
    for (std::size_t i = 0; i < pageCtrlArr.size(); ++i) {
        const int page = At(pages, i);
        pageCtrlArr[i]->Init(LanguageTool::GetText(FormatText("msg_type_{0}", ChannelOf(page))),
                             Bind(this, [this, page] { OnPage(page); }));
    }
    CheckTeam();
}

void ChatPanelCtrl::CheckTeam() {
    const bool isInTeam = socialHooks.isInTeam();
    // The team's tab has to be the last in `pageCtrlArr`, as Page::Team is the last in `pages`.
    pageCtrlArr.back()->Owner()->SetActive(isInTeam);
    // A player who loses his team while its page is open is moved to the world page.
    if (curPageType_ == Page::Team && !isInTeam) SwitchPage(Page::World);
}

void ChatPanelCtrl::BindEvent() {
    BindClick(closeBtn, Bind<&ChatPanelCtrl::OnClose>(this));
    BindClick(maskBg, Bind<&ChatPanelCtrl::OnClose>(this));
    BindClick(lockCtrl, Bind<&ChatPanelCtrl::OnLock>(this));
    BindClick(phizBtn, Bind<&ChatPanelCtrl::TurnPhiz>(this));
    BindClick(phizMaskGo, Bind<&ChatPanelCtrl::TurnPhiz>(this));
    BindClick(sendBtn, Bind<&ChatPanelCtrl::OnSend>(this), pauseOfSending);
    inputCtr->onSubmit.Set(Bind<&ChatPanelCtrl::OnSend>(this));
    KeepToOneMessage(*inputCtr);
    QZMsgDispatcher::RegisterMsg(SceneEvent::ON_CHAT_INFO_ADD, Bind<&ChatPanelCtrl::AddChatInfo>(this));
    QZMsgDispatcher::RegisterMsg(SceneEvent::ON_SOCIETY_DEL, Bind(this, [this] {
                                     if (curPageType_ == Page::Society) SwitchPage(Page::World);
                                 }));
    QZMsgDispatcher::RegisterMsg(SceneEvent::TEAM_INFO_UPDATE, Bind<&ChatPanelCtrl::CheckTeam>(this));
    Chat().ChatInfoRedCallback.Add(Bind<&ChatPanelCtrl::OnChatRed>(this));
}

// Chooses the page for the next opening. With the lock on, an open talk is kept as the list of
// talks, so PrivateIn becomes PrivateOut, and World, Society and PrivateOut stay as they are.
// Without the lock, or from the team page, the next opening starts on World.
void ChatPanelCtrl::OnDestroy() {
    const int last = curPageType_ == Page::PrivateIn ? Page::PrivateOut : curPageType_;
    const bool isKept = Chat().IsLockChannel && last != Page::None && last != Page::Team;
    Chat().OpenChatType = isKept ? last : Page::World;
    UIComponent::OnDestroy();
}

void ChatPanelCtrl::OnPage(int page) {
    // The private tab stands for PrivateOut, so a tap on it during a talk (PrivateIn) is a change
    // of page and leads back to the list of talks.
    if (page != curPageType_) SwitchPage(page);
}

// A refused page leaves the current one as it was, because the return comes before ShowPage.
void ChatPanelCtrl::SwitchPage(int page) {
    if (page == Page::Society && !Chat().IsInSociety)
        return (void)WeakTipCtrl::CreateTip(LanguageConstant::NO_SOCIETY);
    if (page == Page::PrivateOut || page == Page::PrivateIn) {
        return privatePart->SwitchPage(page, Chat().CurPrivateChatPlayerGpid);
    }
    // Must come before LinesOfPage, which picks its list by `curPageType_`.
    ShowPage(page, true);
    const auto lines = LinesOfPage();
    CheckHaveMsg(lines.empty(), EmptyText(page));
    chatList->SetLines(lines);
}

void ChatPanelCtrl::ShowPage(int page, bool canWrite) {
    curPageType_ = page;
    ShowPhiz(false);
    // Text that was typed but not sent is lost with every change of page, and also when another
    // partner is chosen.
    inputCtr->SetText("");
    const bool isPrivate = ChannelOf(page) == ChatType::Private;
    chatList->Owner()->SetActive(!isPrivate);
    privatePart->Owner()->SetActive(isPrivate);
    for (std::size_t i = 0; i < pageCtrlArr.size(); ++i) {
        // Channels are compared, not pages, so that the private tab is lit for PrivateIn as well
        // as for PrivateOut.
        pageCtrlArr[i]->SetIsSelect(ChannelOf(At(pages, i)) == ChannelOf(page));
    }
    phizBtn->SetUsable(canWrite);
    sendBtn->SetUsable(canWrite);
    SetTouchable(inputCtr, canWrite);
    if (canWrite) inputCtr->Select();
}

void ChatPanelCtrl::CheckHaveMsg(bool isEmpty, const char* text) {
    noneMsgGo->SetActive(isEmpty);
    noneMsgLab->SetTextKey(text);
}

// Pages other than Society and Team get the world's lines, so callers deal with the private pages
// before they ask.
ChatManager::Lines ChatPanelCtrl::LinesOfPage() const {
    return curPageType_ == Page::Society ? Chat().GetSocietyChatInfoList()
           : curPageType_ == Page::Team  ? Chat().GetTeamChatInfoList()
                                         : Chat().GetWorldChatInfoList();
}

void ChatPanelCtrl::AddChatInfo(const Params& params) {
    const auto& line = At(params, 0).As<ChatLine>();
    // A shared-stars line has a type of its own but is shown among the world's lines.
    const int channel = line->Type == ChatType::StarsShare ? ChatType::World : line->Type;
    // A line for another channel needs no work here: SwitchPage reads the whole list from
    // ChatManager when its page is opened.
    if (channel != ChannelOf(curPageType_)) return;
    if (channel == ChatType::Private) return privatePart->AddChatInfo();
    chatList->AddLine(LinesOfPage());
    noneMsgGo->SetActive(false);
}

void ChatPanelCtrl::OnChatRed(int count) {
    chatRedPointGo->SetActive(count > 0);
    chatRedPointNum->SetText(std::to_string(count));
}

void ChatPanelCtrl::OnLock() {
    // The lock changes nothing on the open page; OnDestroy reads it to choose the next opening's
    // page.
    Chat().IsLockChannel = !Chat().IsLockChannel;
    lockCtrl->SetLock(Chat().IsLockChannel);
}

void ChatPanelCtrl::OnClose() {
    // The window ends when the slide is over, not at the tap.
    TweenPosition::Begin(ContentPartGo, slideSeconds, {hiddenX, 0, 0})
        .onFinished.Set(Bind<&ChatPanelCtrl::End>(this));
}

void ChatPanelCtrl::ShowPhiz(bool on) {
    phizPart->Owner()->SetActive(on);
    phizMaskGo->SetActive(on);
}

void ChatPanelCtrl::TurnPhiz() {
    ShowPhiz(!phizPart->Owner()->IsActive());
    inputCtr->Select();
}

void ChatPanelCtrl::OnSend() {
    const int channel = ChannelOf(curPageType_);
    // The partner's id goes along for the private channel only; `privatePart` may still hold one
    // from an earlier talk.
    SendTyped(inputCtr, channel, channel == ChatType::Private ? privatePart->PartnerId() : "",
              Bind(this, [this] { ShowPhiz(false); }));
}

}  // namespace lordward
