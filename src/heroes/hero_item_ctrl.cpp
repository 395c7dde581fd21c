#include "heroes/hero_item_ctrl.h"

#include "base_entity.pb.h"
#include "foundation/text_format.h"
#include "heroes/hero_manager.h"
#include "ui/display/game_util.h"

namespace lordward {

REGISTER_COMPONENT(HeroItemCtrl);

void HeroItemCtrl::Init(int heroId, float scale) {
    const HeroInfo* hero = HeroManager::Instance().GetHeroInfoById(heroId);
    if (hero) return Init(*hero, scale);
    SetInfo(heroId, 1, 1, 1, scale);
}

void HeroItemCtrl::Init(const HeroInfo& hero, float scale) {
    SetInfo(hero.heroId, hero.level, hero.grade, hero.starLevel, scale);
}

void HeroItemCtrl::Init(const BaseEntity_HeroFateCondition& wanted, float scale) {
    SetInfo(wanted.HeroId(), 0, wanted.Grade(), wanted.Star(), scale);
}

void HeroItemCtrl::SetInfo(int heroId, int level, int grade, int starLevel, float scale) {
    mHeroId = heroId;
    icon->SetSprite(GameUtil::GetHeroIcon(heroId));
    qualityIcon->SetSprite("icon_" + GameUtil::GetHeroQuality(heroId));
    qualityFrame->SetGradient(GameUtil::GetGradienTopColor(grade), GameUtil::GetGradienBottomColor(grade));
    levelLab->SetText(level < 1 ? "" : FormatText("Lv.{0}", level));
    starLab->SetText(GameUtil::GetStarString(starLevel));
    Owner()->SetLocalScale(Vector3(scale));
}

void HeroItemCtrl::SetIconState(bool isActive) {
    for (const auto& sprite : {icon, qualityIcon}) sprite->SetLook(isActive ? Look::Normal : Look::Grey);
}

void HeroItemCtrl::SetBackFun(SystemDelegate::IntDelegate onTap) {
    BindClick(Owner(), Bind(this, [this, onTap = std::move(onTap)] { onTap(mHeroId); }));
}

}  // namespace lordward
