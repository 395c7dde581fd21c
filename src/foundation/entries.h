// The lists that a server sends. A damaged entry is logged and left out:
//
//     ForEachEntry(push.Get("data"), [&](const JsonValue& hero) { HeroUpdate(hero); });
//     Refill(heroes_, push.Get("data"), [](auto& all, const JsonValue& hero) { all.emplace_back(hero); });
//
// Powers, scores, counts and times are read with GetLong: those of other players don't fit 32 bits.
#pragma once

#include <utility>

#include "engine/core/guard.h"
#include "foundation/json_value.h"

namespace lordward {

template <class Take>
void ForEachEntry(const JsonValue& list, Take take) {
    for (const JsonValue& entry : list.GetElements()) Guard("list entry", [&] { take(entry); });
}

// Fills a new container, which then takes the place of the old one.
template <class Container, class Add>
void Refill(Container& container, const JsonValue& list, Add add) {
    Container filled;
    ForEachEntry(list, [&](const JsonValue& entry) { add(filled, entry); });
    container = std::move(filled);
}

}  // namespace lordward
