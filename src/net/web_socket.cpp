/*
 * Runs each connection as a coroutine on one shared network thread and reports to the main thread
 * through Loom. Open starts Run, which lets Talk connect and read until an error ends it, and then
 * queues onClosed. Send and the destructor only post work to the network thread, where a second
 * coroutine, WriteAll, empties the queue of outgoing texts. The Line is shared by the WebSocket
 * and the running coroutines, so it outlives whichever of them ends first.
 */
#include "net/web_socket.h"

#include <atomic>
#include <boost/asio/co_spawn.hpp>
#include <boost/asio/detached.hpp>
#include <boost/asio/post.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <boost/beast/core.hpp>
#include <boost/beast/websocket.hpp>
#include <deque>

#include "foundation/loom.h"
#include "net/io_thread.h"

namespace lordward {

namespace asio = boost::asio;
namespace beast = boost::beast;

// The part that both threads hold. All but the flag belongs to the sockets' thread.
struct WebSocket::Line : std::enable_shared_from_this<Line> {
    Line(asio::io_context& io, std::string host, int port, std::string path, Events events)
        : socket(io), host(std::move(host)), port(port), path(std::move(path)), events(std::move(events)) {}

    asio::awaitable<void> Run();
    asio::awaitable<void> Talk();
    asio::awaitable<void> WriteAll();
    void Write(std::string text);

    beast::websocket::stream<beast::tcp_stream> socket;
    std::string host;
    int port;
    std::string path;
    Events events;
    std::deque<std::string> outgoing;
    std::atomic<bool> isOpen = false;
};

asio::awaitable<void> WebSocket::Line::Run() {
    std::string why;
    try {
        co_await Talk();
    } catch (const std::exception& error) {
        why = error.what();
    }
    // Cleared before onClosed is queued, so a Send from inside that callback already returns
    // false.
    isOpen = false;
    Loom::QueueOnMainThread([hear = events.onClosed, why] { hear(why); });
}

// The loop has no normal end: a close by either side makes async_read throw, and Run takes the
// reason from that exception.
asio::awaitable<void> WebSocket::Line::Talk() {
    asio::ip::tcp::resolver resolver(socket.get_executor());
    const auto addresses = co_await resolver.async_resolve(host, std::to_string(port), asio::use_awaitable);
    co_await beast::get_lowest_layer(socket).async_connect(addresses, asio::use_awaitable);
    co_await socket.async_handshake(host + ":" + std::to_string(port), path, asio::use_awaitable);
    // Set before onOpen is queued, so the callback can send at once.
    isOpen = true;
    Loom::QueueOnMainThread([hear = events.onOpen] { hear(); });
    while (true) {
        beast::flat_buffer buffer;
        co_await socket.async_read(buffer, asio::use_awaitable);
        Loom::QueueOnMainThread(
            [hear = events.onText, text = beast::buffers_to_string(buffer.data())] { hear(text); });
    }
}

void WebSocket::Line::Write(std::string text) {
    outgoing.push_back(std::move(text));
    // The text being written stays at the front until it is done, so a size above 1 means that
    // WriteAll is running and will reach this one too. With "a", "b" and "c" in a row, only "a"
    // starts a coroutine. A second one would break Beast's rule of one async_write at a time.
    if (outgoing.size() > 1) return;
    asio::co_spawn(
        socket.get_executor(), [self = shared_from_this()] { return self->WriteAll(); }, asio::detached);
}

asio::awaitable<void> WebSocket::Line::WriteAll() {
    try {
        for (; !outgoing.empty(); outgoing.pop_front()) {
            // The buffer only points into the front string. Adding to the end of a deque leaves
            // that string in place, and it is popped after the write has finished.
            co_await socket.async_write(asio::buffer(outgoing.front()), asio::use_awaitable);
        }
    } catch (const std::exception&) {  // the reading coroutine gets the same error and handles it
        outgoing.clear();
    }
}

std::unique_ptr<WebSocket> WebSocket::Open(const std::string& host, int port, const std::string& path,
                                           Events events) {
    // Created at the first Open and used by all connections.
    static IoThread thread;
    const auto line = std::make_shared<Line>(thread.Context(), host, port, path, std::move(events));
    // The lambda holds the Line for as long as the coroutine runs, even if the WebSocket is gone
    // by then.
    asio::co_spawn(
        thread.Context(), [line] { return line->Run(); }, asio::detached);
    return std::unique_ptr<WebSocket>(new WebSocket(line));
}

WebSocket::~WebSocket() {
    // The socket may only be touched on its own thread, so closing is posted. It makes the pending
    // read fail, which ends Run and releases its hold on the Line.
    asio::post(line_->socket.get_executor(),
               [line = line_] { beast::get_lowest_layer(line->socket).close(); });
}

bool WebSocket::Send(const std::string& text) {
    if (!line_->isOpen) return false;
    // True means that the text was handed over, not that it has arrived: the connection can still
    // break before the write.
    asio::post(line_->socket.get_executor(), [line = line_, text] { line->Write(text); });
    return true;
}

}  // namespace lordward
