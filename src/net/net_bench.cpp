// The lasting connection over loopback, with the stand-in server in this process.
#include <benchmark/benchmark.h>

#include <boost/asio/io_context.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/write.hpp>
#include <chrono>

#include "engine/core/loop.h"
#include "engine/core/scene_object.h"
#include "foundation/loom.h"
#include "foundation/text_format.h"
#include "net/hooks.h"
#include "net/net_heart_beat_manager.h"
#include "net/net_receive_manager.h"
#include "net/rivivev_manager.h"
#include "net/socket_io_command.h"
#include "net/socket_io_manager.h"
#include "server/any_request.h"
#include "server/game_server.h"
#include "server/line_codec.h"

namespace lordward {
namespace {

namespace asio = boost::asio;
using Clock = std::chrono::steady_clock;

// Shared by the hook, which reads it, and the login reply, which fills it. Empty means that no
// reply has come yet.
std::string playerId;

// Sets up a server, the lasting components and a logged-in player for a benchmark. The library may
// run SetUp and TearDown several times while it looks for an iteration count, so state left behind
// would reach the next run.
class NetBench : public benchmark::Fixture {
  public:
    void SetUp(benchmark::State&) override {
        // The variable is read at each call, so an envelope that is baked after the login carries
        // the new id.
        netHooks.playerId = [] { return playerId; };
        Loom::noop();
        SceneObject* object = SceneObject::Create("net");
        // BakeEnvelope asks this component for the sign, so it has to exist before the first
        // command is sent.
        object->Add<RivivevManager>()->ysArray = {"cryptSign=lordward"};
        object->Add<NetHeartBeatManager>();
        object->Add<SocketIOManager>();
        server.Start();
        SocketIOManager::Instance().Connect("127.0.0.1", server.Port());
        SocketIOCommand command(20003, [](const JsonValue& reply) {
            playerId = NetReceiveManager::ExtractCommand(50001, reply).Get("data").Get("gpId").GetString();
        });
        command.AddField("loginId", "ada").AddField("areaId", 1).AddField("heroId", 1000).AddField("icon", 1);
        // The reply is handled while the loop steps. Waiting for the id here keeps the login out
        // of the measured time.
        SocketIOManager::Instance().Send(command);
        while (playerId.empty()) Loop::Step(0.001f);
    }
    void TearDown(benchmark::State&) override {
        Loop::Reset();
        server.Stop();
        // SetUp waits only while the id is empty: a leftover one would end that wait before the
        // next login is answered.
        playerId.clear();
        netHooks = {};
    }

    server::GameServer server;
};

// One request after the other: each waits for the reply to the one before it.
BENCHMARK_F(NetBench, RequestAndReply)(benchmark::State& state) {
    for (auto _ : state) {
        // The callback writes to this local, so the iteration must not end before it has run.
        bool isDone = false;
        SocketIOManager::Instance().Send(
            SocketIOCommand(server::anyRequest, [&](const JsonValue&) { isDone = true; }));
        while (!isDone) Loop::Step(0.0001f);
    }
    state.SetItemsProcessed(state.iterations());
}

// A hundred requests at a time, none of which blocks.
BENCHMARK_F(NetBench, HundredRequestsAtOnce)(benchmark::State& state) {
    for (auto _ : state) {
        int replies = 0;
        for (int i = 0; i < 100; ++i) {
            SocketIOCommand command(server::anyRequest, [&](const JsonValue&) { ++replies; });
            // A blocking command would hold back the ones after it until its reply came, and the
            // hundred would go out one by one.
            command.SetNoBlock();
            SocketIOManager::Instance().Send(command);
        }
        while (replies < 100) Loop::Step(0.0001f);
    }
    // Counts requests, not rounds, so that the rate compares with the benchmark above: 50
    // iterations are 5000 items.
    state.SetItemsProcessed(state.iterations() * 100);
}

// A server that only sends, from the game's own thread, so that its last byte has an exact time.
class PushBench : public NetBench {
  public:
    // Logs in at the game server first, then connects the client again, this time to the fixture's
    // own acceptor.
    void SetUp(benchmark::State& state) override {
        NetBench::SetUp(state);
        SocketIOManager::Instance().Connect("127.0.0.1", acceptor_.local_endpoint().port());
        // The call blocks this thread, so the connection has to come about without a step of the
        // loop.
        client_ = std::make_unique<asio::ip::tcp::socket>(acceptor_.accept());
        NetReceiveManager::Instance().AddHandler(50002, [this](const JsonValue& push) {
            // Taken before the heroes are read, so that their reading counts for the frame but not
            // for the way to the handler.
            heard_ = Clock::now();
            for (const JsonValue& hero : push.Get("data").GetElements()) {
                benchmark::DoNotOptimize(hero.Get("level").GetInt());
            }
        });
    }
    void TearDown(benchmark::State& state) override {
        NetBench::TearDown(state);
        client_.reset();
        NetReceiveManager::Dispose();
    }

  protected:
    // The first span may cover several frames, the second is only the last of them.
    struct Times {
        Clock::duration fromLastByte;  // time from the message's last byte to its handler
        Clock::duration frame;         // time of the frame in which the handler ran
    };

    Times Push(const std::string& line) {
        // The zero time point means "not heard yet"; the loop below tests for it.
        heard_ = {};
        asio::write(*client_, asio::buffer(line));
        // The write returns once the system has taken the whole line, so this is the time of the
        // last byte.
        const auto sent = Clock::now();
        while (true) {
            const auto begin = Clock::now();
            Loop::Step(0.0001f);
            if (heard_ != Clock::time_point()) return {heard_ - sent, Clock::now() - begin};
        }
    }

    // A push with a list of heroes, about so many bytes long.
    static std::string Line(std::size_t size) {
        std::string heroes;
        // Stops at the first hero that reaches the size. For 100 that is the second: 59
        // characters, then 60 with the comma, 119 in all before the wrapper and the encoding.
        for (int id = 1; heroes.size() < size; ++id) {
            heroes += (id > 1 ? "," : "") +
                      FormatText(R"({{"heroId":{0},"level":{1},"name":"hero {0}","power":{2}}})", 100000 + id,
                                 id % 200, id * 37);
        }
        return server::EncodeLine(R"({"sc":0,"notifyList":[{"resCmd":50002,"data":[)" + heroes + "]}]}") +
               "\n";
    }

    static void Report(benchmark::State& state, Clock::duration time) {
        // The library takes manual times in seconds: 250 microseconds are reported as 0.00025.
        state.SetIterationTime(std::chrono::duration<double>(time).count());
    }

  private:
    asio::io_context io_;
    asio::ip::tcp::acceptor acceptor_{io_, {asio::ip::address_v4::loopback(), 0}};
    std::unique_ptr<asio::ip::tcp::socket> client_;
    Clock::time_point heard_;
};

BENCHMARK_DEFINE_F(PushBench, LastByteToHandler)(benchmark::State& state) {
    const std::string line = Line(static_cast<std::size_t>(state.range(0)));
    for (auto _ : state) Report(state, Push(line).fromLastByte);
}
// With a fixed count the library needs no trial runs to choose one.
BENCHMARK_REGISTER_F(PushBench, LastByteToHandler)->Arg(100)->Arg(100'000)->UseManualTime()->Iterations(1000);

BENCHMARK_DEFINE_F(PushBench, FrameOfAPush)(benchmark::State& state) {
    const std::string line = Line(static_cast<std::size_t>(state.range(0)));
    for (auto _ : state) Report(state, Push(line).frame);
}
BENCHMARK_REGISTER_F(PushBench, FrameOfAPush)->Arg(100)->Arg(100'000)->UseManualTime()->Iterations(1000);

}  // namespace
}  // namespace lordward
