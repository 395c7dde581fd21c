/*
 * Declares a panel that offers the possible targets of an emblem and reports the chosen one by its
 * id.
 */
#pragma once

#include "foundation/system_delegate.h"
#include "ui/items/item_cell.h"
#include "ui/panels/ui_component.h"

class EmblemEntity;

namespace lordward {

// The emblems into which an emblem can be changed.
class EmblemChangePanelCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "EmblemChangePanel";

    Ref<SceneObject> closeBtn;
    Ref<Grid> itemGrid;
    // The template from which the cells of the grid are made.
    Ref<ItemCell> item;
    FIELDS(UIComponent, closeBtn, itemGrid, item)

    static void Create(const EmblemEntity& emblem, SystemDelegate::IntDelegate onChoose);

    void OnCreate() override;

  private:
    void OnChoose(SceneObject* cell);

    // Gets the emblem id after the panel has been told to close.
    SystemDelegate::IntDelegate onChoose_;
};

}  // namespace lordward
