#pragma once

#include <vector>

#include "activities/boxes/score_bar.h"
#include "ui/controls/countdown.h"
#include "ui/controls/rank_row.h"
#include "ui/panels/ui_component.h"

namespace lordward {

struct PrayEvent;

// A festival of prayers: lanterns that fill with the player's own prayers and with those of all players, and
// a ranking of who prays most.
class ActivityPrayPanel : public UIComponent {
  public:
    static constexpr const char* PATH = "ActivityPrayPanel";

    Ref<SceneObject> closeBtn, addPrayCountBtn, prayOnceBtn, prayTenBtn, prayOneCost, prayTenCost,
        myRewardBox;
    Ref<Label> prayDescTitle, prayDesc, myPrayCountTitle, myPrayCountNum, myRank;
    std::vector<Ref<Label>> newTitle;  // the things that people pray for
    Ref<ScoreBar> myProgressCtrl, allProgressCtrl;
    Ref<Countdown> remainTimeLab;
    Ref<Grid> rankEndList;
    Ref<RankRow> rankItem;
    FIELDS(UIComponent, closeBtn, addPrayCountBtn, prayOnceBtn, prayTenBtn, prayOneCost, prayTenCost,
           myRewardBox, prayDescTitle, prayDesc, myPrayCountTitle, myPrayCountNum, myRank, newTitle,
           myProgressCtrl, allProgressCtrl, remainTimeLab, rankEndList, rankItem)

    static void Create(int event);

    void OnCreate() override;

  private:
    void InitDiffent();
    void ShowData() override;
    bool IsInTime() const;
    void LoadRank();
    void ShowRank(const JsonValue& reply);
    void OnPray(bool isTen);
    void OnBox(int id);
    void OnAddPrayTime();
    void BuyTokens(int count);
    void ShowRewards(int place);

    const PrayEvent* prayer_ = nullptr;
};

}  // namespace lordward
