// The triggers, a class for each condition.
#include <deque>
#include <glm/geometric.hpp>

#include "battle/battle_constants.h"
#include "battle/calculate/calculate_manager.h"
#include "battle/controllers/agent_monster_controller.h"
#include "buff_Entity.pb.h"
#include "heroes/hero_manager.h"
#include "skill_level_entity.pb.h"
#include "tables/number_list.h"

namespace lordward {
namespace {

class TtiggerDie : public TriggerBase {
  public:
    void Tick(float) override { Strike(); }
};

// Once, when a blow leaves the unit with little enough health.
class TriggerUnderBlood : public TriggerBase {
  public:
    void Tick(float) override {
        // The value is a share of full health: 0.3 of 1000 strikes at 300 or below.
        if (usedSkill_ || Value(1) * attackAgent->GetMaxHp() < attackAgent->curHp) return;
        Strike();
        usedSkill_ = true;
    }

  private:
    bool usedSkill_ = false;
};

// The skill stays open as long as its first buff lasts; then the unit walks on, and the trigger waits again.
class OpeningTrigger : public TriggerBase {
  public:
    void Init(Agents& agent, const SkillLevelEntity& skill) override {
        TriggerBase::Init(agent, skill);
        // Only the first buff sets how long the skill stays open; without one the time is 0 and it
        // closes at the next tick.
        const BuffEntity* buff = HeroManager::Instance().GetBuffConfigById(NumberAt(skill.BuffId(), 0));
        duration_ = buff ? buff->Duration() : 0;
    }

    void Tick(float deltaTime) override {
        if (!isOpen_) {
            // IsDue isn't asked while the skill is open, so a clock kept in a subclass stands
            // still in that time.
            if (!IsDue(deltaTime)) return;
            isOpen_ = true;
            return Strike();
        }
        openTime_ += deltaTime;
        if (openTime_ < duration_) return;
        openTime_ = 0;
        isOpen_ = false;
        attackAgent->agentController->SetUseSkillState(false, attackAgent->isWorldBoss ? "Skill_3" : "Walk");
    }

  protected:
    virtual bool IsDue(float deltaTime) = 0;

  private:
    float duration_ = 0;
    float openTime_ = 0;
    bool isOpen_ = false;
};

// The time open adds to the interval: with 5 seconds and a buff of 2, strikes come about 7 seconds
// apart.
class TriggerIntervalTime : public OpeningTrigger {
    bool IsDue(float deltaTime) override {
        time_ += deltaTime;
        if (time_ < Value(1)) return false;
        time_ = 0;
        return true;
    }

    float time_ = 0;
};

// At each of one or two distances from the beginning of the monster's way.
class TriggerIntervalDistance : public OpeningTrigger {
  public:
    void Init(Agents& agent, const SkillLevelEntity& skill) override {
        OpeningTrigger::Init(agent, skill);
        distances_ = {Value(1)};
        // Place 0 isn't a distance, so a second strike needs a third number in the row.
        if (skill.TriggerConditionValues().size() > 2) distances_.push_back(Value(2));
    }

  private:
    bool IsDue(float) override {
        // Each distance is used up once, in the order of the row. One that is passed while the
        // skill is open strikes at the first tick after it has closed.
        if (distances_.empty() || WalkedDistance() < distances_.front()) return false;
        distances_.pop_front();
        return true;
    }

    // Adds the segments of the way up to the node ahead and takes off what is still left to it.
    // With nodes at 0, 10 and 30 on a line and the monster at 25, bound for the last: 10 + 20 - 5
    // = 25. It needs a monster with a monster's controller; the reference casts throw for others.
    float WalkedDistance() const {
        const auto& monster = dynamic_cast<const AgentMonster&>(*attackAgent);
        const auto& walk = dynamic_cast<const AgentMonsterController&>(*monster.agentController);
        const auto next = std::size_t(walk.pathIndex);
        float way = -glm::distance(monster.obj->Position(), monster.pathNodes.at(next));
        for (std::size_t i = 1; i <= next; ++i)
            way += glm::distance(monster.pathNodes[i - 1], monster.pathNodes[i]);
        return way;
    }

    std::deque<float> distances_;
};

// After some blows. If the skill brings a shield, that one takes its number of blows before they count again.
class TriggerBeAttck : public TriggerBase {
  public:
    void Init(Agents& agent, const SkillLevelEntity& skill) override {
        TriggerBase::Init(agent, skill);
        // If several buffs are shields, the last one counts.
        for (int id : skill.BuffId()) {
            const BuffEntity* buff = HeroManager::Instance().GetBuffConfigById(id);
            if (buff && buff->Type() == BuffType::Shield) shield_ = buff;
        }
    }

    void Tick(float) override { isOpen_ ? CountForShield() : Count(); }

  private:
    void Count() {
        if (float(++blows_) < Value(1)) return;
        blows_ = 0;
        // Without a shield it stays closed, and the next blow counts at once.
        isOpen_ = shield_ != nullptr;
        Strike();
    }

    void CountForShield() {
        // A blow counts against the shield only when something is bound to BeAttack, which is told
        // of it first.
        if (!BeAttack) return;
        BeAttack();
        // The shield is set here, since Count opens the trigger only with one.
        if (float(++shieldBlows_) < NumberAt(shield_->HurtValue(), 1)) return;
        shieldBlows_ = 0;
        isOpen_ = false;
    }

    const BuffEntity* shield_ = nullptr;
    int blows_ = 0;
    int shieldBlows_ = 0;
    bool isOpen_ = false;
};

}  // namespace

// Makes a new trigger with its own counts at each call; other conditions give null, which the
// caller has to expect.
std::unique_ptr<TriggerBase> CalculateManager::GetTrigger(int triggerCondition) {
    switch (triggerCondition) {
        case SkillTriggerCondition::DEATH:
            return std::make_unique<TtiggerDie>();
        case SkillTriggerCondition::UNDER_BLOOD:
            return std::make_unique<TriggerUnderBlood>();
        case SkillTriggerCondition::INTERVAL_TIME:
            return std::make_unique<TriggerIntervalTime>();
        case SkillTriggerCondition::INTERVAL_DISTANCE:
            return std::make_unique<TriggerIntervalDistance>();
        case SkillTriggerCondition::BE_ATTACK_COUNT:
            return std::make_unique<TriggerBeAttck>();
        default:
            return nullptr;
    }
}

}  // namespace lordward
