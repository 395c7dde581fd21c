#pragma once

#include "config/value_lists.h"
#include "engine/ui/widgets.h"
#include "ui/controls/countdown.h"
#include "ui/items/item_cell.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// Boxes made of fragments. A box needs some time to open, and diamonds make that shorter.
class PandoraBoxPanel : public UIComponent {
  public:
    static constexpr const char* PATH = "PandoraBoxPanel";

    Ref<SceneObject> mixBtn, mix2Btn, openBoxBtn, mixCost, remainTimeObj, glowObj;
    Ref<Label> openLab, descLab;
    Ref<Countdown> remainTimeLab;
    Ref<Sprite> curBoxIcon;
    Ref<Grid> boxGrid;
    Ref<SceneObject> slot;
    FIELDS(UIComponent, mixBtn, mix2Btn, openBoxBtn, mixCost, remainTimeObj, glowObj, openLab, descLab,
           remainTimeLab, curBoxIcon, boxGrid, slot)

    void OnCreate() override;

  private:
    void ShowData() override;
    void RefreshBtn();
    void SelectItem(int itemId);
    void OnClickOpenBox();
    void SpeedUp();
    void OnSpeedUp(int steps);
    void OnMix(bool isGreat);
    void Mix(bool isGreat, int count);

    static constexpr int unchosen = -1;  // the player has chosen no box
    int selected_ = 0;                   // the item of the chosen box
};

}  // namespace lordward
