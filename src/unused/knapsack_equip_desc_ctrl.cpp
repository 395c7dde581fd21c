/*
 * Shows one piece of equipment, found by its uuid. Create stores the uuid, and ShowData looks the
 * piece up afresh and fills item, labels and attribute lines. The buttons lead to other screens
 * through GotoFucManager.
 */
#include "unused/knapsack_equip_desc_ctrl.h"

#include "base_entity.pb.h"
#include "config/language_tool.h"
#include "items/equipment/equip_manager.h"
#include "items/equipment/ui/suit_lines.h"
#include "ui/display/game_util.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/navigation/wnd_type.h"

namespace lordward {

REGISTER_COMPONENT(KnapsackEquipDescCtrl);

KnapsackEquipDescCtrl* KnapsackEquipDescCtrl::Create(const std::string& uuid) {
    auto* panel = UIComponent::Create<KnapsackEquipDescCtrl>(PATH);
    panel->uuid_ = uuid;
    return panel;
}

void KnapsackEquipDescCtrl::OnCreate() {
    UIComponent::OnCreate();
    const auto open = [](int function) {
        // The number is captured by value, since the handler runs long after OnCreate has
        // returned.
        return [function](SceneObject*) { GotoFucManager::Instance().GotoFunctionOfId(function); };
    };
    BindClick(wearBtn, open(WndType::Hero));
    BindClick(makeBtn, open(WndType::making));
    BindClick(closeBtn, Bind<&KnapsackEquipDescCtrl::End>(this));
}

void KnapsackEquipDescCtrl::ShowData() {
    const EquipInfo* piece = EquipManager::Instance().GetEquipInfoOfUUid(uuid_);
    // An unknown uuid, or a piece without its config row, leaves the panel's contents untouched.
    if (!piece || !piece->config) return;
    item->SetClickShowDes(false, false);
    item->Init(*piece, 1);
    item->SetStar(0);
    GameUtil::SetItemNameById(equipName.Get(), piece->id);
    equipType->SetText(GameUtil::GetEquipQualityName(piece->config->Quality()) + " · " +
                       GameUtil::GetEquipTypeName(piece->config->Type()));
    starLab->SetText(GameUtil::GetStarString(piece->starLv));
    ShowAttributes(*piece);
}

void KnapsackEquipDescCtrl::ShowAttributes(const EquipInfo& piece) {
    // Without a star row the ratio is 1, so stars don't change what the levels add.
    const float ratio = piece.starConfig ? piece.starConfig->BattlePropRatio() : 1;
    // Cleared first, or a second ShowData would append the same lines again.
    lines->Clear();
    for (const auto& prop : piece.config->BaseBattleProp()) {
        // Worked out for each base attribute on its own and shown beside the base value, not
        // summed into it.
        const float added = GameUtil::CalculateEquipIntensifyValue(piece.intensifyLv, prop.Value(), ratio);
        lines->Add().SetIntensified(prop.Attr(), prop.Value(), prop.Attr(), added);
    }
    if (!piece.config->AddBattleProp().empty())
        lines->AddTitle(LanguageTool::GetText("knapsack_additional_attr"));
    for (const auto& prop : piece.config->AddBattleProp()) lines->Add().SetData(prop.Attr(), prop.Value(), 2);
    if (piece.config->SuitId() > 0) lines->AddTitle(LanguageTool::GetText("knapsack_suit_attr"));
    AddSuitLines(*lines, piece);
    // Comes last, after the suit lines, so that the layout covers every line added above.
    lines->LayOut();
}

}  // namespace lordward
