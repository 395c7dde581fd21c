/*
 * Shows one heraldry slot of a hero and tells whether it can be filled now. Init works out the
 * open state before anything else, since the icons and CanInlay depend on it. The red dot is set
 * only there, so it tells the state at the last Init.
 */
#include "heroes/ui/base_heraldry_item.h"

#include "heroes/hero_manager.h"
#include "items/knapsack_manager.h"
#include "ui/controls/red_point.h"
#include "ui/display/game_util.h"
#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {

REGISTER_COMPONENT(BaseHeraldryItem);

void BaseHeraldryItem::Init(int slot, const HeroInfo& hero, int heraldryId) {
    slot_ = slot;
    heraldryId_ = heraldryId;
    isOpen_ = !hero.HasAllRanks() && hero.GetHeraldrys(slot) < 1;

    icon_1->SetColor(GameUtil::GetQualityColor(GameUtil::GetItemQuality(heraldryId)));
    icon_2->SetSprite(GameUtil::GetItemIconOfId(heraldryId));
    for (Sprite* icon : {icon_1.Get(), icon_2.Get()}) {
        icon->SetLook(isOpen_ ? Look::Grey : Look::Normal);
        icon->SetAlpha(isOpen_ ? 0.45f : 1);
    }
    const bool mayInlay = GotoFucManager::Instance().IsLevelFull(WndType::Rune, false);
    GameUtil::SetRedPoint(Owner(), hasRedDot && mayInlay && CanInlay());
}

bool BaseHeraldryItem::CanInlay() const {
    // An open slot takes either one whole heraldry or its cost; a filled one answers false without
    // asking the managers.
    return isOpen_ && (KnapsackManager::Instance().IsItemEnough(heraldryId_, 1) ||
                       HeroManager::Instance().IsHeraldryCostInfoEnough(heraldryId_));
}

}  // namespace lordward
