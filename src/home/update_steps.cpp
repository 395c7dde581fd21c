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

PlayerInfo& Player() { return PlayerInfo::Instance(); }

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

template <auto Count>
void TakeTeamCount(In in) {
    TeamChapterManager::Instance().*Count = in.value.GetInt();
}

void TakeHeadFrame(In in) {
    Player().HeadFrame = in.value.GetInt();
    QZMsgDispatcher::FireMsg(SceneEvent::ON_PLAYER_HEAD_CHANGE);
}

void TakeBoughtItems(In in) {
    Player().boughtIapInfo.clear();
    for (const JsonValue& id : in.value.GetElements()) {
        Player().boughtIapInfo.push_back(id.GetString());
        QZMsgDispatcher::FireMsg(SceneEvent::BOUGHT_ITEM);
    }
}

void TakeStore(In in) {
    Player().mallStoreInfo.clear();
    ForEachEntry(in.value, [&](const JsonValue& good) {
        Player().UpdateStoreBuyedNum(good.Get("goodId").GetInt(), good.Get("boughtCount").GetInt());
    });
}

// The hours of today's stamina gifts come with the login; they return every day.
void TakeResetTime(In in) {
    constexpr int day = 86400;
    Player().nextResetTime = in.value.GetLong();
    for (auto& gift : Player().PhyPowerTimeInfo) {
        if (Player().nextResetTime <= gift.begin) continue;
        const std::int64_t days = (Player().nextResetTime - gift.begin - 1) / day;
        gift.begin += days * day;
        gift.end += days * day;
    }
    GameManager::Instance().StartRefreshTime();
}

void TakeBag(In in) {
    KnapsackManager::Instance().LoadBag(in.value);
    QZMsgDispatcher::FireMsg(KnapsackManager::ChangeEvent(KnapsackType::Diamond));
    ForEachEntry(in.value, [](const JsonValue& item) {
        QZMsgDispatcher::FireMsg(KnapsackManager::ChangeEvent(item.Get("type").GetInt()));
    });
}

void TakeBattleSword(In in) {
    Player().preBattleSword = Player().battleSword;
    Player().battleSword = in.value.GetLong();
    QZMsgDispatcher::FireMsg(SceneEvent::ON_PLAYER_SWORD_CHANGE, {Player().battleSword});
}

void TakeVipGifts(In in) {
    ForEachEntry(in.value, [&](const JsonValue& level) {
        PlayerManager::Instance().AddVipLevelRewardRecord(level.GetInt());
    });
}

void TakeAchievements(In in) {
    for (const JsonValue& id : in.value.GetElements()) {
        TaskManager::Instance().AddAchieveTaskGetedRewards(id.GetInt());
    }
    TaskManager::Instance().UpdataAchieveRed();
}

void TakeAchievementBoxes(In in) {
    for (const JsonValue& id : in.value.GetElements()) {
        TaskManager::Instance().AddAchieveBoxGetedRewards(id.GetInt());
    }
    TaskManager::Instance().UpdataAchieveBoxRed();
}

}  // namespace

std::span<const DataStep> UpdateSteps() {
    using enum DataStep::When;
    using P = PlayerInfo;
    static constexpr DataStep steps[] = {
        {1, present, "endlessCardRedPoint", &TakeInt<&P::firstGetBuffCard>},
        {2, present, "isRecvBeginReward", &TakeInt<&P::isRecvBeginReward>},
        {3, present, "trialStoryUsedHero", &TakeInts<&P::trialStoryUsedHeroList>},
        {4, present, "physicPowerRecord", &TakeInts<&P::physicPowerTimeRecord>},
        {5, present, "iconFrameTime", [](In in) { Player().iconFrameTime = in.value; }},
        {6, present, "dailyPraiseRankInfo", [](In in) { RankManager::Instance().UpdatePraise(in.value); }},
        {7, present, "societyDonationCount", &TakeInt<&P::SocietyDonationCount>},
        {8, notNull, "name", [](In in) { Player().Name = PlayerText(in.value); }},
        {9, notNull, "icon", &TakeInt<&P::Icon>},
        {10, present, "iconFrame", &TakeHeadFrame},
        {11, notNull, "boughtIapInfo", &TakeBoughtItems},
        {12, notNull, "onlineRevRecord", &TakeInts<&P::onlineRevRecord>},
        {13, notNull, "onlineTime", &TakeLong<&P::onlineTime>},
        {14, notNull, "nextChatSpeakTime", &TakeLong<&P::nextChatSpeakTime>},
        {15, notNull, "mallStoreInfo", &TakeStore},
        {16, notNull, "vipScore", [](In in) { Player().SetVipScore(in.value.GetInt()); }},
        {17, notNull, "moneyTotal", &TakeLong<&P::MoneyTotal>},
        {18, notNull, "chapterFightInfo",
         [](In in) { StoryManager::Instance().ResetElitesStoryCount(in.value); }},
        {19, notNull, "mainlineInfo", [](In in) { TaskManager::Instance().UpdateMainLineTaskId(in.value); }},
        {20, present, "achieveTaskIds", &TakeAchievements},
        {21, present, "achieveBoxIds", &TakeAchievementBoxes},
        {25, always, "", [](In in) { CallAltarManager::Instance().InitCallAltarInfo(in.all); }},
        {26, always, "", [](In in) { TaskManager::Instance().UpdateDailyTask(in.all); }},
        {27, always, "", [](In in) { RandomCheckpointManager::Instance().LoadJson(in.all); }},
        {28, always, "", [](In in) { PlayerManager::Instance().SetDilyArenabattleCount(in.all); }},
        {29, always, "", [](In in) { PlayerManager::Instance().SetRedPointInfo(in.all); }},
        {30, always, "", [](In in) { HeroTrialManager::Instance().LoadHeroInfo(in.all); }},
        {31, present, "desireInfo", [](In in) { PlayerManager::Instance().SetDesireInfo(in.value); }},
        {32, notNull, "mainHeroInfo", [](In in) { PlayerManager::Instance().LoadMainHero(in.value); }},
        {33, present, "barTaskInfo", [](In in) { PlayerManager::Instance().LoadBarTask(in.all); }},
        {34, notNull, "talentInfo", [](In in) { PlayerManager::Instance().LoadMainHeroTalent(in.value); }},
        {35, notNull, "barTaskRefreshedCount",
         [](In in) { PlayerManager::Instance().LoadBarTaskRefreshCount(in.all); }},
        {36, notNull, "nextResetTime", &TakeResetTime},
        {37, notNull, "societyId", [](In in) { SocietyManager::Instance().LoadSociety(in.value); }},
        {38, always, "", [](In in) { SocietyManager::Instance().LoadSocietyKey(in.all); }},
        {39, notNull, "dailyBuyPpCount", &TakeInt<&P::dailyBuyPpCount>},
        {40, always, "", [](In in) { ShopManager::Instance().LoadStoreDatas(in.all); }},
        {41, present, "payInfo", [](In in) { PlayerManager::Instance().LoadPayInfo(in.all); }},
        {42, notNull, "bagInfo", &TakeBag},
        {43, notNull, "battleSword", &TakeBattleSword},
        {45, present, "vipLevelRewardRecord", &TakeVipGifts},
        {46, present, "dailyVipScore", &TakeInt<&P::dailyVipScore>},
        {47, present, "continueLoginCount", &TakeInt<&P::continueLoginCount>},
        {48, present, "starBuffInfo", [](In in) { ArenaManager::Instance().UpdateStarBuff(in.value); }},
        {49, present, "starBuffShareTime",
         [](In in) { ArenaManager::Instance().SetLastShareTime(in.value.GetLong()); }},
        {50, present, "arenaDailyBattleReward",
         [](In in) { ArenaManager::Instance().SetArenaDailyBattleReward(in.value); }},
        {51, present, "currentArenaRank", [](In in) { ArenaManager::Instance().SetMyArenaRank(in.value); }},
        {52, present, "arenaRankDecRedPoint",
         [](In in) { ArenaManager::Instance().SetArenaRankDecRedPoint(in.value); }},
        {53, present, "arenaHistoryRankRushReward",
         [](In in) { ArenaManager::Instance().SetArenaHistoryRankRushReward(in.value); }},
        {54, present, "arenaHistoryRankReward",
         [](In in) { ArenaManager::Instance().SetArenaHistoryRankReward(in.value); }},
        {55, present, "magicTowerInfo",
         [](In in) { MagicTowerManager::Instance().UpdataMagicTowerInfos(in.value); }},
        {56, present, "magicTowerResetCount",
         [](In in) { MagicTowerManager::Instance().UpdataMagicTowerResetCount(in.value); }},
        {57, always, "", [](In in) { ActivityManager::Instance().UpdateInfo(in.all); }},
        {58, present, "achieveWeekEndTime", &TakeLong<&P::achieveWeekEndTime>},
        {59, present, "buyCoinCount", &TakeInt<&P::buyCoinCount>},
        {61, present, "monthCardInfo",
         [](In in) { RechargeManager::Instance().InitMonthCardInfo(in.value); }},
        {62, present, "lifeLongCardInfo",
         [](In in) { RechargeManager::Instance().InitLifeCardInfo(in.value); }},
        {63, present, "currentTeamRoomId",
         [](In in) {
             Player().currRoomId = in.value.GetString();
             TeamChapterManager::Instance().LoadTeamInfo();
         }},
        {64, present, "teamChapterAwardCountInfo",
         [](In in) { TeamChapterManager::Instance().SetTeamChapterAwardCountInfo(in.value); }},
        {65, present, "battleFormationInfo",
         [](In in) { TeamChapterManager::Instance().SetTeamBattleFormationInfo(in.value); }},
        {66, present, "trialStoryCount",
         [](In in) { TrialLandManager::Instance().UpdateStoryCount(in.value); }},
        {67, present, "trialStoryStar", [](In in) { TrialLandManager::Instance().LoadTrialInfo(in.value); }},
        {68, present, "worldBoss", [](In in) { WorldBossManager::Instance().SetWorldBossInfo(in.value); }},
        {69, present, "arena3v3BattleCount", &TakeTeamCount<&TeamChapterManager::TeamArena3V3BattleCount>},
        {70, present, "arena5v5BattleCount", &TakeTeamCount<&TeamChapterManager::TeamArena5V5BattleCount>},
        {71, present, "arena3v3BuyCount", &TakeTeamCount<&TeamChapterManager::TeamArena3V3BoughtCount>},
        {72, present, "arena5v5BuyCount", &TakeTeamCount<&TeamChapterManager::TeamArena5V5BoughtCount>},
        {73, present, "luxuryGiftInfo",
         [](In in) { PlayerManager::Instance().UpdatePayEventInfo(in.value, PayEvent::FIRST_RECHARGE); }},
        {74, present, "superGiftInfo",
         [](In in) { PlayerManager::Instance().UpdatePayEventInfo(in.value, PayEvent::ADD_RECHARGE); }},
        {75, present, "nextDanmuChatSpeakTime",
         [](In in) { ChatManager::Instance().nextDanmuChatSpeakTime = in.value.GetLong(); }},
        {76, present, "chargingStation",
         [](In in) { PlayerPowerRepManager::Instance().UpdatePowerInfo(in.value); }},
        {77, present, "wildBoss", [](In in) { WildBossManager::Instance().LoadInfo(in.value); }},
        {80, present, "scoreMatchHistoryTopScore",
         [](In in) { ScoreArenaManager::Instance().MyHighestScore = in.value.GetLong(); }},
        {81, present, "unlockIconFrames", [](In in) { Player().LoadIconFrameUnluck(in.all); }},
        {82, present, "mainHeroInfo", [](In in) { LordPowerManager::Instance().LordPowerInfo(in.value); }},
        {83, present, "chaoticDailyCountInfo",
         [](In in) { ChaosStoryManager::Instance().LoadChaosFightCount(in.value); }},
        {84, present, "pandoraTime", [](In in) { PandoraBoxDataMgr::Instance().Load(in.all); }},
        {85, present, "accountRewardInfo", [](In in) { OtherSDKMgr::Instance().UpdateAccount(in.all); }},
        {86, always, "", [](In in) { StarAtlasMgr::Instance().UpdateHeroStarAtlas(in.all); }},
        {87, always, "", [](In in) { CampTrialMgr::Instance().Load(in.all); }},
        {88, always, "", [](In in) { GGMgr::Instance().Load(in.all); }},
        {89, always, "", [](In in) { QQGameBlueGiftMgr::Instance().UpdateBlueInfo(in.all); }},
        {90, always, "", [](In) { TaskManager::Instance().UpdataDailyTaskRed(); }},
        {91, present, "mineOccupyCount",
         [](In in) { MineManager::Instance().OccupyCount = in.value.GetInt(); }},
        {92, present, "minePlunderCount",
         [](In in) { MineManager::Instance().RobCount = in.value.GetInt(); }},
    };
    static_assert(IsInOrder(steps));
    return steps;
}

}  // namespace lordward
