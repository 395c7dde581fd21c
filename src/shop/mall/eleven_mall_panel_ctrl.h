#pragma once

#include "config/row_index.h"
#include "engine/ui/widgets.h"
#include "shop/mall/eleven_mall_data_mgr.h"
#include "ui/controls/count_chooser.h"
#include "ui/controls/countdown.h"
#include "ui/items/item_cell.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// A good of the mall, and how many of it lie in the basket.
class ElevenMallGoodItemCtrl : public Component {
  public:
    using OnChange = Callback<void(int goodId, int count)>;

    Ref<ItemCell> item;
    Ref<Label> nameLab, costLab, leftLab;
    Ref<CountChooser> count;
    Ref<SceneObject> boughtObj;
    FIELDS(Component, item, nameLab, costLab, leftLab, count, boughtObj)

    void Init(const MallGoodInfo& good, int chosen, OnChange onChange);
};

// A line of the basket.
class ElevenMallShopingListItemCtrl : public Component {
  public:
    Ref<ItemCell> item;
    Ref<Label> nameLab, countLab, costLab;
    Ref<SceneObject> deleteBtn;
    FIELDS(Component, item, nameLab, countLab, costLab, deleteBtn)
};

// The mall: its goods at the left, the basket with its price at the right.
class ElevenMallPanelCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "ActivityElevenMallPanel";

    Ref<Grid> goodGrid, listGrid;
    Ref<ElevenMallGoodItemCtrl> goodItem;
    Ref<ElevenMallShopingListItemCtrl> listItem;
    Ref<Label> priceLab, totalLab, hintLab;
    Ref<Sprite> priceIcon;
    Ref<Countdown> timeLab;
    Ref<SceneObject> clearBtn;
    Ref<Button> buyBtn;
    FIELDS(UIComponent, goodGrid, listGrid, goodItem, listItem, priceLab, totalLab, hintLab, priceIcon,
           timeLab, clearBtn, buyBtn)

    void OnCreate() override;

  private:
    void ShowData() override;
    void Empty();
    void Put(int goodId, int count);
    void SetCount(int goodId, int count);
    void RefreshList();
    std::int64_t Total() const;
    void OnClear();
    void OnOrder();
    void Order(std::int64_t price);

    RowIndex<int, int> basket_;  // counts by good, in the order in which the player has put the goods there
};

}  // namespace lordward
