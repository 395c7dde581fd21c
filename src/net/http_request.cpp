/*
 * Runs every request as a coroutine on one network thread, while the main thread polls the shared
 * HttpRequest. A Call holds what is sent; Run connects, and Exchange passes the body on in pieces
 * through Arrive, from where TakeBody fetches them under the same lock. Status and error have no
 * lock: they are written before isDone_ is set, so they may be read only once IsDone gives true.
 * An exception on the way ends as status 0 with its text.
 */
#include "net/http_request.h"

#include <boost/asio/co_spawn.hpp>
#include <boost/asio/detached.hpp>
#include <boost/asio/redirect_error.hpp>
#include <boost/asio/ssl.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <boost/beast/core.hpp>
#include <boost/beast/http.hpp>
#include <boost/beast/ssl.hpp>
#include <chrono>

#include "engine/core/arrivals.h"
#include "foundation/text_format.h"
#include "net/io_thread.h"

namespace lordward {

namespace asio = boost::asio;
namespace beast = boost::beast;
namespace http = beast::http;

namespace {

// Renewed before connecting, sending, reading the header and reading each piece, so a long
// download may take more than 30 seconds in all. The TLS handshake shares the time of the
// connecting.
constexpr std::chrono::seconds timeOut{30};
// That is 33,554,432 bytes. A longer body ends the request with an error and status 0.
constexpr std::uint64_t largestBody = 32 << 20;  // a table is far smaller

std::atomic<int> running = 0;

struct Url {
    bool isSecure;
    std::string host;
    std::string port;
    std::string target;
};

// Characters that can't stand in a request line are escaped.
Url ParseUrl(std::string_view text) {
    const bool isSecure = text.starts_with("https://");
    if (!isSecure && !text.starts_with("http://")) throw std::invalid_argument("no address of a web page");
    // After the scheme, "host:8080/a b#c" gives the host "host", the port "8080" and the target
    // "/a%20b"; the part from '#' on is never sent.
    text = text.substr(0, text.find('#'));
    text.remove_prefix(text.find("://") + 3);
    const std::string_view server = text.substr(0, text.find_first_of("/?"));
    const std::string_view target = text.substr(server.size());
    const std::size_t colon = std::min(server.find(':'), server.size());
    Url url{isSecure, std::string(server.substr(0, colon)), std::string(server.substr(colon)), ""};
    if (url.host.empty()) throw std::invalid_argument("no server in the address of a web page");
    url.port = url.port.size() > 1 ? url.port.substr(1) : isSecure ? "443" : "80";
    // A query right after the host still needs a path: "host?x=1" gives the target "/?x=1".
    if (!target.starts_with('/')) url.target = "/";
    for (const char c : target) {
        const bool isPlain = c > ' ' && c < 0x7f;
        url.target += isPlain ? std::string(1, c) : FormatText("%{0:X2}", static_cast<unsigned char>(c));
    }
    return url;
}

// Made at the first secure request and shared from then on, so the trusted certificates are set up
// only once.
asio::ssl::context& SecureContext() {
    static asio::ssl::context context = [] {
        asio::ssl::context made(asio::ssl::context::tls_client);
        made.set_default_verify_paths();
        made.set_verify_mode(asio::ssl::verify_peer);
        return made;
    }();
    return context;
}

asio::awaitable<void> Connect(beast::tcp_stream& stream, const Url& url) {
    asio::ip::tcp::resolver resolver(stream.get_executor());
    const auto addresses = co_await resolver.async_resolve(url.host, url.port, asio::use_awaitable);
    stream.expires_after(timeOut);
    co_await stream.async_connect(addresses, asio::use_awaitable);
}

}  // namespace

struct HttpRequest::Call {
    http::verb verb;
    std::string url;
    std::string body;
    Headers headers;
    std::shared_ptr<HttpRequest> request = std::make_shared<HttpRequest>();

    asio::awaitable<void> Run();
    template <class Stream>
    asio::awaitable<void> Exchange(Stream& stream, const Url& address);
};

asio::awaitable<void> HttpRequest::Call::Run() {
    try {
        const Url address = ParseUrl(url);
        const auto executor = co_await asio::this_coro::executor;
        if (address.isSecure) {
            beast::ssl_stream<beast::tcp_stream> stream(executor, SecureContext());
            // Tells a server with several names which certificate to show, so it has to be set
            // before the handshake.
            SSL_set_tlsext_host_name(stream.native_handle(), address.host.c_str());
            // verify_peer checks whether the certificate is trusted; this also checks that it was
            // made for this host.
            stream.set_verify_callback(asio::ssl::host_name_verification(address.host));
            co_await Connect(stream.next_layer(), address);
            co_await stream.async_handshake(asio::ssl::stream_base::client, asio::use_awaitable);
            co_await Exchange(stream, address);
        } else {
            beast::tcp_stream stream(executor);
            co_await Connect(stream, address);
            co_await Exchange(stream, address);
        }
    } catch (const std::exception& error) {
        request->status_ = 0;
        request->error_ = error.what();
    }
    // Set after the request's other fields, as it publishes them to the main thread.
    request->isDone_ = true;
    --running;
    Arrivals::Tell();
}

template <class Stream>
asio::awaitable<void> HttpRequest::Call::Exchange(Stream& stream, const Url& address) {
    http::request<http::string_body> message(verb, address.target, 11, std::move(body));
    message.set(http::field::host, address.host + ":" + address.port);
    message.set(http::field::connection, "close");
    for (const auto& [name, value] : headers) message.insert(name, value);
    message.prepare_payload();
    auto& socket = beast::get_lowest_layer(stream);
    socket.expires_after(timeOut);
    co_await http::async_write(stream, message, asio::use_awaitable);

    beast::flat_buffer buffer;
    // With buffer_body the parser writes into the array below, so the body is handed on without
    // being collected here.
    http::response_parser<http::buffer_body> parser;
    parser.body_limit(largestBody);
    socket.expires_after(timeOut);
    co_await http::async_read_header(stream, buffer, parser, asio::use_awaitable);
    char bytes[16384];
    while (!parser.is_done()) {
        parser.get().body().data = bytes;
        parser.get().body().size = sizeof bytes;
        socket.expires_after(timeOut);
        boost::system::error_code error;
        co_await http::async_read(stream, buffer, parser, asio::redirect_error(asio::use_awaitable, error));
        // need_buffer is the usual sign that all 16384 bytes are filled. The parser leaves the
        // unused rest in size: when 6384 remain, 10000 have arrived.
        if (error && error != http::error::need_buffer) throw boost::system::system_error(error);
        request->Arrive({bytes, sizeof bytes - parser.get().body().size});
    }
    // Set only after the last piece, so a body that broke off leaves status 0 even if its header
    // said 200.
    request->status_ = static_cast<int>(parser.get().result_int());
}

std::shared_ptr<HttpRequest> HttpRequest::Get(const std::string& url, Headers headers) {
    return Send({http::verb::get, url, "", std::move(headers)});
}

std::shared_ptr<HttpRequest> HttpRequest::Post(const std::string& url, std::string body, Headers headers) {
    return Send({http::verb::post, url, std::move(body), std::move(headers)});
}

std::shared_ptr<HttpRequest> HttpRequest::Send(Call call) {
    // OpenSSL is initialised before the thread is made, so the thread ends before OpenSSL cleans up. It needs
    // that order.
    [[maybe_unused]] static const int isReady = OPENSSL_init_ssl(0, nullptr);
    static IoThread thread;
    // Taken before the call is moved away, which leaves call.request empty.
    const auto request = call.request;
    // Counted before the start, as the coroutine may finish on its own thread at once.
    ++running;
    // Run works on its Call through this, so the lambda keeps the Call alive until the coroutine
    // ends.
    asio::co_spawn(
        thread.Context(), [sent = std::make_shared<Call>(std::move(call))] { return sent->Run(); },
        asio::detached);
    return request;
}

bool HttpRequest::AwaitsAnswer() { return running > 0; }

void HttpRequest::Arrive(std::string_view bytes) {
    std::lock_guard guard(lock_);
    arrived_ += bytes;
}

std::string HttpRequest::TakeBody() {
    std::lock_guard guard(lock_);
    return std::exchange(arrived_, {});
}

// The answer is a reference and must outlive the routine; the other parameters are copies.
Routine HttpGet(std::string address, BodyReceiver receiver, HttpAnswer& answer) {
    const std::string json = "application/json; charset=UTF-8";
    const auto request = HttpRequest::Get(address, {{"accept", json}, {"content-type", json}});
    while (true) {
        // IsDone is asked before the bytes are taken: in the other order the last ones could get lost.
        const bool isDone = request->IsDone();
        const std::string bytes = request->TakeBody();
        if (!bytes.empty()) receiver(bytes);
        if (isDone) break;
        co_await NextFrame();
    }
    answer.status = request->Status();
    answer.error = request->Error();
}

}  // namespace lordward
