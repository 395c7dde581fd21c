#pragma once

#include "server/requests/requests.h"

namespace lordward::server {

// A request that changes nothing, to test a connection.
constexpr int anyRequest = 29999;

inline const Requests anyRequests([](RequestTable& on) {
    on(anyRequest) = [](Session&, const Json&, Reply&) {};
});

}  // namespace lordward::server
