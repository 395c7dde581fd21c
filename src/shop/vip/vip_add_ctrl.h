#pragma once

#include "engine/ui/widgets.h"
#include "shop/vip/vip_progress.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// Tells of new VIP points, or of a new VIP level.
class VIPAddCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "VIPAddPanel";

    Ref<SceneObject> closeZone, scoreObj, levelObj;
    Ref<Label> tipLab, levelLab;
    Ref<VipProgress> progress;
    FIELDS(UIComponent, closeZone, scoreObj, levelObj, tipLab, levelLab, progress)

    // None if there are no points.
    static VIPAddCtrl* CreateAddScore(int score, bool isHideLevelTip);
    static VIPAddCtrl* CreateLevelUp();

    void OnCreate() override;
};

}  // namespace lordward
