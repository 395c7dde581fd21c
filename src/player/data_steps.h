// How the player's data reach the features: a list of steps, each of which takes one part.
//
// Features rely on the order. The numbers are places in it, with gaps: a new step goes between its
// neighbours.
//
//     {22, always, "magicTowerInfo", [](In in) { MagicTowerManager::Instance().UpdataMagicTowerInfos(in.value); }},
#pragma once

#include <algorithm>
#include <functional>
#include <span>

#include "engine/core/guard.h"
#include "foundation/json_value.h"

namespace lordward {

struct DataStep {
    enum When {
        always,   // also without the key
        present,  // with the key, whatever stands under it
        notNull,
    };
    struct In {
        const JsonValue& all;
        JsonValue value;  // under the step's key
    };

    int place;
    When when;
    const char* key;  // empty for what takes several keys out of everything
    void (*take)(In in);
};

// Who takes which part of the login data, once the record has its own; and of a push with changes.
std::span<const DataStep> LoginSteps();
std::span<const DataStep> UpdateSteps();

constexpr bool IsInOrder(std::span<const DataStep> steps) {
    return std::ranges::adjacent_find(steps, std::greater_equal(), &DataStep::place) == steps.end();
}

// A step that fails is logged, and the others go on.
inline void TakeSteps(std::span<const DataStep> steps, const JsonValue& data) {
    for (const DataStep& step : steps) {
        if (step.when == DataStep::present && !data.HasKey(step.key)) continue;
        JsonValue value = data.Get(step.key);
        if (step.when == DataStep::notNull && value.IsNull()) continue;
        Guard(*step.key ? step.key : "player data", [&] { step.take({data, value}); });
    }
}

}  // namespace lordward
