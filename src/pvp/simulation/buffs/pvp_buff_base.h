#pragma once

#include <cstdint>

#include "pvp/simulation/battle_record.h"

class BuffEntity;

namespace lordward {

class PvpBattleManager;
class PvpPlayerBase;
struct PvpStrike;

// A buff that lies on a fighter until its time is over. The base class does nothing; some kinds of buffs only
// need to be there.
class PvpBuffBase {
  public:
    struct Origin {
        const BuffEntity& row;
        int skillId;
        PvpPlayerBase& holder;
        PvpPlayerBase& caster;
    };
    explicit PvpBuffBase(const Origin& origin);
    virtual ~PvpBuffBase() = default;

    int Id() const { return id_; }
    int Type() const { return type_; }
    int Species() const { return species_; }  // BuffSpeciesType
    const PvpPlayerBase& Caster() const { return caster_; }
    // The second of the row's numbers: how much the buff changes.
    float Amount() const { return float(HurtValue(1)); }

    // What the buff does at once, before it lies on its holder.
    virtual void Start() {}
    virtual void OnUpdate(float deltaTime);
    // Whether the buff's holder may get another one of the same row.
    virtual bool IsCanAdd() const { return true; }
    virtual bool IsBuffCausePlayerNotAction() const { return false; }
    // For kinds that work at certain moments only: the buff begins to act on a fighter, and ends that.
    virtual void TriggerEffect(PvpPlayerBase&) {}
    virtual void InvalidEffect(PvpPlayerBase&) {}
    // Called when the holder has walked a step, was hit, or hits a target, and when that target bleeds.
    virtual void OnMove() {}
    virtual void OnHitTaken(PvpStrike&) {}
    virtual void OnHitDealt(PvpStrike&) {}
    virtual void OnBleedingTarget(PvpStrike&) {}
    virtual bool BlocksHits() const { return false; }

    void End();

  protected:
    // Takes back the buff's changes. Called once.
    virtual void OnEnd() {}

    // The row's numbers; 0 for a missing one. In many kinds the first number tells how to read the second.
    double HurtValue(int place) const;
    int HurtType() const { return int(HurtValue(0)); }

    // Lets the clock go on, or ends the buff when its time is over.
    bool IsOver(float seconds) const { return curTime_ > seconds; }
    void Advance(float deltaTime);
    bool IsBelowOverlayCount() const;

    // Frames for the playback: the buff's own effect, a state that begins or ends, lost health, and a heal,
    // which reaches the fighter at once.
    PvpBuffFrame Frame(PvpSkillActionType type = PvpSkillActionType::None) const;
    void ShowEffect() const;
    void ShowState(PvpSkillActionType type, bool isEnd) const;
    void Hurt(PvpPlayerBase& player, float hp) const;
    void Cure(PvpPlayerBase& player, float hp, int damageIndex = 0) const;

    const BuffEntity& row_;
    PvpPlayerBase& holder_;
    PvpPlayerBase& caster_;
    PvpBattleManager& battle_;
    float curTime_ = 0;

  private:
    // Copies from the row: a battle asks for them a million times.
    const int id_, type_, species_;
    int skillId_;
    int number_;
    bool hasEnded_ = false;
};

}  // namespace lordward
