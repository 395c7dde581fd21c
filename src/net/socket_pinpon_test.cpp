// The short channel: replies, retries and their dialogs.
#include "net/client_fixture.h"
#include "net/codes/login.h"
#include "net/socket_pinpon_command.h"
#include "server/line_codec.h"

namespace lordward {
namespace {

using std::chrono::milliseconds;
using testing::ElementsAre;

constexpr int code = NetProtocol::ON_GET_VERSION;

class SocketPinponTest : public ClientTest {
  protected:
    // Port() belongs to the game server and BalancerPort() to the balancer, so a test can tell by
    // the reply which address a command without a host went to.
    SocketPinponTest() { SocketPinponManager::Instance().SetIPAddress("127.0.0.1", server.Port()); }

    // Each callback appends its own word to outcome instead of replacing it, so a second callback
    // for the same request would show up in the comparison. The callbacks hold this fixture, and
    // the command goes to the balancer.
    SocketPinponCommand Command() {
        SocketPinponCommand command(
            code, [this](const JsonValue&) { outcome += "success "; },
            [this](const JsonValue& reply) { outcome += "fail " + reply.Get("sc").GetString() + " "; });
        command.SetGiveUp([this] { outcome += "gave up "; });
        command.SetHost("127.0.0.1");
        command.SetPort(server.BalancerPort());
        command.UnAddGID();
        command.AddField("versionCode", 22);
        return command;
    }

    // Steps the loop until some callback has written to outcome. A test with several requests must
    // clear outcome in between, or this returns at once with the old text.
    bool HasOutcome() {
        return StepUntil([this] { return !outcome.empty(); });
    }
    std::size_t RequestCount() { return server.Requests().size(); }

    std::string outcome;
};

TEST_F(SocketPinponTest, AnswersBehindTheWaitMask) {
    SocketPinponManager::Instance().Send(Command());
    EXPECT_EQ(masks, 1);
    ASSERT_TRUE(HasOutcome());
    EXPECT_EQ(outcome, "success ");
    EXPECT_EQ(masks, 0);

    SocketPinponCommand toGameServer(NetProtocol::ON_SYNC_CONFIG_HTTP, [this](const JsonValue& reply) {
        outcome = NetReceiveManager::ExtractCommand(50006, reply).Get("data").Get("downloadUrl").GetString();
    });
    // This takes the mask away but leaves isRetried_ true; SetNoBlock would clear both. With no
    // host set, the command uses the address given in the fixture's constructor.
    toGameServer.SetBlock(false);
    outcome.clear();
    SocketPinponManager::Instance().Send(toGameServer);
    EXPECT_EQ(masks, 0);
    ASSERT_TRUE(HasOutcome());
    EXPECT_EQ(outcome, "http://127.0.0.1:" + std::to_string(server.HttpPort()) + "/");
}

TEST_F(SocketPinponTest, StatusesShowADialogOnlyWhereTheRequestBlocks) {
    for (const bool isBlock : {true, false}) {
        // Only one request gets the bad status. If the client tried again, the second reply would
        // be good and outcome would end in "success ", so "fail -5 " also shows that a status
        // counts as an answer.
        server.Misbehave(code, {.status = -5, .times = 1});
        SocketPinponCommand command = Command();
        command.SetBlock(isBlock);
        SocketPinponManager::Instance().Send(command);
        ASSERT_TRUE(HasOutcome());
        EXPECT_EQ(outcome, "fail -5 ");
        outcome.clear();
    }
    // The lists cover both rounds: the blocking request left the one dialog, the other one the
    // tip.
    ASSERT_EQ(dialogs.size(), 1);
    EXPECT_EQ(dialogs[0].text, "dialog_server_maintain");
    EXPECT_THAT(tips, ElementsAre("server_error_message_-5"));
}

// The client tries four times in all; then the player decides.
TEST_F(SocketPinponTest, TriesAgainUntilThePlayerGivesUp) {
    // Without a number of times the server goes on misbehaving until Behave(), so all eight tries
    // below fail.
    server.Misbehave(code, {.closeAfter = 5});
    SocketPinponManager::Instance().Send(Command());
    ASSERT_TRUE(StepUntil([&] { return !dialogs.empty(); }));
    EXPECT_EQ(dialogs[0].text, "server_timeout");
    // One first try and three repeats make 4. Confirming the dialog starts the count again, which
    // gives 4 + 4 = 8 before the second dialog.
    EXPECT_EQ(RequestCount(), 4);
    EXPECT_EQ(masks, 0);

    dialogs[0].confirm();
    ASSERT_TRUE(StepUntil([&] { return dialogs.size() == 2; }));
    EXPECT_EQ(RequestCount(), 8);
    // The fail callback stays silent while the player can still choose; only closing the dialog
    // ends the request, through the give-up function.
    EXPECT_EQ(outcome, "");
    dialogs[1].close();
    EXPECT_EQ(outcome, "gave up ");

    outcome.clear();
    server.Behave();
    dialogs[1].confirm();
    ASSERT_TRUE(HasOutcome());
    EXPECT_EQ(outcome, "success ");
}

TEST_F(SocketPinponTest, FailsAtOnceWithoutRetries) {
    server.Misbehave(code, {.copies = 0});
    // The server never answers here, so the request ends only when this time runs out; half a
    // second keeps the test short. It has to be set before Send, which passes the times on with
    // the call.
    SocketPinponManager::Instance().timeOuts.exchange = milliseconds(500);
    SocketPinponCommand command = Command();
    command.SetNoBlock();
    SocketPinponManager::Instance().Send(command);
    ASSERT_TRUE(HasOutcome());
    EXPECT_EQ(outcome, "fail -5000 ");
    EXPECT_EQ(RequestCount(), 1);
}

TEST_F(SocketPinponTest, UnreadableRepliesEndTheRequest) {
    // The line itself is encoded correctly and only its content is no JSON, so the failure comes
    // from reading the reply and not from the connection.
    server.Misbehave(code, {.garbage = server::EncodeLine("no JSON") + "\n"});
    SocketPinponManager::Instance().Send(Command());
    ASSERT_TRUE(HasOutcome());
    EXPECT_EQ(outcome, "gave up ");
    EXPECT_EQ(masks, 0);
}

// When the program goes to the background, the requests on their way fail and are sent again; when it ends,
// they aren't.
TEST_F(SocketPinponTest, ClearFailsWhatIsOnItsWay) {
    server.Misbehave(code, {.held = true, .times = 1});
    SocketPinponManager::Instance().Send(Command());
    // Clear must meet a request that has already reached the server; otherwise the count of 2
    // below wouldn't prove a second sending.
    StepUntil([&] { return RequestCount() == 1; });
    SocketPinponManager::Instance().Clear();
    EXPECT_EQ(masks, 1) << "it is asked for again";
    ASSERT_TRUE(HasOutcome());
    EXPECT_EQ(outcome, "success ");
    EXPECT_EQ(RequestCount(), 2);

    server.Misbehave(code, {.copies = 0});
    SocketPinponManager::Instance().Send(Command());
    // The server's list keeps the two requests from above, so this one is the third.
    StepUntil([&] { return RequestCount() == 3; });
    // Quit has to come before Clear, since that is what keeps the failed request from being sent
    // again.
    Loop::Quit();
    SocketPinponManager::Instance().Clear();
    // There is no event to wait for when nothing should happen, so the loop gets 20 steps in which
    // a repeat could show itself.
    for (int i = 0; i < 20; ++i) Loop::Step(0.01f);
    EXPECT_EQ(RequestCount(), 3);
}

}  // namespace
}  // namespace lordward
