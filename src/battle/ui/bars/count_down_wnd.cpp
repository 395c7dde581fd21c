/*
 * Takes one off the time at each timer tick once the fight runs, and at zero calls back and
 * returns the window to its pool.
 */
#include "battle/ui/bars/count_down_wnd.h"

#include "battle/battle_manager.h"
#include "foundation/clock_timer.h"
#include "foundation/text_format.h"
#include "ui/pools/entity_mgr.h"

namespace lordward {

REGISTER_COMPONENT(CountDownWnd);
REGISTER_COMPONENT(ContentWnd);

void CountDownWnd::Init(int seconds, SystemDelegate::VoidDelegate callBack) {
    time_ = seconds;
    callBack_ = std::move(callBack);
    ClockTimer::AddFixed(Owner(), Bind<&CountDownWnd::CountDown>(this), 0, 1);
}

void CountDownWnd::CountDown() {
    constexpr int hurry = 10;
    if (!BattleManager::Instance().GameStart()) return;
    --time_;
    countDownLab->SetText(FormatText("{0}s", time_));
    // 11 is still white, 10 is already red.
    countDownLab->SetColor(time_ > hurry ? kWhite : Rgb(0xff6a5c));
    if (time_ > 0) return;
    // The timer goes first, so that no later tick counts on in a pooled window.
    ClockTimer::Remove(Owner(), Bind<&CountDownWnd::CountDown>(this));
    callBack_();
    EntityMgr::ReclaimObject(ConstantPrefab::CountDownWnd, Owner());
}

}  // namespace lordward
