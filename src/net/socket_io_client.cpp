/*
 * Holds a TCP connection of text lines with coroutines that run on one thread. The public
 * functions only post an action there, together with a shared pointer to the connection. Run
 * pauses, opens a stream and writes until the stream is lost; for each stream a Read runs beside
 * it, hands the messages on and marks the pending one as answered. The two meet in stream_ and
 * pending_, and cancelling the timer changed_ wakes the writer to look at them again. A null
 * stream_ ends both loops, after which Run tries again with what is still pending.
 */
#include "net/socket_io_client.h"

#include <boost/asio/co_spawn.hpp>
#include <boost/asio/detached.hpp>
#include <boost/asio/post.hpp>
#include <boost/asio/redirect_error.hpp>
#include <boost/asio/steady_timer.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <boost/asio/write.hpp>
#include <boost/beast/core/tcp_stream.hpp>
#include <deque>
#include <optional>

#include "engine/core/log.h"
#include "foundation/qz_debug.h"
#include "net/io_thread.h"
#include "net/line_splitter.h"
#include "net/net_log.h"
#include "net/zip_utility.h"

namespace lordward {

namespace asio = boost::asio;
using asio::ip::tcp;
using Clock = std::chrono::steady_clock;

namespace {

// Limits the tries to connect and the repeats of a message, each with its own counter. It also
// sets how long a connection must hold to count as good: 4 pauses of 1000 ms, so more than 4
// seconds by default.
constexpr int retryAttempts = 4;
constexpr std::string_view heartbeatLine = "H";
constexpr std::size_t longestLoggedText = 100000;

}  // namespace

// Everything below runs on the connection's thread.
class SocketIOClient::Connection : public std::enable_shared_from_this<Connection> {
  public:
    Connection(asio::io_context& io, std::string host, int port, SocketIOEvents events,
               const SocketIOSettings& settings)
        : io_(io),
          host_(std::move(host)),
          port_(port),
          events_(std::move(events)),
          settings_(settings),
          changed_(io) {}

    asio::io_context& Context() { return io_; }

    // Gives both counters a fresh start. When Run is still going, that is all; a second Run would
    // write to the same stream and wait on the same timer. After a give-up the new Run finds the
    // old pending_ and sends it first.
    void Connect() {
        attempts_ = resends_ = 0;
        if (!std::exchange(isRunning_, true)) Spawn(&Connection::Run);
    }

    void Send(OutgoingMessage message) {
        queue_.push_back(std::move(message));
        changed_.cancel();
    }

    void StartHeartbeat() {
        isBeating_ = true;
        nextBeat_ = Clock::now() + settings_.heartbeatInterval;
        changed_.cancel();
    }

    // isClosed_ is set before the wake-up, so that Run, wherever it waits, sees it and ends
    // without calling onGiveUp.
    void Close() {
        isClosed_ = true;
        Lose("closed");
    }

  private:
    using Stream = boost::beast::tcp_stream;

    // The routines use a bare this; the shared pointer in the lambda keeps the connection alive
    // until they end, even when the client is gone.
    void Spawn(asio::awaitable<void> (Connection::*routine)()) {
        asio::co_spawn(
            io_, [self = shared_from_this(), routine] { return (*self.*routine)(); }, asio::detached);
    }

    asio::awaitable<void> Run();
    asio::awaitable<void> Pause();
    asio::awaitable<bool> Open();
    asio::awaitable<void> Read();
    asio::awaitable<void> WriteAll();
    asio::awaitable<void> WritePending();
    asio::awaitable<void> WaitForReply();
    asio::awaitable<void> Beat();
    asio::awaitable<void> WriteLine(std::string line);
    asio::awaitable<void> WaitForChange(Clock::time_point until);

    void OnLine(std::string_view line);
    void OnReply();
    void Lose(std::string_view reason);

    asio::io_context& io_;
    const std::string host_;
    const int port_;
    const SocketIOEvents events_;
    const SocketIOSettings settings_;

    std::shared_ptr<Stream> stream_;  // none while there is no connection
    asio::steady_timer changed_;      // cancelled when there may be something to do
    std::deque<OutgoingMessage> queue_;
    // Being sent, or waiting for its reply; stays when the connection is lost.
    std::optional<OutgoingMessage> pending_;
    Clock::time_point replyDue_;
    int attempts_ = 0;
    int resends_ = 0;

    bool isRunning_ = false;
    bool isClosed_ = false;
    bool wasOpen_ = false;
    bool hasHeard_ = false;  // since the connection was opened

    bool isBeating_ = false;
    bool awaitsSign_ = false;  // nothing has arrived since the last heartbeat
    Clock::time_point nextBeat_;
};

// Runs until the connection is closed, or gives up.
asio::awaitable<void> SocketIOClient::Connection::Run() {
    // With the default pause the tries start after waits of 0, 1, 2 and 3 seconds, each counted
    // from the failure before; then attempts_ is 4 and the loop ends.
    while (!isClosed_ && attempts_ < retryAttempts) {
        co_await Pause();
        ++attempts_;
        const bool isOpen = co_await Open();  // GCC 12 compiles the co_await wrongly within the condition
        if (!isOpen) continue;
        const auto opened = Clock::now();
        co_await WriteAll();
        // The first sending isn't counted, so 4 repeats mean that the message was tried five
        // times.
        if (pending_ && resends_ == retryAttempts) break;
        // A server that hangs up at once, or before it has sent anything, counts like one that can't be
        // reached.
        const bool hasLasted = Clock::now() - opened > retryAttempts * settings_.retryPause;
        // Back at 0, the next try comes without a pause. A pending message may reset the counter
        // although nothing was heard, because resends_ already bounds that case.
        if (hasLasted && (pending_ || hasHeard_)) attempts_ = 0;
    }
    isRunning_ = false;
    if (isClosed_) co_return;
    QZDebug::Log("[SocketIOClient] PopupTimeoutDialog...");
    events_.onGiveUp();
}

asio::awaitable<void> SocketIOClient::Connection::Pause() {
    const auto until = Clock::now() + attempts_ * settings_.retryPause;
    while (!isClosed_ && Clock::now() < until) co_await WaitForChange(until);
}

asio::awaitable<bool> SocketIOClient::Connection::Open() {
    const std::string address = host_ + ":" + std::to_string(port_);
    QZDebug::Log("[SocketIOClient] Connect " + address + " ...");
    try {
        tcp::resolver resolver(io_);
        const auto addresses =
            co_await resolver.async_resolve(host_, std::to_string(port_), asio::use_awaitable);
        const auto stream = std::make_shared<Stream>(io_);
        stream->expires_after(settings_.timeOut);
        co_await stream->async_connect(addresses, asio::use_awaitable);
        // Close may have run during the connecting; it found no stream_ to close, so the new
        // stream must be dropped here.
        if (isClosed_) co_return false;
        stream_ = stream;
    } catch (const std::exception& error) {
        QZDebug::Log(std::string("[SocketIOClient] Connect threw an exception...") + error.what());
        co_return false;
    }
    QZDebug::Log("[SocketIOClient] Connect " + address + " ...Success");
    hasHeard_ = awaitsSign_ = false;
    nextBeat_ = Clock::now() + settings_.heartbeatInterval;
    Spawn(&Connection::Read);
    if (std::exchange(wasOpen_, true)) events_.onReopened();
    co_return true;
}

asio::awaitable<void> SocketIOClient::Connection::Read() {
    // The copy keeps the stream alive during the read and shows by comparison whether the
    // connection has been lost or replaced meanwhile.
    const auto stream = stream_;
    if (!stream) co_return;  // the connection was lost before this began
    LineSplitter lines;
    char bytes[16384];
    std::string reason;
    try {
        while (stream == stream_) {
            // Open and WriteLine set a time limit on the stream that would hold for the next read
            // too, yet an idle server may stay silent for long.
            stream->expires_never();
            const std::size_t size =
                co_await stream->async_read_some(asio::buffer(bytes), asio::use_awaitable);
            lines.Add({bytes, size}, [&](std::string_view line) {
                if (stream == stream_) OnLine(line);
            });
            // Over a slow line a long reply takes its time: the time-out starts again with each part.
            if (lines.IsWithinLine()) replyDue_ = Clock::now() + settings_.timeOut;
        }
    } catch (const std::exception& error) {
        reason = error.what();
    }
    // A reader that ends late must not close the connection that has replaced its own.
    if (stream == stream_) Lose(reason);
}

void SocketIOClient::Connection::OnLine(std::string_view line) {
    hasHeard_ = true;
    awaitsSign_ = false;
    try {
        IncomingMessage message = IncomingMessage::Read(line);
        const bool isReply = pending_ && message.opId == pending_->opId;
        events_.onMessage(std::move(message));
        if (isReply) OnReply();
    } catch (const DamagedLine&) {
        // Leaves the loop in Read, whereas the other errors cost just this line.
        throw;
    } catch (const std::exception& error) {
        Log::Exception(std::string("[MessageFactory] Deserialize Message Error:") + error.what());
    }
}

void SocketIOClient::Connection::OnReply() {
    pending_.reset();
    resends_ = 0;
    changed_.cancel();
}

// Writes the queued messages. Ends when the connection is lost.
asio::awaitable<void> SocketIOClient::Connection::WriteAll() {
    while (stream_) {
        if (pending_ || !queue_.empty()) {
            co_await WritePending();
        } else if (isBeating_ && Clock::now() >= nextBeat_) {
            co_await Beat();
        } else {
            co_await WaitForChange(isBeating_ ? nextBeat_ : Clock::time_point::max());
        }
    }
}

asio::awaitable<void> SocketIOClient::Connection::WritePending() {
    if (pending_) {
        ++resends_;
    } else {
        pending_ = std::move(queue_.front());
        queue_.pop_front();
    }
    LogTraffic("[SocketIOClient] Send:", pending_->text, longestLoggedText);
    co_await WriteLine(ZipUtility::Zip(pending_->text));
    // During the write the connection may have been lost, which keeps pending_ for a repeat, or
    // the reply may have come already, which cleared it.
    if (!stream_ || !pending_) co_return;
    if (pending_->isBlock) {
        co_await WaitForReply();
    } else {
        // Written counts as done: if the connection breaks after this, the message isn't sent
        // again.
        pending_.reset();
    }
}

asio::awaitable<void> SocketIOClient::Connection::WaitForReply() {
    replyDue_ = Clock::now() + settings_.timeOut;
    while (pending_ && stream_ && Clock::now() < replyDue_) co_await WaitForChange(replyDue_);
    if (pending_ && stream_) Lose("Block receive message timeout");
}

// Sends heartbeats. A server that has sent nothing between two of them is taken for gone.
asio::awaitable<void> SocketIOClient::Connection::Beat() {
    // With the default interval a heartbeat goes out at 30 s; if no line has come by 60 s, the
    // flag is still set and the connection is dropped.
    if (std::exchange(awaitsSign_, true)) {
        Lose("no sign of the server");
        co_return;
    }
    nextBeat_ = Clock::now() + settings_.heartbeatInterval;
    co_await WriteLine(std::string(heartbeatLine));
}

// The line is taken by value because the coroutine has to own the bytes until the write ends. A
// failure comes back as a code, since no caller here catches exceptions.
asio::awaitable<void> SocketIOClient::Connection::WriteLine(std::string line) {
    const auto stream = stream_;
    line += '\n';
    stream->expires_after(settings_.timeOut);
    boost::system::error_code error;
    co_await asio::async_write(*stream, asio::buffer(line), asio::redirect_error(asio::use_awaitable, error));
    if (error && stream == stream_) Lose(error.message());
}

// Waits until a change cancels the timer. No change gets lost, because all of this runs on one thread.
asio::awaitable<void> SocketIOClient::Connection::WaitForChange(Clock::time_point until) {
    boost::system::error_code ignored;
    changed_.expires_at(until);
    co_await changed_.async_wait(asio::redirect_error(asio::use_awaitable, ignored));
}

// Closing makes a read or write under way end with an error. There may be no stream, as when Close
// comes during a pause.
void SocketIOClient::Connection::Lose(std::string_view reason) {
    if (stream_) stream_->close();
    stream_ = nullptr;
    changed_.cancel();
    QZDebug::Log("[SocketIOClient] TimeoutHandler... " + std::string(reason));
}

SocketIOClient::SocketIOClient(IoThread& thread, std::string host, int port, SocketIOEvents events,
                               const SocketIOSettings& settings)
    : connection_(std::make_shared<Connection>(thread.Context(), std::move(host), port, std::move(events),
                                               settings)) {}

// The posted action shares the connection, so it is closed on its own thread after this returns;
// events may still be called until then.
SocketIOClient::~SocketIOClient() {
    Post([](Connection& connection) { connection.Close(); });
}

template <class Action>
void SocketIOClient::Post(Action action) {
    asio::post(connection_->Context(),
               [connection = connection_, action = std::move(action)]() mutable { action(*connection); });
}

void SocketIOClient::Connect() {
    Post([](Connection& connection) { connection.Connect(); });
}

void SocketIOClient::Send(OutgoingMessage message) {
    Post([message = std::move(message)](Connection& connection) mutable {
        connection.Send(std::move(message));
    });
}

void SocketIOClient::StartHeartbeat() {
    Post([](Connection& connection) { connection.StartHeartbeat(); });
}

}  // namespace lordward
