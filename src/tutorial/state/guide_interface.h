// Passes events of the game on to the tutorial: a window has closed, a scene or a battle has begun, the
// server has answered.
#pragma once

#include "engine/core/boxed.h"
#include "foundation/singleton_manager.h"
#include "tutorial/data/battle_cast_guide_info.h"

namespace lordward {

class GuideInterface : public ISingletonManager<GuideInterface> {
  public:
    void Init();
    void Clear();

  private:
    void Listen(bool on);

    // Ends the step when the request that it waits for has its reply.
    void NetContinue(const Params& params);
    void StartSelectTaskData();
    void OnChangeScene();
    void OnBattleStateChange(const Params& params);
    void OnPlayerDead(const Params& params);
    void OnCanCastSkill(const Params& params);

    static void SelectBattleTaskData(const BattleCastGuideInfo& info);
};

}  // namespace lordward
