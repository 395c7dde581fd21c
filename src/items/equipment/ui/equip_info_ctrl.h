#pragma once

#include <string>

#include "items/cells/attribute_lines.h"
#include "items/cells/item_stage.h"
#include "items/tips/tips_controller.h"
#include "ui/panels/panel_part.h"

namespace lordward {

// The details of a piece of equipment, with the buttons that belong to the window from which they were
// opened.
class EquipInfoCtrl : public PanelPart {
  public:
    static constexpr const char* PATH = "EquipInfoPanel";
    static constexpr const char* BAG_PATH = "EquipBagPanel";

    Ref<ItemStage> stage;
    Ref<Label> equipName, equipTypeName, recommendDesc, levelLab, starLab;
    Ref<AttributeLines> lines;
    Ref<SceneObject> knapsackBtnPart, kDressBtn, kForgeBtn;
    Ref<SceneObject> heroBtnPart, hForgeBtn, hChangeBtn, hGetoffBtn;
    OptionalRef<SceneObject> mCloseBtn;
    FIELDS(PanelPart, stage, equipName, equipTypeName, recommendDesc, levelLab, starLab, lines,
           knapsackBtnPart, kDressBtn, kForgeBtn, heroBtnPart, hForgeBtn, hChangeBtn, hGetoffBtn, mCloseBtn)

    void ShowPiece(OpenType from, const std::string& uuid, TipsController::PieceDelegate onButton);
    // Shows a piece that the player doesn't have, as it would be when new.
    void ShowKind(OpenType from, int equipId, TipsController::PieceDelegate onButton);

    void OnCreate() override;
    void ShowData() override;

  private:
    void Show(const EquipInfo& piece);
    void ShowTexts(const EquipInfo& piece);
    void ShowAttributes(const EquipInfo& piece);
    void Tell(ButtonType button);
    EquipInfo* Piece() const;

    OpenType from_ = OpenType::None;
    std::string uuid_;  // empty for a piece that the player doesn't have
    TipsController::PieceDelegate onButton_;
};

}  // namespace lordward
