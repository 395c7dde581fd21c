#pragma once

#include <string>
#include <vector>

#include "items/smithy/smithy_decompose_ctrl.h"
#include "items/smithy/smithy_equip_item.h"
#include "items/smithy/smithy_tab.h"
#include "ui/controls/tab_strip.h"
#include "ui/lists/ui_endless_list.h"
#include "ui/panels/ui_root_component.h"

namespace lordward {

// Where equipment is strengthened, starred, fed and taken apart: the pieces on the left, and the work on the
// chosen one on the right.
class SmithyPanelController : public UIRootComponent {
  public:
    static constexpr const char* PATH = "SmithyPanel";
    using Type = SmithyFunctionType;

    Ref<TabStrip> mTogs;
    Ref<SmithyTab> strengThenCtrl, upgradeCtrl, devourCtrl;
    Ref<SmithyDecomposeCtrl> decomposeCtrl;  // for artifacts, too
    Ref<UIEndlessList> endLess;
    Ref<SceneObject> noneObj;
    Ref<Label> notEquipLab;
    FIELDS(UIRootComponent, mTogs, strengThenCtrl, upgradeCtrl, devourCtrl, decomposeCtrl, endLess, noneObj,
           notEquipLab)

    // Opens a tab, with a piece or an artifact chosen if `uuid` names one.
    static SmithyPanelController* Create(Type tab, const std::string& uuid = "");

    void OnCreate() override;

  private:
    void ShowTabs(Type chosen);
    void OnTab(int tab);
    void ShowSelectObj(Type type);
    SmithyTab* CurrentTab() const;
    void SetEquipInfo();
    void ShowData() override;
    void UpdateEntries();
    void KeepChosen();
    void FillCell(SceneObject* cell, int index);
    void Choose(const std::string& uuid);
    void ShowChosen();
    void SetTogRed();

    std::vector<Type> tabs_;  // in the order in which they are shown
    Type curType_ = Type::none;
    std::vector<std::string> entries_;  // by their ids
    std::string chosen_;
    bool isNamed_ = false;      // the player or the opener of the window has chosen it
    bool wasAskedFor_ = false;  // the chosen piece may be missing in this list
};

}  // namespace lordward
