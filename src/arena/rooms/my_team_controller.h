// The room itself: a seat for each player, what the room is for, and a talk among its members.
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
    std::vector<Ref<SceneObject>> inviteObjs;  // of an empty seat that a tap finds somebody for
    FIELDS(Component, nameLab, levelLab, battleSwordLab, identityLab, seatLab, nameBg, headCtrl, memberObj,
           noneObj, readyObj, inviteObjs)

    // None for an empty seat.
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

    // Once; the room that is open shows what has changed.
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

    std::int64_t battleTime_ = 0;  // when the server begins by itself; 0: it doesn't
    int ticks_ = 0;                // within one half of the countdown
    std::vector<ChatLine> announcements_;
};

}  // namespace lordward
