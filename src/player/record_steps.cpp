/*
 * Lists how the plain fields of the player's record are taken from JSON. Each step holds a
 * condition for a login, one for a push, the key, and a function that writes the value into
 * PlayerInfo or PlayerManager. Simple fields share small templates, while fields that fire events
 * or depend on others have functions of their own. The steps are meant to run from top to bottom,
 * because some need what an earlier one has stored.
 */
#include <cstdint>

#include "foundation/entries.h"
#include "foundation/json_utility.h"
#include "foundation/player_text.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/time_utility.h"
#include "net/game_manager.h"
#include "player/data_steps.h"
#include "player/player_info.h"
#include "player/player_manager.h"

namespace lordward {
namespace {

using In = DataStep::In;

PlayerInfo& Player() { return PlayerInfo::Instance(); }

// The member is a template argument, so each use is a plain function without captures, whose
// address can stand in the constexpr table.
template <auto Member>
void TakeInt(In in) {
    Player().*Member = in.value.GetInt();
}
template <auto Member>
void TakeLong(In in) {
    Player().*Member = in.value.GetLong();
}
template <auto Member>
void TakeInts(In in) {
    JsonUtility::CopyJsonToIntList(in.value, Player().*Member);
}

template <auto Member>
void TakeString(In in) {
    Player().*Member = in.value.GetString();
}

void TakeBoughtItems(In in) {
    // The list in a push is complete and replaces the old one. Listeners are called while it is
    // being filled: at the second of three events it holds two ids.
    Player().boughtIapInfo.clear();
    for (const JsonValue& id : in.value.GetElements()) {
        Player().boughtIapInfo.push_back(id.GetString());
        QZMsgDispatcher::FireMsg(SceneEvent::BOUGHT_ITEM);
    }
}

void TakeStore(In in) {
    // Goods that the new list doesn't name lose their count.
    Player().mallStoreInfo.clear();
    ForEachEntry(in.value, [&](const JsonValue& good) {
        Player().UpdateStoreBuyedNum(good.Get("goodId").GetInt(), good.Get("boughtCount").GetInt());
    });
}

void TakeStaminaGifts(In in) {
    Player().PhyPowerTimeInfo.clear();
    ForEachEntry(in.value, [](const JsonValue& gift) {
        Player().PhyPowerTimeInfo.push_back(
            {gift.Get("id").GetInt(), gift.Get("begin").GetInt(), gift.Get("end").GetInt()});
    });
}

void TakeRecoverTime(In in) {
    const JsonValue stamina = in.value.Get("10010");
    // Without an entry for stamina the earlier time stays, instead of becoming 0.
    if (!stamina.IsNull()) Player().nextRecoverPpTime = stamina.GetLong();
}

// The hours of stamina gifts that the login brings are today's; they are moved on to the new day.
void TakeResetTime(In in) {
    Player().nextResetTime = in.value.GetLong();
    for (auto& gift : Player().PhyPowerTimeInfo) {
        // A gift that begins at the reset or later already belongs to the new day; the division
        // below relies on a positive distance.
        if (Player().nextResetTime <= gift.begin) continue;
        // The 1 keeps a distance of exactly one day from counting, so a gift ends up beginning
        // before the reset by at most a day. For a begin of 1000 and a reset at 260201 this is
        // 259200 / 86400 = 3 days, which gives 260200.
        const std::int64_t days = (Player().nextResetTime - gift.begin - 1) / TimeUtility::day;
        gift.begin += days * TimeUtility::day;
        // Moved by the same days as the begin, so the gift keeps its length.
        gift.end += days * TimeUtility::day;
    }
    GameManager::Instance().StartRefreshTime();
}

// Only adds records and clears none, so a push may name just the new levels. At a login this step
// never runs, as PlayerManager::Load takes the records then.
void TakeVipGifts(In in) {
    ForEachEntry(in.value, [&](const JsonValue& level) {
        PlayerManager::Instance().AddVipLevelRewardRecord(level.GetInt());
    });
}

}  // namespace

std::span<const DataStep> RecordSteps() {
    using enum DataStep::When;
    using P = PlayerInfo;
    // Static, so the returned span stays valid. The first condition is for a login, the second for
    // a push: always runs even without the key, present also takes null, and notNull skips it.
    // Keep exp above the step that works out Level, which reads it, and nextResetTime above
    // physicPowerTimeInfo, or the gifts of a login would be moved although they are already
    // today's. Two steps share boughtIapInfo, so that a login fills the list without firing
    // events.
    static constexpr DataStep steps[] = {
        {always, present, "isRecvBeginReward", &TakeInt<&P::isRecvBeginReward>},
        {always, present, "endlessCardRedPoint", &TakeInt<&P::firstGetBuffCard>},
        {always, never, "inviteCode", &TakeString<&P::inviteCode>},
        {always, never, "gpId", &TakeString<&P::GpId>},
        {always, notNull, "name", [](In in) { Player().Name = PlayerText(in.value); }},
        {always, never, "areaId", &TakeInt<&P::AreaId>},
        {always, notNull, "icon", &TakeInt<&P::Icon>},
        {always, present, "iconFrame", &TakeInt<&P::HeadFrame>},
        {always, notNull, "moneyTotal", &TakeLong<&P::MoneyTotal>},
        {always, never, "exp", &TakeLong<&P::Exp>},
        {always, never, "", [](In) { Player().Level = PlayerManager::Instance().GetPlayerLevel(); }},
        {always, notNull, "vipScore", [](In in) { Player().SetVipScore(in.value.GetInt()); }},
        {always, present, "dailyVipScore", &TakeInt<&P::dailyVipScore>},
        {always, present, "continueLoginCount", &TakeInt<&P::continueLoginCount>},
        {always, never, "battleSword", &TakeLong<&P::battleSword>},
        {always, never, "currentTeamRoomId", &TakeString<&P::currRoomId>},
        {always, notNull, "dailyBuyPpCount", &TakeInt<&P::dailyBuyPpCount>},
        {always, present, "societyDonationCount", &TakeInt<&P::SocietyDonationCount>},
        {always, present, "buyCoinCount", &TakeInt<&P::buyCoinCount>},
        {always, never, "serverPublishTime", &TakeLong<&P::serverPublishTime>},
        {always, never, "createdAt", &TakeLong<&P::CreatedTime>},
        {always, present, "achieveWeekEndTime", &TakeLong<&P::achieveWeekEndTime>},
        {always, notNull, "onlineTime", &TakeLong<&P::onlineTime>},
        {always, notNull, "nextChatSpeakTime", &TakeLong<&P::nextChatSpeakTime>},
        {notNull, never, "autoRecoverProp", &TakeRecoverTime},
        {notNull, notNull, "nextResetTime", &TakeResetTime},
        {present, present, "unlockIconFrames", &TakeInts<&P::unlockIconFrameList>},
        {present, present, "iconFrameTime", [](In in) { Player().iconFrameTime = in.value; }},
        {always, never, "boughtIapInfo",
         [](In in) { JsonUtility::CopyJsonToStrList(in.value, Player().boughtIapInfo); }},
        {never, notNull, "boughtIapInfo", &TakeBoughtItems},
        {always, notNull, "mallStoreInfo", &TakeStore},
        {notNull, notNull, "onlineRevRecord", &TakeInts<&P::onlineRevRecord>},
        {present, present, "physicPowerRecord", &TakeInts<&P::physicPowerTimeRecord>},
        {present, present, "trialStoryUsedHero", &TakeInts<&P::trialStoryUsedHeroList>},
        {present, never, "physicPowerTimeInfo", &TakeStaminaGifts},
        {never, present, "vipLevelRewardRecord", &TakeVipGifts},
    };
    return steps;
}

}  // namespace lordward
