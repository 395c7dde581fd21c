/*
 * Fills one cell of the preview, whose icon and hint tell how far the player is with the hero, and
 * keeps the hero and the callback for later taps.
 */
#include "shop/summon/preview/call_altar_hero_preview_hero_item.h"

#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "powers/atlases/star_atlas_mgr.h"
#include "ui/display/game_util.h"

namespace lordward {

REGISTER_COMPONENT(CallAltarHeroPreviewHeroItem);

void CallAltarHeroPreviewHeroItem::Init(const HeroEntity& hero, Callback<void(const HeroEntity&)> onTap) {
    hero_ = &hero;
    onTap_ = std::move(onTap);
    BindClick(Owner(), Bind<&CallAltarHeroPreviewHeroItem::OnTap>(this));

    const StarAtlasMgr& atlas = StarAtlasMgr::Instance();
    const bool isOwned = HeroManager::Instance().IsOwnHero(hero.Id());
    // An entry counts only for an owned hero, so one whom the player lacks is grey and dark and
    // gets no hint.
    const bool isActive = isOwned && atlas.IsHeroActive(hero.Id());
    iconSpr->SetSprite(GameUtil::GetHeroIcon(hero.Id()));
    iconSpr->SetLook(isOwned ? Look::Normal : Look::Grey);
    iconSpr->SetColor(isActive ? kWhite : Rgb(0x8c8c9c));
    const bool canRise = isActive && atlas.IsHeroCanStarUp(hero.Id());
    // The two cases can't overlap, because canRise needs isActive. So the text below has to test
    // canRise alone.
    nameLab->Owner()->SetActive(canRise || (isOwned && !isActive));
    nameLab->SetTextKey(canRise ? "can_level_up_txt" : "can_active_txt");
}

}  // namespace lordward
