#pragma once

#include "activities/activity_goal.h"
#include "activities/center/activity_head.h"
#include "ui/items/item_cell.h"
#include "ui/panels/panel_part.h"

namespace lordward {

// A reward that flies out of the chest and then wanders about.
class OnLineRewardItem : public Component {
  public:
    Ref<ItemCell> rewardItem;
    Ref<TweenPosition> tween;
    Vector2 room{400, 200};  // how far the reward may go from the middle
    FIELDS(Component, rewardItem, tween, room)

    void Init(const Reward& reward, Vector3 place, float seconds);

  private:
    void DoAnim();
};

// The chest that opens again some time after it was emptied.
class OnLineRewardCtrl : public PanelPart {
  public:
    static constexpr const char* PATH = "OnlineRewardObj";

    Ref<ActivityHead> head;
    Ref<SceneObject> boxGo, effectObj, rewardParent, buyOnlineRewardBtn;
    Ref<OnLineRewardItem> rewardItem;
    Ref<Label> onlineRewardTimeLab;
    FIELDS(PanelPart, head, boxGo, effectObj, rewardParent, buyOnlineRewardBtn, rewardItem,
           onlineRewardTimeLab)

    void Init(int eventId);
    void ShowData() override;

  private:
    void ShowRewards(const ActivityGoal& goal);
    void OnTake();

    int gear_ = -1;  // the step whose reward lies in the chest
};

}  // namespace lordward
