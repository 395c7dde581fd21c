/*
 * Starts skill actions, drives them frame by frame and drops them when they are over. CreatAmmoObj
 * makes an action with its effect, lists it and initialises it; OnUpdate then advances the list.
 * An action that fails or has lost its caster goes through End, and a later OnUpdate with a step
 * other than 0 removes it.
 */
#include "battle/skills/action_manager.h"

#include "battle/calculate/calculate_manager.h"
#include "battle/skills/action_base.h"
#include "battle/units/agents.h"
#include "engine/core/guard.h"
#include "foundation/qz_debug.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/text_format.h"
#include "skill_level_entity.pb.h"
#include "ui/models/view_manager.h"

namespace lordward {

void ActionManager::CreatAmmoObj(const SkillLevelEntity& skill, Agents& attacker, Agents* target) {
    CreatAmmoObj(skill, attacker.obj->Position(), attacker, attacker.obj.Get(), target);
}

void ActionManager::CreatAmmoObj(const SkillLevelEntity& skill, Vector3 position, Agents& attacker,
                                 const SceneObject* rotation, Agents* target) {
    if (skill.SkillEffect().empty()) {
        return QZDebug::LogCG(FormatText("{0}  {1}级 攻击特效未配置", skill.SkillId(), skill.Level()));
    }
    std::shared_ptr<ActionBase> action = CalculateManager::CreatActionObj(skill);
    if (!action) return;
    const std::string path = ViewManager::Instance().GetPathById(skill.SkillEffect()[0]);
    SceneObject* effect = CalculateManager::LoadEntity(path, position, rotation);
    if (!effect) {
        // Without an effect the skill strikes all the same.
        effect = SceneObject::Create(path);
        effect->SetPosition(position);
    }
    actList_.push_back(action);
    // The action is already listed here, so one that fails to start is ended at once and removed
    // by the next update.
    if (!Guard("skill action", [&] { action->Init(skill, effect, attacker, target); })) End(*action);
}

void ActionManager::End(ActionBase& action) {
    // Marked before SetEnd runs, so the action is dropped even if its own ending fails.
    action.isEnd = true;
    Guard("end of skill action", [&] { action.SetEnd(); });
}

void ActionManager::OnUpdate(float deltaTime) {
    if (deltaTime == 0) return;
    // Backwards, so that an erase doesn't shift those still to be visited. Actions cast during the
    // loop land at the end and wait for the next frame.
    for (std::size_t i = actList_.size(); i-- > 0;) {
        std::shared_ptr<ActionBase> action = actList_[i];
        if (action->isEnd) {
            actList_.erase(actList_.begin() + static_cast<std::ptrdiff_t>(i));
        } else if (!action->HasCaster() || !Guard("skill action", [&] { action->Update(deltaTime); })) {
            End(*action);
        }
    }
}

void ActionManager::FireEvent(AttackHit hit) {
    QZMsgDispatcher::FireMsg(SceneEvent::ON_ATTACK_HIT, {std::move(hit)});
}

void ActionManager::Clear() {
    // The list is emptied before the endings run, so nothing they do to it can disturb this loop.
    for (const auto& action : std::exchange(actList_, {})) End(*action);
}

}  // namespace lordward
