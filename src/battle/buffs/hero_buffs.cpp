// Buffs on the anger and the attacks of heroes.
#include "battle/battle_manager.h"
#include "battle/buffs/buff_base.h"
#include "battle/units/agent_hero.h"
#include "battle/units/agent_monster.h"
#include "foundation/qz_msg_dispatcher.h"
#include "heroes/skill_manager.h"
#include "skill_entity.pb.h"
#include "skill_level_entity.pb.h"

namespace lordward {
namespace {

// On a monster: its death gives anger to the hero that marked it.
class BuffDieAddAnger : public BuffBase {
    // Nothing is given when the target is no AgentMonster or when there is no attacker to be
    // found.
    void SetBuffFire() override {
        const auto* monster = dynamic_cast<AgentMonster*>(targetAgent.Get());
        Agents* attacker = Attacker();
        if (monster && attacker) attacker->CurAnger += GetRealValue(float(monster->angerValue), 0);
    }
};
REGISTER_BUFF(BuffDieAddAnger, BuffType::DieAddAnger);

// Until the heroes have made some normal attacks.
class BuffNextAttackCrit : public BuffBase {
  public:
    // If the buff is destroyed without a TakeBack, the dispatcher would go on calling a dead
    // object. After a TakeBack the same delegate is removed a second time, so RemoveMsg has to
    // accept one that is no longer registered.
    ~BuffNextAttackCrit() override { Listen(false); }
    // Left empty so that no time is counted down here; the attacks end the buff.
    void OnUpdate(float) override {}

  private:
    void Give() override {
        Target().isCrit = true;
        Listen(true);
    }
    void TakeBack() override {
        Target().isCrit = false;
        Listen(false);
    }
    void Listen(bool on) {
        // Both calls build the delegate from the same method and object, so that the removal
        // matches what was registered.
        const auto heard = Bind<&BuffNextAttackCrit::OnAttack>(this);
        on ? QZMsgDispatcher::RegisterMsg(SceneEvent::ON_REFRESH_ATTACK_COUNT, heard)
           : QZMsgDispatcher::RemoveMsg(SceneEvent::ON_REFRESH_ATTACK_COUNT, heard);
    }
    // The message brings no unit with it, so each one counts, whoever attacked. With an
    // initialValue of 2 the second message ends the buff.
    void OnAttack() {
        if (float(++attackCount_) >= initialValue) SetEnd();
    }

    int attackCount_ = 0;
};
REGISTER_BUFF(BuffNextAttackCrit, BuffType::NextNormalAttackCrit);

// Until the buff was given some times more.
class BuffTriggerSkill : public BuffBase {
  public:
    // tickCount is only compared here, not raised, and the time left plays no part. With an
    // initialValue of 3 the buff goes on at a tickCount of 2 and ends at the first update that
    // finds 3.
    void OnUpdate(float) override {
        if (initialValue <= float(tickCount)) SetEnd();
    }

  private:
    void Give() override { Target().TriggerPassiveSkill = true; }
    void TakeBack() override { Target().TriggerPassiveSkill = false; }
};
REGISTER_BUFF(BuffTriggerSkill, BuffType::TriggerSkill);

// Over as soon as it is given. It has no TakeBack, so the anger stays with the unit.
class BuffAddAnger : public BuffBase {
    void Give() override {
        Target().CurAnger += initialValue;
        SetEnd();
    }
};
REGISTER_BUFF(BuffAddAnger, BuffType::AddAnger);

// Gives back the anger that the skill cost.
class BuffUnConsumeAnger : public BuffBase {
    void Give() override { SetBuffFire(); }
    void SetBuffFire() override {
        auto* hero = dynamic_cast<AgentHero*>(targetAgent.Get());
        // The cost is looked up through skillLevelEntity, so without it there is nothing to give
        // back; a dead hero gets nothing either.
        if (!hero || hero->IsDie() || !skillLevelEntity) return;
        const SkillEntity* skill = SkillManager::Instance().GetSkillConfigById(skillLevelEntity->SkillId());
        if (!skill) return;
        // Every type other than TowerSmallSkill counts as the super skill here.
        hero->SetAnger(
            skill->Type() == BaseEntity::TowerSmallSkill ? hero->skillAnger : hero->superSkillAnger, false);
    }
};
REGISTER_BUFF(BuffUnConsumeAnger, BuffType::UnConsumeAnger);

}  // namespace
}  // namespace lordward
