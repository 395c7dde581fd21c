#pragma once

#include <cstdint>
#include <map>
#include <set>
#include <string_view>

#include "engine/core/object.h"
#include "pvp/simulation/battle_record.h"

class ModelEntity;
class SkillLevelEntity;

namespace lordward {

class Animator;
class PvpHpBar;
class PvpViewBattleManager;
class SceneObject;

// A fighter on the screen. It has health of its own: a hit takes it when the hit lands on the screen, not
// when it was computed. A fighter whose model doesn't exist fights on unseen.
class PvpActionPlayer {
  public:
    PvpActionPlayer(PvpViewBattleManager& battle, const PvpFighter& fighter, int number, SceneObject* parent);
    PvpActionPlayer(const PvpActionPlayer&) = delete;
    ~PvpActionPlayer();

    int Number() const { return number_; }
    const PvpFighter& Fighter() const { return fighter_; }
    SceneObject* Model() const { return model_.Get(); }
    const ModelEntity* ModelRow() const { return modelRow_; }
    Vector3 Position() const;
    bool IsDead() const { return curHp_ <= 0; }
    float CurHp() const { return curHp_; }

    // Frames of a dead fighter are left out.
    void OnAction(const PvpBattleFrame& frame);
    // Takes the fighter into the next round, without its buffs.
    void Reset(const PvpRoundFrameAction::Stay& stay);

    // The fighter loses health. Only the blow that has really killed it is fatal.
    void Harm(std::int64_t damage, bool isFatal);
    // Lets the fighter fall if its health is gone. With a skill, also shows the hit on it.
    void OnActionAttacked(const SkillLevelEntity* skill);

    // Full health again, also for a fallen fighter.
    void Revive();

    void LookAt(Vector3 place);
    void Play(std::string_view state, float speed = 1);
    void SetBarActive(bool active);

  private:
    void LoadModel(SceneObject* parent);
    void OnMove(Vector3 place);
    void StopMoving();
    void OnBuff(const PvpBuffFrame& frame);
    void ShowBuffState(const PvpBuffFrame& frame, double playedAt);
    void ShowBuffNumber(const PvpBuffFrame& frame, Vector3 place);
    void SetHp(float hp);
    void Die();
    void Vanish();
    bool IsFrozen() const { return !frozenBy_.empty(); }
    void SetHidden(bool hidden);

    PvpViewBattleManager& battle_;
    const PvpFighter& fighter_;
    const int number_;
    const ModelEntity* modelRow_ = nullptr;
    Ref<SceneObject> model_;
    Ref<Animator> animator_;
    Ref<PvpHpBar> hpBar_;
    float curHp_ = 0, maxHp_ = 0;
    float deviation_ = 0;  // sideways, so that heroes don't stand in one another
    bool isFalling_ = false;
    // The buffs that keep the fighter dizzy, frozen or hidden.
    std::set<int> dizzyBy_, frozenBy_, hiddenBy_;
    std::map<int, double> startOfBuffs_;  // when each buff is seen
    std::map<int, double> endOfBuffs_;    // when the last step that ends the buff was played
};

}  // namespace lordward
