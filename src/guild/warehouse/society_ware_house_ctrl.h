#pragma once

#include "engine/ui/widgets.h"
#include "guild/guild_panel.h"
#include "guild/warehouse/ware_house_lots.h"
#include "items/cells/knapsack_item_ctr.h"
#include "ui/controls/tab_strip.h"
#include "ui/lists/ui_endless_list.h"

namespace lordward {

// The lot of the chosen item: its price, the member with the highest number, and the player's own number.
class SocietyWareHouseItemDesc : public Component {
  public:
    Ref<KnapsackItemCtr> item;
    Ref<Label> nameLab, unitPriceLab, hasNumLab, rollNameLab, rollNumLab, myRollNumLab, priceLab;
    Ref<Sprite> unitPriceIcon, priceIcon;
    Ref<SceneObject> rollBtn, rolledObj, priceObj;
    FIELDS(Component, item, nameLab, unitPriceLab, hasNumLab, rollNameLab, rollNumLab, myRollNumLab, priceLab,
           unitPriceIcon, priceIcon, rollBtn, rolledObj, priceObj)

    void Init(const SocietyWareHouseData& lot, std::int64_t hasNum);
    // `onRoll` is called when the player taps to draw, has enough to pay, and it's the time for draws.
    void SetRotBack(SystemDelegate::IntDelegate onRoll) { onRoll_ = std::move(onRoll); }

    void OnCreate() override;

  private:
    void OnLotReward();

    SystemDelegate::IntDelegate onRoll_;
    int itemType_ = 0;
    int costType_ = 0;
    std::int64_t cost_ = 0;
};

class SocietyWareHouseCtrl : public GuildPanel {
  public:
    static constexpr const char* PATH = "SocietyWareHouseCtrl";

    Ref<TabStrip> tabs;
    Ref<UIEndlessList> endLessList;
    Ref<SocietyWareHouseItemDesc> dataItemDescCtrl;
    Ref<SceneObject> noneObj;
    Ref<Label> timeLab;
    FIELDS(GuildPanel, tabs, endLessList, dataItemDescCtrl, noneObj, timeLab)

    static SocietyWareHouseCtrl* Create();

    void OnCreate() override;
    void ShowData() override;

  private:
    void Load();
    void OnLoaded();
    void ShowPage();
    void FillCell(SceneObject* cell, int index);
    void ItemClickBack(KnapsackItemCtr* cell);
    void Choose(int itemType);
    void Roll(int itemType);
    void OnRolled(const JsonValue& reply);

    SocietyWareHouseMgr lots_;
    SocietyWareHouseMgr::Items shown_;
    int chosen_ = 0;  // the id of the chosen item
};

}  // namespace lordward
