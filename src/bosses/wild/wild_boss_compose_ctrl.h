/*
 * Declares the panel where a player chooses how many advanced tickets to make from normal ones.
 * ShowData refreshes the limit, against which ShowCount and OnCompose measure the chosen count.
 */
#pragma once

#include "ui/controls/count_chooser.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The panel that makes great summon balls out of plain ones.
class WildBossComposeCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "WildBossComposePanel";

    Ref<Label> normalLab, advancedLab, ratioLab;
    Ref<CountChooser> count;
    Ref<SceneObject> maxBtn, resetBtn, composeBtn, closeBtn, ball, ring;
    FIELDS(UIComponent, normalLab, advancedLab, ratioLab, count, maxBtn, resetBtn, composeBtn, closeBtn, ball,
           ring)

    void OnCreate() override;
    void ShowData() override;

  private:
    void PlaceBalls();
    void ShowCount();
    void OnCompose();

    // Stays 0 until ShowData has run, so until then OnCompose refuses a count of 1 or more.
    int most_ = 0;
};

}  // namespace lordward
