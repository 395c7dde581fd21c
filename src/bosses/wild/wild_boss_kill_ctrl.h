#pragma once

#include "engine/ui/widgets.h"
#include "foundation/json_value.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The result of a hunt: the player's place, and the boxes that the place brings.
class WildBossKillCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "WildBosskillPanel";

    Ref<Label> rankLab, contentLab;
    Ref<Grid> rewardGrid;
    Ref<SceneObject> noneObj, okBtn;
    FIELDS(UIComponent, rankLab, contentLab, rewardGrid, noneObj, okBtn)

    static void Create(const JsonValue& settlement);

    void OnCreate() override;
};

}  // namespace lordward
