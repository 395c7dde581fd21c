#pragma once

#include <array>
#include <vector>

#include "activities/center/activity_head.h"
#include "activities/first_week/week_ranks.h"
#include "social/rankings/rank_item_ctrl.h"
#include "ui/controls/step_row.h"
#include "ui/controls/tab_strip.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The rankings of the first days: the running one, those that have ended, and the rewards of their places.
class SevenRankCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "SevenDayRankPanel";

    static constexpr std::array rankTypes{2, 1, 3, 7, 15, 5, 6};  // a ranking for each day

    Ref<TabStrip> tabs;
    Ref<ActivityHead> head;
    Ref<Grid> itemGrid;
    Ref<StepRow> preItem;
    Ref<Label> playerLab;
    Ref<Sprite> playerIcon, playerIconFrame;
    Ref<SceneObject> firstObj, rankBtn;
    FIELDS(UIComponent, tabs, head, itemGrid, preItem, playerLab, playerIcon, playerIconFrame, firstObj,
           rankBtn)

    static void Create();
    // Whether the player can take a reward. Without one, a red dot only means a ranking that he hasn't looked
    // at.
    static bool HasReward();

    void OnCreate() override;

  private:
    void ShowTabs();
    void OnTab(int number);
    void ShowData() override;
    void ShowContent();
    void ShowFirst(const SevenRankData& rank);
    void ShowBand(StepRow& row, const RankRewardEntity& band);
    void OnRanking();

    int curRankType_ = 0;
    std::vector<int> statuses_;  // the rankings' statuses when the tabs were last filled
};

// The players and their places in one of the rankings.
class SevenDayRankingCtr : public UIComponent {
  public:
    static constexpr const char* PATH = "SevenDayRankingPanel";

    Ref<Label> title, valueText, rankValue;
    Ref<Grid> list;
    Ref<RankItemCtrl> arenaRankItem;
    Ref<SceneObject> closeBtn, closeZone;
    FIELDS(UIComponent, title, valueText, rankValue, list, arenaRankItem, closeBtn, closeZone)

    static void Create(int rankType);

    void OnCreate() override;

  private:
    void Ask();
    void OnEnded(const JsonValue& reply);
    void OnRunning(const JsonValue& reply);
    void Show(const JsonValue& players, int myRank);

    int rankType_ = 0;
};

}  // namespace lordward
