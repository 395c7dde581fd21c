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
#include "net/net_protocol.h"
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

template <auto Count>
void TakeTeamCount(DataStep::In in) {
    TeamChapterManager::Instance().*Count = in.value.GetInt();
}

void UpdateTaskRed(DataStep::In) {
    TaskManager::Instance().UpdataDailyTaskRed();
    TaskManager::Instance().UpdataAchieveRed();
}

}  // namespace

std::span<const DataStep> LoginSteps() {
    using enum DataStep::When;
    using In = DataStep::In;
    static constexpr DataStep steps[] = {
        {1, always, "bagInfo", [](In in) { KnapsackManager::Instance().LoadBag(in.value); }},
        {2, always, "", [](In in) { PlayerManager::Instance().Load(in.all); }},
        {3, always, "", [](In in) { ActivityManager::Instance().UpdateInfo(in.all); }},
        {4, always, "", [](In in) { TaskManager::Instance().InitTaskInfo(in.all); }},
        {5, always, "equipInfo", [](In in) { EquipManager::Instance().InitEquipInfos(in.value); }},
        {6, always, "heroInfo", [](In in) { HeroManager::Instance().InitHeroInfo(in.value); }},
        {7, always, "chapterInfo", [](In in) { StoryManager::Instance().NetLoadChapterInfo(in.value); }},
        {8, always, "purgatoryMonsterInfo",
         [](In in) { PurgatoryManager::Instance().LoadPurgatory(in.value); }},
        {9, always, "chapterFightInfo",
         [](In in) { StoryManager::Instance().LoadElitesStoryCount(in.value); }},
        {10, always, "", [](In in) { CallAltarManager::Instance().InitCallAltarInfo(in.all); }},
        {11, always, "", [](In in) { SocietyManager::Instance().LoadLogin(in.all); }},
        {12, always, "",
         [](In in) {
             BaseGuideDataManager::Instance().InitConfig();
             BaseGuideDataManager::Instance().LoadNetInfo(in.all);
         }},
        {13, always, "", [](In in) { ShopManager::Instance().LoadStoreDatas(in.all); }},
        {14, always, "holyDeviceInfo", [](In in) { HeroManager::Instance().LoadPyxs(in.value); }},
        {15, always, "starBuffInfo", [](In in) { ArenaManager::Instance().UpdateStarBuff(in.value); }},
        {16, always, "starBuffShareTime",
         [](In in) { ArenaManager::Instance().SetLastShareTime(in.value.GetLong()); }},
        {17, always, "arenaHistoryRankRushReward",
         [](In in) { ArenaManager::Instance().SetArenaHistoryRankRushReward(in.value); }},
        {18, always, "arenaHistoryRankReward",
         [](In in) { ArenaManager::Instance().SetArenaHistoryRankReward(in.value); }},
        {19, always, "arenaDailyBattleReward",
         [](In in) { ArenaManager::Instance().SetArenaDailyBattleReward(in.value); }},
        {20, always, "currentArenaRank", [](In in) { ArenaManager::Instance().SetMyArenaRank(in.value); }},
        {21, always, "arenaRankDecRedPoint",
         [](In in) { ArenaManager::Instance().SetArenaRankDecRedPoint(in.value); }},
        {22, always, "magicTowerInfo",
         [](In in) { MagicTowerManager::Instance().UpdataMagicTowerInfos(in.value); }},
        {23, always, "magicTowerResetCount",
         [](In in) { MagicTowerManager::Instance().UpdataMagicTowerResetCount(in.value); }},
        {24, always, "mirrorTrialInfo",
         [](In in) { MirrorManager::Instance().SetMirrorTrialInfo(in.value); }},
        {25, always, "teamInfo", [](In in) { PvpBattleLogManager::Instance().LoadTeamInfo(in.value); }},
        {28, always, "monthCardInfo", [](In in) { RechargeManager::Instance().InitMonthCardInfo(in.value); }},
        {29, always, "lifeLongCardInfo",
         [](In in) { RechargeManager::Instance().InitLifeCardInfo(in.value); }},
        {30, always, "", [](In) { MineManager::Instance().LoadMyMine(); }},
        {31, always, "teamChapterAwardCountInfo",
         [](In in) { TeamChapterManager::Instance().SetTeamChapterAwardCountInfo(in.value); }},
        {32, always, "battleFormationInfo",
         [](In in) { TeamChapterManager::Instance().SetTeamBattleFormationInfo(in.value); }},
        {33, always, "worldBoss", [](In in) { WorldBossManager::Instance().SetWorldBossInfo(in.value); }},
        {34, always, "", [](In in) { HeroTrialManager::Instance().LoadHeroInfo(in.all); }},
        {35, present, "summitBattleInfo", [](In in) { PeakGameManager::Instance().SetState(in.value); }},
        {36, always, "", [](In) { ShopManager::Instance().GetRedEntity(); }},
        {37, always, "", [](In in) { RandomCheckpointManager::Instance().LoadJson(in.all); }},
        {38, always, "wildBoss", [](In in) { WildBossManager::Instance().LoadInfo(in.value); }},
        {39, always, "",
         [](In) {
             PrivilegeGiftMgr::Instance().LoadPrivilegeGiftInfo(
                 [] { GotoFucManager::Instance().AddPrivilegeQueue(); });
             WarTokenMgr::Instance().LoadTokenInfoNet();
         }},
        {40, present, "trialStoryCount",
         [](In in) { TrialLandManager::Instance().UpdateStoryCount(in.value); }},
        {41, present, "trialStoryStar", [](In in) { TrialLandManager::Instance().LoadTrialInfo(in.value); }},
        {42, always, "", [](In in) { MineManager::Instance().LoadCounts(in.all); }},
        {44, present, "arena3v3BattleCount", &TakeTeamCount<&TeamChapterManager::TeamArena3V3BattleCount>},
        {45, present, "arena5v5BattleCount", &TakeTeamCount<&TeamChapterManager::TeamArena5V5BattleCount>},
        {46, present, "arena3v3BuyCount", &TakeTeamCount<&TeamChapterManager::TeamArena3V3BoughtCount>},
        {47, present, "arena5v5BuyCount", &TakeTeamCount<&TeamChapterManager::TeamArena5V5BoughtCount>},
        {48, always, "", [](In) { ChatManager::Instance().LoadRecords(); }},
        {49, present, "dailyPraiseRankInfo", [](In in) { RankManager::Instance().UpdatePraise(in.value); }},
        {50, present, "luxuryGiftInfo",
         [](In in) { PlayerManager::Instance().UpdatePayEventInfo(in.value, PayEvent::FIRST_RECHARGE); }},
        {51, present, "superGiftInfo",
         [](In in) { PlayerManager::Instance().UpdatePayEventInfo(in.value, PayEvent::ADD_RECHARGE); }},
        {52, present, "nextDanmuChatSpeakTime",
         [](In in) { ChatManager::Instance().nextDanmuChatSpeakTime = in.value.GetLong(); }},
        {53, present, "chargingStation",
         [](In in) { PlayerPowerRepManager::Instance().UpdatePowerInfo(in.value); }},
        {54, present, "scoreMatchHistoryTopScore",
         [](In in) { ScoreArenaManager::Instance().MyHighestScore = in.value.GetLong(); }},
        {55, always, "", [](In) { ActivityManager::Instance().LoadAllActivity(); }},
        {56, always, "", [](In) { PlayerManager::Instance().CheckVipGiftBuy(); }},
        {57, always, "", [](In) { Ask(NetProtocol::ON_LOAD_TURNTABLE_INFO); }},
        {58, always, "", [](In) { GotoFucManager::Instance().ADDQueue(); }},
        {59, present, "mainHeroInfo", [](In in) { LordPowerManager::Instance().LordPowerInfo(in.value); }},
        {60, present, "chaoticRealmInfo",
         [](In in) { ChaosStoryManager::Instance().LoadChaosInfo(in.value); }},
        {61, present, "chaoticDailyCountInfo",
         [](In in) { ChaosStoryManager::Instance().LoadChaosFightCount(in.value); }},
        {62, always, "",
         [](In in) {
             PandoraBoxDataMgr::Instance().Clear();
             if (in.all.HasKey("pandoraTime")) PandoraBoxDataMgr::Instance().Load(in.all);
         }},
        {63, present, "accountRewardInfo", [](In in) { OtherSDKMgr::Instance().InitAccount(in.all); }},
        {64, always, "starChapter",
         [](In in) { StarBattlefieldMgr::Instance().LoadStarChapterInfo(in.value); }},
        {65, always, "", [](In in) { StarAtlasMgr::Instance().LoadHeroStarAtlas(in.all); }},
        {66, always, "", [](In in) { CampTrialMgr::Instance().Load(in.all); }},
        {67, always, "", [](In in) { AvalonCodeMgr::Instance().LoadCodeInfo(in.all); }},
        {68, always, "", [](In in) { WarTokenMgr::Instance().LoadInfo(in.all); }},
        {69, always, "", [](In in) { GGMgr::Instance().Load(in.all); }},
        // Their dots depend on much of the above.
        {70, always, "", &UpdateTaskRed},
        {71, always, "", [](In) { PlayerInfo::Instance().CalculateRetained(); }},
        {72, always, "",
         [](In in) {
             QQGameMgr::Instance().UpdateBlueInfo();
             QQGameBlueGiftMgr::Instance().UpdateBlueInfo(in.all);
         }},
        {73, always, "", [](In) { OutGameManager::Instance().ReadLogFromFile(); }},
        {74, always, "", [](In) { ScoreArenaManager::Instance().ReadLogFromFile(); }},
    };
    static_assert(IsInOrder(steps));
    return steps;
}

}  // namespace lordward
