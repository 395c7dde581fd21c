/*
 * Presents a hero with his model, a fanfare and his voice, and leads the player's taps to the end
 * of it. Create finds the row and RefreshInfo fills the panel from it. If isTransStone_ is set,
 * the first tap goes to TransStone, which swaps the hero's part for the fragments, and the next
 * one closes the panel and lets the navigation's queue go on.
 */
#include "heroes/ui/new_hero_panel_ctrl.h"

#include "config/language_tool.h"
#include "engine/stage/animator.h"
#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "publishing/game_platform.h"
#include "ui/audio/audio_manager.h"
#include "ui/display/game_util.h"
#include "ui/hooks.h"
#include "ui/items/item_cell.h"
#include "ui/models/model_voice.h"
#include "ui/models/view_manager.h"
#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {

REGISTER_COMPONENT(NewHeroPanelCtrl);

NewHeroPanelCtrl* NewHeroPanelCtrl::Create(int heroId, bool isTrans) {
    const HeroEntity* row = HeroManager::Instance().GetHeroConfigById(heroId);
    // Tested before the panel is made, so an unknown id leaves no empty window behind.
    if (!row) return nullptr;
    auto* panel = UIComponent::Create<NewHeroPanelCtrl>(PATH);
    panel->RefreshInfo(*row, isTrans);
    return panel;
}

void NewHeroPanelCtrl::OnCreate() {
    UIComponent::OnCreate();
    // Stays false until RefreshInfo has filled the panel and sets it to true as its last step.
    uiHooks.setGuideReady(Owner(), false);
    BindClick(maskBg, Bind<&NewHeroPanelCtrl::OnClickClose>(this));
}

void NewHeroPanelCtrl::RefreshInfo(const HeroEntity& row, bool isTrans) {
    hero_ = &row;
    socialBtnCtrl->SetHeroShare(row.Id());
    socialBtnCtrl->SetShareBtn(!GamePlatform::IsPc());
    isTransStone_ = isTrans;
    rewardItemPart->SetActive(false);
    newLab->SetActive(!isTrans);
    qualitySp->SetText(GameUtil::GetHeroQualityTxt(row.Quality()));
    nameLab->SetText(LanguageTool::GetText(row.Name()));
    titleLab->SetText(LanguageTool::GetText(row.Title()));
    campIcon->SetSprite(GameUtil::SetHeroCamp(row.Camp()));
    SceneObject* model =
        ViewManager::Instance().CreateUIModel(row.ModelId(), modelPos.Get(), 1, "UI", "HeroView");
    if (auto* animator = model ? model->GetBelow<Animator>(true) : nullptr) animator->Play("Leisure");
    AudioManager::Instance().PlayFanfare("callAltar");
    // The model's id is copied into the callback, so the delayed call doesn't need the row.
    CallLater(Bind(this, [model = row.ModelId()] { PlayVoiceBeside(model); }), 1.2f);
    uiHooks.setGuideReady(Owner(), true);
}

void NewHeroPanelCtrl::OnClickClose() {
    // Without this, a further tap on a closed panel would take another entry from the queue.
    if (IsClosed()) return;
    if (isTransStone_) return TransStone();
    End();
    GotoFucManager::Instance().DequeueFunc();
}

void NewHeroPanelCtrl::TransStone() {
    // Cleared first, so that the next tap takes the way to End instead of coming back here.
    isTransStone_ = false;
    const int count = HeroManager::Instance().GetDebrisInstead(hero_->Id());
    rewardHeroPart->SetActive(false);
    socialBtnCtrl->SetShareBtn(false);
    rewardItemPart->SetActive(true);
    ItemCell& fragments = ItemCell::Create(rewardItemPart.Get(), hero_->DebrisId(), count, 1.6f);
    // The cell gets the same handler as the background, so a tap on either closes the panel.
    BindClick(&fragments, Bind<&NewHeroPanelCtrl::OnClickClose>(this));
    debrisDesLab->SetText(LanguageTool::GetText("got_hero_to_debris", count));
}

}  // namespace lordward
