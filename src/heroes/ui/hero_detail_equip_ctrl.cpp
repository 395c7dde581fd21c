#include "heroes/ui/hero_detail_equip_ctrl.h"

#include <algorithm>

#include "config/language_tool.h"
#include "foundation/json_value.h"
#include "foundation/text_format.h"
#include "heroes/hero_info.h"
#include "heroes/ui/grow_show_tips_ctr.h"
#include "items/equipment/equip_manager.h"
#include "items/knapsack_manager.h"
#include "net/codes/items.h"
#include "ui/controls/resource_ctrl.h"
#include "ui/dialogs/confirm_dlg.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(HeroDetailEquipCtrl);

namespace {

// The id of the piece that a hero wears on a part; empty when there is none.
std::string WornOn(const HeroInfo& hero, int part) {
    const EquipInfo* piece = hero.GetEquipInfoByPos(part);
    return piece ? piece->uuid : "";
}

// The part that is chosen first: one for which there is a better piece, because strengthening has a button
// for all pieces at once. Otherwise the first part with a red dot.
int PartWithTask(const HeroInfo& hero) {
    const auto better = hero.GetBestEquipByPartTypesAll(false, false);
    if (!better.empty()) return std::ranges::min(better, {}, &EquipInfo::Part)->Part();
    for (const auto& [part, uuid] : hero.heroEquipInfos) {
        const EquipInfo* piece = hero.GetEquipInfoByPos(part);
        if (piece && piece->isRed()) return part;
    }
    return EquipPartType::Weapon;
}

// The pieces that the player's coins can strengthen one after the other, and by how many levels.
struct StrengthenPlan {
    JsonValue pieces = JsonValue::Array();
    std::int64_t price = 0;
};

StrengthenPlan GetSmithystreng(const HeroInfo& hero) {
    StrengthenPlan all;
    const std::int64_t gold = KnapsackManager::Instance().GetItemNum(KnapsackType::Coin);
    for (const auto& [part, uuid] : hero.heroEquipInfos) {
        const EquipInfo* piece = hero.GetEquipInfoByPos(part);
        if (!piece) continue;
        const auto plan =
            EquipManager::Instance().GetCostAndCountForCurStrengthenEquip(*piece, gold - all.price);
        if (plan.levels == 0) continue;
        all.price += plan.total;
        all.pieces.Add(JsonValue().Add("id", uuid).Add("count", plan.levels));
    }
    return all;
}

using Pieces = std::vector<EquipInfo*>;

// The pieces that make the hero stronger, each added to those before it.
Pieces StrongerOf(const HeroInfo& hero, const Pieces& pieces) {
    Pieces stronger;
    for (EquipInfo* piece : pieces) {
        Pieces more = stronger;
        more.push_back(piece);
        if (hero.PowerWith(more) >= hero.PowerWith(stronger)) stronger = more;
    }
    return stronger;
}

JsonValue IdsOf(const Pieces& pieces) {
    JsonValue ids = JsonValue::Array();
    for (const EquipInfo* piece : pieces) ids.Add(piece->uuid);
    return ids;
}

}  // namespace

void HeroDetailEquipCtrl::OnCreate() {
    for (std::size_t i = 0; i < mHerodetaiEquipItems.size(); ++i) {
        const int part = static_cast<int>(i) + 1;
        BindClick(mHerodetaiEquipItems[i], Bind(this, [this, part] { ChoosePart(part); }));
    }
    BindClick(takeOffBtn, Bind<&HeroDetailEquipCtrl::TakeOffAll>(this));
    BindClick(wearBtn, Bind<&HeroDetailEquipCtrl::WearBest>(this));
    BindClick(strengthenBtn, Bind<&HeroDetailEquipCtrl::Strengthen>(this));
    BindClick(strengthenGray,
              [](SceneObject*) { WeakTipCtrl::CreateTip("hero_equip_smithystreng_no_full"); });
}

void HeroDetailEquipCtrl::Refresh() {
    const HeroInfo* hero = Hero();
    if (!hero) return;
    if (std::exchange(heroId_, HeroId()) != HeroId()) {
        part_ = PartWithTask(*hero);
        worn_.reset();
    }
    for (std::size_t i = 0; i < mHerodetaiEquipItems.size(); ++i) {
        mHerodetaiEquipItems[i]->SetInfo(*hero, static_cast<int>(i) + 1);
    }
    const auto talents = hero->GetMasterTalents();
    const auto stage = [&](std::size_t place) { return place < talents.size() ? talents[place].stage : 0; };
    tipLab->SetText(LanguageTool::GetText("hero_rank_desc", stage(0), stage(1)));
    const int allowance = hero->weightNegative();
    weightVal->SetText(FormatText("{0}/{1}", allowance - hero->disWeightNegative(), allowance));
    const StrengthenPlan plan = GetSmithystreng(*hero);
    const bool canStrengthen = plan.pieces.GetLength() > 0;
    ResourceCtrl::BindResourceController(strengthenCost.Get(), KnapsackType::Coin, plan.price);
    strengthenBtn->SetActive(canStrengthen);
    strengthenGray->SetActive(!canStrengthen);
    // While the player is choosing another piece, his choice stays unless the worn piece has changed.
    if (worn_ != WornOn(*hero, part_)) ChoosePart(part_);
}

void HeroDetailEquipCtrl::ChoosePart(int part) {
    const HeroInfo* hero = Hero();
    if (!hero) return;
    part_ = part;
    worn_ = WornOn(*hero, part);
    for (std::size_t i = 0; i < mHerodetaiEquipItems.size(); ++i) {
        mHerodetaiEquipItems[i]->Select(static_cast<int>(i) + 1 == part);
    }
    const auto onButton = Bind(this, [this](ButtonType button, EquipInfo*) { OnTipsButton(button); });
    if (const EquipInfo* piece = hero->GetEquipInfoByPos(part)) {
        tipsCtrl->ShowPiece(piece->uuid, OpenType::HeroOpen, onButton);
    } else {
        tipsCtrl->ShowEquipDressTips(HeroId(), part, onButton);
    }
}

void HeroDetailEquipCtrl::OnTipsButton(ButtonType button) {
    if (button == ButtonType::Change) {
        tipsCtrl->ShowEquipDressTips(HeroId(), part_,
                                     Bind(this, [this](ButtonType next, EquipInfo*) { OnTipsButton(next); }));
    } else if (button == ButtonType::Forge) {
        GotoFucManager::Instance().GotoFunctionOfId(WndType::making);
    } else {
        ChoosePart(part_);
    }
}

void HeroDetailEquipCtrl::TakeOffAll() {
    if (Hero() && !Hero()->heroEquipInfos.empty()) Ask(NetProtocol::ON_EQUIP_ONE_TAKEOFF, nullptr);
}

// The best pieces are those of the highest quality. But the hero may be stronger with a well improved old
// piece or a whole suit, and then the player is asked.
void HeroDetailEquipCtrl::WearBest() {
    const HeroInfo* hero = Hero();
    if (!hero) return;
    const Pieces best = hero->GetBestEquipByPartTypesAll(false, true), stronger = StrongerOf(*hero, best);
    if (hero->PowerWith(best) >= hero->PowerWith(stronger)) return Wear(IdsOf(best));
    auto* question = ConfirmDlg::CreateTwo(
        Bind(this, [this, ids = IdsOf(best)] { Wear(ids); }),
        Bind(this, [this, ids = IdsOf(stronger)] { Wear(ids); }),
        LanguageTool::GetText("hero_equip_one_key_wear"), LanguageTool::GetText("hero_equip_wear_weaker"), "",
        LanguageTool::GetText("hero_equip_wear_all"), LanguageTool::GetText("hero_equip_wear_stronger"));
    // A tap beside the question changes nothing.
    BindClick(question->maskBg, Bind<&ConfirmDlg::End>(question));
}

void HeroDetailEquipCtrl::Wear(const JsonValue& uuids) {
    if (uuids.GetLength() == 0) return;
    const auto tell = Bind(this, [](const HeroInfo& old, const HeroInfo& now) {
        GrowShowTipsCtr::CreateByAttr(LanguageTool::GetText("grow_show_equip_up_success"), old, now);
    });
    Ask(NetProtocol::ON_EQUIP_ONE_WEAR, tell, {{"equipIds", uuids}});
}

void HeroDetailEquipCtrl::Strengthen() {
    if (!Hero()) return;
    const JsonValue pieces = GetSmithystreng(*Hero()).pieces;
    if (pieces.GetLength() == 0) return;
    const auto tell = Bind(this, [](const HeroInfo& old, const HeroInfo& now) {
        GrowShowTipsCtr::CreateByAttr(LanguageTool::GetText("dialog_equip_strengthen_success"), old, now);
    });
    Ask(NetProtocol::ON_EQUIP_ONE_SMITHYSTRENG, tell, {{"equipInfo", pieces}});
}

}  // namespace lordward
