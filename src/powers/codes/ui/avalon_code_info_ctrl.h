#pragma once

#include <vector>

#include "config/row_ref.h"
#include "engine/ui/popup_list.h"
#include "engine/ui/widgets.h"
#include "powers/codes/ui/avalon_code_info_item.h"
#include "powers/codes/ui/avalon_code_skill_item.h"
#include "ui/controls/property_ctr.h"
#include "ui/panels/ui_root_component.h"

class AvalonCodeEntity;

namespace lordward {

// A code: its attributes to raise, its skills, and the sum of its attributes.
class AvalonCodeInfoCtrl : public UIRootComponent {
  public:
    static constexpr const char* PATH = "AvalonCodeInfoPanel";

    Ref<Label> titleLab, pointLab, noneLab;
    Ref<Sprite> icon;
    Ref<Slider> bar;
    Ref<PopupList> filter;
    Ref<Grid> attrGrid, skillGrid;
    Ref<AvalonCodeInfoItem> attrPre;
    Ref<AvalonCodeSkillItem> skillPre;
    std::vector<Ref<PropertyCtr>> attrList;
    Ref<SceneObject> knapsackBtn, detailBtn, resetBtn;
    FIELDS(UIRootComponent, titleLab, pointLab, noneLab, icon, bar, filter, attrGrid, skillGrid, attrPre,
           skillPre, attrList, knapsackBtn, detailBtn, resetBtn)

    static void Create(const AvalonCodeEntity& code);

    void OnCreate() override;

  private:
    void ShowFilter();
    void ShowData() override;
    void ShowAttrs();
    void ShowBonuses();
    int ChosenOption() const;
    std::vector<int> ShownAttrs();
    void OnReset();

    RowRef<AvalonCodeEntity> code_;
    // The choices of the filter: all, the wish list, or the attributes of a kind.
    std::vector<int> options_;
    std::vector<int> places_;  // place of each attribute in the list
};

}  // namespace lordward
