/*
 * Ties features together that don't include each other: it fills the global hook structs and the
 * managers' delegates with functions that reach into other managers. FillFeatureHooks only stores
 * these functions; control comes back later, when a feature calls its hook and the function looks
 * up the singleton at that moment. Answers are therefore current and not those of the time of
 * filling. It has to run before a feature calls its first hook. The helpers above it are the hooks
 * too long to write in place.
 */
#include "home/feature_hooks.h"

#include "activities/activity_manager.h"
#include "activities/hooks.h"
#include "activities/task_manager.h"
#include "arena/arena/arena_manager.h"
#include "arena/line_up/team_embattle_controller.h"
#include "battle/battle_hold.h"
#include "battle/battle_manager.h"
#include "battle/ui/view_hooks.h"
#include "battle/waves/monster_manager.h"
#include "campaign/hooks.h"
#include "campaign/magic_tower/magic_tower_manager.h"
#include "campaign/story/story_manager.h"
#include "foundation/player_text.h"
#include "guild/society_manager.h"
#include "heroes/hero_manager.h"
#include "heroes/hooks.h"
#include "heroes/ui/hero_list_panel_ctrl.h"
#include "heroes/ui/new_hero_panel_ctrl.h"
#include "heroes/ui/owned_hero.h"
#include "home/main_buttons.h"
#include "home/main_scene.h"
#include "home/player_level_up_controller.h"
#include "items/hooks.h"
#include "items/knapsack_manager.h"
#include "monster_entity.pb.h"
#include "net/hooks.h"
#include "player/player_info.h"
#include "player/player_manager.h"
#include "publishing/game_platform.h"
#include "publishing/hooks.h"
#include "publishing/stand_in_payment.h"
#include "pvp/playback/pvp_scheduler.h"
#include "shop/hooks.h"
#include "shop/privilege/privilege_gift_ctrl.h"
#include "shop/privilege/privilege_gift_mgr.h"
#include "shop/recharge/recharge_manager.h"
#include "shop/stamina/power_public_panel.h"
#include "shop/stamina/stamina_purchase.h"
#include "shop/store/config_shop_ctr.h"
#include "shop/summon/call_activity_ctrl.h"
#include "shop/summon/preview/call_altar_hero_preview_ctrl.h"
#include "shop/vip/vip_add_ctrl.h"
#include "shop/war_token/war_token_mgr.h"
#include "social/chat_manager.h"
#include "social/comments/msg_dm_ctrl.h"
#include "social/comments/msg_dm_panel.h"
#include "social/news/msg_broadcast_ctrl.h"
#include "social/news/notify_controller.h"
#include "tutorial/data/base_guide_data_manager.h"
#include "tutorial/state/guide_manager.h"
#include "ui/hooks.h"
#include "ui/panels/ui_manager.h"
#include "ui/rewards/reward_tip.h"
#include "ui/scenes/kx_scene_manager.h"
#include "ui/tips/new_combat_wnd.h"

namespace lordward {

namespace {

// On a dialog's object: holds the battle until the dialog has closed.
class HeldBattle : public Component {
  public:
    // The hold is taken as soon as the component is added, so the battle is already held while the
    // rest of the dialog is being built.
    HeldBattle() { hold_.Take(); }

  private:
    // Nothing releases the hold explicitly. It ends with this member, and so with the dialog's
    // object, whichever way the dialog is closed.
    BattleHold hold_;
};

// Adds the player's role to data that the caller owns and may have begun to fill. A player without
// a guild gets "0" as societyId and an empty societyName. The name also stays empty if there is a
// guild but GetInfo still returns null, so the id can be set while the name is not.
void AddRole(JsonValue& data) {
    const PlayerInfo& player = PlayerInfo::Instance();
    const SocietyManager& guild = SocietyManager::Instance();
    data.Add("roleId", player.GpId)
        .Add("roleName", WireText(player.Name))
        .Add("roleLevel", player.Level)
        .Add("roleCTime", player.CreatedTime)
        .Add("vipLevel", player.VipLevel())
        .Add("battlePower", player.battleSword)
        .Add("balanceNum", KnapsackManager::Instance().GetItemNum(KnapsackType::Diamond))
        .Add("societyId", guild.hasSociety() ? guild.SocietyId() : "0")
        .Add("societyName", guild.hasSociety() && guild.GetInfo() ? WireText(guild.GetInfo()->name) : "");
}

// The tutorial's tables may have a lesson about raising a hero by many levels, after the first battle of
// chapter 3. A player who does so without it needs no lesson.
void EndLevelLesson() {
    constexpr int chapter = 1103, lessonId = 470;
    const StoryManager& story = StoryManager::Instance();
    // Acts only in the span between two battles: the first of the chapter is passed and the second
    // is not. Before it or after it, or with the tutorial off, the lesson is left as it is.
    if (!GuideManager::IsOn() || !story.IsPass(1, chapter, 1) || story.IsPass(1, chapter, 2)) return;
    BaseGuideDataManager& guide = BaseGuideDataManager::Instance();
    // Tables without this lesson give null, and then there is nothing to finish.
    if (GuideTask* lesson = guide.GetTaskDataConfig(lessonId)) guide.Finish(*lesson);
}

// Ends the hints about the button of a function whose window the player has found.
void EndHints(int function) {
    // Goes on after a match, since several buttons may share a function, and all of them lose
    // their hints. A function without a button changes nothing.
    for (const MainButton& button : MainButtons()) {
        if (button.function == function) BaseGuideDataManager::Instance().EndHints(button.name);
    }
}

}  // namespace

void FillFeatureHooks() {
    publishingHooks.addRole = &AddRole;
    // onlineTime is atomic, so load() takes a copy of it in one piece. The hook setOnlineTime
    // below writes the same field.
    publishingHooks.onlineTime = [] { return PlayerInfo::Instance().onlineTime.load(); };
    heroHooks.lentHero = [] { return BattleManager::Instance().assistHero(); };
    heroHooks.onOneUpgrade = &EndLevelLesson;

    netHooks.playerId = [] { return PlayerInfo::Instance().GpId; };
    netHooks.nextResetTime = [] { return PlayerInfo::Instance().nextResetTime; };
    // Adds to a total that ActivityManager keeps, unlike the next hook, which replaces the value
    // in PlayerInfo. The two are separate counters.
    netHooks.addOnlineTime = [](float seconds) { ActivityManager::Instance().totalOnlineTime += seconds; };
    netHooks.setOnlineTime = [](std::int64_t seconds) { PlayerInfo::Instance().onlineTime = seconds; };

    KnapsackManager::Instance().RewardDel.Set([](const JsonValue& rewards) {
        // The rewards are captured by value, because the reference is only good during this call
        // and the window may be opened after it.
        KXSceneManager::OpenInScene([rewards] { RewardTip::Create(rewards); });
    });
    // A change that comes while there is no UIManager shows no window, then or later, as nothing
    // here keeps it. The new power itself is not affected.
    HeroManager::Instance().powerDel.Set([](std::int64_t now, std::int64_t old) {
        if (UIManager::HasInstance()) NewCombatWnd::Create(now, old);  // there is none between two scenes
    });
    HeroManager::Instance().newHeroDel.Set([](int heroId, bool isTranslated) {
        KXSceneManager::OpenInScene([=] { NewHeroPanelCtrl::Create(heroId, isTranslated); });
    });
    PlayerInfo::Instance().LevelUpDel.Set([](int now, int old) {
        KXSceneManager::OpenInScene([=] { PlayerLevelUpController::Create(now, old); });
    });

    activityHooks.monthCard = [] {
        const RechargeManager& shop = RechargeManager::Instance();
        // The order of the two values matters: first whether the card is owned, then whether
        // today's reward has been taken. Both are bools, so the compiler wouldn't notice a swap.
        return CardState{shop.IsOwnMonthCard(), shop.IsTodayGetMonthCardReward()};
    };
    activityHooks.lifeCard = [] {
        const RechargeManager& shop = RechargeManager::Instance();
        return CardState{shop.IsOwnLifeCard(), shop.IsTodayGetLifeCardReward()};
    };
    activityHooks.openSummonEvent = &CallActivityCtrl::Create;
    activityHooks.isWarTokenRed = [] { return WarTokenMgr::Instance().IsWarTokenRed(); };
    uiHooks.hasPrivilegeGift = [] {
        // On other platforms the answer is false without asking the manager, even if it has a
        // gift.
        return GamePlatform::IsSelvora() && PrivilegeGiftMgr::Instance().HaveGift();
    };
    PrivilegeGiftMgr::Instance().onLevelGift = [](int tabId) {
        if (!KXSceneManager::HasInstance()) return;
        const KXSceneManager& scenes = KXSceneManager::GetInstance();
        // While a scene is loading or a battle is on, this call ends without opening or queueing
        // the window. That differs from the case below, where the window is put off and comes
        // later.
        if (scenes.IsLoadingScene() || scenes.IsBattleScene()) return;
        // The gift waits if the window about the new level is open, which has just asked for this gift, or if
        // the player is paying for something else.
        const UIManager& panels = UIManager::GetInstance();
        if (panels.IsHaveUIComponentByName(PlayerLevelUpController::PATH) ||
            panels.IsHaveUIComponentByName(StandInPayment::PATH)) {
            // tabId is captured by value because the function runs after this one has returned.
            GotoFucManager::Instance().PutOff([tabId] { PrivilegeGiftCtrl::Create(tabId); });
        } else {
            PrivilegeGiftCtrl::Create(tabId);
        }
    };
    uiHooks.showVipScore = [](int score) { VIPAddCtrl::CreateAddScore(score, true); };

    ChatManager::Instance().onMarquee = [] { KXSceneManager::OpenInScene(&MsgBroadcastCtrl::Create); };
    ChatManager::Instance().onDM = &MsgDMCtrl::Create;
    netHooks.showNotices = &NotifyController::Create;
    netHooks.getOtherMarquee = [] { ChatManager::Instance().GetOtherMarquee(); };
    battleViewHooks.showsComments = [] { return ChatManager::Instance().IsOpenMsgDM(); };
    battleViewHooks.isMainTaskComplete = [] {
        const TaskManager& tasks = TaskManager::Instance();
        // Looks up the current main task at each call, so the answer moves on to the next task as
        // soon as that becomes the current one.
        return tasks.GetMainLineTaskStateOfId(tasks.GetCurMainLineTaskId()) == TaskState::Complete;
    };
    battleViewHooks.openComments = [] { MsgDMPanel::Create(); };
    // When the list of heroes closes, the battle is set up again: heroes may have grown meanwhile.
    battleViewHooks.openHeroes = [] {
        // SetUpAnew is handed over as a callback, so it runs on closing and not when the list
        // opens. Called here directly, it would miss whatever the player changes in the list.
        HeroListPanelCtrl::Create([] { BattleManager::Instance().SetUpAnew(); });
    };

    shopHooks.towerStorey = [] { return MagicTowerManager::Instance().maxStorey; };
    campaignHooks.mainLineTask = [] { return TaskManager::Instance().GetCurMainLineTaskId(); };
    campaignHooks.openTowerShop = &MagicTowerShopCtrl::Create;
    campaignHooks.editLineUp = [](int playId) { TeamEmbattleController::Create(playId); };
    campaignHooks.hasLineUp = [](int playId) { return TeamEmbattleController::HasLineUp(playId); };
    campaignHooks.showWaysToLevel = &PowerPublicPanel::CreateWithLevelUp;
    itemHooks.offerStamina = &PowerPublicPanel::Create;
    itemHooks.sellStamina = &SellStamina;
    itemHooks.previewHero = [](int heroId) { CallAltarHeroPreviewCtrl::Create(heroId); };

    uiHooks.makeMainScene = &MainScene::Make;
    uiHooks.onFunctionOpened = &EndHints;
    uiHooks.holdBattle = [](SceneObject& dialog) {
        // Outside a battle and outside a PvP playback, the dialog gets no component, as there is
        // nothing to hold. PvpScheduler::Instance() may be null, which here means that no playback
        // exists.
        if (BattleManager::Instance().gameStart || PvpScheduler::Instance()) dialog.Add<HeldBattle>();
    };
    // Runs after each loaded scene, whatever its name, which is why the parameter is left unnamed.
    uiHooks.onSceneLoaded = [](const std::string&) {
        ArenaManager::Instance().RecvStarShareTask(false);
        ActivityManager::Instance().HandleFestival();
    };
    uiHooks.playerLevel = [] { return PlayerInfo::Instance().Level; };
    uiHooks.headRow = [](int id) { return PlayerManager::Instance().GetPlayerHeadConfig(id); };
    uiHooks.headFrameRow = [](int id) { return PlayerManager::Instance().GetIconFrameEntity(id); };
    uiHooks.heroRow = [](int id) { return HeroManager::Instance().GetHeroConfigById(id); };
    uiHooks.modelOfMonster = [](int id) {
        const MonsterEntity* monster = MonsterManager::Instance().GetMonsterConfigById(id);
        // An id without a row gives -1 as the model, so callers must check for it before using the
        // number.
        return monster ? monster->ModelId() : -1;
    };
    uiHooks.itemRow = [](int id) { return KnapsackManager::Instance().GetItem_tab(id); };
    uiHooks.itemCount = [](int id) { return KnapsackManager::Instance().GetItemNum(id); };
    uiHooks.worthNow = &FragmentsIfOwned;
    uiHooks.canPay = [](int id, std::int64_t amount) {
        return KnapsackManager::Instance().IsItemEnoughWithTip(id, amount, true);
    };
}

}  // namespace lordward
