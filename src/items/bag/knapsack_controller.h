#pragma once

#include <string>
#include <vector>

#include "items/knapsack_manager.h"
#include "items/tips/tips_controller.h"
#include "ui/controls/tab_strip.h"
#include "ui/lists/ui_endless_list.h"
#include "ui/panels/ui_root_component.h"

namespace lordward {

// The bag: pages of everything that the player owns, and beside them the chosen item with its buttons.
class KnapsackController : public UIRootComponent {
  public:
    static constexpr const char* PATH = "KnapsackController";

    Ref<TabStrip> mPageBtns;
    Ref<UIEndlessList> endLessList;
    Ref<SceneObject> noneObj;
    Ref<TipsController> tipsCtrl;
    FIELDS(UIRootComponent, mPageBtns, endLessList, noneObj, tipsCtrl)

    // Opens the bag on a page, with an item chosen; 0 chooses the first one.
    static KnapsackController* Create(BagType page, int itemId = 0);

  private:
    void OpenPage(BagType page);
    void SetInfo(int tab);
    void ShowData() override;
    void LoadItems();
    void FillCell(SceneObject* cell, int index);
    void ItemClickBack(KnapsackItemCtr* cell, std::size_t index);
    bool IsChosen(const ItemBase& item) const;
    // Shows the chosen item beside the list; an empty page has none.
    void ShowTips(bool canUse = true);

    KnapsackManager::Items items_;
    std::vector<BagType> pages_;  // in the order of the tabs
    bool isOpening_ = true;
    Ref<KnapsackItemCtr> chosenCell_;
    std::size_t chosen_ = 0;  // place of the chosen item; the first one when that item is gone
    int chosenId_ = 0;
    std::string chosenUuid_;
    bool canUse_ = true;  // whether the player has chosen the item; else it shows neither frame nor buttons
};

}  // namespace lordward
