/*
 * Shows the page of one player, with actions such as befriending, battle and chat. Create starts
 * from data that is already there; the other ways in go through CreateByGpId, which asks the
 * server, and ServerSuccess then fills playerData_. Both paths meet in Init, which writes the
 * texts and ends in ShowTeam. Since playerData_ may arrive after the panel is open, the click
 * handlers read it at the time of the click.
 */
#include "social/players/player_info_panel_controller.h"

#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/json_value.h"
#include "net/ask.h"
#include "net/codes/player.h"
#include "net/codes/social.h"
#include "player/player_info.h"
#include "social/chat/chat_panel_ctrl.h"
#include "social/friend_manager.h"
#include "social/hooks.h"
#include "social/players/player_icon_ctr.h"
#include "ui/dialogs/confirm_dlg.h"
#include "ui/display/game_texts.h"

namespace lordward {

REGISTER_COMPONENT(PlayerInfoPanelController);

PlayerInfoPanelController* PlayerInfoPanelController::Create(const ArenaRankData& data, bool) {
    auto* panel = UIComponent::Create<PlayerInfoPanelController>(PATH);
    panel->playerData_ = data;
    panel->Init();
    return panel;
}

PlayerInfoPanelController* PlayerInfoPanelController::CreateByGpId(const std::string& targetGpId, bool) {
    auto* panel = UIComponent::Create<PlayerInfoPanelController>(PATH);
    panel->RequestData(targetGpId);
    return panel;
}

// The buttons are added before the player's data is needed; whether each one is offered is decided
// in ShowActions.
PlayerInfoPanelController* PlayerInfoPanelController::CreateWithActions(const std::string& targetGpId,
                                                                        std::vector<PlayerAction> actions) {
    auto* panel = CreateByGpId(targetGpId, false);
    panel->hasActions_ = true;
    for (PlayerAction& action : actions) panel->AddAction(std::move(action));
    return panel;
}

PlayerInfoPanelController* PlayerInfoPanelController::CreateOutGame(const std::string& targetGpId,
                                                                    std::vector<PlayerTeam> teams) {
    auto* panel = CreateByGpId(targetGpId, false);
    // These teams take the place of the one in the reply: ShowTeam copies the heroes and battle
    // value of the current page over it.
    panel->teams_ = std::move(teams);
    return panel;
}

void PlayerInfoPanelController::AddAction(PlayerAction action) {
    SceneObject* button = actionBtn->Copy(actionGrid->Owner());
    // The condition is kept with its button, so ShowActions can ask it anew on each call.
    actions_.emplace_back(button, std::move(action.isOffered));
    button->GetBelow<Label>(true)->SetTextKey(action.textKey);
    BindClick(button, Bind(this, [this, onClick = std::move(action.onClick)] {
                  // The name is copied before End, so the callback doesn't depend on the data of a
                  // closed panel.
                  const std::string name = playerData_.PLayerName;
                  End();
                  onClick(name);
              }));
}

void PlayerInfoPanelController::ShowActions() {
    bool isAnyOffered = false;
    for (const auto& [button, isOffered] : actions_) {
        // Without a GpId the button is hidden and its condition isn't even asked.
        button->SetActive(!playerData_.GpId.empty() && isOffered());
        // Reads the button's own flag, which was set just above, not whether the objects that hold
        // it are active.
        isAnyOffered |= button->IsActiveSelf();
    }
    actionObj->SetActive(isAnyOffered);
    actionGrid->Reposition();
}

void PlayerInfoPanelController::OnCreate() {
    UIComponent::OnCreate();
    // Both are templates for copies and stay hidden themselves.
    actionBtn->SetActive(false);
    icon->SetActive(false);
    BindClick(closeZone, Bind<&PlayerInfoPanelController::End>(this));
    BindClick(closeBtn, Bind<&PlayerInfoPanelController::End>(this));
    BindClick(friendBtn, Bind<&PlayerInfoPanelController::OnFriend>(this));
    BindClick(battleBtn, Bind(this, [this] {
                  AskWithMask(NetProtocol::ON_FRIEND_BATTLE, {{"targetGpId", playerData_.GpId}});
              }));
    BindClick(leftBtn, Bind(this, [this] { TurnTeam(-1); }));
    BindClick(rightBtn, Bind(this, [this] { TurnTeam(1); }));
    BindClick(messageBtn, Bind<&PlayerInfoPanelController::OnMessage>(this));
}

// A failed request closes the panel, as there would be nothing to show.
void PlayerInfoPanelController::RequestData(const std::string& targetGpId) {
    constexpr int publicData = 1;
    Ask(NetProtocol::PLAYER_INFO_DET, {{"targetGpId", targetGpId}, {"module", publicData}},
        Bind<&PlayerInfoPanelController::ServerSuccess>(this), Bind<&PlayerInfoPanelController::End>(this));
}

void PlayerInfoPanelController::ServerSuccess(const JsonValue& reply) {
    const JsonValue data = GameUtil::GetServerJsonToData(reply, NetCall::PLAYER_INFO_DES);
    // Heroes are appended below, so the old data has to go first, or a second reply would add its
    // team to the previous one.
    playerData_ = {};
    playerData_.Init(data);
    ForEachEntry(data.Get("teamInfo"),
                 [&](const JsonValue& hero) { playerData_.team.push_back(ReadHero(hero)); });
    Init();
}

void PlayerInfoPanelController::Init() {
    // Level 0 leaves the label on the head empty, since levelLab shows the level here. The head
    // takes no clicks.
    headCtrl->Init(playerData_.Icon, playerData_.Frame, 0, false);
    vipL->SetText(playerData_.VipLevel > 0 ? LanguageTool::GetText("vip{0}", playerData_.VipLevel) : "");
    nameL->SetText(playerData_.PLayerName);
    levelLab->SetText(LanguageTool::GetText("level_format", playerData_.Level));
    inviteCodeVal->SetText(playerData_.inviteCode);
    societyN->SetText(GameUtil::GetSocietyName(playerData_.Society));
    battleV->SetText(std::to_string(playerData_.BattleSword));
    // Comes last because it may replace the battle value written above with that of the team on
    // show.
    ShowTeam();
}

// There are no buttons before it is known whose page this is.
void PlayerInfoPanelController::ShowData() {
    // An empty GpId is treated like the player's own page, which keeps the buttons for other
    // players hidden.
    const bool isSelf = playerData_.GpId.empty() || playerData_.GpId == PlayerInfo::Instance().GpId;
    // Battle is offered only on a plain page of another player: without custom actions, without
    // given teams, and while the player isn't in a team.
    battleBtn->SetActive(!isSelf && !hasActions_ && teams_.empty() && !socialHooks.isInTeam());
    messageBtn->SetActive(!isSelf);
    const bool isFriend = FriendManager::Instance().IsFriend(playerData_.GpId);
    // A friend's page keeps the button, which then deletes, unless keepsFriends_ is set. For
    // anyone else it adds.
    friendBtn->SetActive(!isSelf && !(isFriend && keepsFriends_));
    btnGrid->Reposition();
    friendLab->SetTextKey(isFriend ? "del_friend" : "add_friend");
    ShowActions();
}

void PlayerInfoPanelController::TurnTeam(int way) {
    // For -1 the cast gives the largest unsigned value, and the sum wraps around: page 2 becomes
    // 1. On page 0 it would wrap to a huge page, which is why ShowTeam hides the left button
    // there.
    page_ += static_cast<std::size_t>(way);
    ShowTeam();
}

void PlayerInfoPanelController::ShowTeam() {
    leftBtn->SetActive(page_ > 0);
    // Adding to the page instead of subtracting from the size keeps this right for no teams: 1 < 0
    // is false, while 0 - 1 would wrap. With three teams, page 2 is the last, as 3 < 3 fails.
    rightBtn->SetActive(page_ + 1 < teams_.size());
    teamLab->SetText(teams_.empty() ? "" : LanguageTool::GetText("team_who", page_ + 1));
    if (!teams_.empty()) {
        playerData_.team = At(teams_, page_).heroes;
        battleV->SetText(std::to_string(teams_[page_].battleSword));
    }
    grid->Owner()->DestroyChildren(true);
    for (const IconData& hero : playerData_.team) {
        // An entry with Id 0 holds no hero and gets no cell.
        if (hero.Id == 0) continue;
        SceneObject* cell = icon->Copy(grid->Owner());
        cell->SetActive(true);
        cell->Get<PlayerIconCtr>()->RefreshIconData(hero);
    }
    noneLineupGo->SetActive(playerData_.team.empty());
    grid->Reposition();
}

void PlayerInfoPanelController::OnFriend() {
    FriendManager& friends = FriendManager::Instance();
    // Adding happens at once and leaves the panel open. Deleting asks first, and the panel closes
    // only after the player agrees.
    if (!friends.IsFriend(playerData_.GpId)) return friends.onFriendAdd({playerData_.GpId});
    ConfirmDlg::CreateTwo(Bind(this,
                               [this] {
                                   FriendManager::Instance().onFriendDel({playerData_.GpId});
                                   End();
                               }),
                          nullptr, LanguageTool::GetText("friend_del"),
                          LanguageTool::GetText("do_you_del_friend", playerData_.PLayerName));
}

void PlayerInfoPanelController::OnMessage() {
    // Copied before End, because the chat needs the data after this panel has closed.
    const ArenaRankData player = playerData_;
    End();
    ChatPanelCtrl::GotoPrivateChat(player);
}

}  // namespace lordward
