#pragma once

#include <memory>
#include <vector>

#include "engine/core/callback.h"
#include "engine/core/component.h"
#include "engine/core/math.h"
#include "pvp/simulation/pvp_field.h"

namespace lordward {

class PvpViewBattleManager;

// The clock of a battle between players, and the plan of its field. At its start the scheduler computes the
// whole battle; then it plays one step of it each frame time.
class PvpScheduler : public Component {
  public:
    // The bends of the three roads, each as x and z, from the attacker's end on. All steps are equally long.
    std::vector<float> path1, path2, path3;
    float stepLength = 0.5f;
    // How many steps from their player's end the places of a line-up are: first the place of heroes who all
    // begin together, then the five places of the road.
    std::vector<int> index1, index2, index3;
    Vector3 attackLordPos{0, 0, 0}, defendLordPos{0, 0, 0};
    float frameTime = 0.2f;
    // An editor: there is no battle, and the fighters act one by one.
    bool isEditor = false;
    // A tester plays a log: no button is locked.
    bool isTest = false;
    FIELDS(Component, path1, path2, path3, stepLength, index1, index2, index3, attackLordPos, defendLordPos,
           frameTime)

    // The scheduler of the running battle, or none.
    static const Ref<PvpScheduler>& Instance() { return instance_; }

    PvpScheduler();
    ~PvpScheduler() override;

    PvpField Field() const;

    // Plays the battle, from the beginning each time.
    void PlayGame();
    // Ends a pause that the battle has made for the window, and tells the window.
    void ResumeAfter(float seconds, Callback<void()> onResumed);
    // Goes to the result at once.
    void OnEndGame();
    // Ends all movement of the battle.
    void Stop();
    void SetTimeScale(int scale);

    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;
    void OnDestroy() override;

  private:
    void Furnish() const;
    void OnShowResult();

    static inline Ref<PvpScheduler> instance_;

    std::unique_ptr<PvpViewBattleManager> playback_;
    float intervalTime_ = 0;
    bool isShowResult_ = false;
};

}  // namespace lordward
