/*
 * Adapts the general line-up editor to several teams that share one flat list of heroes, in which
 * each team owns a run of HeroesInTeam() places. Create sets the save callback and then starts the
 * editor. Outside the finals the player can mark one team as hidden, and saving without such a
 * mark first asks for confirmation.
 */
#include "arena/peak/ui_peak_game_team.h"

#include "arena/peak/peak_game_manager.h"
#include "arena/team/team_chapter_manager.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "heroes/hero_manager.h"
#include "pvp/pvp_constants.h"
#include "pvp_battle_function_entity.pb.h"
#include "ui/dialogs/confirm_dlg_select_notice_ctr.h"

namespace lordward {

REGISTER_COMPONENT(UIPeakGameTeam);

namespace {
constexpr int noTeam = TeamChapterManager::noTeam;
}

UIPeakGameTeam* UIPeakGameTeam::Create(SystemDelegate::VoidDelegate saveBack, int banHeroId, bool isOutGame) {
    auto* panel = UIComponent::Create<UIPeakGameTeam>(PATH);
    panel->saveBack = std::move(saveBack);
    panel->Start(banHeroId, isOutGame);
    return panel;
}

void UIPeakGameTeam::Start(int banHeroId, bool isOutGame) {
    Init(PvpPlayId::PeakGame, false, banHeroId);
    for (std::size_t team = 0; team < chooseHidTeamBtnList.size(); ++team) {
        chooseHidTeamBtnList[team]->SetActive(!isOutGame);
        // The index is copied into the click, as the loop variable is gone by the time of a tap.
        BindClick(chooseHidTeamBtnList[team], Bind(this, [this, team] { ChooseHidTeam(int(team)); }));
    }
    for (std::size_t team = 0; team < teamLabs.size(); ++team) {
        teamLabs[team]->SetText(LanguageTool::GetText("team_who", team + 1));
    }
    const int saved = TeamChapterManager::Instance().GetHidTeamIndex(PvpPlayId::PeakGame);
    // A saved index may be negative or too large for this panel's teams. Then, as in the finals,
    // no team is hidden.
    const bool isThere = saved >= 0 && std::cmp_less(saved, hiddenObjs.size());
    mNeedHidentIndex = isThere && !isOutGame ? saved : noTeam;
    ShowHiddenTeam();
}

void UIPeakGameTeam::SetBattleSword() {
    for (std::size_t team = 0; team < swordArray.size(); ++team) {
        // A team's places start at its index times the team size: with 5 heroes in a team, team 2
        // starts at place 10.
        swordArray[team]->SetText(std::to_string(PowerOf(int(team) * HeroesInTeam(), HeroesInTeam())));
    }
}

// The heroes are dealt to the teams in turn, the strongest first. The line-up isn't saved yet.
void UIPeakGameTeam::onOneEmbattle() {
    std::ranges::fill(upBattleList, 0);
    const std::vector<const HeroInfo*> heroes = FreeHeroes();
    // At least one team, because the loop below divides by this number.
    const int teams = std::max(int(pvpBattleFunctionEntity->MaxTeamNum()), 1);
    const int count = std::min(int(heroes.size()), teams * HeroesInTeam());
    for (int i = 0; i < count; ++i) {
        // With 3 teams of 5, hero 4 goes to team 4 % 3 = 1 at place 4 / 3 = 1 within it, which is
        // 1 * 5 + 1 = 6 in the flat list.
        At(upBattleList, i % teams * HeroesInTeam() + i / teams) = At(heroes, i)->heroId;
    }
    Show();
}

void UIPeakGameTeam::ChooseHidTeam(int team) {
    // A second tap on the hidden team shows it again. Choosing another team moves the mark, so at
    // most one is hidden.
    mNeedHidentIndex = mNeedHidentIndex == team ? noTeam : team;
    ShowHiddenTeam();
}

void UIPeakGameTeam::ShowHiddenTeam() {
    for (std::size_t team = 0; team < hiddenObjs.size(); ++team) {
        hiddenObjs[team]->SetActive(int(team) == mNeedHidentIndex);
    }
}

bool UIPeakGameTeam::MaySave() {
    const PeakGameManager& peak = PeakGameManager::Instance();
    // Saving goes straight on if a team is hidden, if the player has turned the notice off, or in
    // the finals, where no team can be hidden.
    if (mNeedHidentIndex != noTeam || peak.isTipNoHide || peak.IsFinals()) return true;
    ConfirmDlgSelectNoticeCtr::Create(Bind(this, [this](bool isTicked) { Answer(isTicked, true); }),
                                      Bind(this, [this](bool isTicked) { Answer(isTicked, false); }),
                                      peak.isTipNoHide, LanguageTool::GetText("dialog_tip"),
                                      LanguageTool::GetText("no_hide_team"), "",
                                      LanguageTool::GetText("artifact_strength_no_show_tip"));
    // The save stops here. If the player agrees, Answer sends the team itself.
    return false;
}

void UIPeakGameTeam::Answer(bool isTipNoHide, bool isSaved) {
    // The tick is kept for either answer, so even a refusal can turn off the notice.
    PeakGameManager::Instance().isTipNoHide = isTipNoHide;
    if (isSaved) SendTeam(false);
}

}  // namespace lordward
