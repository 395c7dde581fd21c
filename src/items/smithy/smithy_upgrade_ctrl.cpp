/*
 * Lets the player spend items on star experience for one piece of equipment. SetInfo keeps only
 * the uuid of the piece and fills the display, and later taps look the piece up again through
 * Piece. A tap on a cell sends one item and the one-key button sends a computed mix, both through
 * SendUpStar. The reply runs UpgradeOver, which compares the piece with a copy taken before the
 * request.
 */
#include "items/smithy/smithy_upgrade_ctrl.h"

#include <algorithm>
#include <cmath>

#include "base_entity.pb.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "heroes/ui/grow_show_controller.h"
#include "item_entity.pb.h"
#include "items/equipment/equip_manager.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/items.h"
#include "ui/display/game_util.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(SmithyUpgradeCtrl);

namespace {

KnapsackManager& Bag() { return KnapsackManager::Instance(); }

// The experience of one item is its SpecialParam. An item without a row gives 0, and onOneKeyStar
// skips such items before it divides by this value.
std::int64_t ExpOf(int item) {
    const ItemEntity* row = Bag().GetItem_tab(item);
    return row ? row->SpecialParam() : 0;
}

}  // namespace

void SmithyUpgradeCtrl::OnCreate() { BindClick(oneKeyStar, Bind<&SmithyUpgradeCtrl::onOneKeyStar>(this)); }

const EquipInfo* SmithyUpgradeCtrl::Piece() const {
    return uuid_.empty() ? nullptr : EquipManager::Instance().GetEquipInfoOfUUid(uuid_);
}

void SmithyUpgradeCtrl::SetInfo(const EquipInfo* info) {
    uuid_ = info ? info->uuid : "";
    equipIcon->SetSprite(info ? GameUtil::GetItemIconOfId(info->id) : "null");
    equipName->SetText(info ? GameUtil::GetItemNameById(info->id) : "");
    equipName->Owner()->Parent()->SetActive(info != nullptr);
    // The member ShowSteps hides the free function of that name, so the qualifier is needed. The
    // empty list goes in first because the member returns early for a piece without configs, which
    // would leave the previous piece's steps in place.
    lordward::ShowSteps(propAddGrid, propAddObj, {});
    if (info) ShowSteps(*info);
    ShowExp(info);
    SetCostInfo(info);
}

// Shows the attributes with the next star, and then the gain of each later level of strengthening.
void SmithyUpgradeCtrl::ShowSteps(const EquipInfo& info) {
    if (!info.starConfig || !info.config) return;
    // The next star is worked out on a copy, so the piece itself keeps its values. At the last
    // star no row is found, the copy keeps its present config, and `!star` marks each step as
    // final.
    EquipInfo next = info;
    const EquipStarEntity* star = EquipManager::Instance().GetEquipStarConfig(info.id, info.starLv + 1);
    if (star) next.starConfig = star;
    next.CalculateAttr();
    std::vector<SmithyPropItem::Step> steps;
    for (const auto& [attribute, value] : next.Values().total) {
        if (value > 0) steps.push_back({attribute, info.GetAttrDicByType(attribute), value, !star});
    }
    // Growth per level is scaled by the star's ratio: a growth of 10 with ratios 2 and 3 shows 20
    // now and 30 after the next star.
    for (const auto& growth : info.config->AddBattleProp()) {
        steps.push_back(
            {growth.Attr(), growth.Value() * info.starConfig->BattlePropRatio(),
             growth.Value() * next.starConfig->BattlePropRatio(), !star,
             LanguageTool::GetText("attribute_growth", GameUtil::GetAttributeText(growth.Attr()))});
    }
    lordward::ShowSteps(propAddGrid, propAddObj, steps);
}

void SmithyUpgradeCtrl::ShowExp(const EquipInfo* info) {
    // An upLevelExp below 1 means that no further star can be reached. The full branch below also
    // keeps such a value from becoming the divisor of the slider.
    const bool isFull = info && info->upLevelExp < 1;
    currStars->Owner()->Parent()->SetActive(info != nullptr);
    currStars->SetText(info ? GameUtil::GetStarString(info->starLv) : "");
    starArrow->SetActive(!isFull);
    nextStars->SetText(info && !isFull ? GameUtil::GetStarString(info->starLv + 1) : "");
    if (!info) {
        expSlider->SetValue(0);
        expLab->SetText("");
    } else if (isFull) {
        expSlider->SetValue(1);
        expLab->SetText(LanguageTool::GetText("dialog_star_full"));
    } else {
        expSlider->SetValue(static_cast<float>(info->currExp) / static_cast<float>(info->upLevelExp));
        expLab->SetText(FormatText("{0}/{1}", info->currExp, info->upLevelExp));
    }
}

void SmithyUpgradeCtrl::SetCostInfo(const EquipInfo* info) {
    const std::vector<int>& items = GlobalConfig::Instance().equipUpStarCostList;
    bool hasExpItem = false;
    // The layout fixes the number of cells, and expValuse needs a label for each of them. Cells
    // beyond the configured items are hidden. Items beyond the cells are not shown, yet
    // onOneKeyStar still counts them.
    for (std::size_t i = 0; i < expList.size(); ++i) {
        expList[i]->Owner()->SetActive(i < items.size());
        expValuse[i]->SetText(i < items.size() ? FormatText("+{0}", ExpOf(items[i])) : "");
        if (i >= items.size()) continue;
        const std::int64_t num = Bag().GetItemNum(items[i]);
        hasExpItem |= num > 0;
        expList[i]->SetClickShowDes(false, true);
        expList[i]->Init(items[i], num, 0.9f, Bind<&SmithyUpgradeCtrl::onExpClick>(this));
        expList[i]->SetNumLab(std::to_string(num), num, 1);
        expList[i]->SetGray(num < 1);
    }
    oneKeyStar->SetUsable(hasExpItem && info && info->upLevelExp > 0);
}

void SmithyUpgradeCtrl::onOneKeyStar() {
    const EquipInfo* piece = Piece();
    if (!piece) return;
    std::vector<int> items = GlobalConfig::Instance().equipUpStarCostList;
    // Sorting a copy leaves the configured order alone. Being stable, the sort keeps that order
    // among items of equal quality.
    std::ranges::stable_sort(items, {}, &GameUtil::GetItemQuality);
    std::int64_t need = piece->GetNextUpStarExp();
    JsonValue costs = JsonValue::Array();
    for (int item : items) {
        const std::int64_t exp = ExpOf(item);
        if (need < 1 || exp < 1) continue;
        // The division rounds up, limited by what the bag holds. With 250 needed and two items of
        // 100, 3 would be wanted and 2 are used, which leaves 50. An item of 500 then covers it
        // with 1, need falls to -450, and the remaining items are skipped.
        const std::int64_t used = std::min(Bag().GetItemNum(item), (need + exp - 1) / exp);
        need -= used * exp;
        costs.Add(JsonValue().Add("type", item).Add("num", used));
    }
    SendUpStar(costs);
}

void SmithyUpgradeCtrl::onExpClick(KnapsackItemCtr* item) {
    // A tap here spends the item instead of choosing it, so the cell must not stay selected.
    item->SetSelectState(false);
    const EquipInfo* piece = Piece();
    if (!piece) return (void)WeakTipCtrl::CreateTip("dialog_equip_no_has");
    if (piece->upLevelExp < 1) return (void)WeakTipCtrl::CreateTip("dialog_star_level_full");
    if (item->ItemNum() < 1) return item->ShowDetailPanel();
    SendUpStar(JsonValue::Array().Add(JsonValue().Add("type", item->ItemType()).Add("num", 1)));
}

void SmithyUpgradeCtrl::SendUpStar(const JsonValue& items) {
    const EquipInfo* piece = Piece();
    if (!piece || items.GetLength() < 1) return;
    // The piece is copied before the request goes out, because UpgradeOver needs its former star
    // and attributes once the piece has changed.
    Ask(NetProtocol::ON_UPGRADE_EQUIP, {{"equipId", uuid_}, {"costInfo", items}},
        Bind(this, [this, old = *piece] { UpgradeOver(old); }));
}

void SmithyUpgradeCtrl::UpgradeOver(const EquipInfo& old) {
    onFinish();
    // Switching off and on again restarts the effect when it is still active from the last
    // upgrade.
    upgradeEff->SetActive(false);
    upgradeEff->SetActive(true);
    // The lookup uses the uuid of the copy and not uuid_, since another piece may have been chosen
    // before the reply. Experience that brings no new star ends here without the growth window.
    const EquipInfo* now = EquipManager::Instance().GetEquipInfoOfUUid(old.uuid);
    if (!now || now->starLv <= old.starLv) return;
    GrowShowController::CreateByEquip(now->id, old.starLv, now->starLv, old.Values().total,
                                      now->Values().total);
}

}  // namespace lordward
