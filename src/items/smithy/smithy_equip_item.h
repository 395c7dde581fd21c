#pragma once

#include "items/cells/knapsack_item_ctr.h"

namespace lordward {

struct EquipInfo;

// The tabs of the smithy.
enum class SmithyFunctionType { none = -1, strengthen, upgrade, decompose, decomposeArtifact, devour };

// A piece or an artifact in the smithy's list.
class SmithyEquipItem : public Component {
  public:
    Ref<KnapsackItemCtr> item;
    Ref<Label> nameLab, levelLab, attrLab;
    Ref<Sprite> heroIcon;
    Ref<SceneObject> selectObj, selectObj_1;
    FIELDS(Component, item, nameLab, levelLab, attrLab, heroIcon, selectObj, selectObj_1)

    void Init(const ItemBase& info, SmithyFunctionType tab);
    void SetSelectState(bool isSelect);

  private:
    static bool IsRed(const EquipInfo& piece, SmithyFunctionType tab);

    bool isMulti_ = false;
};

}  // namespace lordward
