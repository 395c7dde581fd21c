/*
 * Lists the configured fates of the shown hero, one item per fate, and sends the request that
 * activates one. Refresh hides the existing items and then takes them again in order, so copies
 * are reused from hero to hero and the list grows but never shrinks.
 */
#include "heroes/ui/hero_detail_fate_ctrl.h"

#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "hero_fate_entity.pb.h"
#include "heroes/hero_manager.h"
#include "heroes/ui/grow_show_tips_ctr.h"
#include "heroes/ui/hero_detail_panel_ctrl.h"
#include "net/codes/heroes.h"

namespace lordward {

REGISTER_COMPONENT(HeroDetailFateCtrl);

void HeroDetailFateCtrl::Refresh() {
    const HeroInfo* hero = Hero();
    const HeroManager::Fates* fates = HeroManager::Instance().GetHeroFateConfigByHeroId(HeroId());
    // Comes before the early return, so that no fates of the last hero stay visible when this one
    // has none.
    for (const auto& item : list_) item->Owner()->SetActive(false);
    if (!hero || !fates) return;
    std::size_t place = 0;
    for (const auto& [id, fate] : *fates) {
        HeroFateItem& item = ItemAt(place++);
        item.Owner()->SetActive(true);
        item.Init(*hero, *fate, Bind<&HeroDetailFateCtrl::OnHero>(this),
                  Bind<&HeroDetailFateCtrl::OnActive>(this));
    }
    grid->Reposition();
    scrollView->InvalidateBounds();
}

// Places must be asked for in rising order: a copy is made just when `place` equals the length, so
// with two items place 2 adds one, while place 3 would lie outside the list.
HeroFateItem& HeroDetailFateCtrl::ItemAt(std::size_t place) {
    if (place == list_.size()) list_.push_back(itemPre->Owner()->Copy(grid->Owner())->Get<HeroFateItem>());
    return *list_[place];
}

void HeroDetailFateCtrl::OnHero(int heroId) { Owner()->GetAbove<HeroDetailPanelCtrl>()->LookFor(heroId); }

void HeroDetailFateCtrl::OnActive(int fateId) {
    const auto* fates = HeroManager::Instance().GetHeroFateConfigByHeroId(HeroId());
    const HeroFateEntity& fate = *At(*fates, fateId);
    const auto tell = [&fate] {
        GrowShowTipsCtr::CreateByAttr(LanguageTool::GetText("grow_show_fate_unlock"), fate.AddBattleProp());
    };
    Ask(NetProtocol::ON_HERO_FATE_ACTIVE, tell, {{"fateId", fateId}});
}

}  // namespace lordward
