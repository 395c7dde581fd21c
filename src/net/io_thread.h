// A thread that waits for sockets. Its code must never touch the game's state: it hands its results to the
// main thread.
#pragma once

#include <memory>
#include <thread>

namespace boost::asio {
class io_context;
}

namespace lordward {

class IoThread {
  public:
    IoThread();
    // Ends all work that is still running.
    ~IoThread();

    boost::asio::io_context& Context() { return *context_; }

  private:
    std::unique_ptr<boost::asio::io_context> context_;
    std::thread thread_;
};

}  // namespace lordward
