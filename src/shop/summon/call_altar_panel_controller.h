#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "shop/summon/call_altar_item_ctrl.h"
#include "ui/controls/tab_strip.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The altar, with draws for heroes, equipment and artifacts: a plain and a precious one for each.
class CallAltarPanelController : public UIComponent {
  public:
    static constexpr const char* PATH = "CallAltarPanel";

    Ref<TabStrip> tabBtns;
    Ref<SceneObject> heroPreviewBtn, heroFragmentExchangeBtn, heroFragmentExchangeGrayBtn;
    std::vector<Ref<SceneObject>> pages;  // by tab
    std::vector<Ref<CallAltarItemCtrl>> callAltarItemCtrls;
    Ref<Label> prayCallMustGetLab;
    FIELDS(UIComponent, tabBtns, heroPreviewBtn, heroFragmentExchangeBtn, heroFragmentExchangeGrayBtn, pages,
           callAltarItemCtrls, prayCallMustGetLab)

    static CallAltarPanelController* Create(int tab);

    void OnCreate() override;

    // The player's heroes, scrolls or draws have changed.
    void ShowData() override;

  private:
    void Init(int tab);
    void SetTab(int tab);
    void ShowExchange();
    static bool IsOneHeroFullStar();
    void OnPreview();
    void OnExchange();
    void OnGrayExchange();
};

}  // namespace lordward
