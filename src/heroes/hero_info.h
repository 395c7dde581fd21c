#pragma once

#include <map>

class HeroEntity;

namespace lordward {

class JsonValue;

// A hero that the player owns, or one that another player has lent him.
struct HeroInfo {
    HeroInfo() = default;
    explicit HeroInfo(const JsonValue& json);

    int heroId = 0;
    const HeroEntity* config = nullptr;
    bool isAssist = false;  // lent
    int level = 0;
    int grade = 0;
    int starLevel = 0;
    int battleSword = 0;  // its power, from the server

    // 0 for what the hero doesn't have.
    float GetAttrValue(int attribute) const;
    // With what its artifact adds, if asked for.
    int GetSkillLevel(int skillId, bool isAddLevel) const;

  private:
    struct Skill {
        int level = 0, artifactLevel = 0;
    };
    std::map<int, float> heroAttrDict_;  // by BaseEntity::AttributeType
    std::map<int, Skill> skillMap_;
};

}  // namespace lordward
