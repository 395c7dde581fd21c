/*
 * Fills and updates the player's record. The login clears it and runs the data steps, and a push
 * runs the steps for changes alone. The setters for the VIP score and the experience work out the
 * level that belongs to the new value and announce it when it changes. CalculateRetained reads the
 * creation time and GpId, so it needs a filled record.
 */
#include "player/player_info.h"

#include "engine/core/guard.h"
#include "foundation/make_manager.h"
#include "foundation/ordo_coroutine.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/time_utility.h"
#include "net/game_manager.h"
#include "net/session_manager.h"
#include "player/data_steps.h"
#include "player/player_manager.h"
#include "publishing/stat_manager.h"
#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {

template class ISingletonManager<PlayerInfo>;

namespace {

// Waits a frame, so that the window comes after the greeting windows that are added in this frame.
Routine DelayTip(GotoFucManager::Action action) {
    co_await NextFrame();
    GotoFucManager::Instance().EnqueueFunc(std::move(action));
}

}  // namespace

void PlayerInfo::Clear() {
    Level = 0;
    CreatedTime = 0;
    onlineTime = 0;
    // With -1 here, the first score after a login counts as a change even if it is 0, and the
    // listeners hear of the level.
    vipLevel_ = -1;
    vipScore_ = -1;
    GpId.clear();
    Name.clear();
    battleSword = 0;
    headRed.clear();
}

void PlayerInfo::NetLoadInfo(const JsonValue& userJson) {
    Clear();
    TakeDataAtLogin(userJson);
}

void PlayerInfo::PlayerInfoAdd(const JsonValue& push) { TakeChangedData(push.Get("data")); }

void PlayerInfo::SetVipScore(int score) {
    if (score == vipScore_) return;
    // Stored before the level is set, so that listeners to the level already read the new score.
    vipScore_ = score;
    SetVipLevel(PlayerManager::Instance().GetPlayerVipLvByScore(score));
    PlayerManager::Instance().CheckVipGiftBuy();
}

void PlayerInfo::SetVipLevel(int level) {
    if (level == vipLevel_) return;
    vipLevel_ = level;
    VipLevelChangeDel(level);
}

void PlayerInfo::UpdateExp(std::int64_t totalNum) {
    const int oldLevel = Level;
    Exp = totalNum;
    Level = PlayerManager::Instance().GetPlayerLevel();
    // A rise over several levels is announced once: from 9 to 11, listeners get 11 and 9. An equal
    // or lower level is taken silently.
    if (oldLevel >= Level) return;

    QZMsgDispatcher::FireMsg(SceneEvent::ON_PLAYER_LEVEL_CHANGE, {Level, oldLevel});
    // The old level is copied, but Level is read when this runs, so a delayed window shows the
    // level of that moment.
    const auto show = [this, oldLevel] { LevelUpDel(Level, oldLevel); };
    if (IsDelay) {
        OrdoCoroutine::DispatchService(DelayTip(show));
    } else {
        // A listener that fails must not keep the level-up from being reported below.
        Guard("level-up", show);
    }
    StatManager::GetInstance().OnStat(StatType::RoleLevelUp);
}

void PlayerInfo::CalculateRetained() {
    const std::int64_t firstDay = TimeUtility::GetSomeDayUnix(CreatedTime);
    // Whole days since firstDay, so 1 is the second day and 6 the seventh. The marks are kept by
    // GpId, so each player on a device is reported separately.
    const std::int64_t age = (GameManager::Instance().GetCurrentTime() - firstDay) / TimeUtility::day;
    SessionManager& session = SessionManager::GetInstance();
    if (age == 1 && session.GetD2Dot(GpId) == 0) {
        StatManager::GetInstance().OnStat(StatType::D2);
        session.SetD2Dot(GpId, 1);
    }
    if (age == 6 && session.GetD7Dot(GpId) == 0) {
        StatManager::GetInstance().OnStat(StatType::D7);
        session.SetD7Dot(GpId, 1);
    }
}

}  // namespace lordward
