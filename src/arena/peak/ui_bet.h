#pragma once

#include <array>
#include <vector>

#include "arena/peak/out_game_match.h"
#include "social/players/player_head_ctrl.h"
#include "ui/controls/count_chooser.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// A player of a match in the window for bets.
class BetPlayerItem : public Component {
  public:
    Ref<PlayerHeadCtrl> headCtrl;
    Ref<Label> areaLab, nameLab, supportRateLab, betRateLab;
    Ref<SceneObject> chosenObj;
    FIELDS(Component, headCtrl, areaLab, nameLab, supportRateLab, betRateLab, chosenObj)

    // `isMasked`: the shares of the bets are hidden. Only players who have bet see them.
    void Init(const OutGameMatchInfo& player, bool isMasked);
};

// A bet of peak coins on one of the players of a match.
class UIBet : public UIComponent {
  public:
    static constexpr const char* PATH = "BetPanel";

    Ref<BetPlayerItem> attackItem, defendItem;
    Ref<CountChooser> count;
    Ref<Label> mIntroductionLab, stakeLab;
    Ref<SceneObject> betObj, placedObj;  // the controls for a new bet, and the placed bet
    Ref<SceneObject> mSurBtn, notBetButton, mCancelBtn, mClose, minBtn;
    FIELDS(UIComponent, attackItem, defendItem, count, mIntroductionLab, stakeLab, betObj, placedObj, mSurBtn,
           notBetButton, mCancelBtn, mClose, minBtn)

    static void Create(const OutGameMatchId& id, int step);

    void OnCreate() override;

  private:
    void Start();
    bool IsBetTime() const;
    void Show(const OutGameMatch& match);
    void ShowBet(const OutGameBet& bet);
    void Choose(const std::string& gpId);
    void OnSure();

    OutGameMatchId id_;
    int step_ = 0;
    OutGameMatch match_;
    std::string target_;  // the player on whom the bet goes; empty until the match is known
};

}  // namespace lordward
