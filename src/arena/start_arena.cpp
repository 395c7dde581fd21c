/*
 * Connects the arena's managers, the chat and the battles to the windows that serve them. The
 * managers and hooks hold callbacks, and StartArena fills these in, with StartRooms doing the part
 * for team rooms. From then on an event, such as an invitation or a shared task, runs its
 * callback, which opens a window or asks a manager. The callbacks must be in place before the
 * events that use them.
 */
#include "arena/start_arena.h"

#include "arena/arena/arena_manager.h"
#include "arena/arena/arena_stars_share_ctrl.h"
#include "arena/arena/arena_stars_share_tips_ctr.h"
#include "arena/rooms/my_team_controller.h"
#include "arena/rooms/room_dialogs.h"
#include "arena/rooms/team_array_arean_ctrl.h"
#include "arena/rooms/team_array_copy_ctrl.h"
#include "arena/rooms/team_list_controller.h"
#include "arena/rooms/team_match_ctrl.h"
#include "arena/team/team_chapter_manager.h"
#include "battle/hooks.h"
#include "campaign/trial_land/trial_land_manager.h"
#include "foundation/loom.h"
#include "foundation/time_utility.h"
#include "net/game_manager.h"
#include "pvp/hooks.h"
#include "pvp/pvp_constants.h"
#include "social/chat_info.h"
#include "social/hooks.h"
#include "ui/navigation/wnd_type.h"
#include "ui/scenes/kx_scene_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

namespace {

// Opens a task that another player shares in the chat: only a task of today, and only while the player's own
// has no partner.
void OpenSharedTask(const ChatInfoHyperLink& line) {
    // A click on the player's own message does nothing, without a tip.
    if (line.IsMe) return;
    // The day is checked before the partner, so an old task gives the tip about its date even if
    // the player has a partner too.
    if (!TimeUtility::IsSameDay(line.Time, GameManager::Instance().GetCurrentTime())) {
        return (void)WeakTipCtrl::CreateTip("stars_task_share_out_time");
    }
    if (ArenaManager::Instance().IsStarsShare()) return (void)WeakTipCtrl::CreateTip("stars_task_share_has");
    ArenaStarsShareTipsCtr::Create(line.jsonInfo);
}

void StartRooms() {
    TeamChapterManager& teams = TeamChapterManager::Instance();
    teams.showRooms.Set(&TeamListController::Create);
    teams.showRoom.Set(&MyTeamController::Create);
    teams.showMatch.Set(&TeamMatchCtrl::Create);
    // The search for a match ends through this hook of the pvp code, while the window that shows
    // the search is opened through showMatch.
    pvpHooks.onMatched = &TeamMatchCtrl::EndSearch;
    // The play decides which line-up window opens: one for the team story, another for both team
    // arenas. A different play opens nothing.
    teams.showLineUps.Set([](int playId) {
        if (playId == PvpPlayId::TeamStory) TeamArrayCopyCtrl::Create(playId);
        if (playId == PvpPlayId::TeamArena5V5 || playId == PvpPlayId::TeamArena3V3) {
            TeamArrayAreanCtrl::Create(playId);
        }
    });
    teams.onInvitation.Set([](const JsonValue& invitation) {
        // The lambda keeps its own copy of the invitation, since the parameter is a reference that
        // may not outlive this call. The seat request below is held in the same way.
        KXSceneManager::OpenInScene([invitation] { ShowInvitation(invitation); });
    });
    teams.onSeatRequest.Set([](const JsonValue& request) {
        KXSceneManager::OpenInScene([request] { ShowSeatRequest(request); });
    });
    teams.onExpelled.Set([] { KXSceneManager::OpenInScene(&ShowExpelled); });
}

}  // namespace

void StartArena() {
    ArenaManager::Instance().showApplicants.Set(&ArenaStarsShareCtrl::Create);
    StartRooms();
    // Waits for the next frame: then it is known whether another scene follows the battle.
    battleHooks.onLeftBattle = [] {
        Loom::QueueOnMainThread([] { ArenaManager::Instance().RecvStarShareTask(false); });
    };
    socialHooks.openSharedTask = &OpenSharedTask;
    // No team info means no team. The lambda asks the manager at each call, so the chat follows
    // the player as he joins or leaves.
    socialHooks.isInTeam = [] { return TeamChapterManager::Instance().GetMyTeamInfo() != nullptr; };
    // The red dots are given as functions and not as values, so their state is worked out whenever
    // they are asked.
    TrialLandManager::AddRedDot(WndType::KingdomWar, [] { return ArenaManager::Instance().ShowRed(); });
    TrialLandManager::AddRedDot(WndType::TeamCopy,
                                [] { return TeamChapterManager::Instance().IsOpenTime(); });
    TrialLandManager::AddRedDot(WndType::TeamArena,
                                [] { return TeamChapterManager::Instance().IsTeamArenaRed(); });
}

}  // namespace lordward
