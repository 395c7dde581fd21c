// One skill on its way: a shot, a blow, a storm over the field. Each kind of skill (SkillDamageType) has a
// class of its own, which registers itself in its .cpp file:
//
//     REGISTER_ACTION(ActionNormalSkill, SkillDamageType::NORMAL);
#pragma once

#include <initializer_list>
#include <memory>

#include "engine/core/object.h"

class SkillLevelEntity;

namespace lordward {

class Agents;
class SceneObject;

class ActionBase : public Object {
  public:
    // With the object of the skill's first effect. The target may be none.
    virtual void Init(const SkillLevelEntity& skill, SceneObject* effect, Agents& attacker, Agents* target);
    virtual void Update(float deltaTime) = 0;
    // Returns its objects to the pool.
    virtual void SetEnd();

    bool isEnd = false;  // it is dropped in the next frame

  protected:
    const SkillLevelEntity* skillData = nullptr;
    Ref<SceneObject> object0;
    Ref<Agents> attackAgent;
    Ref<Agents> targetAgent;
};

class ActionTypes {
  public:
    using Make = std::unique_ptr<ActionBase> (*)();
    static bool Register(std::initializer_list<int> skillDamageTypes, Make make);
    // None for a kind without an action.
    static std::unique_ptr<ActionBase> Create(int skillDamageType);
};

#define REGISTER_ACTION(Type, ...)                                                           \
    [[maybe_unused]] static const bool registered##Type = ::lordward::ActionTypes::Register( \
        {__VA_ARGS__}, []() -> std::unique_ptr<::lordward::ActionBase> { return std::make_unique<Type>(); })

}  // namespace lordward
