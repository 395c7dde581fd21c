/*
 * Fills a panel for one draw result and decides how it ends. Create builds the panel and hands the
 * result to Init, which sets the labels, the model and the sound and then starts the timers. A
 * result with isDebris set goes on to ShowDebris and closes by itself; otherwise only the hero's
 * voice is scheduled and the panel waits for a tap on maskBg.
 */
#include "shop/summon/call_altar_reward_hero_ctrl.h"

#include "config/language_tool.h"
#include "hero_entity.pb.h"
#include "publishing/game_platform.h"
#include "ui/audio/audio_manager.h"
#include "ui/controls/quality_ground.h"
#include "ui/display/game_util.h"
#include "ui/items/item_cell.h"
#include "ui/models/model_voice.h"
#include "ui/models/view_manager.h"

namespace lordward {

REGISTER_COMPONENT(CallAltarRewardHeroCtrl);

CallAltarRewardHeroCtrl* CallAltarRewardHeroCtrl::Create(const DrawResult& result) {
    auto* panel = UIComponent::Create<CallAltarRewardHeroCtrl>(PATH);
    panel->Init(result);
    return panel;
}

void CallAltarRewardHeroCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(maskBg, Bind<&CallAltarRewardHeroCtrl::End>(this));
}

void CallAltarRewardHeroCtrl::Init(const DrawResult& result) {
    constexpr int legendary = 5;
    // ShowDebris runs later from a timer, when the caller's result may be gone, so it reads this
    // copy.
    result_ = result;
    const HeroEntity& hero = *result.hero;
    newLab->SetActive(result.isNew);
    qualitySp->SetText(GameUtil::GetHeroQualityTxt(hero.Quality()));
    nameLab->SetText(LanguageTool::GetText(hero.Name()));
    titleLab->SetText(LanguageTool::GetText(hero.Title()));
    campIcon->SetSprite(GameUtil::SetHeroCamp(hero.Camp()));
    rays->SetColor(QualityGround::ColorOf(result.quality));
    ViewManager::Instance().CreateUIModel(hero.ModelId(), modelPos.Get(), 1, "UI", "HeroView");
    AudioManager::Instance().PlayFanfare(result.quality >= legendary ? "altar_legend" : "altar_open");
    closeTipLab->SetActive(!result.isDebris);
    socialBtnCtrl->SetHeroShare(hero.Id());
    socialBtnCtrl->SetShareBtn(!result.isDebris && !GamePlatform::IsHalvekQQGame());
    if (!result.isDebris) {
        // The voice is delayed to suit the fanfare chosen above: quality 5 waits 2.4 seconds,
        // quality 4 only 1.2.
        const float fanfare = result.quality >= legendary ? 2.4f : 1.2f;
        return CallLater(Bind(this, [model = hero.ModelId()] { PlayVoiceBeside(model); }), fanfare);
    }
    // Both timers start now, so the fragments are on view for 3.3 - 1.2 = 2.1 seconds, unless a
    // tap on maskBg ends the panel sooner.
    CallLater(Bind<&CallAltarRewardHeroCtrl::ShowDebris>(this), 1.2f);
    CallLater(Bind<&CallAltarRewardHeroCtrl::End>(this), 3.3f);
}

void CallAltarRewardHeroCtrl::ShowDebris() {
    modelPos->SetActive(false);
    rewardItemPart->SetActive(true);
    const ItemCell& item = ItemCell::Create(rewardItemPart.Get(), result_.itemType, result_.itemNum, 1.7f);
    // A tap on the item goes on to the next result, as it does for new heroes.
    SetTouchable(item.Owner(), false);
    debrisDesLab->SetText(LanguageTool::GetText("got_hero_to_debris", result_.itemNum));
    AudioManager::Instance().PlaySound("reward_tip");
}

}  // namespace lordward
