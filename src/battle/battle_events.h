// What the battle's events carry: each event's first parameter is one of these.
//
//     QZMsgDispatcher::FireMsg(SceneEvent::ON_ATTACK_HIT, {AttackHit{...}});
#pragma once

#include <string>
#include <vector>

class SkillLevelEntity;

namespace lordward {

// Which of the units that one blow struck this is. A blow on many shows its effects on some of them only.
struct HitList {
    int count = 0;  // 0: it was no blow, but a buff or the end of a monster's way
    int index = 0;

    bool IsNone() const { return count == 0; }
};

// ON_ATTACK_HIT: a blow on units.
struct AttackHit {
    int agentType = 0;  // of those that are struck
    std::vector<std::string> gpids;
    float hurtValue = 0;
    const SkillLevelEntity* skillEntity = nullptr;  // may be none
    std::string attackGpId;
    bool crit = false;
    bool damageBouns = false;
    int damageHurtIncreaseIndex = -1;
};

// ON_BUFF_FIRE, after the gpid of the unit: what a buff does to it.
struct BuffResult {
    std::string attackGpid;
    int type = 0;     // BuffType
    float value = 0;  // none for those that begin and end: a stop, a reversal, a shield
};

// ON_ADD_ANGER: what a killer gains.
struct AngerGain {
    int agentType = 0;
    std::string attackGpId;
    int anger = 0;
};

}  // namespace lordward
