#pragma once

#include <string>

#include "config/row_ref.h"
#include "items/cells/item_stage.h"
#include "items/tips/tips_controller.h"
#include "ui/panels/ui_component.h"

class ItemEntity;

namespace lordward {

// Opens when the icon of an item is tapped: the item, what can be made from it, and where to get more.
// Equipment shows its own tips here.
class ItemTipCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "ItemTipPanel";

    Ref<SceneObject> tipsObj, button, pathBtn, closeZone;
    Ref<ItemStage> stage;
    Ref<Label> nameLab, numLab, desLab, buttonLab;
    Ref<TipsController> tipsCtrl;
    FIELDS(UIComponent, tipsObj, button, pathBtn, closeZone, stage, nameLab, numLab, desLab, buttonLab,
           tipsCtrl)

    static ItemTipCtrl* Create(int itemId);
    // Shows the player's own piece, if `uuid` names one.
    static ItemTipCtrl* CreateEquip(int equipId, OpenType from, const std::string& uuid);

    void OnCreate() override;

  private:
    void Init(const ItemEntity& row);
    void ShowData() override;
    void SetButton(const char* text, SystemDelegate::VoidDelegate onTap);
    void ToHero(int heroId);
    void ToEquip(int equipId);

    RowRef<ItemEntity> row_;  // none for equipment
};

}  // namespace lordward
