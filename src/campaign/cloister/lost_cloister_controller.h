// The window of the lost cloister: the next battle, the ranking, and what came in while nobody fought.
#pragma once

#include "campaign/cloister/cloister_battle.h"
#include "campaign/cloister/lost_cloister_hang_up_ctr.h"
#include "campaign/cloister/ranking_info.h"
#include "campaign/mode_panel.h"

namespace lordward {

class LostCloisterController : public ModePanel {
  public:
    static constexpr const char* PATH = "LostCloisterPanel";

    Ref<Label> rankingLab;
    Ref<SceneObject> rewardBtn, storeBtn;
    Ref<RankingInfo> rankingInfo;
    Ref<CloisterBattle> cloisterBattle;
    Ref<LostCloisterHangUpCtr> hangUp;
    FIELDS(ModePanel, rankingLab, rewardBtn, storeBtn, rankingInfo, cloisterBattle, hangUp)

    static void Create();

    void OnCreate() override;

  private:
    void Refresh() override { rankingInfo->OnResume(); }
    void OnNewDay() override;
    void RecvLoad();
    void LookForNewStage();

    int curStage_ = -1;  // the band of idle rewards that was seen last
};

}  // namespace lordward
