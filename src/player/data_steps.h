// How the player's data reach the features, at the login and with later pushes of what has changed: one
// table, each row of which takes one part. A row may need what those above it have brought.
//
//     {always, present, "worldBoss", [](In in) { WorldBossManager::Instance().SetWorldBossInfo(in.value); }},
#pragma once

#include <span>

#include "foundation/json_value.h"

namespace lordward {

struct DataStep {
    enum When {
        never,
        always,   // also without the key
        present,  // with the key, whatever stands under it
        notNull,
    };
    struct In {
        const JsonValue& all;
        JsonValue value;  // under the row's key
    };

    When atLogin, later;
    const char* key;
    void (*take)(In in);
};

std::span<const DataStep> RecordSteps();   // the player's own record
std::span<const DataStep> FeatureSteps();  // what belongs to the features

// A row that fails is logged, and the others go on.
void TakeDataAtLogin(const JsonValue& data);
void TakeChangedData(const JsonValue& data);

}  // namespace lordward
