// Skills whose first effect holds lines, which are drawn from the caster to those that he strikes.
#include <algorithm>

#include "battle/battle_constants.h"
#include "battle/calculate/calculate_manager.h"
#include "battle/skills/pulse_action.h"
#include "battle/units/agents.h"
#include "engine/core/random.h"
#include "engine/stage/lines.h"
#include "skill_level_entity.pb.h"
#include "tables/number_list.h"

namespace lordward {
namespace {

void DrawLines(const SceneObject& effect, const std::vector<Vector3>& points) {
    for (LineRenderer* line : effect.GetAllBelow<LineRenderer>(true)) line->points = points;
}

}  // namespace

// A ray to the target's place, where it strikes all around.
class ActionRoundnessLineRenderSkill : public PulseAction {
    void Begin() override {
        end_ = TargetPlace();
        object0->SetPosition(Vector3(0));
        DrawLines(*object0, {HangPoint().Position(), end_});
        glow_ = CreatEffect(1, end_);
    }

    void Fire() override { Hit(InCircle(end_)); }

    void SetEnd() override {
        Reclaim(glow_);
        PulseAction::SetEnd();
    }

    Vector3 end_{0, 0, 0};
    Ref<SceneObject> glow_;
};
REGISTER_ACTION(ActionRoundnessLineRenderSkill, SkillDamageType::ROUNDNESS_LINERENDER);

// A chain that goes on from the target to others near by. Every hit strikes all of them.
class ActionAloneLineRenderSkill : public PulseAction {
    void Begin() override {
        SetHurtTime(0, AttackSpeed());
        skillLifeTime /= AttackSpeed();
        CalculateManager::ChangeEffectPlaySpeed(object0.Get(), AttackSpeed());
        object0->SetPosition(Vector3(0));
        points_ = {HangPoint().Position()};
        if (!targetAgent) return SetEnd();
        Add(targetAgent.Get());
        while (std::cmp_less(chain_.size(), skillData->TargetCount()) && AddNext()) {
        }
    }

    void Add(Agents* agent) {
        chain_.emplace_back(agent);
        gpids_.push_back(agent->gpid);
        points_.push_back(agent->obj->Position() + Middle());
    }

    // Anyone near the last one who isn't in the chain yet.
    bool AddNext() {
        std::vector<Agents*> near = CalculateManager::CalculateRoundessEnemyAgents(
            AgentType::MONSTER, chain_.back()->obj->Position(), NumberAt(skillData->AppendAttack(), 0));
        std::erase_if(near,
                      [&](Agents* agent) { return std::ranges::find(gpids_, agent->gpid) != gpids_.end(); });
        if (near.empty()) return false;
        Add(near[std::size_t(Random::Range(0, int(near.size())))]);
        return true;
    }

    void Act(float) override {
        if (!targetAgent || !targetAgent->ActiveSelf()) return SetEnd();
        for (std::size_t i = 0; i < chain_.size(); ++i) {
            if (chain_[i] && chain_[i]->ActiveSelf()) points_[i + 1] = chain_[i]->obj->Position() + Middle();
        }
        DrawLines(*object0, points_);
    }

    Vector3 Middle() { return TargetPoint() - TargetPlace(); }

    // Buffs also reach those around the target.
    void Fire() override {
        Gpids buffed = AppendEnemies();
        std::erase_if(
            buffed, [&](const std::string& gpid) { return std::ranges::find(gpids_, gpid) != gpids_.end(); });
        buffed.insert(buffed.begin(), gpids_.begin(), gpids_.end());
        SetBuff(buffed);
        FireEvent(gpids_);
    }

    std::vector<Ref<Agents>> chain_;
    Gpids gpids_;
    std::vector<Vector3> points_;  // from the caster's hand through all of them
};
REGISTER_ACTION(ActionAloneLineRenderSkill, SkillDamageType::ALONE_LINERENDER);

}  // namespace lordward
