#pragma once

#include <utility>
// awaitable.hpp uses std::exchange and forgets its header.
#include <boost/asio/awaitable.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <deque>
#include <functional>
#include <memory>
#include <string>

#include "server/misbehaviour.h"

namespace lordward::server {

// One client's connection. Incoming texts that end with `delimiter` go to `onText`.
class Connection : public std::enable_shared_from_this<Connection> {
  public:
    using OnText = std::function<void(const std::shared_ptr<Connection>&, const std::string& text)>;

    Connection(boost::asio::ip::tcp::socket socket, std::string delimiter, OnText onText);

    void Start();
    void Send(std::string bytes, const Misbehaviour& how = {});
    void Close();
    // Whether the client has closed the connection. Lines that it sent before can still be read.
    bool HasHungUp();

    std::string gpId;  // the player who receives pushes here

  private:
    struct Outgoing {
        std::string bytes;
        Misbehaviour how;
    };

    boost::asio::awaitable<void> Read();
    boost::asio::awaitable<void> WriteLater(Outgoing next);
    boost::asio::awaitable<void> WriteAll();
    boost::asio::awaitable<void> Write(const Outgoing& next);

    boost::asio::ip::tcp::socket socket_;
    std::string delimiter_;
    OnText onText_;
    std::deque<Outgoing> outgoing_;
};

}  // namespace lordward::server
