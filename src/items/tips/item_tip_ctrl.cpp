/*
 * Shows the tips of a tapped item, or of equipment, in one panel. Create fills the item side
 * through Init, while CreateEquip hides that side and hands over to tipsCtrl. ShowData renews the
 * owned number. From an item the player can go on to the hero or equipment its fragments belong
 * to, or to the ways of getting more.
 */
#include "items/tips/item_tip_ctrl.h"

#include "config/language_tool.h"
#include "heroes/hero_manager.h"
#include "heroes/ui/hero_detail_panel_ctrl.h"
#include "item_entity.pb.h"
#include "items/hooks.h"
#include "items/knapsack_manager.h"
#include "items/tips/get_path_tips.h"
#include "ui/display/game_util.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {

REGISTER_COMPONENT(ItemTipCtrl);

ItemTipCtrl* ItemTipCtrl::Create(int itemId) {
    const ItemEntity* row = KnapsackManager::Instance().GetItem_tab(itemId);
    if (!row) return nullptr;
    auto* panel = UIComponent::Create<ItemTipCtrl>(PATH);
    panel->Init(*row);
    return panel;
}

ItemTipCtrl* ItemTipCtrl::CreateEquip(int equipId, OpenType from, const std::string& uuid) {
    auto* panel = UIComponent::Create<ItemTipCtrl>(PATH);
    panel->tipsObj->SetActive(false);
    // Here the equipment tips are all there is to see, so closing them ends the whole panel. In
    // ToEquip closing them only returns to the item.
    const TipsController::PieceDelegate close = Bind(panel, [panel] { panel->End(); });
    if (uuid.empty()) {
        panel->tipsCtrl->ShowEquip(equipId, from, close);
    } else {
        panel->tipsCtrl->ShowPiece(uuid, from, close);
    }
    return panel;
}

void ItemTipCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeZone, Bind<&ItemTipCtrl::End>(this));
}

void ItemTipCtrl::Init(const ItemEntity& row) {
    row_ = &row;
    const int itemId = row.Id();
    stage->Show(itemId);
    GameUtil::SetItemNameById(nameLab.Get(), itemId);
    desLab->SetText(LanguageTool::GetText(row.Desc()));
    const auto type = static_cast<BagType>(row.Type());

    // For fragments this is the id of the hero or equipment they belong to. For other types it
    // goes unused.
    const int target = row.SpecialParam();
    // The button is hidden by default, and only the two fragment types below bring it back.
    SetButton("", nullptr);
    if (type == BagType::HeroFragment) {
        SetButton("knapsack_see_hero", Bind(this, [this, target] { ToHero(target); }));
    } else if (type == BagType::EquipFragment) {
        SetButton("knapsack_see_equip", Bind(this, [this, target] { ToEquip(target); }));
    }
    // During a battle the player can't leave for a shop.
    pathBtn->SetActive(!row.GetPath().empty() && !KXSceneManager::GetInstance().IsBattleScene());
    BindClick(pathBtn, Bind(this, [this, itemId] {
                  End();
                  GetPathTips::Create(itemId);
              }));
}

void ItemTipCtrl::ShowData() {
    // A panel made by CreateEquip has no row, so there is no count to show.
    if (!row_) return;
    const std::int64_t owned = KnapsackManager::Instance().GetItemNum(row_->Id());
    numLab->SetText(LanguageTool::GetText("has_num", GameUtil::GetCustomUnit(owned)));
    numLab->Owner()->Parent()->SetActive(static_cast<BagType>(row_->Type()) != BagType::NoShwo);
}

void ItemTipCtrl::SetButton(const char* text, SystemDelegate::VoidDelegate onTap) {
    button->SetActive(static_cast<bool>(onTap));
    // Without an action the text is never read, which is why Init can pass an empty one.
    if (!onTap) return;
    buttonLab->SetText(LanguageTool::GetText(text));
    BindClick(button, Bind(this, [onTap = std::move(onTap)] { onTap(); }));
}

void ItemTipCtrl::ToHero(int heroId) {
    End();
    // A hero the player doesn't own gets a preview; an owned one opens on the attributes.
    if (!HeroManager::Instance().IsOwnHero(heroId)) return itemHooks.previewHero(heroId);
    HeroDetailPanelCtrl::Create(heroId, HeroDetailPanelCtrl::Attributes);
}

// Shows the fragments beside the equipment that they make.
void ItemTipCtrl::ToEquip(int equipId) {
    constexpr float aside = 220;
    // Moves the two sides apart by the same distance: 220 puts the item at -220 and the equipment
    // at 220, and 0 brings both back to the middle. The callback below copies this function
    // because it runs after ToEquip has returned.
    const auto move = [this](float way) {
        tipsObj->SetLocalPosition({-way, 0, 0});
        tipsCtrl->Owner()->SetLocalPosition({way, 0, 0});
    };
    move(aside);
    tipsCtrl->ShowEquip(equipId, OpenType::SeeOpen, Bind(this, [this, move] {
                            move(0);
                            tipsCtrl->HideTips();
                        }));
}

}  // namespace lordward
