/*
 * Lists the steps that spread the data of a login over the managers. Each step names when it
 * applies, the key of its data and a function that passes the data on. Functions with a key mostly
 * take the value alone, while those with an empty key read the whole data or just start some work.
 * The order matters: the bag, player and heroes come early, and the dots that sum up other
 * managers come near the end. Nothing is stored here; the managers keep what they are given.
 */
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
#include "guild/mine/mine_manager.h"
#include "guild/society_manager.h"
#include "heroes/hero_manager.h"
#include "heroes/lord_power_manager.h"
#include "items/equipment/equip_manager.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/shop.h"
#include "player/data_steps.h"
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

// The counter is a template argument, so each use yields a plain function that fits the table
// without a capture. This way one body serves the battle and purchase counters of both team
// arenas.
template <auto Count>
void TakeTeamCount(DataStep::In in) {
    // Overwrites the counter instead of adding to it: a value of 4 under "arena3v3BuyCount" sets
    // TeamArena3V3BoughtCount to 4, whatever it was before. There is no check for a missing value
    // here, so the steps that use this are marked as present.
    TeamChapterManager::Instance().*Count = in.value.GetInt();
}

// Works out the dots of the daily tasks and of the achievements again. It takes nothing from the
// login data itself and relies on what the managers hold by then, so its step has to stay behind
// those that fill them.
void UpdateTaskRed(DataStep::In) {
    TaskManager::Instance().UpdataDailyTaskRed();
    TaskManager::Instance().UpdataAchieveRed();
}

}  // namespace

// The span points to a static table, so it stays valid for the whole run and callers may keep it.
// The functions fetch their managers when a step runs, not when the table is made.
std::span<const DataStep> LoginSteps() {
    using enum DataStep::When;
    using In = DataStep::In;
    // Put a new step behind those whose managers it reads. A step that needs several keys, or has
    // to act even when its key is missing, takes an empty key and looks into in.all itself. The
    // functions can't capture anything, because the table is a constant and holds them as plain
    // functions; whatever they need has to come from the argument or from a manager.
    static constexpr DataStep steps[] = {
        {always, "bagInfo", [](In in) { KnapsackManager::Instance().LoadBag(in.value); }},
        {always, "", [](In in) { PlayerManager::Instance().Load(in.all); }},
        {always, "", [](In in) { ActivityManager::Instance().UpdateInfo(in.all); }},
        {always, "", [](In in) { TaskManager::Instance().InitTaskInfo(in.all); }},
        {always, "equipInfo", [](In in) { EquipManager::Instance().InitEquipInfos(in.value); }},
        {always, "heroInfo", [](In in) { HeroManager::Instance().InitHeroInfo(in.value); }},
        {always, "chapterInfo", [](In in) { StoryManager::Instance().NetLoadChapterInfo(in.value); }},
        {always, "purgatoryMonsterInfo", [](In in) { PurgatoryManager::Instance().LoadPurgatory(in.value); }},
        {always, "chapterFightInfo", [](In in) { StoryManager::Instance().LoadElitesStoryCount(in.value); }},
        {always, "", [](In in) { CallAltarManager::Instance().InitCallAltarInfo(in.all); }},
        {always, "", [](In in) { SocietyManager::Instance().LoadLogin(in.all); }},
        {always, "",
         [](In in) {
             // The settings of the tutorial are set up first, and only then is the player's
             // progress from the login loaded. Both calls sit in one step so that nothing can come
             // between them or swap them.
             BaseGuideDataManager::Instance().InitConfig();
             BaseGuideDataManager::Instance().LoadNetInfo(in.all);
         }},
        {always, "", [](In in) { ShopManager::Instance().LoadStoreDatas(in.all); }},
        {always, "holyDeviceInfo", [](In in) { HeroManager::Instance().LoadPyxs(in.value); }},
        {always, "starBuffInfo", [](In in) { ArenaManager::Instance().UpdateStarBuff(in.value); }},
        {always, "starBuffShareTime",
         [](In in) { ArenaManager::Instance().SetLastShareTime(in.value.GetLong()); }},
        {always, "arenaHistoryRankRushReward",
         [](In in) { ArenaManager::Instance().SetArenaHistoryRankRushReward(in.value); }},
        {always, "arenaHistoryRankReward",
         [](In in) { ArenaManager::Instance().SetArenaHistoryRankReward(in.value); }},
        {always, "arenaDailyBattleReward",
         [](In in) { ArenaManager::Instance().SetArenaDailyBattleReward(in.value); }},
        {always, "currentArenaRank", [](In in) { ArenaManager::Instance().SetMyArenaRank(in.value); }},
        {always, "arenaRankDecRedPoint",
         [](In in) { ArenaManager::Instance().SetArenaRankDecRedPoint(in.value); }},
        {always, "magicTowerInfo",
         [](In in) { MagicTowerManager::Instance().UpdataMagicTowerInfos(in.value); }},
        {always, "magicTowerResetCount",
         [](In in) { MagicTowerManager::Instance().UpdataMagicTowerResetCount(in.value); }},
        {always, "mirrorTrialInfo", [](In in) { MirrorManager::Instance().SetMirrorTrialInfo(in.value); }},
        {always, "teamInfo", [](In in) { PvpBattleLogManager::Instance().LoadTeamInfo(in.value); }},
        {always, "monthCardInfo", [](In in) { RechargeManager::Instance().InitMonthCardInfo(in.value); }},
        {always, "lifeLongCardInfo", [](In in) { RechargeManager::Instance().InitLifeCardInfo(in.value); }},
        {always, "", [](In) { MineManager::Instance().LoadMyMine(); }},
        {always, "teamChapterAwardCountInfo",
         [](In in) { TeamChapterManager::Instance().SetTeamChapterAwardCountInfo(in.value); }},
        {always, "battleFormationInfo",
         [](In in) { TeamChapterManager::Instance().SetTeamBattleFormationInfo(in.value); }},
        {always, "worldBoss", [](In in) { WorldBossManager::Instance().SetWorldBossInfo(in.value); }},
        {always, "", [](In in) { HeroTrialManager::Instance().LoadHeroInfo(in.all); }},
        {present, "summitBattleInfo", [](In in) { PeakGameManager::Instance().SetState(in.value); }},
        {always, "", [](In) { ShopManager::Instance().GetRedEntity(); }},
        {always, "", [](In in) { RandomCheckpointManager::Instance().LoadJson(in.all); }},
        {always, "wildBoss", [](In in) { WildBossManager::Instance().LoadInfo(in.value); }},
        {always, "",
         [](In) {
             // The queue entry for privileges is handed over as a callback, so it is added when
             // the gift manager calls back and not by this step directly. Don't move it out of the
             // callback: the step for ADDQueue further down is separate and doesn't wait for it.
             PrivilegeGiftMgr::Instance().LoadPrivilegeGiftInfo(
                 [] { GotoFucManager::Instance().AddPrivilegeQueue(); });
             // Doesn't wait for the privilege gifts, as it stands outside their callback. It asks
             // for the token's data by a call of its own; the part that comes with the login is
             // passed on by a later step through LoadInfo.
             WarTokenMgr::Instance().LoadTokenInfoNet();
         }},
        {present, "trialStoryCount", [](In in) { TrialLandManager::Instance().UpdateStoryCount(in.value); }},
        {present, "trialStoryStar", [](In in) { TrialLandManager::Instance().LoadTrialInfo(in.value); }},
        {always, "", [](In in) { MineManager::Instance().LoadCounts(in.all); }},
        {present, "arena3v3BattleCount", &TakeTeamCount<&TeamChapterManager::TeamArena3V3BattleCount>},
        {present, "arena5v5BattleCount", &TakeTeamCount<&TeamChapterManager::TeamArena5V5BattleCount>},
        {present, "arena3v3BuyCount", &TakeTeamCount<&TeamChapterManager::TeamArena3V3BoughtCount>},
        {present, "arena5v5BuyCount", &TakeTeamCount<&TeamChapterManager::TeamArena5V5BoughtCount>},
        {always, "", [](In) { ChatManager::Instance().LoadRecords(); }},
        {present, "dailyPraiseRankInfo", [](In in) { RankManager::Instance().UpdatePraise(in.value); }},
        {present, "luxuryGiftInfo",
         [](In in) { PlayerManager::Instance().UpdatePayEventInfo(in.value, PayEvent::FIRST_RECHARGE); }},
        {present, "superGiftInfo",
         [](In in) { PlayerManager::Instance().UpdatePayEventInfo(in.value, PayEvent::ADD_RECHARGE); }},
        {present, "nextDanmuChatSpeakTime",
         [](In in) { ChatManager::Instance().nextDanmuChatSpeakTime = in.value.GetLong(); }},
        {present, "chargingStation",
         [](In in) { PlayerPowerRepManager::Instance().UpdatePowerInfo(in.value); }},
        {present, "scoreMatchHistoryTopScore",
         [](In in) { ScoreArenaManager::Instance().MyHighestScore = in.value.GetLong(); }},
        {always, "", [](In) { ActivityManager::Instance().LoadAllActivity(); }},
        {always, "", [](In) { PlayerManager::Instance().CheckVipGiftBuy(); }},
        {always, "", [](In) { Ask(NetProtocol::ON_LOAD_TURNTABLE_INFO); }},
        {always, "", [](In) { GotoFucManager::Instance().ADDQueue(); }},
        {present, "mainHeroInfo", [](In in) { LordPowerManager::Instance().LordPowerInfo(in.value); }},
        {present, "chaoticRealmInfo", [](In in) { ChaosStoryManager::Instance().LoadChaosInfo(in.value); }},
        {present, "chaoticDailyCountInfo",
         [](In in) { ChaosStoryManager::Instance().LoadChaosFightCount(in.value); }},
        {always, "",
         [](In in) {
             // Clears in any case, so that boxes from an earlier login don't remain when this one
             // brings none. That is why the step has an empty key and tests for "pandoraTime"
             // itself: tied to that key, it would skip the clearing as well.
             PandoraBoxDataMgr::Instance().Clear();
             if (in.all.HasKey("pandoraTime")) PandoraBoxDataMgr::Instance().Load(in.all);
         }},
        {present, "accountRewardInfo", [](In in) { OtherSDKMgr::Instance().InitAccount(in.all); }},
        {always, "starChapter", [](In in) { StarBattlefieldMgr::Instance().LoadStarChapterInfo(in.value); }},
        {always, "", [](In in) { StarAtlasMgr::Instance().LoadHeroStarAtlas(in.all); }},
        {always, "", [](In in) { CampTrialMgr::Instance().Load(in.all); }},
        {always, "", [](In in) { AvalonCodeMgr::Instance().LoadCodeInfo(in.all); }},
        {always, "", [](In in) { WarTokenMgr::Instance().LoadInfo(in.all); }},
        {always, "", [](In in) { GGMgr::Instance().Load(in.all); }},
        // Their dots depend on much of the above.
        {always, "", &UpdateTaskRed},
        {always, "", [](In) { PlayerInfo::Instance().CalculateRetained(); }},
        {always, "",
         [](In in) {
             // QQGameMgr, which holds the membership, is brought up to date before the manager of
             // the gifts. The windows of the hall combine both: the membership picks the level of
             // the daily gift, and the gift manager tells what has been taken.
             QQGameMgr::Instance().UpdateBlueInfo();
             QQGameBlueGiftMgr::Instance().UpdateBlueInfo(in.all);
         }},
        {always, "", [](In) { OutGameManager::Instance().ReadLogFromFile(); }},
        {always, "", [](In) { ScoreArenaManager::Instance().ReadLogFromFile(); }},
    };
    return steps;
}

}  // namespace lordward
