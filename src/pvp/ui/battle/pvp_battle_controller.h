// The window of a battle between players: who fights, how long still, and all players of both sides. The
// window starts the playing, and lets it go on after the cards of a new round; it has no other part in the
// fight.
#pragma once

#include "battle/battle_hold.h"
#include "engine/core/boxed.h"
#include "pvp/ui/battle/pvp_battle_boss_hp.h"
#include "pvp/ui/battle/pvp_battle_player_item.h"
#include "pvp/ui/battle/pvp_battle_show_tip_controller.h"
#include "pvp/ui/battle/pvp_buttons.h"
#include "pvp/ui/battle/pvp_camp_battle_controller.h"
#include "pvp/ui/battle/pvp_fighter_card.h"
#include "ui/panels/ui_component.h"

namespace lordward {

class PvpBattleController : public UIComponent {
  public:
    Ref<SceneObject> topObj, startAniObj, dock, stopPanel;
    Ref<SceneObject> foot;  // the players who fight now, and the buttons: until the result is there
    Ref<PvpFighterCard> attackCard, defendCard;
    Ref<Label> timeLab;
    Ref<PvpBattleBossHp> bossHp;
    Ref<PvpButtons> buttons;
    Ref<PvpCampBattleController> campBattleControl;
    Ref<PvpBattleShowTipController> killTipController;
    Ref<PvpPlayerRow> attackIconGrid, defendIconGrid;
    FIELDS(UIComponent, topObj, startAniObj, dock, stopPanel, foot, attackCard, defendCard, timeLab, bossHp,
           buttons, campBattleControl, killTipController, attackIconGrid, defendIconGrid)

    // The open window, or none.
    static const Ref<PvpBattleController>& Instance() { return instance_; }

    // Plays the same battle once more.
    void Replay();

    // Opens the pause, ends it, or goes to the result.
    void OnPause();
    void OnContinue();
    void OnEnd();

    void OnCreate() override;
    void OnStart() override;
    void OnResume() override;

  private:
    void ShowBeforeBattleCamp();
    void ShowBattleCampPlayer(const Params& params);
    void OnUpdateLeftTime(const Params& params);
    void ShowKillTip(const Params& params);
    void UpdateBossHp(const Params& params);
    void RefreshDownData(int attackIndex, int defendIndex);
    void ShowTime(float left);
    // The battle waits until the player has seen which players meet.
    void ResumeAfter(float seconds);
    void HideCards();

    static inline Ref<PvpBattleController> instance_;

    BattleHold hold_;
    float playedTime_ = 0, startOfRound_ = 0;  // seconds
};

}  // namespace lordward
