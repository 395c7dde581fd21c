#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "ui/controls/property_ctr.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The attributes that the lit positions of one star atlas give, or those of all.
class StarAtlasInfoCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "StarInfoPanel";

    Ref<SceneObject> closeBtn, notActiveObj;
    Ref<Label> inputTitleLab, inputValueLab;
    Ref<Grid> grid;
    Ref<PropertyCtr> attrItem;
    std::vector<Ref<Toggle>> tabList;
    FIELDS(UIComponent, closeBtn, notActiveObj, inputTitleLab, inputValueLab, grid, attrItem, tabList)

    static void Create(int atlasId);

    void OnCreate() override;

  private:
    void ShowData() override;

    int atlasId_ = 0;
};

}  // namespace lordward
