/*
 * Runs the world boss button's countdown on the main screen. A tick each second compares whether
 * the button should show with whether it does, and leaves the switching to the panel above it.
 */
#include "bosses/world/main_menu_world_msg.h"

#include "bosses/world/world_boss_manager.h"
#include "config/language_tool.h"
#include "foundation/time_utility.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/panels/ui_component.h"

namespace lordward {

REGISTER_COMPONENT(MainMenuWorldMsg);

bool MainMenuWorldMsg::IsShown() {
    const WorldBossManager& boss = WorldBossManager::Instance();
    return GotoFucManager::Instance().IsLevelFull(WndType::WorldBoss, false) &&
           (boss.IsDisTime() || boss.IsOpenTime());
}

// The clock also runs while the button is hidden.
void MainMenuWorldMsg::OnCreate() { CallLater(Bind<&MainMenuWorldMsg::DownTime>(this), 1, 1); }

void MainMenuWorldMsg::DownTime() {
    WorldBossManager& boss = WorldBossManager::Instance();
    const bool isShown = IsShown(), isOpen = boss.IsOpenTime();
    if (isShown != Owner()->IsActiveSelf()) Owner()->GetAbove<UIComponent>()->ShowDataSoon();
    // The first tick that finds the boss closed loads the box data, once for this component's
    // life. While the boss is open the flag isn't touched, because the left side already fails.
    if (!isOpen && !std::exchange(isBoxKnown_, true)) boss.LoadBoxInfo(nullptr);
    if (!isShown) return;
    // One time value serves both texts; isOpen decides whether it's announced as the time to the
    // end or to the start.
    openLab->SetText(LanguageTool::GetText(
        isOpen ? "world_boss_main_menu_close_down_time" : "world_boss_main_menu_open_down_time",
        TimeUtility::ConvertTimeFromTimeSpan2(boss.GetOpenTime())));
}

}  // namespace lordward
