// Buffs that hurt or heal again and again.
#include "battle/battle_manager.h"
#include "battle/buffs/buff_base.h"
#include "buff_Entity.pb.h"

namespace lordward {
namespace {

// Acts every few seconds, the first time after as many.
class PeriodicBuff : public BuffBase {
  public:
    void Init(const Origin& origin) override {
        BuffBase::Init(origin);
        wait_ = Row().HurtInterval();
        if (origin.target) maxHp_ = origin.target->GetMaxHp();
        if (const Agents* attacker = Attacker()) attack_ = attacker->GetAttack();
    }

    void OnUpdate(float deltaTime) override {
        curRemTime -= deltaTime;
        wait_ -= deltaTime;
        if (wait_ <= 0) {
            wait_ += Row().HurtInterval();
            Fire(Amount());
        }
        if (curRemTime < 0) SetEnd();
    }

  protected:
    virtual float Amount() const = 0;

    // When it was given.
    float maxHp_ = 0;
    float attack_ = 0;

  private:
    float wait_ = 0;
};

class BuffHarm : public PeriodicBuff {
    float Amount() const override { return GetRealValue(maxHp_, attack_); }
};
REGISTER_BUFF(BuffHarm, BuffType::Harm, BuffType::Burn, BuffType::Toxicosis, BuffType::Bleed,
              BuffType::Lightning);

class BuffCure : public PeriodicBuff {
    float Amount() const override { return GetRealValue(maxHp_, 0); }
};
REGISTER_BUFF(BuffCure, BuffType::Cure);

// Puts out the fires on a unit, in one blow.
class BuffIgnite : public BuffBase {
    bool CanStart() override { return TargetHasBuff(BuffType::Burn); }
    void Give() override {
        BattleManager::Instance().bufferManager->RemoveBuffByType(targetGpid, BuffType::Burn);
        if (const Agents* attacker = Attacker()) {
            Fire(GetRealValue(Target().GetMaxHp(), attacker->GetAttack()));
        } else {
            SetEnd();
        }
    }
};
REGISTER_BUFF(BuffIgnite, BuffType::Ignite);

}  // namespace
}  // namespace lordward
