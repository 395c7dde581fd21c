// Buffs that work at certain moments only: while somebody is hit, when an ally falls, or when health is low.
#include <utility>

#include "base_entity.pb.h"
#include "battle/battle_constants.h"
#include "buff_Entity.pb.h"
#include "pvp/simulation/buffs/buff_kinds.h"
#include "pvp/simulation/pvp_player_base.h"

namespace lordward {
namespace {

// Changes an attribute of the fighter for whom it is triggered, each time that it is triggered.
template <BaseEntity::AttributeType attribute>
class PvpMomentaryBuff : public PvpBuffBase {
  public:
    using PvpBuffBase::PvpBuffBase;

    void TriggerEffect(PvpPlayerBase& player) override {
        Change(player, 1);
        isTrigger_ = true;
    }
    void InvalidEffect(PvpPlayerBase& player) override {
        if (std::exchange(isTrigger_, false)) Change(player, -1);
    }

  protected:
    // Another buff may replace this one while a skill strikes. What an ally's fall has brought stays.
    void OnEnd() override {
        if constexpr (attribute != BaseEntity::Attack) InvalidEffect(holder_);
    }

  private:
    void Change(PvpPlayerBase& player, float factor) {
        if (int(HurtValue(3)) != attribute) return;
        if (Species() == BuffSpeciesType::CANNOT_REMOVE_DEBUFF) factor = -factor;
        if (Species() != BuffSpeciesType::CANNOT_REMOVE_BUFF &&
            Species() != BuffSpeciesType::CANNOT_REMOVE_DEBUFF) {
            return;
        }
        player.Change(attribute, HurtType(), factor * Amount());
    }

    bool isTrigger_ = false;
};

using PvpStrokesReduceHarmBuff = PvpMomentaryBuff<BaseEntity::DamageReduce>;
using PvpAttackIgnoreDefenseBuff = PvpMomentaryBuff<BaseEntity::Defence>;
using PvpHeroDeadAddAttackBuff = PvpMomentaryBuff<BaseEntity::Attack>;

// More damage while a fighter's health is below a share of its limit.
class LowHealthBuff : public PvpBuffBase {
  public:
    using PvpBuffBase::PvpBuffBase;

  protected:
    bool IsLow(const PvpPlayerBase& player) const {
        return player.CurHp() < float(HurtValue(0)) * player.MaxHp();
    }
    void Switch(bool on) {
        if (std::exchange(isOn_, on) == on) return;
        holder_.Change(BaseEntity::DamageBonus, HurtValueType::PERCENT, on ? Amount() : -Amount());
    }

  private:
    bool isOn_ = false;
};

// Goes by the holder's own health, at each change of it.
class PvpHeroLowLifeUpHarmBuff : public LowHealthBuff {
  public:
    using LowHealthBuff::LowHealthBuff;
    void TriggerEffect(PvpPlayerBase& player) override { Switch(IsLow(player)); }
};

// Goes by the health of the fighter whom the holder hits.
class PvpHpUnderAddDamageBonusBuff : public LowHealthBuff {
  public:
    using LowHealthBuff::LowHealthBuff;
    void TriggerEffect(PvpPlayerBase& player) override {
        if (IsLow(player)) Switch(true);
    }
    void InvalidEffect(PvpPlayerBase&) override { Switch(false); }
};

}  // namespace

std::unique_ptr<PvpBuffBase> MakeConditionalBuff(const PvpBuffBase::Origin& origin) {
    switch (origin.row.Type()) {
        case BuffType::StrokesReduceHarm:
            return std::make_unique<PvpStrokesReduceHarmBuff>(origin);
        case BuffType::AttackIgnoreDefense:
            return std::make_unique<PvpAttackIgnoreDefenseBuff>(origin);
        case BuffType::HeroLowLifeUpHarm:
            return std::make_unique<PvpHeroLowLifeUpHarmBuff>(origin);
        case BuffType::HeroDeadAddAttack:
            return std::make_unique<PvpHeroDeadAddAttackBuff>(origin);
        case BuffType::HpUnderAddDamageBonus:
            return std::make_unique<PvpHpUnderAddDamageBonusBuff>(origin);
        default:
            return nullptr;
    }
}

}  // namespace lordward
