/*
 * Finds how many fragments a whole hero, piece of equipment or heraldry costs, by going from the
 * fragment's item row to the row of its target and reading the price there.
 */
#include "items/fragments.h"

#include "equip_entity.pb.h"
#include "heraldry_entity.pb.h"
#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "item_entity.pb.h"
#include "items/equipment/equip_manager.h"
#include "items/knapsack_manager.h"

namespace lordward {

namespace {

// Only the first entry of a price counts here; an empty price gives 0.
int FirstOf(const CostList& costs) { return costs.empty() ? 0 : costs[0].Num(); }

}  // namespace

int FragmentsNeeded(int itemId) {
    const ItemEntity* item = KnapsackManager::Instance().GetItem_tab(itemId);
    const int target = item ? item->SpecialParam() : 0;
    // An unknown item has target 0 and leaves here, so item can't be null in the switch below.
    if (target < 1) return 0;
    switch (static_cast<BagType>(item->Type())) {
        case BagType::HeroFragment: {
            const auto* row = HeroManager::Instance().GetHeroConfigById(target);
            return row ? FirstOf(row->SummonCostInfo()) : 0;
        }
        case BagType::EquipFragment: {
            const auto* row = EquipManager::Instance().GetEquipConfigOfId(target);
            return row ? FirstOf(row->CostInfo()) : 0;
        }
        case BagType::RuneFragment: {
            const auto* row = HeroManager::Instance().GetHeraldryConfigById(target);
            return row ? FirstOf(row->CostInfo()) : 0;
        }
        default:
            return 0;
    }
}

}  // namespace lordward
