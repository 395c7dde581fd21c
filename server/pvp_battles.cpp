/*
 * Builds the JSON with which a client plays a battle between players, and hands it out. A real
 * player's heroes take their stored attributes, while a made-up player's heroes are computed from
 * level and gear and then scaled to the power that he is meant to have. Fighters built here carry
 * their health already multiplied for such battles, so code that computes battle power must first
 * divide it out again. PvpBattle joins two finished sides, and SendPvpBattle notes the battle's
 * ids with the player before it pushes the battle to the client.
 */
#include "server/pvp_battles.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "game_config_hero.pb.h"
#include "game_config_skill_level.pb.h"
#include "net/codes/arena.h"
#include "server/hero_growth.h"
#include "server/line_codec.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

// Against other players, heroes have several times the health that they have against monsters.
constexpr double health = 6;
constexpr double growth = 0.08;  // of health, attack and defence with each level
constexpr int roundSeconds = 90;
constexpr int lordsTalents[] = {201, 202, 203};

enum Attribute { MaxHp = 1, Attack = 2, Defence = 3, Dodge = 4, Hit = 5, AttackSpeed = 9, CritDamage = 13 };

Json Value(int attribute, double value) { return {{"attr", attribute}, {"value", value}}; }

// Null if the hero lacks the attribute. The pointer leads into the array, so it must not be kept
// while entries are added.
Json* FindValue(Json& attributes, int attribute) {
    Json* entry = FindBy(attributes, "attr", attribute);
    return entry ? &(*entry)["value"] : nullptr;
}

void Multiply(Json& attributes, int attribute, double factor) {
    if (Json* value = FindValue(attributes, attribute)) *value = value->get<double>() * factor;
}

// Multiplies the attributes that make a hero strong.
void Strengthen(Json& attributes, double factor) {
    // The other attributes, such as Dodge and Hit, don't grow with level, gear or power.
    for (int attribute : {MaxHp, Attack, Defence}) Multiply(attributes, attribute, factor);
}

// Null if no tables are handed out.
const HeroEntity* FindHero(int heroId, const World& world) {
    return FindRow<GameConfigHero>(world, [&](const HeroEntity& row) { return row.id() == heroId; });
}

// Only a frame: the caller fills in the skills and attributes, which start as empty arrays.
// `place` is the hero's position in the line-up.
Json Fighter(int heroId, int place, const std::string& gpId, const World& world) {
    const HeroEntity* row = FindHero(heroId, world);
    // Without a table row the model follows from the id, so that 63012 gives model 12, and the
    // camp is 0.
    return {{"heroId", heroId},
            {"index", place},
            {"gpId", gpId},
            {"modelId", row ? row->modelid() : heroId - 63000},
            {"camp", row ? row->camp() : 0},
            {"skill", Json::array()},
            {"battleProp", Json::array()}};
}

// The lord's talents, as far as a player of this level can have learnt them.
Json LordsTalents(int level) {
    constexpr int levelsEach = 5, highest = 5;
    Json talents = Json::array();
    for (int id : lordsTalents) {
        // One level more for every five of the player's: 1 at level 1, 2 at level 6, and 5 from
        // level 21 on.
        talents.push_back({{"id", id}, {"level", std::min(1 + (level - 1) / levelsEach, highest)}});
    }
    return talents;
}

// Strengthens the heroes until together they have this battle power.
void Equip(Json& heroes, double power) {
    // Power is taken to grow in a straight line with the factor. `rest` is the part that the
    // factor can't change, and `grown` is the power at factor 1. With a rest of 200, grown at 1000
    // and a goal of 1800, the factor is 1600 / 800 = 2, and 200 + 2 * 800 gives 1800.
    double rest = 0, grown = 0;
    // Each hero is copied here, as setting his strength to 0 is only for measuring.
    for (Json hero : heroes) {
        grown += PowerOfFighter(hero);
        Strengthen(hero["battleProp"], 0);
        rest += PowerOfFighter(hero);
    }
    for (Json& hero : heroes) Strengthen(hero["battleProp"], (power - rest) / (grown - rest));
}

// The lord depends on nothing but id and level, for real and made-up players alike. At level 10 he
// has 18000 health, 350 attack and 100 defence. His health isn't multiplied as that of heroes is.
Json Lord(int id, int level) {
    return {
        {"id", id},
        {"modelId", id / 10},
        {"level", level},
        {"battleSword", 100 * level},
        {"battleProp",
         {Value(MaxHp, 9000 + 900 * level), Value(Attack, 150 + 20 * level), Value(Defence, 50 + 5 * level),
          Value(Hit, 400), Value(AttackSpeed, 1.5), Value(CritDamage, 1500)}}};
}

}  // namespace

Json PvpHero(int heroId, int level, int place, const std::string& gpId, const World& world) {
    Json hero = Fighter(heroId, place, gpId, world);
    // Whole-number division: a hero of level 20 has grade 1 + 2 = 3, and also 3 stars.
    const int grade = 1 + level / 8;
    hero.update({{"level", level}, {"starLevel", 1 + level / 10}, {"grade", grade}});
    Json& attributes = hero["battleProp"];
    if (const HeroEntity* row = FindHero(heroId, world)) {
        // All skills are sent: the client picks those for battles between players.
        for (int id : row->skillids()) {
            const auto* first = FindRow<GameConfigSkillLevel>(
                world, [&](const auto& any) { return any.skillid() == id && any.level() == 1; });
            // A skill that needs a higher grade is left out. One without a row for level 1 is
            // kept, as nothing says that it is locked.
            if (first && first->unlockgrade() > grade) continue;
            hero["skill"].push_back({{"skillId", id}, {"level", 1}});
        }
        for (const auto& bonus : row->basebattleprop()) {
            attributes.push_back(Value(bonus.attr(), static_cast<double>(bonus.value())));
        }
    } else {
        // Without tables the skill ids are built from the last three digits of the hero's id:
        // 63012 gives 120000, and so the skills 120006 and 120008.
        const int first = heroId % 1000 * 10000;
        for (int id : {first + 6, first + 8}) hero["skill"].push_back({{"skillId", id}, {"level", 1}});
        for (const auto& [attribute, value] : std::initializer_list<std::pair<int, int>>{
                 {MaxHp, 900}, {Attack, 240}, {Defence, 70}, {Dodge, 100}, {Hit, 150}, {AttackSpeed, 2}}) {
            attributes.push_back(Value(attribute, value));
        }
        attributes.push_back(Value(CritDamage, 1500));
    }
    // Level 1 leaves the values as they are, and level 11 multiplies them by 1 + 0.08 * 10 = 1.8.
    Strengthen(attributes, 1 + growth * (level - 1));
    Multiply(attributes, MaxHp, health);
    return hero;
}

Json PvpHero(int heroId, const Person& owner, int place, const World& world) {
    Json hero = PvpHero(heroId, owner.level, place, owner.gpId, world);
    // Comes on top of the growth by level that the other PvpHero has already applied.
    Strengthen(hero["battleProp"], owner.gear);
    return hero;
}

void SetAttributes(Json& hero, const Bonuses& attributes) {
    for (const auto& attribute : attributes) {
        // Replaces values but adds none: an attribute that the hero doesn't have yet is skipped.
        if (Json* value = FindValue(hero["battleProp"], attribute.attr())) *value = attribute.value();
    }
    // The new health is the plain one, so it is multiplied again. The given attributes must
    // therefore include MaxHp, or the old value would be multiplied a second time.
    Multiply(hero["battleProp"], MaxHp, health);
}

// Takes the hero by value, so the caller's copy keeps its health for battles between players.
int PowerOfFighter(Json hero) {
    Multiply(hero["battleProp"], MaxHp, 1 / health);
    return PowerOfAttributes(hero["battleProp"]);
}

// Drops the lord and moves the heroes to the middle road in the order of their places: heroes at
// 13, 3 and 8 go to 7, 5 and 6.
Json InARow(Json fighter) {
    constexpr int heroesOfRoad = 5;
    fighter.erase("mainHero");
    auto& heroes = fighter["teamHeros"].get_ref<Json::array_t&>();
    std::ranges::stable_sort(heroes, {}, [](const Json& hero) { return hero["index"].get<int>(); });
    int place = heroesOfRoad;  // the middle road's first
    for (Json& hero : heroes) hero["index"] = place++;
    return fighter;
}

// `rest` is the share of health and attack that is left. Defence stays whole.
void Weaken(Json& player, double rest) {
    for (Json& hero : player["teamHeros"]) {
        for (int attribute : {MaxHp, Attack}) Multiply(hero["battleProp"], attribute, rest);
    }
}

void Lose(Json& loser, std::int64_t power) {
    constexpr double sureLead = 2.5;
    const double lead = static_cast<double>(power) / loser["battleSword"].get<double>();
    // The smaller the lead, the weaker the loser becomes: at equal power he keeps 1 / 2.5 = 0.4 of
    // his health and attack, at a lead of 1.25 half of them. From 2.5 on he stays as he is.
    if (lead < sureLead) Weaken(loser, lead / sureLead);
}

Json PvpPlayer(const Json& player, const LineUp& lineUp, const World& world) {
    const std::string gpId = player.at("gpId");
    Json heroes = Json::array();
    // Starts with the lord's power. Only heroes in the line-up add theirs, so the total is that of
    // the team and not of all heroes owned.
    std::int64_t power = player.at("mainHeroInfo").at("battleSword");
    for (const Json& owned : player.at("heroInfo")) {
        // The position in the line-up becomes the hero's place. Heroes that aren't in it stay out
        // of the battle.
        const auto place = std::find(lineUp.begin(), lineUp.end(), owned["heroId"].get<int>());
        if (place == lineUp.end()) continue;
        Json hero = Fighter(owned["heroId"], static_cast<int>(place - lineUp.begin()), gpId, world);
        hero.update(
            {{"level", owned["level"]}, {"starLevel", owned["starLevel"]}, {"grade", owned["grade"]}});
        for (const auto& [key, skill] : owned["skillMap"].items()) {
            hero["skill"].push_back({{"skillId", skill["skillId"]}, {"level", skill["level"]}});
        }
        hero["battleProp"] = owned["battleProp"];
        // The stored attributes hold plain health, so it is multiplied here, in the copy only.
        Multiply(hero["battleProp"], MaxHp, health);
        heroes.push_back(hero);
        power += owned["battleSword"].get<std::int64_t>();
    }
    // A copy, because the lord's arena skills are appended to it in the same form as talents.
    Json talents = player.at("talentInfo");
    for (const Json& skill : player.at("mainHeroInfo").value("arenaSkills", Json::array())) {
        talents.push_back({{"id", skill["skillId"]}, {"level", skill["level"]}});
    }
    const int level = PlayerLevel(player, world);
    return {{"id", gpId},
            {"name", player.at("name")},
            {"level", level},
            {"icon", player.at("icon")},
            {"iconFrame", player.at("iconFrame")},
            {"battleSword", power},
            {"teamHeros", heroes},
            {"mainHero", Lord(player.at("mainHeroInfo").at("id"), level)},
            {"talentInfo", talents}};
}

// The fielded team counts for 0.65 of the person's power: 100000 becomes 65000.
std::int64_t FieldedPower(const Person& person) {
    constexpr double share = 0.65;
    return std::llround(share * person.battleSword);
}

Json PvpPlayer(const Person& person, const World& world, LineUp lineUp) {
    if (lineUp.empty()) {
        // The first three heroes go to the fourth place of each road, the next three to the third.
        // There are six places, so a person may have at most six heroes if no line-up is given.
        constexpr int usualPlaces[] = {3, 8, 13, 2, 7, 12};
        lineUp.resize(15);
        for (std::size_t i = 0; i < person.heroes.size(); ++i) lineUp[usualPlaces[i]] = person.heroes[i];
    }
    Json heroes = Json::array();
    for (std::size_t place = 0; place < lineUp.size(); ++place) {
        // 0 marks an empty place. The places of the others don't shift because of it.
        if (lineUp[place] == 0) continue;
        heroes.push_back(PvpHero(lineUp[place], person, static_cast<int>(place), world));
    }
    return PvpPlayer(person, std::move(heroes));
}

Json PvpPlayer(const Person& person, Json heroes) {
    constexpr std::int64_t lordsLevelCounts = 30;  // his lord's talents strike all enemies
    std::int64_t power = lordsLevelCounts * person.level;
    for (const Json& hero : heroes) power += PowerOfFighter(hero);
    // A person with a stored power has his heroes scaled to match it. For one without, the power
    // is the sum of the heroes and 30 for each of his levels.
    if (person.battleSword > 0) {
        power = FieldedPower(person);
        Equip(heroes, static_cast<double>(power));
    }
    // An even icon number gives him the lord 2000, an odd one the lord 1000.
    return {{"id", person.gpId},
            {"name", person.name},
            {"level", person.level},
            {"icon", person.icon},
            {"iconFrame", person.frame},
            {"battleSword", power},
            {"teamHeros", heroes},
            {"mainHero", Lord(person.icon % 2 == 0 ? 2000 : 1000, person.level)},
            {"talentInfo", LordsTalents(person.level)}};
}

Json HeroesOf(const Person& person, const World& world) {
    // His own list serves as the line-up, so the places simply follow its order.
    Json heroes = PvpPlayer(person, world, person.heroes)["teamHeros"];
    for (Json& hero : heroes) {
        // Health goes back to the plain value before the power is computed, and it stays plain in
        // the result.
        Multiply(hero["battleProp"], MaxHp, 1 / health);
        hero["battleSword"] = PowerOfAttributes(hero["battleProp"]);
    }
    return heroes;
}

// Uses the given level instead of the person's own. A whole hero is built because grade and stars
// follow from the level, but only four keys are kept.
Json ShownHeroes(const Person& person, int level, const World& world) {
    Json heroes = Json::array();
    for (int id : person.heroes) {
        const Json hero = PvpHero(id, level, 0, person.gpId, world);
        Json& shown = heroes.emplace_back();
        for (const char* key : {"heroId", "grade", "level", "starLevel"}) shown[key] = hero[key];
    }
    return heroes;
}

LineUp OnRoads(const Json& team) {
    constexpr std::size_t usualPlaces = 9;
    LineUp places(15);
    // Three heroes go to each road of five places, from its second place on: entries 0 to 2 go to
    // 1, 2 and 3, entry 3 to 6, and entry 8 to 13. Entries after the ninth are ignored.
    for (std::size_t i = 0; i < std::min(team.size(), usualPlaces); ++i)
        places[i / 3 * 5 + i % 3 + 1] = team[i];
    return places;
}

Json PvpBattle(int playId, const Json& attackers, const Json& defenders, bool isRecorded) {
    // The two areaIds tell the sides apart: 1 attacks and 2 defends. The seed is random hex text
    // read as a number.
    return {{"id", playId},
            {"battleId", RandomHex(4)},
            {"timeout", roundSeconds},
            {"battleSeed", std::stoll(RandomHex(6), nullptr, 16)},
            {"isVideo", isRecorded ? 1 : 0},
            {"attack", {{"areaId", 1}, {"playerList", attackers}}},
            {"defend", {{"areaId", 2}, {"playerList", defenders}}}};
}

std::string SendPvpBattle(Json& player, int playId, const Json& attackers, const Json& defenders,
                          Reply& out) {
    return SendPvpBattle(player, PvpBattle(playId, attackers, defenders), out);
}

std::string SendPvpBattle(Json& player, const Json& battle, Reply& out) {
    // Only the two ids are kept, not the whole battle. They replace those of the battle before, so
    // a player has one noted battle at a time.
    player["pvpBattle"] = {{"battleId", battle["battleId"]}, {"id", battle["id"]}};
    out.Push(NetCall::ON_LOAD_PVP_BATTLE_INFO, battle);
    return battle["battleId"];
}

}  // namespace lordward::server
