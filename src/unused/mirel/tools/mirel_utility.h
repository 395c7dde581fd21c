/*
 * Names callback types by what they return, and offers a sign comparison and a filtered list copy.
 * The names are aliases, so IntDelegate<float> is Callback<int(float)> itself.
 */
#pragma once

#include <vector>

#include "engine/core/callback.h"
#include "engine/core/math.h"

namespace lordward::MirelUtility {

template <class... Args>
using VoidDelegate = Callback<void(Args...)>;
template <class... Args>
using BoolDelegate = Callback<bool(Args...)>;
template <class... Args>
using IntDelegate = Callback<int(Args...)>;
template <class... Args>
using FloatDelegate = Callback<float(Args...)>;
template <class... Args>
using Vector3Delegate = Callback<Vector3(Args...)>;

// Zero has either sign.
inline bool SignSameCheck(float a, float b) { return a == 0 || b == 0 || (a > 0) == (b > 0); }

// The items for which the filter is false.
template <class Item>
std::vector<Item> Copy(const std::vector<Item>& list, const BoolDelegate<const Item&>& filter = {}) {
    std::vector<Item> copy;
    for (const Item& item : list) {
        // True leaves the item out: {1, 2, 3} with item > 1 as the filter gives {1}.
        if (!filter(item)) copy.push_back(item);
    }
    return copy;
}

}  // namespace lordward::MirelUtility
