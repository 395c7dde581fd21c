#pragma once

#include <map>
#include <vector>

#include "campaign/magic_tower/mt_attr_item_ctrl.h"
#include "config/row_ref.h"
#include "ui/panels/ui_component.h"

namespace lordward {

struct StoreyChooseBuff;

// What a storey that was swept offers. The dearest is chosen at first.
class MTSweepSelectAttrItemCtrl : public Component {
  public:
    Ref<Label> storeyLab;
    std::vector<Ref<MTBuffCard>> attrItemList;
    FIELDS(Component, storeyLab, attrItemList)

    // Hears of each choice: the new one and the one before, if there was one.
    using OnChoice = Callback<void(int storey, const MagicTowerBuffEntity&, const MagicTowerBuffEntity*)>;
    void SetData(const StoreyChooseBuff& offer, OnChoice onChoice);

  private:
    void OnSelected(const MagicTowerBuffEntity& buff);

    int storey_ = 0;
    RowRef<MagicTowerBuffEntity> chosen_;
    OnChoice onChoice_;
};

// The bonuses of all storeys that were swept.
class MTSweepSelectAttrCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "MagicTowerSweepBuffPanel";

    Ref<Grid> selectGrid, showAttrGird;
    Ref<SceneObject> storeyCell, attrCell, sureBtn, leaveBtn;
    Ref<Label> curResidueStarLab, nextPassConditionLab;
    std::vector<Ref<Label>> starCostArrLab;
    FIELDS(UIComponent, selectGrid, showAttrGird, storeyCell, attrCell, sureBtn, leaveBtn, curResidueStarLab,
           nextPassConditionLab, starCostArrLab)

    void OnCreate() override;

  private:
    void OnSelectedBuffItem(int storey, const MagicTowerBuffEntity& buff, const MagicTowerBuffEntity* last);
    void OnClickSure();

    std::map<int, int> choices_;  // by storey
};

}  // namespace lordward
