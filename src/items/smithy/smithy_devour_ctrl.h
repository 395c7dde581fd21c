/*
 * Declares the smithy tab on which a piece is fed with fragments. The smithy window works with it
 * through the SmithyTab interface: it passes the chosen piece to SetInfo, or null when there is
 * none, and draws itself anew when onFinish runs. Between those calls the tab knows its piece by
 * the id in uuid_ and keeps the chosen fragments beside it.
 */
#pragma once

#include <string>
#include <vector>

#include "items/cells/knapsack_item_ctr.h"
#include "items/equipment/equip_info.h"
#include "items/smithy/smithy_prop_item.h"
#include "items/smithy/smithy_tab.h"

namespace lordward {

// Mythic pieces eat fragments: each meal is a blessing, and some blessings awaken a potential.
class SmithyDevourCtrl : public SmithyTab {
  public:
    Ref<SceneObject> hasEquipObj, notEquipObj;
    Ref<Sprite> equipIcon;
    Ref<Label> equipName, needLab, nextActiveLab, potentialContentLab, needContentLab;
    Ref<SmithyPropItem> blessing, propAddObj;
    Ref<Sprite> potentialItem;  // with a mark below the next one
    Ref<Grid> propAddGrid, potentialGrid, equipGrid;
    Ref<SceneObject> devourBtn, helpBtn, strengthEff;
    // Each Ref declared above is named here as well, so a new one belongs in both places.
    FIELDS(SmithyTab, hasEquipObj, notEquipObj, equipIcon, equipName, needLab, nextActiveLab,
           potentialContentLab, needContentLab, blessing, propAddObj, potentialItem, propAddGrid,
           potentialGrid, equipGrid, devourBtn, helpBtn, strengthEff)

    void SetInfo(const EquipInfo* info) override;

    void OnCreate() override;

  private:
    const EquipInfo* Piece() const;
    void OnHelp();
    // The next stage comes as a pointer, here and in ShowFragments, while ShowPotentials takes the
    // present one by reference.
    void ShowBlessing(const EquipInfo& info, const EquipDevourEntity* next);
    void ShowPotentials(const EquipDevourEntity& now);
    void ShowFragments(const EquipInfo& info, const EquipDevourEntity* next);
    void OnFragment(KnapsackItemCtr* fragment);
    void OnDevour();
    void OnDevourSuccess(const EquipDevourEntity& before);

    std::string uuid_;
    std::vector<int> chosen_;  // the chosen fragments
    std::vector<KnapsackItemCtr*> fragments_;
};

}  // namespace lordward
