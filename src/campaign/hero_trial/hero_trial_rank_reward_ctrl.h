/*
 * Declares the panel of rankings and rewards, and the numbers of its pages. Callers open it
 * through Create with the page to show first.
 */
#pragma once

#include <array>

#include "foundation/json_value.h"
#include "ui/controls/tab_strip.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The pages of the hero trial's rankings.
struct HeroTrialRankRewardType {
    // A number is both the position of the tab and the ending of its text keys, so the pages must
    // run from 0 without gaps.
    enum : int { GroupRank = 0, GroupReward = 1, SeasonRank = 2, SeasonReward = 3 };
};

class HeroTrialRankRewardCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "HeroTrialRankRewardPanel";

    Ref<TabStrip> tabs;
    Ref<SceneObject> closeBtn, rankPart, rewardPart, rankCell, bandCell;
    Ref<Grid> rankGrid, bandGrid;
    Ref<ScrollView> rankView, bandView;
    Ref<Label> myRankLab, ruleLab;
    FIELDS(UIComponent, tabs, closeBtn, rankPart, rewardPart, rankCell, bandCell, rankGrid, bandGrid,
           rankView, bandView, myRankLab, ruleLab)

    static void Create(int page);

    void OnCreate() override;

  private:
    void OnRanks(const JsonValue& reply);
    void ShowPage(int page);
    void ShowRanks(const JsonValue& rows, int myRank);
    void ShowBands(int rankType, int page);

    // The last answer is kept, so that a change of tab needs no new request.
    JsonValue ranks_;
};

}  // namespace lordward
