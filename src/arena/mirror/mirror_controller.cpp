/*
 * Runs the mirror trial's window: a sorted hero list, the chosen hero's model, next mission and
 * rewards, and the player's score and title. ShowData takes its data from MirrorManager and
 * chooses the first hero if none is chosen; a tap on a cell goes through Choose, which redraws the
 * hero's part. onGame starts a fight, sets a flag and keeps the present title. The next OnResume
 * or RecoveryUI finds the flag, and StartAnew then chooses again and compares titles.
 */
#include "arena/mirror/mirror_controller.h"

#include <algorithm>

#include "arena/line_up/team_embattle_controller.h"
#include "arena/mirror/mirror_manager.h"
#include "arena/mirror/mirror_title_controller.h"
#include "base_entity.pb.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/text_format.h"
#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "heroes/ui/grow_show_tips_ctr.h"
#include "mirror_trial_entity.pb.h"
#include "mirror_trial_title_entity.pb.h"
#include "net/ask.h"
#include "net/codes/arena.h"
#include "pvp/pvp_constants.h"
#include "social/rank_manager.h"
#include "ui/display/game_util.h"
#include "ui/items/reward_grid.h"
#include "ui/models/view_manager.h"
#include "ui/navigation/opens.h"

namespace lordward {

REGISTER_COMPONENT(MirrorHeroItemCtrl);
REGISTER_COMPONENT(MirrorController);
OPENS(Mirror, MirrorController);

namespace {

MirrorManager& Mirror() { return MirrorManager::Instance(); }

void OpenRanking() { GotoFucManager::Instance().GotoFunctionOfId(WndType::Rank, {RankType::MirrorRank}); }

}  // namespace

void MirrorHeroItemCtrl::SetInfo(const HeroEntity& hero) {
    constexpr float pale = 0.3f;
    const bool isOwn = HeroManager::Instance().IsOwnHero(hero.Id());
    // A hero whom the player lacks gets level 1, grade 0 and no stars. The base must be named in
    // that call, since this class's own SetInfo hides it.
    isOwn ? Init(hero.Id(), 1) : HeroItemCtrl::SetInfo(hero.Id(), 1, 0, 0, 1);
    // Alpha is written in both cases, so a cell that last held a pale hero is opaque again for an
    // owned one.
    for (const auto& sprite : {icon, qualityIcon}) sprite->SetAlpha(isOwn ? 1 : pale);
    battleObj->SetActive(Mirror().IsFullBattle(hero.Id()));
}

void MirrorController::OnCreate() {
    UIComponent::OnCreate();
    // Filled once; ShowHeroes later sorts these pointers in place. They point to config rows that
    // the window doesn't own.
    for (const auto& [id, hero] : HeroManager::Instance().GetHeroConfig()) showList_.push_back(hero);
    BindClick(titleBtn, [] { UIComponent::Create<MirrorTitleController>(MirrorTitleController::PATH); });
    BindClick(rankBtn, &OpenRanking);
    BindClick(embattleBtn, [] { TeamEmbattleController::Create(PvpPlayId::Mirror); });
    BindClick(battleBtn, Bind<&MirrorController::onGame>(this));
    // hero_ is read at the tap, so the comparison opens for whoever is chosen then. That window
    // gets onGame as its callback, so both ways into a fight share the line-up check.
    BindClick(compareBtn, Bind(this, [this] {
                  matchUp_ = MirrorBattleController::Create(*hero_, Bind<&MirrorController::onGame>(this));
              }));
}

void MirrorController::OnResume() {
    UIComponent::OnResume();
    StartAnew();
}

void MirrorController::RecoveryUI() {
    UIComponent::RecoveryUI();
    StartAnew();
}

// After a fight, the window chooses the first hero of the new order, and shows the bonuses of a new title.
void MirrorController::StartAnew() {
    // Reads and clears the flag in one step: a resume with no fight before it changes nothing, and
    // a fight is handled once.
    if (!std::exchange(isBattleBack_, false)) return;
    // Otherwise ShowHeroes would keep the old choice instead of taking the first hero.
    hero_ = nullptr;
    ShowData();
    // ShowData has just renewed curConfig_, while oldConfig_ still holds the title from before the
    // fight. Either is null if the score lay in no title's range.
    if (!oldConfig_ || !curConfig_ || oldConfig_->Id() == curConfig_->Id()) return;
    GrowShowTipsCtr::CreateByAttr(LanguageTool::GetText("mirror_duan_up"), oldConfig_->ExtraProps(),
                                  curConfig_->ExtraProps());
}

void MirrorController::ShowData() {
    SetMyInfo();
    ShowHeroes();
}

void MirrorController::ShowHeroes() {
    if (showList_.empty()) return;
    std::ranges::sort(showList_, [](auto* a, auto* b) { return Mirror().IsBefore(*a, *b); });
    const auto fill = Bind<&MirrorController::FillHero>(this);
    const int count = static_cast<int>(showList_.size());
    // The choice stays, but the mission is redrawn, since the hero's progress may have changed.
    if (hero_) {
        ShowMission();
        return list->Show(fill, count);
    }
    // Comes before the list is filled, because FillHero compares with hero_ to mark the selected
    // cell.
    Choose(*showList_[0]);
    list->Init(fill, count);
}

void MirrorController::SetMyInfo() {
    curConfig_ = Mirror().GetCurrTrialTitleInfo();
    scoreLab->SetText(std::to_string(Mirror().myScore));
    titleLab->SetText(curConfig_ ? LanguageTool::GetText(curConfig_->Name()) : "");
    titleIcon->SetSprite(curConfig_ ? FormatText("mirror_title_{0}", curConfig_->Stage()) : "null");
}

void MirrorController::FillHero(SceneObject* cell, int index) {
    const HeroEntity* hero = At(showList_, index);
    auto* item = cell->Get<MirrorHeroItemCtrl>();
    item->SetInfo(*hero);
    item->SetSelect(hero == hero_);
    item->SetBackFun(Bind(this, [this, hero] {
        Choose(*hero);
        list->UpdateItem();
    }));
}

void MirrorController::Choose(const HeroEntity& hero) {
    if (hero_ == &hero) return;
    hero_ = &hero;
    nameLab->SetText(LanguageTool::GetText(hero.Name()));
    qualitySp->SetSprite("card_" + GameUtil::GetHeroQuality(hero.Id()));
    GameUtil::SetCampSprite(camp.Get(), hero.Camp());
    ShowModel();
    ShowMission();
}

void MirrorController::ShowModel() {
    if (model_) model_->Destroy();
    model_ = ViewManager::Instance().CreateUIModel(hero_->ModelId(), modelPos.Get(), 1, "UI", "HeroView");
}

void MirrorController::ShowMission() {
    const MirrorTrialEntity* mission = Mirror().GetHeroMirrorMission(hero_->Id());
    // Also false when no mission is left; then the grey button is the only one of the three that
    // shows, and the text of needs is blank.
    const bool isReady = Mirror().IsFullBattle(hero_->Id());
    battleChapter->SetText(
        mission ? LanguageTool::GetText("mirror_chapter_mission", Mirror().GetCurrBattleMission(hero_->Id()))
                : LanguageTool::GetText("mirror_chapter_mission_max"));
    battleNeed->SetText(mission && !isReady
                            ? LanguageTool::GetText("mirror_battle_case", mission->Stars(), mission->Level())
                            : "");
    battleBtn->SetActive(isReady);
    greyBattleBtn->SetActive(!isReady);
    compareBtn->SetActive(isReady);
    rewardObj->SetActive(mission);
    if (!mission) return;
    // The window before the fight shows all rewards.
    constexpr std::size_t mostRewards = 3;
    std::vector<Reward> rewards = Mirror().GetNextRewards(*hero_);
    if (rewards.size() > mostRewards) rewards.resize(mostRewards);
    ShowRewards(*rewardGrid, rewards, 0.9f);
}

void MirrorController::onGame() {
    if (!TeamEmbattleController::HasLineUp(PvpPlayId::Mirror)) return;
    AskWithMask(NetProtocol::MIRROR_START_BATTLE, {{"heroId", hero_->Id()}}, Bind(this, [this] {
                    // Its end calls OnResume here, which mustn't be taken for the return from the fight.
                    if (matchUp_) matchUp_->End();
                    isBattleBack_ = true;
                    // ShowData overwrites curConfig_ after the fight, so StartAnew needs this
                    // copy.
                    oldConfig_ = curConfig_;
                }));
}

}  // namespace lordward
