/*
 * Fills a hero portrait from one of three sources: a HeroInfo, a hero id, or an IconData that
 * carries its own level, quality and stars. The picture and quality sprite come from the hero's
 * table row through SetHero in all three. They differ in what happens without a row:
 * RefreshHeroInfo clears the picture, while the other two leave the old one.
 */
#include "social/players/player_icon_ctr.h"

#include "foundation/text_format.h"
#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "ui/display/hero_texts.h"
#include "ui/display/item_icons.h"
#include "ui/display/stars.h"

namespace lordward {

REGISTER_COMPONENT(PlayerIconCtr);

void PlayerIconCtr::RefreshHeroInfo(const HeroInfo* hero) {
    SetLevelText(hero ? std::to_string(hero->level) : "");
    if (star) star->SetText(hero ? GameUtil::GetStarString(hero->starLevel) : "");
    SetBorder(hero ? hero->grade : 1);
    // Without a table row the code goes on to clear the quality and the picture, so a reused cell
    // doesn't keep those of its last hero.
    if (hero && hero->config) return SetHero(*hero->config);
    if (qualitySprite) qualitySprite->SetSprite("");
    SetIcon("");
}

void PlayerIconCtr::Refresh(int heroId) {
    // Null for a hero the player doesn't own, who is then shown with an empty level and no star
    // text.
    const HeroInfo* own = HeroManager::Instance().GetHeroInfoById(heroId);
    SetLevelText(own ? std::to_string(own->level) : "");
    if (star) star->SetText(own ? GameUtil::GetStarString(own->starLevel) : "");
    const HeroEntity* row = HeroManager::Instance().GetHeroConfigById(heroId);
    if (!row) return;
    SetBorder(1);
    SetHero(*row);
}

void PlayerIconCtr::RefreshIconData(const IconData& data) {
    if (const HeroEntity* row = HeroManager::Instance().GetHeroConfigById(data.Id)) {
        SetBorder(data.Quality);
        SetHero(*row);
    }
    // Level and stars are set even if the id has no row. The level has the prefix "Lv." here,
    // unlike in the other two methods.
    SetLevelText(FormatText("Lv.{0}", data.Level));
    SetStar(data.Start);
}

void PlayerIconCtr::SetHero(const HeroEntity& row) {
    if (qualitySprite) qualitySprite->SetSprite(GameUtil::GetHeroQuality(row.Id()));
    SetIcon(row.Icon());
}

void PlayerIconCtr::SetBorder(int quality) {
    if (!borderSprite) return;
    GameUtil::SetItemQualityByQuality(borderSprite.Get(), quality, static_cast<int>(borderSprite->Height()),
                                      static_cast<int>(borderSprite->Width()));
}

void PlayerIconCtr::SetStar(int stars) {
    if (star) star->SetText(GameUtil::GetStarString(stars));
}

void PlayerIconCtr::SetLevel(int level) { SetLevelText(std::to_string(level)); }

void PlayerIconCtr::SetLevelText(const std::string& text) {
    if (levelLab) levelLab->SetText(text);
}

void PlayerIconCtr::SetIcon(const std::string& name) {
    if (icon) icon->SetSprite(name);
}

void PlayerIconCtr::ShowQuality(bool on) {
    if (qualitySprite) qualitySprite->Owner()->SetActive(on);
}

}  // namespace lordward
