// A monster: it walks its lane from point to point, jumps where the path says so, uses its skills when their
// triggers fire, and hurts the lord at the end of its lane.
#pragma once

#include "battle/controllers/agent_base_controller.h"
#include "battle/modes/battle_mode.h"
#include "battle/units/agent_monster.h"

namespace lordward {

class AgentMonsterController : public AgentBaseController {
  public:
    int pathIndex = 0;  // the point to which the monster walks
    bool useSkillStopMove = false;

    void InitData(Agents& agent) override;
    void BeCombat(const SkillLevelEntity* skill, bool isDie, HitList hitList) override;
    void OnUpdate(float deltaTime) override;
    void SkillTick(const SkillLevelEntity& skill) override;
    void SetUseSkillState(bool on, const std::string& actionName) override;

    // Sets the next point of the lane, or the one before if the monster walks back.
    void SetPathIndex();
    void SetPathIndex(int index);
    // How far the monster still has to go.
    float GetDistanceForTarget() const;
    // Where the monster will be after some seconds if it walks on as now; and whether it will be at its goal
    // by then.
    Vector3 PlaceIn(float seconds) const;
    bool WillArriveIn(float seconds) const;

  protected:
    AgentMonster& Monster() const;

    void MakeBody();
    // Whether a buff or a skill holds the monster in place.
    bool StopMove();
    bool OnStrikeFly();
    void UpdateFlash(float deltaTime);

  private:
    // In monster_walk.cpp:
    void FindTarget();
    int GetCirculationIndex() const;
    void JumpOrWalk();
    void OnMove(float deltaTime);
    void Face(std::size_t point);
    bool IsEnd();

    // In monster_death.cpp:
    void BeKilled(HitList hitList);
    void SendAnger(HitList hitList);
    void Die(bool isSoon, HitList hitList);
    void ClearObj(bool isSoon);
    void DoDes();
    void WorldBossUpgrade();
    void Rise(float hp);

    // In monster_setup.cpp:
    void DeductHp(float deltaTime);
    void OpenInvincible(float deltaTime);
    void ResetPosition(const SkillLevelEntity* skill);
    void SendBuff(const SkillLevelEntity& skill);
    void Flash();

    Vector3 targetPostion_{0, 0, 0};
    bool hasTarget_ = true;  // false at the end of the monster's lane
    bool isJumping_ = false;
    Quaternion quaDir_{1, 0, 0, 0};
    float wayFromIndex_ = 0;        // length of the way from pathIndex to the end
    bool haveTargetAgent_ = false;  // the battle has a lord
    bool hasSkillAnimation_ = false;
    bool isDie_ = false;
    float flashTime_ = 0;
    float openTime_ = 0;

    BattleMode::SelfLoss selfDecHp_;
    float untilDecHp_ = 0;
};

}  // namespace lordward
