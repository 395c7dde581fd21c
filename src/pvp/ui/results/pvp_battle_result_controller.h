// The end of a battle between players: who has won, what it has brought, and the way back or once more.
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

    // `isWin`: the attacking side has won. No rewards for a battle that is only watched.
    static void Create(bool isWin, const JsonValue& rewards);
    static const Ref<PvpBattleResultController>& Instance() { return instance_; }

    // Leaves the battle for what was open before.
    void OnClose();
    void OnRePlay();
    // Only a button closes the window then.
    void HideClose();

    void OnCreate() override;

  private:
    static inline Ref<PvpBattleResultController> instance_;
};

}  // namespace lordward
