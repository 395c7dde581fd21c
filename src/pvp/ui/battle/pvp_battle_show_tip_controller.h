#pragma once

#include "engine/ui/widgets.h"
#include "pvp/simulation/battle_record.h"
#include "social/players/player_head_ctrl.h"

namespace lordward {

// Who has beaten whom, and how often the winner has won by now. The tip hides itself.
class PvpBattleShowTipController : public Component {
  public:
    Ref<PlayerHeadCtrl> killerHead, beKillerHead;
    Ref<Label> killerNameLab, beKillerNameLab, beKillerStateLab, killNumLab;
    Ref<Sprite> bgSpr;
    FIELDS(Component, killerHead, beKillerHead, killerNameLab, beKillerNameLab, beKillerStateLab, killNumLab,
           bgSpr)

    void Init(const PvpRoundFrameAction::Tip& winner, const PvpRoundFrameAction::Tip& loser);

  private:
    Routine HideLater();

    int shown_ = 0;
};

}  // namespace lordward
