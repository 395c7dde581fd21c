/*
 * Fills the row of one fate: its name, its background, its bonuses and the heroes it asks for.
 * HeroInfo tells whether the fate is active and whether it can be activated, and these two answers
 * drive the background, the button and the look of the bonuses. Both lists use a fixed set of
 * widgets: surplus ones are hidden, and entries beyond the last widget aren't shown.
 */
#include "heroes/ui/hero_fate_item.h"

#include <utility>

#include "config/language_tool.h"
#include "hero_fate_entity.pb.h"
#include "heroes/hero_manager.h"
#include "ui/controls/red_point.h"

namespace lordward {

REGISTER_COMPONENT(HeroFateItem);

void HeroFateItem::Init(const HeroInfo& info, const HeroFateEntity& fate, SystemDelegate::IntDelegate onHero,
                        SystemDelegate::IntDelegate onActive) {
    const bool isActive = info.IsFate(fate.FateId());
    const bool canActivate = info.CanActivate(fate);
    fateName->SetText(LanguageTool::GetText(fate.Name()));
    bgStatus->SetSprite(isActive ? "fate_top" : "row");
    activeObj->SetActive(isActive);
    button->SetActive(canActivate);
    GameUtil::SetRedPoint(button.Get(), canActivate);
    // The id is copied into the handler, which runs after the reference to the fate has gone out
    // of scope.
    BindClick(button, Bind(this, [onActive, id = fate.FateId()] { onActive(id); }));

    for (std::size_t i = 0; i < attrs.size(); ++i) {
        const bool isShown = std::cmp_less(i, fate.AddBattleProp().size());
        attrs[i]->Owner()->SetActive(isShown);
        if (!isShown) continue;
        const auto& bonus = fate.AddBattleProp()[static_cast<int>(i)];
        attrs[i]->SetData(bonus.Attr(), bonus.Value(), "+", 0);
        attrs[i]->SetStatus(isActive);
    }
    for (std::size_t i = 0; i < heroes.size(); ++i) {
        const bool isShown = std::cmp_less(i, fate.Condition().size());
        heroes[i]->Owner()->SetActive(isShown);
        if (!isShown) continue;
        const auto& wanted = fate.Condition()[static_cast<int>(i)];
        heroes[i]->Init(wanted, 1);
        // Depends on this one condition, so single heroes can be lit while the fate as a whole is
        // still inactive.
        heroes[i]->SetIconState(HeroManager::Instance().IsMet(wanted));
        heroes[i]->SetBackFun(Bind(this, [onHero](HeroItemCtrl* hero) { onHero(hero->mHeroId); }));
    }
    heroGrid->Reposition();
}

}  // namespace lordward
