#pragma once

#include <cstdint>
#include <vector>

#include "engine/ui/widgets.h"
#include "powers/atlases/ui/star_atlas_boll_item.h"
#include "ui/controls/tab_item.h"
#include "ui/panels/ui_root_component.h"

class StarAtlasEntity;

namespace lordward {

// The star atlases: each is a map of positions, which are lit one after the other.
class StarAtlasCtrl : public UIRootComponent {
  public:
    static constexpr const char* PATH = "StarAtlasPanel";

    Ref<Grid> tabGrid;
    Ref<TabItem> tabItem;
    Ref<SceneObject> atlasParent, lineParent, shopBtn, resetBtn, curRatingObj;
    Ref<StarAtlasBollItem> bollItem;
    Ref<Sprite> lineSpr, bgTexture;
    Ref<Label> resetBtnLab, totalRatingLab, leftRatingLab, curRatingLab, curRatingContentLab;
    FIELDS(UIRootComponent, tabGrid, tabItem, atlasParent, lineParent, shopBtn, resetBtn, curRatingObj,
           bollItem, lineSpr, bgTexture, resetBtnLab, totalRatingLab, leftRatingLab, curRatingLab,
           curRatingContentLab)

    void OnCreate() override;

  private:
    void ShowData() override;
    void ShowTabs();
    void ShowMap();
    // A line of the map, level or upright.
    struct Line {
        Vector2 from, to;
        Color color;
    };
    void AddWay(std::vector<Line>& lines, const StarPositionEntity& from, const StarPositionEntity& to) const;
    void ShowRating();
    void ShowReset();
    void OnTab(int atlasId);
    void OnReset();

    int atlasId_ = 0;
};

}  // namespace lordward
