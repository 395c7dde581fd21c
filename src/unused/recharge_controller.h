#pragma once

#include "activities/center/activity_head.h"
#include "social/rankings/ranking_reward.h"
#include "ui/panels/panel_part.h"

namespace lordward {

// A ranking of who recharges or spends most: the player's own place, and what the places bring.
class RechargeController : public PanelPart {
  public:
    Ref<ActivityHead> head;
    Ref<Label> minConsum_text, minConsum, rank, myConsum_text, consum;
    Ref<Grid> rewardGrid;
    Ref<RankingRewardItem> itemPre;
    Ref<SceneObject> lookForBtn;
    FIELDS(PanelPart, head, minConsum_text, minConsum, rank, myConsum_text, consum, rewardGrid, itemPre,
           lookForBtn)

    void SetInfo(int eventId);

    void OnCreate() override;
    void ShowData() override;

  private:
    void OnLookFor();

    int eventId_ = 0;
};

}  // namespace lordward
