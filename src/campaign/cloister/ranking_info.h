#pragma once

#include <vector>

#include "engine/core/boxed.h"
#include "engine/ui/widgets.h"
#include "social/arena_rank_data.h"
#include "ui/lists/ui_endless_list.h"

namespace lordward {

// The ranking of the lost cloister. Its pages come while the player scrolls.
class RankingInfo : public Component {
  public:
    Ref<UIEndlessList> list;
    Ref<SceneObject> noneObj;
    Ref<Label> myWaveLab;
    Ref<Grid> rewardGrid;
    FIELDS(Component, list, noneObj, myWaveLab, rewardGrid)

    // Loads the ranking anew.
    void OnResume();

    void OnStart() override;

  private:
    void LoadPage();
    void SetInfo(const Params& params);
    void FillRow(SceneObject* object, int index);

    std::vector<ArenaRankData> rows_;
    int currPage_ = 1;
    bool isRecv_ = false;  // a page is on its way
    bool isEnd_ = false;
};

}  // namespace lordward
