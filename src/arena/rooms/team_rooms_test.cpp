/*
 * Plays the server by hand: the fixture feeds pushes through NetReceiveManager, and each test then
 * looks at the room that the team manager holds and at the windows it has asked to open. Those
 * windows are collected as words in one string, so a single comparison checks which opened, in
 * which order and how often. The last test instead runs whole play steps against a local game
 * server and reads the result from the server's own data.
 */
#include <gtest/gtest.h>

#include "arena/rooms/my_team_controller.h"
#include "arena/team/team_chapter_manager.h"
#include "config/global_config.h"
#include "engine/core/test_data_folder.h"
#include "foundation/json_utility.h"
#include "game_config_battle_total_function.pb.h"
#include "home/play_steps.h"
#include "net/codes/arena.h"
#include "net/net_cmd_manager.h"
#include "net/net_receive_manager.h"
#include "player/player_test.h"
#include "pvp/pvp_battle_log_manager.h"
#include "social/chat_manager.h"

namespace lordward {
namespace {

// The constructor's order matters: the table comes before the managers that are set up after it,
// and both Init and InitCmd must have run before the first push. The signals get handlers that
// write into this fixture.
struct TeamRoomsTest : PlayerTest {
    TeamRoomsTest() {
        // With maxPlayer 3, the room of the first test is full with its three members.
        GiveTable<GameConfigBattleTotalFunction>("root { id: 90110101 minPlayer: 1 maxPlayer: 3 }");
        PvpBattleLogManager::Instance().Init();
        Teams().Init();
        NetCmdManager::Instance().InitCmd();
        Teams().showRoom.Set([this] { opened += "room "; });
        Teams().showMatch.Set([this] { opened += "match "; });
        Teams().showLineUps.Set([this](int) { opened += "line-ups "; });
        PlayerInfo::Instance().GpId = "me";
    }
    // The signals' handlers hold a pointer to this fixture, so the manager must not outlive it and
    // carry them into the next test.
    ~TeamRoomsTest() override { TeamChapterManager::Dispose(); }

    static TeamChapterManager& Teams() { return TeamChapterManager::Instance(); }
    static const MyTeamInfo& Room() { return *Teams().GetMyTeamInfo(); }
    // Wraps the data in a reply with a single notification. The data is pasted in as text, so it
    // must be valid JSON by itself; "null" is allowed and stands for a room that is gone.
    static void Push(int code, const std::string& data) {
        NetReceiveManager::Instance().HandleNormalCommand(
            Json(R"({"sc":0,"notifyList":[{"resCmd":)" + std::to_string(code) + R"(,"data":)" + data + "}]}"),
            true);
    }

    std::string opened;
};

TEST_F(TeamRoomsTest, TheServerOwnsTheRoom) {
    Push(NetCall::ON_TEAM_UPDATE, R"({"roomStatus":10})");
    EXPECT_EQ(opened, "") << "of a room that he isn't in";

    Push(NetCall::ON_TEAM_INFO, R"({"playId":90110101,"roomId":"r","captainId":"me","roomStatus":0,
        "members":[{"gpId":"me","societyId":"g","iconFrame":7},{"gpId":"a","battleSword":5000000000},
                   {"gpId":"b","gamerType":1}],
        "position":["a","me","b"]})");
    EXPECT_TRUE(Teams().isTeamCaptain());
    EXPECT_TRUE(Room().IsFull());
    // The value is above 4294967295, so reading it as a 32-bit number anywhere on the way would
    // fail here.
    EXPECT_EQ(Room().GetMemberInfo(0)->battleSword, 5000000000);
    EXPECT_EQ(Room().GetMemberSort("me"), 1);

    // A partial update: the member "me" comes without iconFrame and keeps 7, while "b" is missing
    // from the list. Place 2 still belongs to "b" by position, so looking it up must give null and
    // not another member.
    Push(NetCall::ON_TEAM_UPDATE, R"({"members":[{"gpId":"me"},{"gpId":"a"}],"roomStatus":30})");
    EXPECT_EQ(Room().GetMyInfo()->frame, 7) << "not told: as before";
    EXPECT_EQ(Room().GetMemberInfo(2), nullptr) << "a seat whose owner has gone";
    Push(NetCall::ON_TEAM_UPDATE, R"({"roomStatus":5,"playId":0,"position":[]})");
    EXPECT_EQ(Room().memberPosList.size(), 3u) << "without a play, the rest doesn't count";
    Push(NetCall::ON_TEAM_UPDATE, "null");
    EXPECT_EQ(Teams().GetMyTeamInfo(), nullptr);
    EXPECT_EQ(opened, "room match line-ups ");
}

// The second Init and InitCmd repeat what the fixture has done, as a new login does. A handler
// registered twice would write its word twice.
TEST_F(TeamRoomsTest, AfterAnotherLoginEachPushIsHeardOnce) {
    Teams().Init();
    NetCmdManager::Instance().InitCmd();
    Teams().onInvitation.Set([this](const JsonValue&) { opened += "invitation "; });
    Teams().onSeatRequest.Set([this](const JsonValue&) { opened += "seat "; });
    Teams().onExpelled.Set([this] { opened += "expelled "; });
    Push(NetCall::ON_TEAM_INVITATION_TARGET, "{}");
    Push(NetCall::ON_TEAM_CHANGE_INDEX_REQ, "{}");
    Push(NetCall::ON_TEAM_MEMBER_LEAVE_FOR_ME, "{}");
    EXPECT_EQ(opened, "invitation seat expelled ");
}

// The player is captain of a room that may start, so the controller puts one line into the team
// chat within the first 0.1 seconds. The change to status 10 must take it out again.
TEST_F(TeamRoomsTest, AStartIsAnnouncedUntilTheTeamBegins) {
    GlobalConfig::Instance().autoBeginCountDown = 60;
    Push(NetCall::ON_TEAM_INFO, R"({"playId":50110101,"roomId":"r","captainId":"me","roomStatus":0,
        "members":[{"gpId":"me"},{"gpId":"a"}],"position":["a","me"],"allowBattle":1})");
    MyTeamController::Create();
    Run(0.1f);
    EXPECT_EQ(ChatManager::Instance().GetTeamChatInfoList().size(), 1u);
    Push(NetCall::ON_TEAM_UPDATE, R"({"roomStatus":10})");
    EXPECT_TRUE(ChatManager::Instance().GetTeamChatInfoList().empty());
}

// A team with two helpers, from the arena's window to the result and back into the room.
TEST(TeamRoomsPlay, ATeamFightsInTheArena) {
    TestDataFolder folder;
    server::GameServer server({.tables = BINARY_DIR "/assets/Config", .veterans = true});
    server.Start();
    std::string steps = enterAsNewPlayer;
    steps +=
        "open TeamArenaPanel\nwait threeItem 20\nsleep 0.5\ntap threeItem\nsleep 0.5\ntap creatTeamBtn\n";
    steps += "wait oneInvitationBtn 20\nsleep 0.5\ntap oneInvitationBtn\nwait okBtn\nsleep 0.5\ntap okBtn\n";
    // The second helper is invited without a confirmation, and the start waits for the second
    // ready mark.
    steps += "sleep 1\ntap oneInvitationBtn\nwait readyObj#2 20\ntap beginBtn\nwait banBtn 20\nsleep 0.5\n";
    steps += "tap containerObj/0\nsleep 0.3\ntap banBtn\nwait heroSelectObj 20\nsleep 0.5\n";
    steps += "drag containerObj/0 embattleList_3\nsleep 0.5\ntap onSureBtn\n";
    steps += "wait PvpBattleResultPanel 200\n";
    // Stops here on failure, because the checks below read a player and a room that only a
    // finished run leaves behind.
    ASSERT_EQ(PlaySteps(server, steps), 0);
    server.Edit([](server::World& world) {
        const server::Json& player = world.players.begin()->second;
        EXPECT_EQ(player["arena3v3BattleCount"], 1);
        EXPECT_EQ(player["teamRoom"]["members"].size(), 3u);
        EXPECT_EQ(player["teamRoom"]["roomStatus"], 0);
    });
    EXPECT_EQ(PlaySteps(server, enterAgain + std::string("wait beginBtn 20\n")), 0) << "still his room";
}

}  // namespace
}  // namespace lordward
