/*
 * Turns the equipment that a hero wears into bonuses for him and for the lord. All pieces lie in
 * the player's `equipInfo` and name their wearer in `userId`, so the wearer is found from the
 * piece. AddEquipment adds each worn piece and then the steps of its suits; AddSuitsOfLord goes
 * through the same steps for all heroes, but takes the lord's share of them. Both only read the
 * player and add to `sum`.
 */
#include "server/items/equipment.h"

#include <algorithm>
#include <optional>
#include <vector>

#include "game_config_equip.pb.h"
#include "game_config_equip_devour.pb.h"
#include "game_config_equip_star.pb.h"
#include "game_config_equip_suit_info.pb.h"
#include "game_config_skill_level.pb.h"
#include "server/line_codec.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

constexpr int highest = 6;

const SkillLevelEntity* Talent(const World& world, const Json& id, const Json& level) {
    return FindRow<GameConfigSkillLevel>(
        world, [&](const auto& row) { return row.skillid() == id && row.level() == level; });
}

// Whether a talent strengthens a piece. For weapons and armour of the highest quality the talent's grade
// decides, for all others their material.
bool IsMasterOf(const SkillLevelEntity& talent, const EquipEntity& equip) {
    constexpr int firstMaterial = 20, armour = 10;
    // Type 1 needs a talent of grade 5 and type 2 one of grade 4; higher types have no master at
    // this quality.
    if (equip.quality() == highest) return equip.type() <= 2 && talent.unlockgrade() == 6 - equip.type();
    // The talent's first bonus tells the material: attribute 123 gives kind 3 and material 3,
    // attribute 126 gives kind 6 and material 6 - 4 + 10 = 12. Kinds of 0 or less fit nothing.
    const int kind = talent.addbattleprop()[0].attr() % 100 - firstMaterial;
    return kind > 0 && equip.material() == (kind > 4 ? kind - 4 + armour : kind);
}

const BaseEntity::AddBattleProp* Master(const World& world, const Json& hero, const EquipEntity& equip) {
    constexpr int equipMaster = 4;
    for (const Json& skill : hero["skillMap"]) {
        // For pieces of the highest quality the talent's level doesn't count.
        const int level = skill["level"];
        const auto* row =
            Talent(world, skill["skillId"], equip.quality() == highest ? std::min(level, 1) : level);
        // Rows without a bonus must go first, because the first bonus is read below without a
        // check.
        if (!row || row->talenttype() != equipMaster || row->addbattleprop().empty()) continue;
        if (IsMasterOf(*row, equip)) return &row->addbattleprop()[0];
    }
    return nullptr;
}

// The highest potential of which the piece has reached the last stage.
const EquipDevourEntity* Potential(const World& world, const Json& piece) {
    const EquipDevourEntity* potential = nullptr;
    const EquipDevourEntity* last = nullptr;
    for (const EquipDevourEntity& row : Rows<GameConfigEquipDevour>(world).root()) {
        if (row.id() != piece["equipId"]) continue;
        // A change of level shows that the row before was the last stage of its level, so a
        // piece's rows must be in rising order. If level 1 ends at stage 3 and level 2 at stage 6,
        // a piece at stage 4 gets the row of stage 3, and one at stage 2 gets none.
        if (last && last->potentiallevel() != row.potentiallevel() && last->stage() <= piece["devourStage"]) {
            potential = last;
        }
        last = &row;
    }
    // No row follows the last level, so it's checked here.
    return last && last->stage() <= piece["devourStage"] ? last : potential;
}

void AddPiece(const World& world, const Json& piece, const Json& hero, Attributes& sum) {
    const auto* equip =
        FindRow<GameConfigEquip>(world, [&](const EquipEntity& row) { return row.id() == piece["equipId"]; });
    if (!equip) return;
    const auto* star = FindRow<GameConfigEquipStar>(world, [&](const EquipStarEntity& row) {
        return row.equipid() == equip->id() && row.star() == piece["star"];
    });
    const auto* devour = FindRow<GameConfigEquipDevour>(world, [&](const EquipDevourEntity& row) {
        return row.id() == equip->id() && row.stage() == piece["devourStage"];
    });
    // `star` and `devour` are null if the tables have no row for the piece's star or stage.
    const EquipValues values =
        GetEquipValues({equip, piece["level"], star, devour, Master(world, hero, *equip)});
    for (const auto& [attribute, value] : values.total) sum[attribute] += static_cast<double>(value);
    if (const auto* potential = Potential(world, piece)) Add(sum, potential->potentialaddbattleprop());
}

// Calls `use` for each step of a suit for which the hero wears enough pieces.
void ForEachSuitStep(const World& world, const Json& player, const Json& hero, auto use) {
    std::map<int, int> suits;
    for (const Json& piece : player["equipInfo"]) {
        if (piece["userId"] != hero["heroId"]) continue;
        const auto* equip = FindRow<GameConfigEquip>(
            world, [&](const EquipEntity& row) { return row.id() == piece["equipId"]; });
        if (equip && equip->suitid() > 0) ++suits[equip->suitid()];
    }
    for (const EquipSuitEntity& row : Rows<GameConfigEquipSuitInfo>(world).root()) {
        const auto worn = suits.find(row.suitid());
        // Every step within reach counts, not just the highest: four pieces bring the steps for
        // two and for four.
        if (worn != suits.end() && worn->second >= row.equipnum()) use(row);
    }
}

}  // namespace

Json& Piece(Json& player, const std::string& id) {
    for (Json& piece : player["equipInfo"]) {
        if (piece["id"] == id) return piece;
    }
    // An unknown id ends the request, so callers needn't check the result.
    throw Refusal{BadRequest};
}

Json NewPiece(int equipId) {
    // A `userId` of 0 means that nobody wears the piece. The random id tells it from others with
    // the same `equipId`.
    return {{"id", RandomHex(8)}, {"equipId", equipId}, {"level", 1},          {"star", 0},
            {"starExp", 0},       {"userId", 0},        {"devourProgress", 0}, {"devourStage", 0}};
}

EquipEntity EquipRow(const World& world, const Json& piece) {
    return Row<GameConfigEquip>(world, [&](const EquipEntity& row) { return row.id() == piece["equipId"]; });
}

void AddEquipment(const World& world, const Json& player, const Json& hero, Attributes& sum) {
    for (const Json& piece : player["equipInfo"]) {
        if (piece["userId"] == hero["heroId"]) AddPiece(world, piece, hero, sum);
    }
    // Suits are added once for each hero, outside the loop, or each piece would bring them again.
    ForEachSuitStep(world, player, hero, [&](const auto& step) { Add(sum, step.battleprop()); });
}

void AddSuitsOfLord(const World& world, const Json& player, Attributes& sum) {
    for (const Json& hero : player["heroInfo"]) {
        // Each hero's pieces are counted apart: two half suits on two heroes don't make a whole
        // one, but two whole suits count twice.
        ForEachSuitStep(world, player, hero, [&](const auto& step) { Add(sum, step.mainheroprop()); });
    }
}

}  // namespace lordward::server
