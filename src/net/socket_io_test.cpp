// The lasting connection: requests, replies and pushes, with a server that behaves and one that doesn't.
#include "engine/ui/panel.h"
#include "engine/ui/touch_listener.h"
#include "foundation/json_utility.h"
#include "foundation/qz_msg_dispatcher.h"
#include "net/client_fixture.h"
#include "net/codes/arena.h"
#include "net/codes/login.h"
#include "net/codes/shop.h"
#include "net/codes/social.h"
#include "server/any_request.h"
#include "server/line_codec.h"

namespace lordward {
namespace {

using server::Misbehaviour;
using std::chrono::milliseconds;
using testing::ElementsAre;
using testing::HasSubstr;

constexpr int anyCode = server::anyRequest;

class SocketIOTest : public ClientTest {
  protected:
    // Makes the tries to connect follow after 0, 5, 10 and 15 ms, and a connection count as good
    // after 20 ms. Holds for connections made from now on.
    SocketIOTest() { SocketIOManager::Instance().settings.retryPause = milliseconds(5); }

    // For tests in which an answer comes too late: once connected, the client waits only a short time for
    // each answer, but long enough for a server on a busy machine.
    void ConnectImpatiently() {
        Connect();
        // The client copies the settings when it is made, so the second Connect is needed for the
        // short limit to apply.
        SocketIOManager::Instance().settings.timeOut = milliseconds(1000);
        SocketIOManager::Instance().Connect("127.0.0.1", server.Port());
    }

    // Sends a request. The result counts its outcomes: 1 for each success, 100 for each failure.
    std::shared_ptr<int> Send(int code, BlockType type = BlockType::BlockNoMask) {
        // Shared with the callbacks, which may run after the test has let go of it. The sum also
        // shows doubles: 2 would be two successes, 101 one of each.
        const auto outcome = std::make_shared<int>(0);
        SocketIOCommand command(
            code, [=](const JsonValue&) { *outcome += 1; }, [=](const JsonValue&) { *outcome += 100; });
        if (type == BlockType::BlockAndMask) command.SetBlockAndMask();
        if (type == BlockType::NoBlock) command.SetNoBlock();
        SocketIOManager::Instance().Send(command);
        return outcome;
    }

    // Whether a request sent now gets its answer.
    bool Works() {
        // Requests that block are answered in the order they were sent, so a true result also
        // means that the blocking ones before it have been dealt with. Several tests use it as a
        // barrier for that reason.
        const auto outcome = Send(anyCode);
        return StepUntil([=] { return *outcome != 0; }) && *outcome == 1;
    }

    // Whether the server knows again whose connection this is.
    bool PushArrives() {
        const auto hasArrived = std::make_shared<bool>(false);
        NetReceiveManager::Instance().AddHandler(50002, [=] { *hasArrived = true; });
        return StepUntil([&] {
            // Repeated in every step, since a push sent before the server knows the connection
            // again doesn't reach the client.
            server.Push(50002, {});
            return *hasArrived;
        });
    }
};

// The heartbeat's reply carries an entry 50017, so a single reply passes through all three stages,
// and the order of the strings shows the order of the stages.
TEST_F(SocketIOTest, PushesComeBeforeTheStatusAndThatBeforeTheCallback) {
    Connect();
    std::vector<std::string> order;
    NetReceiveManager::Instance().AddHandler(50017, [&](const JsonValue& push) {
        order.push_back(push.Get("data").Get("tc").GetLong() > 0 ? "push" : "empty push");
    });
    const SystemDelegate::WithParams onResponse = [&](const Params& params) {
        order.push_back("event " + params[0].Text());
    };
    QZMsgDispatcher::RegisterMsg(SceneEvent::RESPONSE_EVENT, onResponse);
    SocketIOCommand command(NetProtocol::HEART, [&](const JsonValue&) { order.push_back("callback"); });
    SocketIOManager::Instance().Send(command);
    EXPECT_ANY_THROW(SocketIOManager::Instance().Send(command)) << "sent twice";
    StepUntil([&] { return order.size() == 3; });
    EXPECT_THAT(order, ElementsAre("push", "event 20007", "callback"));
    // The listener refers to local variables of this test and must not outlive them.
    QZMsgDispatcher::RemoveMsg(SceneEvent::RESPONSE_EVENT, onResponse);

    server.Misbehave(anyCode, {.status = 402});
    const auto refused = Send(anyCode);
    StepUntil([&] { return *refused != 0; });
    EXPECT_EQ(*refused, 100);
    EXPECT_THAT(tips, ElementsAre("server_error_message_402"));
}

TEST_F(SocketIOTest, ClosedPanelsHearNothing) {
    Connect();
    bool isCalled = false;
    SceneObject* panel = SceneObject::Create("panel");
    SocketIOManager::Instance().Send(
        SocketIOCommand(panel, anyCode, [&](const JsonValue&) { isCalled = true; }));
    // The panel goes before its reply is handled, as no step of the loop runs in between. Works
    // then waits for a later request, so the earlier reply has certainly come when isCalled is
    // checked.
    panel->DestroyNow();
    EXPECT_TRUE(Works());
    EXPECT_FALSE(isCalled);
}

// A dialog asks before it buys. A player who taps its button twice hits the button below with the second tap.
TEST_F(SocketIOTest, WhatIsTappedTwiceIsAskedOnce) {
    Connect();
    // Keeps the request open long enough for the second tap on the shop button to fall into it.
    server.Misbehave(anyCode, {.delay = milliseconds(50)});
    int dialogs = 0;
    SceneObject* window = SceneObject::Create("window");
    SceneObject* shop = SceneObject::Create("shop", window);
    Ref<SceneObject> confirm;
    std::shared_ptr<int> outcome;
    BindClick(shop, [&] {
        ++dialogs;
        SceneObject* dialog = SceneObject::Create("dialog");
        dialog->Add<Panel>();
        confirm = SceneObject::Create("confirm", dialog);
        BindClick(confirm, [&, dialog] {
            outcome = Send(anyCode);
            dialog->Get<Panel>()->SetTouch(false);  // as a closing panel does
        });
    });
    // Each round taps the shop, the dialog's button and the shop again. The third tap must open
    // nothing, because the request sent by the second is still open, so the count rises by one and
    // not by two.
    for (int i = 1; i <= 3; ++i) {
        Touch::Click(shop);
        Touch::Click(confirm);
        Touch::Click(shop);
        EXPECT_EQ(dialogs, i);
        // The button works again after a success, a failure and a closed connection.
        if (i == 2) server.Misbehave(anyCode, {.status = 402});
        i == 3 ? SocketIOManager::Instance().Close() : (void)StepUntil([&] { return *outcome != 0; });
    }
    // After the third round Close has dropped the request without a callback; that must free the
    // button too.
    Touch::Click(shop);
    EXPECT_EQ(dialogs, 4);
}

TEST_F(SocketIOTest, WhileSomethingIsBoughtNothingElseIs) {
    ConnectImpatiently();
    server.Misbehave(NetProtocol::BUY_SHOP_ITEM, {.held = true});
    const auto bought = Send(NetProtocol::BUY_SHOP_ITEM), next = Send(NetProtocol::BUY_COIN);
    EXPECT_FALSE(Touch::isHeld()) << "the player may go elsewhere";
    EXPECT_TRUE(StepUntil([&] { return *next == 100; }));
    EXPECT_TRUE(StepUntil([] { return masks == 1; })) << "he is told that it takes long";
    EXPECT_TRUE(Touch::isHeld());
    server.Release();
    StepUntil([=] { return *bought != 0; });
    EXPECT_FALSE(Touch::isHeld());
    EXPECT_EQ(masks, 0);

    // The question whether to connect again can't be closed without an answer.
    dialogs.clear();
    // No answer ever comes: after five tries of 1000 ms each the client gives up, and the question
    // appears after about 5 seconds.
    server.Misbehave(NetProtocol::BUY_SHOP_ITEM, {.copies = 0});
    Send(NetProtocol::BUY_SHOP_ITEM);
    ASSERT_TRUE(StepUntil([] { return !dialogs.empty(); }));
    EXPECT_FALSE(Touch::isHeld());
    dialogs[0].confirm();
    // The purchase is still registered, so the mask is back at once and not after half a second.
    EXPECT_TRUE(Touch::isHeld());
    SocketIOManager::Instance().Close();
    EXPECT_FALSE(Touch::isHeld());
}

TEST_F(SocketIOTest, NobodyBuysAtYesterdaysPrice) {
    Connect();
    server.Misbehave(NetProtocol::ON_TIME_RESET, {.held = true});
    const auto day = Send(NetProtocol::ON_TIME_RESET), bought = Send(NetProtocol::BUY_SHOP_ITEM);
    EXPECT_TRUE(StepUntil([&] { return *bought == 100; }));
    server.Release();
    StepUntil([=] { return *day != 0; });
    EXPECT_FALSE(SocketIOManager::Instance().ArePricesOld());
}

// A battle must not begin after the player has gone on to something else.
TEST_F(SocketIOTest, ARequestWithTheMaskHoldsTapsAlsoWhileItWaitsForAnother) {
    Connect();
    server.Misbehave(anyCode, {.held = true});
    Send(anyCode);
    EXPECT_FALSE(Touch::isHeld());
    // The server holds the request before, so this one waits in the client's queue; its mask must
    // show before it is written.
    const auto battle = Send(NetProtocol::ON_ARENA_BATTLE, BlockType::BlockAndMask);
    EXPECT_TRUE(Touch::isHeld());
    EXPECT_TRUE(StepUntil([] { return masks == 1; }));
    server.Release();
    StepUntil([=] { return *battle != 0; });
    EXPECT_FALSE(Touch::isHeld());
    StepUntil([] { return masks == 0; });
    EXPECT_EQ(masks, 0);
}

// An answer counts once: neither its copy nor an answer to a player who has left is a push.
TEST_F(SocketIOTest, AnAnswerThatNobodyAwaitsChangesNothing) {
    Connect();
    int changes = 0;
    NetReceiveManager::Instance().AddHandler(50017, [&] { ++changes; });
    server.Misbehave(NetProtocol::HEART, {.copies = 2, .times = 1});
    Send(NetProtocol::HEART);
    // The copy comes before the answer to Works, so it has been handled when the changes are
    // counted.
    EXPECT_TRUE(Works());
    EXPECT_EQ(changes, 1);
    server.Misbehave(NetProtocol::HEART, {.delay = milliseconds(30), .times = 1});
    Send(NetProtocol::HEART);
    // Ends the command while its answer is still 30 ms away. The client itself goes on waiting for
    // that answer before it writes the next request, so Works can't overtake it.
    SocketIOManager::Instance().Leave();
    EXPECT_TRUE(Works());
    EXPECT_EQ(changes, 1);
}

// However the bytes of an answer are damaged or delayed, its callback runs once and the next request works.
TEST_F(SocketIOTest, EveryRequestIsAnsweredOnce) {
    ConnectImpatiently();
    const std::size_t length =
        server::EncodeLine(R"({"opId":"0123456789abcdef0123456789abcdef","sc":0})").size();
    std::vector<Misbehaviour> cases = {
        {.delay = milliseconds(30)},
        {.copies = 0},
        {.copies = 2},
        {.piece = 3},
        {.garbage = "\n"},
        {.garbage = "no Base64\n"},
        {.garbage = "bm8gZ3ppcA==\n"},
        {.garbage = server::EncodeLine("no message") + "\n"},
        {.garbage = server::EncodeLine("{\"broken") + "\n"},
    };
    for (std::size_t byte = 0; byte <= length; byte += 9) cases.push_back({.closeAfter = byte});
    for (std::size_t i = 0; i < cases.size(); ++i) {
        SCOPED_TRACE(i);
        // Only one answer is spoilt; where the client has to ask again, it gets a proper one.
        cases[i].times = 1;
        server.Misbehave(anyCode, cases[i]);
        const auto outcome = Send(anyCode);
        EXPECT_TRUE(Works());
        EXPECT_EQ(*outcome, 1);
        // A connection that never lasts would count as a server that can't be reached.
        std::this_thread::sleep_for(4 * SocketIOManager::Instance().settings.retryPause);
    }
    EXPECT_TRUE(dialogs.empty());
}

TEST_F(SocketIOTest, EveryRequestEndsInOneOfItsCallbacks) {
    Connect();
    std::string heard;
    const auto fail = [&](const JsonValue&) { heard += "failed "; };
    // The success callback throws, and the failure callback must be called in its place.
    SocketIOManager::Instance().Send(SocketIOCommand(
        anyCode, [] { throw std::runtime_error("odd value"); }, fail));
    StepUntil([&] { return !heard.empty(); });
    EXPECT_THAT(LogText(), HasSubstr("odd value"));

    SocketIOCommand command(
        anyCode, [&] { heard += "succeeded "; }, fail);
    // Called without a connection. A status that isn't a number must count as a failure.
    command.Response(JsonUtility::ToObject(R"({"sc":"?"})"));
    EXPECT_EQ(heard, "failed failed ");
}

TEST_F(SocketIOTest, OtherLinesAreHeardWhileARequestWaits) {
    Connect();
    int pushes = 0;
    NetReceiveManager::Instance().AddHandler(50002, [&] { ++pushes; });
    server.Misbehave(anyCode, {.held = true});
    const auto waiting = Send(anyCode);
    // Blocks too, so it isn't written before the first is answered; pushes come in all the same,
    // because reading runs beside the writing.
    const auto next = Send(anyCode);
    server.Push(50002, {});
    server.PushLine("F&attack");
    StepUntil([&] { return pushes == 1; });
    EXPECT_EQ(*waiting + *next, 0);
    server.Release();
    EXPECT_TRUE(StepUntil([&] { return *waiting == 1 && *next == 1; }));
    EXPECT_THAT(LogText(), HasSubstr("HandleBattle : F&attack"));
}

TEST_F(SocketIOTest, AnAnswerMayArriveSlowly) {
    ConnectImpatiently();
    constexpr int code = NetProtocol::ON_GET_OTHER_MARQUEE_MSG;
    server.Misbehave(code, {.piece = 1});  // takes longer than the time-out, however often it is asked for
    // Each part that leaves the line unfinished moves the deadline to 1000 ms from then, so only a
    // pause between bytes could end the wait.
    const auto outcome = Send(code);
    StepUntil([&] { return *outcome != 0 || !dialogs.empty(); });
    EXPECT_EQ(*outcome, 1);
}

// The client tries five times in all; then the player decides.
TEST_F(SocketIOTest, AsksThePlayerWhenNoAnswerComes) {
    ConnectImpatiently();
    server.Misbehave(anyCode, {.copies = 0});
    const auto outcome = Send(anyCode, BlockType::BlockAndMask);
    StepUntil([&] { return masks == 1; });
    ASSERT_TRUE(StepUntil([&] { return !dialogs.empty(); }));
    EXPECT_EQ(dialogs[0].text, "server_timeout");
    EXPECT_EQ(masks, 0);
    // Giving up isn't a failure: the request stays pending and runs no callback until the player
    // has decided.
    EXPECT_EQ(*outcome, 0);
    const std::vector<int> requests = server.Requests();
    // One sending and four repeats. Each connection holds for 1000 ms, well over 20 ms, so the
    // counter of connecting tries starts over and only the repeats are limited.
    EXPECT_EQ(std::count(requests.begin(), requests.end(), anyCode), 5);

    // Sending never waits, even while the connection is being opened again.
    for (int i = 0; i < 3000; ++i) Send(NetProtocol::HEART, BlockType::NoBlock);
    server.Behave();
    dialogs[0].confirm();
    // The pending request goes out first, before the 3000 heartbeats queued behind it.
    EXPECT_TRUE(StepUntil([&] { return *outcome == 1; }));
    EXPECT_EQ(masks, 0);
}

TEST_F(SocketIOTest, GivesUpOnAServerThatIsDownAndComesBack) {
    Connect();
    server.Stop();
    ASSERT_TRUE(StepUntil([&] { return !dialogs.empty(); })) << "a lost idle connection goes unnoticed";
    server.Start();
    dialogs[0].close();
    EXPECT_TRUE(Works());

    SocketIOManager::Instance().Close();
    dialogs[0].confirm();  // this answer of the old dialog does nothing any more
    // Closed, but not for good, so neither callback runs. The 20 steps give a wrong one time to
    // show.
    const auto lost = Send(anyCode);
    for (int i = 0; i < 20; ++i) Loop::Step(0.01f);
    EXPECT_EQ(*lost, 0);
}

TEST_F(SocketIOTest, NobodyMissesAConnectionAfterTheLogout) {
    Connect();
    SocketIOManager::Instance().Leave();
    server.Stop();
    // At least 250 ms of real time, while the pauses between four tries add up to 30 ms, so a
    // question would have appeared by the end.
    for (int i = 0; i < 50; ++i) {
        Loop::Step(0.01f);
        std::this_thread::sleep_for(milliseconds(5));
    }
    EXPECT_TRUE(dialogs.empty());
}

TEST_F(SocketIOTest, ReturnsAfterItsConnectionWasCut) {
    Connect();
    SocketIOManager::Instance().DispatchHeartbeatMessage();
    server.Misbehave(NetProtocol::HEART, {.closeAfter = 0, .times = 1});
    NetHeartBeatManager::Instance().SendHeartBeat();
    EXPECT_TRUE(StepUntil([&] { return LogText().find("End of file") != std::string::npos; }));
    // The server can push only when a heartbeat has followed the reopening, which happens because
    // the heartbeats were kept going above.
    EXPECT_TRUE(PushArrives());
    EXPECT_TRUE(StepUntil([] { return !SocketIOManager::Instance().AwaitsReply(); }))
        << "for the lost answer";
    EXPECT_TRUE(dialogs.empty());
}

TEST_F(SocketIOTest, HearsTheNewsOfAnAnswerThatComesInTheFrameOfItsReturn) {
    // Leaves about half a second between the loss and the next try, in which the heartbeat is
    // queued without a connection.
    SocketIOManager::Instance().settings.retryPause = milliseconds(500);
    Connect();
    server.Stop();
    ASSERT_TRUE(StepUntil([&] { return LogText().find("End of file") != std::string::npos; }));
    bool isHeard = false;
    NetReceiveManager::Instance().AddHandler(50017, [&] { isHeard = true; });
    NetHeartBeatManager::Instance().SendHeartBeat();
    const std::size_t before = LogText().size();
    server.Start();
    // Sleeps without a step of the loop, so that the reopening and the answer are both queued
    // before the next frame. The log is watched instead, for 5000 rounds at the most.
    for (int i = 0; i < 5000 && LogText().find("50017", before) == std::string::npos; ++i)
        std::this_thread::sleep_for(milliseconds(1));
    EXPECT_TRUE(StepUntil([&] { return isHeard; }));
}

// The server falls silent without closing the connection.
TEST_F(SocketIOTest, ReturnsAfterItsServerFellSilent) {
    SocketIOManager::Instance().settings.heartbeatInterval = milliseconds(200);
    Connect();
    SocketIOManager::Instance().DispatchHeartbeatMessage();
    // At 200 ms the first heartbeat goes out; with no line by 400 ms the connection counts as
    // gone.
    server.Misbehave(server::GameServer::heartbeat, {.copies = 0, .times = 2});
    EXPECT_TRUE(StepUntil([&] { return LogText().find("no sign of the server") != std::string::npos; }));
    EXPECT_TRUE(PushArrives());
    EXPECT_TRUE(dialogs.empty());
}

TEST_F(SocketIOTest, TooMuchOfAnythingEndsOnlyThatMessage) {
    // So many bytes take their time.
    SocketIOManager::Instance().settings = {.timeOut = std::chrono::minutes(1)};
    Connect();
    const std::string deep = R"({"a":)" + std::string(100000, '[') + std::string(100000, ']') + "}";
    server.PushLine(server::EncodeLine(deep));
    // 17 MiB of text, packed into a line; the one after it is 5 MiB long as a line, which meets
    // another limit.
    server.PushLine(server::EncodeLine(std::string(17 << 20, '{')));
    server.PushLine(std::string(5 << 20, 'A'));
    // This complaint is about the last of the three lines, so the others have been read by then.
    StepUntil([&] { return LogText().find("A line is too long") != std::string::npos; });
    EXPECT_TRUE(Works());
    EXPECT_THAT(LogText(), HasSubstr("the text is too long"));
    // Lose writes this word, so its absence shows that the connection was kept.
    EXPECT_THAT(LogText(), testing::Not(HasSubstr("TimeoutHandler")));
}

TEST_F(SocketIOTest, TerminalStatusesCloseTheConnection) {
    const struct {
        int status;
        const char* text;
        int logoutsByClose;
    } cases[] = {
        {-3, "login_in_other_place", 1}, {-4, "force_relogin", 1}, {-5, "dialog_server_maintain", 0}};
    for (const auto& test : cases) {
        SCOPED_TRACE(test.status);
        playerId.clear();
        Connect();
        logouts = 0;
        server.PushLine(server::EncodeLine(R"({"sc":)" + std::to_string(test.status) + "}"));
        ASSERT_TRUE(StepUntil([&] { return !dialogs.empty(); }));
        EXPECT_EQ(dialogs[0].text, test.text);
        dialogs[0].close();
        EXPECT_EQ(logouts, test.logoutsByClose);
        dialogs[0].confirm();
        EXPECT_EQ(logouts, test.logoutsByClose + 1);
        const std::size_t before = server.Requests().size();
        Send(anyCode);
        EXPECT_EQ(server.Requests().size(), before);

        // A player who stays all the same isn't left waiting: a tap asks for a new login.
        dialogs.clear();
        std::shared_ptr<int> outcome;
        // Two requests in one tap: both are refused, and there must be a single dialog.
        PendingClick::Handle(SceneObject::Create("button"), [&] {
            Send(anyCode);
            outcome = Send(anyCode);
        });
        EXPECT_TRUE(StepUntil([&] { return *outcome == 100; }));
        ASSERT_EQ(dialogs.size(), 1u);
        EXPECT_EQ(dialogs[0].text, "force_relogin");
        dialogs.clear();
    }
}

TEST_F(SocketIOTest, WhoHasAskedSeveralThingsIsToldOnceThatHisLoginHasEnded) {
    Connect();
    // The first answer closes the connection for good while the second request is still waiting;
    // that one is then failed by the client.
    server.Misbehave(anyCode, {.status = -5});
    std::shared_ptr<int> first, second;
    PendingClick::Handle(SceneObject::Create("button"), [&] {
        first = Send(anyCode);
        second = Send(anyCode);
    });
    EXPECT_TRUE(StepUntil([&] { return *first == 100 && *second == 100; }));
    EXPECT_EQ(dialogs.size(), 1u);
}

TEST_F(SocketIOTest, SecretsStayOutOfTheLog) {
    Connect();
    SocketIOCommand command(anyCode);
    command.AddField("password", "hunter2").AddField("qqOpenkey", "hunter2").AddField("level", 7);
    SocketIOManager::Instance().Send(command);
    // Waits until the request above has been written and so logged.
    EXPECT_TRUE(Works());
    EXPECT_THAT(LogText(), HasSubstr("\"level\":7"));
    EXPECT_THAT(LogText(), testing::Not(HasSubstr("hunter2")));
}

}  // namespace
}  // namespace lordward
