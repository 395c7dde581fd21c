// Buffs that change attributes of their unit for a while.
#include <algorithm>

#include "base_entity.pb.h"
#include "battle/buffs/buff_base.h"
#include "battle/units/agent_monster.h"
#include "buff_Entity.pb.h"
#include "engine/core/random.h"
#include "skill_level_entity.pb.h"

namespace lordward {
namespace {

// Raises or lowers an attribute, as the row's species says.
class BuffPropertyChange : public BuffBase {
  protected:
    // Both ends of the range count. A row of another species ends at once in Tick and changes
    // nothing, then or later.
    bool CanStart() override {
        const int species = Row().BuffSpeciesType();
        return species >= BuffSpeciesType::BUFF && species <= BuffSpeciesType::CANNOT_REMOVE_DEBUFF;
    }

    // What is really given is kept in given_, because a random or capped amount can't be worked
    // out again when it is taken back.
    void Give() override {
        given_ = initialValue;
        if (Attribute() == BaseEntity::DamageBonus) given_ = Random::Range(initialValue, maxValue);
        // Holds the attack speed ratio at 0.8: if the unit already has 0.7, a buff of 0.3 gives
        // just 0.1, and later takes back 0.1 as well. Fixed amounts and reductions pass uncapped.
        if (Attribute() == BaseEntity::AttackSpeed && resultValueType == HurtValueType::PERCENT && Raises()) {
            given_ = std::min(given_, 0.8f - Target().ModifierOf(BaseEntity::AttackSpeed).ratio);
        }
        Change(Raises());
    }

    // The same amount in the opposite direction, so buffs that overlap can end in whatever order.
    void TakeBack() override { Change(!Raises()); }

  private:
    // The attribute stands at place 3 of the row's values: [2, 0.3, 0, 2] changes attribute 2 by
    // the ratio 0.3, with 0 at the place of the maximum.
    int Attribute() const { return int(Value(3)); }
    bool Raises() const {
        const int species = Row().BuffSpeciesType();
        return species == BuffSpeciesType::BUFF || species == BuffSpeciesType::CANNOT_REMOVE_BUFF;
    }

    // With a value type other than these two the buff runs its time without effect.
    void Change(bool up) {
        if (resultValueType == HurtValueType::REAL) {
            up ? Target().Inc(Attribute(), given_) : Target().Dec(Attribute(), given_);
        } else if (resultValueType == HurtValueType::PERCENT) {
            up ? Target().IncRatio(Attribute(), given_) : Target().DecRatio(Attribute(), given_);
        }
    }

    float given_ = 0;
};
// One class serves these nine types, since the attribute comes from the row's values and not from
// its type.
REGISTER_BUFF(BuffPropertyChange, BuffType::DecDefense, BuffType::ChangeAtk, BuffType::Paralysis,
              BuffType::DamageBonus, BuffType::AttackSpeed, BuffType::Crit, BuffType::MoveSpeed,
              BuffType::ReduceHarm, BuffType::MaxHp);

// Giving back is the same call with the sign turned, which works because initialValue and the
// value type stay as Init set them.
class BuffChangeAngerSpeed : public BuffBase {
    void Give() override { Target().ChangeAngerRecSpeed(initialValue, IsRatio()); }
    void TakeBack() override { Target().ChangeAngerRecSpeed(-initialValue, IsRatio()); }
    bool IsRatio() const { return resultValueType == HurtValueType::PERCENT; }
};
REGISTER_BUFF(BuffChangeAngerSpeed, BuffType::ChangeAngerSpeed);

// The unit takes more from the one who gave it, up to a cap.
class BuffHurtIncrease : public BuffBase {
    void Give() override {
        // Above the cap nothing is added and given_ stays 0, so that a later TakeBack has nothing
        // to remove.
        if (Target().GetHurtIncreaseCoef() > maxValue) return;
        given_ = initialValue;
        Target().IncHurtIncreaseRatio(given_, attackGpid);
    }
    // As the buff is lasting, SetEnd skips this call; it runs only when another buff replaces this
    // one through SetOverlay. The gain therefore outlives the buff's time.
    void TakeBack() override { Target().DecHurtIncreaseRatio(given_); }
    bool IsLasting() const override { return true; }
    bool HasNoEnd() const override { return IsInfiniteTime(); }

    float given_ = 0;
};
REGISTER_BUFF(BuffHurtIncrease, BuffType::SameTargerHurtIncrease);

// The longer range also stays when the time is over and is undone only on replacement.
class BuffAddAttackRange : public BuffBase {
    void Give() override { Target().ChangeAttackRange(initialValue); }
    void TakeBack() override { Target().ChangeAttackRange(-initialValue); }
    bool IsLasting() const override { return true; }
    bool HasNoEnd() const override { return IsInfiniteTime(); }
};
REGISTER_BUFF(BuffAddAttackRange, BuffType::AddAttackRange);

// More damage to those who have little health left.
class BuffHpUnderAddDamageBonus : public BuffBase {
    // Place 0, which elsewhere tells the value type, goes along here as the second argument;
    // taking back passes 0 for it.
    void Give() override { Target().ChangeHpUnderDamageBonus(initialValue, Value(0)); }
    void TakeBack() override { Target().ChangeHpUnderDamageBonus(-initialValue, 0); }
    bool IsLasting() const override { return true; }
    bool HasNoEnd() const override { return IsInfiniteTime(); }
};
REGISTER_BUFF(BuffHpUnderAddDamageBonus, BuffType::HpUnderAddDamageBonus);

// Not lasting, unlike the two kinds before it: the bonus goes when the time runs out. A row of 99
// seconds doesn't run out.
class BuffAngerSkillDamageBonus : public BuffBase {
    void Give() override { Target().ChangeAngerSkillDamageBonus(initialValue); }
    void TakeBack() override { Target().ChangeAngerSkillDamageBonus(-initialValue); }
    bool HasNoEnd() const override { return IsInfiniteTime(); }
};
REGISTER_BUFF(BuffAngerSkillDamageBonus, BuffType::AngerSkillDamageBonus);

// These hold for one frame at least, so that the blow which brought them feels them.
class OneFrameBuff : public BuffBase {
  public:
    // The flag is set after the check, so the earliest end is the second update. With a duration
    // of 0 the first update brings the time below zero and leaves the buff alone, and the next one
    // ends it. HasNoEnd isn't asked here.
    void OnUpdate(float deltaTime) override {
        curRemTime -= deltaTime;
        if (curRemTime <= 0 && wasUpdated_) SetEnd();
        wasUpdated_ = true;
    }

  private:
    bool wasUpdated_ = false;
};

class BuffHurtRandomMultiple : public OneFrameBuff {
    void Give() override {
        // Rolled once between places 0 and 1 and kept, since a second roll in TakeBack would
        // remove another amount.
        given_ = Random::Range(Value(0), Value(1));
        Target().ChangeRandomMultiple(given_);
    }
    void TakeBack() override { Target().ChangeRandomMultiple(-given_); }

    float given_ = 0;
};
REGISTER_BUFF(BuffHurtRandomMultiple, BuffType::RandomMultipleHurt);

// Skills with this buff hurt a monster more that carries another type already.
class BuffDamageBonusForType : public OneFrameBuff {
    // Place 3 names the type that the target must carry already. It is checked at the start only;
    // if that other buff ends sooner, this one still runs to its end.
    bool CanStart() override { return TargetHasBuff(int(Value(3))); }
    void Give() override { Target().SetDamageBonusByBuffType(true, initialValue, Row().Id()); }
    void TakeBack() override { Target().SetDamageBonusByBuffType(false, initialValue, Row().Id()); }
};
REGISTER_BUFF(BuffDamageBonusForType, BuffType::BleedEctraHarm);

// A monster ignores less of the damage of the skill's kind.
class BuffMonsterDecDefense : public BuffBase {
    void Give() override { Change(-initialValue); }
    void TakeBack() override { Change(initialValue); }

    // Does nothing for heroes or for buffs without a skill. Both calls look at the same skill and
    // target, so they change the same value and cancel out.
    void Change(float v) {
        auto* monster = dynamic_cast<AgentMonster*>(&Target());
        if (!monster || !skillLevelEntity) return;
        if (skillLevelEntity->AttackEffectType() == BaseEntity::Physical) monster->ChangePhysicalNeut(v);
        if (skillLevelEntity->AttackEffectType() == BaseEntity::Magic) monster->ChangeMagicNeut(v);
    }
};
REGISTER_BUFF(BuffMonsterDecDefense, BuffType::MonsterDecDefense);

}  // namespace
}  // namespace lordward
