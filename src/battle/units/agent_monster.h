#pragma once

#include <optional>

#include "battle/units/agents.h"

class MonsterEntity;
class SocietyBossEntity;
class WildBossEntity;
class WorldBossEntity;

namespace lordward {

// An enemy: a monster that walks a lane, or a boss.
class AgentMonster : public Agents {
  public:
    using Path = std::vector<Vector3>;
    // First and last points of the parts of a path where monsters jump.
    using Jumps = std::vector<std::pair<int, int>>;

    int angerValue = 0;       // anger for the hero that kills the monster
    bool isSummoned = false;  // a skill has summoned the monster; it doesn't belong to the wave
    Path pathNodes;
    Jumps specialPaths;
    float realHurtValue = 0;  // damage of the last blow, after the monster's own reductions

    // Where a monster that is left from an earlier endless run goes on.
    struct Place {
        Vector3 position{0, 0, 0}, direction{0, 0, 0};
        int pathIndex = 0;
    };
    std::optional<Place> restored;

    // Makes a monster that walks a lane of its path.
    void SetConfig(const MonsterEntity& row, const Path& lane, int lanePathType, float hpRatio);
    // Make a boss with the health that the server has sent. The world boss walks, the others stand.
    void SetConfig(const WorldBossEntity& row, const Path& lane, float hp, float maxHp);
    void SetConfig(const WildBossEntity& row, float hp, float maxHp);
    void SetConfig(const SocietyBossEntity& row, float hp, float maxHp);
    // The world boss rises to its next level.
    void InitWorlfBossHp(float v);

    void SetHp(const AttackHit& hit, HitList) override;
    float GetPhysicalNeut() const override { return physicalNeut_ + physicalNeutChange_; }
    float GetMagicNeut() const override { return magicNeut_ + magicNeutChange_; }
    void ChangePhysicalNeut(float v) { physicalNeutChange_ += v; }
    void ChangeMagicNeut(float v) { magicNeutChange_ += v; }
    void SetDamageBonusByBuffType(bool on, float v, int buffId) override;
    void DoDie() override;
    void Clear() override;

  private:
    template <class Row>
    void TakeRow(const Row& row);
    template <class Row>
    void TakeStandingBoss(const Row& row, const CoordinateList& directions, float hp, float maxHp);
    float GetHurtValue(const AttackHit& hit);
    float GetNeutValue(const SkillLevelEntity* skill) const;
    float DamageBonusOf(const SkillLevelEntity* skill) const;

    float physicalNeut_ = 0, magicNeut_ = 0;  // shares of damage that the monster ignores
    float physicalNeutChange_ = 0, magicNeutChange_ = 0;
    std::map<int, float> buffDamage_;  // factors on the damage of skills, by the buffs of those skills
};

}  // namespace lordward
