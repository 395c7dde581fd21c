#include "items/tips/tips_controller.h"

#include "item_entity.pb.h"
#include "items/bag/knapsack_item_desc_ctrl.h"
#include "items/equipment/equip_manager.h"
#include "items/equipment/ui/equip_dress_ctrl.h"
#include "items/equipment/ui/equip_info_ctrl.h"
#include "items/knapsack_manager.h"
#include "items/tips/item_choose_tips.h"
#include "items/tips/item_synthesis_tips.h"
#include "powers/artifacts/artifact_manager.h"
#include "ui/toolkit/wix_utility.h"

namespace lordward {

REGISTER_COMPONENT(TipsController);

namespace {

const char* PathFor(OpenType from) {
    return from == OpenType::HeroOpen ? EquipInfoCtrl::PATH : EquipInfoCtrl::BAG_PATH;
}

}  // namespace

void TipsController::ShowItem(int id, std::int64_t num, bool isShowBtn) {
    const ItemEntity* row = KnapsackManager::Instance().GetItem_tab(id);
    if (!row) return;
    // The highest heraldries can't become anything else.
    const bool isLast = row->SpecialParam() == 0 || row->SpecialParam() == id;
    switch (static_cast<BagType>(row->Type())) {
        case BagType::Box:
            return Show<ItemChooseTips>(ItemChooseTips::PATH).SetInfo(id, num, true);
        case BagType::Rune:
            if (isLast) return ShowItemDescription(id, num, false);
            [[fallthrough]];
        case BagType::EquipFragment:
        case BagType::RuneFragment:
        case BagType::ArtifactFragment:
            return Show<ItemSynthesisTips>(ItemSynthesisTips::PATH).SetInfo(id, num, true);
        default:
            return ShowItemDescription(id, num, isShowBtn);
    }
}

void TipsController::ShowItemDescription(int id, std::int64_t num, bool isShowBtn) {
    if (!KnapsackManager::Instance().GetItem_tab(id)) return;
    Show<KnapsackItemDescCtrl>(KnapsackItemDescCtrl::WND_PATH).SetInfo(id, num, isShowBtn);
}

void TipsController::ShowPiece(const std::string& uuid, OpenType from, PieceDelegate onButton) {
    const EquipInfo* piece = EquipManager::Instance().GetEquipInfoOfUUid(uuid);
    if (piece) Show<EquipInfoCtrl>(PathFor(from)).ShowPiece(from, uuid, std::move(onButton));
}

void TipsController::ShowEquip(int equipId, OpenType from, PieceDelegate onButton) {
    if (!EquipManager::Instance().GetEquipConfigOfId(equipId)) return;
    Show<EquipInfoCtrl>(PathFor(from)).ShowKind(from, equipId, std::move(onButton));
}

void TipsController::ShowArtifact(const std::string& uuid) {
    const ArtifactInfo* artifact = ArtifactManager::Instance().GetArtifact(uuid);
    if (artifact) ShowItemDescription(artifact->id, 1, false);
}

void TipsController::ShowEquipDressTips(int heroId, int part, PieceDelegate onButton) {
    Show<EquipDressCtrl>(EquipDressCtrl::PATH).UpdateInfo(heroId, part, std::move(onButton));
}

SceneObject* TipsController::Make(const char* name) const {
    SceneObject* view = ResourceManager::Instance().Create(name, tipsParent.Get());
    WixUtility::AdjustPanelDepth(view, Owner()->GetAbove<Panel>()->Depth());
    return view;
}

void TipsController::HideTips() {
    if (current_) current_->SetActive(false);
    if (ground) ground->SetActive(false);
}

void TipsController::UpdateTips() {
    if (!IsShown()) return;
    if (auto* item = current_->Get<ItemTipsBase>()) item->UpdateInfo();
}

}  // namespace lordward
