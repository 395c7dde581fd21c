#pragma once

#include <vector>

#include "config/row_ref.h"
#include "engine/ui/widgets.h"
#include "ui/controls/cost_row.h"
#include "ui/controls/property_ctr.h"
#include "ui/panels/ui_component.h"

class StarPositionEntity;

namespace lordward {

// A position of a star atlas: its attributes, and the button that lights it with all dark positions before
// it.
class StarPositionCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "StarPositionPanel";

    Ref<SceneObject> closeBtn, activeBtn, notActiveBtn, activedObj;
    Ref<Label> titleLab, contentLab, activeBtnLab, notActiveBtnLab;
    Ref<Grid> grid;
    Ref<PropertyCtr> attrItem;
    Ref<CostRow> costs;
    FIELDS(UIComponent, closeBtn, activeBtn, notActiveBtn, activedObj, titleLab, contentLab, activeBtnLab,
           notActiveBtnLab, grid, attrItem, costs)

    static void Create(const StarPositionEntity& position);

    void OnCreate() override;

  private:
    void ShowData() override;
    void OnActive();

    RowRef<StarPositionEntity> position_;
    std::vector<Reward> price_;
    bool isChain_ = false;  // positions before it are dark, too
};

}  // namespace lordward
