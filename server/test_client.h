#pragma once

#include <boost/asio/ip/tcp.hpp>
#include <string>

#include "server/json.h"
#include "server/line_codec.h"

namespace lordward::server {

// A minimal client: one connection, one line at a time.
class TestClient {
  public:
    explicit TestClient(std::uint16_t port) : stream_("127.0.0.1", std::to_string(port)) {
        if (stream_) stream_.socket().set_option(boost::asio::ip::tcp::no_delay(true));
    }

    void SendLine(const std::string& line) {
        stream_.expires_after(patience);
        stream_ << line << '\n' << std::flush;
    }

    // The next line; empty if the server has closed the connection.
    std::string ReadLine() {
        stream_.expires_after(patience);
        std::string line;
        std::getline(stream_, line);
        return line;
    }

    Json Read() {
        const std::string line = ReadLine();
        return line.empty() ? Json() : Json::parse(DecodeLine(line));
    }

    // Sends a request as the lasting connection does, and returns its operation id.
    std::string Send(int code, Json fields = Json::object(), std::string opId = RandomHex(16)) {
        fields["command"] = code;
        const Json envelope = {{"gpId", gpId},
                               {"versionCode", 1},
                               {"sign", Md5(fields.dump() + "&" + sign)},
                               {"opId", opId},
                               {"root", fields}};
        SendLine(EncodeLine(envelope.dump()));
        return opId;
    }

    Json Ask(int code, const Json& fields = Json::object()) {
        Send(code, fields);
        return Read();
    }

    std::string gpId;
    std::string sign = "lordward";

  private:
    static constexpr std::chrono::seconds patience{30};

    boost::asio::ip::tcp::iostream stream_;
};

}  // namespace lordward::server
