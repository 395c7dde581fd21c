#include "server/starting_heroes.h"

#include <initializer_list>
#include <string>

namespace lordward::server {
namespace {

// What a hero has at level 1 stands in the hero table, too.
struct Start {
    int heroId;
    int health, attack, defence;
    std::initializer_list<int> skills;
};

const Start kHeroes[] = {
    {70002, 760, 220, 65, {20001, 20003, 20004, 20006, 20008}},
    {70003, 900, 260, 75, {30001, 30003, 30004, 30006, 30008}},
    {70005, 760, 275, 70, {50001, 50003, 50004, 50006, 50008}},
    {70009, 1330, 225, 110, {90001, 90003, 90004, 90006, 90008}},
};

}  // namespace

Json StartingHeroes() {
    enum Attribute {
        kMaxHp = 1,
        kAttack = 2,
        kDefence = 3,
        kDodge = 4,
        kHit = 5,
        kCrit = 6,
        kTenacity = 7,
        kSkillRate = 8,
        kAttackSpeed = 9,
        kTowerSkillRate = 12,
        kCritDamage = 13
    };
    Json heroes = Json::array();
    for (const Start& hero : kHeroes) {
        Json skills = Json::object();
        for (int id : hero.skills) {
            skills[std::to_string(id)] = {{"skillId", id}, {"level", 1}, {"artifactLevel", 0}};
        }
        Json attributes = Json::array();
        for (const auto& [attribute, value] :
             std::initializer_list<std::pair<int, int>>{{kMaxHp, hero.health},
                                                        {kAttack, hero.attack},
                                                        {kDefence, hero.defence},
                                                        {kDodge, 100},
                                                        {kHit, 150},
                                                        {kCrit, 120},
                                                        {kTenacity, 100},
                                                        {kSkillRate, 200},
                                                        {kAttackSpeed, 2},
                                                        {kTowerSkillRate, 200},
                                                        {kCritDamage, 1500}}) {
            attributes.push_back({{"attr", attribute}, {"value", value}});
        }
        heroes.push_back({{"heroId", hero.heroId},
                          {"level", 1},
                          {"grade", 1},
                          {"gradeStep", 0},
                          {"starLevel", 1},
                          {"starStep", 0},
                          {"isNew", 0},
                          {"awakenValue", 0},
                          {"fates", Json::array()},
                          {"heraldrys", Json::object()},
                          {"equipInfo", Json::object()},
                          {"skillMap", skills},
                          {"battleProp", attributes}});
    }
    return heroes;
}

}  // namespace lordward::server
