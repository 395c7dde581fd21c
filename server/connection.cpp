/*
 * Carries delimited text over one socket and can spoil what it sends as a Misbehaviour asks. Read
 * hands each received text to the callback, while Send starts a coroutine that waits out the delay
 * and then queues the bytes. The queue lets one coroutine write at a time. The coroutines hold a
 * shared pointer to the connection, so it must be owned by one before Start or Send is called.
 */
#include "server/connection.h"

#include <poll.h>

#include <algorithm>
#include <boost/asio/co_spawn.hpp>
#include <boost/asio/detached.hpp>
#include <boost/asio/read_until.hpp>
#include <boost/asio/steady_timer.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <boost/asio/write.hpp>
#include <utility>

#include "server/line_codec.h"

namespace lordward::server {

namespace asio = boost::asio;

namespace {

constexpr std::chrono::milliseconds betweenPieces{2};

asio::awaitable<void> Wait(std::chrono::milliseconds time) {
    asio::steady_timer timer(co_await asio::this_coro::executor, time);
    co_await timer.async_wait(asio::use_awaitable);
}

}  // namespace

Connection::Connection(asio::ip::tcp::socket socket, std::string delimiter, OnText onText)
    : socket_(std::move(socket)), delimiter_(std::move(delimiter)), onText_(std::move(onText)) {
    // Otherwise the system might join small pieces before sending them.
    socket_.set_option(asio::ip::tcp::no_delay(true));
}

void Connection::Start() {
    asio::co_spawn(
        socket_.get_executor(), [self = shared_from_this()] { return self->Read(); }, asio::detached);
}

void Connection::Close() {
    boost::system::error_code ignored;
    socket_.close(ignored);
}

bool Connection::HasHungUp() {
    if (!socket_.is_open()) return true;
    pollfd peer{.fd = socket_.native_handle(), .events = POLLRDHUP, .revents = 0};
    // With no time to wait, this returns at once; errors on the socket count as hung up, too.
    return poll(&peer, 1, 0) != 0;
}

asio::awaitable<void> Connection::Read() {
    std::string buffer;
    try {
        while (true) {
            const std::size_t size = co_await asio::async_read_until(
                socket_, asio::dynamic_buffer(buffer, longestLine), delimiter_, asio::use_awaitable);
            const std::string text = buffer.substr(0, size - delimiter_.size());
            // The read may have fetched more than one text; the rest stays for the next round.
            buffer.erase(0, size);
            onText_(shared_from_this(), text);
        }
    } catch (const std::exception&) {  // the client has gone, or sent a broken line
        Close();
    }
}

void Connection::Send(std::string bytes, const Misbehaviour& how) {
    asio::co_spawn(
        socket_.get_executor(),
        [self = shared_from_this(), next = Outgoing{std::move(bytes), how}]() mutable {
            return self->WriteLater(std::move(next));
        },
        asio::detached);
}

asio::awaitable<void> Connection::WriteLater(Outgoing next) {
    // Waits before queueing, so a delayed answer doesn't hold up others and may be overtaken.
    if (next.how.delay.count() > 0) co_await Wait(next.how.delay);
    outgoing_.push_back(std::move(next));
    // Whoever finds the queue empty writes until it is empty again; others just leave their bytes
    // there. An entry is removed after it is written, so the queue isn't empty during a write.
    if (outgoing_.size() == 1) co_await WriteAll();
}

asio::awaitable<void> Connection::WriteAll() {
    try {
        for (; !outgoing_.empty(); outgoing_.pop_front()) co_await Write(outgoing_.front());
    } catch (const std::exception&) {
        outgoing_.clear();
        Close();
    }
}

asio::awaitable<void> Connection::Write(const Outgoing& next) {
    // Of 10 bytes with closeAfter 4 and piece 3, this sends 3, then 1, and closes. A closeAfter
    // beyond the end sends everything first.
    const std::size_t size = std::min(next.how.closeAfter.value_or(next.bytes.size()), next.bytes.size());
    const std::size_t piece = next.how.piece > 0 ? next.how.piece : std::max<std::size_t>(size, 1);
    for (std::size_t sent = 0; sent < size; sent += piece) {
        if (sent > 0) co_await Wait(betweenPieces);
        co_await asio::async_write(socket_,
                                   asio::buffer(next.bytes.data() + sent, std::min(piece, size - sent)),
                                   asio::use_awaitable);
    }
    if (next.how.closeAfter) Close();
}

}  // namespace lordward::server
