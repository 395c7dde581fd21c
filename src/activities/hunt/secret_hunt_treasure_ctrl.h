#pragma once

#include <vector>

#include "activities/center/activity_head.h"
#include "ui/controls/step_row.h"
#include "ui/controls/tab_strip.h"
#include "ui/panels/ui_root_component.h"

class TreasurehuntExchangeEntity;
class TreasurehuntTaskEntity;

namespace lordward {

class HuntTreasureMgr;

// The page on which keys open chests, once or ten times. The found items come out of them one by one.
class HuntTreasureCtrl : public Component {
  public:
    Ref<Label> contentLab;
    Ref<SceneObject> callOneBtn, callTenBtn, callOnePrice, callTenPrice, buttons;
    Ref<SceneObject> chests;  // shown while no chest is open
    Ref<Grid> rewardParent;
    FIELDS(Component, contentLab, callOneBtn, callTenBtn, callOnePrice, callTenPrice, buttons, chests,
           rewardParent)

    void Init(HuntTreasureMgr& hunt);
    // A player who comes back from another page finds closed chests, even if items were still coming out.
    void OnShow() override;

  private:
    void OnCall(int count);
    Routine OnRun(std::vector<Reward> found);

    HuntTreasureMgr* hunt_ = nullptr;
};

// A treasure hunt: the search, rewards for searching, tasks that bring keys, and exchanges for the hunt's
// points.
class SecretHuntTreasureCtrl : public UIRootComponent {
  public:
    int hunt = 0;  // number of the hunt: the first or the second
    Ref<TabStrip> tabs;
    Ref<ActivityHead> head;
    Ref<HuntTreasureCtrl> searchPage;
    Ref<SceneObject> listObj;
    Ref<ScrollView> scrollView;
    Ref<Grid> itemGrid;
    Ref<StepRow> preItem;
    FIELDS(UIRootComponent, hunt, tabs, head, searchPage, listObj, scrollView, itemGrid, preItem)

    static void Create(int hunt);

    void OnCreate() override;
    void OnResume() override;

  private:
    HuntTreasureMgr& Hunt() const;
    void OnLoaded();
    void OnTabClick(int number);
    void ShowPage();
    void ShowHead();
    void ShowTask(StepRow& row, const TreasurehuntTaskEntity& task);
    void ShowExchange(StepRow& row, const TreasurehuntExchangeEntity& exchange);
    void ShowData() override;
};

}  // namespace lordward
