#pragma once

#include <string>

#include "server/envelope.h"
#include "server/requests/requests.h"

namespace lordward::server {

// Checks each request, lets its handler answer it, and saves the changes.
class Dispatcher {
  public:
    explicit Dispatcher(World& world) : world_(world) {}

    // The answer's text. A login or a new role sets the request's player.
    std::string Answer(Envelope& request, bool isBalancer);

  private:
    Json Handle(Envelope& request);
    int Refused(const Envelope& request, bool isBalancer) const;

    World& world_;
    const RequestTable handlers_ = AllRequests();
};

// The answer to a request that wasn't handled.
std::string RefusalText(int status, const std::string& opId);

}  // namespace lordward::server
