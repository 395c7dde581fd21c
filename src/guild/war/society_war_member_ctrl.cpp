/*
 * Lists guild members page by page with their state in the war, or with invite buttons when the
 * panel was opened from a team room. Create stores that mode and loads the first page; ShowPage
 * counts the page, sorts its members and hands them to the list, which calls FillRow for each row.
 * The refresh button asks for the next page and then gives way to a countdown driven by Tick.
 */
#include "guild/war/society_war_member_ctrl.h"

#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "guild/society_manager.h"
#include "net/ask.h"
#include "net/codes/arena.h"
#include "net/codes/guild.h"
#include "player/player_info.h"
#include "ui/display/number_texts.h"
#include "ui/lists/cells.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(SocietyWarMemberItemCtr);
REGISTER_COMPONENT(SocietyWarMemberCtrl);

namespace {

constexpr int pageSize = 10;

// A status other than NoTeam and InTeam is itself the number that goes into the garrison text.
std::string StateText(const SocietyWarMemberInfo& member) {
    if (member.Status == SocietyWarMemberInfo::NoTeam) return LanguageTool::GetText("no_team");
    if (member.Status == SocietyWarMemberInfo::InTeam) return LanguageTool::GetText("in_team");
    return LanguageTool::GetText("garrison_point_format", member.Status);
}

}  // namespace

void SocietyWarMemberItemCtr::Init(const SocietyWarMemberInfo& member, bool isInRoom) {
    headCtrl->Init(member.Icon, member.IconFrame, member.Level, false);
    nameLab->SetText(member.PLayerName);
    swordLab->SetText(GameUtil::GetCustomUnit(member.BattleSword));
    countLab->SetText(std::to_string(member.AvailableCount));
    stateLab->SetText(isInRoom ? "" : StateText(member));
    // Invitations exist just in room mode, and the player's own row gets no button.
    inviteBtn->SetActive(isInRoom && member.GpId != PlayerInfo::Instance().GpId);
    BindClick(inviteBtn, Bind(this, [this, gpId = member.GpId] { Invite(gpId); }));
    FillCells(heroGrid, heroCell, member.team,
              [](PlayerIconCtr& cell, const IconData& hero) { cell.RefreshIconData(hero); });
}

void SocietyWarMemberItemCtr::Invite(const std::string& gpId) {
    const std::string& room = PlayerInfo::Instance().currRoomId;
    JsonValue fields;
    fields.Add("targetId", gpId);
    // The room is read when the button is pressed, not when the row was drawn; without a room the
    // field is left out of the request.
    if (!room.empty()) fields.Add("roomId", room);
    Ask(NetProtocol::TEAM_INVITATION_SEND, fields, [] {
        WeakTipCtrl::CreateTip("team_invitation_sended");
        Ask(NetProtocol::TEAM_LOAD);
    });
}

void SocietyWarMemberCtrl::Create(bool isInRoom) {
    auto* panel = UIComponent::Create<SocietyWarMemberCtrl>(PATH);
    // The mode must be set before LoadPage, which sends it with the request; ShowPage and FillRow
    // use it too.
    panel->isInRoom_ = isInRoom;
    panel->refreshBtn->SetActive(isInRoom);
    panel->LoadPage();
}

void SocietyWarMemberCtrl::OnCreate() {
    GuildPanel::OnCreate();
    BindClick(closeBtn, Bind(this, [this] { End(); }));
    BindClick(refreshBtn, Bind<&SocietyWarMemberCtrl::OnRefreshList>(this));
    waitBtn->Owner()->SetActive(false);
    waitBtn->SetUsable(false);
    noneObj->SetActive(false);
}

void SocietyWarMemberCtrl::LoadPage() {
    // page_ counts the pages received, so with page_ at 2 this asks for page 3. It rises in
    // ShowPage after a usable answer, so a failed request is repeated for the same page.
    SocietyManager::Instance().GetWarActState(page_ + 1, pageSize, isInRoom_ ? 0 : 1,
                                              Bind<&SocietyWarMemberCtrl::ShowPage>(this));
}

void SocietyWarMemberCtrl::ShowPage(const JsonValue& reply) {
    const JsonValue data = GameUtil::GetServerJsonToData(reply, NetCall::SOCIETY_WAR_ACT_STATE);
    if (data.IsNull()) return;
    ++page_;
    Refill(members_, data.Get("membersInfo"),
           [](auto& members, const JsonValue& json) { members.emplace_back(json); });
    // Ten members may be followed by another page, nine may not. When the count is exactly ten at
    // the end, one more request is needed to find that out.
    isLast_ = members_.size() < pageSize;
    // Sorting comes before the list is made, because FillRow finds a member by its position in
    // members_.
    SortWarMembers(members_, isInRoom_);
    noneObj->SetActive(members_.empty());
    list->Init(Bind<&SocietyWarMemberCtrl::FillRow>(this), int(members_.size()));
}

void SocietyWarMemberCtrl::FillRow(SceneObject* row, int index) {
    row->Get<SocietyWarMemberItemCtr>()->Init(At(members_, index), isInRoom_);
}

void SocietyWarMemberCtrl::OnRefreshList() {
    if (!isLast_) LoadPage();
    // The extra second is taken off by the immediate Tick below: a wait of 5 starts at 6, shows 5
    // at once and reaches 0 five ticks later.
    secondsToWait_ = GlobalConfig::Instance().societyInvateRefreshTime + 1;
    refreshBtn->SetActive(false);
    waitBtn->Owner()->SetActive(true);
    Tick();
    CallLater(Bind<&SocietyWarMemberCtrl::Tick>(this), 1, 1);
}

void SocietyWarMemberCtrl::Tick() {
    waitLab->SetText(LanguageTool::GetText("team_invitation_update_list") + " (" +
                     std::to_string(--secondsToWait_) + ")");
    if (secondsToWait_ > 0) return;
    // Stops the repeating Tick once the wait is over; otherwise the counter would run on below
    // zero.
    CancelAllCalls();
    waitBtn->Owner()->SetActive(false);
    refreshBtn->SetActive(true);
}

}  // namespace lordward
