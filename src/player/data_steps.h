// How the player's data reach the features, at the login and with later pushes of changes: in one table, each
// row of which takes one part of the data. A row may need the data of the rows above it.
//
//     {always, present, "worldBoss", [](In in) { WorldBossManager::Instance().SetWorldBossInfo(in.value); }},
#pragma once

#include <span>

#include "foundation/json_value.h"

namespace lordward {

struct DataStep {
    enum When {
        never,
        always,   // run the row even without the key
        present,  // run the row when the key is there, even with null
        notNull,
    };
    struct In {
        const JsonValue& all;
        JsonValue value;  // the value of the row's key
    };

    When atLogin, later;
    const char* key;
    void (*take)(In in);
};

std::span<const DataStep> RecordSteps();   // the player's own record
std::span<const DataStep> FeatureSteps();  // the features' own data

// A row that fails is logged, and the others go on.
void TakeDataAtLogin(const JsonValue& data);
void TakeChangedData(const JsonValue& data);

}  // namespace lordward
