/*
 * A constant table holds one row per kind of skill, and the questions about a kind are answered by
 * looking up its row. The lookup takes a plain int, so a kind without a row is no error: the
 * yes-or-no questions then answer false, and the joystick is none. The action itself comes from
 * the registry of actions and not from this table, so both have to know the same kinds.
 */
#include "battle/calculate/skill_kinds.h"

#include <algorithm>
#include <string_view>

#include "battle/calculate/calculate_manager.h"
#include "battle/skill_damage_type.h"
#include "battle/skills/action_base.h"
#include "engine/core/scene_object.h"
#include "skill_level_entity.pb.h"

namespace lordward {
namespace {

using Kind = SkillDamageType;
using enum SkillKind::Flight;
using enum SkillKind::Trait;

// Members left out take the defaults of SkillKind: no traits, and a flight BySpeed. TRANSFER_ALONE
// has to spell out its 0 because the flight comes after the traits. The order of the rows has no
// meaning, but if a type stood here twice, the second row would never be found.
constexpr SkillKind skillKinds[] = {
    {Kind::NORMAL, nullptr},
    {Kind::ALONE, "JoystickAlone", Waits},
    {Kind::PARABOLA_ROUNDNESS, "JoystickRoundness", Area | Waits},
    {Kind::LINE, "JoystickLine", Area | Sweeps, FromLeftEdge},
    {Kind::DIRLINE, "JoystickDirLine", Area | AroundCaster},
    {Kind::FULLSCREEN, "JoystickFullScreen", Area},
    {Kind::SECTOR, "JoystickSector", Area | AroundCaster},
    {Kind::SELFROUNDNESS, "JoystickSelfRoundness", Area | AroundCaster},
    {Kind::LINE_HERO_MOVE, "JoystickLine", Area | Sweeps, FromLeftEdge},
    {Kind::TARGET_POINT_ROUNDNESS, "JoystickRoundness", Area | Waits},
    {Kind::SELEF_GAIN, "JoystickSelfRoundness"},
    {Kind::ALONE_TARGET_POINT, "JoystickAlone"},
    {Kind::DIR_LINE_MOVE, "JoystickDirLine", Area | Waits | Sweeps},
    {Kind::ALONE_MULTI_BULLET, "JoystickAlone", Waits},
    {Kind::DIR_LINE_MULTI_BULLET, "JoystickDirLine", Area | Sweeps},
    {Kind::ROUNDNESS_LINERENDER, "JoystickRoundness", Area | Waits},
    {Kind::ALONE_PARABOLA, "JoystickAlone", Waits},
    {Kind::ALONE_LINERENDER, "JoystickAlone", Waits},
    {Kind::REMOTE_MELEE, "JoystickAlone", Waits},
    {Kind::SLERP_BULLTE_ROUNDNESS, "JoystickRoundness", Area, ForATime},
    {Kind::ALONE_MULTI_BULLET_AIM, "JoystickAlone", Waits},
    {Kind::DIR_HERO_MOVE, "JoystickDirLine", Area | Waits | AroundCaster | Sweeps},
    {Kind::OBJECT_ROTATION, "JoystickFullScreen", Area, InSteps},
    {Kind::COWBLOCK, "JoystickDirLine", Area | AroundCaster},
    {Kind::TRANSFER_ALONE, "JoystickAlone", 0, ForItsLife},
    {Kind::TRANSFER_GROUP, "JoystickRoundness", Area},
    {Kind::DIRECTION_DIFFUSE, "JoystickRoundness", Area},
    {Kind::DAISY_SKIP, "JoystickAlone", Waits},
    {Kind::ROUNDNESS_VORTEX, "JoystickRoundness", Area},
    {Kind::HERO_ONRUSH, "JoystickAlone", Waits},
    {Kind::MULTI_BULLET_ROUNDNESS, "JoystickRoundness", Area | Waits},
    {Kind::HERO_DROP_FIGHT, "JoystickRoundness", Area | Waits},
};

// The traits are bits, so one test works for every combination: DIR_HERO_MOVE has 1 + 2 + 4 + 8 =
// 15, and 15 & Waits gives 2, which counts as true. Since & binds tighter than &&, the null check
// still comes first.
bool Has(int skillDamageType, SkillKind::Trait trait) {
    const SkillKind* kind = FindSkillKind(skillDamageType);
    return kind && kind->traits & trait;
}

}  // namespace

// The result points into the constant table, so it stays valid as long as the program runs, and
// the caller must not delete it.
const SkillKind* FindSkillKind(int skillDamageType) {
    const auto* found = std::ranges::find(skillKinds, skillDamageType, &SkillKind::type);
    return found == std::end(skillKinds) ? nullptr : found;
}

std::unique_ptr<ActionBase> CalculateManager::CreatActionObj(const SkillLevelEntity& skill) {
    return ActionTypes::Create(skill.SkillDamageType());
}

// Gives none in three cases: the kind has no row, its row names no control, as with NORMAL, or no
// component is found under that name.
Component* CalculateManager::CrearJoystick(SceneObject* object, int skillDamageType) {
    const SkillKind* kind = FindSkillKind(skillDamageType);
    if (!kind || !kind->joystick) return nullptr;
    ComponentTypes::Make make = ComponentTypes::Find(kind->joystick);
    return make ? object->Add(make) : nullptr;
}

bool CalculateManager::IsScopeSkill(int skillDamageType) { return Has(skillDamageType, Area); }
bool CalculateManager::NeedWaitTime(int skillDamageType) { return Has(skillDamageType, Waits); }

bool CalculateManager::CanDrawLine(int skillDamageType) {
    const SkillKind* kind = FindSkillKind(skillDamageType);
    // The string_view makes this compare the characters, where two plain pointers would compare
    // addresses. It can't be built from null, so the pointer is tested before.
    return kind && kind->joystick && kind->joystick == std::string_view("JoystickAlone");
}

}  // namespace lordward
