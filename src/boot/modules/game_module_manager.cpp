/*
 * Builds the ordered list of feature managers and walks it in both directions of a session:
 * LoadConfigs initialises one manager per frame and reports the progress, Clear empties them again
 * at the end. Both share managerList, which LoadConfigs fills afresh and Clear takes away, so a
 * Clear before any load, or a second one in a row, does nothing. A failing Init ends the load
 * early without telling the callback, so the caller has to ask IsError() once the routine has
 * ended.
 */
#include "boot/modules/game_module_manager.h"

#include "activities/activity_manager.h"
#include "activities/hunt/hunt_treasure_mgr.h"
#include "activities/task_manager.h"
#include "activities/tavern/pub_manager.h"
#include "arena/arena/arena_manager.h"
#include "arena/mirror/mirror_manager.h"
#include "arena/peak/out_game_manager.h"
#include "arena/peak/peak_game_manager.h"
#include "arena/score/score_arena_manager.h"
#include "arena/team/team_chapter_manager.h"
#include "battle/waves/assist_tower_manager.h"
#include "battle/waves/monster_manager.h"
#include "bosses/wild/wild_boss_manager.h"
#include "bosses/world/world_boss_manager.h"
#include "campaign/chaos/chaos_story_manager.h"
#include "campaign/checkpoint/random_checkpoint_manager.h"
#include "campaign/cloister/lost_cloister_manager.h"
#include "campaign/hero_trial/hero_trial_manager.h"
#include "campaign/magic_tower/magic_tower_manager.h"
#include "campaign/purgatory/purgatory_manager.h"
#include "campaign/star_battlefield/star_battlefield_mgr.h"
#include "campaign/story/story_manager.h"
#include "campaign/time_temple/camp_trial_mgr.h"
#include "campaign/trial_land/trial_land_manager.h"
#include "config/global_config.h"
#include "config/language_manager.h"
#include "engine/core/guard.h"
#include "guild/mine/mine_manager.h"
#include "guild/society_manager.h"
#include "heroes/hero_manager.h"
#include "heroes/lord_power_manager.h"
#include "heroes/skill_manager.h"
#include "items/equipment/equip_manager.h"
#include "items/knapsack_manager.h"
#include "player/player_manager.h"
#include "powers/artifacts/artifact_manager.h"
#include "powers/atlases/star_atlas_mgr.h"
#include "powers/codes/avalon_code_mgr.h"
#include "publishing/game_platform.h"
#include "publishing/hall/qq_game_blue_gift_mgr.h"
#include "pvp/pvp_battle_log_manager.h"
#include "shop/lottery/happy_lottery_mgr.h"
#include "shop/mall/eleven_mall_data_mgr.h"
#include "shop/privilege/privilege_gift_mgr.h"
#include "shop/promotion/promotion_gift_data.h"
#include "shop/recharge/paid_orders.h"
#include "shop/recharge/recharge_manager.h"
#include "shop/shop_manager.h"
#include "shop/stamina/player_power_rep_manager.h"
#include "shop/summon/call_altar_manager.h"
#include "shop/war_token/war_token_mgr.h"
#include "shop/wheel/luckey_turntable_manager.h"
#include "social/chat_manager.h"
#include "social/friend_manager.h"
#include "social/mail_manager.h"
#include "social/news/message_top.h"
#include "social/rank_manager.h"
#include "ui/models/view_manager.h"
#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {
namespace {

// The managers in the order of their loading: later ones may use the tables of earlier ones.
std::vector<IBaseManager*> AllManagers() {
    // A manager that is missing here gets neither Init nor Clear from this class. A new one
    // belongs below the managers whose tables its Init reads. HuntTreasureMgr is entered twice, so
    // Init and Clear run for what Of(0) and Of(1) return.
    std::vector<IBaseManager*> managers = {
        &LanguageManager::GetInstance(),
        &GlobalConfig::Instance(),
        &TaskManager::Instance(),
        &GotoFucManager::Instance(),
        &PlayerManager::Instance(),
        &HeroManager::Instance(),
        &EquipManager::Instance(),
        &StoryManager::Instance(),
        &PurgatoryManager::Instance(),
        &KnapsackManager::Instance(),
        &SkillManager::Instance(),
        &CallAltarManager::Instance(),
        &ArenaManager::Instance(),
        &MonsterManager::Instance(),
        &ShopManager::Instance(),
        &RechargeManager::Instance(),
        &PaidOrders::Instance(),
        &ViewManager::Instance(),
        &SocietyManager::Instance(),
        &ChatManager::Instance(),
        &TrialLandManager::Instance(),
        &RankManager::Instance(),
        &MagicTowerManager::Instance(),
        &MirrorManager::Instance(),
        &LostCloisterManager::Instance(),
        &ActivityManager::Instance(),
        &MailManager::Instance(),
        &AssistTowerManager::Instance(),
        &TeamChapterManager::Instance(),
        &PvpBattleLogManager::Instance(),
        &MineManager::Instance(),
        &WorldBossManager::Instance(),
        &FriendManager::Instance(),
        &HeroTrialManager::Instance(),
        &ScoreArenaManager::Instance(),
        &OutGameManager::Instance(),
        &PeakGameManager::Instance(),
        &RandomCheckpointManager::Instance(),
        &PlayerPowerRepManager::Instance(),
        &WildBossManager::Instance(),
        &ArtifactManager::Instance(),
        &PubManager::Instance(),
        &LordPowerManager::Instance(),
        &ChaosStoryManager::Instance(),
        &HuntTreasureMgr::Of(0),
        &HuntTreasureMgr::Of(1),
        &StarBattlefieldMgr::Instance(),
        &StarAtlasMgr::Instance(),
        &CampTrialMgr::Instance(),
        &AvalonCodeMgr::Instance(),
        &LuckeyTurntableManager::Instance(),
        &MessageTopManager::Instance(),
        &PrivilegeGiftMgr::Instance(),
        &PromotionGiftData::Instance(),
        &HappyLotteryMgr::Instance(),
        &WarTokenMgr::Instance(),
        &ElevenMallDataMgr::Instance(),
    };
    // The list has 57 entries, or 58 with this one. The progress is therefore computed from the
    // size of the list and not from a fixed number.
    if (GamePlatform::IsHalvekQQGame()) managers.push_back(&QQGameBlueGiftMgr::Instance());
    return managers;
}

}  // namespace

// The instance is created at the first call, which the language makes safe even when several
// threads come at once.
GameModuleManager& GameModuleManager::GetInstance() {
    static GameModuleManager instance;
    return instance;
}

// The callback is taken by value because a coroutine keeps its parameters in its own frame, so it
// is still there after each NextFrame. Starting a new load replaces the list without calling Clear
// on the managers in it.
Routine GameModuleManager::LoadConfigs(SystemDelegate::IntDelegate updateCallback) {
    // An error of an earlier attempt must not stick to a retry.
    isError_ = false;
    managerList = AllManagers();
    int loaded = 0;
    // The next report comes after the first Init has finished, so the bar is put to zero here.
    updateCallback(0);
    for (IBaseManager* manager : managerList) {
        // Guard gives false when Init fails, so the failure ends up in isError_ and doesn't leave
        // the routine.
        isError_ = !Guard("GameModuleManager", [&] { manager->Init(); });
        // The list stays complete after a failure. A later Clear therefore also reaches managers
        // whose Init never ran, and their Clear has to cope with that.
        if (isError_) co_return;
        // Multiplying before dividing keeps the integer division from giving 0 until the end. With
        // 57 managers the first gives 100 * 1 / 57 = 1, the 28th 2800 / 57 = 49 and the last
        // exactly 100. The cast keeps the calculation signed.
        updateCallback(100 * ++loaded / static_cast<int>(managerList.size()));
        // The loop holds its place in managerList across this pause, so the routine has to be
        // stopped before anything replaces or clears the list.
        co_await NextFrame();
    }
}

void GameModuleManager::Clear() {
    // The member is emptied before the first manager is cleared, so a nested call would find
    // nothing to do. The loop runs over the old list, which lives until the loop ends.
    for (IBaseManager* manager : std::exchange(managerList, {})) {
        if (manager == &LanguageManager::GetInstance()) continue;
        // Every manager has its own guard and the result is ignored: one that fails doesn't keep
        // the later ones from being emptied.
        Guard("GameModuleManager", [&] { manager->Clear(); });
    }
}

}  // namespace lordward
