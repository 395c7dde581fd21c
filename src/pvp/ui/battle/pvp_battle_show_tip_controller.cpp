/*
 * Shows a tip for a won round: both players' heads and names, the loser in grey, and a text and
 * ground for the winner's number of wins. Both players are looked up in the battle info by camp
 * and index. Each tip starts a routine that hides it after a second unless a newer one has come.
 */
#include "pvp/ui/battle/pvp_battle_show_tip_controller.h"

#include <array>

#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "pvp/pvp_battle_log_manager.h"
#include "pvp/ui/play_look.h"

namespace lordward {

REGISTER_COMPONENT(PvpBattleShowTipController);

namespace {

constexpr std::array killKeys{"kill_one", "kill_two", "kill_three", "kill_four", "kill_five"};

const PvpBattleCampPlayerInfo& PlayerOf(const PvpRoundFrameAction::Tip& tip) {
    return PvpBattleLogManager::Instance()
        .GetPvpBattleInfo()
        .Camp(tip.campType)
        .playerList.at(std::size_t(tip.teamIndex));
}

}  // namespace

void PvpBattleShowTipController::Init(const PvpRoundFrameAction::Tip& winner,
                                      const PvpRoundFrameAction::Tip& loser) {
    const PvpBattleCampPlayerInfo& killer = PlayerOf(winner);
    const PvpBattleCampPlayerInfo& fallen = PlayerOf(loser);
    killerHead->Init(HeadOf(killer), killer.iconFrame, 0, false);
    killerNameLab->SetText(NameOf(killer));
    beKillerHead->Init(HeadOf(fallen), fallen.iconFrame, 0, false);
    beKillerHead->SetGrayIcon();
    beKillerNameLab->SetText(NameOf(fallen));
    beKillerStateLab->SetText(LanguageTool::GetText("in_dead"));

    // One win gives index 0 and "kill_one". Six give index 5, past the end, and so
    // "kill_over_five"; the sprite's number stops at 5.
    const auto kills = std::size_t(winner.killNum - 1);
    killNumLab->SetText(LanguageTool::GetText(kills < killKeys.size() ? killKeys[kills] : "kill_over_five"));
    bgSpr->SetSprite(FormatText("zd_jisha_{0}", std::clamp(winner.killNum, 1, int(killKeys.size()))));

    Owner()->SetActive(true);
    StartRoutine(HideLater());
}

// Another tip may have come meanwhile.
Routine PvpBattleShowTipController::HideLater() {
    // If a second tip comes after half a second, the first routine wakes to find 2 instead of its
    // 1 and leaves the tip alone. The second hides it a full second after its own start.
    const int mine = ++shown_;
    co_await Seconds(1);
    if (mine == shown_) Owner()->SetActive(false);
}

}  // namespace lordward
