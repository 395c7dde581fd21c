#pragma once

#include <vector>

#include "social/rankings/rank_item_ctrl.h"
#include "ui/lists/ui_endless_list.h"
#include "ui/panels/ui_component.h"

namespace lordward {

class JsonValue;

// A player in the ranking of the team arenas, with his heroes.
class TeamArenaRankItemctr : public RankItemCtrl {
  public:
    Ref<Label> levelLab, bcV;
    FIELDS(RankItemCtrl, levelLab, bcV)

    void Init(const ArenaRankData& data) override;
    using RankItemCtrl::Init;
};

// The ranking of the team arenas. Its pages come while the player scrolls.
class TeamArenaRankCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "TeamArenaRankPanel";

    Ref<Label> title;
    Ref<UIEndlessList> list;
    Ref<SceneObject> closeBtn, closeZone, noneObj;
    FIELDS(UIComponent, title, list, closeBtn, closeZone, noneObj)

    static void Create(int rankType);

    void OnCreate() override;

  private:
    void LoadPage();
    void OnPage(const JsonValue& reply);
    void FillRow(SceneObject* cell, int index);

    std::vector<ArenaRankData> datas_;
    int rankType_ = 0;
    bool isCanGetNextPage_ = true;  // no page is on its way, and the last one was full, so there may be more
};

}  // namespace lordward
