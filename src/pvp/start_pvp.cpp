/*
 * Connects the battles to their windows through two hooks: one creates the result window, the
 * other stops the playing and closes the result and battle windows.
 */
#include "pvp/start_pvp.h"

#include "pvp/hooks.h"
#include "pvp/playback/pvp_scheduler.h"
#include "pvp/ui/battle/pvp_battle_controller.h"
#include "pvp/ui/results/pvp_battle_result_controller.h"

namespace lordward {

void StartPvp() {
    pvpHooks.showResult = &PvpBattleResultController::Create;
    pvpHooks.closeWindows = [] {
        // Each of the three may be absent, so each is checked by itself.
        if (PvpScheduler::Instance()) PvpScheduler::Instance()->Stop();
        if (const auto& result = PvpBattleResultController::Instance()) result->CloseImmediately();
        if (const auto& battle = PvpBattleController::Instance()) battle->CloseImmediately();
    };
}

}  // namespace lordward
