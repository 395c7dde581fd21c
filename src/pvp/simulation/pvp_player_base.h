// A fighter while a battle is computed.
#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "pvp/simulation/battle_record.h"

class SkillEntity;
class SkillLevelEntity;

namespace lordward {

class PvpBattleManager;
class PvpBuffBase;

// A skill that a fighter has learnt.
struct PvpSkill {
    PvpActionType type = PvpActionType::None;
    int id = 0;
    int level = 0;
    const SkillLevelEntity* row = nullptr;  // none: the skill is never ready
    float length = 0;                       // seconds that the skill's movement takes
};

class PvpPlayerBase {
  public:
    PvpPlayerBase(PvpBattleManager& battle, const PvpFighterInfo& info, PvpCampType camp, int teamIndex);
    PvpPlayerBase(const PvpPlayerBase&) = delete;
    virtual ~PvpPlayerBase();

    PvpBattleManager& battle;
    const PvpFighterInfo& info;
    const PvpCampType campType;
    const int teamIndex;  // the place of the fighter's player in the camp
    int number = 0;       // the fighter's place among all who take part
    int id = 0;           // id of the hero or lord; several fighters may share it
    std::string gpId;     // the player for whom the fighter's damage counts; empty for nobody
    Vector3 startPos{0, 0, 0}, curPos{0, 0, 0};
    float attackRange = 0;
    float skillRate = 0;  // the chance of skills and buffs whose rows name none of their own
    PvpSkill normalSkill;
    std::int64_t totalDamage = 0;

    virtual bool IsLord() const { return false; }

    float CurHp() const { return curHp_; }
    float MaxHp() const { return maxHp_; }
    bool IsDead() const { return curHp_ <= 0; }
    // Keeps the health between 0 and its limit, without decimals.
    void SetCurHp(float hp);
    // Raises or cuts the limit of the health. A living fighter has full health after a raise.
    void ChangeMaxHp(int hurtType, float value);

    // Attributes by BaseEntity::AttributeType. Bonuses and reductions of damage, and the harm of a critical
    // hit, read as shares of 1.
    float Get(int attribute) const;
    float GetBase(int attribute) const { return info.GetAttrValue(attribute); }
    // Adds an amount (HurtValueType::REAL) or a share of the value (PERCENT); a value below 0 is taken away.
    // A later change gives back in full what was taken, however low the attribute has been.
    void Change(int attribute, int hurtType, float value);
    // Additional damage of hits on the fighter.
    float ExtraDamage(int hurtType) const;
    void ChangeExtraDamage(int hurtType, float value);

    // Seconds between two normal attacks, at the fighter's present attack speed.
    float skillAttackIntervalTime = 0;
    virtual void ResetAttackIntervalTime() = 0;

    // The buffs that lie on the fighter, in the order in which they came.
    std::vector<std::unique_ptr<PvpBuffBase>> buffs;
    std::vector<PvpBuffBase*> Buffs() const;
    std::vector<PvpBuffBase*> BuffsOfType(int buffType) const;
    // What the fighter's buffs still have to show, and the health that they take.
    std::vector<PvpBuffFrame> buffFrames;
    // Whether a buff keeps the fighter from acting.
    bool IsHaveNotActionBuff() const;

    // The fighter's fall is still to be seen: the round waits for it.
    bool IsNeedWaitDeadAniOver() const { return isDeadWait_ && deadWaitTime_ > curDeadWaitTime_; }
    void OpenDeadWait(float seconds);

    // One step of time.
    virtual void OnUpdate(float deltaTime);
    // Fires the fighter's talent if it waits for this condition. Lords have no such talents.
    virtual void TriggerTalent(int /*condition*/, PvpPlayerBase* /*other*/) {}

  protected:
    virtual void OnHpChange() {}
    virtual void OnHpSet() {}

    float attackIntervalTime_ = 0;  // seconds since the last attack

  private:
    struct Changes {
        float increment = 0, ratio = 0;
    };

    float curHp_ = 0, maxHp_ = 0;
    std::array<Changes, 16> changes_;
    Changes extraDamage_;
    bool isDeadWait_ = false;
    float deadWaitTime_ = 0, curDeadWaitTime_ = 0;
};

}  // namespace lordward
