/*
 * Finds out whether a reward or an article is a hero whom the player has already, taking its item
 * type directly as the hero's id. BuyKnowingly relies on OwnedHeroNote being empty for everything
 * else.
 */
#include "heroes/ui/owned_hero.h"

#include "config/language_tool.h"
#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "ui/dialogs/confirm_dlg.h"
#include "ui/display/item_texts.h"

namespace lordward {

std::string OwnedHeroNote(int itemType) {
    const HeroManager& heroes = HeroManager::Instance();
    if (!heroes.IsOwnHero(itemType)) return "";
    return LanguageTool::GetText("got_hero_to_debris", heroes.GetDebrisInstead(itemType));
}

Reward FragmentsIfOwned(const Reward& reward) {
    const HeroManager& heroes = HeroManager::Instance();
    const HeroEntity* row = heroes.IsOwnHero(reward.type) ? heroes.GetHeroConfigById(reward.type) : nullptr;
    // With 10 fragments for a hero, a reward of 2 such heroes becomes 20.
    return row ? Reward{row->DebrisId(), reward.num * heroes.GetDebrisInstead(reward.type)} : reward;
}

void BuyKnowingly(const std::vector<Reward>& goods, SystemDelegate::VoidDelegate buy) {
    for (const Reward& good : goods) {
        const std::string note = OwnedHeroNote(good.type);
        if (note.empty()) continue;
        // Only the first such hero is asked about. The return keeps buy from being called below
        // after it has been moved away.
        ConfirmDlg::CreateConfirm(std::move(buy), nullptr, GameUtil::GetItemNameById(good.type), note);
        return;
    }
    buy();
}

}  // namespace lordward
