/*
 * Walks the record's table and then the features', in row order, at the login and for changes; a
 * pointer to member chooses which of a row's two conditions counts.
 */
#include "player/data_steps.h"

#include "engine/core/guard.h"

namespace lordward {
namespace {

void Take(std::span<const DataStep> steps, const JsonValue& data, DataStep::When DataStep::*time) {
    for (const DataStep& step : steps) {
        const DataStep::When when = step.*time;
        // A row marked always also runs when its value is null, so its take function must cope
        // with that.
        if (when == DataStep::never || (when == DataStep::present && !data.HasKey(step.key))) continue;
        const JsonValue value = data.Get(step.key);
        if (when == DataStep::notNull && value.IsNull()) continue;
        Guard(*step.key ? step.key : "player data", [&] { step.take({data, value}); });
    }
}

}  // namespace

void TakeDataAtLogin(const JsonValue& data) {
    Take(RecordSteps(), data, &DataStep::atLogin);
    Take(FeatureSteps(), data, &DataStep::atLogin);
}

void TakeChangedData(const JsonValue& data) {
    Take(RecordSteps(), data, &DataStep::later);
    Take(FeatureSteps(), data, &DataStep::later);
}

}  // namespace lordward
