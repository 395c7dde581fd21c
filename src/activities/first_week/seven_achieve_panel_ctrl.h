#pragma once

#include <vector>

#include "activities/boxes/score_bar.h"
#include "engine/ui/widgets.h"
#include "ui/controls/countdown.h"
#include "ui/controls/step_row.h"
#include "ui/controls/tab_strip.h"
#include "ui/panels/ui_component.h"

class AchieveWeekEntity;

namespace lordward {

// One of the first seven days. The player can look at tomorrow's goals; later days are locked.
class SAPageCtrl : public Component {
  public:
    Ref<Sprite> ground, icon;
    Ref<Label> nameLab, iconNameLab;
    Ref<SceneObject> lockObj;
    FIELDS(Component, ground, icon, nameLab, iconNameLab, lockObj)

    void SetData(int day, bool isChosen, Callback<void(SceneObject*)> onChoose);
};

// A goal, a gift, or an offer with its old price and its new one.
class SAContentItemCtrl : public Component {
  public:
    Ref<StepRow> row;
    Ref<SceneObject> priceObj;
    Ref<Label> originNumLab, nowPriceLab;
    Ref<Sprite> originIcon, nowIcon, strike;
    FIELDS(Component, row, priceObj, originNumLab, nowPriceLab, originIcon, nowIcon, strike)

    void SetData(const AchieveWeekEntity& entity);

  private:
    void ShowGoal(const AchieveWeekEntity& entity);
    void ShowOffer(const AchieveWeekEntity& entity);
    void OnBuy(const AchieveWeekEntity& entity);
    void Take(int id);
};

// The goals of a new player's first week.
class SevenAchievePanelCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "SevenAchievePanel";

    Ref<Label> title1, title2;
    Ref<Countdown> title3;
    Ref<Sprite> heroSp;
    Ref<Label> qualitySp;
    Ref<Grid> pageGrid, contentItemGrid;
    Ref<SAPageCtrl> pageItemPrefab;
    Ref<SAContentItemCtrl> contentItemPrefab;
    Ref<TabStrip> contentPageCtrlList;
    Ref<ScrollView> contentItemSV;
    Ref<ScoreBar> boxSliderObj;
    FIELDS(UIComponent, title1, title2, title3, heroSp, qualitySp, pageGrid, contentItemGrid, pageItemPrefab,
           contentItemPrefab, contentPageCtrlList, contentItemSV, boxSliderObj)

    static void Create();

    void OnCreate() override;

  private:
    void SetModelAndBg();
    void ShowData() override;
    void ShowDays();
    void ShowRows();
    void ShowAchieveBox();
    void OnSelectedPage(int day);
    void OnSelectedContentPage(int number);
    void OnBoxClick(int id);
    void OnOver();

    int curSelectDay_ = 0;
    std::vector<int> types_;  // type of each of the day's tabs
};

}  // namespace lordward
