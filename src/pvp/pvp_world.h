// Battles between players for tests and benchmarks: with rows of their own, on straight roads.
#pragma once

#include <google/protobuf/text_format.h>

#include <map>
#include <stdexcept>
#include <string>
#include <vector>

#include "base_entity.pb.h"
#include "battle/battle_constants.h"
#include "config/settings/battle_settings.h"
#include "foundation/json_utility.h"
#include "game_config_buff.pb.h"
#include "game_config_skill.pb.h"
#include "game_config_skill_level.pb.h"
#include "game_config_talent_level.pb.h"
#include "pvp/pvp_constants.h"
#include "pvp/simulation/compute_battle.h"
#include "pvp/simulation/pvp_field.h"
#include "pvp/simulation/pvp_tables.h"
#include "pvp_battle_function_entity.pb.h"

namespace lordward {

// Answers the simulation's lookups from messages in memory that a test may fill and change. Each
// lookup searches the rows anew, so a change counts from the next lookup on.
struct TestTables : PvpTables {
    BattleSettings settings;
    GameConfigSkill skills;
    GameConfigSkillLevel levels;
    GameConfigBuff buffs;
    GameConfigTalentLevel talents;

    // Settings not named here keep the values that BattleSettings starts with.
    TestTables() {
        settings.avoidHarmRatio = 3000;
        settings.attackSpeedRatio = 2;
        settings.forceHurtRatio = 0.05f;
    }
    template <class Table>
    static void Add(Table& table, const std::string& rows) {
        // Merging adds the new rows behind those already there. Text that cannot be parsed throws
        // with the rows as its message, so a misspelt field does not pass unnoticed.
        if (!google::protobuf::TextFormat::MergeFromString(rows, &table)) throw std::invalid_argument(rows);
    }
    template <class Table, class Fits>
    static auto Find(const Table& table, Fits fits) {
        // The first row that fits wins: a second row with the same id does not replace it.
        const auto found = std::ranges::find_if(table.root(), fits);
        return found == table.root().end() ? nullptr : &*found;
    }

    const BattleSettings& Settings() const override { return settings; }
    const SkillEntity* Skill(int id) const override {
        return Find(skills, [&](const auto& row) { return row.skillid() == id; });
    }
    const SkillLevelEntity* SkillLevel(int id, int level) const override {
        return Find(levels, [&](const auto& row) { return row.skillid() == id && row.level() == level; });
    }
    const BuffEntity* Buff(int id) const override {
        return Find(buffs, [&](const auto& row) { return row.id() == id; });
    }
    const PlayerMainTalentLevelEntity* Talent(int id, int level) const override {
        return Find(talents, [&](const auto& row) { return row.id() == id && row.level() == level; });
    }
    const EffectEntity* Effect(int) const override { return nullptr; }
    // The model id serves as the hero's type, so a test chooses the type through "modelId".
    int HeroType(int modelId) const override { return modelId; }
    // Fixed lengths for all models, so battles need no animation data.
    float AnimatorLength(int, const std::string& state) const override {
        return state == "Die" ? 1.0f : 0.4f;
    }
};

// The members are open for a test to change. They are read when a fight starts, so changes must
// come before the call to Fight or FightCamps.
struct PvpWorld {
    TestTables tables;
    PvpBattleFunctionEntity play;
    PvpField field;
    int timeout = 30;
    // Stays the same from fight to fight, so that two fights differ only by what the test has
    // changed.
    std::int64_t seed = 1;

    PvpWorld() {
        play.set_playnum(PvpPlayNum::Arena);
        play.set_battletype(PvpBattleType::Pvp);
        play.set_savehpway(SaveHpWay::SaveHp);
        play.set_roundendcondition(RoundEndCondition::AllRoadDead);
        // Three parallel roads of 21 points each, from x = 0 to x = 20, with 0, 3 and 6 as their
        // third coordinate.
        for (int road = 0; road < 3; ++road) {
            for (int x = 0; x <= 20; ++x) field.roads[road].path.push_back({x, 0, road * 3});
            field.roads[road].starts = {4, 0, 1, 2, 3, 4};
        }
        // The lords stand one step beyond either end of the middle road, at x = -1 and x = 21.
        field.attackLordPos = {-1, 0, 3};
        field.defendLordPos = {21, 0, 3};
        // Skill 1 strikes all enemies on the fighter's own road without fail, for as much as the attack is.
        AddSkill(1, "BattleNormalAttack", "skillPower: 100 attackRange: 50 damageCount: 0");
    }

    // Adds the skill together with its row for level 1, the level that Hero gives to every skill.
    // The text in level goes into that row as it is.
    void AddSkill(int id, const std::string& kind, const std::string& level) {
        const std::string number = std::to_string(id);
        TestTables::Add(tables.skills, "root { skillId: " + number + " type: " + kind + " }");
        TestTables::Add(tables.levels, "root { skillId: " + number + " level: 1 " + level + " }");
    }
    // A buff without a chance in its row always comes.
    void AddBuff(int id, int type, const std::string& row) {
        // With "duration: 5" as its row, buff 1 of type 2 becomes "root { id: 1 type: 2
        // buffProbability: 1000 duration: 5 }".
        const bool hasChance = row.find("buffProbability") != std::string::npos;
        TestTables::Add(tables.buffs, "root { id: " + std::to_string(id) + " type: " + std::to_string(type) +
                                          (hasChance ? " " : " buffProbability: 1000 ") + row + " }");
    }

    using Props = std::map<int, float>;
    // The map holds each attribute once, so the list never names one twice.
    static JsonValue PropList(const Props& props) {
        JsonValue list = JsonValue::Array();
        for (const auto& [attribute, value] : props) {
            list.Add(JsonValue().Add("attr", attribute).Add("value", value));
        }
        return list;
    }
    // A hero who hits always, never critically, once a second. Without a place on a road it stands in the
    // middle.
    static JsonValue Hero(const std::vector<int>& skills, const Props& props = {}, int place = 15) {
        Props all = {{BaseEntity::MaxHp, 1000},
                     {BaseEntity::Attack, 100},
                     {BaseEntity::Hit, 1},
                     {BaseEntity::AttackSpeed, 2},
                     {BaseEntity::CritDamage, 2000}};
        // The caller's values replace the usual ones or join them: with only MaxHp given, the
        // attack stays 100.
        for (const auto& [attribute, value] : props) all[attribute] = value;
        JsonValue levels = JsonValue::Array();
        for (int skill : skills) levels.Add(JsonValue().Add("skillId", skill).Add("level", 1));
        // The hero's id follows from its place, so two heroes left at the default place both get
        // id 17 - 1 = 16.
        return JsonValue()
            .Add("heroId", place + 1)
            .Add("index", place)
            .Add("modelId", 1)
            .Add("gpId", "p")
            .Add("skill", levels)
            .Add("battleProp", PropList(all));
    }
    // Only the heroes are filled in. A test that needs a lord or talents adds them to the returned
    // value.
    static JsonValue Player(const std::vector<JsonValue>& heroes) {
        JsonValue list = JsonValue::Array();
        for (const JsonValue& hero : heroes) list.Add(hero);
        return JsonValue().Add("teamHeros", list);
    }
    static JsonValue Camp(const std::vector<JsonValue>& players) {
        JsonValue list = JsonValue::Array();
        for (const JsonValue& player : players) list.Add(player);
        return JsonValue().Add("playerList", list);
    }
    // Builds the battle's JSON afresh from the current timeout and seed, each entry of a list
    // being one player with all his heroes.
    PvpBattleRecord FightCamps(const std::vector<JsonValue>& attack, const std::vector<JsonValue>& defend) {
        JsonValue json;
        json.Add("timeout", timeout).Add("battleSeed", seed);
        json.Add("attack", Camp(attack)).Add("defend", Camp(defend));
        return ComputeBattle(PvpBattleInfo(json, &play), field, tables);
    }
    // The short form for one player on each side.
    PvpBattleRecord Fight(const std::vector<JsonValue>& attack, const std::vector<JsonValue>& defend) {
        return FightCamps({Player(attack)}, {Player(defend)});
    }
};

}  // namespace lordward
