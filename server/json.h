#pragma once

#include <algorithm>
#include <compare>
#include <nlohmann/json.hpp>
#include <vector>

// These templates are compiled once, in json.cpp, not in every file.
extern template class nlohmann::basic_json<nlohmann::ordered_map>;
extern template class std::vector<nlohmann::ordered_json>;

namespace lordward::server {

// Objects keep the order in which their keys were set, so that players see lists as the server made them.
using Json = nlohmann::ordered_json;

// Compiles here, in the precompiled header, what `json < number` needs: otherwise it would take each file a
// second.
static_assert(std::three_way_comparable<std::vector<Json>>);

inline std::int64_t NumberOf(const Json& object, const char* key) {
    return object.at(key).get<std::int64_t>();
}

// The first entry of a list with this value under the key; null if there is none.
template <class List, class Value>
auto* FindBy(List& list, const char* key, const Value& value) {
    const auto entry = std::ranges::find_if(list, [&](const Json& each) { return each[key] == value; });
    return entry == list.end() ? nullptr : &*entry;
}

}  // namespace lordward::server
