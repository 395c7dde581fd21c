/*
 * Spreads a message of player data over the game's managers. UpdateSteps returns a table in which
 * each row names a condition, a key and a function, and the function writes the value into
 * PlayerInfo or hands it to the manager concerned. Simple numbers go through the small templates,
 * short calls are lambdas in the table, and the named functions above it do the work that takes
 * several steps, such as clearing old entries or firing events. The functions keep no state of
 * their own, as everything ends up in the shared instances.
 */
#include "activities/activity_manager.h"
#include "activities/task_manager.h"
#include "arena/arena/arena_manager.h"
#include "arena/score/score_arena_manager.h"
#include "arena/team/team_chapter_manager.h"
#include "bosses/wild/wild_boss_manager.h"
#include "bosses/world/world_boss_manager.h"
#include "campaign/chaos/chaos_story_manager.h"
#include "campaign/checkpoint/random_checkpoint_manager.h"
#include "campaign/hero_trial/hero_trial_manager.h"
#include "campaign/magic_tower/magic_tower_manager.h"
#include "campaign/story/story_manager.h"
#include "campaign/time_temple/camp_trial_mgr.h"
#include "campaign/trial_land/trial_land_manager.h"
#include "foundation/entries.h"
#include "foundation/json_utility.h"
#include "foundation/player_text.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/text_format.h"
#include "foundation/time_utility.h"
#include "guild/mine/mine_manager.h"
#include "guild/society_manager.h"
#include "heroes/hero_manager.h"
#include "heroes/lord_power_manager.h"
#include "items/knapsack_manager.h"
#include "items/knapsack_type.h"
#include "net/game_manager.h"
#include "player/data_steps.h"
#include "player/player_info.h"
#include "player/player_manager.h"
#include "powers/atlases/star_atlas_mgr.h"
#include "publishing/hall/qq_game_blue_gift_mgr.h"
#include "publishing/other_sdk_mgr.h"
#include "publishing/videos/gg_mgr.h"
#include "shop/pandora/pandora_box_data_mgr.h"
#include "shop/recharge/recharge_manager.h"
#include "shop/shop_manager.h"
#include "shop/stamina/player_power_rep_manager.h"
#include "shop/summon/call_altar_manager.h"
#include "social/chat_manager.h"
#include "social/rank_manager.h"

namespace lordward {

namespace {

using In = DataStep::In;

// Gives a reference to the shared instance, so the assignments below change the player's data
// itself.
PlayerInfo& Player() { return PlayerInfo::Instance(); }

// The field is a template argument, not a function argument, so every instance has the plain
// signature that the table needs. TakeInt<&P::Icon>, for example, writes the value to
// Player().Icon.
template <auto Member>
void TakeInt(In in) {
    Player().*Member = in.value.GetInt();
}
// The same for fields that are read as long values, such as times and totals of money.
template <auto Member>
void TakeLong(In in) {
    Player().*Member = in.value.GetLong();
}
// The same for lists of numbers, which are copied into the field.
template <auto Member>
void TakeInts(In in) {
    JsonUtility::CopyJsonToIntList(in.value, Player().*Member);
}

// Like TakeInt, but the counter belongs to TeamChapterManager, so Count has to point to a member
// of that class.
template <auto Count>
void TakeTeamCount(In in) {
    TeamChapterManager::Instance().*Count = in.value.GetInt();
}

void TakeHeadFrame(In in) {
    Player().HeadFrame = in.value.GetInt();
    // Fired after the new frame is stored, so that a listener that reads PlayerInfo finds the new
    // one.
    QZMsgDispatcher::FireMsg(SceneEvent::ON_PLAYER_HEAD_CHANGE);
}

void TakeBoughtItems(In in) {
    // The message replaces the list. Without the clearing, ids from an earlier message would be
    // kept and repeated ones would pile up.
    Player().boughtIapInfo.clear();
    for (const JsonValue& id : in.value.GetElements()) {
        Player().boughtIapInfo.push_back(id.GetString());
        // Fired once for each id, while the list is still being filled, so a listener sees the ids
        // up to this one. An empty list fires nothing.
        QZMsgDispatcher::FireMsg(SceneEvent::BOUGHT_ITEM);
    }
}

void TakeStore(In in) {
    // Bought counts from an earlier message are dropped first, so a good that is missing from the
    // new one has no entry left over.
    Player().mallStoreInfo.clear();
    ForEachEntry(in.value, [&](const JsonValue& good) {
        Player().UpdateStoreBuyedNum(good.Get("goodId").GetInt(), good.Get("boughtCount").GetInt());
    });
}

// The hours of today's stamina gifts come with the login; they return every day.
void TakeResetTime(In in) {
    Player().nextResetTime = in.value.GetLong();
    for (auto& gift : Player().PhyPowerTimeInfo) {
        // A gift that starts at the reset or after it is left as it is.
        if (Player().nextResetTime <= gift.begin) continue;
        // Moves the gift by whole days to the last start before the reset. Counted in hours, a
        // start at 8 and a reset at 72 give (72 - 8 - 1) / 24 = 2 days, so the gift moves to 56,
        // within the 24 hours before the reset. The - 1 matters when the distance is a whole
        // number of days: a start at 0 and a reset at 48 give 1 day and not 2, which would put the
        // start on the reset itself. A repeated message with the same reset time gives 0 days and
        // changes nothing.
        const std::int64_t days = (Player().nextResetTime - gift.begin - 1) / TimeUtility::day;
        gift.begin += days * TimeUtility::day;
        // The end moves by the same number of days, so the length of the gift stays the same.
        gift.end += days * TimeUtility::day;
    }
    // Started only after nextResetTime has its new value and the gifts are moved.
    GameManager::Instance().StartRefreshTime();
}

void TakeBag(In in) {
    // The bag is loaded in full before the first event, so listeners do not meet a half-updated
    // bag.
    KnapsackManager::Instance().LoadBag(in.value);
    // The event for diamonds is fired on every bag message, whether or not diamonds are among its
    // entries.
    QZMsgDispatcher::FireMsg(KnapsackManager::ChangeEvent(KnapsackType::Diamond));
    ForEachEntry(in.value, [](const JsonValue& item) {
        // One event for each entry, by the type of the item, so a type with several entries is
        // announced several times.
        QZMsgDispatcher::FireMsg(KnapsackManager::ChangeEvent(item.Get("type").GetInt()));
    });
}

void TakeBattleSword(In in) {
    // The old value has to be saved before the next line overwrites it. With 500 stored and 620
    // received, preBattleSword becomes 500 and battleSword 620. The same value received twice
    // makes both equal.
    Player().preBattleSword = Player().battleSword;
    Player().battleSword = in.value.GetLong();
    QZMsgDispatcher::FireMsg(SceneEvent::ON_PLAYER_SWORD_CHANGE, {Player().battleSword});
}

// Adds to the recorded levels and clears nothing here, unlike TakeBoughtItems and TakeStore.
void TakeVipGifts(In in) {
    ForEachEntry(in.value, [&](const JsonValue& level) {
        PlayerManager::Instance().AddVipLevelRewardRecord(level.GetInt());
    });
}

void TakeAchievements(In in) {
    for (const JsonValue& id : in.value.GetElements()) {
        TaskManager::Instance().AddAchieveTaskGetedRewards(id.GetInt());
    }
    // The red point is worked out once, after all the ids are recorded, so it does not rest on a
    // part of them. An empty list still refreshes it.
    TaskManager::Instance().UpdataAchieveRed();
}

void TakeAchievementBoxes(In in) {
    for (const JsonValue& id : in.value.GetElements()) {
        TaskManager::Instance().AddAchieveBoxGetedRewards(id.GetInt());
    }
    // As for the achievements themselves, the refresh waits until every box is recorded.
    TaskManager::Instance().UpdataAchieveBoxRed();
}

}  // namespace

std::span<const DataStep> UpdateSteps() {
    using enum DataStep::When;
    using P = PlayerInfo;
    // A row marked always has no key of its own, so its function works on in.all, the whole
    // message, or, for the daily task's red point, on no input. Functions of keyed rows mostly use
    // in.value, but some, such as those of barTaskInfo and pandoraTime, also take in.all. A key
    // may have more than one row: mainHeroInfo goes to both PlayerManager and LordPowerManager, so
    // neither row can be dropped as a duplicate. The lambdas capture nothing, which lets them
    // stand beside plain functions in a constant table.
    static constexpr DataStep steps[] = {
        {present, "endlessCardRedPoint", &TakeInt<&P::firstGetBuffCard>},
        {present, "isRecvBeginReward", &TakeInt<&P::isRecvBeginReward>},
        {present, "trialStoryUsedHero", &TakeInts<&P::trialStoryUsedHeroList>},
        {present, "physicPowerRecord", &TakeInts<&P::physicPowerTimeRecord>},
        {present, "iconFrameTime", [](In in) { Player().iconFrameTime = in.value; }},
        {present, "dailyPraiseRankInfo", [](In in) { RankManager::Instance().UpdatePraise(in.value); }},
        {present, "societyDonationCount", &TakeInt<&P::SocietyDonationCount>},
        {notNull, "name", [](In in) { Player().Name = PlayerText(in.value); }},
        {notNull, "icon", &TakeInt<&P::Icon>},
        {present, "iconFrame", &TakeHeadFrame},
        {notNull, "boughtIapInfo", &TakeBoughtItems},
        {notNull, "onlineRevRecord", &TakeInts<&P::onlineRevRecord>},
        {notNull, "onlineTime", &TakeLong<&P::onlineTime>},
        {notNull, "nextChatSpeakTime", &TakeLong<&P::nextChatSpeakTime>},
        {notNull, "mallStoreInfo", &TakeStore},
        {notNull, "vipScore", [](In in) { Player().SetVipScore(in.value.GetInt()); }},
        {notNull, "moneyTotal", &TakeLong<&P::MoneyTotal>},
        {notNull, "chapterFightInfo",
         [](In in) { StoryManager::Instance().ResetElitesStoryCount(in.value); }},
        {notNull, "mainlineInfo", [](In in) { TaskManager::Instance().UpdateMainLineTaskId(in.value); }},
        {present, "achieveTaskIds", &TakeAchievements},
        {present, "achieveBoxIds", &TakeAchievementBoxes},
        {always, "", [](In in) { CallAltarManager::Instance().InitCallAltarInfo(in.all); }},
        {always, "", [](In in) { TaskManager::Instance().UpdateDailyTask(in.all); }},
        {always, "", [](In in) { RandomCheckpointManager::Instance().LoadJson(in.all); }},
        {always, "", [](In in) { PlayerManager::Instance().SetDilyArenabattleCount(in.all); }},
        {always, "", [](In in) { PlayerManager::Instance().SetRedPointInfo(in.all); }},
        {always, "", [](In in) { HeroTrialManager::Instance().LoadHeroInfo(in.all); }},
        {present, "desireInfo", [](In in) { PlayerManager::Instance().SetDesireInfo(in.value); }},
        {notNull, "mainHeroInfo", [](In in) { PlayerManager::Instance().LoadMainHero(in.value); }},
        {present, "barTaskInfo", [](In in) { PlayerManager::Instance().LoadBarTask(in.all); }},
        {notNull, "talentInfo", [](In in) { PlayerManager::Instance().LoadMainHeroTalent(in.value); }},
        {notNull, "barTaskRefreshedCount",
         [](In in) { PlayerManager::Instance().LoadBarTaskRefreshCount(in.all); }},
        {notNull, "nextResetTime", &TakeResetTime},
        {notNull, "societyId", [](In in) { SocietyManager::Instance().LoadSociety(in.value); }},
        {always, "", [](In in) { SocietyManager::Instance().LoadSocietyKey(in.all); }},
        {notNull, "dailyBuyPpCount", &TakeInt<&P::dailyBuyPpCount>},
        {always, "", [](In in) { ShopManager::Instance().LoadStoreDatas(in.all); }},
        {notNull, "bagInfo", &TakeBag},
        {notNull, "battleSword", &TakeBattleSword},
        {present, "vipLevelRewardRecord", &TakeVipGifts},
        {present, "dailyVipScore", &TakeInt<&P::dailyVipScore>},
        {present, "continueLoginCount", &TakeInt<&P::continueLoginCount>},
        {present, "starBuffInfo", [](In in) { ArenaManager::Instance().UpdateStarBuff(in.value); }},
        {present, "starBuffShareTime",
         [](In in) { ArenaManager::Instance().SetLastShareTime(in.value.GetLong()); }},
        {present, "arenaDailyBattleReward",
         [](In in) { ArenaManager::Instance().SetArenaDailyBattleReward(in.value); }},
        {present, "currentArenaRank", [](In in) { ArenaManager::Instance().SetMyArenaRank(in.value); }},
        {present, "arenaRankDecRedPoint",
         [](In in) { ArenaManager::Instance().SetArenaRankDecRedPoint(in.value); }},
        {present, "arenaHistoryRankRushReward",
         [](In in) { ArenaManager::Instance().SetArenaHistoryRankRushReward(in.value); }},
        {present, "arenaHistoryRankReward",
         [](In in) { ArenaManager::Instance().SetArenaHistoryRankReward(in.value); }},
        {present, "magicTowerInfo",
         [](In in) { MagicTowerManager::Instance().UpdataMagicTowerInfos(in.value); }},
        {present, "magicTowerResetCount",
         [](In in) { MagicTowerManager::Instance().UpdataMagicTowerResetCount(in.value); }},
        {always, "", [](In in) { ActivityManager::Instance().UpdateInfo(in.all); }},
        {present, "achieveWeekEndTime", &TakeLong<&P::achieveWeekEndTime>},
        {present, "buyCoinCount", &TakeInt<&P::buyCoinCount>},
        {present, "monthCardInfo", [](In in) { RechargeManager::Instance().InitMonthCardInfo(in.value); }},
        {present, "lifeLongCardInfo", [](In in) { RechargeManager::Instance().InitLifeCardInfo(in.value); }},
        {present, "currentTeamRoomId",
         [](In in) {
             // LoadTeamInfo takes no argument, so the id is stored first. In the other order it
             // would run while PlayerInfo still holds the earlier room.
             Player().currRoomId = in.value.GetString();
             TeamChapterManager::Instance().LoadTeamInfo();
         }},
        {present, "teamChapterAwardCountInfo",
         [](In in) { TeamChapterManager::Instance().SetTeamChapterAwardCountInfo(in.value); }},
        {present, "battleFormationInfo",
         [](In in) { TeamChapterManager::Instance().SetTeamBattleFormationInfo(in.value); }},
        {present, "trialStoryCount", [](In in) { TrialLandManager::Instance().UpdateStoryCount(in.value); }},
        {present, "trialStoryStar", [](In in) { TrialLandManager::Instance().LoadTrialInfo(in.value); }},
        {present, "worldBoss", [](In in) { WorldBossManager::Instance().SetWorldBossInfo(in.value); }},
        {present, "arena3v3BattleCount", &TakeTeamCount<&TeamChapterManager::TeamArena3V3BattleCount>},
        {present, "arena5v5BattleCount", &TakeTeamCount<&TeamChapterManager::TeamArena5V5BattleCount>},
        {present, "arena3v3BuyCount", &TakeTeamCount<&TeamChapterManager::TeamArena3V3BoughtCount>},
        {present, "arena5v5BuyCount", &TakeTeamCount<&TeamChapterManager::TeamArena5V5BoughtCount>},
        {present, "luxuryGiftInfo",
         [](In in) { PlayerManager::Instance().UpdatePayEventInfo(in.value, PayEvent::FIRST_RECHARGE); }},
        {present, "superGiftInfo",
         [](In in) { PlayerManager::Instance().UpdatePayEventInfo(in.value, PayEvent::ADD_RECHARGE); }},
        {present, "nextDanmuChatSpeakTime",
         [](In in) { ChatManager::Instance().nextDanmuChatSpeakTime = in.value.GetLong(); }},
        {present, "chargingStation",
         [](In in) { PlayerPowerRepManager::Instance().UpdatePowerInfo(in.value); }},
        {present, "wildBoss", [](In in) { WildBossManager::Instance().LoadInfo(in.value); }},
        {present, "scoreMatchHistoryTopScore",
         [](In in) { ScoreArenaManager::Instance().MyHighestScore = in.value.GetLong(); }},
        {present, "unlockIconFrames", [](In in) { Player().LoadIconFrameUnluck(in.all); }},
        {present, "mainHeroInfo", [](In in) { LordPowerManager::Instance().LordPowerInfo(in.value); }},
        {present, "chaoticDailyCountInfo",
         [](In in) { ChaosStoryManager::Instance().LoadChaosFightCount(in.value); }},
        {present, "pandoraTime", [](In in) { PandoraBoxDataMgr::Instance().Load(in.all); }},
        {present, "accountRewardInfo", [](In in) { OtherSDKMgr::Instance().UpdateAccount(in.all); }},
        {always, "", [](In in) { StarAtlasMgr::Instance().UpdateHeroStarAtlas(in.all); }},
        {always, "", [](In in) { CampTrialMgr::Instance().Load(in.all); }},
        {always, "", [](In in) { GGMgr::Instance().Load(in.all); }},
        {always, "", [](In in) { QQGameBlueGiftMgr::Instance().UpdateBlueInfo(in.all); }},
        {always, "", [](In) { TaskManager::Instance().UpdataDailyTaskRed(); }},
        {present, "mineOccupyCount", [](In in) { MineManager::Instance().OccupyCount = in.value.GetInt(); }},
        {present, "minePlunderCount", [](In in) { MineManager::Instance().RobCount = in.value.GetInt(); }},
    };
    // The span only points at the table. This is valid after the return because steps is static
    // and lives as long as the program.
    return steps;
}

}  // namespace lordward
