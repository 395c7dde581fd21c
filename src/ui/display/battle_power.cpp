/*
 * Weighs attribute values by the table in GlobalConfig and takes off a base. Sum walks the
 * configured weights rather than the attributes and asks a callback for each kind's value, so the
 * map and list forms share one calculation.
 */
#include "ui/display/battle_power.h"

#include "base_entity.pb.h"
#include "config/global_config.h"

namespace lordward::GameUtil {

namespace {

// `valueOf` gives the value of a kind of attribute.
template <class ValueOf>
int Sum(ValueOf valueOf, bool hasBase) {
    const GlobalConfig& config = GlobalConfig::Instance();
    float sum = 0;
    // A kind without a weight adds nothing; with weight 1.5 for kind 2, a value of 200 adds 300.
    for (const auto& weight : config.battleSworldAttrParam) sum += valueOf(weight.attr()) * weight.value();
    if (hasBase) sum -= static_cast<float>(config.battleSworldBaseParam);
    // The cast cuts the fraction off towards zero, and the result can be negative.
    return static_cast<int>(sum);
}

template <class Number>
int SumOfMap(const std::map<int, Number>& attributes, bool hasBase) {
    return Sum(
        [&](int kind) {
            auto found = attributes.find(kind);
            return found == attributes.end() ? 0.0f : static_cast<float>(found->second);
        },
        hasBase);
}

}  // namespace

int GetBattleSword(const std::map<int, float>& attributes, bool isHero) {
    return SumOfMap(attributes, isHero);
}

int GetBattleSword(const std::map<int, int>& attributes) { return SumOfMap(attributes, true); }

int GetBattleSword(const BattlePropList& attributes) {
    return Sum(
        [&](int kind) {
            // Entries of the same kind are added together.
            float all = 0;
            for (const auto& attribute : attributes) all += attribute.attr() == kind ? attribute.value() : 0;
            return all;
        },
        true);
}

}  // namespace lordward::GameUtil
