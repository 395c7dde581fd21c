#pragma once

#include <vector>

#include "campaign/trial_land/trial_land_item.h"
#include "engine/ui/button.h"
#include "ui/helpers/ui_centeron_child_ex.h"
#include "ui/lists/ui_list_item_anim.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The trial land: pages of a landscape with a building for each challenge.
class TrialLandController : public UIComponent {
  public:
    static constexpr const char* PATH = "TrialLandPanel";

    std::vector<Ref<TrialLandItem>> trialLandItems;
    std::vector<Ref<SceneObject>> pages, pagePoints;
    Ref<SceneObject> leftEffect, rightEffect;  // arrows to the next pages
    Ref<UICenteronChildEx> centerOnChild;
    Ref<UIListItemAnim> itemAnim;
    Ref<Button> mGuideBtn;  // the tutorial's button; its data name the page to show
    FIELDS(UIComponent, trialLandItems, pages, pagePoints, leftEffect, rightEffect, centerOnChild, itemAnim,
           mGuideBtn)

    void OnCreate() override;
    void OnStart() override;

  private:
    void ShowData() override;
    void GoToPage(int page);
    void OnGuide();
    void OnCenter(SceneObject* page);

    int page_ = 0;
};

}  // namespace lordward
