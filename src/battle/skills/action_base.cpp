#include "battle/skills/action_base.h"

#include <map>

#include "battle/units/agents.h"
#include "engine/core/checked.h"
#include "ui/pools/entity_mgr.h"

namespace lordward {

void ActionBase::Init(const SkillLevelEntity& skill, SceneObject* effect, Agents& attacker, Agents* target) {
    skillData = &skill;
    object0 = effect;
    attackAgent = &attacker;
    targetAgent = target;
}

void ActionBase::SetEnd() {
    if (object0) EntityMgr::ReclaimObject(object0->Name(), object0.Get());
    object0 = nullptr;
    isEnd = true;
}

namespace {

std::map<int, ActionTypes::Make>& Makers() {
    static std::map<int, ActionTypes::Make> makers;
    return makers;
}

}  // namespace

bool ActionTypes::Register(std::initializer_list<int> skillDamageTypes, Make make) {
    for (int type : skillDamageTypes) Makers()[type] = make;
    return true;
}

std::unique_ptr<ActionBase> ActionTypes::Create(int skillDamageType) {
    Make* make = Find(Makers(), skillDamageType);
    return make ? (*make)() : nullptr;
}

}  // namespace lordward
