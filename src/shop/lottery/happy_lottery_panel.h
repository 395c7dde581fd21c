#pragma once

#include "engine/core/boxed.h"
#include "engine/ui/widgets.h"
#include "shop/lottery/happy_lottery_select_reward_item.h"
#include "ui/items/reward.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// A card of the round: covered, or open with its prize.
class HappyLotteryRewardItem : public Component {
  public:
    Ref<SceneObject> unOpenObj, openObj, notReward, cost;
    Ref<ItemCell> rewardItem;
    FIELDS(Component, unOpenObj, openObj, notReward, cost, rewardItem)

    void InitData(int position, int value);

    void OnCreate() override;

  private:
    void OnOpen();

    int position_ = 0;
};

// The player chooses the prizes, then turns the cards, one by one or all at once.
class HappyLotteryPanel : public UIComponent {
  public:
    static constexpr const char* PATH = "ActivityHappyLottery";

    Ref<SceneObject> chooseObj, roundObj, sureButton, lotteryBtn, lotteryCost;
    Ref<Grid> levelGrid, cardGrid;
    Ref<HappyLotterySelectRewardItem> levelItem;
    Ref<HappyLotteryRewardItem> card;
    Ref<Label> timesLab, hintLab, logLab;
    FIELDS(UIComponent, chooseObj, roundObj, sureButton, lotteryBtn, lotteryCost, levelGrid, cardGrid,
           levelItem, card, timesLab, hintLab, logLab)

    void OnCreate() override;
    void OnResume() override;

  private:
    void ShowData() override;
    void ShowLevels();
    void ShowRound();
    void OnSure();
    void OnFastLottery();
    void OnChanged();
    void AwaitNextRound();
    void NextRound();
    void UpdateLotteryLog(const std::vector<Boxed>& params);
};

}  // namespace lordward
