#pragma once

#include "items/tips/item_choose_tips.h"
#include "items/tips/item_synthesis_tips.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// Tips of an item in a window of their own, for places without a bag beside them. They change with the bag.
class ItemDialog : public UIComponent {
  public:
    Ref<ItemTipsBase> tips;
    Ref<SceneObject> closeBtn;
    FIELDS(UIComponent, tips, closeBtn)

    void OnCreate() override;

  protected:
    void Show(int itemId);
};

// Opens boxes for one of the items in them.
class OpenBoxController : public ItemDialog {
  public:
    static constexpr const char* PATH = "OpenBoxPanel";
    static void Create(int boxId);
};

// Makes a thing from fragments, or from lower things.
class SynthesisController : public ItemDialog {
  public:
    static constexpr const char* PATH = "SynthesisController";
    static void Create(int materialId);
};

}  // namespace lordward
