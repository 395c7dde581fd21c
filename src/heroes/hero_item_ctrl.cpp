/*
 * Fills a hero's cell and switches its marks on and off. The Init overloads only gather numbers
 * from different sources, while SetInfo stores and draws them. SetActiveStatus later compares the
 * stored numbers with the player's own hero, so Init or SetInfo must come first. HideProp switches
 * hsaObj too, and whichever of the two is called last decides whether it shows.
 */
#include "heroes/hero_item_ctrl.h"

#include "base_entity.pb.h"
#include "foundation/text_format.h"
#include "heroes/hero_manager.h"
#include "ui/display/game_util.h"
#include "ui/display/legible.h"
#include "ui/resources/resource_manager.h"

namespace lordward {

REGISTER_COMPONENT(HeroItemCtrl);

HeroItemCtrl& HeroItemCtrl::Create(SceneObject* parent) {
    return *ResourceManager::Instance().Create("HeroItem", parent)->Get<HeroItemCtrl>();
}

// Falls back to level, grade and star 1 when the manager finds neither an owned nor a lent hero.
void HeroItemCtrl::Init(int heroId, float scale) {
    const HeroInfo* hero = HeroManager::Instance().GetHeroInfoById(heroId);
    if (hero) return Init(*hero, scale);
    SetInfo(heroId, 1, 1, 1, scale);
}

void HeroItemCtrl::Init(const HeroInfo& hero, float scale) {
    SetInfo(hero.heroId, hero.level, hero.grade, hero.starLevel, scale);
}

void HeroItemCtrl::Init(const BaseEntity_HeroFateCondition& wanted, float scale) {
    // Level 0 leaves the label blank and lets a hero of level 1 or more pass the level test in
    // SetActiveStatus.
    SetInfo(wanted.HeroId(), 0, wanted.Grade(), wanted.Star(), scale);
}

void HeroItemCtrl::SetInfo(int heroId, int level, int grade, int starLevel, float scale) {
    mHeroId = heroId;
    mLevel = level;
    mGrade = grade;
    mStarLevel = starLevel;
    icon->SetSprite(GameUtil::GetHeroIcon(heroId));
    qualityIcon->SetSprite("icon_" + GameUtil::GetHeroQuality(heroId));
    qualityFrame->SetGradient(GameUtil::GetGradienTopColor(grade), GameUtil::GetGradienBottomColor(grade));
    constexpr float tooSmallForWords = 0.6f;
    // At level 30, a scale of 0.5 gives "30", while 0.6 or more gives "Lv.30".
    levelLab->SetText(level < 1 ? "" : FormatText(scale < tooSmallForWords ? "{0}" : "Lv.{0}", level));
    starLab->SetText(GameUtil::GetStarString(starLevel));
    Owner()->SetLocalScale(Vector3(scale));
    KeepLegible(*levelLab, scale);
}

void HeroItemCtrl::SetIconState(bool isActive) {
    for (const auto& sprite : {icon, qualityIcon}) sprite->SetLook(isActive ? Look::Normal : Look::Grey);
}

void HeroItemCtrl::HideProp(bool isShowLv, bool isShowGrade, bool isShowStar, bool isShowHas) {
    levelLab->Owner()->SetActive(isShowLv);
    qualityIcon->Owner()->SetActive(isShowGrade);
    starLab->Owner()->SetActive(isShowStar);
    if (hsaObj) hsaObj->SetActive(isShowHas);
}

void HeroItemCtrl::SetActiveStatus(bool isActive) {
    const HeroManager& heroes = HeroManager::Instance();
    // GetHeroInfoById also finds a hero lent for the battle, so ownership is asked first to keep
    // that one from counting.
    const HeroInfo* own = heroes.IsOwnHero(mHeroId) ? heroes.GetHeroInfoById(mHeroId) : nullptr;
    const bool isReady = own && own->level >= mLevel && own->grade >= mGrade && own->starLevel >= mStarLevel;
    if (hsaObj) hsaObj->SetActive(!isActive && isReady);
}

void HeroItemCtrl::SetSelect(bool isSelected) {
    if (select) select->SetActive(isSelected);
}

void HeroItemCtrl::SetBackFun(Callback<void(HeroItemCtrl*)> onTap) {
    BindClick(Owner(), Bind(this, [this, onTap = std::move(onTap)] { onTap(this); }));
}

}  // namespace lordward
