/*
 * Shows how long the room has been looking for opponents and leaves when its status is no longer
 * Matching. SetInfo decides that; it runs at the start, on room updates and at each Tick, so the
 * window follows the room in TeamChapterManager instead of keeping a status of its own.
 */
#include "arena/rooms/team_match_ctrl.h"

#include "arena/team/team_chapter_manager.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/text_format.h"
#include "ui/panels/ui_manager.h"

namespace lordward {

REGISTER_COMPONENT(TeamMatchCtrl);

namespace {

TeamChapterManager& Teams() { return TeamChapterManager::Instance(); }

}  // namespace

void TeamMatchCtrl::Create() {
    if (!UIManager::GetInstance().GetUIComponentByName(PATH)) UIComponent::Create<TeamMatchCtrl>(PATH);
}

void TeamMatchCtrl::EndSearch() {
    if (!UIManager::HasInstance()) return;  // between two scenes
    if (auto* open = UIManager::GetInstance().GetOpen<TeamMatchCtrl>()) open->Success();
}

void TeamMatchCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(cancelBtn, Bind(this, [this] {
                  // Tested at the click, because the captain can change while the window is open.
                  if (Teams().isTeamCaptain()) TeamRooms::CancelMatch(Bind<&TeamMatchCtrl::Success>(this));
              }));
    QZMsgDispatcher::RegisterMsg(SceneEvent::TEAM_INFO_UPDATE, Bind<&TeamMatchCtrl::SetInfo>(this));
    QZMsgDispatcher::RegisterMsg(SceneEvent::SCENE_LOAD_OVER, Bind<&TeamMatchCtrl::End>(this));
    SetInfo();
    CallLater(Bind<&TeamMatchCtrl::Tick>(this), 0, 1);
}

void TeamMatchCtrl::SetInfo() {
    const MyTeamInfo* room = Teams().GetMyTeamInfo();
    // Without this test, a call after End would open the room's window again.
    if (IsClosed()) return;
    if (!room || room->roolStatus != RoomStatus::Matching) {
        End();
        if (room) Teams().showRoom();
        return;
    }
    cancelBtn->SetActive(Teams().isTeamCaptain());
}

void TeamMatchCtrl::Success() {
    Teams().StopMatching();
    SetInfo();
}

// From time to time the window asks for the room again, in case the message about its opponents was lost.
void TeamMatchCtrl::Tick() {
    // Tick runs once a second, so the first request goes out at 45 seconds and the next at 60: 30
    // is a multiple of 15, but not above patience.
    constexpr int patience = 30, period = 15;
    SetInfo();
    // SetInfo may just have closed the window.
    if (IsClosed()) return;
    ++useTime_;
    timeLab->SetText(FormatText("{0:00}:{1:00}", useTime_ / 60, useTime_ % 60));
    if (useTime_ > patience && useTime_ % period == 0) Teams().LoadTeamInfo();
}

}  // namespace lordward
