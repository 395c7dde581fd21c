/*
 * Adds up attribute values per kind in a flat list of pairs that keeps the order of first arrival.
 * Every lookup and every addition goes through one linear search, so each kind appears at most
 * once.
 */
#include "ui/display/attribute_sum.h"

#include <algorithm>

#include "base_entity.pb.h"

namespace lordward {

namespace {

auto Place(auto& values, int attribute) {
    return std::ranges::find(values, attribute, [](const auto& entry) { return entry.first; });
}

}  // namespace

void AttributeSum::Add(int attribute, float value) {
    const auto known = Place(values_, attribute);
    if (known == values_.end()) {
        values_.emplace_back(attribute, value);
    } else {
        known->second += value;
    }
}

void AttributeSum::Add(const BattlePropList& bonuses) {
    // A kind repeated within the list is summed too.
    for (const auto& bonus : bonuses) Add(bonus.Attr(), bonus.Value());
}

float AttributeSum::Of(int attribute) const {
    const auto known = Place(values_, attribute);
    return known == values_.end() ? 0 : known->second;
}

bool AttributeSum::Has(int attribute) const { return Place(values_, attribute) != values_.end(); }

}  // namespace lordward
