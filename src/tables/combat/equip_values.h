// The attributes that a piece of equipment gives to the hero who wears it. Panels and the server both count
// with these functions, so that their numbers agree.
#pragma once

#include <cmath>
#include <map>

#include "equip_devour_entity.pb.h"
#include "equip_entity.pb.h"
#include "equip_star_entity.pb.h"

namespace lordward {

// Values by attribute (see BaseEntity::AttributeType). An attribute that isn't there has the value 0.
struct EquipValues {
    using Map = std::map<int, float>;

    Map total;      // the sum of the next three
    Map base;       // of the piece itself, with the fragments that it has devoured
    Map intensify;  // by strengthening
    Map star;
    Map master;  // the wearer's talent; the first two contain it already
};

// A piece of equipment with the table rows for its present state; rows that the tables lack are none.
struct EquipState {
    const EquipEntity* row = nullptr;
    int level = 1;
    const EquipStarEntity* star = nullptr;
    const EquipDevourEntity* devour = nullptr;
    const BaseEntity_AddBattleProp* master = nullptr;  // of the wearer's talent, if it has one for this piece
};

namespace equip_values {

constexpr int firstPercentage = 100;

// The amount that a bonus adds to a value: a share of the value, or a whole number.
inline float Gain(const BaseEntity_AddBattleProp& bonus, float value) {
    return bonus.attr() >= firstPercentage ? value * bonus.value() * 0.01f : std::trunc(bonus.value());
}

}  // namespace equip_values

inline EquipValues GetEquipValues(const EquipState& piece) {
    EquipValues values;
    if (!piece.row) return values;
    const auto add = [&](EquipValues::Map& part, int attribute, float value) {
        part[attribute] += value;
        values.total[attribute] += value;
    };
    const auto addMastered = [&](EquipValues::Map& part, int attribute, float value) {
        const float gain = piece.master ? equip_values::Gain(*piece.master, value) : 0;
        if (gain != 0) values.master[attribute] += gain;
        add(part, attribute, value + gain);
    };

    for (const auto& prop : piece.row->basebattleprop()) addMastered(values.base, prop.attr(), prop.value());
    const float growth = piece.star ? piece.star->battlepropratio() : 1;
    for (const auto& prop : piece.row->addbattleprop()) {
        addMastered(values.intensify, prop.attr(),
                    prop.value() * static_cast<float>(piece.level - 1) * growth);
    }
    if (piece.star) {
        for (const auto& prop : piece.star->extrabattleprop()) add(values.star, prop.attr(), prop.value());
    }
    if (piece.devour && piece.devour->stage() >= 1) {
        for (const auto& prop : piece.devour->blessingaddbattleprop()) {
            add(values.base, prop.attr(), equip_values::Gain(prop, values.total[prop.attr()]));
        }
    }
    return values;
}

}  // namespace lordward
