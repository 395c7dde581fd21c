// The window of a room: a seat for each player, the purpose of the room, and a talk among its members.
#pragma once

#include <string>
#include <vector>

#include "arena/rooms/team_chat.h"
#include "engine/core/boxed.h"
#include "engine/ui/widgets.h"
#include "social/chat_info.h"
#include "social/players/player_head_ctrl.h"
#include "ui/panels/ui_component.h"

namespace lordward {

struct MyTeamInfo;
struct MyTeamMemberInfo;

class MyTeamMemberController : public Component {
  public:
    Ref<Label> nameLab, levelLab, battleSwordLab, identityLab, seatLab;
    Ref<Sprite> nameBg;
    Ref<PlayerHeadCtrl> headCtrl;
    Ref<SceneObject> memberObj, noneObj, readyObj;
    std::vector<Ref<SceneObject>> inviteObjs;  // on empty seats: a tap opens the list of players to invite
    FIELDS(Component, nameLab, levelLab, battleSwordLab, identityLab, seatLab, nameBg, headCtrl, memberObj,
           noneObj, readyObj, inviteObjs)

    // Shows the member on a seat; none for an empty seat.
    void SetInfo(int seat, const MyTeamMemberInfo* member, bool isCaptain, bool mayInvite);
};

class MyTeamController : public UIComponent {
  public:
    static constexpr const char* PATH = "MyTeamPanel";

    Ref<Label> chapterInfoLab, chapterName, chapterLevel, chapterDifficulty;
    Ref<Label> currChapterAddLab, currChapterAdd, attackBattleSwordLab, defendBattleSwordLab;
    Ref<Grid> memberGrid;
    Ref<MyTeamMemberController> memberCell;
    Ref<SceneObject> captainBtns, memberBtns, oneInvitationBtn, lockIcon, beginBtn, readyBtn;
    Ref<Label> readyLab;
    Ref<SceneObject> helpBtn, barrageBtn, closeBtn;
    Ref<TeamChatController> teamChat;
    FIELDS(UIComponent, chapterInfoLab, chapterName, chapterLevel, chapterDifficulty, currChapterAddLab,
           currChapterAdd, attackBattleSwordLab, defendBattleSwordLab, memberGrid, memberCell, captainBtns,
           memberBtns, oneInvitationBtn, lockIcon, beginBtn, readyBtn, readyLab, helpBtn, barrageBtn,
           closeBtn, teamChat)

    // Opens the window. If it is open already, it shows the changes.
    static void Create();

    void OnCreate() override;
    void ShowData() override;

  private:
    void CheckRoom();
    void ShowPlay(const MyTeamInfo& room);
    void OnMemberChange(const Params& params);

    void OnSeat(int seat);
    void OnBegin();
    void OnOneInvitation();
    void UnlockRobot();
    void OnReady();
    void OnLeave();
    void OnHelp();

    void CheckCountDown(const MyTeamInfo& room);
    void StopCountDown();
    void OnBegun();
    void Tick();
    ChatLine Say(const std::string& text);

    std::int64_t battleTime_ = 0;  // when the server begins the battle by itself; 0: it doesn't
    int ticks_ = 0;                // seconds in the present half of the countdown
    std::vector<ChatLine> announcements_;
};

}  // namespace lordward
