// Battles of all kinds for tests and benchmarks. A number always gives the same battle.
#pragma once

#include <random>

#include "pvp/pvp_world.h"

namespace lordward {

// One generator supplies the rows, the rules and the teams in turn. The order of the draws is
// therefore part of what a number means: a draw that is added, removed or moved changes everything
// drawn after it.
class RandomBattles : public PvpWorld {
  public:
    // Tables with every kind of buff and shape, and two teams who use them.
    PvpBattleRecord Compute(unsigned number) {
        // Seeding anew makes the battle independent of those computed before with the same object.
        random_.seed(number);
        MakeRows();
        seed = number;
        // From 20 to 79.
        timeout = 20 + Draw(60);
        const int types[] = {PvpBattleType::Pvp, PvpBattleType::PvpBO, PvpBattleType::PvpAllWin};
        play.set_battletype(types[Draw(3)]);
        // Only a Pvp battle draws 1 or 2 here. The other types never save health and skip the
        // draw, so what follows comes from a different point in the sequence.
        play.set_savehpway(play.battletype() == PvpBattleType::Pvp ? 1 + Draw(2) : SaveHpWay::NotSaveHp);
        play.set_roundendcondition(1 + Draw(2));
        const int players = 1 + Draw(3);
        // The attack is drawn in a statement of its own, because the order in which arguments are
        // evaluated is not fixed. With both calls to Team as arguments, the sides could change
        // places between compilers.
        const std::vector<JsonValue> attack = Team(players);
        return FightCamps(attack, Team(players));
    }

  private:
    static constexpr int buffTypes[] = {1,  2,  3,  4,   6,   8,   10,  11,  12,  13,  14,  16, 20,
                                        22, 23, 26, 27,  28,  32,  35,  36,  37,  41,  42,  46, 51,
                                        52, 53, 55, 57,  65,  66,  67,  70,  71,  73,  77,  78, 79,
                                        80, 84, 87, 101, 102, 104, 106, 107, 108, 109, 130, 131};
    static constexpr int shapes[] = {0, 1, 2, 4, 5, 7, 9, 12, 13, 15, 17, 20};
    // Must not exceed the number of shapes, since row i takes shapes[i - 1].
    static constexpr int rowsOfKind = 12;

    // The distributions of the standard library differ between implementations.
    int Draw(int end) { return int(random_() % unsigned(end)); }
    // Draws one of end values that lie unit apart, starting at from: Number(8, 1, 1) gives 1 to 8,
    // Number(2) gives 0 or 1.
    std::string Number(int end, int unit = 1, int from = 0) {
        return std::to_string(from + Draw(end) * unit);
    }
    // Chosen by a float as the unit: Number(12, 0.7f) gives 0 to 7.7 in steps of 0.7.
    std::string Number(int end, float unit) { return std::to_string(float(Draw(end)) * unit); }

    void MakeRows() {
        // Also removes skill 1 of PvpWorld. Rows left from before would come first in the tables
        // and hide the new ones with the same ids.
        tables.skills.Clear();
        tables.levels.Clear();
        tables.buffs.Clear();
        tables.talents.Clear();
        for (int type : buffTypes) {
            constexpr int changed[] = {1, 2, 3, 4, 5, 6, 9, 10, 11};
            // The type serves as the id too, so that every number Buff draws from buffTypes has
            // its row. The order of the four hurtValue entries matters, as they form one list.
            AddBuff(type, type,
                    Fields({"buffProbability: 700", "duration: " + Number(12, 0.7f),
                            "hurtInterval: " + Number(2), "buffTarget: " + Number(8, 1, 1),
                            "overlay: " + Number(6, 1, 1), "triggerInterval: " + Number(4),
                            "overlayCount: " + Number(3), "buffSpeciesType: " + Number(5, 1, 1),
                            "hurtValue: " + Number(2, 1, 1), "hurtValue: " + Number(20, 0.1f), "hurtValue: 3",
                            "hurtValue: " + std::to_string(changed[Draw(9)])}));
        }
        for (int i = 1; i <= rowsOfKind; ++i) {
            // Each row has its own shape, so all twelve occur in every set of tables. The two
            // buffs may turn out to be the same.
            const std::string strike =
                Fields({"damageRange: [3, 2] damageCount: [0, 0.3]",
                        "skillDamageType: " + std::to_string(shapes[i - 1]), Buff(), Buff()});
            // The four kinds lie a hundred apart: 1 to 12, 101 to 112, 201 to 212 and 301 to 312.
            // Team relies on these ranges.
            AddSkill(i, "BattleNormalAttack",
                     "skillPower: 90 angerRecover: 20 damageCount: 0 attackRange: " + Number(10));
            AddSkill(100 + i, "BattleActiveSkill",
                     "skillPower: 160 angerConsume: 100 attackRange: 9 " + strike);
            AddSkill(200 + i, "BattlePassiveSkill",
                     "skillPower: 120 attackRange: 5 triggerCondition: 26 triggerConditionValues: [1, 3] " +
                         strike);
            AddSkill(300 + i, "BattleTalentSkill",
                     Fields({"triggerCondition: " + Number(20, 1, 1), "triggerConditionValues: [1, 2]",
                             Buff(), Buff()}));
        }
    }
    std::string Buff() { return "buffId: " + std::to_string(buffTypes[Draw(std::size(buffTypes))]); }
    // A braced list, unlike arguments, draws its values in order.
    static std::string Fields(std::initializer_list<std::string> fields) {
        std::string row;
        for (const std::string& field : fields) row += field + " ";
        return row;
    }

    std::vector<JsonValue> Team(int players) {
        std::vector<JsonValue> team;
        for (int i = 0; i < players; ++i) {
            std::vector<JsonValue> heroes;
            for (int place = 0; place < 15; ++place) {
                // About half of the fifteen places stay empty, and a player may even come without
                // heroes.
                if (Draw(2) == 0) continue;
                // Kind 100 gives a skill from 101 to 112.
                const auto skill = [this](int kind) { return kind + 1 + Draw(rowsOfKind); };
                // The braces fix the order of the four draws, as they do for the attributes below.
                const std::vector<int> skills{skill(0), skill(100), skill(200), skill(300)};
                const Props props{
                    {BaseEntity::MaxHp, float(500 + Draw(4000))}, {BaseEntity::Attack, float(80 + Draw(100))},
                    {BaseEntity::Defence, float(Draw(300))},      {BaseEntity::Dodge, float(Draw(200))},
                    {BaseEntity::Hit, float(100 + Draw(200))},    {BaseEntity::Crit, float(Draw(300))},
                    {BaseEntity::SkillRate, float(Draw(300))}};
                // Attributes not drawn, such as AttackSpeed, keep the values from Hero.
                heroes.push_back(Hero(skills, props, place));
            }
            team.push_back(Player(heroes));
        }
        return team;
    }

    // The standard fixes this generator's output for a given seed, so the draws agree between
    // implementations.
    std::mt19937 random_;
};

}  // namespace lordward
