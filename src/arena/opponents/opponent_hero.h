// Heroes in a line-up of several teams, of the player or of an opponent. The line-up lists them by place,
// five to a team, 0 for none.
#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

namespace lordward {

class JsonValue;

struct OpponentHero {
    int heroId = 0;
    int level = 0;
    int grade = 0;
    int starLevel = 0;
    std::int64_t battleSword = 0;
};
using OpponentHeroes = std::map<int, OpponentHero>;  // by id

OpponentHeroes ReadHeroes(const JsonValue& list);
// The heroes of a line-up whom the player still has.
OpponentHeroes OwnHeroes(const std::vector<int>& lineUp);

constexpr int heroesInTeam = 5;
std::vector<int> TeamOf(const std::vector<int>& lineUp, int team);

// "S12"; empty for an unknown server.
std::string ServerName(std::int64_t areaId);

}  // namespace lordward
