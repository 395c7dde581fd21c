/*
 * Tests the manager of the mines in two ways. MineManagerTest feeds JSON straight into the handler
 * of pushes or into LoadCounts and reads the manager's state afterwards. MinePlay instead plays
 * scripted taps against a test server whose clock and player data the test edits, so that hours of
 * holding a point pass at once.
 */
#include "guild/mine/mine_manager.h"

#include "campaign/challenge_test.h"
#include "foundation/text_format.h"
#include "net/codes/guild.h"
#include "net/net_cmd_manager.h"
#include "net/net_receive_manager.h"
#include "player/player_test.h"

namespace lordward {
namespace {

struct MineManagerTest : PlayerTest {
    MineManagerTest() {
        mines.Init();
        NetCmdManager::Instance().InitCmd();
    }
    ~MineManagerTest() override { NetCmdManager::Instance().Clear(); }

    static void RecvLog(const std::string& lines) {
        NetReceiveManager::Instance().HandleNormalCommand(
            Json(FormatText(R"({{"sc":0,"notifyList":[{{"resCmd":{0},"data":[{1}]}}]}})",
                            NetCall::UPDATE_MINE_LOG, lines)),
            true);
    }

    MineManager& mines = MineManager::Instance();
};

TEST_F(MineManagerTest, KeepsTheNewestFiftyLinesOfTheLog) {
    std::string lines;
    // Line i has the time i, so l59 is the newest. It alone has type 1, and the expected front l58
    // shows that this type isn't kept. Of the other 59 lines, l9 to l58 fill the 50 places.
    for (int i = 0; i < 60; ++i) {
        lines += FormatText(R"({0}{{"id":"l{1}","type":{2},"time":{1}}})", i ? "," : "", i, i == 59 ? 1 : 2);
    }
    int calls = 0;
    mines.SetLogDel([&calls] { ++calls; });
    RecvLog(lines);
    RecvLog(lines);
    EXPECT_EQ(calls, 2);
    ASSERT_EQ(mines.GetLogs().size(), 50u);
    EXPECT_EQ(mines.GetLogs().front().Id, "l58");
}

TEST_F(MineManagerTest, ANewDayBringsNewRobberies) {
    mines.LoadCounts(Json(R"({"minePlunderCount":5})"));
    EXPECT_EQ(mines.RobCount, 5);
    QZMsgDispatcher::FireMsg(SceneEvent::NEW_DAY_UPDATE);
    EXPECT_EQ(mines.RobCount, 0);
}

struct MinePlay : ChallengeTest {
    MinePlay() : ChallengeTest([](server::Json& player) { player["exp"] = 140000; }) {
        constexpr std::int64_t quiet = 1'797'940'000;  // a time at which nobody holds the first point
        // Adding the difference sets the server's clock to that time, whatever it showed before.
        server.Edit([](server::World& world) { world.clockOffset += quiet - world.Now(); });
    }
    std::int64_t Coins() {
        std::int64_t coins = 0;
        server.Edit([&](server::World& world) {
            for (const server::Json& item : world.players.begin()->second["bagInfo"]) {
                if (item["type"] == 10001) coins = item["num"];
            }
        });
        return coins;
    }
};

TEST_F(MinePlay, APointIsSettledAtTheNextLogin) {
    EXPECT_EQ(Play("open MinePanel\nsleep 0.5\ntap items_0\nsleep 0.5\ntap occupyBtn\nsleep 0.5\n"
                   "tap MineInfoPanel/closeBtn\nsleep 0.5\n"),
              0);
    // The coins are read after the point is taken and before the clock jumps, so the difference
    // shows what the hours yielded.
    const std::int64_t before = Coins();
    server.Edit([](server::World& world) { world.clockOffset += 4 * 3600; });
    EXPECT_EQ(Play("sleep 2\n"), 0);
    EXPECT_GE(Coins() - before, 1800);
}

}  // namespace
}  // namespace lordward
