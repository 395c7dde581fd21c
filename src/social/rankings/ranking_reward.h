#pragma once

#include "engine/ui/widgets.h"
#include "ui/items/reward.h"
#include "ui/panels/ui_component.h"

class RankRewardEntity;

namespace lordward {

// A band of places, and the rewards of each place in it. A row with a medal shows that for the first three.
class RankingRewardItem : public Component {
  public:
    OptionalRef<Sprite> medal;
    Ref<Label> rankLab;
    Ref<Grid> grid;
    FIELDS(Component, medal, rankLab, grid)

    void SetInfo(const RankRewardEntity& band);
    void SetInfo(int first, int last, const std::vector<Reward>& rewards);

    // Fills a list with the bands of a ranking.
    static void ShowAll(Grid& list, SceneObject& cell, int rankType);
};

// The rewards of a ranking's places, and the player's own place.
class RankingReward : public UIComponent {
  public:
    static constexpr const char* PATH = "RankingRewardPanel";

    Ref<SceneObject> closeBtn, closeZone, cell;
    Ref<Label> descLab, rewardLab, myRankVal, bestLab, bestVal;
    Ref<Grid> bandGrid, rewardGrid;
    FIELDS(UIComponent, closeBtn, closeZone, cell, descLab, rewardLab, myRankVal, bestLab, bestVal, bandGrid,
           rewardGrid)

    // A rank below 1 means no rank. `isShowHigh`: the best rank is shown, too.
    static RankingReward* CreateByType(int type, int myRank, int highRank, bool isShowHigh);

    void OnCreate() override;

  private:
    void Init(int type, int myRank);
};

}  // namespace lordward
