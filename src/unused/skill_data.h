#pragma once

#include <string>

namespace lordward {

class JsonValue;

struct SkillAttackType {
    enum : int { NORMAL = 0, PASSIVITY = 1, TALENTSKILL = 2, INITIATIVE = 3, SUPERSKILL = 4 };
};

struct SkillDisType {
    enum : int { NONE = 0, NEARCOMBAT = 1, LONGCOMBAT = 2 };
};

struct SkillType {
    enum : int { PHYSICAL = 1, MAGIC = 2, SACRED = 3 };
};

// A skill as the oldest aiming control knows it. The battle reads SkillLevelEntity.
struct SkillData {
    SkillData() = default;
    explicit SkillData(const JsonValue& json);

    int skillId = 0;
    std::string skillName;
    std::string skillEffectName;
    std::string beEffectName;  // on a struck unit
    int skillLv = 0;
    float cdTime = 0;  // times in seconds
    float liveTime = 0;
    float attackWaitTime = 0;
    int skillDisType = 0;
    int skillHurt = 0;
    int skillType = 0;
    int skillAttackType = 0;
    int skillAttackRange = 0;
    int skillDamageType = 0;
    float damageRange = 0;
};

}  // namespace lordward
