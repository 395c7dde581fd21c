// What belongs to a kind of skill.
#include <algorithm>

#include "battle/calculate/calculate_manager.h"
#include "battle/skills/action_base.h"
#include "engine/core/scene_object.h"
#include "skill_level_entity.pb.h"

namespace lordward {
namespace {

struct AimingKind {
    const char* joystick;
    std::vector<int> skills;
};

const std::vector<AimingKind>& AimingKinds() {
    static const std::vector<AimingKind> kinds{
        {"JoystickAlone", {1, 11, 13, 16, 17, 18, 21, 101, 104, 106}},
        {"JoystickRoundness", {2, 9, 15, 19, 102, 103, 105, 107, 108}},
        {"JoystickLine", {3, 8}},
        {"JoystickDirLine", {4, 12, 14, 22, 100}},
        {"JoystickFullScreen", {5, 23}},
        {"JoystickSector", {6}},
        {"JoystickSelfRoundness", {7, 10}},
    };
    return kinds;
}

bool IsOneOf(int skillDamageType, std::initializer_list<int> kinds) {
    return std::ranges::find(kinds, skillDamageType) != kinds.end();
}

}  // namespace

std::unique_ptr<ActionBase> CalculateManager::CreatActionObj(const SkillLevelEntity& skill) {
    return ActionTypes::Create(skill.SkillDamageType());
}

Component* CalculateManager::CrearJoystick(SceneObject* object, int skillDamageType) {
    for (const AimingKind& kind : AimingKinds()) {
        if (std::ranges::find(kind.skills, skillDamageType) == kind.skills.end()) continue;
        ComponentTypes::Make make = ComponentTypes::Find(kind.joystick);
        return make ? object->Add(make) : nullptr;
    }
    return nullptr;
}

bool CalculateManager::IsScopeSkill(int kind) {
    return IsOneOf(kind, {2, 3, 4, 5, 6, 7, 8, 9, 12, 14, 15, 19, 22, 23, 100, 102, 103, 105, 107, 108});
}

bool CalculateManager::NeedWaitTime(int kind) {
    return IsOneOf(kind, {1, 2, 9, 12, 13, 15, 16, 17, 18, 21, 22, 104, 106, 107, 108});
}

bool CalculateManager::CanDrawLine(int kind) {
    return IsOneOf(kind, {1, 11, 13, 16, 17, 18, 21, 101, 104, 106});
}

}  // namespace lordward
