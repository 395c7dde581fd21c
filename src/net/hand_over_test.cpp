// All that passes between the connection's thread and the game's, at once. Built with the preset "thread",
// the test is watched by the thread sanitizer.
#include "net/client_fixture.h"
#include "server/any_request.h"
#include "server/line_codec.h"

namespace lordward {
namespace {

class HandOverTest : public ClientTest {};

TEST_F(HandOverTest, ThreadsShareNothingElse) {
    static std::atomic<std::int64_t> onlineTime;
    netHooks.setOnlineTime = [](std::int64_t seconds) { onlineTime = seconds; };
    SocketIOManager& connection = SocketIOManager::Instance();
    connection.settings.heartbeatInterval = std::chrono::milliseconds(500);
    int pushes = 0;
    NetReceiveManager::Instance().AddHandler(
        50002, [&](const JsonValue& push) { pushes += push.Get("data").Get("list").GetLength() == 1000; });
    const server::Json big = {{"list", std::vector<int>(1000, 7)}};

    for (int round = 1; round <= 5; ++round) {
        playerId.clear();
        Connect();
        connection.DispatchHeartbeatMessage();
        int replies = 0;
        for (int i = 0; i < 100; ++i) {
            SocketIOCommand command(server::anyRequest, [&](const JsonValue&) { ++replies; });
            if (i % 2) command.SetNoBlock();
            connection.Send(command);
            if (i % 10 == 0) server.Push(50002, big);
        }
        server.PushLine(server::EncodeLine(std::to_string(round)));
        EXPECT_TRUE(StepUntil([&] { return replies == 100 && pushes == 10 * round && onlineTime == round; }));
        // The next round closes this connection while its last requests are on their way.
        for (int i = 0; i < 20; ++i) connection.Send(SocketIOCommand(server::anyRequest));
    }
}

}  // namespace
}  // namespace lordward
