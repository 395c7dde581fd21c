// Checked look-ups: a missing value raises an error that ends the running handler, never the client.
#pragma once

#include <sstream>
#include <stdexcept>
#include <string>
#include <utility>

namespace lordward {

struct MissingData : std::runtime_error {
    using std::runtime_error::runtime_error;
};

struct WrongData : std::runtime_error {
    using std::runtime_error::runtime_error;
};

namespace detail {
template <class Key>
[[noreturn]] void ThrowMissing(const Key& key) {
    std::ostringstream text;
    text << "nothing under " << key;
    throw MissingData(text.str());
}
}  // namespace detail

// The element at a position of a list.
template <class List, class Index>
requires requires(List& list) {
    list.size(), list[0];
} && std::is_integral_v<Index> &&(!requires { typename List::key_type; }) decltype(auto)
    At(List& list, Index index) {
    if (std::cmp_less(index, 0) || std::cmp_greater_equal(index, list.size())) detail::ThrowMissing(index);
    return list[static_cast<std::size_t>(index)];
}

// The value under a key of a map.
template <class Map, class Key>
requires requires { typename Map::mapped_type; }
auto& At(Map& map, const Key& key) {
    auto found = map.find(key);
    if (found == map.end()) detail::ThrowMissing(key);
    return found->second;
}

// Adds a value under a key that may have only one; a second value raises an error.
template <class Map, class Key, class Value>
void AddOnce(Map& map, const Key& key, Value&& value) {
    if (map.try_emplace(key, std::forward<Value>(value)).second) return;
    std::ostringstream text;
    text << "a second " << key;
    throw WrongData(text.str());
}

// The value under a key, or none.
template <class Map, class Key>
auto* Find(Map& map, const Key& key) {
    auto found = map.find(key);
    return found == map.end() ? nullptr : &found->second;
}

}  // namespace lordward
