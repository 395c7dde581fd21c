/*
 * Turns the events of a hero's talent into buffs or a special next attack. Each ON_TALENT_UPDATE
 * message, or direct call of SetTalent, stands for one event: SetTalent finds the hero, makes its
 * talent at the first event and ticks it. The talents stay in a map by the hero's gpid, so their
 * counts last until Clear.
 */
#include "battle/triggers/talent_manager.h"

#include "battle/battle_manager.h"
#include "battle/controllers/agent_hero_controller.h"
#include "engine/core/random.h"
#include "foundation/qz_msg_dispatcher.h"
#include "skill_level_entity.pb.h"
#include "tables/number_list.h"

namespace lordward {

float TalentBase::Value(int place) const { return NumberAt(talentSkill.TriggerConditionValues(), place); }

void TalentBase::GiveBuffs() const {
    // The buffs come from the skill that the controller holds now, not from the one kept here; a
    // unit without a hero's controller or a talent gets none.
    const auto* controller = dynamic_cast<AgentHeroController*>(heroAgent->agentController.Get());
    if (!controller || !controller->talentSkill) return;
    for (int buffId : controller->talentSkill->BuffId()) {
        BattleManager::Instance().bufferManager->AddBuff(heroAgent->gpid, heroAgent->gpid, buffId, nullptr);
    }
}

namespace {

// After a number of the hero's own attacks its next one is the talent's; or each has a chance to bring the
// buffs.
class TalentRepeatedlyAttack : public TalentBase {
  public:
    using TalentBase::TalentBase;
    void Tick() override {
        const int kind = int(Value(0));
        // Greater, not equal: with 3 the fourth attack is the talent's, and the count starts anew.
        if (kind == TriggerConditionType::REAL && float(++attackCount_) > Value(1)) {
            attackCount_ = 0;
            heroAgent->agentController->SetTalentTrigger(true);
        }
        // The value is a share of one: 0.3 gives the buffs in about three of ten attacks.
        if (kind == TriggerConditionType::PERCENT && Random::Range(0.0f, 1.0f) <= Value(1)) GiveBuffs();
    }

  private:
    int attackCount_ = 0;
};

// After a number of kills, or of the heroes' anger skills.
class TalentTimelyTrriger : public TalentBase {
  public:
    using TalentBase::TalentBase;
    void Tick() override {
        // Here the number itself is enough: with 3 the third event gives the buffs.
        if (float(++count_) < Value(1)) return;
        count_ = 0;
        GiveBuffs();
    }

  private:
    int count_ = 0;
};

// The hero's controller counts the time.
class TalentTimeInterval : public TalentBase {
  public:
    using TalentBase::TalentBase;
    void Tick() override { GiveBuffs(); }
};

}  // namespace

std::unique_ptr<TalentBase> TalentManager::CreatTalent(Agents& hero, const SkillLevelEntity& skill) {
    switch (skill.TriggerCondition()) {
        case SkillTriggerCondition::NORMAL_ATTACK:
        case SkillTriggerCondition::INITIATIVE_SKILL:
        case SkillTriggerCondition::PASSIVITY_SKILL:
            return std::make_unique<TalentRepeatedlyAttack>(hero, skill);
        case SkillTriggerCondition::KILLER_ANYONE:
        case SkillTriggerCondition::OUR_USE_ANGERSKILL_INCLUDE_SELF:
        case SkillTriggerCondition::OUR_USE_ANGERSKILL_EXCLUDE_SELF:
            return std::make_unique<TalentTimelyTrriger>(hero, skill);
        case SkillTriggerCondition::INTERVAL_TIME:
            return std::make_unique<TalentTimeInterval>(hero, skill);
        default:
            return nullptr;
    }
}

void TalentManager::Init() {
    QZMsgDispatcher::RegisterMsg(SceneEvent::ON_TALENT_UPDATE, Bind<&TalentManager::UpdateTalent>(this));
}

void TalentManager::Clear() {
    // Has to name the same message and method as Init to undo it.
    QZMsgDispatcher::RemoveMsg(SceneEvent::ON_TALENT_UPDATE, Bind<&TalentManager::UpdateTalent>(this));
    heroTalents_.clear();
}

void TalentManager::UpdateTalent(const Params& params) {
    SetTalent(params.at(0).As<std::string>(), *params.at(1).As<const SkillLevelEntity*>());
}

void TalentManager::SetTalent(const std::string& heroGpid, const SkillLevelEntity& talentSkill) {
    Agents* hero = BattleManager::Instance().agentManager->FindAgentById(heroGpid);
    if (!hero) return;
    auto& talent = heroTalents_[heroGpid];
    // The skill of the first event is kept, and later events only tick it. A condition without a
    // talent leaves an empty entry, and the next event tries again.
    if (!talent) talent = CreatTalent(*hero, talentSkill);
    if (talent) talent->Tick();
}

}  // namespace lordward
