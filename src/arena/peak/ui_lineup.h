#pragma once

#include <vector>

#include "arena/opponents/team_view.h"
#include "arena/peak/out_game_match.h"
#include "social/players/player_head_ctrl.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// One side of a match: the player, his teams, and the hero whom he has banned from the opponent's.
class OutGamePlayerItem : public Component {
  public:
    Ref<PlayerHeadCtrl> headCtrl;
    Ref<Label> playerNameLab, areaLab, win;
    std::vector<Ref<TeamView>> myTeam;
    Ref<SceneObject> banObj, banHeroButton, addObj, cutObj;
    Ref<HeroItemCtrl> banHero;
    FIELDS(Component, headCtrl, playerNameLab, areaLab, win, myTeam, banObj, banHeroButton, addObj, cutObj,
           banHero)

    SystemDelegate::VoidDelegate onBanned;  // called when a ban has changed the opponent's teams

    // `mayBan`: the player can ban a hero. He can on his own side only, and only before the match.
    void setInfo(const OutGameMatchInfo& info, int bannedByOpponent, bool mayBan);
    void ShowResult(bool isDecided, bool hasWon);

    void OnCreate() override;

  private:
    void RefreshUI(int banHeroId);
    void OnBan();
    void OnLift();
    void OnBanned(int heroId);

    bool mayBan_ = false;
};

// A match of the finals: both players, and buttons to set one's own line-up, to bet, or to watch the fight.
class UILineup : public UIComponent {
  public:
    static constexpr const char* PATH = "LineupTip";

    Ref<OutGamePlayerItem> attackPlayer, defendPlayer;
    Ref<Label> tittle, battleIdLab;
    Ref<SceneObject> close_, emBattleBtn, betButton, noBetButton, lookLogBackBtn;
    FIELDS(UIComponent, attackPlayer, defendPlayer, tittle, battleIdLab, close_, emBattleBtn, betButton,
           noBetButton, lookLogBackBtn)

    static void Create(const OutGameMatchId& id, int step, MatchResult result, std::int64_t logId);
    // Opens the player's own match in the present round.
    static void CreateOwn();

    void OnCreate() override;

  private:
    static void Open(const OutGameMatchId& id, int step, MatchResult result, std::int64_t logId,
                     bool isMyGame);
    void Start();
    void Load();
    void ShowSides(const OutGameMatch& match);
    void OnLineUp();

    OutGameMatchId id_;
    int step_ = 0;  // the stage of the match's round
    MatchResult result_ = MatchResult::Open;
    std::int64_t logId_ = 0;
    bool isMyGame_ = false;
    int banHeroId_ = 0;  // the hero whom the opponent has banned from the player's line-up
};

}  // namespace lordward
