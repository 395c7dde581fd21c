/*
 * Edits a copy of a play's saved line-up and sends it to the server. Init fills the copy, drops
 * and the automatic choice change it, and Show redraws the places, the list and the counts from
 * it. Saving runs from SaveTeam through SendTeam to OnSaved, while closing runs through End, which
 * MayLeave can refuse. The copy counts places from 0, but the play's table counts them from 1.
 */
#include "arena/line_up/team_embattle_controller.h"

#include <algorithm>

#include "arena/team/team_chapter_manager.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/json_utility.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/text_format.h"
#include "hero_entity.pb.h"
#include "heroes/hero_item_ctrl.h"
#include "heroes/hero_manager.h"
#include "net/ask.h"
#include "net/codes/arena.h"
#include "player/player_manager.h"
#include "pvp/pvp_battle_log_manager.h"
#include "pvp/pvp_constants.h"
#include "pvp_battle_function_entity.pb.h"
#include "ui/display/game_util.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(TeamEmbattleController);

namespace {

TeamChapterManager& Teams() { return TeamChapterManager::Instance(); }

// An empty place holds 0, so {5, 0, 7} counts as 2 heroes.
int CountHeroes(const std::vector<int>& lineUp) {
    return static_cast<int>(std::ranges::count_if(lineUp, [](int hero) { return hero > 0; }));
}

// Whether a play is fought team by team, so that each team needs heroes.
bool NeedsAllTeams(int playId) { return playId == PvpPlayId::PeakGame || playId == PvpPlayId::CampTrial; }

}  // namespace

TeamEmbattleController* TeamEmbattleController::Create(int playId, SystemDelegate::VoidDelegate saveBack,
                                                       bool isDefence) {
    auto* panel = UIComponent::Create<TeamEmbattleController>(PATH);
    panel->saveBack = std::move(saveBack);
    panel->Init(playId, isDefence);
    return panel;
}

bool TeamEmbattleController::HasLineUp(int playId, bool isDefence) {
    if (Teams().IsEmBattle(playId, isDefence)) return true;
    // For PeakGame the player gets just the tip, and no editor opens from here.
    if (playId != PvpPlayId::PeakGame) Create(playId, nullptr, isDefence);
    WeakTipCtrl::CreateTip("team_embattle_not_hero");
    return false;
}

void TeamEmbattleController::OnCreate() {
    UIComponent::OnCreate();
    // Stays set as long as the editor exists; OnDestroy clears it.
    Teams().isEmBattle = true;
    if (lordPos) PlayerManager::Instance().GetMainModel(lordPos.Get(), 1, "UI");
    BindClick(closeBtn, Bind<&TeamEmbattleController::End>(this));
    BindClick(oneEmbattleBtn, Bind(this, [this] { onOneEmbattle(); }));
    BindClick(saveEmbattleBtn, Bind(this, [this] { SaveTeam(false); }));
    // An editor that stayed open for the callback's fight closes here, once the scene has loaded.
    QZMsgDispatcher::RegisterMsg(SceneEvent::SCENE_LOAD_OVER, Bind<&TeamEmbattleController::End>(this));
}

void TeamEmbattleController::OnDestroy() {
    Teams().isEmBattle = false;
    UIComponent::OnDestroy();
}

// A hero who was banned or has gone since leaves an empty place, and so does a hero on a closed place.
void TeamEmbattleController::Init(int playId, bool isDefence, int banHeroId) {
    pvpBattleFunctionEntity = PvpBattleLogManager::Instance().GetPvpBattleFunctionEntity(playId);
    if (!pvpBattleFunctionEntity) throw MissingData(FormatText("no play {0}", playId));
    isDefence_ = isDefence;
    banHeroId_ = banHeroId;
    if (const std::vector<int>* saved = Teams().GetFormation(playId, isDefence)) upBattleList = *saved;
    // Gives the copy one entry for each place on the panel: a short or absent line-up is filled up
    // with 0, a longer one is cut. The loops below and in Show index both lists together and rely
    // on this.
    upBattleList.resize(teamEmbattlePitList.size());
    for (int& hero : upBattleList) {
        // The default ban of 0 matches just the empty places, which stay 0.
        if (hero == banHeroId || !HeroManager::Instance().IsOwnHero(hero)) hero = 0;
    }
    const auto& open = pvpBattleFunctionEntity->BattleLineupArray();
    for (std::size_t i = 0; i < teamEmbattlePitList.size(); ++i) {
        TeamEmbattlePitCtrl& pit = *teamEmbattlePitList[i];
        pit.IndexId = static_cast<int>(i);
        pit.hero->onDrop = Bind<&TeamEmbattleController::OnDrop>(this);
        // The table numbers places from 1, so index 0 is open if the table lists 1.
        const bool isClosed = std::ranges::find(open, pit.IndexId + 1) == open.end();
        pit.SetPitStatus(isClosed);
        if (isClosed) upBattleList[i] = 0;
    }
    heroList_ = FreeHeroes();
    endless->Init(Bind<&TeamEmbattleController::FillCell>(this), static_cast<int>(heroList_.size()));
    Show();
}

void TeamEmbattleController::Show() {
    for (std::size_t i = 0; i < teamEmbattlePitList.size(); ++i) {
        teamEmbattlePitList[i]->SetIcon(upBattleList[i]);
        if (teamEmbattlePitList[i]->campLab)
            teamEmbattlePitList[i]->campLab->SetText(CampOf(upBattleList[i]));
    }
    // Comes before the count and the cells are updated, because FillCell looks up its hero here by
    // index.
    heroList_ = FreeHeroes();
    endless->UpdateCount(static_cast<int>(heroList_.size()));
    endless->UpdateItem();
    allowBattleNum->SetText(
        FormatText("{0}/{1}", CountHeroes(upBattleList), pvpBattleFunctionEntity->MaxHeroNum()));
    SetBattleSword();
}

void TeamEmbattleController::FillCell(SceneObject* cell, int index) {
    const auto* item = cell->Get<TeamHeroCell>();
    LineUpHero& hero = *item->hero;
    const HeroInfo& info = *At(heroList_, index);
    item->campLab->SetText(CampOf(info.heroId));
    hero.heroId = info.heroId;
    hero.onDrop = Bind<&TeamEmbattleController::OnDrop>(this);
    hero.Owner()->Get<HeroItemCtrl>()->Init(info, 1);
}

// Gives an empty text for a hero without a row, such as an empty place, and for plays other than
// the arena.
std::string TeamEmbattleController::CampOf(int heroId) const {
    const HeroEntity* row = HeroManager::Instance().GetHeroConfigById(heroId);
    const bool isWanted = row && pvpBattleFunctionEntity->Id() == PvpPlayId::Arena;
    return isWanted ? GameUtil::GetHeroCampName(row->Camp()) : "";
}

std::vector<const HeroInfo*> TeamEmbattleController::FreeHeroes() const {
    // Erasing keeps the order, so the strongest come first just as long as the manager's list has
    // them so. onOneEmbattle depends on that.
    std::vector<const HeroInfo*> heroes = HeroManager::Instance().GetHeroInfoList();
    std::erase_if(heroes, [this](const HeroInfo* info) {
        return info->heroId == banHeroId_ || std::ranges::count(upBattleList, info->heroId) > 0;
    });
    return heroes;
}

std::int64_t TeamEmbattleController::PowerOf(int firstPlace, int count) const {
    std::int64_t power = 0;
    // A range past the last place is cut: with 9 places, first 6 and count 5 add up places 6 to 8.
    // Places without a hero add nothing.
    const int end = std::min(firstPlace + count, static_cast<int>(upBattleList.size()));
    for (int place = firstPlace; place < end; ++place) {
        const HeroInfo* info = HeroManager::Instance().GetHeroInfoById(At(upBattleList, place));
        if (info) power += info->battleSword;
    }
    return power;
}

int TeamEmbattleController::HeroesInTeam() const {
    // Whole division: 15 heroes in 3 teams make 5 places a team. A team number of 0 counts as 1,
    // which avoids dividing by zero.
    return pvpBattleFunctionEntity->MaxHeroNum() / std::max(pvpBattleFunctionEntity->MaxTeamNum(), 1);
}

void TeamEmbattleController::SetBattleSword() {
    if (sword) sword->SetText(std::to_string(PowerOf(0, static_cast<int>(upBattleList.size()))));
}

// Dropped on an open place, the hero takes it, or changes places with the hero there; dropped on the list,
// the hero leaves the line-up.
void TeamEmbattleController::OnDrop(const LineUpHero& hero, int target) {
    const bool isPlaced = hero.place != LineUpHero::nowhere;
    if (target == LineUpHero::list) {
        if (!isPlaced) return;
        At(upBattleList, hero.place) = 0;
    } else if (target == LineUpHero::nowhere || !At(teamEmbattlePitList, target)->isOpen) {
        // The test for nowhere has to come first, since that value isn't an index into the places.
        return;
    } else if (isPlaced) {
        // The number of heroes stays the same, so the limit needs no check. An empty target just
        // moves the hero, and its old place becomes 0.
        std::swap(At(upBattleList, hero.place), At(upBattleList, target));
    } else {
        if (!CanTake(target)) return;
        // A hero who stood here goes back to the list when Show computes the free heroes again.
        At(upBattleList, target) = hero.heroId;
    }
    CallLater(Bind<&TeamEmbattleController::Show>(this), 0);  // not while the item is still being dropped
}

bool TeamEmbattleController::CanTake(int place) const {
    // Replacing a hero doesn't raise the count, so it's allowed even in a full line-up.
    if (At(upBattleList, place) != 0) return true;
    if (CountHeroes(upBattleList) < pvpBattleFunctionEntity->MaxHeroNum()) return true;
    WeakTipCtrl::CreateTip("team_embattle_full_nember");
    return false;
}

void TeamEmbattleController::onOneEmbattle() {
    // Emptied before FreeHeroes is called, so that heroes already placed can be chosen again.
    std::ranges::fill(upBattleList, 0);
    const std::vector<const HeroInfo*> heroes = FreeHeroes();
    std::size_t next = 0;
    for (int pit : pvpBattleFunctionEntity->BattleLineupArray()) {
        if (next >= heroes.size() || std::cmp_greater_equal(next, pvpBattleFunctionEntity->MaxHeroNum()))
            break;
        // Fills the open places in the table's order: with places {2, 4}, the first hero goes to
        // index 1 and the second to index 3.
        At(upBattleList, pit - 1) = heroes[next++]->heroId;
    }
    Show();
    // Saves without running the callback, so the editor stays open and the player can still change
    // the choice.
    SaveTeam(true);
}

bool TeamEmbattleController::IsComplete() const {
    if (CountHeroes(upBattleList) == 0) {
        WeakTipCtrl::CreateTip("team_embattle_not_hero");
        return false;
    }
    if (!NeedsAllTeams(pvpBattleFunctionEntity->Id())) return true;
    const auto size = static_cast<std::size_t>(HeroesInTeam());
    for (int team = 0; team < pvpBattleFunctionEntity->MaxTeamNum(); ++team) {
        const std::size_t first = static_cast<std::size_t>(team) * size;
        // With 5 places a team, team 1 covers indexes 5 to 9. Both ends are cut to the size of the
        // list, so a team beyond it is an empty range and counts as having no heroes.
        const auto begin = upBattleList.begin() + std::ptrdiff_t(std::min(first, upBattleList.size()));
        const auto end = upBattleList.begin() + std::ptrdiff_t(std::min(first + size, upBattleList.size()));
        if (std::any_of(begin, end, [](int hero) { return hero > 0; })) continue;
        WeakTipCtrl::Create(LanguageTool::GetText("team_no_have_hero", team + 1));
        return false;
    }
    return true;
}

void TeamEmbattleController::SaveTeam(bool onlySave) {
    // The order matters: MaySave may ask the player something, and must not do so for an
    // incomplete line-up.
    if (IsComplete() && MaySave()) SendTeam(onlySave);
}

void TeamEmbattleController::SendTeam(bool onlySave) {
    // The hidden team is captured as it was sent, so a change made before the answer comes doesn't
    // get recorded as saved.
    const auto saved = [this, onlySave, hidden = mNeedHidentIndex] {
        Teams().SetHidTeamIndex(pvpBattleFunctionEntity->Id(), hidden);
        OnSaved(onlySave);
    };
    // A refusal leaves the editor open and sets the flag that lets the player leave through
    // MayLeave.
    Ask(NetProtocol::TEAM_EMBATTLE_SAVE,
        {{"playId", pvpBattleFunctionEntity->Id()},
         {"camp", isDefence_},
         {"formation", JsonUtility::CreateJsonByIntList(upBattleList)},
         {"hideIndex", mNeedHidentIndex}},
        Bind(this, saved), Bind(this, [this] { isRefused_ = true; }));
}

void TeamEmbattleController::OnSaved(bool onlySave) {
    // A success takes back the permission to leave that an earlier refusal gave.
    isRefused_ = false;
    WeakTipCtrl::CreateTip("team_embattle_success");
    if (onlySave) return;
    // Copied, because End may take this panel away together with the field. The same holds for
    // closeBack in End.
    const SystemDelegate::VoidDelegate goOn = saveBack;
    if (!goOn || ClosesOnSave()) End();
    goOn();
}

// A player without enough heroes for all teams may leave, and so may one whose line-up the server has
// refused.
bool TeamEmbattleController::MayLeave() const {
    if (!pvpBattleFunctionEntity || isRefused_) return true;
    if (Teams().IsEmBattle(pvpBattleFunctionEntity->Id(), isDefence_)) return true;
    // The player must own at least this many usable heroes before an unsaved line-up can keep the
    // editor open.
    const int teams =
        NeedsAllTeams(pvpBattleFunctionEntity->Id()) ? pvpBattleFunctionEntity->MaxTeamNum() : 1;
    const bool isBanned = HeroManager::Instance().IsOwnHero(banHeroId_);
    // An owned banned hero counts as 1 to subtract: with 3 heroes, one of them banned, and 3
    // teams, 2 < 3 lets the player leave.
    return std::ssize(HeroManager::Instance().GetHeroInfo()) - isBanned < teams;
}

void TeamEmbattleController::End() {
    // The close button, a save and the loaded scene can all lead here, so a second call must do
    // nothing.
    if (IsClosed()) return;
    if (!MayLeave()) return (void)WeakTipCtrl::CreateTip("team_embattle_not_hero");
    const SystemDelegate::VoidDelegate callBack = closeBack;
    const bool isSaved =
        pvpBattleFunctionEntity && Teams().IsEmBattle(pvpBattleFunctionEntity->Id(), isDefence_);
    UIComponent::End();
    // A player who was let out without a saved line-up doesn't trigger closeBack.
    if (isSaved) callBack();
}

}  // namespace lordward
