/*
 * Draws the hero trial's main screen from the state of HeroTrialManager and passes the player's
 * clicks back to it. Opening the panel binds the buttons and asks for the places; ShowData draws
 * the two halves, places and heroes. Each choice of a hero goes through ChooseHero, which moves
 * the mark in the list, rebuilds skills and model if the hero is another one, and refreshes what a
 * call costs and brings.
 */
#include "campaign/hero_trial/hero_trial_ctrl.h"

#include <algorithm>

#include "base_entity.pb.h"
#include "campaign/hero_trial/hero_trial_manager.h"
#include "campaign/hero_trial/hero_trial_rank_reward_ctrl.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/ui/widget_tween.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/text_format.h"
#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "heroes/skill_manager.h"
#include "items/knapsack_manager.h"
#include "social/rank_manager.h"
#include "ui/controls/resource_ctrl.h"
#include "ui/dialogs/confirm_dlg.h"
#include "ui/display/hero_texts.h"
#include "ui/items/reward_grid.h"
#include "ui/lists/cells.h"
#include "ui/models/view_manager.h"
#include "ui/navigation/opens.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(HeroTrialCtrl);
OPENS(HeroTrial, HeroTrialCtrl);

namespace {
HeroTrialManager& Trial() { return HeroTrialManager::Instance(); }
}  // namespace

void HeroTrialCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(activationBtn, Bind<&HeroTrialCtrl::OnActivation>(this));
    BindClick(mapBtn, Bind(this, [this] { ShowMap(true); }));
    BindClick(mapCloseBtn, Bind(this, [this] { ShowMap(false); }));
    BindClick(groupRankBtn, [] { HeroTrialRankRewardCtrl::Create(HeroTrialRankRewardType::GroupRank); });
    BindClick(seasonRankBtn, [] { HeroTrialRankRewardCtrl::Create(HeroTrialRankRewardType::SeasonRank); });
    BindClick(battleBtn, Bind<&HeroTrialCtrl::OnBattle>(this));
    QZMsgDispatcher::RegisterMsg(SceneEvent::NEW_DAY_UPDATE, Bind<&HeroTrialCtrl::LoadPlaces>(this));
    LoadPlaces();
}

void HeroTrialCtrl::ShowData() {
    ShowPlaces();
    ShowHeroes();
}

// The reply brings today's map, too.
void HeroTrialCtrl::LoadPlaces() { Trial().LoadRanks(); }

void HeroTrialCtrl::ShowPlaces() {
    const HeroTrialPlaces& places = Trial().Places();
    scoreLab->SetText(std::to_string(places.groupScore));
    rankLab->SetText(places.groupRank > 0 ? std::to_string(places.groupRank)
                                          : LanguageTool::GetText("operate_not_rank"));
    changeLab->SetText(std::to_string(places.groupChange));
    mapIcon->SetSprite(FormatText("hero_trial_map_{0}", Trial().curWaveId()));
    const auto& rewards =
        RankManager::Instance().GetRankReward(RankType::HeroTrialGroupRank, places.groupRank);
    // Without a reward for this rank the heading goes too, so that it doesn't stand over an empty
    // grid.
    rewardTitle->SetActive(!rewards.empty());
    ShowRewards(*rewardGrid, RewardsOf(rewards), 0.7f);
}

void HeroTrialCtrl::ShowHeroes() {
    // The line is taken before the list is refilled, because LineOf searches heroes_ in its old
    // order; FollowChosen compares it with the new one.
    const int line = hero_ ? LineOf(hero_) : 0;
    heroes_.clear();
    for (const auto& [id, row] : HeroManager::Instance().GetHeroConfig()) heroes_.push_back(row);
    // Heroes who compare equal keep the order in which they were gathered.
    std::ranges::stable_sort(heroes_,
                             [](const auto* a, const auto* b) { return Trial().HeroCompare(*a, *b); });
    FillCells(heroGrid, heroCell, heroes_, [this](HeroTrialIconItem& cell, const HeroEntity* hero) {
        cell.Init(*hero);
        BindClick(cell.Owner(), Bind(this, [this, hero] { ChooseHero(*hero); }));
    });
    calledLab->SetText(FormatText("{0}/{1}", Trial().GetHadActivateHeroNum(), heroes_.size()));
    // An earlier choice outlives the redraw, but it is made again, since the cells need their mark
    // and the call may have changed. The first time, the top of the sorted list is chosen.
    if (hero_) {
        FollowChosen(line);
        ChooseHero(*hero_);
    } else if (!heroes_.empty()) {
        ChooseHero(*heroes_[0]);
    }
}

void HeroTrialCtrl::ChooseHero(const HeroEntity& hero) {
    hero_ = &hero;
    for (auto* item : heroGrid->Owner()->GetAllBelow<HeroTrialIconItem>()) {
        item->selectObj->SetActive(&item->Hero() == hero_);
    }
    // The exchange stores the new hero and yields the former one, so choosing the same hero again
    // doesn't rebuild skills and model. ShowCall runs in both cases, as time and cost can change
    // for the same hero.
    if (std::exchange(shown_, hero_) != hero_) ShowHero();
    ShowCall();
}

void HeroTrialCtrl::ShowHero() {
    skillGrid->Owner()->DestroyChildren(true);
    for (int skillId : hero_->SkillIds()) {
        if (SkillManager::Instance().isBattleSkill(skillId) != SkillManager::OfTower) continue;
        skillCell->Copy(skillGrid->Owner())->Get<HeroTrialSkillItem>()->Init(skillId);
    }
    skillGrid->Reposition();
    skillGrid->Owner()->GetAbove<ScrollView>()->ResetPosition();
    heroNameLab->SetText(GameUtil::GetHeroName(hero_->Id()));
    qualitySp->SetSprite("card_" + GameUtil::GetHeroQuality(hero_->Id()));
    // The old model goes first, or both would stand in the same spot.
    if (model_) model_->Destroy();
    model_ = ViewManager::Instance().CreateUIModel(hero_->ModelId(), modelPos.Get(), 1, "UI", "HeroView");
}

void HeroTrialCtrl::ShowCall() {
    const bool isOwn = HeroManager::Instance().IsOwnHero(hero_->Id());
    const HeroTrialActivationInfo called = Trial().GetHeroTrialActivationInfo(hero_->Id());
    ownPart->SetActive(isOwn);
    notOwnPart->SetActive(!isOwn);
    // Either the button or the remaining time shows: at 0 seconds the hero can be called, from 1
    // second on the button is hidden.
    activationBtn->SetActive(called.restTime < 1);
    restObj->SetActive(called.restTime > 0);
    restLab->SetText(FormatText("{0}s", called.restTime));
    ResourceCtrl::BindResourceController(*costLab, *costIcon, KnapsackType::HeroToken, CostOfCall());
    secondsLab->SetText(std::to_string(HeroTrialManager::SecondsOfCall(hero_->Id())) +
                        LanguageTool::GetText("second_text"));
}

int HeroTrialCtrl::CostOfCall() const {
    const int calls = Trial().GetHeroTrialActivationInfo(hero_->Id()).count;
    return GlobalConfig::Instance().GetHeroTrialActivationCost(calls);
}

int HeroTrialCtrl::LineOf(const HeroEntity* hero) const {
    return heroGrid->maxPerLine < 1
               ? 0
               : int(std::ranges::find(heroes_, hero) - heroes_.begin()) / heroGrid->maxPerLine;
}

// The list may be in another order now: it scrolls along with the chosen hero, who was in this line.
void HeroTrialCtrl::FollowChosen(int line) {
    if (LineOf(hero_) == line) return;
    heroView->InvalidateBounds();
    heroView->MoveBy({0, float(LineOf(hero_) - line) * heroGrid->cellHeight});
    heroView->RestrictWithinBounds(true);
}

// The map grows out of its button, and shrinks into it.
void HeroTrialCtrl::ShowMap(bool isShown) {
    constexpr float seconds = 0.4f;
    SceneObject* map = mapIcon->Owner();
    map->SetActive(true);
    // The button's position is converted to the space of the map's parent, in which the open map
    // lies at zero.
    const Vector3 button = map->Parent()->ToLocal(mapBtn->Position());
    TweenPosition::Begin(map, seconds, isShown ? Vector3(0, 0, 0) : button);
    TweenScale::Begin(map, seconds, isShown ? Vector3(1, 1, 1) : Vector3(0, 0, 1));
}

void HeroTrialCtrl::OnActivation() {
    if (!hero_) return;
    if (!KnapsackManager::Instance().IsItemEnoughWithTip(KnapsackType::HeroToken, CostOfCall(), true)) return;
    // The id is copied, so that the dialog calls the hero whom it names even if another one is
    // chosen meanwhile.
    const auto call = [id = hero_->Id()] {
        Trial().Activate(id, [](const JsonValue&) { WeakTipCtrl::CreateTip("activation_success"); });
    };
    ConfirmDlg::CreateTwo(
        call, nullptr, LanguageTool::GetText("notice"),
        LanguageTool::GetText("hero_trial_activation_get_time", GameUtil::GetHeroName(hero_->Id()),
                              HeroTrialManager::SecondsOfCall(hero_->Id())));
}

void HeroTrialCtrl::OnBattle() {
    if (Trial().GetHadActivateHeroNum() < 1)
        return (void)WeakTipCtrl::CreateTip("activation_hero_then_battle");
    Trial().OnBattle();
}

}  // namespace lordward
