/*
 * Fills one card of the hero list and handles the taps on it. Init writes what both kinds of card
 * share; then ShowOwned adds level, power, rank and heraldry, or ShowRecruit adds the fragment
 * count. Taps on an owned hero open his window at the attributes or, from a heraldry, at the rank.
 * A tap on a hero not yet owned asks the server to recruit him, provided that he can be called.
 */
#include "heroes/ui/hero_list_item.h"

#include <algorithm>

#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "hero_entity.pb.h"
#include "hero_grade_entity.pb.h"
#include "heroes/hero_manager.h"
#include "heroes/ui/hero_detail_panel_ctrl.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/heroes.h"
#include "ui/controls/red_point.h"
#include "ui/display/game_util.h"

namespace lordward {

REGISTER_COMPONENT(HeroListItem);

void HeroListItem::Init(const HeroEntity& row, SystemDelegate::IntDelegate onOpen) {
    const HeroManager& heroes = HeroManager::Instance();
    // Stored first, because ShowRecruit and the tap handlers read the hero from it.
    mConfig_ = &row;
    onOpen_ = std::move(onOpen);
    Owner()->SetName(std::to_string(row.Id()));
    ground->SetSprite("card_" + GameUtil::GetHeroQuality(row.Id()));
    icon->SetSprite(row.Icon());
    department->SetSprite(GameUtil::SetHeroCamp(row.Camp()));
    quality->SetText(GameUtil::GetHeroQualityTxt(row.Quality()));
    heroName->SetText(LanguageTool::GetText(row.Name()));
    BindClick(Owner(), Bind<&HeroListItem::OnItemClick>(this));
    GameUtil::SetRedPoint(Owner(), heroes.HeroRed(row));

    const bool isOwned = heroes.IsOwnHero(row.Id());
    ownedContent->SetActive(isOwned);
    recruitContent->SetActive(!isOwned);
    if (isOwned) {
        // The result is dereferenced without a test of its own, which relies on IsOwnHero having
        // been true.
        ShowOwned(*heroes.GetHeroInfoById(row.Id()));
    } else {
        ShowRecruit();
    }
}

void HeroListItem::ShowOwned(const HeroInfo& hero) {
    // A hero of grade 0 gets the colours of grade 1.
    const int grade = std::max(hero.grade, 1);
    level->SetText(FormatText("Lv.{0}", hero.level));
    starLab->SetText(GameUtil::GetStarString(hero.starLevel));
    powerVal->SetText(std::to_string(hero.battleSword));
    rankSpr->SetColor(GameUtil::GetRankSprColor(grade));
    rankSpr1->SetColor(GameUtil::GetRankSpr1Color(grade));
    rankLab->SetText(std::to_string(HeroManager::Instance().GetStage(hero.heroId, 0, 0)));
    newObj->SetActive(hero.isNew);
    ShowHeraldrys(hero);
}

void HeroListItem::ShowHeraldrys(const HeroInfo& hero) {
    const std::vector<int> wanted = hero.GetShownHeraldry();
    for (std::size_t i = 0; i < heraldrys.size(); ++i) {
        heraldrys[i]->Owner()->SetActive(i < wanted.size());
        if (i >= wanted.size()) continue;
        heraldrys[i]->Init(static_cast<int>(i) + 1, hero, wanted[i]);
        BindClick(heraldrys[i], Bind<&HeroListItem::GoToRank>(this));
    }
}

void HeroListItem::ShowRecruit() {
    const std::int64_t have = KnapsackManager::Instance().GetItemNum(mConfig_->DebrisId());
    debrisIcon->SetSprite(GameUtil::GetItemIconOfId(mConfig_->DebrisId()));
    debrisNumLab->SetText(
        FormatText("{0} / {1}", have, HeroManager::Instance().GetCallNumByDebris(mConfig_->Id())));
}

void HeroListItem::OnItemClick() {
    const HeroManager& heroes = HeroManager::Instance();
    // Ownership is tested at the tap rather than remembered from Init, so a hero gained in the
    // meantime opens his window instead of being recruited again.
    if (!heroes.IsOwnHero(mConfig_->Id())) return Recruit();
    // Called before the window is made: the hero list notes the id here and scrolls to that hero
    // when it resumes.
    onOpen_(mConfig_->Id());
    HeroDetailPanelCtrl::Create(mConfig_->Id(), HeroDetailPanelCtrl::Attributes);
}

void HeroListItem::GoToRank() {
    onOpen_(mConfig_->Id());
    HeroDetailPanelCtrl::Create(mConfig_->Id(), HeroDetailPanelCtrl::Rank);
}

void HeroListItem::Recruit() {
    // A tap on a hero who can't be called yet does nothing.
    if (!HeroManager::Instance().CanCall(mConfig_->Id())) return;
    Ask(NetProtocol::ON_HERO_RECRUIT, {{"debrisId", mConfig_->DebrisId()}});
}

}  // namespace lordward
