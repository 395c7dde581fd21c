#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/core/scene_object.h"
#include "pvp/playback/pvp_effect_manager.h"
#include "pvp/playback/pvp_hurt_manager.h"
#include "pvp/simulation/battle_record.h"

namespace lordward {

class PvpActionPlayer;

// One playing of a computed battle. Its end ends everything that it shows, and all that was still to come.
class PvpViewBattleManager {
  public:
    PvpViewBattleManager(std::shared_ptr<const PvpBattleRecord> record, float frameTime);
    ~PvpViewBattleManager();

    // Called in each frame of the engine.
    void Update(float deltaTime);
    // Plays the next step of the battle, unless it is stopped. False when there is none left. A round doesn't
    // end before all who have lost their lives in it lie on the ground.
    bool OnUpdate();
    void HideBars();

    // None for a fighter who hasn't entered yet, or has left.
    PvpActionPlayer* GetPlayer(int number) const;
    // The fighter lasts as long as the playing.
    void AddPlayer(const PvpFighter& fighter, int number);
    void RemovePlayer(int number);

    SceneObject* Field() const { return field_.Get(); }  // the parent of all models
    SceneObject* Bars() const { return bars_.Get(); }    // the parent of all health bars and numbers
    float FrameTime() const { return frameTime_; }       // seconds that one step lasts
    double Clock() const { return clock_; }
    int Round() const { return round_; }

    bool gameStop = false;  // until the window has shown which players meet
    PvpHurtManager hurts;
    // Each action that still leads to a fighter's fall holds a copy, and so does the fall.
    const std::shared_ptr<const int> falls = std::make_shared<const int>();
    PvpEffectManager effects;

  private:
    void Act(const PvpRoundFrameAction& action);
    bool IsRoundPlayed() const;
    void EndRound();
    void AddModels(const PvpRoundFrameAction& action);

    const std::shared_ptr<const PvpBattleRecord> record_;
    const float frameTime_;
    Ref<SceneObject> field_, bars_;
    std::vector<std::unique_ptr<PvpActionPlayer>> players_;
    std::size_t next_ = 0;
    double clock_ = 0;
    int round_ = 0;
    float curUseTime_ = 0;  // in steps
};

}  // namespace lordward
