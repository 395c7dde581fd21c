/*
 * Declares a page with two states, owned or for sale. Init stores the callback that OnBuy passes
 * on, so it has to run before buyBtn is tapped.
 */
#pragma once

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "ui/panels/panel_part.h"

namespace lordward {

// Sells the rewards for films without the films.
class FreeVideoCtrl : public PanelPart {
  public:
    Ref<Label> buyBtnLab;
    Ref<SceneObject> buyBtn, activedObj;
    FIELDS(PanelPart, buyBtnLab, buyBtn, activedObj)

    void Init(SystemDelegate::VoidDelegate onOrdered) { onOrdered_ = std::move(onOrdered); }

    void OnCreate() override;
    void ShowData() override;

  private:
    void OnBuy();

    // Copied into an order, not moved, so it also serves a second try.
    SystemDelegate::VoidDelegate onOrdered_;
};

}  // namespace lordward
