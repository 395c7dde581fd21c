/*
 * Runs the two private pages, the list of talks and a single talk with a column of partners.
 * SwitchPage has the window show the page and then fills it. A talk's lines are drawn at once, but
 * the column waits for the server's answer about who is online. `curPrivatePlayerGpid_` names the
 * shown talk for the lines, the column and sending, and `newest_` tells whether a new line belongs
 * to it. `chatPanelCtrl` must be set before any page is shown.
 */
#include "social/chat/chat_private_ctrl.h"

#include <algorithm>
#include <map>

#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/json_value.h"
#include "net/codes/social.h"
#include "net/net_receive_manager.h"
#include "social/chat/chat_panel_ctrl.h"
#include "ui/lists/cells.h"
#include "ui/lists/grid_cells.h"

namespace lordward {

REGISTER_COMPONENT(ChatPrivateCtrl);

namespace {

using Page = ChatManager::Page;
ChatManager& Chat() { return ChatManager::Instance(); }

}  // namespace

void ChatPrivateCtrl::OnCreate() {
    outMsgItem->Owner()->SetActive(false);
    inMsgItem->Owner()->SetActive(false);
}

void ChatPrivateCtrl::SwitchPage(int page, const std::string& gpid) {
    const bool isTalk = page == Page::PrivateIn;
    // The list of talks has nobody to write to, so the field is usable in a talk only.
    chatPanelCtrl->ShowPage(page, isTalk);
    privateOutPart->SetActive(!isTalk);
    privateInPart->SetActive(isTalk);
    if (!isTalk) {
        RefreshOutMsg();
        return outSV->ResetPosition();
    }
    curPrivatePlayerGpid_ = gpid;
    // Kept in ChatManager too, where the window looks when it opens PrivateIn.
    Chat().CurPrivateChatPlayerGpid = gpid;
    chatPanelCtrl->CheckHaveMsg(false, "cur_none_private_msg");
    // Set before the request, so that the first answer scrolls the column to the chosen partner.
    isOpening_ = true;
    ShowTalk();
    RefreshInMsgPlayerList();
}

void ChatPrivateCtrl::RefreshOutMsg() {
    const auto& partners = Chat().GetPrivateRecordPlayerList();
    const auto open = Bind(this, [this](const std::string& gpid) { SwitchPage(Page::PrivateIn, gpid); });
    FillCells(outGrid, outMsgItem, partners, [&](ChatOutMsgItemCtrl& row, const auto& partner) {
        row.SetData(partner.second, open, Bind<&ChatPrivateCtrl::RefreshOutMsg>(this));
    });
    // The list may have become shorter, for example after a talk was removed.
    outSV->RestrictWithinBounds(true);
    chatPanelCtrl->CheckHaveMsg(partners.empty(), "cur_none_private_msg");
}

// Asks which partners are online; the column is drawn when the answer comes.
void ChatPrivateCtrl::RefreshInMsgPlayerList() {
    std::vector<std::string> gpIds;
    for (const auto& [gpid, partner] : Chat().GetPrivateRecordPlayerList()) gpIds.push_back(gpid);
    // Without partners no request goes out, and ServerSuccess does not run.
    if (!gpIds.empty()) Chat().QueryPlayerOnlineState(gpIds, Bind<&ChatPrivateCtrl::ServerSuccess>(this));
}

void ChatPrivateCtrl::ServerSuccess(const JsonValue& reply) {
    std::map<std::string, bool> isOnline;
    const JsonValue entry = NetReceiveManager::ExtractCommand(NetCall::ON_PLAYER_ONLINE_STATE, reply);
    ForEachEntry(entry.Get("data"), [&](const JsonValue& state) {
        isOnline[state.Get("gpId").GetString()] = state.Get("isOnline").GetInt() == 1;
    });
    // Emptied first, because the filling below adds each partner's cell again.
    curChatInMsgList_.clear();
    FillCells(inMsgItemGrid, inMsgItem, Chat().GetPrivateRecordPlayerList(),
              [&](ChatInMsgItemCtrl& cell, const auto& partner) {
                  cell.SetData(*partner.second, Bind<&ChatPrivateCtrl::OnInSelectedPlayer>(this));
                  // A partner whom the reply leaves out gets false from the map's `[]` and is
                  // shown as offline.
                  cell.SetOnlineState(isOnline[partner.first]);
                  cell.SetSelect(partner.first == curPrivatePlayerGpid_);
                  curChatInMsgList_.push_back(&cell);
              });
    inMsgItemSV->RestrictWithinBounds(true);
    // The flag is read and cleared in one step. Later answers, such as those after a new line,
    // leave the column where the player has scrolled it.
    if (std::exchange(isOpening_, false)) ShowChosenPartner();
}

void ChatPrivateCtrl::ShowChosenPartner() {
    const auto& cells = curChatInMsgList_;
    const auto chosen = std::ranges::find(cells, curPrivatePlayerGpid_, &ChatInMsgItemCtrl::PlayerGpid);
    // The place in the vector is the cell's number: the third partner gives 2.
    ScrollToCell(*inMsgItemGrid, static_cast<int>(chosen - cells.begin()));
}

// Changes the talk without SwitchPage: the column keeps its cells and its scroll position, and no
// new request is sent.
void ChatPrivateCtrl::OnInSelectedPlayer(const std::string& gpid) {
    curPrivatePlayerGpid_ = gpid;
    Chat().CurPrivateChatPlayerGpid = gpid;
    chatPanelCtrl->ShowPage(Page::PrivateIn, true);
    ShowTalk();
}

void ChatPrivateCtrl::ShowTalk() {
    // Marks the cells that are already there; cells drawn later are marked in ServerSuccess.
    for (const auto& cell : curChatInMsgList_) cell->SetSelect(cell->PlayerGpid() == curPrivatePlayerGpid_);
    Chat().RedMsgByGpid(curPrivatePlayerGpid_);
    const auto& lines = Chat().GetPrivateChatInfoListByGpid(curPrivatePlayerGpid_);
    // Remembered so that AddChatInfo can tell a new line of this talk from one of another.
    newest_ = lines.empty() ? nullptr : lines.front();
    chatList->SetLines({lines.begin(), lines.end()});
}

void ChatPrivateCtrl::AddChatInfo() {
    if (chatPanelCtrl->CurPageType() != Page::PrivateIn) return RefreshOutMsg();
    // Comes before the check below, since a line from somebody else may also change the column.
    RefreshInMsgPlayerList();
    const auto& lines = Chat().GetPrivateChatInfoListByGpid(curPrivatePlayerGpid_);
    // Pointers are compared, not texts, so the same words sent twice count as two lines.
    if (lines.empty() || lines.front() == newest_) return;  // the new line belongs to another talk
    newest_ = lines.front();
    Chat().RedMsgByGpid(curPrivatePlayerGpid_);
    chatList->AddLine({lines.begin(), lines.end()});
}

}  // namespace lordward
