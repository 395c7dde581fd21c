#include "battle/battle_constants.h"
#include "battle/calculate/calculate_manager.h"
#include "battle/skills/held_effects.h"
#include "battle/skills/pulse_action.h"
#include "skill_level_entity.pb.h"

namespace lordward {

// Strikes everybody. The caster goes to the middle of the field for it, if his movement is long enough.
class ActionFullScreenSkill : public PulseAction {
    static constexpr float wayHome = 1;  // seconds before the end of the movement

    void Begin() override {
        const bool isHelp = skillData->CampType() == SkillCampType::OUR;
        object0->SetPosition(isHelp ? Caster().Position() : Vector3(0));
        if (actionTime > wayHome) MoveCaster(Vector3(0));
        if (HasHangPoint()) Attach();

        for (int i = 1; i < skillData->SkillEffect().size(); ++i) Add(skillData->SkillEffect()[i]);
        if (skillData->AttackPrepareEffect().size() < 2) return;
        for (int effect : skillData->PrepareEffect()) Add(effect);
    }

    void Add(int effect) { more_.emplace_back(LoadHeldEffect(Caster(), effect)); }

    void Act(float) override {
        if (startTime >= actionTime - wayHome) ReturnCaster();
    }

    void Fire() override { Hit(CalculateManager::GetAllEnemyGpid(skillTargetType)); }

    void SetEnd() override {
        for (auto& effect : more_) Reclaim(effect);
        PulseAction::SetEnd();
    }

    std::vector<Ref<SceneObject>> more_;
};
REGISTER_ACTION(ActionFullScreenSkill, SkillDamageType::FULLSCREEN);

}  // namespace lordward
