#pragma once

#include <string>

#include "items/cells/attribute_lines.h"
#include "items/cells/knapsack_item_ctr.h"
#include "ui/panels/ui_component.h"

namespace lordward {

struct EquipInfo;

// A piece of equipment in numbers: what it gives as it comes, what each level adds, and its whole suit.
class KnapsackEquipDescCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "KnapsackEquipDescPanel";

    Ref<KnapsackItemCtr> item;
    Ref<Label> equipName, equipType, starLab;
    Ref<AttributeLines> lines;
    Ref<SceneObject> wearBtn, makeBtn, closeBtn;
    FIELDS(UIComponent, item, equipName, equipType, starLab, lines, wearBtn, makeBtn, closeBtn)

    static KnapsackEquipDescCtrl* Create(const std::string& uuid);

    void OnCreate() override;

  private:
    void ShowData() override;
    void ShowAttributes(const EquipInfo& piece);

    std::string uuid_;
};

}  // namespace lordward
