// The targets that a skill strikes besides the one at which it is aimed.
#include "battle/skill_damage_type.h"
#include "pvp/simulation/numbers.h"
#include "pvp/simulation/pvp_battle_manager.h"
#include "pvp/simulation/pvp_logic_camp.h"
#include "skill_level_entity.pb.h"
#include "tables/number_list.h"

namespace lordward {
namespace {

// A rectangle on the ground that begins at a point and runs towards another one.
struct Rectangle {
    // They run in order round the rectangle: two at the far end, then two at the starting end.
    // Holds needs that order, because it takes each corner and the next as an edge.
    Vector3 corners[4];

    Rectangle(Vector3 from, Vector3 towards, float width, float length) {
        // Points this close give no direction, and dividing by their distance could divide by
        // zero.
        constexpr float least = 0.00001f;
        const float distance = Distance(from, towards);
        const Vector3 ahead = distance <= least ? Vector3(0) : (towards - from) / distance;
        // The side vector is the direction turned a quarter on the ground, half the width long.
        // From (0,0,0) towards (0,0,5) with width 2 and length 10, side is (1,0,0) and front is
        // (0,0,10), so the corners have x from -1 to 1 and z from 0 to 10.
        const Vector3 side = Vector3(ahead.z, ahead.y, -ahead.x) * (width * 0.5f), front = ahead * length;
        corners[0] = from - side + front;
        corners[1] = from + side + front;
        corners[2] = from + side;
        corners[3] = from - side;
    }

    // Whether a point lies in the rectangle or on its edge.
    bool Holds(Vector3 point) const {
        // Opposite edges run in opposite directions, so a point between them gets the same sign
        // from both and a product of at least 0. Beyond one of them the signs differ.
        return Cross(0, point) * Cross(2, point) >= 0 && Cross(1, point) * Cross(3, point) >= 0;
    }

  private:
    // Uses x and z only; height plays no part.
    float Cross(int edge, Vector3 p) const {
        const Vector3 u = corners[edge], v = corners[(edge + 1) % 4];
        return (v.x - u.x) * (p.z - u.z) - (p.x - u.x) * (v.z - u.z);
    }
};

}  // namespace

std::vector<PvpPlayerBase*> PvpLogicCamp::GetSkillEnemyTargets(const SkillLevelEntity& skill,
                                                               PvpPlayerBase& enemy,
                                                               const PvpLogicPlayer& hero) const {
    using Players = std::vector<PvpPlayerBase*>;
    // Either way this is a copy, so the erasing below leaves the camp's own lists alone.
    Players players =
        battle_.EndsWithLord() ? Enemy().players_ : Players(Enemy().heroes_.begin(), Enemy().heroes_.end());
    if (players.empty()) return players;
    // Narrows the shared list in place, dropping the dead with those out of the area, and returns
    // a copy of what is left.
    const auto keep = [&](auto isTarget) {
        std::erase_if(players, [&](const PvpPlayerBase* player) {
            return player->IsDead() || !isTarget(player->curPos);
        });
        return players;
    };
    const auto keepWithin = [&](Vector3 middle, float radius) {
        return keep([&](Vector3 place) { return Distance(place, middle) <= radius; });
    };

    switch (skill.SkillDamageType()) {
        case SkillDamageType::PARABOLA_ROUNDNESS:
        case SkillDamageType::TARGET_POINT_ROUNDNESS:
            return keepWithin(enemy.curPos, NumberAt(skill.DamageRange(), 0));
        case SkillDamageType::SELFROUNDNESS:
            return keepWithin(hero.curPos, NumberAt(skill.DamageRange(), 0));
        case SkillDamageType::DIRLINE:
        case SkillDamageType::DIR_LINE_MOVE: {
            // The first number is the length and the second the width; without both nobody is
            // struck.
            if (skill.DamageRange().size() < 2) return {};
            const Rectangle area(hero.curPos, enemy.curPos, skill.DamageRange()[1], skill.DamageRange()[0]);
            return keep([&](Vector3 place) { return area.Holds(place); });
        }
        case SkillDamageType::FULLSCREEN:
            return keep([](Vector3) { return true; });
        case SkillDamageType::RANGE_TARGET: {
            // Called for its effect on the list; the result isn't needed.
            keepWithin(hero.curPos, skill.AttackRange());
            // With too few in range all are struck and nothing is drawn, so drawing starts with at
            // least as many players as it needs.
            if (std::cmp_less(players.size(), skill.TargetCount())) return players;
            Players drawn;
            while (std::cmp_less(drawn.size(), skill.TargetCount())) drawn.push_back(battle_.Draw(players));
            return drawn;
        }
        default:
            // Neither the list nor the check for the dead applies here.
            return {&enemy};
    }
}

}  // namespace lordward
