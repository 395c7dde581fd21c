/*
 * Shows a match of the finals with both line-ups and bans, and offers what its stage allows.
 * Create and CreateOwn go through Open, which fills the fields and then calls Start; Start sets
 * the buttons once and calls Load, whose answer reaches ShowSides and fills both sides. The
 * player's own match is loaded again every three seconds and after a ban, because a ban on one
 * side takes a hero from the teams of the other.
 */
#include "arena/peak/ui_lineup.h"

#include "arena/peak/out_game_manager.h"
#include "arena/peak/peak_game_manager.h"
#include "arena/peak/ui_bet.h"
#include "arena/peak/ui_out_game_ban_hero.h"
#include "arena/peak/ui_peak_game_team.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/qz_utility.h"
#include "social/players/player_info_panel_controller.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(OutGamePlayerItem);
REGISTER_COMPONENT(UILineup);

namespace {

OutGameManager& Finals() { return OutGameManager::Instance(); }

// Whether heroes can be banned now. The setting names the hours in which they can't.
bool IsBanTime() {
    if (!PeakGameManager::Checkime(GlobalConfig::Instance().summitBanHeroInvalidTimeRange)) return true;
    WeakTipCtrl::CreateTip("no_ban_hero_time");
    return false;
}

// Leaves out the hero banned by the opponent and ids without an entry in heroDic, so a team can
// come out short or empty. With the ids 11, 12 and 13 and a ban on 12, heroes 11 and 13 remain,
// and battleSword is the sum of those two.
std::vector<PlayerTeam> TeamsOf(const OutGameMatchInfo& player, int bannedByOpponent, std::size_t count) {
    std::vector<PlayerTeam> teams(count);
    for (std::size_t i = 0; i < count; ++i) {
        for (const int id : TeamOf(player.teamInfo, static_cast<int>(i))) {
            const OpponentHero* hero = id == bannedByOpponent ? nullptr : Find(player.heroDic, id);
            if (!hero) continue;
            teams[i].heroes.push_back({hero->heroId, hero->grade, hero->level, hero->starLevel});
            teams[i].battleSword += hero->battleSword;
        }
    }
    return teams;
}

bool IsLineUpTime() { return PeakGameManager::Checkime(GlobalConfig::Instance().summitEmbattleTimeRange); }

}  // namespace

void OutGamePlayerItem::OnCreate() {
    BindClick(banHeroButton, Bind<&OutGamePlayerItem::OnBan>(this));
    BindClick(cutObj, Bind<&OutGamePlayerItem::OnLift>(this));
}

void OutGamePlayerItem::setInfo(const OutGameMatchInfo& info, int bannedByOpponent, bool mayBan) {
    headCtrl->Init(info.icon, info.iconFrame, info.level, true);
    // The teams are worked out now and kept in the callback. Each reload sets a new one, so a
    // click shows the same bans as the window.
    headCtrl->SetCallback(
        PlayerHeadCtrl::Click([gpId = info.gpId, teams = TeamsOf(info, bannedByOpponent, myTeam.size())] {
            PlayerInfoPanelController::CreateOutGame(gpId, teams);
        }));
    playerNameLab->SetText(info.name);
    areaLab->SetText(ServerName(info.areaId));
    mayBan_ = mayBan && info.IsMe();
    RefreshUI(info.banHeroId);
    for (std::size_t team = 0; team < myTeam.size(); ++team) {
        myTeam[team]->Show(int(team), info.teamInfo, info.heroDic, bannedByOpponent);
    }
}

void OutGamePlayerItem::ShowResult(bool isDecided, bool hasWon) {
    win->SetText(isDecided ? LanguageTool::GetText(hasWon ? "win_lab" : "lose_lab") : "");
    win->SetColor(QZUtility::HexToColor(hasWon ? "ffd978" : "7fb4ff"));
}

// Has three outcomes: the banned hero, with cutObj if the player may lift the ban; addObj if he
// may ban and hasn't yet; and nothing at all if neither holds.
void OutGamePlayerItem::RefreshUI(int banHeroId) {
    const bool hasBanned = banHeroId > 0;
    banObj->SetActive(hasBanned || mayBan_);
    banHero->Owner()->SetActive(hasBanned);
    if (hasBanned) banHero->SetInfo(banHeroId, 0, 0, 0, banHero->Owner()->LocalScale().x);
    addObj->SetActive(!hasBanned && mayBan_);
    cutObj->SetActive(hasBanned && mayBan_);
}

void OutGamePlayerItem::OnBan() {
    // mayBan_ is tested here because RefreshUI doesn't switch banHeroButton. OnLift goes without
    // the test, as cutObj is shown only while mayBan_ is true.
    if (mayBan_ && IsBanTime()) UIOutGameBanHero::Create(Bind<&OutGamePlayerItem::OnBanned>(this));
}

void OutGamePlayerItem::OnLift() {
    // An id of 0 asks for no ban, in line with RefreshUI, where only ids above 0 count as one.
    if (IsBanTime()) Finals().BanHero(0, Bind<&OutGamePlayerItem::OnBanned>(this));
}

void OutGamePlayerItem::OnBanned(int heroId) {
    // The player's own side changes at once; the opponent's teams follow when onBanned has loaded
    // the match again.
    RefreshUI(heroId);
    onBanned();
}

void UILineup::Create(const OutGameMatchId& id, int step, MatchResult result, std::int64_t logId) {
    Open(id, step, result, logId, false);
}

void UILineup::CreateOwn() {
    // The present stage as the step makes this a match of the running round; a log id of 0 leaves
    // the battle id blank.
    Open({Finals().myGroupName, Finals().myTeamId}, PeakGameManager::Instance().gameState, MatchResult::Open,
         0, true);
}

void UILineup::Open(const OutGameMatchId& id, int step, MatchResult result, std::int64_t logId,
                    bool isMyGame) {
    auto* panel = UIComponent::Create<UILineup>(PATH);
    panel->id_ = id;
    panel->step_ = step;
    panel->result_ = result;
    panel->logId_ = logId;
    panel->isMyGame_ = isMyGame;
    // Must come last, since Start reads the fields set above.
    panel->Start();
}

void UILineup::OnCreate() {
    UIComponent::OnCreate();
    BindClick(close_, Bind<&UILineup::End>(this));
    // A new stage closes the window, so it is enough that Start compares step_ with the stage
    // once.
    PeakGameManager::Instance().onStage.Add(Bind<&UILineup::End>(this));
    BindClick(emBattleBtn, Bind<&UILineup::OnLineUp>(this));
    for (const auto& side : {attackPlayer, defendPlayer}) side->onBanned = Bind<&UILineup::Load>(this);
    BindClick(betButton, Bind(this, [this] { UIBet::Create(id_, step_); }));
    BindClick(lookLogBackBtn, Bind(this, [this] {
                  if (logId_ < 1) return (void)WeakTipCtrl::CreateTip("no_have_replay");
                  OutGameManager::WatchFight(logId_);
              }));
}

void UILineup::Start() {
    const int now = PeakGameManager::Instance().gameState;
    tittle->SetTextKey(isMyGame_ ? "my_game" : "game_info");
    battleIdLab->SetText(logId_ > 0 ? LanguageTool::GetText("battle_id_format", logId_) : "");
    // Set once on opening. OnLineUp checks the hours again, as they may end while the window is
    // open.
    emBattleBtn->SetActive(isMyGame_ && step_ == now && IsLineUpTime());
    betButton->SetActive(step_ == now);
    noBetButton->SetActive(step_ != now);
    lookLogBackBtn->SetActive(step_ < now);
    for (const auto& side : {attackPlayer, defendPlayer}) side->Owner()->SetActive(false);
    Load();
    constexpr float period = 3;  // seconds between requests: the opponent may ban a hero or change heroes
    if (isMyGame_) CallLater(Bind<&UILineup::Load>(this), period, period);
}

void UILineup::Load() { Finals().LoadMatchGameInfo(id_, Bind<&UILineup::ShowSides>(this)); }

void UILineup::ShowSides(const OutGameMatch& match) {
    // A ban is possible for a present or coming round; setInfo narrows it to the side that is the
    // player's.
    const bool mayBan = isMyGame_ && step_ >= PeakGameManager::Instance().gameState;
    for (const auto& side : {attackPlayer, defendPlayer}) side->Owner()->SetActive(true);
    // Each side gets the other's ban, since that is the one that strikes its teams.
    attackPlayer->setInfo(match.attack, match.defend.banHeroId, mayBan);
    defendPlayer->setInfo(match.defend, match.attack.banHeroId, mayBan);
    attackPlayer->ShowResult(result_ != MatchResult::Open, result_ == MatchResult::AttackerWon);
    defendPlayer->ShowResult(result_ != MatchResult::Open, result_ == MatchResult::DefenderWon);
    // If the player attacks, the defender's ban counts for him, and the other way round. In a
    // match opened through Create the value has no use, as emBattleBtn is hidden.
    banHeroId_ = match.attack.IsMe() ? match.defend.banHeroId : match.attack.banHeroId;
}

void UILineup::OnLineUp() {
    if (IsLineUpTime()) UIPeakGameTeam::Create(Bind<&UILineup::Load>(this), banHeroId_, true);
}

}  // namespace lordward
