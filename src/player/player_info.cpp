#include "player/player_info.h"

#include "engine/core/guard.h"
#include "foundation/entries.h"
#include "foundation/json_utility.h"
#include "foundation/make_manager.h"
#include "foundation/ordo_coroutine.h"
#include "foundation/player_text.h"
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

void TakeInts(const JsonValue& json, std::string_view key, std::vector<int>& list) {
    if (json.HasKey(key)) JsonUtility::CopyJsonToIntList(json.Get(key), list);
}

// One odd value leaves its own field as it is.
void Take(const JsonValue& json, const char* key, int& field) {
    Guard(key, [&] { field = json.Get(key).GetInt(); });
}
void Take(const JsonValue& json, const char* key, std::int64_t& field) {
    Guard(key, [&] { field = json.Get(key).GetLong(); });
}
void Take(const JsonValue& json, const char* key, std::string& field) {
    Guard(key, [&] { field = json.Get(key).GetString(); });
}

// Behind the greeting windows that are due in this frame.
Routine DelayTip(GotoFucManager::Action action) {
    co_await NextFrame();
    GotoFucManager::Instance().EnqueueFunc(std::move(action));
}

}  // namespace

void PlayerInfo::Clear() {
    Level = 0;
    CreatedTime = 0;
    onlineTime = 0;
    vipLevel_ = -1;
    vipScore_ = -1;
    GpId.clear();
    Name.clear();
    battleSword = 0;
    headRed.clear();
}

void PlayerInfo::NetLoadInfo(const JsonValue& userJson) {
    Clear();
    LoadOwnKeys(userJson);
    Guard("times", [&] { LoadTimes(userJson); });
    Guard("records", [&] { LoadRecords(userJson); });
    TakeSteps(LoginSteps(), userJson);
}

void PlayerInfo::LoadOwnKeys(const JsonValue& json) {
    Take(json, "isRecvBeginReward", isRecvBeginReward);
    Take(json, "endlessCardRedPoint", firstGetBuffCard);
    Take(json, "inviteCode", inviteCode);
    Take(json, "gpId", GpId);
    Guard("name", [&] { Name = PlayerText(json.Get("name")); });
    Take(json, "areaId", AreaId);
    Take(json, "icon", Icon);
    Take(json, "iconFrame", HeadFrame);
    Take(json, "moneyTotal", MoneyTotal);
    Take(json, "exp", Exp);
    Level = PlayerManager::Instance().GetPlayerLevel();
    int vipScore = 0;
    Take(json, "vipScore", vipScore);
    SetVipScore(vipScore);
    Take(json, "dailyVipScore", dailyVipScore);
    Take(json, "continueLoginCount", continueLoginCount);
    Take(json, "battleSword", battleSword);
    Take(json, "currentTeamRoomId", currRoomId);
    Take(json, "dailyBuyPpCount", dailyBuyPpCount);
    Take(json, "societyDonationCount", SocietyDonationCount);
    Take(json, "buyCoinCount", buyCoinCount);
}

void PlayerInfo::LoadTimes(const JsonValue& json) {
    Take(json, "serverPublishTime", serverPublishTime);
    Take(json, "createdAt", CreatedTime);
    Take(json, "achieveWeekEndTime", achieveWeekEndTime);
    Guard("onlineTime", [&] { onlineTime = json.Get("onlineTime").GetLong(); });
    Take(json, "nextChatSpeakTime", nextChatSpeakTime);
    const JsonValue recoverTime = json.Get("autoRecoverProp").Get("10010");
    if (!recoverTime.IsNull()) nextRecoverPpTime = recoverTime.GetLong();
    const JsonValue resetTime = json.Get("nextResetTime");
    if (resetTime.IsNull()) return;
    nextResetTime = resetTime.GetLong();
    GameManager::Instance().StartRefreshTime();
}

void PlayerInfo::LoadRecords(const JsonValue& json) {
    LoadIconFrameUnluck(json);
    if (json.HasKey("iconFrameTime")) iconFrameTime = json.Get("iconFrameTime");
    JsonUtility::CopyJsonToStrList(json.Get("boughtIapInfo"), boughtIapInfo);
    mallStoreInfo.clear();
    ForEachEntry(json.Get("mallStoreInfo"), [&](const JsonValue& good) {
        UpdateStoreBuyedNum(good.Get("goodId").GetInt(), good.Get("boughtCount").GetInt());
    });
    if (!json.Get("onlineRevRecord").IsNull()) TakeInts(json, "onlineRevRecord", onlineRevRecord);
    TakeInts(json, "physicPowerRecord", physicPowerTimeRecord);
    TakeInts(json, "trialStoryUsedHero", trialStoryUsedHeroList);
    if (!json.HasKey("physicPowerTimeInfo")) return;
    PhyPowerTimeInfo.clear();
    ForEachEntry(json.Get("physicPowerTimeInfo"), [&](const JsonValue& gift) {
        PhyPowerTimeInfo.push_back(
            {gift.Get("id").GetInt(), gift.Get("begin").GetInt(), gift.Get("end").GetInt()});
    });
}

void PlayerInfo::LoadIconFrameUnluck(const JsonValue& json) {
    TakeInts(json, "unlockIconFrames", unlockIconFrameList);
}

void PlayerInfo::PlayerInfoAdd(const JsonValue& push) { TakeSteps(UpdateSteps(), push.Get("data")); }

void PlayerInfo::SetVipScore(int score) {
    if (score == vipScore_) return;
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
    if (oldLevel >= Level) return;

    QZMsgDispatcher::FireMsg(SceneEvent::ON_PLAYER_LEVEL_CHANGE, {Level, oldLevel});
    const auto show = [this, oldLevel] { LevelUpDel(Level, oldLevel); };
    if (IsDelay) {
        OrdoCoroutine::DispatchService(DelayTip(show));
    } else {
        Guard("level-up", show);
    }
    StatManager::GetInstance().OnStat(StatType::RoleLevelUp);
}

void PlayerInfo::CalculateRetained() {
    const std::int64_t firstDay = TimeUtility::GetSomeDayUnix(CreatedTime);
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
