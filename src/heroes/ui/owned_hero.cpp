#include "heroes/ui/owned_hero.h"

#include "config/language_tool.h"
#include "heroes/hero_manager.h"
#include "ui/dialogs/confirm_dlg.h"
#include "ui/display/item_texts.h"

namespace lordward {

std::string OwnedHeroNote(int itemType) {
    const HeroManager& heroes = HeroManager::Instance();
    if (!heroes.IsOwnHero(itemType)) return "";
    return LanguageTool::GetText("got_hero_to_debris", heroes.GetDebrisInstead(itemType));
}

void BuyKnowingly(const std::vector<Reward>& goods, SystemDelegate::VoidDelegate buy) {
    for (const Reward& good : goods) {
        const std::string note = OwnedHeroNote(good.type);
        if (note.empty()) continue;
        ConfirmDlg::CreateConfirm(std::move(buy), nullptr, GameUtil::GetItemNameById(good.type), note);
        return;
    }
    buy();
}

}  // namespace lordward
