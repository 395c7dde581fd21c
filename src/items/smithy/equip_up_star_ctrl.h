#pragma once

#include <vector>

#include "items/cells/knapsack_item_ctr.h"
#include "items/smithy/smithy_prop_item.h"
#include "ui/panels/ui_component.h"

namespace lordward {

struct EquipInfo;

// A piece has got a new star. A tap anywhere closes it.
class EquipUpStarCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "EquipUpStarPanel";

    Ref<KnapsackItemCtr> last, cur;
    std::vector<Ref<SmithyPropItem>> attrs;
    Ref<SceneObject> closeBtn;
    FIELDS(UIComponent, last, cur, attrs, closeBtn)

    static EquipUpStarCtrl* Create(const EquipInfo& old, const EquipInfo& now);
};

}  // namespace lordward
