/*
 * Shows a hero as a small portrait card and reports taps on it. The public SetInfo overloads
 * reduce an owned hero, a bare id or a fate's condition to four numbers; the private one fills the
 * widgets from these and keeps the id for the tap handler.
 */
#include "heroes/ui/hero_item_ctrl.h"

#include "base_entity.pb.h"
#include "foundation/text_format.h"
#include "heroes/hero_manager.h"
#include "ui/display/game_util.h"
#include "ui/panels/ui_component.h"

namespace lordward {

REGISTER_COMPONENT(HeroItemCtrl);

HeroItemCtrl* HeroItemCtrl::Create(SceneObject* parent) {
    auto* item = UIComponent::Create<HeroItemCtrl>(GUI_PATH);
    item->Owner()->SetParent(parent);
    return item;
}

void HeroItemCtrl::SetInfo(int heroId) {
    const HeroInfo* hero = HeroManager::Instance().GetHeroInfoById(heroId);
    if (hero) return SetInfo(*hero);
    // Without a HeroInfo, level, grade and stars are all shown as 1.
    SetInfo(heroId, 1, 1, 1);
}

void HeroItemCtrl::SetInfo(const HeroInfo& hero) {
    SetInfo(hero.heroId, hero.level, hero.grade, hero.starLevel);
}

void HeroItemCtrl::SetInfo(const BaseEntity_HeroFateCondition& wanted) {
    // Level 0 leaves the level text blank, as the private SetInfo writes it from level 1 upwards.
    SetInfo(wanted.HeroId(), 0, wanted.Grade(), wanted.Star());
}

void HeroItemCtrl::SetInfo(int heroId, int level, int grade, int starLevel) {
    mHeroId_ = heroId;
    mIcon->SetSprite(GameUtil::GetHeroIcon(heroId));
    mQuality->SetText(GameUtil::GetHeroQualityTxt(GameUtil::GetHeroQualityNum(heroId) - 4));
    mLv->SetText(level < 1 ? "" : FormatText("Lv.{0}", level));
    bg->SetColor(GameUtil::GetQualityColor(grade));
    starLab->SetText(GameUtil::GetStarString(starLevel));
}

void HeroItemCtrl::SetIconState(bool isActive) { mIcon->SetLook(isActive ? Look::Normal : Look::Grey); }

void HeroItemCtrl::SetSelect(bool isSelect) {
    if (select) select->SetActive(isSelect);
}

void HeroItemCtrl::SetBackFun(SystemDelegate::IntDelegate onTap) {
    // Reads the id at the tap, so a card that is given another hero later reports that one without
    // being bound again.
    BindClick(Owner(), Bind(this, [this, onTap = std::move(onTap)] { onTap(mHeroId_); }));
}

}  // namespace lordward
