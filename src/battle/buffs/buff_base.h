// A buff on a unit. Each kind says what it does when it starts, in each frame, and when it is over.
#pragma once

#include <memory>
#include <string>

#include "battle/battle_events.h"
#include "engine/core/object.h"

class BuffEntity;
class SkillLevelEntity;

namespace lordward {

class Agents;

class BuffBase : public Object {
  public:
    // Some kinds have no end of their own: their rows say so with this duration.
    static constexpr float unlimited = 99;

    virtual void Init(Agents* target, const std::string& attacker, const BuffEntity& row,
                      const SkillLevelEntity* skill);
    // Starts.
    virtual void Tick();
    virtual void OnUpdate(float deltaTime) = 0;
    virtual void SetEnd();
    // Takes back what it gave: another buff has taken its place.
    virtual void ClearOverlay() {}
    // An event that some kinds wait for.
    virtual void SetBuffFire() {}

    bool IsEnd() const { return isEnd; }
    bool IsOverlay() const { return isOverlay; }
    bool IsLive() const { return !isEnd && !isOverlay; }
    const BuffEntity& Row() const { return *buffEntity; }

    // How it combines with a new buff of its type (see Buffer::AddCheckBuff).
    void SetOverlay();
    void End() { isEnd = true; }
    void CalculateCount() { ++tickCount; }
    bool IsStrongerThan(const BuffEntity& row) const;
    float curRemTime = 0;  // seconds left

  protected:
    // Where the target is gone, the buff ends and nothing is given or taken back.
    bool HasTarget();
    bool IsInfiniteTime() const { return curRemTime == unlimited; }
    // Whether the time is over now.
    bool CountDown(float deltaTime) { return !IsInfiniteTime() && (curRemTime -= deltaTime) <= 0; }
    // The number at a place of the row's values; 0 where it has none.
    float Value(int place) const;
    // What it does at once, from the quantity that a ratio takes its share of, and another one for the cap.
    float GetRealValue(float reality, float maxReality) const;
    // Sends a result to the target, or to another unit.
    void Fire(float value, bool on = false) const { FireAt(targetGpid, value, on); }
    void FireAt(const std::string& gpid, float value, bool on = false) const;
    Agents* Attacker() const;

    const BuffEntity* buffEntity = nullptr;
    const SkillLevelEntity* skillLevelEntity = nullptr;  // that brought it; none for talents and cards
    Ref<Agents> targetAgent;
    std::string targetGpid, attackGpid;
    int resultValueType = 0;  // HurtValueType
    float initialValue = 0;
    float maxValue = 0;  // 0: no cap
    bool isTick = false;
    int tickCount = 0;  // how often it was given again

  private:
    void CreatEffect();
    void ClearEffect();

    bool isEnd = false;
    bool isOverlay = false;
};

}  // namespace lordward
