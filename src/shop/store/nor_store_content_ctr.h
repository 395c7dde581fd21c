#pragma once

#include <cstdint>

#include "engine/ui/widgets.h"
#include "ui/items/reward.h"

namespace lordward {

// One store, in any window that shows it. A store whose goods the server deals gets new ones from time to
// time, or at once for a price.
class NorStoreContentCtr : public Component {
  public:
    Ref<Grid> contentGrid;
    Ref<ScrollView> contentSV;
    Ref<SceneObject> goodsObj, preItem, refreshBtn;
    Ref<Label> timeLab, tipLab, refreshNum;
    Ref<Sprite> refreshIcon;
    FIELDS(Component, contentGrid, contentSV, goodsObj, preItem, refreshBtn, timeLab, tipLab, refreshNum,
           refreshIcon)

    void Show(int storeType, bool isBelowTabs = false);
    void Hide();
    // Shows the same store with its present goods.
    void ShowItems();

    void OnCreate() override;

  protected:
    // Shows what happens at the end of the countdown.
    virtual void ShowTip(bool isDealt);
    virtual void Tick();

    bool HasVip() const;
    void AwaitNewGoods(Label& time);
    static void CountDownTo(std::int64_t end, Label& time);

  private:
    void ShowRefreshCost();
    void RefreshByItself();
    void OnRefresh();
    void PayRefresh(const Reward& cost, std::int64_t dueTime);
    void RefreshData();

    int storeType_ = 0;
    bool hasRefreshedItself_ = false;
    bool isCanRequest_ = true;
};

}  // namespace lordward
