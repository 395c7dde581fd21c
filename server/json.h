#pragma once

#include <nlohmann/json.hpp>

namespace lordward::server {

// Objects keep the order in which their keys were set, so that players see lists as the server made them.
using Json = nlohmann::ordered_json;

}  // namespace lordward::server
