#include "guild/mine/mine_manager.h"

#include "foundation/text_format.h"
#include "net/net_call.h"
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

}  // namespace
}  // namespace lordward
