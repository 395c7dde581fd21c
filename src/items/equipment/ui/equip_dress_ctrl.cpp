/*
 * Lists the pieces that a hero could wear on one part and asks the equipment manager to put the
 * chosen one on. UpdateInfo sets the hero, the part and the delegate, then ShowData sorts the
 * pieces and keeps just their uuids. The cells and the sure button look the pieces up again by
 * uuid, so the panel holds no pointer to a piece between calls. A tap on a cell only moves the
 * choice; the sure button checks the weight and sends the request.
 */
#include "items/equipment/ui/equip_dress_ctrl.h"

#include <algorithm>
#include <tuple>

#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "heroes/hero_manager.h"
#include "heroes/ui/grow_show_tips_ctr.h"
#include "items/equipment/equip_manager.h"
#include "items/equipment/ui/equip_dress_item_ctrl.h"
#include "items/tips/get_path_tips_other.h"
#include "ui/display/game_util.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(EquipDressCtrl);

namespace {

const HeroInfo* Hero(int id) { return HeroManager::Instance().GetHeroInfoById(id); }

// Pieces that suit the hero come first, then pieces that no hero wears, the best ones before the others; then
// those of the strongest heroes.
bool IsOfferedBefore(const EquipInfo* a, const EquipInfo* b, const HeroInfo& hero) {
    // Tuples compare from the left and true is greater than false. A suitable piece on another
    // hero, (true, false), therefore comes before an unsuitable one that is free, (false, true).
    const auto rank = [&](const EquipInfo* piece) {
        // A piece of red quality suits every hero, whatever its material.
        const bool suits = piece->config->Quality() == EquipManager::RedEquipQuality ||
                           hero.IsMaster(static_cast<GameUtil::EquipMaterial>(piece->config->Material()));
        return std::tuple(suits, piece->userId == 0);
    };
    if (rank(a) != rank(b)) return rank(a) > rank(b);
    // Equal ranks mean that both pieces are free or both are worn, so a test of one of them is
    // enough. The id decides between free pieces of the same quality, the higher one first.
    if (a->userId == 0) return std::pair(a->GetQuality(), a->id) > std::pair(b->GetQuality(), b->id);
    const HeroInfo *wearer = Hero(a->userId), *other = Hero(b->userId);
    // Pieces whose wearer can't be found go last. Two of them count as equal, which the sort needs
    // for a consistent order.
    return wearer && (!other || HeroManager::IsStronger(*wearer, *other));
}

}  // namespace

void EquipDressCtrl::OnCreate() {
    BindClick(sureBtn, Bind<&EquipDressCtrl::OnSure>(this));
    BindClick(getPathBtn, [](SceneObject*) {
        GetPathTipsOther::Create(LanguageTool::GetText("get_path_by_equip_text"),
                                 GlobalConfig::Instance().getPathByEquip);
    });
    BindClick(closekBtn, Bind(this, [this] { onButton_(ButtonType::None, nullptr); }));
}

void EquipDressCtrl::UpdateInfo(int heroId, int partType, TipsController::PieceDelegate onButton) {
    heroId_ = heroId;
    part_ = partType;
    onButton_ = std::move(onButton);
    // Without this the choice made for the previous hero or part could survive, because ShowData
    // keeps a choice that is still in the list.
    chosen_.clear();
    wndTitleLab->SetText(
        LanguageTool::GetText("equip_dress_panel_title", GameUtil::GetEquipTypeName(partType)));
    ShowData();
    endlessList->scrollView->ResetPosition();
}

void EquipDressCtrl::ShowData() {
    const HeroInfo* hero = Hero(heroId_);
    if (!hero) return;
    EquipManager::List list = EquipManager::Instance().GetEquipInfoListOfPartType(part_, heroId_);
    std::ranges::stable_sort(list, [&](auto* a, auto* b) { return IsOfferedBefore(a, b, *hero); });
    pieces_.clear();
    for (const EquipInfo* piece : list) pieces_.push_back(piece->uuid);
    // A refresh keeps the player's choice while its piece is listed, else the first piece is
    // chosen. With no pieces the choice is empty, which OnSure tests.
    if (!std::ranges::count(pieces_, chosen_)) chosen_ = pieces_.empty() ? "" : pieces_.front();
    endlessList->Show(Bind<&EquipDressCtrl::FillCell>(this), static_cast<int>(pieces_.size()));
    sureBtn->SetActive(!pieces_.empty());
    noneObj->SetActive(pieces_.empty());
    getPathBtn->SetActive(pieces_.empty());
    // The close button leads back to the worn piece, if there is one.
    closekBtn->SetActive(hero->GetEquipInfoByPos(part_) != nullptr);
}

// The worn piece on this part makes room for the new one, so its weight is added. If
// disWeightNegative() gives 5 and the worn piece weighs 8, a piece of 13 still fits and one of 14
// doesn't.
int EquipDressCtrl::FreeWeight(const HeroInfo& hero) const {
    const EquipInfo* worn = hero.GetEquipInfoByPos(part_);
    return hero.disWeightNegative() + (worn ? worn->weight : 0);
}

void EquipDressCtrl::FillCell(SceneObject* object, int index) {
    const std::string& uuid = At(pieces_, index);
    const EquipInfo* piece = EquipManager::Instance().GetEquipInfoOfUUid(uuid);
    const HeroInfo* hero = Hero(heroId_);
    if (!piece || !hero) return;
    auto* cell = object->Get<EquipDressItemCtrl>();
    cell->SetInfo(*hero, *piece, FreeWeight(*hero));
    cell->Select(uuid == chosen_);
    // The uuid is captured by value, because ShowData refills pieces_ and a reference into it
    // would dangle.
    BindClick(cell, Bind(this, [this, uuid] { Select(uuid); }));
}

void EquipDressCtrl::Select(const std::string& uuid) {
    chosen_ = uuid;
    endlessList->UpdateItem();
}

void EquipDressCtrl::OnSure() {
    if (chosen_.empty()) return (void)WeakTipCtrl::CreateTip("no_selected_equipment");
    const EquipInfo* piece = EquipManager::Instance().GetEquipInfoOfUUid(chosen_);
    const HeroInfo* hero = Hero(heroId_);
    if (!piece || !hero) return;
    if (FreeWeight(*hero) < piece->weight) return (void)WeakTipCtrl::CreateTip("equip_weight_out");
    // The hero is copied before the request goes out, so that the answer can compare the old state
    // with the new one. The callback holds just this copy and finds the hero again by id, so it
    // doesn't depend on the panel.
    EquipManager::Instance().WearEquip(heroId_, chosen_, [before = *hero](const JsonValue&) {
        const HeroInfo* now = Hero(before.heroId);
        if (!now) return;
        HeroManager::Instance().TellPowerSince(before);
        GrowShowTipsCtr::CreateByAttr(LanguageTool::GetText("grow_show_equip_up_success"), before, *now);
    });
}

}  // namespace lordward
