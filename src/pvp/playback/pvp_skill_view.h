#pragma once

#include <memory>

#include "pvp/simulation/battle_record.h"

class SkillLevelEntity;

namespace lordward {

class PvpActionPlayer;
class PvpViewBattleManager;

// How one use of a skill is seen: the caster moves, something flies or flashes, and each hit lands on its
// target at its time, once.
class PvpSkillView : public std::enable_shared_from_this<PvpSkillView> {
  public:
    static void Show(PvpViewBattleManager& battle, PvpActionPlayer& caster, const PvpSkillFrame& frame);

    PvpSkillView(PvpViewBattleManager& battle, int caster, const PvpSkillFrame& frame,
                 const SkillLevelEntity& row);

  private:
    void Start(PvpActionPlayer& caster);
    void Release();
    void LaunchBullet(int effect, int hit);
    void Arrive(int effect, int hit);
    void LandHits(float delay);
    void LandHit(int hit, float delay);
    void Shake(float delay) const;

    // Some kinds of skill strike when their missile arrives, some along a line once the caster's movement is
    // over.
    bool IsBallistic() const;
    bool IsRadial() const;
    bool IsMultiBullet() const;
    template <class Action>
    void After(float seconds, Action action);

    PvpViewBattleManager& battle_;
    const int caster_;
    const PvpSkillFrame& frame_;
    const SkillLevelEntity& row_;
    std::shared_ptr<const int> fall_;  // the fall that the skill brings, if any
};

}  // namespace lordward
