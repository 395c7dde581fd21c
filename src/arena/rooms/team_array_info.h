#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace lordward {

class JsonValue;

struct TeamArrayHeroInfo {
    int heroId = 0;
    int index = 0;  // the hero's pit, from 1
    std::int64_t battleSword = 0;
    int level = 1, grade = 1, starLevel = 1;
};

// The line-up of a member of the room.
struct TeamArrayInfo {
    std::string gpId;
    bool isReady = false;
    int order = 0;  // the team's place in the order of the battle
    std::vector<TeamArrayHeroInfo> heroInfos;

    void Load(const JsonValue& json);
    // The hero in a pit; none for an empty one.
    const TeamArrayHeroInfo* GetHeroInfoByIndex(int index) const;
};

}  // namespace lordward
