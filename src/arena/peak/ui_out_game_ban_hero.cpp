#include "arena/peak/ui_out_game_ban_hero.h"

#include "arena/peak/out_game_manager.h"
#include "arena/peak/peak_game_manager.h"
#include "engine/core/checked.h"
#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(UIOutGameBanHero);

namespace {

// All heroes: the player's own first, the strongest of them first; then the others, the better and newer ones
// first.
std::vector<const HeroEntity*> AllHeroes() {
    std::vector<const HeroEntity*> heroes;
    for (const HeroInfo* own : HeroManager::Instance().GetHeroInfoList()) {
        if (own->config) heroes.push_back(own->config);
    }
    std::vector<const HeroEntity*> others = HeroManager::Instance().GetNotOwnHero();
    std::ranges::sort(others, std::greater(), [](const HeroEntity* hero) {
        return std::pair(int(hero->Quality()), int(hero->Id()));
    });
    heroes.insert(heroes.end(), others.begin(), others.end());
    return heroes;
}

}  // namespace

void UIOutGameBanHero::Create(SystemDelegate::IntDelegate finishBack) {
    UIComponent::Create<UIOutGameBanHero>(PATH)->finishBack_ = std::move(finishBack);
}

void UIOutGameBanHero::OnCreate() {
    UIComponent::OnCreate();
    BindClick(mCloseBtn, Bind<&UIOutGameBanHero::End>(this));
    PeakGameManager::Instance().onStage.Add(Bind<&UIOutGameBanHero::End>(this));
    BindClick(mSurBtn, Bind<&UIOutGameBanHero::OnSure>(this));
}

void UIOutGameBanHero::OnStart() {
    heroes_ = AllHeroes();
    list->Init(Bind<&UIOutGameBanHero::FillHero>(this), int(heroes_.size()));
}

void UIOutGameBanHero::FillHero(SceneObject* cell, int index) {
    auto* item = cell->Get<HeroItemCtrl>();
    const int heroId = At(heroes_, index)->Id();
    item->SetInfo(heroId, 0, 0, 0, 1);
    item->SetSelect(heroId == heroId_);
    item->SetBackFun(Bind(this, [this, heroId] { Choose(heroId); }));
}

// A second tap on a hero takes the choice back. Taps count for each hero alone, also if the player has tapped
// another one in between.
void UIOutGameBanHero::Choose(int heroId) {
    const bool isNew = tapped_.insert(heroId).second;
    if (!isNew) tapped_.erase(heroId);
    heroId_ = isNew ? heroId : 0;
    list->UpdateItem();
}

void UIOutGameBanHero::OnSure() {
    if (heroId_ == 0) return (void)WeakTipCtrl::CreateTip("please_ban_hero");
    OutGameManager::Instance().BanHero(heroId_, finishBack_);
    End();
}

}  // namespace lordward
