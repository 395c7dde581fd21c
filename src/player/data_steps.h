// How the player's data reach the features: a list of steps, each of which takes one part. A step may need
// what those before it have brought.
//
//     {always, "magicTowerInfo", [](In in) { MagicTowerManager::Instance().UpdataMagicTowerInfos(in.value); }},
#pragma once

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

    When when;
    const char* key;  // empty for what takes several keys out of everything
    void (*take)(In in);
};

// Who takes which part of the login data, once the record has its own; and of a push with changes.
std::span<const DataStep> LoginSteps();
std::span<const DataStep> UpdateSteps();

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
