#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "guild/mine/mine_info.h"
#include "ui/controls/tab_strip.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// A page of the mines on which members of the guild hold points, and the button that leads there.
class MineMemberNumItemCtr : public Component {
  public:
    Ref<Label> numLab, pageLab;
    Ref<SceneObject> gotoBtn;
    FIELDS(Component, numLab, pageLab, gotoBtn)

    void Init(const MineMemberNum& page, SystemDelegate::VoidDelegate onGo);

    void OnCreate() override;

  private:
    void OnGoto();

    int area_ = 0, page_ = 0;
    SystemDelegate::VoidDelegate del_;
};

// The pages of the mines on which the guild's members hold points.
class SocietyMinePanelCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "SocietyMinePanel";

    Ref<TabStrip> tabs;
    Ref<Grid> grid;
    Ref<MineMemberNumItemCtr> cell;
    Ref<SceneObject> closeBtn, noneObj;
    FIELDS(UIComponent, tabs, grid, cell, closeBtn, noneObj)

    static void Create(const std::vector<MineMemberNum>& pages);

    void OnCreate() override;

  private:
    void ShowArea(int tab);

    std::vector<MineMemberNum> norInfos_, supInfos_;
};

}  // namespace lordward
