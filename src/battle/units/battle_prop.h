// The attributes of a unit, before buffs. Attributes that battles don't use are left out.
#pragma once

#include <array>

#include "config/value_lists.h"

namespace lordward {

class JsonValue;

class BattleProp {
  public:
    // Takes the values of a table row. The row's list also tells which attributes a hero's own values
    // replace.
    void Init(const BattlePropList& list);
    void SetProp(const BattlePropList& list);
    // Takes the server's values: [{"attr", "value"}]. Does nothing while a tester fights at an experiment
    // level.
    void SetProp(const JsonValue& propData);
    // Takes the values of the player's own hero, or those of the experiment level.
    void InitHeroProp(int heroId);
    void SetExperimentsProp(int level);

    // SetMaxHp adds to the health; SetPveInstanceMaxHp sets it.
    void SetMaxHp(float v) { Value(MaxHpKind) += v; }
    void SetPveInstanceMaxHp(float v) { Value(MaxHpKind) = v; }
    void SetAttack(float v) { Value(AttackKind) = v; }
    void SetTowerHp(float v) { Value(TowerHpKind) = v; }

    float MaxHp() const { return Get(MaxHpKind); }
    float Attack() const { return Get(AttackKind); }
    float TowerHp() const { return Get(TowerHpKind); }  // the lord's health
    float DamageReduce() const { return Get(DamageReduceKind); }
    float CritDamage() const { return Get(CritDamageKind); }

    // The value of an attribute as battles use it: shares are stored in thousandths.
    float Get(int attribute) const;

  private:
    enum Kind { MaxHpKind = 1, AttackKind = 2, DamageReduceKind = 11, CritDamageKind = 13, TowerHpKind = 18 };
    static constexpr int count = 20;

    static bool IsKnown(int attribute) { return attribute >= 1 && attribute <= count; }
    float& Value(int attribute) { return values_[static_cast<std::size_t>(attribute)]; }

    std::array<float, count + 1> values_{};
    const BattlePropList* propList_ = nullptr;
};

}  // namespace lordward
