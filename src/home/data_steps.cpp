/*
 * Spreads one JSON set of player data over the managers that own its parts. FeatureSteps returns a
 * table whose rows hold two conditions, a key and a function; judging by pairs such as InitAccount
 * and UpdateAccount, the first condition is for the initial load and the second for later updates.
 * The function gets the value under its key as in.value and the whole set as in.all, and writes
 * into shared singletons. Rows stand in a deliberate order: plain loading comes first, then the
 * rows that fire change events, and near the end the red dots, which are worked out from what
 * earlier rows stored.
 */
#include "player/data_steps.h"

#include "activities/activity_manager.h"
#include "activities/task_manager.h"
#include "arena/arena/arena_manager.h"
#include "arena/mirror/mirror_manager.h"
#include "arena/peak/out_game_manager.h"
#include "arena/peak/peak_game_manager.h"
#include "arena/score/score_arena_manager.h"
#include "arena/team/team_chapter_manager.h"
#include "bosses/wild/wild_boss_manager.h"
#include "bosses/world/world_boss_manager.h"
#include "campaign/chaos/chaos_story_manager.h"
#include "campaign/checkpoint/random_checkpoint_manager.h"
#include "campaign/hero_trial/hero_trial_manager.h"
#include "campaign/magic_tower/magic_tower_manager.h"
#include "campaign/purgatory/purgatory_manager.h"
#include "campaign/star_battlefield/star_battlefield_mgr.h"
#include "campaign/story/story_manager.h"
#include "campaign/time_temple/camp_trial_mgr.h"
#include "campaign/trial_land/trial_land_manager.h"
#include "foundation/entries.h"
#include "foundation/qz_msg_dispatcher.h"
#include "guild/mine/mine_manager.h"
#include "guild/society_manager.h"
#include "heroes/hero_manager.h"
#include "heroes/lord_power_manager.h"
#include "items/equipment/equip_manager.h"
#include "items/knapsack_manager.h"
#include "items/knapsack_type.h"
#include "net/ask.h"
#include "net/codes/shop.h"
#include "player/player_info.h"
#include "player/player_manager.h"
#include "powers/atlases/star_atlas_mgr.h"
#include "powers/codes/avalon_code_mgr.h"
#include "publishing/hall/qq_game_blue_gift_mgr.h"
#include "publishing/hall/qq_game_mgr.h"
#include "publishing/other_sdk_mgr.h"
#include "publishing/videos/gg_mgr.h"
#include "pvp/pvp_battle_log_manager.h"
#include "shop/pandora/pandora_box_data_mgr.h"
#include "shop/privilege/privilege_gift_mgr.h"
#include "shop/recharge/recharge_manager.h"
#include "shop/shop_manager.h"
#include "shop/stamina/player_power_rep_manager.h"
#include "shop/summon/call_altar_manager.h"
#include "shop/war_token/war_token_mgr.h"
#include "social/chat_manager.h"
#include "social/rank_manager.h"
#include "tutorial/data/base_guide_data_manager.h"
#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {

namespace {

using In = DataStep::In;

// Count is a pointer to a member of TeamChapterManager, fixed at compile time, so each
// instantiation is a plain function of its own whose address fits in the table. One body thus
// serves four counters. With &TeamChapterManager::TeamArena3V3BattleCount and a value of 4, the
// call sets that field to 4 and touches no other.
template <auto Count>
void TakeTeamCount(In in) {
    // The number replaces the stored count and isn't added to it, so taking the same data twice
    // gives the same result.
    TeamChapterManager::Instance().*Count = in.value.GetInt();
}

// Used for updates only. The initial load calls LoadBag directly from the first row and fires none
// of these events, since at that point most of the other managers have not taken their data yet.
void TakeBag(In in) {
    // The bag has to be loaded before the first event goes out, or listeners that look up an
    // amount would still find the old one.
    KnapsackManager::Instance().LoadBag(in.value);
    // The event for diamonds is fired on every update, even if no entry of the value has that
    // type. If one does, listeners hear of diamonds twice, so they have to bear a repeated event.
    QZMsgDispatcher::FireMsg(KnapsackManager::ChangeEvent(KnapsackType::Diamond));
    ForEachEntry(in.value, [](const JsonValue& item) {
        // One event goes out per entry, not per distinct type: three entries of type 5 fire the
        // event of type 5 three times. An update without entries leaves just the diamond event
        // above.
        QZMsgDispatcher::FireMsg(KnapsackManager::ChangeEvent(item.Get("type").GetInt()));
    });
}

void TakeBattleSword(In in) {
    // The old value must be saved before the next line overwrites it. With 1200 stored and 1500
    // arriving, preBattleSword becomes 1200 and battleSword 1500. If 1500 arrives once more, both
    // hold 1500 and the difference between them is zero.
    PlayerInfo::Instance().preBattleSword = PlayerInfo::Instance().battleSword;
    PlayerInfo::Instance().battleSword = in.value.GetLong();
    // Fired after both fields are set, so a listener can use the new value it is handed and still
    // compare it with preBattleSword. The event goes out even if the value hasn't changed.
    QZMsgDispatcher::FireMsg(SceneEvent::ON_PLAYER_SWORD_CHANGE, {PlayerInfo::Instance().battleSword});
}

// Adds the ids of the list to those TaskManager already has. Nothing is cleared here first, so an
// id that is absent from a later list is not taken back by this function.
void TakeAchievements(In in) {
    for (const JsonValue& id : in.value.GetElements()) {
        TaskManager::Instance().AddAchieveTaskGetedRewards(id.GetInt());
    }
    // Worked out once after the loop, because the red dot depends on the full set of ids. An empty
    // list still gets here. On the initial load this function doesn't run, and a row near the end
    // of the table refreshes the same dot instead.
    TaskManager::Instance().UpdataAchieveRed();
}

// The counterpart of TakeAchievements for boxes, with its own set of ids and its own red dot. Its
// row runs for updates only; unlike the dot for achievements, this one has no separate refreshing
// row for the initial load.
void TakeAchievementBoxes(In in) {
    for (const JsonValue& id : in.value.GetElements()) {
        TaskManager::Instance().AddAchieveBoxGetedRewards(id.GetInt());
    }
    // Has to follow the loop as well, or the dot would be worked out without the boxes that have
    // just been added.
    TaskManager::Instance().UpdataAchieveBoxRed();
}

}  // namespace

// A row without a key gets all data and takes several parts of them.
std::span<const DataStep> FeatureSteps() {
    using enum DataStep::When;
    // Keep the order when adding a row. PandoraBoxDataMgr, for example, is cleared just before the
    // row for pandoraTime, so data without that key leave it cleared, while the reverse order
    // would wipe what was just loaded. A key may stand in several rows: mainHeroInfo feeds both
    // PlayerManager and LordPowerManager. Some rows with a key, such as barTaskInfo, still pass
    // in.all; there the key only decides whether the row runs. The lambdas capture nothing, which
    // lets the table be constexpr, so a row can't carry state of its own.
    static constexpr DataStep steps[] = {
        {always, never, "bagInfo", [](In in) { KnapsackManager::Instance().LoadBag(in.value); }},
        {always, never, "", [](In in) { PlayerManager::Instance().Load(in.all); }},
        {never, always, "", [](In in) { PlayerManager::Instance().SetDilyArenabattleCount(in.all); }},
        {never, always, "", [](In in) { PlayerManager::Instance().SetRedPointInfo(in.all); }},
        {never, present, "desireInfo", [](In in) { PlayerManager::Instance().SetDesireInfo(in.value); }},
        {never, notNull, "mainHeroInfo", [](In in) { PlayerManager::Instance().LoadMainHero(in.value); }},
        {never, present, "barTaskInfo", [](In in) { PlayerManager::Instance().LoadBarTask(in.all); }},
        {never, notNull, "talentInfo", [](In in) { PlayerManager::Instance().LoadMainHeroTalent(in.value); }},
        {never, notNull, "barTaskRefreshedCount",
         [](In in) { PlayerManager::Instance().LoadBarTaskRefreshCount(in.all); }},
        {always, always, "", [](In in) { ActivityManager::Instance().UpdateInfo(in.all); }},
        {always, never, "", [](In in) { TaskManager::Instance().InitTaskInfo(in.all); }},
        {never, notNull, "mainlineInfo",
         [](In in) { TaskManager::Instance().UpdateMainLineTaskId(in.value); }},
        {never, present, "achieveTaskIds", &TakeAchievements},
        {never, present, "achieveBoxIds", &TakeAchievementBoxes},
        {never, always, "", [](In in) { TaskManager::Instance().UpdateDailyTask(in.all); }},
        {always, never, "equipInfo", [](In in) { EquipManager::Instance().InitEquipInfos(in.value); }},
        {always, never, "heroInfo", [](In in) { HeroManager::Instance().InitHeroInfo(in.value); }},
        {always, never, "chapterInfo", [](In in) { StoryManager::Instance().NetLoadChapterInfo(in.value); }},
        {always, never, "purgatoryMonsterInfo",
         [](In in) { PurgatoryManager::Instance().LoadPurgatory(in.value); }},
        {always, never, "chapterFightInfo",
         [](In in) { StoryManager::Instance().LoadElitesStoryCount(in.value); }},
        {never, notNull, "chapterFightInfo",
         [](In in) { StoryManager::Instance().ResetElitesStoryCount(in.value); }},
        {always, always, "", [](In in) { CallAltarManager::Instance().InitCallAltarInfo(in.all); }},
        {always, never, "", [](In in) { SocietyManager::Instance().LoadLogin(in.all); }},
        {never, notNull, "societyId", [](In in) { SocietyManager::Instance().LoadSociety(in.value); }},
        {never, always, "", [](In in) { SocietyManager::Instance().LoadSocietyKey(in.all); }},
        {always, never, "",
         [](In in) {
             // The configuration is set up before the player's own tutorial data are read, so
             // LoadNetInfo can rely on it. Both calls share one row to keep them together and in
             // this order.
             BaseGuideDataManager::Instance().InitConfig();
             BaseGuideDataManager::Instance().LoadNetInfo(in.all);
         }},
        {always, always, "", [](In in) { ShopManager::Instance().LoadStoreDatas(in.all); }},
        // Listeners to these changes read much of the data above.
        {never, notNull, "bagInfo", &TakeBag},
        {never, notNull, "battleSword", &TakeBattleSword},
        {always, never, "holyDeviceInfo", [](In in) { HeroManager::Instance().LoadPyxs(in.value); }},
        {always, present, "starBuffInfo", [](In in) { ArenaManager::Instance().UpdateStarBuff(in.value); }},
        {always, present, "starBuffShareTime",
         [](In in) { ArenaManager::Instance().SetLastShareTime(in.value.GetLong()); }},
        {always, present, "arenaHistoryRankRushReward",
         [](In in) { ArenaManager::Instance().SetArenaHistoryRankRushReward(in.value); }},
        {always, present, "arenaHistoryRankReward",
         [](In in) { ArenaManager::Instance().SetArenaHistoryRankReward(in.value); }},
        {always, present, "arenaDailyBattleReward",
         [](In in) { ArenaManager::Instance().SetArenaDailyBattleReward(in.value); }},
        {always, present, "currentArenaRank",
         [](In in) { ArenaManager::Instance().SetMyArenaRank(in.value); }},
        {always, present, "arenaRankDecRedPoint",
         [](In in) { ArenaManager::Instance().SetArenaRankDecRedPoint(in.value); }},
        {always, present, "magicTowerInfo",
         [](In in) { MagicTowerManager::Instance().UpdataMagicTowerInfos(in.value); }},
        {always, present, "magicTowerResetCount",
         [](In in) { MagicTowerManager::Instance().UpdataMagicTowerResetCount(in.value); }},
        {always, never, "mirrorTrialInfo",
         [](In in) { MirrorManager::Instance().SetMirrorTrialInfo(in.value); }},
        {always, never, "teamInfo", [](In in) { PvpBattleLogManager::Instance().LoadTeamInfo(in.value); }},
        {always, present, "monthCardInfo",
         [](In in) { RechargeManager::Instance().InitMonthCardInfo(in.value); }},
        {always, present, "lifeLongCardInfo",
         [](In in) { RechargeManager::Instance().InitLifeCardInfo(in.value); }},
        {always, never, "", [](In) { MineManager::Instance().LoadMyMine(); }},
        {always, present, "teamChapterAwardCountInfo",
         [](In in) { TeamChapterManager::Instance().SetTeamChapterAwardCountInfo(in.value); }},
        {always, present, "battleFormationInfo",
         [](In in) { TeamChapterManager::Instance().SetTeamBattleFormationInfo(in.value); }},
        {never, present, "currentTeamRoomId",
         [](In in) {
             // LoadTeamInfo takes no arguments, so the new room id is put into PlayerInfo before
             // the call. The other way round, it would run while the id of the previous room was
             // still there. Neither line runs on the initial load.
             PlayerInfo::Instance().currRoomId = in.value.GetString();
             TeamChapterManager::Instance().LoadTeamInfo();
         }},
        {always, present, "worldBoss",
         [](In in) { WorldBossManager::Instance().SetWorldBossInfo(in.value); }},
        {always, always, "", [](In in) { HeroTrialManager::Instance().LoadHeroInfo(in.all); }},
        {present, never, "summitBattleInfo", [](In in) { PeakGameManager::Instance().SetState(in.value); }},
        {always, never, "", [](In) { ShopManager::Instance().GetRedEntity(); }},
        {always, always, "", [](In in) { RandomCheckpointManager::Instance().LoadJson(in.all); }},
        {always, present, "wildBoss", [](In in) { WildBossManager::Instance().LoadInfo(in.value); }},
        {always, never, "",
         [](In) {
             // AddPrivilegeQueue is passed as a callback and not called here, so the queue gets
             // its entry when LoadPrivilegeGiftInfo calls back. Moving it out into this lambda
             // would queue the gift without regard to whether its information had come.
             PrivilegeGiftMgr::Instance().LoadPrivilegeGiftInfo(
                 [] { GotoFucManager::Instance().AddPrivilegeQueue(); });
             // Doesn't wait for the callback above. WarTokenMgr takes part of its state from this
             // call and part from LoadInfo, whose row comes later in the table and reads the
             // player's data.
             WarTokenMgr::Instance().LoadTokenInfoNet();
         }},
        {present, present, "trialStoryCount",
         [](In in) { TrialLandManager::Instance().UpdateStoryCount(in.value); }},
        {present, present, "trialStoryStar",
         [](In in) { TrialLandManager::Instance().LoadTrialInfo(in.value); }},
        {always, never, "", [](In in) { MineManager::Instance().LoadCounts(in.all); }},
        {never, present, "mineOccupyCount",
         [](In in) { MineManager::Instance().OccupyCount = in.value.GetInt(); }},
        {never, present, "minePlunderCount",
         [](In in) { MineManager::Instance().RobCount = in.value.GetInt(); }},
        {present, present, "arena3v3BattleCount",
         &TakeTeamCount<&TeamChapterManager::TeamArena3V3BattleCount>},
        {present, present, "arena5v5BattleCount",
         &TakeTeamCount<&TeamChapterManager::TeamArena5V5BattleCount>},
        {present, present, "arena3v3BuyCount", &TakeTeamCount<&TeamChapterManager::TeamArena3V3BoughtCount>},
        {present, present, "arena5v5BuyCount", &TakeTeamCount<&TeamChapterManager::TeamArena5V5BoughtCount>},
        {always, never, "", [](In) { ChatManager::Instance().LoadRecords(); }},
        {present, present, "dailyPraiseRankInfo",
         [](In in) { RankManager::Instance().UpdatePraise(in.value); }},
        {present, present, "luxuryGiftInfo",
         [](In in) { PlayerManager::Instance().UpdatePayEventInfo(in.value, PayEvent::FIRST_RECHARGE); }},
        {present, present, "superGiftInfo",
         [](In in) { PlayerManager::Instance().UpdatePayEventInfo(in.value, PayEvent::ADD_RECHARGE); }},
        {present, present, "nextDanmuChatSpeakTime",
         [](In in) { ChatManager::Instance().nextDanmuChatSpeakTime = in.value.GetLong(); }},
        {present, present, "chargingStation",
         [](In in) { PlayerPowerRepManager::Instance().UpdatePowerInfo(in.value); }},
        {present, present, "scoreMatchHistoryTopScore",
         [](In in) { ScoreArenaManager::Instance().MyHighestScore = in.value.GetLong(); }},
        {always, never, "", [](In) { ActivityManager::Instance().LoadAllActivity(); }},
        {always, never, "", [](In) { PlayerManager::Instance().CheckVipGiftBuy(); }},
        {always, never, "", [](In) { Ask(NetProtocol::ON_LOAD_TURNTABLE_INFO); }},
        {always, never, "", [](In) { GotoFucManager::Instance().ADDQueue(); }},
        {present, present, "mainHeroInfo",
         [](In in) { LordPowerManager::Instance().LordPowerInfo(in.value); }},
        {present, never, "chaoticRealmInfo",
         [](In in) { ChaosStoryManager::Instance().LoadChaosInfo(in.value); }},
        {present, present, "chaoticDailyCountInfo",
         [](In in) { ChaosStoryManager::Instance().LoadChaosFightCount(in.value); }},
        {always, never, "", [](In) { PandoraBoxDataMgr::Instance().Clear(); }},
        {present, present, "pandoraTime", [](In in) { PandoraBoxDataMgr::Instance().Load(in.all); }},
        {present, never, "accountRewardInfo", [](In in) { OtherSDKMgr::Instance().InitAccount(in.all); }},
        {never, present, "accountRewardInfo", [](In in) { OtherSDKMgr::Instance().UpdateAccount(in.all); }},
        {always, never, "starChapter",
         [](In in) { StarBattlefieldMgr::Instance().LoadStarChapterInfo(in.value); }},
        {always, never, "", [](In in) { StarAtlasMgr::Instance().LoadHeroStarAtlas(in.all); }},
        {never, always, "", [](In in) { StarAtlasMgr::Instance().UpdateHeroStarAtlas(in.all); }},
        {always, always, "", [](In in) { CampTrialMgr::Instance().Load(in.all); }},
        {always, never, "", [](In in) { AvalonCodeMgr::Instance().LoadCodeInfo(in.all); }},
        {always, never, "", [](In in) { WarTokenMgr::Instance().LoadInfo(in.all); }},
        {always, always, "", [](In in) { GGMgr::Instance().Load(in.all); }},
        // These red dots depend on much of the data above.
        {always, always, "", [](In) { TaskManager::Instance().UpdataDailyTaskRed(); }},
        {always, never, "", [](In) { TaskManager::Instance().UpdataAchieveRed(); }},
        {always, never, "", [](In) { PlayerInfo::Instance().CalculateRetained(); }},
        {always, never, "", [](In) { QQGameMgr::Instance().UpdateBlueInfo(); }},
        {always, always, "", [](In in) { QQGameBlueGiftMgr::Instance().UpdateBlueInfo(in.all); }},
        {always, never, "", [](In) { OutGameManager::Instance().ReadLogFromFile(); }},
        {always, never, "", [](In) { ScoreArenaManager::Instance().ReadLogFromFile(); }},
    };
    // The span only points at the rows and owns nothing. It stays valid after the return because
    // the array is static, and each call gives the same rows, which callers can read but not
    // change.
    return steps;
}

}  // namespace lordward
