/*
 * Shows the players of one event's ranking and the player's own place, filled by a message after
 * the panel has asked for them.
 */
#pragma once

#include "engine/core/boxed.h"
#include "social/rankings/rank_item_ctrl.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// Who stands where in such a ranking.
class RechargeRankController : public UIComponent {
  public:
    static constexpr const char* PATH = "RechargeRankPanel";

    Ref<Label> myRank, costValue;
    // notRank shows when the player has no place, while myRank is then blank.
    Ref<SceneObject> notRank, closeBtn, closeZone;
    Ref<Grid> list;
    Ref<RankItemCtrl> cell;
    FIELDS(UIComponent, myRank, costValue, notRank, closeBtn, closeZone, list, cell)

    static void Create(int eventId);

    void OnCreate() override;

  private:
    void Load();
    void SetInfo(const Params& params);

    // Requests and the check of their answers both go by this id.
    int eventId_ = 0;
};

}  // namespace lordward
