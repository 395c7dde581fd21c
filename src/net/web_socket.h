// A connection for texts to a program that speaks WebSocket:
//
//     socket_ = WebSocket::Open("localhost", port, "/websocket/" + id, {.onText = Bind<&Hall::OnText>(this)});
//     socket_->Send(message);
//
// The callbacks run on the main thread. The connection ends when nothing holds it any more.
#pragma once

#include <memory>
#include <string>

#include "foundation/system_delegate.h"

namespace lordward {

class WebSocket {
  public:
    struct Events {
        SystemDelegate::VoidDelegate onOpen = nullptr;
        SystemDelegate::StringDelegate onText = nullptr;
        // Called when the connection was closed or refused, with the reason.
        SystemDelegate::StringDelegate onClosed = nullptr;
    };
    static std::unique_ptr<WebSocket> Open(const std::string& host, int port, const std::string& path,
                                           Events events);
    ~WebSocket();

    // False, and nothing is sent, when the connection isn't open.
    bool Send(const std::string& text);

  private:
    struct Line;
    explicit WebSocket(std::shared_ptr<Line> line) : line_(std::move(line)) {}
    std::shared_ptr<Line> line_;
};

}  // namespace lordward
