#include "heroes/ui/base_heraldry_item.h"

#include "heroes/hero_manager.h"
#include "items/knapsack_manager.h"
#include "ui/controls/red_point.h"
#include "ui/display/game_util.h"

namespace lordward {

REGISTER_COMPONENT(BaseHeraldryItem);

void BaseHeraldryItem::Init(int slot, const HeroInfo& hero, int heraldryId, int grade) {
    slot_ = slot;
    heraldryId_ = heraldryId;
    isOpen_ = hero.grade == grade && hero.GetHeraldrys(slot) < 1;
    const bool isFilled = hero.grade >= grade && !isOpen_;

    icon_1->SetColor(GameUtil::GetQualityColor(GameUtil::GetItemQuality(heraldryId)));
    icon_2->SetSprite(GameUtil::GetItemIconOfId(heraldryId));
    for (Sprite* icon : {icon_1.Get(), icon_2.Get()}) {
        icon->SetLook(isFilled ? Look::Normal : Look::Grey);
        icon->SetAlpha(isFilled ? 1 : 0.45f);
    }
    GameUtil::SetRedPoint(Owner(), hasRedDot && CanInlay());
}

bool BaseHeraldryItem::CanInlay() const {
    return isOpen_ && (KnapsackManager::Instance().IsItemEnough(heraldryId_, 1) ||
                       HeroManager::Instance().IsHeraldryCostInfoEnough(heraldryId_));
}

}  // namespace lordward
