// The wave and boss rows of all modes name the parts of their map alike; what a kind of row leaves out, its
// battles don't have.
#pragma once

#include "base_entity.pb.h"
#include "battle/modes/battle_layout.h"
#include "tables/number_list.h"

namespace lordward {

inline Vector3 ToVector3(const BaseEntity::Coordinate& point) { return {point.X(), point.Y(), point.Z()}; }

// The checks for optional fields run at compile time, for the type of row, so a row that merely
// leaves such a field unset still passes them. Rounds are stored as pointers into the row, which
// has to outlive the layout.
template <class Row>
BattleLayout LayoutOf(const Row& row) {
    BattleLayout layout;
    layout.mapName = row.MapName();
    layout.towerId = row.TowerId();
    for (const auto& point : row.Tower()) layout.tower.push_back(ToVector3(point));
    // Row types spell this field in two ways; a type with neither doesn't compile.
    const auto& directions = [&]() -> const auto& {
        if constexpr (requires { row.BirthTipsDirection(); }) {
            return row.BirthTipsDirection();
        } else {
            return row.BirthTipsDirction();
        }
    }
    ();
    // The positions set the count: with three of them and two directions the last tip gets a zero
    // direction, and surplus directions are dropped.
    for (int i = 0; i < row.BirthTipsPosition().size(); ++i) {
        layout.birthTips.push_back({ToVector3(row.BirthTipsPosition()[i]),
                                    i < directions.size() ? ToVector3(directions[i]) : Vector3(0)});
    }
    if constexpr (requires { row.Waves(); }) {
        for (const auto& round : row.Waves()) layout.waves.push_back(&round);
    }
    if constexpr (requires { row.PathId(); }) layout.pathId.assign(row.PathId().begin(), row.PathId().end());
    if constexpr (requires { row.MainHeroBirthPos(); }) {
        layout.hasLord = true;
        layout.mainHeroBirth = {ToVector3(row.MainHeroBirthPos()), ToVector3(row.MainHeroBirthDir())};
    }
    if constexpr (requires { row.AssistTowerId(); }) {
        layout.assistTowerId = row.AssistTowerId();
        layout.assistTowerPosition = ToVector3(row.AssistTowerPosition());
    }
    return layout;
}

}  // namespace lordward
