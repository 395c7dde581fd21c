/*
 * Lists the heroes that have a price and shows each in a cell copied from a template. Every cell
 * gets ShowData as its callback, so a purchase sorts the list again and refills the same cells.
 */
#include "heroes/ui/hero_exchange_controller.h"

#include <algorithm>
#include <tuple>

#include "hero_entity.pb.h"
#include "hero_exchange_entity.pb.h"
#include "heroes/hero_manager.h"
#include "items/knapsack_manager.h"

namespace lordward {

REGISTER_COMPONENT(HeroExchangeController);

namespace {

std::vector<const HeroEntity*> HeroesForSale() {
    const HeroManager& heroes = HeroManager::Instance();
    std::vector<const HeroEntity*> list;
    for (const auto& [id, hero] : heroes.GetHeroConfig()) {
        const HeroExchangeEntity* row = heroes.GetHeroExchangeEntity(hero->Quality());
        if (row && !row->BuyInfo().empty()) list.push_back(hero);
    }
    // Sorts from high to low: an owned, payable hero of quality 3 comes before an owned one of
    // quality 5 that is too expensive, and both before an unowned one of quality 6. Equal heroes
    // keep their config order.
    std::ranges::stable_sort(list, std::greater(), [&](const HeroEntity* hero) {
        // The filter above kept only qualities with an exchange row, so this lookup finds one.
        const CostList& price = heroes.GetHeroExchangeEntity(hero->Quality())->BuyInfo();
        const bool isOwned = heroes.IsOwnHero(hero->Id());
        return std::tuple(isOwned, isOwned && KnapsackManager::Instance().IsCostEnough(price, false),
                          hero->Quality());
    });
    return list;
}

}  // namespace

void HeroExchangeController::ShowData() {
    const std::vector<const HeroEntity*> heroes = HeroesForSale();
    // Only the shortfall is copied: with 10 cells and 12 heroes, 2 more are made.
    while (items_.size() < heroes.size()) {
        items_.push_back(itemPre->Owner()->Copy(grid->Owner())->Get<HeroExchangeItem>());
        items_.back()->Owner()->SetActive(true);
    }
    for (std::size_t i = 0; i < heroes.size(); ++i) {
        items_[i]->SetInfo(*heroes[i], Bind<&HeroExchangeController::ShowData>(this));
    }
    // The cells are laid out first, because the scroll bounds depend on their places.
    grid->Reposition();
    scrollView->InvalidateBounds();
}

}  // namespace lordward
