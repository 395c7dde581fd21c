// Samples for panels that can't open without data, for --show. A panel that opens by its number needs no line
// here.
#include "dev/samples.h"

#include "arena/line_up/team_embattle_controller.h"
#include "arena/peak/ui_glorious_tip.h"
#include "arena/peak/ui_peak_game_team.h"
#include "campaign/story/sweep/story_sweep_result_controller.h"
#include "campaign/time_temple/camp_trial_ctrl.h"
#include "foundation/json_value.h"
#include "heroes/ui/grow_show_controller.h"
#include "heroes/ui/grow_show_tips_ctr.h"
#include "heroes/ui/hero_comment_ctr.h"
#include "heroes/ui/new_hero_panel_ctrl.h"
#include "home/player_level_up_controller.h"
#include "home/settings/language_ctrl.h"
#include "pvp/pvp_constants.h"
#include "shop/privilege/privilege_gift_mgr.h"
#include "shop/privilege/privilege_normal_detail_ctrl.h"
#include "shop/stamina/power_public_panel.h"
#include "shop/store/config_shop_ctr.h"
#include "shop/store_types.h"
#include "shop/summon/call_activity_ctrl.h"
#include "tools/file_tool.h"
#include "tutorial/panels/explain_show_ctrl.h"
#include "ui/dialogs/confirm_dlg.h"
#include "ui/dialogs/cost_confirm_dlg.h"
#include "ui/rewards/reward_tip.h"
#include "ui/rewards/show_reward_ctrl.h"
#include "ui/tips/new_combat_wnd.h"

namespace lordward {
namespace {

// The first is passed where a hero is wanted, the other three as reward types; diamonds is also
// the price type in CostConfirmDlg and the first number that GrowShow gets.
constexpr int hero = 70003, diamonds = 10000, coins = 10001, stamina = 10010;
// Each entry is a type and a number. These objects are defined above the list of openers and read
// only when one runs, so the lambdas can name them without a capture.
const std::vector<Reward> rewards{{diamonds, 200}, {coins, 5000}, {stamina, 20}};
// Both maps use the same keys, so each value before has its value after: 1350 becomes 1432, a gain
// of 82, while 418 gains 13 and 97 gains 5.
const std::map<int, float> before{{1, 1350}, {2, 418}, {3, 97}}, after{{1, 1432}, {2, 431}, {3, 102}};

// merge keeps an opener that is already there, so a second one under the same name is dropped
// without notice. The order in which the files add theirs isn't fixed, so a name belongs in one
// file only.
[[maybe_unused]] const bool areThere = AddSamples({
    {"CallActivityPanel", [] { CallActivityCtrl::Create(504); }},
    {"CallActivityPanel1", [] { CallActivityCtrl::Create(507); }},
    {"CampTrialPanel", [] { CampTrialCtrl::Create(1); }},
    {"ConfirmDlg",
     [] { ConfirmDlg::CreateConfirm({}, {}, "Leave the battle? Your heroes will understand."); }},
    {"CostConfirmDlg",
     [] { CostConfirmDlg::Create(diamonds, 50, nullptr, nullptr, "Stamina", "Refill it?", ""); }},
    {"ExplainShowPanel", [] { ExplainShowCtrl::Create(1); }},
    {"FileToolPanel", [] { FileTool::OnEditorAddFile(".", "txt", [](const std::string&) {}); }},
    {"GrowShow", [] { GrowShowController::CreateByEquip(diamonds, 2, 3, before, after); }},
    {"GrowShowTips", [] { GrowShowTipsCtr::CreateByAttr("Strengthened", before, after); }},
    {"HeroCommentPanel", [] { HeroCommentCtr::Create(hero); }},
    {"LanguagePanel", [] { LanguageCtrl::Create(nullptr); }},
    {"MagicTowerShopPanel", [] { MagicTowerShopCtrl::Create(StoreType::MagicTowerShopTab1); }},
    {"MainMenuPanel", [] {}},  // it is always there
    {"NewCombatWnd", [] { NewCombatWnd::Create(17410, 16660); }},
    {"NewHeroPanel", [] { NewHeroPanelCtrl::Create(hero, false); }},
    {"PlayerLevelUpPanel", [] { PlayerLevelUpController::Create(12, 11); }},
    {"PrivilegeNormalDetailPanel",
     [] {
         // The gift is picked when the window opens; at(0) throws if the manager has none for this
         // number.
         constexpr int today = 1;
         PrivilegeNormalDetailCtrl::Create(PrivilegeGiftMgr::Instance().GetGiftInfoList(today).at(0), [] {});
     }},
    {"PowerPublicPanel", [] { PowerPublicPanel::Create(); }},
    {"GloriousTipPanel", [] { UIGloriousTip::Create(); }},
    {"PeakGameTeamEmbattlePanel", [] { UIPeakGameTeam::Create(nullptr, 0, false); }},
    {"TeamEmbattlePanel", [] { TeamEmbattleController::Create(PvpPlayId::Arena); }},
    {"RewardTipPanel", [] { RewardTip::Create(rewards); }},
    {"StorySweepResultPanel",
     [] {
         // CreateWithChaos takes its rewards as JSON, so the vector above doesn't fit. The loop
         // gives nine entries, each with a num of 20, the first of type 10000.
         JsonValue list = JsonValue::Array();
         for (int type : {diamonds, coins, stamina, 10003, 10012, 10013, 11001, 11002, 60001}) {
             // A new object for each type keeps the fields of the previous entry out of this one.
             JsonValue reward;
             list.Add(reward.Add("type", type).Add("num", 20));
         }
         StorySweepResultController::CreateWithChaos(list, nullptr);
     }},
    {"ShowRewardPanel",
     [] { ShowRewardCtrl::Create(rewards, "Chest", "Twenty stars", "", ShowRewardCtrl::FirstButton, {}); }},
});

}  // namespace
}  // namespace lordward
