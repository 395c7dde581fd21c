/*
 * Lists the heroes of one quality and shows the chosen one with its model, fragments and atlas
 * entry. A tab sets quality_; CreateHero then filters and sorts heroes_, makes a cell for each and
 * passes the chosen hero to HeroCallBack, which a tap on a cell calls too. HeroCallBack marks the
 * cell and refreshes the details through ShowData and CreateModel. The choice in hero_ lasts
 * across rebuilds of the list. The grid's children must stay in the order of heroes_, because
 * cells and heroes are matched by index.
 */
#include "shop/summon/preview/call_altar_hero_preview_ctrl.h"

#include <algorithm>
#include <tuple>

#include "base_entity.pb.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "engine/stage/animator.h"
#include "engine/stage/model.h"
#include "foundation/entries.h"
#include "foundation/json_utility.h"
#include "foundation/text_format.h"
#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "heroes/ui/hero_comment_ctr.h"
#include "items/knapsack_manager.h"
#include "powers/atlases/star_atlas_mgr.h"
#include "powers/atlases/ui/atlas_active_and_up_ctrl.h"
#include "ui/controls/red_point.h"
#include "ui/dialogs/attribute_ctrl.h"
#include "ui/display/game_util.h"
#include "ui/models/view_manager.h"
#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {

REGISTER_COMPONENT(CallAltarHeroPreviewCtrl);

namespace {

// The order of the heroes: first those whose entry can be raised or made, then those whose entry is made,
// then the others; the better ones first in each group.
auto Place(const HeroEntity* hero) {
    const StarAtlasMgr& atlas = StarAtlasMgr::Instance();
    const bool isActive = atlas.IsHeroActive(hero->Id());
    const bool isOwned = HeroManager::Instance().IsOwnHero(hero->Id());
    // The first case that fits wins: 0 for an entry that can be raised, 1 for an owned hero
    // without an entry, 2 for an entry that can't be raised now, 3 for the rest.
    const int group = atlas.IsHeroCanStarUp(hero->Id()) ? 0 : isOwned && !isActive ? 1 : isActive ? 2 : 3;
    // Tuples compare the group first, and the minus sign puts high quality in front: (0, -5) comes
    // before (0, -4), and both come before (1, -5).
    return std::tuple(group, -hero->Quality());
}

}  // namespace

CallAltarHeroPreviewCtrl* CallAltarHeroPreviewCtrl::Create(int heroId) {
    auto* panel = UIComponent::Create<CallAltarHeroPreviewCtrl>(PATH);
    panel->Init(heroId);
    return panel;
}

void CallAltarHeroPreviewCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(atlasBtn, Bind<&CallAltarHeroPreviewCtrl::OnAtlas>(this));
    BindClick(modelParent->Parent(), Bind<&CallAltarHeroPreviewCtrl::OnAtlas>(this));
    BindClick(atlasInfoBtn, Bind<&CallAltarHeroPreviewCtrl::OnAtlasInfo>(this));
    BindClick(discussBtn, Bind<&CallAltarHeroPreviewCtrl::OnDiscuss>(this));
    BindClick(starAtlasBtn, [] { GotoFucManager::Instance().GotoFunctionOfId(WndType::StarAtlas); });
}

void CallAltarHeroPreviewCtrl::Init(int heroId) {
    SetTitle(LanguageTool::GetText("hero_preview"));
    // This is set before the list is built, because CreateHero looks for hero_ among the heroes
    // and takes the first one if it isn't there.
    hero_ = HeroManager::Instance().GetHeroConfigById(heroId);
    std::vector<TabStrip::Tab> tabs;
    ForEachEntry(JsonUtility::ToObject(GlobalConfig::Instance().heroQualitySelect),
                 [&](const JsonValue& entry) {
                     // Both lists grow together, so the number of a tab is also the index of its
                     // quality.
                     qualities_.push_back(entry.Get("quality").GetInt());
                     tabs.push_back({.icon = entry.Get("icon").GetString()});
                 });
    // Without tabs nobody picks a quality, so the list is filled here, and quality_ is still 0,
    // which lets all heroes in. With tabs, OnSelectQualityBtn fills it.
    if (tabs.empty()) {
        CreateHero();
    } else {
        qualityTabs->Init(tabs, Bind<&CallAltarHeroPreviewCtrl::OnSelectQualityBtn>(this));
    }
}

void CallAltarHeroPreviewCtrl::OnSelectQualityBtn(int tab) {
    quality_ = At(qualities_, tab);
    CreateHero();
}

void CallAltarHeroPreviewCtrl::CreateHero() {
    heroes_.clear();
    for (const auto& [id, hero] : HeroManager::Instance().GetHeroConfig()) {
        if (quality_ == 0 || hero->Quality() == quality_) heroes_.push_back(hero);
    }
    // The sort is stable, so heroes of the same group and quality keep the order in which
    // GetHeroConfig gives them.
    std::ranges::stable_sort(heroes_, {}, &Place);
    // HeroCallBack pairs the grid's children with heroes_ by index, so no old cell may remain in
    // front of the new ones.
    heroGrid->Owner()->DestroyChildren(true);
    for (const HeroEntity* hero : heroes_) {
        SceneObject* cell = heroItem->Owner()->Copy(heroGrid->Owner());
        cell->SetName(std::to_string(hero->Id()));
        // The copy is switched on here, so heroItem itself can be kept hidden as a template.
        cell->SetActive(true);
        cell->Get<CallAltarHeroPreviewHeroItem>()->Init(*hero,
                                                        Bind<&CallAltarHeroPreviewCtrl::HeroCallBack>(this));
    }
    heroGrid->Reposition();
    scrollView->InvalidateBounds();
    heroPart->SetActive(!heroes_.empty());
    noneObj->SetActive(heroes_.empty());
    // A quality without heroes leaves nothing chosen; ShowData, OnAtlas and OnDiscuss check hero_
    // for this case.
    if (heroes_.empty()) {
        hero_ = nullptr;
        return;
    }
    // The hero chosen before stays chosen if the new list has it, even at another place; otherwise
    // the first one is taken.
    const auto chosen = std::ranges::find(heroes_, hero_.Get());
    const auto place = chosen == heroes_.end() ? 0 : chosen - heroes_.begin();
    HeroCallBack(*heroes_[place]);
    // Scrolls in proportion to the hero's place: with five heroes, place 2 gives 2 / 4 = 0.5. A
    // single hero would divide by zero, so it gets 0.
    scrollView->SetDragAmount(heroes_.size() < 2 ? 0 : static_cast<float>(place) / (heroes_.size() - 1.0f),
                              0);
}

void CallAltarHeroPreviewCtrl::HeroCallBack(const HeroEntity& hero) {
    hero_ = &hero;
    // The loop goes over all cells, so the one chosen before loses its mark.
    for (std::size_t i = 0; i < heroes_.size(); ++i) {
        heroGrid->Owner()->Children()[i]->Get<CallAltarHeroPreviewHeroItem>()->SetIsSelect(heroes_[i] ==
                                                                                           hero_);
    }
    qualitySpr->SetText(GameUtil::GetHeroQualityTxt(hero.Quality()));
    nameLab->SetText(GameUtil::GetHeroName(hero.Id()));
    raceLab->SetText(GameUtil::GetCampName(hero.Camp(), false));
    ShowData();
    CreateModel();
}

void CallAltarHeroPreviewCtrl::ShowData() {
    GameUtil::SetRedPoint(starAtlasBtn.Get(), StarAtlasMgr::Instance().IsStarAtlasRed());
    // The red point above concerns the whole atlas and is set even when no hero is chosen; the
    // rest needs a hero.
    if (!hero_) return;
    const std::int64_t fragments = KnapsackManager::Instance().GetItemNum(hero_->DebrisId());
    // A hero with a summon cost shows the fragments against the first cost, such as 30/50; one
    // without shows just the number owned.
    heroFragmentValueLab->SetText(hero_->SummonCostInfo().empty()
                                      ? std::to_string(fragments)
                                      : FormatText("{0}/{1}", fragments, hero_->SummonCostInfo()[0].Num()));
    page->Init(hero_->Id());
    ShowAtlas();
}

void CallAltarHeroPreviewCtrl::ShowAtlas() {
    const StarAtlasMgr& atlas = StarAtlasMgr::Instance();
    const bool isOwned = HeroManager::Instance().IsOwnHero(hero_->Id());
    const bool isActive = atlas.IsHeroActive(hero_->Id());
    const int level = atlas.HeroAtlasLevel(hero_->Id());
    atlasBtn->SetActive(isOwned);
    atlasBtnLab->SetTextKey(isActive ? "upgrade" : "fate_attr_activation");
    // The button calls for a tap in two cases: an owned hero's entry is still to be made, or it
    // can be raised.
    GameUtil::SetRedPoint(atlasBtn.Get(), isOwned && (!isActive || atlas.IsHeroCanStarUp(hero_->Id())));
    contentLab->SetTextKey(isOwned ? "hero_star_up_can_level_up_hero_atlas"
                                   : "own_hero_can_active_hero_atlas");
    // A level above 0 is shown as it is. At level 0, an owned hero without an entry is marked as
    // waiting, and the empty text clears what the hero before left here.
    starLab->SetText(level > 0              ? LanguageTool::GetText("atlas_level_format", level)
                     : isOwned && !isActive ? LanguageTool::GetText("wait_active_txt")
                                            : "");
    // The total is the stars in the knapsack plus starPositionCost, not the knapsack alone.
    const std::int64_t stars =
        atlas.starPositionCost + KnapsackManager::Instance().GetItemNum(KnapsackType::StarRating);
    totalStarNumLab->SetText(FormatText("{0}: {1}", LanguageTool::GetText("atlas_total_num_title"), stars));
}

// A hero whose entry isn't made stands still and grey.
void CallAltarHeroPreviewCtrl::CreateModel() {
    // The model of the hero shown before must go first, or both would stand in the same place.
    modelParent->DestroyChildren(true);
    SceneObject* model =
        ViewManager::Instance().CreateUIModel(hero_->ModelId(), modelParent.Get(), 1, "UI", "HeroView");
    if (!model || StarAtlasMgr::Instance().IsHeroActive(hero_->Id())) return;
    for (Animator* animator : model->GetAllBelow<Animator>(true)) animator->SetEnabled(false);
    for (Model* figure : model->GetAllBelow<Model>(true)) figure->grey = true;
}

void CallAltarHeroPreviewCtrl::OnAtlas() {
    if (!hero_) return;
    // The callback comes back to OnActiveOrUpBack, which plays the effect and builds the list
    // anew.
    AtlasActiveAndUpCtrl::Create(hero_->Id(), Bind<&CallAltarHeroPreviewCtrl::OnActiveOrUpBack>(this));
}

void CallAltarHeroPreviewCtrl::OnActiveOrUpBack(int heroId) {
    // Switching the effect off first gives it a fresh start even if it is still on from the last
    // time. The tweens are rewound too, so that finished ones play again from the beginning.
    effectTween->SetActive(false);
    effectTween->SetActive(true);
    for (auto* tween : effectTween->GetAllBelow<WidgetTween>(true)) {
        tween->ResetToBeginning();
        tween->PlayForward();
    }
    // A changed entry can move the hero to another group in Place, so the whole list is sorted
    // again. With hero_ set first, CreateHero finds the same hero at its new place and scrolls to
    // it.
    hero_ = HeroManager::Instance().GetHeroConfigById(heroId);
    CreateHero();
}

void CallAltarHeroPreviewCtrl::OnAtlasInfo() {
    AttributeCtrl::Create(LanguageTool::GetText("atlas_bonus_txt"),
                          StarAtlasMgr::Instance().GetHeroAtlasProp(), 0);
}

void CallAltarHeroPreviewCtrl::OnDiscuss() {
    if (hero_) HeroCommentCtr::Create(hero_->Id());
}

}  // namespace lordward
