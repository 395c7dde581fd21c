#include "server/hero_growth.h"

#include <algorithm>
#include <iterator>
#include <string>

namespace lordward::server {
namespace {

/// By the settings "battleSworldAttrParam" and "battleSworldBaseParam".
int Power(const Json& attributes) {
    constexpr double kWeights[] = {0, 0.1, 1, 1.5, 0.5, 0.5, 0.5, 0.5};
    constexpr double kBase = 50;
    double power = -kBase;
    for (const Json& entry : attributes) {
        const auto attribute = entry["attr"].get<std::size_t>();
        if (attribute < std::size(kWeights)) power += kWeights[attribute] * entry["value"].get<double>();
    }
    return static_cast<int>(power);
}

}  // namespace

Json NewHero(const HeroEntity& row) {
    Json skills = Json::object();
    for (int id : row.skillids()) {
        skills[std::to_string(id)] = {{"skillId", id}, {"level", 1}, {"artifactLevel", 0}};
    }
    Json hero = {{"heroId", row.id()},
                 {"level", 1},
                 {"grade", 1},
                 {"gradeStep", 0},
                 {"starLevel", 1},
                 {"starStep", 0},
                 {"isNew", 0},
                 {"awakenValue", 0},
                 {"fates", Json::array()},
                 {"heraldrys", Json::object()},
                 {"skillMap", skills},
                 {"battleProp", Json::array({{{"attr", BaseEntity::CritDamage}, {"value", 1500}}})}};
    Strengthen(hero, row.basebattleprop());
    return hero;
}

void Strengthen(Json& hero, const Bonuses& bonuses, int times) {
    Json& attributes = hero["battleProp"];
    const auto find = [&](int attribute) -> Json& {
        const auto found = std::find_if(attributes.begin(), attributes.end(),
                                        [&](const Json& entry) { return entry["attr"] == attribute; });
        if (found != attributes.end()) return (*found)["value"];
        attributes.push_back({{"attr", attribute}, {"value", 0}});
        return attributes.back()["value"];
    };
    for (const auto& bonus : bonuses) {
        Json& value = find(bonus.attr());
        value = value.get<double>() + static_cast<double>(bonus.value()) * times;
    }
    hero["battleSword"] = Power(attributes);
}

}  // namespace lordward::server
