#pragma once

#include <string>
#include <vector>

#include "heroes/hero_info.h"
#include "items/tips/tips_controller.h"
#include "ui/lists/ui_endless_list.h"
#include "ui/panels/panel_part.h"

namespace lordward {

// The pieces that a hero can wear on a part, the best ones first, and the button that puts the chosen one on.
class EquipDressCtrl : public PanelPart {
  public:
    static constexpr const char* PATH = "EquipDressPanel";

    Ref<Label> wndTitleLab;
    Ref<UIEndlessList> endlessList;
    Ref<SceneObject> sureBtn, getPathBtn, noneObj, closekBtn;
    FIELDS(PanelPart, wndTitleLab, endlessList, sureBtn, getPathBtn, noneObj, closekBtn)

    void UpdateInfo(int heroId, int partType, TipsController::PieceDelegate onButton);

    void OnCreate() override;
    void ShowData() override;

  private:
    void FillCell(SceneObject* cell, int index);
    void Select(const std::string& uuid);
    void OnSure();
    int FreeWeight(const HeroInfo& hero) const;

    int heroId_ = 0;
    int part_ = 0;
    std::vector<std::string> pieces_;  // ids of the pieces
    std::string chosen_;
    TipsController::PieceDelegate onButton_;
};

}  // namespace lordward
