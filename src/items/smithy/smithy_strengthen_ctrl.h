#pragma once

#include <string>
#include <vector>

#include "engine/ui/widgets.h"
#include "items/smithy/smithy_prop_item.h"
#include "items/smithy/smithy_tab.h"
#include "ui/controls/video_button.h"

namespace lordward {

// Strengthening for coins: one level, or as many as the coins reach for. No piece gets above the player's
// level.
class SmithyStrengThenCtrl : public SmithyTab {
  public:
    Ref<Sprite> equipIcon;
    Ref<Label> equipName;
    Ref<SceneObject> oneKeyCost, strengCost;
    Ref<SmithyPropItem> level, propAddObj;
    Ref<Grid> propAddGrid;
    Ref<Button> oneKeyStrengThen, strengThen;
    Ref<SceneObject> strengthEff;
    Ref<VideoButton> adObj;
    FIELDS(SmithyTab, equipIcon, equipName, oneKeyCost, strengCost, level, propAddObj, propAddGrid,
           oneKeyStrengThen, strengThen, strengthEff, adObj)

    void SetInfo(const EquipInfo* info) override;

    void OnCreate() override;

  private:
    const EquipInfo* Piece() const;
    void ShowSteps(const EquipInfo& info);
    void ShowButtons();
    bool CanPay() const;
    // Whether the work can begin; if not, the player is told why.
    bool CanBegin() const;
    void onStrengThen();
    void onOneKeyStrengThen();
    void Send(int levels);
    void StrengthenOver();

    std::string uuid_;
};

}  // namespace lordward
