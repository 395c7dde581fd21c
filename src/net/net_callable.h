// One exchange on the short channel: a connection of its own, one line out, one line in.
#pragma once

#include <chrono>
#include <memory>
#include <string>
#include <utility>

namespace boost::asio {
class io_context;
}

namespace lordward {

struct PinponTimeOuts {
    std::chrono::milliseconds connect{15000};
    std::chrono::milliseconds exchange{30000};  // the longest time for the request, and for its reply
};

struct NetRequest {
    std::string ip;
    int port = 0;
    int code = 0;
    std::string body;
    PinponTimeOuts timeOuts;
};

class NetCallable {
  public:
    explicit NetCallable(NetRequest request);
    ~NetCallable();

    // Waits for the reply and returns its text. Any failure raises an error.
    std::string Call();
    // Makes the call fail now, or as soon as it starts. Any thread may call this.
    void Cancel();

  private:
    const NetRequest request_;
    const std::unique_ptr<boost::asio::io_context> io_;
};

}  // namespace lordward
