// The costs of improving equipment, the items that decomposing gives back, and the red dots for both.
#include <algorithm>

#include "base_entity.pb.h"
#include "config/global_config.h"
#include "equip_strength_entity.pb.h"
#include "heroes/hero_manager.h"
#include "item_entity.pb.h"
#include "items/equipment/equip_manager.h"
#include "items/knapsack_manager.h"
#include "player/player_info.h"
#include "tables/combat/equip_refund.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/navigation/wnd_type.h"

namespace lordward {

namespace {

KnapsackManager& Bag() { return KnapsackManager::Instance(); }
const GlobalConfig& Settings() { return GlobalConfig::Instance(); }

// Strengthening costs depend on part, quality and the level to be reached. The result is null when
// the table has no such row.
const EquipStrengthEntity* StepTo(const EquipInfo& piece, int level) {
    return EquipManager::Instance().GetEquipStrengthConfig(piece.Part(), piece.GetQuality(), level);
}

// Counts only the first cost of a step; a step without costs is free.
int PriceOf(const EquipStrengthEntity& step) {
    return step.CostInfo().empty() ? 0 : step.CostInfo()[0].Num();
}

bool HasStarItem() {
    return std::ranges::any_of(Settings().equipUpStarCostList,
                               [](int item) { return Bag().IsItemEnough(item, 1); });
}

}  // namespace

EquipManager::StrengthenPlan EquipManager::GetCostAndCountForCurStrengthenEquip(
    const EquipInfo& piece) const {
    // Plans with all the player's coins; the other overload lets the caller set the budget.
    return GetCostAndCountForCurStrengthenEquip(piece, Bag().GetItemNum(KnapsackType::Coin));
}

// A level that costs more than the coins left is skipped.
EquipManager::StrengthenPlan EquipManager::GetCostAndCountForCurStrengthenEquip(const EquipInfo& piece,
                                                                                std::int64_t coins) const {
    StrengthenPlan plan;
    // No piece is strengthened beyond the player's level.
    for (int level = piece.intensifyLv + 1; level <= PlayerInfo::Instance().Level; ++level) {
        const EquipStrengthEntity* step = StepTo(piece, level);
        if (!step) continue;
        const int price = PriceOf(*step);
        // Noted before the coins are tested, so the price of the next step is known even when it
        // can't be paid.
        if (plan.next == 0) plan.next = price;
        // Coins may be spent to the last one: with 100 coins and prices of 30, 50 and 20, the
        // total reaches 100 and levels 3.
        if (coins < plan.total + price) continue;
        plan.total += price;
        ++plan.levels;
    }
    return plan;
}

Refund EquipManager::GetTotalStarCostInfoByEquipInfo(const EquipInfo& piece) const {
    // The refund below reads the config, so a piece without one gives back nothing.
    if (!piece.config) return {};
    std::vector<StarItem> starItems;
    for (int id : Settings().equipUpStarCostList) {
        const ItemEntity* row = Bag().GetItem_tab(id);
        if (row) starItems.push_back({id, row->Quality(), row->SpecialParam()});
    }
    EquipCosts costs = {
        piece.starExp, Settings().equipDecomposeStarRate, {}, Settings().equipDecomposeStrengthRate};
    // A piece starts at level 1, so one at level 3 has paid for the steps to 2 and 3. Levels
    // without a row add nothing.
    for (int level = 2; level <= piece.intensifyLv; ++level) {
        const EquipStrengthEntity* step = StepTo(piece, level);
        if (step)
            costs.strengthening.insert(costs.strengthening.end(), step->CostInfo().begin(),
                                       step->CostInfo().end());
    }
    return GetEquipRefund(*piece.config, costs, starItems);
}

bool EquipManager::IsCostInfoEnough(int equipId) const {
    const EquipEntity* row = GetEquipConfigOfId(equipId);
    // Equipment without a listed cost can't be made from fragments, so it counts as not enough
    // instead of free.
    return row && !row->CostInfo().empty() && Bag().IsCostEnough(row->CostInfo(), false);
}

std::vector<int> EquipManager::GetDevourFragments(const EquipInfo& piece,
                                                  const EquipDevourEntity& stage) const {
    std::vector<int> fragments;
    for (const auto& item : Bag().GetItem(BagType::EquipFragment)) {
        const ItemEntity* row = Bag().GetItem_tab(item->id);
        const EquipEntity* equip = row ? GetEquipConfigOfId(row->SpecialParam()) : nullptr;
        // A fragment fits when the equipment it makes belongs to the same part and the fragment's
        // own quality is among those the stage accepts.
        if (equip && equip->Type() == piece.Part() &&
            std::ranges::count(stage.OptionalEquipQuality(), row->Quality()) > 0) {
            fragments.push_back(item->id);
        }
    }
    return fragments;
}

bool EquipManager::CanStrength(const EquipInfo& piece) const {
    const EquipStrengthEntity* step = StepTo(piece, piece.intensifyLv + 1);
    // Only a piece with a userId counts. The next level mustn't exceed the player's, and the coins
    // must cover it.
    return step && piece.userId != 0 && piece.intensifyLv < PlayerInfo::Instance().Level &&
           Bag().IsItemEnough(KnapsackType::Coin, PriceOf(*step));
}

bool EquipManager::CanUpgrade(const EquipInfo& piece) const {
    return piece.userId != 0 && piece.upLevelExp > 0 && HasStarItem();
}

bool EquipManager::CanDevourNextLevel(const EquipInfo& piece) const {
    if (PlayerInfo::Instance().Level < Settings().devourOpenLv || !piece.devourConfig ||
        piece.GetQuality() < Settings().equipDevourQuality) {
        return false;
    }
    // Null after the last stage, where nothing is left to reach.
    const EquipDevourEntity* next = GetEquipDevourEntity(piece.id, piece.devourStage + 1);
    if (!next) return false;
    std::int64_t held = 0;
    for (int fragment : GetDevourFragments(piece, *next)) held += Bag().GetItemNum(fragment);
    // Progress made already lowers the need: with 10 required and 4 done, 6 fragments suffice. The
    // test for more than 0 matters when progress covers everything, as 0 fragments would then
    // pass.
    return held > 0 && held >= next->OptionalEquipNum() - piece.devourProgress;
}

bool EquipManager::ShowRed() const {
    return std::ranges::any_of(
        pieces_, [this](const auto& piece) { return CanStrength(*piece) || CanUpgrade(*piece); });
}

bool EquipInfo::isEquipForging() const {
    const EquipManager& equipment = EquipManager::Instance();
    if (!GotoFucManager::Instance().IsLevelFull(WndType::Smithy, false)) return false;
    const EquipStrengthEntity* step = StepTo(*this, intensifyLv + 1);
    // Unlike CanStrength, this asks for no wearer and checks the first cost in whatever item it
    // names, not only coins.
    if (step && PlayerInfo::Instance().Level >= step->Level() && !step->CostInfo().empty() &&
        Bag().IsItemEnough(step->CostInfo()[0].Type(), step->CostInfo()[0].Num())) {
        return true;
    }
    // Reached only when strengthening isn't possible; a further star level or the next devour
    // stage is enough.
    return (equipment.GetEquipStarConfig(id, starLv + 1) && HasStarItem()) ||
           equipment.CanDevourNextLevel(*this);
}

bool EquipInfo::isEquipBetter() const {
    const HeroInfo* hero = userId > 0 ? HeroManager::Instance().GetHeroInfoById(userId) : nullptr;
    const EquipInfo* best = hero ? hero->GetEquipByPartType(Part(), false) : nullptr;
    // Compares the change in weight: if best weighs 30 and this piece 20, the swap adds 10, so
    // disWeightNegative must give at least 10. Without a hero or another piece the answer is
    // false.
    return best && best->weight - weight <= hero->disWeightNegative();  // the hero can carry it
}

}  // namespace lordward
