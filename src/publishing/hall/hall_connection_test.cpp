// The game hall's side of the conversation with the client: a socket on this machine, and a web service.
#include <boost/asio/co_spawn.hpp>
#include <boost/asio/detached.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <boost/beast/core.hpp>
#include <boost/beast/http.hpp>
#include <boost/beast/websocket.hpp>
#include <thread>

#include "net/client_fixture.h"
#include "publishing/hall/qq_game_mgr.h"
#include "publishing/platform_type.h"

namespace lordward {
namespace {

namespace asio = boost::asio;
namespace beast = boost::beast;
using asio::use_awaitable;
using asio::ip::tcp;
using testing::HasSubstr;
using testing::Not;

// A hall that lets the player in, says that he is a member, and receives one request.
struct TestHall {
    // Both acceptors are already listening when this body runs, so a test can read their ports as
    // soon as the object exists. Talk is queued before the thread starts, because run() returns at
    // once when it has no work.
    TestHall() {
        asio::co_spawn(
            io, [this] { return Talk(); }, asio::detached);
        thread = std::thread([this] { io.run(); });
    }
    ~TestHall() {
        // stop() lets run() return even while Talk still waits for a client. Without the join,
        // destroying the running thread would end the program.
        io.stop();
        thread.join();
    }

    asio::awaitable<void> Talk() {
        beast::flat_buffer buffer;
        tcp::socket socket = co_await door.async_accept(use_awaitable);
        beast::http::request<beast::http::string_body> hello, question;
        co_await beast::http::async_read(socket, buffer, hello, use_awaitable);
        path = std::string(hello.target());
        beast::websocket::stream<tcp::socket> talk(std::move(socket));
        // The upgrade request was read by hand to keep its path, so the handshake takes it as an
        // argument instead of reading it from the socket.
        co_await talk.async_accept(hello, use_awaitable);

        // The web request is awaited only after the handshake, which fits a client that loads the
        // user's data once its connection has opened.
        tcp::socket web = co_await office.async_accept(use_awaitable);
        co_await beast::http::async_read(web, buffer, question, use_awaitable);
        request = std::string(question.target());
        beast::http::response<beast::http::string_body> answer(beast::http::status::ok, 11);
        answer.body() = R"({"blue_vip_level":3,"is_blue_vip":true})";
        // Sets Content-Length. Without it the client would wait for the connection to close, which
        // stays open during the next read.
        answer.prepare_payload();
        co_await beast::http::async_write(web, answer, use_awaitable);

        co_await talk.async_read(buffer, use_awaitable);
        wish = beast::buffers_to_string(buffer.data());
        // Set last, so that the test's thread finds the three strings complete once it sees true.
        isDone = true;
    }

    asio::io_context io;
    // Port 0 lets the system choose a free port, which local_endpoint() then tells.
    tcp::acceptor door{io, {asio::ip::address_v4::loopback(), 0}};
    tcp::acceptor office{io, {asio::ip::address_v4::loopback(), 0}};
    std::thread thread;
    std::string path, request, wish;
    std::atomic<bool> isDone = false;
};

class HallTest : public ClientTest {};

TEST_F(HallTest, KnowsThePlayerAndSellsItsMembershipButNoKeyIsLogged) {
    TestHall hall;
    PlatformMetaData& build = PlatformMetaData::Instance();
    build.platformType = static_cast<int>(PlatformType::HalvekQQGame);
    build.hallUrl = "http://127.0.0.1:" + std::to_string(hall.office.local_endpoint().port());
    build.hallAppId = "42";
    build.hallAppKey = "app-secret";
    build.isEnableLog = true;

    QQGameMgr& manager = QQGameMgr::Instance();
    // The key holds characters with a meaning in a query, so "a+b&c" must arrive as "a%2Bb%26c".
    manager.Start({"port=" + std::to_string(hall.door.local_endpoint().port()), "id=ABC", "key=a+b&c"});
    EXPECT_TRUE(StepUntil([&] { return manager.Membership().isMember; }));
    manager.OpenBlueVip();
    ASSERT_TRUE(StepUntil([&] { return hall.isDone.load(); }));
    EXPECT_EQ(hall.path, "/websocket/ABC");
    EXPECT_THAT(hall.request, HasSubstr("?appid=42&openid=ABC&openkey=a%2Bb%26c&pf=qqgame&sig="));
    // The parameters are JSON within JSON, encoded as a URL: %7B is the opening brace, %22 a quote
    // and %3A a colon.
    EXPECT_THAT(hall.wish, HasSubstr(R"({"cmd":"buy_vip","param":"%7B%22action%22%3A%22openVip%22)"));
    EXPECT_EQ(manager.Membership().level, 3);
    EXPECT_THAT(LogText(), Not(HasSubstr("a+b")));
    EXPECT_THAT(LogText(), Not(HasSubstr("a%2Bb")));
    EXPECT_THAT(LogText(), Not(HasSubstr("app-secret")));
}

}  // namespace
}  // namespace lordward
