/*
 * Shows the price of the next level and of a jump over several levels, and sends either request.
 * Refresh draws prices, limit and buttons from the hero's present level. A tap runs CanUpgrade
 * again before anything is sent, and a success hands the old and new hero to the growth tip.
 */
#include "heroes/ui/hero_upgrade_part.h"

#include "base_entity.pb.h"
#include "config/language_tool.h"
#include "heroes/hero_manager.h"
#include "heroes/hooks.h"
#include "heroes/ui/grow_show_tips_ctr.h"
#include "items/knapsack_manager.h"
#include "net/codes/heroes.h"
#include "ui/controls/red_point.h"
#include "ui/controls/resource_ctrl.h"
#include "ui/display/game_util.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(HeroUpgradePart);

void HeroUpgradePart::OnCreate() {
    BindClick(upgradeBtn, Bind<&HeroUpgradePart::OnUpgrade>(this));
    BindClick(upgradeOneBtn, Bind<&HeroUpgradePart::OnOneUpgrade>(this));
}

void HeroUpgradePart::Refresh() {
    const HeroInfo* hero = Hero();
    Owner()->SetActive(hero);
    if (!hero) return;
    const HeroManager& heroes = HeroManager::Instance();
    // Null when there is no price for a further level, which the page shows as the highest level
    // reached.
    const CostList* next = heroes.GetHeroLevelCostByLevel(hero->level + 1);
    const auto jump = heroes.GetHeroLevelConfigByMaxLevel(hero->level);
    // The parent is the plate behind the price.
    for (const auto& cost : {oneLevelCost, maxLevelCost}) cost->Parent()->SetActive(next && !next->empty());
    if (next && !next->empty()) {
        ResourceCtrl::BindResourceController(oneLevelCost.Get(), (*next)[0].Type(), (*next)[0].Num());
        // When the jump has no cost of its own, its label falls back to the price of a single
        // level. Only the first kind of cost is shown.
        const auto all = jump.costs.empty()
                             ? std::pair(int{(*next)[0].Type()}, int{(*next)[0].Num()})
                             : std::pair(jump.costs.begin()->first, int(jump.costs.begin()->second));
        ResourceCtrl::BindResourceController(maxLevelCost.Get(), all.first, all.second);
    }
    limitLab->SetTextKey(next ? "hero_level_limit" : "reached_max_level");
    limitLab->Owner()->SetActive(!next || hero->level >= heroes.heroCurrMaxLevel());
    const bool canUpgrade = hero->HeroUpgrade();
    for (const auto& button : {upgradeBtn, upgradeOneBtn}) {
        button->Get<Button>()->SetUsable(canUpgrade);
        GameUtil::SetRedPoint(button.Get(), canUpgrade);
    }
}

// The checks run from the general to the particular and stop at the first that fails, so a hero at
// the current limit gets the tip about the limit and not one about missing items.
bool HeroUpgradePart::CanUpgrade() const {
    const HeroInfo* hero = Hero();
    if (!hero || !GotoFucManager::Instance().IsLevelFull(WndType::HeroUpLevel, true)) return false;
    if (hero->level >= HeroManager::Instance().heroCurrMaxLevel()) {
        WeakTipCtrl::CreateTip("one_up_level_out_level");
        return false;
    }
    const CostList* costs = HeroManager::Instance().GetHeroLevelCostByLevel(hero->level + 1);
    return costs && KnapsackManager::Instance().IsItemEnoughWithTip(*costs, true);
}

void HeroUpgradePart::OnUpgrade() {
    if (CanUpgrade()) Ask(NetProtocol::ON_HERO_UPGRADE, Bind<&GrowShowTipsCtr::CreateByHero>());
}

void HeroUpgradePart::OnOneUpgrade() {
    if (!CanUpgrade()) return;
    heroHooks.onOneUpgrade();
    // Hero() can be read without a check here, because CanUpgrade returns false when there is
    // none.
    const int target = HeroManager::Instance().GetHeroLevelConfigByMaxLevel(Hero()->level).level;
    Ask(NetProtocol::ON_HERO_ONE_UPGRADE, Bind<&GrowShowTipsCtr::CreateByHero>(), {{"targetLevel", target}});
}

}  // namespace lordward
