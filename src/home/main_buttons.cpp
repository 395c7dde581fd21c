/*
 * Describes the buttons of the main screen in one constant table: what each opens, when it shows,
 * and where its dot, text, icon and end time come from. The helpers above the table answer these
 * questions by asking the managers at the time of the call, so the table itself holds no state.
 * MainButtons() hands out the whole table and FindMainButton() looks up one entry by name. Some of
 * the helpers for showing and dots also refresh their manager first, so calling them isn't free of
 * effects.
 */
#include "home/main_buttons.h"

#include <algorithm>
#include <array>

#include "activities/activity_manager.h"
#include "activities/center/activity_base.h"
#include "activities/event_ids.h"
#include "activities/first_week/seven_achieve_panel_ctrl.h"
#include "activities/first_week/seven_rank_ctrl.h"
#include "activities/hunt/hunt_treasure_mgr.h"
#include "activities/prayer/pray_data_mgr.h"
#include "activities/sign_in/seven_sign_in_ctrl.h"
#include "activities/sign_in/weekly_sign_in_panel_ctrl.h"
#include "activities/task_manager.h"
#include "bosses/world/main_menu_world_msg.h"
#include "bosses/world/world_boss_manager.h"
#include "campaign/story/story_manager.h"
#include "campaign/trial_land/trial_land_manager.h"
#include "config/global_config.h"
#include "guild/society_manager.h"
#include "heroes/hero_manager.h"
#include "home/binding/overseas_bind_ctrl.h"
#include "home/hall/hall_gift_window.h"
#include "home/settings/player_info_set_panel_ctrl.h"
#include "items/equipment/equip_manager.h"
#include "items/knapsack_manager.h"
#include "net/platform_meta_data.h"
#include "net/session_manager.h"
#include "net/socket_io_manager.h"
#include "player/player_info.h"
#include "player/player_manager.h"
#include "powers/atlases/star_atlas_mgr.h"
#include "powers/codes/avalon_code_mgr.h"
#include "publishing/game_platform.h"
#include "publishing/hall/qq_game_blue_gift_mgr.h"
#include "publishing/overseas_mgr.h"
#include "publishing/videos/gg_mgr.h"
#include "shop/lottery/happy_lottery_panel.h"
#include "shop/mall/eleven_mall_panel_ctrl.h"
#include "shop/pandora/pandora_box_data_mgr.h"
#include "shop/pay_events/pay_event_panel_controller.h"
#include "shop/privilege/privilege_gift_ctrl.h"
#include "shop/privilege/privilege_gift_mgr.h"
#include "shop/promotion/promotion_gift_data.h"
#include "shop/roll/lucky_roll_panel.h"
#include "shop/shop_manager.h"
#include "shop/store/store_ctrl.h"
#include "shop/store_types.h"
#include "shop/summon/call_altar_manager.h"
#include "shop/summon/preview/call_altar_hero_preview_ctrl.h"
#include "shop/war_token/war_token_mgr.h"
#include "shop/wheel/diamond_turntable_panel.h"
#include "shop/wheel/luckey_turntable_panel.h"
#include "social/chat_manager.h"
#include "social/comments/msg_dm_panel.h"
#include "social/friend_manager.h"
#include "social/mail_manager.h"
#include "social/news/join_group.h"
#include "social/rank_manager.h"
#include "tools/cheat_ctrl.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

namespace {

PlayerManager& Player() { return PlayerManager::Instance(); }

// Stands in the table where a button's dot counts as news whatever the state.
constexpr bool Always() { return true; }

// The button needs a function of its own because opening the bag also clears its dot. A bag opened
// by another path doesn't pass through here.
void OpenBag() {
    GotoFucManager::Instance().GotoFunctionOfId(WndType::Knapsack);
    KnapsackManager::Instance().ClearRed();
}

// Whether one of the two events still has a gift; then its button shows.
bool HasRechargeGift() {
    // Any value but 1 switches the button off, whatever gifts are left.
    if (GlobalConfig::Instance().openRecharge != 1) return false;
    const auto* first = Player().GetPayEventInfos(PayEvent::FIRST_RECHARGE);
    const auto* sum = Player().GetPayEventInfos(PayEvent::ADD_RECHARGE);
    // An event without data, or with an empty list, counts as having a gift, so the button shows
    // rather than hides when the state isn't known. Both lists have to be filled before the button
    // can go away.
    if (!first || first->empty() || !sum || sum->empty()) return true;
    // Status 0 marks a gift that is left. With the states 1, 1 for the first event and 1, 0 for
    // the sum the button stays; with 1, 1 and 1, 1 it goes.
    const auto isLeft = [](const PayEventInfo& gift) { return gift.status == 0; };
    return std::ranges::any_of(*first, isLeft) || std::ranges::any_of(*sum, isLeft);
}

// Looks only at the current gift of each event, while HasRechargeGift looks at all of them. An
// event without a current gift adds no dot, so the button can show without one.
bool IsRechargeGiftDue() {
    return std::ranges::any_of(std::array{PayEvent::FIRST_RECHARGE, PayEvent::ADD_RECHARGE},
                               [](PayEvent event) {
                                   const PayEventInfo* gift = Player().GetCurrentPayEvent(event);
                                   return gift && gift->status == 0;
                               });
}

// Whether an announcement of the server asks players to join a group.
bool CanJoinGroup() {
    // The type of notice that invites to a group.
    constexpr int joinGroup = 3;
    const auto& notices = SessionManager::GetInstance().GetNotice();
    // Without any notice the platform decides. As soon as there is one, only the types count:
    // notices of types 1 and 2 hide the button on every platform, while 1 and 3 show it.
    if (notices.empty()) return !GamePlatform::IsHalvekCW();
    return std::ranges::any_of(notices, [](const auto& notice) { return notice.type == joinGroup; });
}

// All three conditions have to hold. The test for an empty address matters because the button
// passes the address on without looking at it.
bool HasFanPage() {
    const GlobalConfig& settings = GlobalConfig::Instance();
    return !SessionManager::GetInstance().IsForQA() && settings.quorinSocialSwitch == 1 &&
           !settings.fanPageUrl.empty();
}

// The button goes away once the reward for binding has been taken, and doesn't show at all on
// other platforms.
bool HasBindingGift() { return GamePlatform::IsQZOversea() && !OverseasMgr::Instance().IsBindRewardGet(); }

ActivityManager& Activities() { return ActivityManager::Instance(); }

// Whether the gift for the last login is still to be taken; then its button shows.
bool HasLoginGift() {
    // Goals that aren't reached yet count too, as anything but received will do. With two goals
    // received and one still open the button stays; with no goals at all it is hidden.
    return std::ranges::any_of(Activities().GetGoals(LongTimeActivityEventId::LoginTotalGift),
                               [](const ActivityGoal& goal) { return goal.state != ActItemState::received; });
}

// Opens the centre only if it has a tab to show; otherwise a tip explains why nothing opens.
void OpenActivityCenter() {
    // HasInstance comes first, so Instance() isn't called while there is no connection object.
    // Without one, nothing counts as loading.
    const bool isLoading = SocketIOManager::HasInstance() && SocketIOManager::Instance().IsLoading();
    // The cast drops the result of CreateTip, so that the tip and the early return fit in one
    // statement.
    if (!ActivityBasePanelCtrl::HasTabs())
        return (void)WeakTipCtrl::CreateTip(isLoading ? "loading_resource_please_wait" : "not_any_active");
    GotoFucManager::Instance().GotoFunctionOfId(WndType::ActivityCenter);
}

// Whether one of the three festivals of prayers is on.
template <int Number>
constexpr int prayer = OperateEvenType::PrayActivity + Number - 1;
// The number of the button picks the festival: 1 gives PrayActivity itself, 2 the id after it and
// 3 the one after that. The three ids therefore have to stay consecutive. The number is a template
// argument so that each button gets a plain function for the table.
template <int Number>
void OpenPrayer() {
    GotoFucManager::Instance().GotoFunctionOfId(WndType::ActivityPray, {prayer<Number>});
}
template <int Number>
bool IsPrayerOpen() {
    return PrayDataMgr::Instance().IsPrayBtnOpen(prayer<Number>);
}
template <int Number>
bool IsPrayerRed() {
    return PrayDataMgr::Instance().IsRed(prayer<Number>);
}
// Uses the same id as the three functions above, so the time on a button belongs to the festival
// it opens.
template <int Number>
std::int64_t EndOfPrayer() {
    return Activities().GetFestivalAct(prayer<Number>).EndTime;
}

// Makes a function without arguments out of a panel type, as the table needs one. The panel has to
// offer a static PATH.
template <class Panel>
void Open() {
    UIComponent::Create<Panel>(Panel::PATH);
}

// Serves the festivals that have one button each; the id is fixed in the table entry. The prayers
// ask PrayDataMgr instead.
template <int Festival>
bool IsFestivalOpen() {
    return Activities().CheckFestivalActOpen(Festival);
}

// Whether there is a gift of privileges. The one for the player's level has a button of its own.
bool HasPrivilegeGift() {
    PrivilegeGiftMgr& gifts = PrivilegeGiftMgr::Instance();
    // Without a gift for the level the state is updated first, so that HaveGift answers from fresh
    // data. If there is such a gift, the state is used as it stands.
    if (!gifts.GetLevelMinGiftInfo()) gifts.UpdateGiftState();
    return gifts.HaveGift();
}

// The gift is looked up again at the click, since it may have gone since the button was drawn;
// then nothing opens. Otherwise the window opens on the tab of that gift.
void OpenLevelGift() {
    if (const auto* gift = PrivilegeGiftMgr::Instance().GetLevelMinGiftInfo()) {
        PrivilegeGiftCtrl::Create(gift->tabId);
    }
}

// When the wandering trader leaves. With a high VIP level the trader is always there.
std::int64_t EndOfMarket() {
    const ShopManager& shops = ShopManager::Instance();
    constexpr int trader = StoreType::NobodyStreetStore;
    // 0 stands for no end. If the store asks for VIP level 8, a player of level 7 gets the closing
    // time, and a player of level 8 or above gets 0.
    return PlayerInfo::Instance().VipLevel() < shops.GetStoreVip(trader) ? shops.GetCloseTime(trader) : 0;
}

// Looks the gift up at each call, like the end time below, so text and time follow a change of
// gift. Without a gift the text is empty.
std::string NameOfLevelGift() {
    const auto* gift = PrivilegeGiftMgr::Instance().GetLevelMinGiftInfo();
    return gift ? gift->giftName : "";
}

// Gives 0 if there is no gift, the same value that EndOfMarket uses for no end.
std::int64_t EndOfLevelGift() {
    const auto* gift = PrivilegeGiftMgr::Instance().GetLevelMinGiftInfo();
    return gift ? gift->endTime : 0;
}

// The closed icon goes with the red dot, when something is still to be taken; the open one shows
// otherwise.
std::string IconOfHallGift() {
    return QQGameBlueGiftMgr::Instance().IsRed() ? "blue_gift_close" : "blue_gift_open";
}

// The fields of an entry have to keep the order in which MainButton declares them, or it won't
// compile; those left out keep their defaults. Functions can't capture anything, as the table is a
// constant. Where an entry has both a function and an open, the latter does more than go to the
// window: it clears a dot, checks for content or passes an id. Names have to be unique, since
// FindMainButton stops at the first match.
constexpr MainButton buttons[] = {
    // The lord's card
    {.name = "headBtn",
     .function = WndType::PlayerInfo,
     .isRed = [] { return !PlayerInfo::Instance().headRed.empty(); },
     .isNews = &Always},
    {.name = "settingsBtn",
     .open = [] { PlayerInfoSetPanelCtrl::Create(PlayerInfoSetPanelCtrl::PageType::GameSet); }},
    {.name = "cheatBtn",
     .open = [] { CheatCtrl::Create(); },
     .isShown = [] { return PlatformMetaData::Instance().isDebugMode; }},
    {.name = "vipBtn", .function = WndType::VipPanel, .isRed = [] { return Player().VipLevelGiftBuy(); }},

    // Below
    {.name = "suzerainBtn",
     .function = WndType::Suzerain,
     .lock = WndType::Suzerain,
     .isRed = [] { return Player().MainHeroHaveRed(); }},
    {.name = "heroBtn",
     .function = WndType::Hero,
     .lock = WndType::HeroList,
     .isRed = [] { return HeroManager::Instance().HeroRed(); }},
    {.name = "knapsackBtn",
     .function = WndType::Knapsack,
     .lock = WndType::Knapsack,
     .open = &OpenBag,
     .isRed = [] { return KnapsackManager::Instance().IsBagRed(); },
     .isNews = &Always},
    {.name = "smithyBtn",
     .function = WndType::Smithy,
     .lock = WndType::Smithy,
     .isRed = [] { return EquipManager::Instance().ShowRed(); }},
    {.name = "storyBtn",
     .function = WndType::Copy,
     .lock = WndType::Copy,
     .isRed = [] { return StoryManager::Instance().ShowRed(); }},

    // The group "growth"
    {.name = "pyxBtn",
     .function = WndType::Pyx,
     .lock = WndType::Pyx,
     .isRed = [] { return HeroManager::Instance().IsPyxRed(); }},
    {.name = "heroPreviewBtn",
     .lock = WndType::StarAtlas,
     .open = [] { CallAltarHeroPreviewCtrl::Create(0); },
     .isRed = [] { return StarAtlasMgr::Instance().ShowRed(); }},
    {.name = "codeBtn",
     .function = WndType::AvalonCode,
     .lock = WndType::AvalonCode,
     .isRed = [] { return AvalonCodeMgr::Instance().GetRed(); }},

    // The group "more"
    {.name = "friendBtn",
     .function = WndType::Friend,
     .lock = WndType::Friend,
     .isRed = [] { return FriendManager::Instance().IsShowRed(); }},
    {.name = "achieveBtn",
     .function = WndType::Achieve,
     .lock = WndType::Achieve,
     .isRed = [] { return TaskManager::Instance().AchieveRed(); }},
    {.name = "rankBtn",
     .function = WndType::Rank,
     .lock = WndType::Rank,
     .isRed = [] { return RankManager::Instance().GetRed(); }},
    {.name = "joinGroupBtn", .open = &JoinGroup::Create, .isShown = &CanJoinGroup},
    {.name = "fanPageBtn",
     .open = [] { GamePlatform::GetInstance().GoToURL(GlobalConfig::Instance().fanPageUrl); },
     .isShown = &HasFanPage},

    // Every day
    {.name = "dailyTaskBtn",
     .function = WndType::DailyTask,
     .lock = WndType::DailyTask,
     .isRed = [] { return TaskManager::Instance().TaskRed(); }},
    {.name = "worldBossBtn",
     .function = WndType::WorldBoss,
     .isShown = &MainMenuWorldMsg::IsShown,
     .isRed = [] { return WorldBossManager::Instance().ShowRed(); }},
    {.name = "mailBtn",
     .function = WndType::Mail,
     .lock = WndType::Mail,
     .isRed = [] { return MailManager::Instance().IsShowRed(); }},
    {.name = "chatBtn",
     .function = WndType::Chat,
     .lock = WndType::Chat,
     .count = [] { return ChatManager::Instance().ChatInfoRedCounts(); }},
    {.name = "danmuBtn", .open = &MsgDMPanel::Create},
    {.name = "warTokenBtn",
     .from = WndType::WarToken,
     .function = WndType::WarToken,
     .isRed = [] { return WarTokenMgr::Instance().IsWarTokenRed(); }},
    {.name = "luckTurntableBtn",
     .from = WndType::ActivityCenter,
     .open = &Open<LuckeyTurntablePanel>,
     .isRed = [] { return LuckeyTurntableManager::Instance().IsShowRedPoint(); }},

    // Events for a time
    {.name = "privilegeBtn",
     .from = WndType::Privilege,
     .open = [] { PrivilegeGiftCtrl::Create(0); },
     .isShown = &HasPrivilegeGift},
    {.name = "privilegeLevelBtn",
     .from = WndType::Privilege,
     .open = &OpenLevelGift,
     .isShown = [] { return PrivilegeGiftMgr::Instance().GetLevelMinGiftInfo() != nullptr; },
     .text = &NameOfLevelGift,
     .endTime = &EndOfLevelGift},
    {.name = "promotionBtn",
     .from = WndType::Privilege,
     .open = [] { ActivityBasePanelCtrl::Create(ActivityBase::PROMOTION_GIFT); },
     .isShown = [] { return PromotionGiftData::Instance().IsOpen(); },
     .endTime = [] { return PromotionGiftData::Instance().EndTime(); }},
    {.name = "mallBtn",
     .from = WndType::Privilege,
     .open = &Open<ElevenMallPanelCtrl>,
     .isShown = [] { return ElevenMallDataMgr::Instance().IsMallBtnOpen(); }},
    {.name = "diamondTurntableBtn",
     .from = WndType::ActivityPray,
     .open = &Open<DiamondTurntablePanel>,
     .isShown = &IsFestivalOpen<OperateEvenType::DiamondTurntable>},
    {.name = "happyLotteryBtn",
     .from = WndType::ActivityPray,
     .open = &Open<HappyLotteryPanel>,
     .isShown = &IsFestivalOpen<OperateEvenType::HappyLottery>},
    {.name = "luckyRollBtn",
     .from = WndType::ActivityPray,
     .open = &Open<LuckyRollPanel>,
     .isShown = &IsFestivalOpen<OperateEvenType::LuckyRollActivity>},

    // The buildings
    {.name = "summonAltarBtn",
     .function = WndType::SummonAltar,
     .lock = WndType::SummonAltar,
     .isRed = [] { return CallAltarManager::Instance().ShowRed(); }},
    {.name = "trialLandBtn",
     .function = WndType::TrialLand,
     .lock = WndType::TrialLand,
     .isRed = [] { return TrialLandManager::Instance().ShowRed(); }},
    {.name = "blackMarketBtn",
     .function = WndType::BlackMark,
     .lock = WndType::BlackMark,
     .isRed =
         [] {
             // The trader's state is worked out again before the dot is read, so the dot doesn't
             // lag behind. Swapping the two lines would show the result of the previous refresh.
             ShopManager::Instance().GetRedEntity();
             return ShopManager::Instance().GetEnterRed();
         },
     .isNews = &Always,
     .endTime = &EndOfMarket},
    {.name = "guildBtn",
     .function = WndType::Guild,
     .lock = WndType::Guild,
     .isRed = [] { return SocietyManager::Instance().isRed(); }},
    {.name = "pubBtn",
     .function = WndType::Pub,
     .lock = WndType::Pub,
     .isRed = [] { return Player().PubShowRed() || PandoraBoxDataMgr::Instance().IsShowRed(); }},

    // Gifts and events
    {.name = "firstChargeBtn",
     .open = [] { PayEventPanelController::Create(); },
     .isShown = &HasRechargeGift,
     .isRed = &IsRechargeGiftDue},
    {.name = "sevenSignBtn",
     .open = [] { UIComponent::Create<SevenSignInCtrl>(SevenSignInCtrl::PATH); },
     .isShown = [] { return Activities().IsActiveSevenSignIn(); },
     .isRed = [] { return Activities().IsSevenSignRedPoint(); }},
    {.name = "sevenAchieveBtn",
     .from = WndType::SevenAchieve,
     .open = &SevenAchievePanelCtrl::Create,
     .isShown = [] { return Activities().GetSevenAchieveEndTimeSpan() > 0; },
     .isRed = [] { return Activities().IsSevenAchieveRed(); },
     .isNews = [] { return !Activities().HasSevenAchieveReward(); }},
    {.name = "sevenRankBtn",
     .from = WndType::SevenDayRank,
     .open = &SevenRankCtrl::Create,
     .isShown = [] { return Activities().IsOpenSevenRankAct(); },
     .isRed = [] { return Activities().GetSevenRankRed(); },
     .isNews = [] { return !SevenRankCtrl::HasReward(); }},
    {.name = "welfareBtn",
     .from = WndType::Welfare,
     .function = WndType::Welfare,
     .isRed = [] { return Activities().IsWelfareRed(); }},
    {.name = "activityBtn",
     .from = WndType::ActivityCenter,
     .function = WndType::ActivityCenter,
     .open = &OpenActivityCenter,
     .isRed = [] { return Activities().IsActivityCenterRed(); },
     .isNews = [] { return !Activities().HasCentreReward(); }},
    {.name = "loginEveryWeekBtn",
     .from = WndType::Welfare,
     .open = &WeeklySignInPanelCtrl::Create,
     .isRed = [] { return !Activities().IsTodaySignIn(); }},
    {.name = "loginKeepBtn",
     .from = WndType::ActivityCenter,
     .open = [] { ActivityBasePanelCtrl::Create(LongTimeActivityEventId::LoginTotalGift); },
     .isShown = &HasLoginGift,
     .isRed = [] { return Activities().HasReward(LongTimeActivityEventId::LoginTotalGift); }},
    {.name = "serverOnlineBtn",
     .from = WndType::Welfare,
     .open =
         [] {
             // Goes to the same window as welfareBtn, but passes the id of the page for time spent
             // online.
             GotoFucManager::Instance().GotoFunctionOfId(WndType::Welfare,
                                                         {ActivityBase::OPEN_SERVER_ONLINE});
         },
     .isShown = [] { return Activities().IsShowFirstDayOnline(); },
     .isRed = [] { return Activities().IsFirstDayOnlineRed(); }},
    {.name = "growFeastBtn",
     .from = WndType::GrowFeast,
     .function = WndType::GrowFeast,
     .isRed = [] { return Activities().IsGrowFeastRed(); }},
    {.name = "prayBtn",
     .from = WndType::ActivityPray,
     .function = WndType::ActivityPray,
     .open = &OpenPrayer<1>,
     .isShown = &IsPrayerOpen<1>,
     .isRed = &IsPrayerRed<1>,
     .endTime = &EndOfPrayer<1>},
    {.name = "prayBtn2",
     .from = WndType::ActivityPray,
     .function = WndType::ActivityPray,
     .open = &OpenPrayer<2>,
     .isShown = &IsPrayerOpen<2>,
     .isRed = &IsPrayerRed<2>,
     .endTime = &EndOfPrayer<2>},
    {.name = "prayBtn3",
     .from = WndType::ActivityPray,
     .function = WndType::ActivityPray,
     .open = &OpenPrayer<3>,
     .isShown = &IsPrayerOpen<3>,
     .isRed = &IsPrayerRed<3>,
     .endTime = &EndOfPrayer<3>},
    {.name = "huntBtn",
     .function = WndType::HuntTreasure,
     .isShown = [] { return HuntTreasureMgr::Of(0).IsOpen(); },
     .isRed = [] { return HuntTreasureMgr::Of(0).IsHuntTreasureRed(); },
     .endTime = [] { return HuntTreasureMgr::Of(0).endTime; }},
    {.name = "huntBtn2",
     .function = WndType::HuntTreasure2,
     .isShown = [] { return HuntTreasureMgr::Of(1).IsOpen(); },
     .isRed = [] { return HuntTreasureMgr::Of(1).IsHuntTreasureRed(); },
     .endTime = [] { return HuntTreasureMgr::Of(1).endTime; }},
    {.name = "desireBtn",
     .function = WndType::Desire,
     .isShown = [] { return Player().GetDesireOpen(); },
     .isRed = [] { return Player().DesireRed(); }},
    {.name = "videoStoreBtn",
     .from = WndType::ActivityCenter,
     .open = [] { StoreCtrl::Create(StoreTabId::VideoStore); },
     .isShown = [] { return GGMgr::Instance().IsOpen(); }},
    {.name = "blueGiftBtn",
     .open = &Open<QQGameBlueGiftCtrl>,
     .isShown = &GamePlatform::IsHalvekQQGame,
     .isRed = [] { return QQGameBlueGiftMgr::Instance().IsRed(); },
     .icon = &IconOfHallGift},
    {.name = "hallPrivilegeBtn",
     .open = &Open<QQGamePrivilegeCtrl>,
     .isShown = &GamePlatform::IsHalvekQQGame,
     .isRed = [] { return QQGameBlueGiftMgr::Instance().IsQQGamePrivilegeRed(); },
     .glow = "hallGlow"},
    {.name = "bindBtn", .open = &OverseasBindRewardCtrl::Create, .isShown = &HasBindingGift},
};

}  // namespace

// The span covers the static table in the order written above and stays valid for the whole run.
std::span<const MainButton> MainButtons() { return buttons; }

// Compares whole names with regard to case, so "prayBtn" doesn't find "prayBtn2". An unknown name
// gives null, which callers have to check. The entry belongs to the table and must not be deleted.
const MainButton* FindMainButton(std::string_view name) {
    const auto found = std::ranges::find(buttons, name, &MainButton::name);
    // The table is a plain array, so the result of the search is already a pointer to the entry
    // and can be returned as it is.
    return found == std::end(buttons) ? nullptr : found;
}

}  // namespace lordward
