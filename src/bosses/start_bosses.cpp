#include "bosses/start_bosses.h"

#include "battle/ui/view_hooks.h"
#include "bosses/wild/wild_boss_kill_ctrl.h"
#include "bosses/wild/wild_boss_manager.h"
#include "bosses/world/world_boss_manager.h"
#include "bosses/world/world_boss_red_bag_ctr.h"
#include "campaign/trial_land/trial_land_manager.h"
#include "engine/ui/pending_click.h"
#include "social/news/message_top.h"
#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {

namespace {

WorldBossManager& World() { return WorldBossManager::Instance(); }
WildBossManager& Wild() { return WildBossManager::Instance(); }

// A player whose level is too low to fight the world boss gets no banner about it.
int StateOfWorldBoss() {
    enum { Away, Near, Here };
    if (!GotoFucManager::Instance().IsLevelFull(WndType::WorldBoss, false)) return Away;
    return World().IsOpenTime() ? Here : World().IsDisTime() ? Near : Away;
}

void AddBanners() {
    enum Event { WorldBoss, WildBoss };
    MessageTopManager& banners = MessageTopManager::Instance();
    banners.AddType(
        WorldBoss, [](int) { return World().GetMsgTop(); }, &StateOfWorldBoss);
    banners.AddType(WildBoss, [](int id) { return Wild().GetMsgTop(id); });
}

}  // namespace

void StartBosses() {
    AddBanners();
    // No click asks for the red bag's window, even if the news of the bag comes with the answer to a click.
    World().onNewRedBag = [] { PendingClick::GoOn(nullptr, &WorldBossRedBagCtr::Create); };
    Wild().showKilled = &WildBossKillCtrl::Create;
    TrialLandManager::AddRedDot(WndType::WorldBoss, [] { return World().ShowRed(); });
    TrialLandManager::AddRedDot(WndType::WildBossList, [] { return Wild().ShowRed(); });
    battleViewHooks.showKilledWildBoss = [] { Wild().CreateKillPanel(); };
}

}  // namespace lordward
