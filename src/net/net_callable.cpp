/*
 * Makes one request over a fresh connection while the calling thread waits. Call runs the
 * coroutine Exchange on the object's own io_context; Exchange connects, writes the zipped body as
 * a line and unzips the line that ReadLine collects. An error on the way ends the coroutine,
 * reaches the completion handler and is thrown again from Call.
 */
#include "net/net_callable.h"

#include <boost/asio/co_spawn.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <boost/asio/write.hpp>
#include <boost/beast/core/tcp_stream.hpp>
#include <optional>

#include "foundation/qz_debug.h"
#include "net/line_splitter.h"
#include "net/net_log.h"
#include "net/zip_utility.h"

namespace lordward {

namespace asio = boost::asio;

namespace {

constexpr std::size_t longestLoggedText = 10000;

asio::awaitable<std::string> ReadLine(boost::beast::tcp_stream& stream) {
    LineSplitter lines;
    std::optional<std::string> first;
    char bytes[16384];
    while (!first) {
        const std::size_t size = co_await stream.async_read_some(asio::buffer(bytes), asio::use_awaitable);
        lines.Add({bytes, size}, [&](std::string_view line) {
            // One read may complete several lines; the first is the reply and the others are
            // dropped.
            if (!first) first = line;
        });
    }
    co_return *first;
}

asio::awaitable<std::string> Exchange(const NetRequest& request) {
    const auto executor = co_await asio::this_coro::executor;
    asio::ip::tcp::resolver resolver(executor);
    const auto addresses =
        co_await resolver.async_resolve(request.ip, std::to_string(request.port), asio::use_awaitable);
    boost::beast::tcp_stream stream(executor);
    stream.expires_after(request.timeOuts.connect);
    co_await stream.async_connect(addresses, asio::use_awaitable);

    stream.expires_after(request.timeOuts.exchange);
    const std::string line = ZipUtility::Zip(request.body) + "\n";
    co_await asio::async_write(stream, asio::buffer(line), asio::use_awaitable);
    // Replaces the deadline of the write. By default connecting gets 15 seconds, the write 30 and
    // the whole reply another 30, however many reads it takes.
    stream.expires_after(request.timeOuts.exchange);
    co_return ZipUtility::UnZip(co_await ReadLine(stream));
}

}  // namespace

NetCallable::NetCallable(NetRequest request)
    : request_(std::move(request)), io_(std::make_unique<asio::io_context>(1)) {}

// Defined here because unique_ptr needs the complete io_context to delete it.
NetCallable::~NetCallable() = default;

std::string NetCallable::Call() {
    const std::string code = std::to_string(request_.code);
    QZDebug::Log("[SocketPinponClient] Connect " + request_.ip + ":" + std::to_string(request_.port) +
                 " Code:" + code);
    LogTraffic("[SocketPinponClient] Send Code:" + code + " Body:", request_.body, longestLoggedText);

    // Remains if Cancel stops the context before the coroutine ends, as the handler below then
    // doesn't run. Success overwrites it with null.
    std::exception_ptr error = std::make_exception_ptr(std::runtime_error("cancelled"));
    std::string reply;
    asio::co_spawn(*io_, Exchange(request_), [&](std::exception_ptr raised, std::string read) {
        error = raised;
        reply = std::move(read);
    });
    io_->run();
    if (error) std::rethrow_exception(error);

    LogTraffic("[SocketPinponClient] Recv Code:" + code + " Body:", reply, longestLoggedText);
    return reply;
}

void NetCallable::Cancel() { io_->stop(); }

}  // namespace lordward
