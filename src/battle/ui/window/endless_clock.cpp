/*
 * Counts the time of a fight down frame by frame and shows it beside the number of monsters and
 * their limit. The time comes from the config, stands still until the battle has started, and ends
 * the battle once it is below zero.
 */
#include "battle/ui/window/endless_clock.h"

#include "battle/battle_manager.h"
#include "battle/map/game_mgr.h"
#include "battle/ui/modes/mode_view.h"
#include "config/global_config.h"
#include "engine/core/time.h"
#include "foundation/text_format.h"

namespace lordward {

REGISTER_COMPONENT(EndlessClock);

std::string EndlessClock::GetCountDownText(float seconds) {
    const int whole = int(seconds);
    // Minutes don't turn into hours: 3700 seconds give "61:40".
    return FormatText("{0:D2}:{1:D2}", whole / 60, whole % 60);
}

void EndlessClock::OnStart() {
    countDownTime_ = float(GlobalConfig::Instance().endlessActionTime);
    endlessWaveLab->SetText(ModeView::Current().Title());
    endlessCountDownLab->SetText(GetCountDownText(countDownTime_));
    SetEndlessCurWaveIndex(GameMgr::Instance()->curMonsterCount);
}

void EndlessClock::SetEndlessCurWaveIndex(int monsters) {
    const int most = GlobalConfig::Instance().endlessCloisterMonsterCountLimit;
    curWaveLab->SetText(FormatText("{0}/{1}", monsters, most));
}

void EndlessClock::OnFrame() {
    const BattleManager& battle = BattleManager::Instance();
    if (!battle.gameStart) return;
    // Tested before the subtraction, so the end is sent one frame after the time fell below zero.
    if (countDownTime_ < 0) return battle.agentManager->SendBattleEnd();
    countDownTime_ -= Time::Delta();
    intervalTime_ -= Time::Delta();
    if (intervalTime_ > 0) return;
    // Adding keeps a frame's overshoot: from -0.02, the next change is due in 0.98 seconds.
    intervalTime_ += 1;
    endlessCountDownLab->SetText(GetCountDownText(std::max(0.0f, countDownTime_)));
}

}  // namespace lordward
