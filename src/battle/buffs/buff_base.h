// A buff on a unit. Each kind says what it gives the unit, what it does while it lasts, and how it takes back
// what it gave. It registers itself in its .cpp file for the types of rows that it serves:
//
//     REGISTER_BUFF(BuffChangeAngerSpeed, BuffType::ChangeAngerSpeed);
#pragma once

#include <initializer_list>
#include <memory>
#include <string>

#include "battle/battle_constants.h"
#include "engine/core/object.h"

class BuffEntity;
class SkillLevelEntity;

namespace lordward {

class Agents;

class BuffBase : public Object {
  public:
    // Who gets it from whom, and by which skill; none for talents and cards.
    struct Origin {
        Agents* target;
        std::string targetGpid, attackGpid;
        const BuffEntity& row;
        const SkillLevelEntity* skill;
    };
    virtual void Init(const Origin& origin);

    // Starts; where it can't, it ends at once.
    void Tick();
    virtual void OnUpdate(float deltaTime);
    void SetEnd();
    // Another buff takes its place.
    void SetOverlay();
    // An event that some kinds wait for.
    virtual void SetBuffFire() {}

    bool IsLive() const { return !isEnd_ && !isOverlay_; }
    const BuffEntity& Row() const { return *buffEntity; }

    // How it combines with another one of its type (see Buffer::AddCheckBuff).
    bool IsStrongerThan(const BuffEntity& row) const;
    void CalculateCount() { ++tickCount; }
    float curRemTime = 0;  // seconds left

  protected:
    virtual bool CanStart() { return true; }
    virtual bool ShowsEffect() const { return true; }
    // These two only while the target lives.
    virtual void Give() {}
    virtual void TakeBack() {}
    // What it gave stays when its time is over.
    virtual bool IsLasting() const { return false; }
    // Some kinds know rows without end.
    virtual bool HasNoEnd() const { return false; }

    bool IsInfiniteTime() const { return curRemTime == 99; }
    bool IsTargetAlive() const;
    Agents& Target() const { return *targetAgent; }
    bool TargetHasBuff(int buffType) const;
    Agents* Attacker() const;
    // The number at a place of the row's values; 0 where it has none.
    float Value(int place) const;
    // What it does at once, from the quantity of which a ratio takes its share, and another one for the cap.
    float GetRealValue(float reality, float maxReality) const;
    // Sends a result to the target, or to another unit.
    void Fire(float value) const { FireAt(targetGpid, value); }
    void FireAt(const std::string& gpid, float value) const;

    const BuffEntity* buffEntity = nullptr;
    const SkillLevelEntity* skillLevelEntity = nullptr;
    Ref<Agents> targetAgent;
    std::string targetGpid, attackGpid;
    int resultValueType = 0;  // HurtValueType
    float initialValue = 0;
    float maxValue = 0;  // 0: no cap
    int tickCount = 0;   // how often it was given again

  private:
    bool isTick_ = false;
    bool isEnd_ = false;
    bool isOverlay_ = false;
};

class BuffTypes {
  public:
    using Make = std::shared_ptr<BuffBase> (*)();
    static bool Register(std::initializer_list<int> buffTypes, Make make);
    // None for types that only PvP battles have.
    static std::shared_ptr<BuffBase> Create(int buffType);
};

#define REGISTER_BUFF(Type, ...)                                                           \
    [[maybe_unused]] static const bool registered##Type = ::lordward::BuffTypes::Register( \
        {__VA_ARGS__}, [] { return std::shared_ptr<::lordward::BuffBase>(std::make_shared<Type>()); })

}  // namespace lordward
