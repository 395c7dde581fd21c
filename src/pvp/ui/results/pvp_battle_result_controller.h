// The result of a battle between players: the winner, the rewards, and the buttons to leave or to watch the
// battle once more.
#pragma once

#include "pvp/ui/results/pvp_battle_damage_result_controller.h"
#include "pvp/ui/results/pvp_battle_multi_result_controller.h"
#include "pvp/ui/results/pvp_battle_single_result_controller.h"
#include "ui/panels/ui_component.h"

namespace lordward {

class PvpBattleResultController : public UIComponent {
  public:
    static constexpr const char* PATH = "PvpBattleResultPanel";

    Ref<SceneObject> closeBgBtn, contentLab, rePlayBtn;
    Ref<PvpBattleSingleResultController> singleResultController;
    Ref<PvpBattleMultiResultController> multiResultController;
    Ref<PvpBattleDamageResultController> damageResultController;
    FIELDS(UIComponent, closeBgBtn, contentLab, rePlayBtn, singleResultController, multiResultController,
           damageResultController)

    // `isWin`: the attacking side has won. A battle that is only watched has no rewards.
    static void Create(bool isWin, const JsonValue& rewards);
    static const Ref<PvpBattleResultController>& Instance() { return instance_; }

    // Leaves the battle for the panels that were open before.
    void OnClose();
    void OnRePlay();
    // After this only a button closes the window.
    void HideClose();

    void OnCreate() override;

  private:
    static inline Ref<PvpBattleResultController> instance_;
};

}  // namespace lordward
