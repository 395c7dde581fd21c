#pragma once

#include <nlohmann/json.hpp>

namespace lordward::server {

// Objects keep the order in which their keys were set, so that players see lists as the server made them.
using Json = nlohmann::ordered_json;

inline std::int64_t NumberOf(const Json& object, const char* key) {
    return object.at(key).get<std::int64_t>();
}

}  // namespace lordward::server
