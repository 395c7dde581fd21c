// The window of the lost cloister: the next battle, the ranking, and the idle rewards, which come in while
// nobody fights.
#pragma once

#include "campaign/cloister/cloister_battle.h"
#include "campaign/cloister/lost_cloister_hang_up_ctr.h"
#include "campaign/cloister/ranking_info.h"
#include "ui/panels/ui_component.h"

namespace lordward {

class LostCloisterController : public UIComponent {
  public:
    static constexpr const char* PATH = "LostCloisterPanel";

    Ref<Label> rankingLab;
    Ref<SceneObject> rewardBtn, storeBtn;
    Ref<RankingInfo> rankingInfo;
    Ref<CloisterBattle> cloisterBattle;
    Ref<LostCloisterHangUpCtr> hangUp;
    FIELDS(UIComponent, rankingLab, rewardBtn, storeBtn, rankingInfo, cloisterBattle, hangUp)

    static void Create();

    void OnCreate() override;
    void OnResume() override;
    void RecoveryUI() override;
    void ShowData() override;

  private:
    void LookForNewStage();

    int curStage_ = -1;  // the band of idle rewards that the player has seen last
};

}  // namespace lordward
