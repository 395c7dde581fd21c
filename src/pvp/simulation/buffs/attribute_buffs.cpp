// Buffs that change an attribute or the anger of their holder.
#include "base_entity.pb.h"
#include "battle/battle_constants.h"
#include "buff_Entity.pb.h"
#include "pvp/simulation/buffs/buff_kinds.h"
#include "pvp/simulation/pvp_logic_player.h"

namespace lordward {
namespace {

// 1 for buffs, -1 for debuffs, 0 for other species.
float Sign(int species) {
    return species == BuffSpeciesType::BUFF ? 1.0f : species == BuffSpeciesType::DEBUFF ? -1.0f : 0.0f;
}

// The row's fourth number picks the attribute and the second the amount, while the species gives
// the direction. Start applies the change and OnEnd passes its opposite, worked out again from the
// same row.
class PvpAttributeBuff : public PvpBuffBase {
  public:
    using PvpBuffBase::PvpBuffBase;

    void Start() override {
        ShowEffect();
        if (Attribute() == BaseEntity::MaxHp) {
            // Read before the change, so that the frame can tell how much health came with the new
            // limit: 900 before and 1000 after give a cureHp of 100.
            const float before = holder_.CurHp();
            holder_.ChangeMaxHp(HurtType(), Sign(Species()) * Amount());
            PvpBuffFrame frame = Frame();
            frame.isNewMaxHp = true;
            frame.cureHp = holder_.CurHp() - before;
            frame.curHp = holder_.CurHp();
            frame.maxHp = holder_.MaxHp();
            holder_.buffFrames.push_back(frame);
        } else {
            Change(1);
        }
    }
    bool IsCanAdd() const override { return IsBelowOverlayCount(); }

  protected:
    // A new limit of the health stays after the buff.
    void OnEnd() override {
        if (Attribute() != BaseEntity::MaxHp) Change(-1);
    }

  private:
    int Attribute() const { return int(HurtValue(3)); }

    void Change(float factor) {
        using Base = BaseEntity;
        float sign = Sign(Species());
        switch (Attribute()) {
            case Base::AttackSpeed:
                // Attack speed alone also heeds the two species that can't be removed. For the
                // other attributes they leave the sign at 0, and so the change too.
                if (Species() == BuffSpeciesType::CANNOT_REMOVE_BUFF) sign = 1;
                if (Species() == BuffSpeciesType::CANNOT_REMOVE_DEBUFF) sign = -1;
                break;
            case Base::Attack:
            case Base::Defence:
            case Base::Dodge:
            case Base::Hit:
            case Base::Crit:
            case Base::DamageBonus:
                break;
            default:
                return;
        }
        // A debuff of 0.2 gives -1 * 1 * 0.2 = -0.2 when it starts, and -1 * -1 * 0.2 = 0.2 when
        // it ends.
        holder_.Change(Attribute(), HurtType(), sign * factor * Amount());
        if (Attribute() == Base::AttackSpeed) holder_.ResetAttackIntervalTime();
    }
};

// Gives the holder defence for its lost health.
class PvpAttributeShieldBuff : public PvpBuffBase {
  public:
    using PvpBuffBase::PvpBuffBase;

    void Start() override {
        ShowEffect();
        const bool isKnown = HurtType() == HurtValueType::REAL || HurtType() == HurtValueType::PERCENT;
        // A row refused here leaves change_ at 0, so OnEnd has nothing to take back. The test of
        // the limit also keeps the division below from a zero.
        if (!isKnown || int(HurtValue(3)) != BaseEntity::Defence || holder_.MaxHp() <= 0) return;
        // The share of health that is lost at this moment: an amount of 200 with 250 of 1000
        // health left gives 200 * 0.75 = 150. Later wounds and heals don't alter it.
        const float value = Amount() * (1 - holder_.CurHp() / holder_.MaxHp());
        change_ = Sign(Species()) * (HurtType() == HurtValueType::REAL ? std::floor(value) : value);
        holder_.Change(BaseEntity::Defence, HurtValueType::REAL, change_);
    }

  protected:
    void OnEnd() override { holder_.Change(BaseEntity::Defence, HurtValueType::REAL, -change_); }

  private:
    // Kept from the start, because the holder's health may differ at the end and would then give
    // another number.
    float change_ = 0;
};

// The species plays no part here: the amount is added as it stands, and its negative at the end.
class PvpReduceHarmBuff : public PvpBuffBase {
  public:
    using PvpBuffBase::PvpBuffBase;

    void Start() override {
        ShowEffect();
        Change(Amount());
    }

  protected:
    void OnEnd() override { Change(-Amount()); }

  private:
    void Change(float value) {
        if (int(HurtValue(3)) != BaseEntity::DamageReduce) return;
        holder_.Change(BaseEntity::DamageReduce, HurtValueType::PERCENT, value);
    }
};

// Gives or takes anger for good.
class PvpAngerBuff : public PvpBuffBase {
  public:
    using PvpBuffBase::PvpBuffBase;

    void Start() override {
        ShowEffect();
        // Must come before the cast, which checks nothing and relies on each fighter who isn't a
        // lord being a PvpLogicPlayer.
        if (holder_.IsLord()) return;
        // The amount loses its fraction before the sign is applied, so a debuff of 2.9 takes 2.
        static_cast<PvpLogicPlayer&>(holder_).AddAnger(int(Sign(Species())) * int(Amount()));
    }
};

}  // namespace

std::unique_ptr<PvpBuffBase> MakeAttributeBuff(const PvpBuffBase::Origin& origin) {
    switch (origin.row.Type()) {
        case BuffType::DecDefense:
        case BuffType::ChangeAtk:
        case BuffType::AddDodge:
        case BuffType::AddDefend:
        case BuffType::DamageBonus:
        case BuffType::AttackSpeed:
        case BuffType::Crit:
        case BuffType::Hit:
        case BuffType::MaxHp:
            return std::make_unique<PvpAttributeBuff>(origin);
        case BuffType::AttributeShield:
            return std::make_unique<PvpAttributeShieldBuff>(origin);
        case BuffType::ReduceHarm:
            return std::make_unique<PvpReduceHarmBuff>(origin);
        case BuffType::DecAnger:
        case BuffType::AddAnger:
            return std::make_unique<PvpAngerBuff>(origin);
        default:
            return nullptr;
    }
}

}  // namespace lordward
