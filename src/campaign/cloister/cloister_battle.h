#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

class JsonValue;

// How deep the player has come in the lost cloister, the next battle there, and the rewards of first visits.
class CloisterBattle : public Component {
  public:
    Ref<Label> currWaveLab, highWaveLab, highRankLab, firstVisitLab;
    Ref<Grid> rewardGrid, firstVisitGrid;
    Ref<SceneObject> battleBtn, sweepBtn, claimBtn, greyClaimBtn;
    Ref<SceneObject> oneKeyBtn, oneKeyTick;  // claims all rewards at once
    FIELDS(Component, currWaveLab, highWaveLab, highRankLab, firstVisitLab, rewardGrid, firstVisitGrid,
           battleBtn, sweepBtn, claimBtn, greyClaimBtn, oneKeyBtn, oneKeyTick)

    void SetInfo();

    void OnCreate() override;

  private:
    void SetRecvedWaves();
    void OnBattle();
    void OnSweep();
    void OnSwept(const JsonValue& reply);
    void OnRecvReward();
    void OnOneKey();

    bool isOneKeyGet_ = false;
};

}  // namespace lordward
