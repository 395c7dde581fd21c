// Buffs that act when their holder is hit, or hits somebody.
#include "base_entity.pb.h"
#include "battle/battle_constants.h"
#include "buff_Entity.pb.h"
#include "pvp/simulation/buffs/buff_kinds.h"
#include "pvp/simulation/numbers.h"
#include "pvp/simulation/pvp_player_base.h"
#include "pvp/simulation/skill_damage.h"

namespace lordward {
namespace {

// A buff that lasts until the end of the round.
class EndlessBuff : public PvpBuffBase {
  public:
    using PvpBuffBase::PvpBuffBase;
    void OnUpdate(float deltaTime) override { Advance(deltaTime); }
};

// A shield that takes harm until it breaks. The shield ends when the blow that broke it is seen.
class PvpAbsorbHarmBuff : public PvpBuffBase {
  public:
    using PvpBuffBase::PvpBuffBase;

    // A fixed amount is the shield's strength itself, a percentage is a share of the holder's
    // attack at this moment; later changes of the attack don't matter. With another hurt type the
    // strength stays 0.
    void Start() override {
        if (HurtType() == HurtValueType::REAL) left_ = Amount();
        if (HurtType() == HurtValueType::PERCENT) left_ = Amount() * holder_.Get(BaseEntity::Attack);
        ShowEffect();
    }
    void OnHitTaken(PvpStrike& strike) override {
        // A resisted strike costs the shield nothing.
        if (strike.isResisted) return;
        for (std::size_t i = 0; i < strike.hits.size(); ++i) {
            const float delay = strike.DelayOf(i);
            // The hits use up the shield in their order. A shield of 150 takes 100 from a first
            // hit of 100 and 50 from the second, and the third goes through whole.
            const std::int64_t taken = Whole(Absorb(float(strike.hits[i].damage), delay));
            if (taken <= 0) continue;
            strike.hits[i].damage -= taken;
            PvpBuffFrame frame = Frame(PvpSkillActionType::AbsorbHarm);
            frame.value = taken;
            // Shows the effect together with its hit, not at the start of the strike.
            frame.delayShowTime = delay;
            holder_.buffFrames.push_back(frame);
        }
    }
    // Time doesn't wear down an unbroken shield. Once broken, it waits for the delay of the hit
    // that broke it: with a delay of 0.3 and steps of 0.2 it ends in the third step, when 0.4 have
    // passed.
    void OnUpdate(float deltaTime) override {
        if (!isBroken_) return;
        if (endTime_ <= brokenTime_) return End();
        brokenTime_ += deltaTime;
    }

  private:
    // Returns how much of the harm the shield takes. Harm equal to what is left breaks it too.
    // left_ keeps its value then, so isBroken_ is what stops further hits from drawing on it.
    float Absorb(float harm, float delay) {
        if (isBroken_) return 0;
        if (harm < left_) {
            left_ -= harm;
            return harm;
        }
        isBroken_ = true;
        endTime_ = delay;
        return left_;
    }

    float left_ = 0;
    bool isBroken_ = false;
    float endTime_ = 0, brokenTime_ = 0;
};

// Gives a part of the harm back to the attacker.
class PvpReboundHarmBuff : public PvpBuffBase {
  public:
    using PvpBuffBase::PvpBuffBase;

    void OnHitTaken(PvpStrike& strike) override {
        const bool isKnown = HurtType() == HurtValueType::REAL || HurtType() == HurtValueType::PERCENT;
        for (PvpHit& hit : strike.hits) {
            // The amount is a factor: 0.3 on a hit of 100 gives 30 back and leaves 70 for the
            // holder. The floor keeps both parts whole. Unknown hurt types give nothing back.
            const float back = isKnown ? std::floor(Amount() * float(hit.damage)) : 0;
            hit.damage -= Whole(back);
            Hurt(strike.attacker, back);
        }
    }
};

// Blocks as many hits as its amount says, then ends.
class PvpResistSkillHarmBuff : public PvpBuffBase {
  public:
    using PvpBuffBase::PvpBuffBase;

    void Start() override { ShowEffect(); }
    bool BlocksHits() const override { return count_ < int(Amount()); }
    void OnHitTaken(PvpStrike& strike) override {
        for (PvpHit& hit : strike.hits) {
            // Dodged hits don't use up the count. The check also lets the rest of a strike through
            // once the count is reached: with an amount of 2, the third hit keeps its damage.
            if (hit.type == PvpSkillActionType::Dodge || !BlocksHits()) continue;
            hit.damage = 0;
            holder_.buffFrames.push_back(Frame(PvpSkillActionType::ResistSkillHarm));
            ++count_;
            // The loop goes on after End and still reads count_. That works because Remove keeps
            // an ended buff alive until the manager's next OnUpdate is done.
            if (!BlocksHits()) End();
        }
    }

  private:
    int count_ = 0;
};

// Hurts the attackers of the holder.
class PvpCounterattackBuff : public EndlessBuff {
  public:
    using EndlessBuff::EndlessBuff;

    // Acts once per strike, however many hits it has, and goes by the base attack of the buff's
    // caster, not by the damage done: a base attack of 100 and an amount of 0.5 give 50.
    void OnHitTaken(PvpStrike& strike) override {
        Hurt(strike.attacker, std::floor(caster_.GetBase(BaseEntity::Attack) * Amount()));
    }
};

// Heals the holder by a share of each hit that it takes.
class PvpCureHarmHpBuff : public PvpBuffBase {
  public:
    using PvpBuffBase::PvpBuffBase;

    void OnHitTaken(PvpStrike& strike) override {
        for (const PvpHit& hit : strike.hits) {
            // The damage counts as the buffs before this one have left it, so a hit that was
            // absorbed whole heals nothing.
            if (hit.damage <= 0 || holder_.IsDead()) continue;
            Cure(holder_, std::floor(Amount() * float(hit.damage)));
        }
    }
};

// Heals the holder for the hits that it deals.
class PvpCureDamageRateHpBuff : public PvpBuffBase {
  public:
    using PvpBuffBase::PvpBuffBase;

    void OnHitDealt(PvpStrike& strike) override {
        if (strike.isResisted) return;
        for (std::size_t i = 0; i < strike.hits.size() && !holder_.IsDead(); ++i) {
            float hp = 0;
            // A fixed amount is paid for each hit, even one without damage, while a percentage
            // follows the damage of the hit.
            if (HurtType() == HurtValueType::REAL) hp = Amount();
            if (HurtType() == HurtValueType::PERCENT) hp = Amount() * float(strike.hits[i].damage);
            Cure(holder_, std::floor(hp), int(i));
        }
    }
};

// Hurts the holder when it hits the buff's caster.
class PvpHurtByItselfBuff : public PvpBuffBase {
  public:
    using PvpBuffBase::PvpBuffBase;

    void OnHitDealt(PvpStrike& strike) override {
        // Strikes on anybody else cost the holder nothing. The price is a share of the holder's
        // own base attack, taken once per strike.
        if (strike.target.id != caster_.id) return;
        ShowEffect();
        Hurt(holder_, std::floor(holder_.GetBase(BaseEntity::Attack) * Amount()));
    }
};

// More damage to bleeding targets, while the holder has a buff of a certain type itself.
class PvpBleedEctraHarmBuff : public PvpBuffBase {
  public:
    using PvpBuffBase::PvpBuffBase;

    void OnBleedingTarget(PvpStrike& strike) override {
        ShowEffect();
        // HurtValue(3) names the type of buff that the holder must have. The effect is shown even
        // if that buff isn't there.
        if (holder_.BuffsOfType(int(HurtValue(3))).empty()) return;
        // An amount of 0.25 turns a hit of 100 into 125.
        for (PvpHit& hit : strike.hits) hit.damage += Whole(std::floor(Amount() * float(hit.damage)));
    }
};

// More damage to the holder, if it has a buff of a certain type when this one comes.
class PvpSpecialBuffExtraDamageBuff : public PvpBuffBase {
  public:
    using PvpBuffBase::PvpBuffBase;

    void Start() override {
        // The new buff isn't among the holder's buffs yet, so it can't count as its own partner.
        if (holder_.buffs.empty()) return;
        ShowEffect();
        if (!HasPartner()) return;
        // Set just when the extra damage is really given. A partner that arrives later doesn't
        // switch it on.
        isActive_ = true;
        holder_.ChangeExtraDamage(HurtType(), Amount());
    }

  protected:
    void OnEnd() override {
        if (isActive_ && HasPartner()) holder_.ChangeExtraDamage(HurtType(), -Amount());
    }

  private:
    bool HasPartner() const { return !holder_.BuffsOfType(int(HurtValue(3))).empty(); }

    bool isActive_ = false;
};

// Buffs that only show that they are there; other buffs look for them.
class MarkBuff : public PvpBuffBase {
  public:
    using PvpBuffBase::PvpBuffBase;
    void Start() override { ShowEffect(); }
    // Asked by the manager under the overlay rules that look for equal buffs. SureCrit has a limit
    // there; the other marks always agree.
    bool IsCanAdd() const override { return Type() != BuffType::SureCrit || IsBelowOverlayCount(); }
};

}  // namespace

// Picks the class by the row's type. Null means that no reaction belongs to the type, so a new
// kind needs a case here to have any effect.
std::unique_ptr<PvpBuffBase> MakeReactionBuff(const PvpBuffBase::Origin& origin) {
    switch (origin.row.Type()) {
        case BuffType::AbsorbHarm:
            return std::make_unique<PvpAbsorbHarmBuff>(origin);
        case BuffType::ReboundHarm:
            return std::make_unique<PvpReboundHarmBuff>(origin);
        case BuffType::ResistSkillHarm:
            return std::make_unique<PvpResistSkillHarmBuff>(origin);
        case BuffType::Counterattack:
            return std::make_unique<PvpCounterattackBuff>(origin);
        case BuffType::CureHarmHp:
            return std::make_unique<PvpCureHarmHpBuff>(origin);
        case BuffType::CureDamageRateHp:
            return std::make_unique<PvpCureDamageRateHpBuff>(origin);
        case BuffType::HurtByItself:
            return std::make_unique<PvpHurtByItselfBuff>(origin);
        case BuffType::BleedEctraHarm:
            return std::make_unique<PvpBleedEctraHarmBuff>(origin);
        case BuffType::SpecialBuffExtraDamage:
            return std::make_unique<PvpSpecialBuffExtraDamageBuff>(origin);
        case BuffType::SureCrit:
        case BuffType::BountySign:
            return std::make_unique<MarkBuff>(origin);
        case BuffType::NextNormalAttackCrit:
            // Has no reaction of its own; it just has to be found by its type while it lasts.
            return std::make_unique<EndlessBuff>(origin);
        case BuffType::AvoidCrit:
        case BuffType::ReboundBuff:
            // The plain base is enough where other code does the work: the manager looks for
            // ReboundBuff by its type and makes the draw itself.
            return std::make_unique<PvpBuffBase>(origin);
        default:
            return nullptr;
    }
}

}  // namespace lordward
