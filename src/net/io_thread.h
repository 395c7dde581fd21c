// A thread that waits for sockets. What runs on it must never touch the game's state: it hands that to the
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
    // Ends whatever is still on its way.
    ~IoThread();

    boost::asio::io_context& Context() { return *context_; }

  private:
    std::unique_ptr<boost::asio::io_context> context_;
    std::thread thread_;
};

}  // namespace lordward
