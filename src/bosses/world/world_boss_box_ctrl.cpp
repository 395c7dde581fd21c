/*
 * Runs the world boss's box while it can be opened: the time left, the number of openings left and
 * a log of what players found. Showing the panel fills it at once and starts two timers, one for
 * the clock and one for the log; hiding it cancels both. The count and the times live in
 * WorldBossManager, and the end of the box is reported through onOver.
 */
#include "bosses/world/world_boss_box_ctrl.h"

#include "bosses/world/world_boss_manager.h"
#include "config/language_tool.h"
#include "foundation/entries.h"
#include "foundation/player_text.h"
#include "net/ask.h"
#include "net/codes/bosses.h"
#include "net/net_receive_manager.h"
#include "ui/display/item_texts.h"

namespace lordward {

REGISTER_COMPONENT(WorldBossBoxCtrl);

namespace {

WorldBossManager& Boss() { return WorldBossManager::Instance(); }

std::string TextOf(const JsonValue& opening) {
    const auto rewards = ReadRewards(opening.Get("rewardInfo"));
    // Only the first reward is named; an opening without rewards falls back to an empty Reward, so
    // the element access can't run past the end.
    const Reward first = rewards.empty() ? Reward() : rewards[0];
    return LanguageTool::GetText("world_boss_box_log_item", PlayerText(opening.Get("gpName")),
                                 Coded{GameUtil::GetItemNameHasColor(first.type)}, first.num);
}

}  // namespace

void WorldBossBoxCtrl::OnCreate() { BindClick(openBtn, Bind<&WorldBossBoxCtrl::OnOpen>(this)); }

void WorldBossBoxCtrl::OnShow() {
    ShowCount();
    Tick();
    LoadLog();
    CallLater(Bind<&WorldBossBoxCtrl::Tick>(this), 1, 1);
    CallLater(Bind<&WorldBossBoxCtrl::LoadLog>(this), 3, 3);
}

void WorldBossBoxCtrl::Tick() {
    timeLab->SetText(Boss().GetBossBoxTime());
    // The panel doesn't hide itself: the controller binds onOver to its ShowBox, which switches
    // the box off.
    if (!Boss().IsBossBoxTime()) onOver();
}

void WorldBossBoxCtrl::ShowCount() {
    countLab->SetText(std::to_string(Boss().availbaleCount));
    openBtn->SetActive(Boss().availbaleCount > 0);
    greyOpenBtn->SetActive(Boss().availbaleCount < 1);
}

void WorldBossBoxCtrl::OnOpen() {
    // Checked again at the click, since the time may have run out after the button was drawn.
    if (!Boss().IsBossBoxTime() || Boss().availbaleCount < 1) return;
    Ask(NetProtocol::WORLD_BOSS_BOX_OPEN, {}, Bind<&WorldBossBoxCtrl::OnOpened>(this));
}

void WorldBossBoxCtrl::OnOpened() {
    ShowCount();
    // Loads the log right away, so the player's own find needn't wait for the three-second timer.
    LoadLog();
}

void WorldBossBoxCtrl::LoadLog() {
    Ask(NetProtocol::WORLD_BOSS_BOX_LOG, {}, Bind<&WorldBossBoxCtrl::ShowLog>(this));
}

void WorldBossBoxCtrl::ShowLog(const JsonValue& reply) {
    const JsonValue entry = NetReceiveManager::ExtractCommand(NetCall::WORLD_BOSS_BOX_OPEN_LOG, reply);
    // A reply without the log leaves the old lines in place; they are removed only when new ones
    // are at hand.
    if (entry.IsNull()) return;
    logGrid->Owner()->DestroyChildren(true);
    ForEachEntry(entry.Get("data"), [this](const JsonValue& opening) {
        // logLab serves as the pattern for the lines; a copy is switched on explicitly in case the
        // pattern itself is hidden.
        SceneObject* row = logLab->Owner()->Copy(logGrid->Owner());
        row->SetActive(true);
        row->Get<Label>()->SetText(TextOf(opening));
    });
    // The grid is laid out once, after all lines are in it.
    logGrid->Reposition();
}

}  // namespace lordward
