#pragma once

#include <map>
#include <vector>

#include "campaign/magic_tower/mt_attr_item_ctrl.h"
#include "config/row_ref.h"
#include "ui/panels/ui_component.h"

namespace lordward {

struct StoreyChooseBuff;

// The bonuses that a swept storey offers. The dearest one is chosen at first.
class MTSweepSelectAttrItemCtrl : public Component {
  public:
    Ref<Label> storeyLab;
    std::vector<Ref<MTBuffCard>> attrItemList;
    FIELDS(Component, storeyLab, attrItemList)

    // Called at each choice with the new bonus and the one chosen before, if there was one.
    using OnChoice = Callback<void(int storey, const MagicTowerBuffEntity&, const MagicTowerBuffEntity*)>;
    void SetData(const StoreyChooseBuff& offer, OnChoice onChoice);

  private:
    void OnSelected(const MagicTowerBuffEntity& buff);

    int storey_ = 0;
    RowRef<MagicTowerBuffEntity> chosen_;
    OnChoice onChoice_;
};

// The bonuses of all swept storeys.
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

    std::map<int, int> choices_;  // chosen bonus by storey
};

}  // namespace lordward
