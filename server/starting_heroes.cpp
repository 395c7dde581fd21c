/*
 * Makes the heroes with which a new player begins. StartingHeroes() turns each row of the table
 * into a list of attributes and lets FreshHero() build the hero from it; `atFirst` puts the result
 * under `heroInfo`.
 */
#include <initializer_list>

#include "server/hero_growth.h"
#include "server/requests/registration.h"

namespace lordward::server {
namespace {

// A hero of a new player, with the values that the hero table has for level 1.
struct Start {
    int heroId;
    int health, attack, defence;
    double attackSpeed;
    // Only refers to its numbers and doesn't own them. They last because `allHeroes` is written
    // with its lists in place; a Start filled from a passing list would be left without them.
    std::initializer_list<int> skills;
};

const Start allHeroes[] = {
    {70002, 760, 220, 65, 1.82, {20001, 20003, 20004, 20006, 20008, 20007}},
    {70003, 900, 260, 75, 1.82, {30001, 30003, 30004, 30006, 30008}},
    {70005, 760, 275, 70, 1.33, {50001, 50003, 50004, 50006, 50008}},
    {70009, 1330, 225, 110, 1.54, {90001, 90003, 90004, 90006, 90008, 90007}},
};

// The heroes of a new player, as the login sends them.
Json StartingHeroes() {
    // These numbers go out as `attr`, so they must stay as they are, with the gap at 10 and 11.
    enum Attribute {
        MaxHp = 1,
        Attack = 2,
        Defence = 3,
        Dodge = 4,
        Hit = 5,
        Crit = 6,
        Tenacity = 7,
        SkillRate = 8,
        AttackSpeed = 9,
        TowerSkillRate = 12,
        CritDamage = 13
    };
    Json heroes = Json::array();
    for (const Start& hero : allHeroes) {
        Json attributes = Json::array();
        // Four values come from the hero's row, and the other seven are the same for each hero.
        // All are doubles, so that an attack speed of 1.82 keeps its fraction.
        for (const auto& [attribute, value] :
             std::initializer_list<std::pair<int, double>>{{MaxHp, hero.health},
                                                           {Attack, hero.attack},
                                                           {Defence, hero.defence},
                                                           {Dodge, 100},
                                                           {Hit, 150},
                                                           {Crit, 120},
                                                           {Tenacity, 100},
                                                           {SkillRate, 200},
                                                           {AttackSpeed, hero.attackSpeed},
                                                           {TowerSkillRate, 200},
                                                           {CritDamage, 1500}}) {
            attributes.push_back({{"attr", attribute}, {"value", value}});
        }
        heroes.push_back(FreshHero(hero.heroId, hero.skills, attributes));
    }
    return heroes;
}

}  // namespace

// Built once when the program starts, so it has to stay below the table it reads.
const AtFirst atFirst{{"heroInfo", StartingHeroes()}};

}  // namespace lordward::server
