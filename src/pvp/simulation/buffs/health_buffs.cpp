// Buffs that take health, or give it back: once, or each time that their interval has passed.
#include "base_entity.pb.h"
#include "battle/battle_constants.h"
#include "buff_Entity.pb.h"
#include "pvp/simulation/buffs/buff_kinds.h"
#include "pvp/simulation/numbers.h"
#include "pvp/simulation/pvp_battle_manager.h"
#include "pvp/simulation/pvp_player_base.h"
#include "pvp/simulation/skill_damage.h"

namespace lordward {
namespace {

// An amount, or a share of something.
float AmountOf(int hurtType, float value, float whole) {
    if (hurtType == HurtValueType::REAL) return value;
    return hurtType == HurtValueType::PERCENT ? whole * value : 0;
}

class PeriodicBuff : public PvpBuffBase {
  public:
    using PvpBuffBase::PvpBuffBase;

    void Start() override {
        if (!IsPeriodic()) Act();
    }
    void OnUpdate(float deltaTime) override {
        if (IsOver(row_.Duration())) return End();
        if (IsPeriodic() && buffTime_ >= row_.HurtInterval()) {
            Act();
            buffTime_ = 0;
        }
        Advance(deltaTime);
        buffTime_ += deltaTime;
    }
    bool IsCanAdd() const override { return IsBelowOverlayCount(); }

  protected:
    virtual void Act() = 0;
    virtual bool IsPeriodic() const {
        return row_.HurtInterval() != 0 && row_.Duration() >= row_.HurtInterval();
    }

  private:
    float buffTime_ = 0;  // seconds since the buff acted last
};

// Harm is limited by the caster's attack, and counts as the caster's damage.
class PvpHarmBuff : public PeriodicBuff {
  public:
    explicit PvpHarmBuff(const Origin& origin)
        : PeriodicBuff(origin), limit_(caster_.Get(BaseEntity::Attack) * float(HurtValue(2))) {}

  protected:
    void Act() override {
        if (holder_.IsDead()) return;
        ShowEffect();
        const float harm =
            std::min(std::floor(AmountOf(HurtType(), Amount(), holder_.MaxHp())), std::floor(limit_));
        Hurt(holder_, harm);
        battle_.AddPlayerDamage(caster_, Whole(harm));
    }

  private:
    float limit_;
};

// Fire, wounds and poison never act at the moment when they come.
class PvpBurnBuff : public PvpHarmBuff {
  public:
    using PvpHarmBuff::PvpHarmBuff;

    // Some fighters do more damage to a target that bleeds.
    void OnHitTaken(PvpStrike& strike) override {
        if (Type() != BuffType::Bleed) return;
        for (PvpBuffBase* buff : strike.attacker.BuffsOfType(BuffType::BleedEctraHarm)) {
            buff->OnBleedingTarget(strike);
        }
    }

  protected:
    bool IsPeriodic() const override { return true; }
};

// One heal. Until some time has passed, the holder can't get this buff again.
class PvpCureBuff : public PvpBuffBase {
  public:
    using PvpBuffBase::PvpBuffBase;

    void Start() override {
        if (holder_.IsDead()) return;
        ShowEffect();
        Cure(holder_, std::floor(AmountOf(HurtType(), Amount(), holder_.Get(BaseEntity::Attack))));
    }
    void OnUpdate(float deltaTime) override {
        if (IsOver(float(row_.TriggerInterval()))) return End();
        Advance(deltaTime);
    }
    bool IsCanAdd() const override { return curTime_ >= float(row_.TriggerInterval()); }
};

class PvpCureTriggerHpBuff : public PeriodicBuff {
  public:
    explicit PvpCureTriggerHpBuff(const Origin& origin)
        : PeriodicBuff(origin),
          cureHp_(std::floor(AmountOf(HurtType(), Amount(), caster_.Get(BaseEntity::Attack)))) {}

  protected:
    void Act() override {
        if (!holder_.IsDead()) Cure(holder_, cureHp_);
    }

    float cureHp_;
};

// Heals the worst wounded of the caster's camp, whoever holds the buff.
class PvpCureLowestrHpBuff : public PvpCureTriggerHpBuff {
  public:
    using PvpCureTriggerHpBuff::PvpCureTriggerHpBuff;

  protected:
    void Act() override {
        std::vector<PvpPlayerBase*> players = battle_.GetCamp(caster_.campType).Players();
        std::erase_if(players, [](const PvpPlayerBase* player) { return player->IsDead(); });
        const auto weakest = std::ranges::min_element(
            players, {}, [](const PvpPlayerBase* player) { return player->CurHp() / player->MaxHp(); });
        if (weakest != players.end()) Cure(**weakest, cureHp_);
    }
};

// Ends the holder's debuffs, and heals the holder for each.
class PvpClearDebuffAndCureBuff : public PvpBuffBase {
  public:
    using PvpBuffBase::PvpBuffBase;

    void Start() override {
        int count = 0;
        for (PvpBuffBase* buff : holder_.Buffs()) {
            if (buff->Species() != BuffSpeciesType::DEBUFF) continue;
            buff->End();
            ++count;
        }
        if (count == 0 || holder_.IsDead()) return;
        ShowEffect();
        const bool isShare = HurtType() == HurtValueType::PERCENT;
        const float attack = holder_.Get(BaseEntity::Attack);
        Cure(holder_, isShare ? std::floor(attack * Amount() * float(count))
                              : AmountOf(HurtType(), Amount(), 0) * float(count));
    }
};

}  // namespace

std::unique_ptr<PvpBuffBase> MakeHealthBuff(const PvpBuffBase::Origin& origin) {
    switch (origin.row.Type()) {
        case BuffType::Harm:
            return std::make_unique<PvpHarmBuff>(origin);
        case BuffType::Burn:
        case BuffType::Toxicosis:
        case BuffType::Bleed:
            return std::make_unique<PvpBurnBuff>(origin);
        case BuffType::Cure:
            return std::make_unique<PvpCureBuff>(origin);
        case BuffType::CureTriggerHp:
            return std::make_unique<PvpCureTriggerHpBuff>(origin);
        case BuffType::CureLowestHp:
            return std::make_unique<PvpCureLowestrHpBuff>(origin);
        case BuffType::ClearDebuffAndCure:
            return std::make_unique<PvpClearDebuffAndCureBuff>(origin);
        default:
            return nullptr;
    }
}

}  // namespace lordward
