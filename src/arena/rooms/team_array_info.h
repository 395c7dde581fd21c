#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace lordward {

class JsonValue;

struct TeamArrayHeroInfo {
    int heroId = 0;
    int index = 0;  // his pit, from 1
    std::int64_t battleSword = 0;
    int level = 1, grade = 1, starLevel = 1;
};

// Whom a member of the room has put up.
struct TeamArrayInfo {
    std::string gpId;
    bool isReady = false;
    int order = 0;  // of his team in the battle
    std::vector<TeamArrayHeroInfo> heroInfos;

    void Load(const JsonValue& json);
    // None for an empty pit.
    const TeamArrayHeroInfo* GetHeroInfoByIndex(int index) const;
};

}  // namespace lordward
