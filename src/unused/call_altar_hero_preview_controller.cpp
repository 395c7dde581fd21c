/*
 * Shows the heroes of two kinds of calls on two pages. A change of page runs OnPage, which fades
 * the old cells out and has ShowPage called when that is done. ShowPage fills the grid through
 * SetData and fades it in again. The chosen page is kept in page_ during the wait.
 */
#include "unused/call_altar_hero_preview_controller.h"

#include "config/language_tool.h"
#include "hero_entity.pb.h"
#include "heroes/ui/hero_detail_panel_ctrl.h"
#include "shop/summon/call_altar_manager.h"
#include "ui/display/game_util.h"
#include "ui/lists/cells.h"

namespace lordward {

REGISTER_COMPONENT(CallAltarHeroItemCtrl);
REGISTER_COMPONENT(CallAltarHeroPreviewController);

void CallAltarHeroItemCtrl::SetData(const HeroEntity& hero) {
    quality->SetQuality(hero.Quality());
    qualityLab->SetText(GameUtil::GetHeroQualityTxt(hero.Quality()));
    heroIcon->SetSprite(hero.Icon());
    heroName->SetText(LanguageTool::GetText(hero.Name()));
    // The click keeps only the id, so it doesn't need the entity to live on.
    BindClick(Owner(),
              [id = hero.Id()] { HeroDetailPanelCtrl::Create(id, HeroDetailPanelCtrl::Attributes); });
}

CallAltarHeroPreviewController* CallAltarHeroPreviewController::Create() {
    return UIComponent::Create<CallAltarHeroPreviewController>(PATH);
}

void CallAltarHeroPreviewController::OnCreate() {
    constexpr int precious = 1;
    UIComponent::OnCreate();
    SetTitle(LanguageTool::GetText("call_altar_tab_0"));
    pages->Init({{"call_altar_type_name_1"}, {"call_altar_type_name_2"}},
                Bind<&CallAltarHeroPreviewController::OnPage>(this), precious);
}

// The old page fades out before the new one comes.
void CallAltarHeroPreviewController::OnPage(int page) {
    constexpr float duration = 0.1f;
    // ShowPage gets no argument and reads this later. If the page changes again within the 0.1
    // seconds, a call still waiting shows the newest page.
    page_ = page;
    TweenAlpha::Begin(contentSV, duration, 0);
    CallLater(Bind<&CallAltarHeroPreviewController::ShowPage>(this), duration);
}

void CallAltarHeroPreviewController::ShowPage() {
    const int kind = page_ == 0 ? CallAltarType::CoinCall : CallAltarType::DiamondCall;
    FillCells(contentGrid, heroItemPrefab, CallAltarManager::Instance().GetCallAltarRewardHeroList(kind),
              [](CallAltarHeroItemCtrl& cell, const HeroEntity* hero) { cell.SetData(*hero); });
    // The old page may have been scrolled far down, so the view goes back to its start while it is
    // still invisible.
    contentSV->ResetPosition();
    TweenAlpha::Begin(contentSV, 0.1f, 1);
}

}  // namespace lordward
