/*
 * Indexes the rows of the equipment tables so that they can be found by id, star, level or
 * quality. LoadTables fills the maps and has to run before the lookups, which otherwise find
 * nothing. Apart from the weights, the maps hold pointers to rows inside the loaded tables, so
 * those tables must outlive their use here. A missing row gives null, 0 or an empty list, and
 * callers have to expect that.
 */
#include "items/equipment/equip_tables.h"

#include <algorithm>

#include "config/load_table.h"
#include "engine/core/checked.h"
#include "foundation/qz_debug.h"
#include "game_config_equip.pb.h"
#include "game_config_equip_devour.pb.h"
#include "game_config_equip_star.pb.h"
#include "game_config_equip_strength.pb.h"
#include "game_config_equip_suit_info.pb.h"
#include "game_config_weight.pb.h"

namespace lordward {

namespace {

// Find returns a pointer to the stored row pointer; this removes one level and turns a missing key
// into null. It suits only maps whose values are pointers.
template <class Map, class Key>
auto RowOf(const Map& rows, const Key& key) -> typename Map::mapped_type {
    const auto* row = Find(rows, key);
    return row ? *row : nullptr;
}

}  // namespace

void EquipTables::LoadTables() {
    for (const auto& row : LoadTable<GameConfigEquip>().root()) AddOnce(equips_, row.Id(), &row);
    for (const auto& row : LoadTable<GameConfigEquipStrength>().root()) {
        // The key order of part, quality, level must match GetEquipStrengthConfig: all three are
        // ints, so a swap would compile and find wrong rows. A later row with the same key
        // replaces an earlier one.
        strengths_[{row.Type(), row.Quality(), row.Level()}] = &row;
    }
    for (const auto& row : LoadTable<GameConfigEquipSuitInfo>().root()) suits_[row.SuitId()].push_back(&row);
    for (const auto& row : LoadTable<GameConfigEquipStar>().root())
        stars_[{row.EquipId(), row.Star()}] = &row;
    for (const auto& row : LoadTable<GameConfigWeight>().root())
        weights_[{row.Type(), row.Id()}] = row.Weight();
    for (const auto& row : LoadTable<GameConfigEquipDevour>().root()) devours_[row.Id()].push_back(&row);
}

// Needed before loading again: suits_ and devours_ are filled with push_back, so their rows would
// otherwise be listed twice.
void EquipTables::ClearTables() {
    equips_.clear();
    strengths_.clear();
    stars_.clear();
    suits_.clear();
    weights_.clear();
    devours_.clear();
}

const EquipEntity* EquipTables::GetEquipConfigOfId(int id) const {
    const EquipEntity* row = RowOf(equips_, id);
    if (!row) QZDebug::LogWarning("[EquipManager] no equipment with the id " + std::to_string(id));
    return row;
}

const EquipStrengthEntity* EquipTables::GetEquipStrengthConfig(int part, int quality, int level) const {
    return RowOf(strengths_, std::tuple(part, quality, level));
}

const EquipStarEntity* EquipTables::GetEquipStarConfig(int equipId, int star) const {
    // Logs nothing, because a missing row is normal here: GetUpLevelExp asks for the star after
    // the last one.
    return RowOf(stars_, std::pair(equipId, star));
}

std::int64_t EquipTables::GetEquipStarExp(int equipId, std::int64_t exp, int star) const {
    const EquipStarEntity* row = GetEquipStarConfig(equipId, star);
    // Both values are totals: 400 at star 1, which needs 300, leaves 100. A total below the star's
    // own is returned unchanged, so the result does not turn negative here.
    if (row) return exp >= row->Exp() ? exp - row->Exp() : exp;
    // Without a row for this star, the experience counts only if the piece has a row for star 0,
    // that is, if it can have stars at all.
    return GetEquipStarConfig(equipId, 0) ? exp : 0;
}

std::int64_t EquipTables::GetUpLevelExp(int equipId, int star) const {
    const EquipStarEntity* now = GetEquipStarConfig(equipId, star);
    const EquipStarEntity* next = GetEquipStarConfig(equipId, star + 1);
    // From star 1 at 300 to star 2 at 900 this gives 600. A missing current row counts as 0, and a
    // missing next row means that there is no further star.
    return next ? next->Exp() - (now ? now->Exp() : 0) : 0;
}

int EquipTables::GetWeight(WeightType type, int quality) const {
    const int* weight = Find(weights_, std::pair(static_cast<int>(type), quality));
    return weight ? *weight : 0;
}

const EquipTables::Suits& EquipTables::GetEquipSuitConfigOfSuitId(int suitId) const {
    // Static, so that the returned reference stays valid when there is no such suit.
    static const Suits none;
    const Suits* suits = Find(suits_, suitId);
    if (!suits) QZDebug::LogWarning("[EquipManager] no suit with the id " + std::to_string(suitId));
    return suits ? *suits : none;
}

// A later row of the same stage replaces an earlier one.
const EquipDevourEntity* EquipTables::GetEquipDevourEntity(int equipId, int stage) const {
    const Stages* stages = Find(devours_, equipId);
    if (!stages) return nullptr;
    const auto row = std::find_if(stages->rbegin(), stages->rend(),
                                  [&](const auto* entry) { return entry->Stage() == stage; });
    return row == stages->rend() ? nullptr : *row;
}

const EquipDevourEntity* EquipTables::GetMaxBlessingEquipDevourEntity(int equipId, int potentialLevel) const {
    const Stages* stages = Find(devours_, equipId);
    if (!stages) return nullptr;
    // Takes the last row in the table's order without comparing blessing levels, so the table has
    // to list the blessings of a potential in rising order.
    const auto row = std::find_if(stages->rbegin(), stages->rend(), [&](const auto* entry) {
        return entry->PotentialLevel() == potentialLevel;
    });
    return row == stages->rend() ? nullptr : *row;
}

EquipTables::Potentials EquipTables::GetAllPotentialByID(int equipId) const {
    Potentials potentials;
    const Stages* stages = Find(devours_, equipId);
    if (!stages) return potentials;
    for (const EquipDevourEntity* row : *stages) {
        // Rows with potential level 0 belong to no potential.
        if (row->PotentialLevel() == 0) continue;
        // operator[] inserts a null entry for a new level, and the next line fills it at once, so
        // no null stays in the result. Of rows with equal blessing levels the first is kept.
        const EquipDevourEntity*& last = potentials[row->PotentialLevel()];
        if (!last || row->BlessingLevel() > last->BlessingLevel()) last = row;
    }
    return potentials;
}

bool EquipTables::IsLastLevel(const EquipDevourEntity& stage) const {
    const Stages* stages = Find(devours_, stage.Id());
    if (!stages) return false;
    // Pairs compare the potential first and the blessing second, so potential 2 with blessing 0 is
    // beyond potential 1 with blessing 9.
    return std::ranges::none_of(*stages, [&](const EquipDevourEntity* row) {
        return std::pair(row->PotentialLevel(), row->BlessingLevel()) >
               std::pair(stage.PotentialLevel(), stage.BlessingLevel());
    });
}

bool EquipTables::IsShowNextActive(const EquipDevourEntity& stage) const {
    const EquipDevourEntity* last = GetMaxBlessingEquipDevourEntity(stage.Id(), stage.PotentialLevel());
    // True only one step before the end: if the last blessing is 5, then for blessing 4, but not
    // for 3 or for 5 itself.
    return last && last->BlessingLevel() == stage.BlessingLevel() + 1;
}

}  // namespace lordward
