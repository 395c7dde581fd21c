// Gives the reply of a short request to the request's callbacks, or tells them that there is none.
#pragma once

#include <memory>
#include <string>

#include "net/execution_manager.h"
#include "net/socket_pinpon_command.h"

namespace lordward {

class SimpleCallableHandler : public NetCallableHandler {
  public:
    explicit SimpleCallableHandler(std::shared_ptr<SocketPinponCommand> command);

    void SuccessCallback(const std::string& reply) override;
    void FailCallback() override;
    void FinalCallback() override;

  private:
    void Response(const JsonValue& reply);
    void OnNetError(const JsonValue& reply);

    const std::shared_ptr<SocketPinponCommand> command_;
    const bool hasMask_;
};

}  // namespace lordward
