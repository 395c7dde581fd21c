/*
 * Keeps one pooled object per unit and puts a new aiming control on it for each skill. Prepare
 * loads the object and stores the unit from which SpecialTarget draws the line. Without an earlier
 * AddLine there is no line, and target changes are ignored. After Close, the next Prepare loads an
 * object again.
 */
#include "battle/controllers/aiming.h"

#include "battle/battle_constants.h"
#include "battle/calculate/calculate_manager.h"
#include "battle/controllers/agent_base_controller.h"
#include "engine/stage/lines.h"
#include "foundation/qz_msg_dispatcher.h"
#include "skill_level_entity.pb.h"
#include "ui/pools/entity_mgr.h"

namespace lordward {

bool Aiming::Prepare(AgentBaseController& unit, const SkillLevelEntity& skill, Vector3 position,
                     JoystickBase::SkillCallBack release, SystemDelegate::VoidDelegate start) {
    if (!object_) object_ = EntityMgr::LoadEntity(ConstantPrefab::angle);
    // The insertion succeeds just the first time for a skill id, so later calls don't announce
    // that skill again.
    if (announced_.insert(skill.SkillId()).second) {
        QZMsgDispatcher::FireMsg(SceneEvent::SKILL_CAN_CAST_EVENT,
                                 {skill.SkillId(), unit.Owner()->InstanceId()});
    }
    if (!object_) return false;
    object_->SetName(ConstantPrefab::angle);
    object_->SetPosition(position + Vector3(0, 0.1f, 0));
    object_->SetLocalEuler(Vector3(0));
    object_->SetLocalScale(Vector3(1));
    // The object is kept from skill to skill, so the former control has to be closed and removed
    // before the next one is created.
    if (auto* former = object_->Get<JoystickBase>()) {
        former->CloseObj();
        object_->Remove(former);
    }
    auto* joystick =
        dynamic_cast<JoystickBase*>(CalculateManager::CrearJoystick(object_.Get(), skill.SkillDamageType()));
    if (!joystick) return false;
    unit_ = unit.Owner();
    joystick->Init(
        unit.agentAnimator.Get(), *unit.mAgent, skill, std::move(release),
        Bind(&unit, [this](SceneObject* target, bool draw, float) { SpecialTarget(target, draw); }),
        std::move(start));
    object_->SetActive(false);
    return true;
}

void Aiming::Close() {
    if (!object_) return;
    if (auto* joystick = object_->Get<JoystickBase>()) joystick->CloseObj();
    EntityMgr::ReclaimObject(ConstantPrefab::angle, object_.Get());
    object_ = nullptr;
}

void Aiming::AddLine(SceneObject* unit, float width) {
    auto* line = unit->GetOrAdd<LineRenderer>();
    line->width = width;
    line->color = {1, 0, 0, 1};
    line->SetEnabled(false);
    line_ = line;
}

void Aiming::SpecialTarget(SceneObject* target, bool drawLine) {
    if (!line_) return;
    // Aiming at nothing turns the line off, which also keeps the null target from being read
    // below.
    line_->SetEnabled(drawLine && target);
    if (drawLine && target) line_->points = {unit_->Position(), target->Position()};
}

}  // namespace lordward
