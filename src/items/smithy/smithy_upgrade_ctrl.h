#pragma once

#include <string>
#include <vector>

#include "items/cells/knapsack_item_ctr.h"
#include "items/equipment/equip_info.h"
#include "items/smithy/smithy_prop_item.h"
#include "items/smithy/smithy_tab.h"

namespace lordward {

// Stars: items bring experience, and enough of it a star.
class SmithyUpgradeCtrl : public SmithyTab {
  public:
    Ref<Sprite> equipIcon;
    Ref<Label> equipName, currStars, nextStars, expLab;
    Ref<Slider> expSlider;
    Ref<SmithyPropItem> propAddObj;
    Ref<Grid> propAddGrid;
    // A cell for each item that brings experience, with its amount.
    std::vector<Ref<KnapsackItemCtr>> expList;
    std::vector<Ref<Label>> expValuse;
    Ref<Button> oneKeyStar;
    Ref<SceneObject> starArrow, upgradeEff;
    FIELDS(SmithyTab, equipIcon, equipName, currStars, nextStars, expLab, expSlider, propAddObj, propAddGrid,
           expList, expValuse, oneKeyStar, starArrow, upgradeEff)

    void SetInfo(const EquipInfo* info) override;

    void OnCreate() override;

  private:
    const EquipInfo* Piece() const;
    void ShowSteps(const EquipInfo& info);
    void ShowExp(const EquipInfo* info);
    void SetCostInfo(const EquipInfo* info);
    // Chooses as few items as bring the next star, the plainest first.
    void onOneKeyStar();
    void onExpClick(KnapsackItemCtr* item);
    void SendUpStar(const JsonValue& items);
    void UpgradeOver(const EquipInfo& old);

    std::string uuid_;
};

}  // namespace lordward
