/*
 * Lists players by tab and lets the user invite them into the room. Choosing a tab empties the
 * list and sends a request; Show fills invitationList_ from the reply, and FillMember draws its
 * entries into cells. The reply to an invitation changes the stored invieteTime, and the redrawn
 * cell shows the sent label instead of the button until then. The update button has a waiting time
 * of its own, kept in nextTime_ and counted down by Tick.
 */
#include "arena/rooms/team_invitation_controller.h"

#include <algorithm>

#include "arena/team/team_chapter_manager.h"
#include "battle_total_function_entity.pb.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "engine/ui/sprite.h"
#include "foundation/entries.h"
#include "foundation/player_text.h"
#include "foundation/text_format.h"
#include "function_entity.pb.h"
#include "net/ask.h"
#include "net/codes/arena.h"
#include "net/game_manager.h"
#include "player/player_manager.h"
#include "pvp/pvp_battle_log_manager.h"
#include "team_chapter_entity.pb.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(TeamInvitationItem);
REGISTER_COMPONENT(TeamInvitationController);

namespace {

const MyTeamInfo* Room() { return TeamChapterManager::Instance().GetMyTeamInfo(); }
std::int64_t Now() { return GameManager::Instance().GetCurrentTime(); }

}  // namespace

// A missing isOnline counts as online. The level is worked out from the experience in the message.
InvitationMemberInfo::InvitationMemberInfo(const JsonValue& json)
    : gpId(json.Get("gpId").GetString()),
      name(PlayerText(json.Get("gpName"))),
      isOnline(!json.HasKey("isOnline") || json.Get("isOnline").GetInt() == 1),
      icon(json.Get("icon").GetInt()),
      frame(json.Get("iconFrame").GetInt()),
      level(PlayerManager::Instance().GetLevelByExp(json.Get("exp").GetLong(), PlayerLevels::PlayerLevel)),
      battleSword(json.Get("battleSword").GetLong()) {
    SetInviteTime(json.Get("inviteTime").GetLong());
}

// Stores the end of the wait, not its start: with a cool time of 60, an invitation at 1000 gives
// 1060. A time below 1 stands for no invitation and gives 0, which lies in the past.
void InvitationMemberInfo::SetInviteTime(std::int64_t invitedAt) {
    invieteTime = invitedAt < 1 ? 0 : invitedAt + GlobalConfig::Instance().inviteToRoomCoolTime;
}

void TeamInvitationItem::SetInfo(const InvitationMemberInfo& member, int openLevel) {
    headCtrl->Init(member.icon, member.frame, 0, false);
    nameLab->SetText(FormatText("{0}  {1}", LanguageTool::WithoutCodes(member.name),
                                LanguageTool::GetText("society_level_text", member.level)));
    battleSwordLab->SetText(std::to_string(member.battleSword));
    lineLab->SetTextKey(member.isOnline ? "team_invitation_on_line" : "team_invitation_off_line");
    SetStatus(member, openLevel);
    // A cell is filled again for other members, and a call left from the last one would draw that
    // member's status here.
    CancelAllCalls();
    const auto left = static_cast<float>(member.invieteTime - Now());
    if (left > 0) {
        // The extra second makes sure that the wait is over when SetStatus compares the times:
        // with 5 left, it runs after 6. The lambda holds a copy of member, as the list may be
        // refilled in the meantime.
        CallLater(Bind(this, [this, member, openLevel] { SetStatus(member, openLevel); }), left + 1);
    }
}

void TeamInvitationItem::SetStatus(const InvitationMemberInfo& member, int openLevel) {
    const bool isAsked = Now() < member.invieteTime;
    sendedLab->Owner()->SetActive(isAsked);
    inviteBtn->Owner()->SetActive(!isAsked);
    inviteBtn->Owner()->Get<Sprite>()->SetLook(member.MayCome(openLevel) ? Look::Normal : Look::Grey);
}

void TeamInvitationController::OnCreate() {
    UIComponent::OnCreate();
    std::vector<TabStrip::Tab> names;
    for (int page : {0, 1, 2}) names.push_back({.text = FormatText("team_invitation_page_{0}", page)});
    tabs->Init(names, Bind(this, [this](int) {
                   // Clears the old tab's players at once, so they don't stand under the new tab
                   // until its reply comes.
                   invitationList_.clear();
                   list->Init(Bind<&TeamInvitationController::FillMember>(this), 0);
                   noneObj->SetActive(false);
                   Load(false);
               }));
    BindClick(updateBtn, Bind<&TeamInvitationController::OnUpdateList>(this));
    BindClick(closeBtn, Bind<&TeamInvitationController::End>(this));
}

// Goes from the room's play to its schedule and on to the function that sets the level. If one of
// these is missing, the result is 0.
int TeamInvitationController::OpenLevel() const {
    const auto* schedule =
        Room() ? PvpBattleLogManager::Instance().GetBattleTotalFunctionEntity(Room()->PlayId) : nullptr;
    const FunctionEntity* function =
        schedule ? GotoFucManager::Instance().GetFunctionConfigOfId(schedule->FunctionId()) : nullptr;
    return function ? function->OpenLevel() : 0;
}

void TeamInvitationController::Load(bool isRefresh) {
    const TeamChapterEntity* chapter = Room() ? Room()->GetTeamChapterConfig() : nullptr;
    // The page is fixed when asking, so that Show can tell a late reply for another tab.
    const auto take = [this, page = tabs->Chosen(), isRefresh](const JsonValue& reply) {
        Show(page, reply);
        if (isRefresh) WeakTipCtrl::CreateTip("team_invitation_update_list_success");
    };
    Ask(NetProtocol::TEAM_INVITATION_LIST,
        {{"type", tabs->Chosen()}, {"level", chapter ? chapter->OpenLevel() : 1}}, Bind(this, take));
}

void TeamInvitationController::Show(int page, const JsonValue& reply) {
    const JsonValue data = GameUtil::GetServerJsonToData(reply, NetCall::ON_TEAM_INVITATION_LIST);
    if (data.IsNull() || page != tabs->Chosen()) return;
    Refill(invitationList_, data.Get("gamers"), [](auto& members, const JsonValue& json) {
        InvitationMemberInfo member(json);
        // Players who are already in the room are left out.
        if (!Room() || !Room()->GetMemberInfo(member.gpId)) members.push_back(std::move(member));
    });
    noneObj->SetActive(invitationList_.empty());
    list->Init(Bind<&TeamInvitationController::FillMember>(this), static_cast<int>(invitationList_.size()));
}

void TeamInvitationController::FillMember(SceneObject* cell, int index) {
    const InvitationMemberInfo& member = At(invitationList_, index);
    auto* item = cell->Get<TeamInvitationItem>();
    item->SetInfo(member, OpenLevel());
    // Copies the id and the verdict, because member refers into invitationList_, which may be
    // refilled before the click.
    BindClick(item->inviteBtn, Bind(this, [this, gpId = member.gpId, mayCome = member.MayCome(OpenLevel())] {
                  mayCome ? Invite(gpId) : void(WeakTipCtrl::CreateTip("team_invitation_level_no_full"));
              }));
}

void TeamInvitationController::Invite(const std::string& gpId) {
    if (!Room()) return;
    Ask(NetProtocol::TEAM_INVITATION_SEND, {{"targetId", gpId}, {"roomId", Room()->roomId}},
        Bind(this, [this, gpId](const JsonValue& reply) { OnInvited(gpId, reply); }));
}

void TeamInvitationController::OnInvited(const std::string& gpId, const JsonValue& reply) {
    const JsonValue data = GameUtil::GetServerJsonToData(reply, NetCall::ON_TEAM_INVITATION_LIST_UPDATE);
    // Searched by gpId, since the list may have changed while the request ran; a player who is no
    // longer in it needs no update.
    const auto member = std::ranges::find(invitationList_, gpId, &InvitationMemberInfo::gpId);
    if (data.IsNull() || member == invitationList_.end()) return;
    member->SetInviteTime(data.Get("gamers").Get(0).Get("inviteTime").GetLong());
    list->UpdateItem();
}

void TeamInvitationController::OnUpdateList() {
    if (nextTime_ != 0) return;
    // Set before the first Tick, which would otherwise find the time over and end the countdown.
    // While it isn't 0, further clicks are ignored.
    nextTime_ = Now() + GlobalConfig::Instance().teamInvitationUpdateListCDTime;
    CallLater(Bind<&TeamInvitationController::Tick>(this), 0, 0.5f);
    Load(true);
}

void TeamInvitationController::Tick() {
    // With nextTime_ at 1030 and the clock at 1000, the label ends in (30). Below 1 the button
    // becomes usable and Tick cancels its own repetition.
    const std::int64_t left = nextTime_ - Now();
    const std::string text = LanguageTool::GetText("team_invitation_update_list");
    updateBtn->Get<Button>()->SetUsable(left < 1);
    updateLab->SetText(left < 1 ? text : FormatText("{0}({1})", text, left));
    if (left >= 1) return;
    nextTime_ = 0;
    CancelAllCalls();
}

}  // namespace lordward
