// Buffs that keep their holder from acting, hide it, or take other buffs from it.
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

// The state only decides what the playback shows. The holder is kept from acting by
// IsBuffCausePlayerNotAction, for as long as the buff lies on it, and the base class ends the buff
// after its Duration.
class StunBuff : public PvpBuffBase {
  public:
    StunBuff(const Origin& origin, PvpSkillActionType state) : PvpBuffBase(origin), state_(state) {}

    void Start() override {
        ShowEffect();
        ShowState(state_, false);
    }
    bool IsCanAdd() const override { return IsBelowOverlayCount(); }
    bool IsBuffCausePlayerNotAction() const override { return true; }

  protected:
    void OnEnd() override { ShowState(state_, true); }

  private:
    PvpSkillActionType state_;
};

// Once the holder has come near the caster, it is slower for good, and stunned again and again.
class PvpRangeSpeedTimeDizzinessBuff : public PvpBuffBase {
  public:
    using PvpBuffBase::PvpBuffBase;

    void OnMove() override {
        // Tested only when the holder walks, so a caster who comes near a standing holder sets
        // nothing off. The flag stays set, which makes the slowing below happen once.
        if (isTrigger_ || Distance(holder_.curPos, caster_.curPos) >= float(HurtValue(0))) return;
        isTrigger_ = true;
        holder_.Change(BaseEntity::AttackSpeed, HurtValueType::PERCENT, -Amount());
    }
    // Replaces the base's update and doesn't look at the row's Duration, so the buff doesn't end
    // by itself.
    void OnUpdate(float deltaTime) override {
        if (!isTrigger_) return;
        // The clock starts with the trigger and also runs during a stun, so the third number
        // counts from one stun's beginning to the next. The comparison is strict: with 2 seconds
        // and steps of 0.5, stuns begin 2.5 seconds apart.
        if (IsOver(float(HurtValue(2)))) {
            curTime_ = 0;
            SetStunned(true);
        }
        if (isStunned_) {
            if (stunTime_ > float(HurtValue(3))) {
                stunTime_ = 0;
                SetStunned(false);
            }
            stunTime_ += deltaTime;
        }
        Advance(deltaTime);
    }
    bool IsBuffCausePlayerNotAction() const override { return isStunned_; }

  protected:
    void OnEnd() override {
        // Without this, a buff that is ended in the middle of a stun would leave the playback
        // showing the state.
        if (isStunned_) SetStunned(false);
    }

  private:
    // The flag that stops the holder and the frame that shows it change together here.
    void SetStunned(bool on) {
        isStunned_ = on;
        ShowState(PvpSkillActionType::Dizzy, !on);
    }

    bool isTrigger_ = false, isStunned_ = false;
    float stunTime_ = 0;
};

// Hits go through the holder.
class PvpHidBuff : public PvpBuffBase {
  public:
    using PvpBuffBase::PvpBuffBase;

    void Start() override {
        ShowEffect();
        ShowState(PvpSkillActionType::Hid, false);
    }
    void OnHitTaken(PvpStrike& strike) override {
        // The hits stay in the strike with a damage of 0, and each gets its own frame: three hits
        // show three misses.
        for (PvpHit& hit : strike.hits) {
            hit.damage = 0;
            holder_.buffFrames.push_back(Frame(PvpSkillActionType::Miss));
        }
    }

  protected:
    void OnEnd() override { ShowState(PvpSkillActionType::Hid, true); }
};

// Only normal attacks hurt the holder.
class PvpImmuneSkillBuff : public PvpBuffBase {
  public:
    using PvpBuffBase::PvpBuffBase;

    void OnHitTaken(PvpStrike& strike) override {
        if (strike.skill.type == PvpActionType::NormalSkill) return;
        // As with a hidden holder the hits stay in the list, but no frame is added for them.
        for (PvpHit& hit : strike.hits) hit.damage = 0;
    }
};

// Takes good buffs from the holder: a number of random ones, or the newest.
class PvpRemoveBuff : public PvpBuffBase {
  public:
    using PvpBuffBase::PvpBuffBase;

    void OnUpdate(float deltaTime) override {
        // Here TriggerInterval is the buff's life, and Duration the wait before it acts.
        if (IsOver(float(row_.TriggerInterval()))) return End();
        Advance(deltaTime);
        if (curTime_ >= row_.Duration()) Act();
    }
    // While the buff lies on the holder with its interval still running, it keeps another one of
    // the same row away.
    bool IsCanAdd() const override { return curTime_ >= float(row_.TriggerInterval()); }

  private:
    void Act() {
        const int count = int(HurtValue(0));
        if (count == 0) {
            const std::vector<PvpBuffBase*> buffs = GoodBuffs();
            if (!buffs.empty()) buffs.back()->End();
        }
        for (int i = 0; i < count; ++i) {
            // Fetched anew for each draw, because the last draw has ended one of the buffs. With a
            // count of 3 and two good buffs, the third round finds none and returns.
            const std::vector<PvpBuffBase*> buffs = GoodBuffs();
            if (buffs.empty()) return;
            buffs[std::size_t(battle_.random.NextInt(int(buffs.size())))]->End();
        }
    }
    std::vector<PvpBuffBase*> GoodBuffs() const {
        std::vector<PvpBuffBase*> buffs = holder_.Buffs();
        // Works on a local copy, so the holder's own list isn't touched. The order is kept, which
        // Act needs to find the newest at the back. Species that can't be removed are dropped from
        // the choice too.
        std::erase_if(buffs,
                      [](const PvpBuffBase* buff) { return buff->Species() != BuffSpeciesType::BUFF; });
        return buffs;
    }
};

}  // namespace

std::unique_ptr<PvpBuffBase> MakeControlBuff(const PvpBuffBase::Origin& origin) {
    switch (origin.row.Type()) {
        case BuffType::Dizziness:
        case BuffType::Bind:
        case BuffType::Sleep:
        case BuffType::Immobilized:
            // The four types act alike in battle and look alike in the playback.
            return std::make_unique<StunBuff>(origin, PvpSkillActionType::Dizzy);
        case BuffType::MotionLess:
            return std::make_unique<StunBuff>(origin, PvpSkillActionType::MotionLess);
        case BuffType::RangeSpeedTimeDizziness:
            return std::make_unique<PvpRangeSpeedTimeDizzinessBuff>(origin);
        case BuffType::Hid:
            return std::make_unique<PvpHidBuff>(origin);
        case BuffType::ImmuneSkill:
            return std::make_unique<PvpImmuneSkillBuff>(origin);
        case BuffType::RemoveBuff:
            return std::make_unique<PvpRemoveBuff>(origin);
        case BuffType::ImmuneControl:  // the buff manager looks for these two types
        case BuffType::ImmuneNegative:
            // The base class still runs the clock, so these end after their Duration.
            return std::make_unique<PvpBuffBase>(origin);
        default:
            return nullptr;
    }
}

}  // namespace lordward
