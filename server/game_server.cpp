/*
 * Runs the game's server on a thread of its own and lets other threads steer it. Three loopback
 * ports take the players' lines, the balancer's lines and HTTP requests for table files. A line
 * goes through OnLine to the Dispatcher, Deliver sends the answer, possibly spoilt by a
 * misbehaviour that was asked for, and SendNews then passes on pushes and starts timers for later
 * events. The world, the connections and the misbehaviours have no lock: public methods that
 * change them while the server runs go through Run, which puts the work on the server's thread.
 */
#include "server/game_server.h"

#include <boost/asio/co_spawn.hpp>
#include <boost/asio/detached.hpp>
#include <boost/asio/io_context.hpp>
#include <boost/asio/post.hpp>
#include <boost/asio/steady_timer.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <future>
#include <iostream>
#include <map>
#include <thread>
#include <utility>

#include "server/arena_ladder.h"
#include "server/connection.h"
#include "server/dispatcher.h"
#include "server/guilds.h"
#include "server/line_codec.h"
#include "server/new_player.h"
#include "server/peak/bracket.h"
#include "server/table_files.h"
#include "server/team_rooms.h"

namespace lordward::server {

namespace asio = boost::asio;
using asio::ip::tcp;

class GameServer::Impl {
  public:
    explicit Impl(Options options);
    // Joins the thread before the members go; destroying a std::thread that is still joinable
    // would end the program.
    ~Impl() { Stop(); }

    void Start();
    void Stop();
    void Run(std::function<void()> action);
    // Sends a line to one player, or to all of them without a gpId.
    void SendToPlayers(const std::string& line, const std::string& gpId = "");
    void Release();

    World world;
    std::map<int, Misbehaviour> misbehaviours;
    std::vector<int> requests;

  private:
    using Client = std::shared_ptr<Connection>;

    void Reserve(std::uint16_t& port);
    void Listen(asio::io_context& io, std::uint16_t port, const std::string& delimiter,
                const Connection::OnText& onText);
    asio::awaitable<void> Accept(tcp::acceptor acceptor, std::string delimiter, Connection::OnText onText);

    void OnLine(const Client& client, const std::string& line, bool isBalancer);
    void OnHttp(const Client& client, const std::string& head);
    std::vector<Client> ClientsOf(const std::string& gpId) const;
    void Seat(const Client& client, const std::string& gpId);
    void SendNews();
    asio::awaitable<void> Await(World::Event event);
    Misbehaviour TakeMisbehaviour(int code);
    void Deliver(const Client& client, const std::string& answer, const Misbehaviour& how);

    struct Held {
        std::weak_ptr<Connection> client;
        std::string answer;
    };

    Dispatcher dispatcher_{world};
    std::vector<Held> held_;
    std::vector<std::weak_ptr<Connection>> clients_;
    // Stands before `reserved_`, so that it is destroyed after the sockets that use it.
    asio::io_context reservations_;
    std::vector<tcp::socket> reserved_;
    std::unique_ptr<asio::io_context> io_;
    std::thread thread_;
};

GameServer::Impl::Impl(Options options) : world(std::move(options)) {
    // A player who goes back to the login keeps his connection, but no longer counts as connected.
    world.isConnected = [this](const std::string& gpId) {
        const Json* player = world.Player(gpId);
        return player && player->at("isAtLogin") == false && !ClientsOf(gpId).empty();
    };
    for (auto& [gpId, player] : world.players) CompletePlayer(world, player);
    SettleArena(world);
    ShareGuilds(world);
    SharePeakFinals(world);
}

void GameServer::Impl::Start() {
    if (io_) return;
    Options& options = world.options;
    // Ports are reserved at the first start only; a start after a stop gets the same numbers
    // again.
    if (reserved_.empty()) {
        for (std::uint16_t* port : {&options.port, &options.balancerPort, &options.httpPort}) Reserve(*port);
    }
    // Stays local until all three ports listen. If one of them can't, the exception leaves `io_`
    // empty, and the server still counts as stopped.
    auto io = std::make_unique<asio::io_context>(1);
    Listen(*io, options.port, "\n",
           [this](const Client& client, const std::string& line) { OnLine(client, line, false); });
    Listen(*io, options.balancerPort, "\n",
           [this](const Client& client, const std::string& line) { OnLine(client, line, true); });
    Listen(*io, options.httpPort, "\r\n\r\n",
           [this](const Client& client, const std::string& head) { OnHttp(client, head); });
    io_ = std::move(io);
    // SendNews needs `io_` for its timers. Both calls come before the thread exists, so they have
    // the world to themselves.
    ResumeRooms(world);
    SendNews();
    thread_ = std::thread([this] { io_->run(); });
}

void GameServer::Impl::Stop() {
    if (!io_) return;
    // A handler that is running still comes to its end before the join returns. Events that wait
    // in Await are dropped together with `io_` and don't happen.
    io_->stop();
    thread_.join();
    io_.reset();  // ends all connections
}

// Binds the port without listening: while the server is down no other program gets the port, and clients are
// refused.
void GameServer::Impl::Reserve(std::uint16_t& port) {
    tcp::socket& socket = reserved_.emplace_back(reservations_, tcp::v4());
    // Lets the acceptor in Listen bind the same port later, while this socket keeps it.
    socket.set_option(tcp::socket::reuse_address(true));
    socket.bind({asio::ip::address_v4::loopback(), port});
    // With port 0 the system picks a free one; the number goes back into the options, where Listen
    // and Port() find it.
    port = socket.local_endpoint().port();
}

void GameServer::Impl::Listen(asio::io_context& io, std::uint16_t port, const std::string& delimiter,
                              const Connection::OnText& onText) {
    tcp::acceptor acceptor(io, {asio::ip::address_v4::loopback(), port});
    asio::co_spawn(io, Accept(std::move(acceptor), delimiter, onText), asio::detached);
}

asio::awaitable<void> GameServer::Impl::Accept(tcp::acceptor acceptor, std::string delimiter,
                                               Connection::OnText onText) {
    asio::steady_timer pause(acceptor.get_executor());
    while (true) {
        try {
            tcp::socket socket = co_await acceptor.async_accept(asio::use_awaitable);
            const auto client = std::make_shared<Connection>(std::move(socket), delimiter, onText);
            // The list holds weak pointers, so ended connections leave empty entries, which would
            // pile up.
            std::erase_if(clients_, [](const auto& old) { return old.expired(); });
            clients_.push_back(client);
            client->Start();
            continue;
        } catch (const std::exception& error) {
            std::cerr << "Nobody can connect now: " << error.what() << std::endl;
        }
        // With too many connections open, the server tries again a little later, when some may have closed.
        pause.expires_after(std::chrono::milliseconds(200));
        // Stands outside the handler above because C++ allows no co_await in a catch block;
        // `continue` skips it after a success.
        co_await pause.async_wait(asio::use_awaitable);
    }
}

// Runs `action` on the server's thread, between two requests, and waits for its end.
void GameServer::Impl::Run(std::function<void()> action) {
    // While the server is stopped, the caller's thread does the work itself. Otherwise the future
    // also brings an exception of `action` back to the caller. An action must not call Run again,
    // for example through Push: the server's thread would wait for itself.
    if (!io_) return action();
    std::packaged_task<void()> task(std::move(action));
    std::future<void> done = task.get_future();
    asio::post(*io_, std::move(task));
    done.get();
}

Misbehaviour GameServer::Impl::TakeMisbehaviour(int code) {
    const auto found = misbehaviours.find(code);
    if (found == misbehaviours.end()) return {};
    Misbehaviour how = found->second;
    // With `times` at 2, the first call leaves 1 and the second 0, which removes the entry; a
    // `times` of 0 doesn't run out. The copy made above outlives the removal.
    if (how.times > 0 && --found->second.times == 0) misbehaviours.erase(found);
    return how;
}

void GameServer::Impl::Deliver(const Client& client, const std::string& answer, const Misbehaviour& how) {
    if (how.held) return held_.push_back({client, answer});
    for (int copy = 0; copy < how.copies; ++copy) {
        client->Send(how.garbage.empty() ? answer : how.garbage, how);
    }
}

// Throws if the line can't be read, which ends the connection.
void GameServer::Impl::OnLine(const Client& client, const std::string& line, bool isBalancer) {
    // The bare heartbeat is neither decoded nor noted in `requests`.
    if (line == "H") return Deliver(client, EncodeLine("R") + "\n", TakeMisbehaviour(heartbeat));

    Envelope request = ReadEnvelope(DecodeLine(line), world.options.cryptSign);
    requests.push_back(request.code);
    // Taken only after the line could be read, so a broken line uses up none.
    const Misbehaviour how = TakeMisbehaviour(request.code);
    // A forced status takes the place of the dispatcher's work, so the request changes nothing in
    // the world.
    const std::string answer =
        how.status != 0 ? RefusalText(how.status, request.opId) : dispatcher_.Answer(request, isBalancer);
    // Comes after Answer, which sets the player at a login, and before SendNews, so that this
    // connection already gets the pushes.
    if (request.lasting && request.isSigned) Seat(client, request.gpId);
    Deliver(client, EncodeLine(answer) + "\n", how);
    SendNews();
}

// Makes this the player's connection. A second device of the same player ends the first one's game with a
// notice. A connection that the client has closed already is ignored: the client has connected anew, and its
// old requests are only read now.
void GameServer::Impl::Seat(const Client& client, const std::string& gpId) {
    if (client->gpId == gpId || client->HasHungUp()) return;
    client->gpId = gpId;
    if (gpId.empty()) return;
    for (const Client& other : ClientsOf(gpId)) {
        // ClientsOf finds this connection too, since it has its gpId by now.
        if (other == client) continue;
        other->gpId.clear();
        other->Send(EncodeLine(Json{{"sc", LoggedInElsewhere}}.dump()) + "\n");
    }
}

// Sends the pushes that requests have caused, and starts the timers for events that come later.
void GameServer::Impl::SendNews() {
    constexpr double patience = 20;  // longer waits aren't shortened even with `hurries`
    // An event may put further ones into `later`, so the list is taken out before the walk and
    // looked at again afterwards. With `hurries`, an event due in 19 seconds happens at once, and
    // one due in 20 waits. The news goes last and so includes what hurried events caused.
    while (!world.later.empty()) {
        for (World::Event& event : std::exchange(world.later, {})) {
            if (world.options.hurries && event.seconds < patience) {
                event.happen(world);
            } else {
                asio::co_spawn(*io_, Await(std::move(event)), asio::detached);
            }
        }
    }
    for (const auto& [gpId, reply] : std::exchange(world.news, {})) {
        SendToPlayers(EncodeLine(reply.dump()), gpId);
    }
}

asio::awaitable<void> GameServer::Impl::Await(World::Event event) {
    asio::steady_timer timer(*io_, std::chrono::duration_cast<std::chrono::milliseconds>(
                                       std::chrono::duration<double>(event.seconds)));
    co_await timer.async_wait(asio::use_awaitable);
    event.happen(world);
    world.Save();
    SendNews();
}

void GameServer::Impl::OnHttp(const Client& client, const std::string& head) {
    Misbehaviour how = TakeMisbehaviour(tableFile);
    const std::string answer = AnswerHttp(head, world.options.tables, how.status);
    // Where the misbehaviour sets no `closeAfter`, the limit is the length of the whole answer.
    if (!how.closeAfter) how.closeAfter = answer.size();
    Deliver(client, answer, how);
}

// The connections of one player, or of all players without a gpId.
std::vector<GameServer::Impl::Client> GameServer::Impl::ClientsOf(const std::string& gpId) const {
    std::vector<Client> clients;
    for (const auto& weak : clients_) {
        const Client client = weak.lock();
        // Connections without a player are left out, even when all are asked for.
        if (!client || client->gpId.empty()) continue;
        if (gpId.empty() || client->gpId == gpId) clients.push_back(client);
    }
    return clients;
}

void GameServer::Impl::SendToPlayers(const std::string& line, const std::string& gpId) {
    for (const Client& client : ClientsOf(gpId)) client->Send(line + "\n");
}

void GameServer::Impl::Release() {
    // Ends the holding for further answers too, not just for those already kept. An answer whose
    // connection has ended meanwhile is dropped.
    std::erase_if(misbehaviours, [](const auto& entry) { return entry.second.held; });
    for (const Held& held : std::exchange(held_, {})) {
        if (const Client client = held.client.lock()) client->Send(held.answer);
    }
}

GameServer::GameServer(Options options) : impl_(std::make_unique<Impl>(std::move(options))) {}
GameServer::~GameServer() = default;

void GameServer::Start() { impl_->Start(); }
void GameServer::Stop() { impl_->Stop(); }

std::uint16_t GameServer::Port() const { return impl_->world.options.port; }
std::uint16_t GameServer::BalancerPort() const { return impl_->world.options.balancerPort; }
std::uint16_t GameServer::HttpPort() const { return impl_->world.options.httpPort; }

void GameServer::Misbehave(int code, const Misbehaviour& how) {
    // Capturing by reference is enough, because Run returns only after the action has ended. A
    // second call for the same code replaces the first.
    impl_->Run([&] { impl_->misbehaviours[code] = how; });
}

void GameServer::Behave() {
    // Answers that are already held stay so until Release.
    impl_->Run([&] { impl_->misbehaviours.clear(); });
}

void GameServer::Release() {
    impl_->Run([&] { impl_->Release(); });
}

void GameServer::SetMaintenance(bool on) {
    // The Dispatcher then refuses the game's requests but still handles the balancer's.
    impl_->Run([&] { impl_->world.maintenance = on; });
}

void GameServer::Push(int code, const Json& data) {
    const Json entry = {{"resCmd", code}, {"data", data}};
    PushLine(EncodeLine(Json{{"sc", 0}, {"notifyList", Json::array({entry})}}.dump()));
}

void GameServer::PushLine(const std::string& line) {
    impl_->Run([&] { impl_->SendToPlayers(line); });
}

void GameServer::Edit(const std::function<void(World&)>& edit) {
    // Change and saving are one action, so no request comes between them. If `edit` throws, the
    // saving is skipped and the caller gets the exception.
    impl_->Run([&] {
        edit(impl_->world);
        impl_->world.Save();
    });
}

std::vector<int> GameServer::Requests() {
    std::vector<int> requests;
    // Copied on the server's thread, since OnLine may be adding to the list.
    impl_->Run([&] { requests = impl_->requests; });
    return requests;
}

}  // namespace lordward::server
