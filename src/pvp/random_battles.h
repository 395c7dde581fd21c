// Battles of all kinds for tests and benchmarks, each always the same for its number.
#pragma once

#include <random>

#include "pvp/pvp_test.h"

namespace lordward {

class RandomBattles : public PvpTest {
  public:
    void TestBody() override {}

    // Tables with every kind of buff and shape, and two teams who know them.
    PvpBattleRecord Compute(unsigned number) {
        random_.seed(number);
        MakeRows();
        seed = number;
        timeout = 20 + Draw(60);
        const int types[] = {PvpBattleType::Pvp, PvpBattleType::PvpBO, PvpBattleType::PvpAllWin};
        play.set_battletype(types[Draw(3)]);
        play.set_savehpway(play.battletype() == PvpBattleType::Pvp ? 1 + Draw(2) : SaveHpWay::NotSaveHp);
        play.set_roundendcondition(1 + Draw(2));
        const int players = 1 + Draw(3);
        return FightCamps(Team(players), Team(players));
    }

  private:
    static constexpr int buffTypes[] = {1,  2,  3,  4,   6,   8,   10,  11,  12,  13,  14,  16, 20,
                                        22, 23, 26, 27,  28,  32,  35,  36,  37,  41,  42,  46, 51,
                                        52, 53, 55, 57,  65,  66,  67,  70,  71,  73,  77,  78, 79,
                                        80, 84, 87, 101, 102, 104, 106, 107, 108, 109, 130, 131};
    static constexpr int shapes[] = {0, 1, 2, 4, 5, 7, 9, 12, 13, 15, 17, 20};
    static constexpr int rowsOfKind = 12;

    // The standard's own distributions differ between libraries.
    int Draw(int end) { return int(random_() % unsigned(end)); }
    std::string Number(int end, float unit) { return std::to_string(float(Draw(end)) * unit); }

    void MakeRows() {
        tables.skills.Clear();
        tables.levels.Clear();
        tables.buffs.Clear();
        tables.talents.Clear();
        for (int type : buffTypes) {
            constexpr int changed[] = {1, 2, 3, 4, 5, 6, 9, 10, 11};
            const std::string value = type == 104 || type == 107
                                          ? "[0.5, 0.3, 2, 1]"
                                          : "[" + std::to_string(1 + Draw(2)) + ", " + Number(20, 0.1f) +
                                                ", 3, " + std::to_string(changed[Draw(9)]) + "]";
            AddBuff(type, type,
                    "duration: " + Number(12, 0.7f) + " hurtInterval: " + std::to_string(Draw(2)) +
                        " hurtValue: " + value + " buffTarget: " + std::to_string(1 + Draw(8)) +
                        " overlay: " + std::to_string(1 + Draw(6)) + " triggerInterval: " +
                        std::to_string(Draw(4)) + " overlayCount: " + std::to_string(Draw(3)) +
                        " buffSpeciesType: " + std::to_string(1 + Draw(5)) + " buffProbability: 700");
        }
        for (int i = 1; i <= rowsOfKind; ++i) {
            const std::string strike = " damageRange: [3, 2] damageCount: [0, 0.3] skillDamageType: " +
                                       std::to_string(shapes[i - 1]) + Buffs();
            AddSkill(i, "BattleNormalAttack",
                     "skillPower: 90 angerRecover: 20 attackRange: " + Number(10, 1) + " damageCount: 0");
            AddSkill(100 + i, "BattleActiveSkill",
                     "skillPower: 160 angerConsume: 100 attackRange: 9" + strike);
            AddSkill(200 + i, "BattlePassiveSkill",
                     "skillPower: 120 attackRange: 5 triggerCondition: 26 triggerConditionValues: [1, 3]" +
                         strike);
            AddSkill(300 + i, "BattleTalentSkill",
                     "triggerCondition: " + std::to_string(1 + Draw(20)) + " triggerConditionValues: [1, 2]" +
                         Buffs());
        }
    }
    std::string Buffs() {
        const auto one = [this] { return std::to_string(buffTypes[Draw(std::size(buffTypes))]); };
        return " buffId: [" + one() + ", " + one() + "]";
    }

    std::vector<JsonValue> Team(int players) {
        std::vector<JsonValue> team;
        for (int i = 0; i < players; ++i) {
            std::vector<JsonValue> heroes;
            for (int place = 0; place < 15; ++place) {
                if (Draw(2) == 0) continue;
                const auto skill = [this](int kind) { return kind + 1 + Draw(rowsOfKind); };
                heroes.push_back(Hero({skill(0), skill(100), skill(200), skill(300)},
                                      {{BaseEntity::MaxHp, float(500 + Draw(4000))},
                                       {BaseEntity::Attack, float(80 + Draw(100))},
                                       {BaseEntity::Defence, float(Draw(300))},
                                       {BaseEntity::Dodge, float(Draw(200))},
                                       {BaseEntity::Hit, float(100 + Draw(200))},
                                       {BaseEntity::Crit, float(Draw(300))},
                                       {BaseEntity::SkillRate, float(Draw(300))}},
                                      place));
            }
            team.push_back(Player(heroes));
        }
        return team;
    }

    std::mt19937 random_;
};

}  // namespace lordward
