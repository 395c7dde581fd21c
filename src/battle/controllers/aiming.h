// The aiming control of a hero or an assist tower whose skill is ready, and the line to its target.
#pragma once

#include <set>

#include "battle/units/agents.h"
#include "engine/core/component.h"

namespace lordward {

class AgentBaseController;
class Animator;
class LineRenderer;

// The base of all aiming controls; CalculateManager::CrearJoystick chooses the one for a kind of skill.
class JoystickBase : public Component {
  public:
    // Called with the point where the player let go, the unit there, and the seconds that the skill's action
    // has played.
    using SkillCallBack = Callback<void(Vector3 point, Agents* target, float time)>;
    // Called when the player aims at another target, or at none. `drawLine`: whether to draw a line to the
    // target.
    using ObjCallBack = Callback<void(SceneObject* target, bool drawLine, float time)>;

    virtual void Init(Animator* animator, Agents& agent, const SkillLevelEntity& skill, SkillCallBack release,
                      ObjCallBack target, SystemDelegate::VoidDelegate start) = 0;
    virtual void CloseObj() {}
};

class Aiming {
  public:
    // Puts the control for a skill at a point, hidden; the player's tap on the unit shows it. False if the
    // skill has no control.
    bool Prepare(AgentBaseController& unit, const SkillLevelEntity& skill, Vector3 position,
                 JoystickBase::SkillCallBack release, SystemDelegate::VoidDelegate start);
    SceneObject* Object() const { return object_.Get(); }
    // Removes the control when the unit leaves the field.
    void Close();
    // Adds a thin red line, for skills that strike one target.
    void AddLine(SceneObject* unit, float width);

  private:
    void SpecialTarget(SceneObject* target, bool drawLine);

    Ref<SceneObject> object_;
    Ref<SceneObject> unit_;
    Ref<LineRenderer> line_;
    std::set<int> announced_;  // skills that were announced to the tutorial as ready
};

}  // namespace lordward
