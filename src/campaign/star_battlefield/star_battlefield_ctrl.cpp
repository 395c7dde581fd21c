/*
 * Runs the window that lists the chapters, the rewards of the current wave and the condition for
 * line-ups. Start, resume, recovery and a new day all go through Load, which asks the manager for
 * fresh data and then scrolls to the current chapter. ShowData draws from the manager's state and
 * does nothing until that state exists. ShowCondition also stores the price that
 * OnRefreshCondition later checks and charges, so the two have to agree on refreshCost_.
 */
#include "campaign/star_battlefield/star_battlefield_ctrl.h"

#include <algorithm>

#include "base_entity.pb.h"
#include "campaign/star_battlefield/star_battlefield_mgr.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/ui/panel.h"
#include "foundation/qz_msg_dispatcher.h"
#include "items/knapsack_manager.h"
#include "star_chapter_wave_entity.pb.h"
#include "ui/dialogs/cost_confirm_dlg.h"
#include "ui/items/reward_grid.h"
#include "ui/lists/cells.h"
#include "ui/navigation/opens.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(StarBattlefieldCtrl);
OPENS(StarBattlefield, StarBattlefieldCtrl);

namespace {
StarBattlefieldMgr& Stars() { return StarBattlefieldMgr::Instance(); }
}  // namespace

void StarBattlefieldCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(refreshBtn, Bind<&StarBattlefieldCtrl::OnRefreshCondition>(this));
    BindClick(battleBtn, Bind<&StarBattlefieldCtrl::OnBattle>(this));
    QZMsgDispatcher::RegisterMsg(SceneEvent::NEW_DAY_UPDATE, Bind<&StarBattlefieldCtrl::Load>(this));
    // The lower part stays hidden until ShowWave finds a wave to fight.
    bottomObj->SetActive(false);
}

void StarBattlefieldCtrl::OnStart() {
    UIComponent::OnStart();
    Load();
}

void StarBattlefieldCtrl::OnResume() {
    UIComponent::OnResume();
    Load();
}

void StarBattlefieldCtrl::RecoveryUI() {
    UIComponent::RecoveryUI();
    Load();
}

void StarBattlefieldCtrl::Load() { Stars().LoadInfo(Bind<&StarBattlefieldCtrl::ScrollToCurrent>(this)); }

void StarBattlefieldCtrl::ShowData() {
    if (!Stars().starChapterInfo) return;
    ShowChapters();
    ShowWave();
    ShowCondition();
}

void StarBattlefieldCtrl::ShowChapters() {
    FillCells(grid, preItem, Stars().GetStarChapterDic(), [this](StarBattlefieldItem& item, const auto& row) {
        // Each item gets Load as its callback, so a countdown that ends fetches the new state.
        item.Init(*row.second, Bind<&StarBattlefieldCtrl::Load>(this));
    });
}

void StarBattlefieldCtrl::ShowWave() {
    const StarChapterWaveEntity* wave = Stars().GetCurrentWave();
    bottomObj->SetActive(wave);
    if (wave) ShowRewards(*rewardGrid, RewardsOf(wave->RewardInfo()), 0.85f);
}

// Needs starChapterInfo, which ShowData has checked before calling this.
void StarBattlefieldCtrl::ShowCondition() {
    const GlobalConfig& settings = GlobalConfig::Instance();
    const std::optional<LineUpCondition> condition = Stars().Condition();
    contentLab->SetText(condition ? condition->Text() : "");
    const int used = Stars().starChapterInfo->conditionRefreshCount;
    const int left = settings.starConditionRefreshMaxCount - used;
    notRefreshBtn->SetActive(left <= 0);
    refreshBtn->Owner()->SetActive(left > 0);
    const std::vector<int>& prices = settings.starConditionRefreshCost;
    // Prices go by the number of changes already made, and the last one holds for all further
    // changes. With prices 0, 20 and 50, the first change is free, the second costs 20, and the
    // third and later ones 50. An empty list makes changes free.
    refreshCost_ = prices.empty() ? 0 : prices[std::size_t(std::clamp(used, 0, int(prices.size()) - 1))];
    refreshCost_ > 0 ? refreshBtn->SetCost(KnapsackType::Diamond, refreshCost_) : refreshBtn->SetFree();
    refreshTimeLab->SetText(left > 0 ? LanguageTool::GetText("refresh_left_time_format", left) : "");
}

// Scrolls once the player has reached another chapter. The rows above it stay in view.
void StarBattlefieldCtrl::ScrollToCurrent() {
    constexpr int rowsAbove = 3;
    if (!Stars().starChapterInfo) return;
    const int place = Stars().starChapterInfo->currChapterId;
    // Remembers the new chapter and stops if it is the old one, so that reloading doesn't move a
    // list the player has scrolled.
    if (std::exchange(place_, place) == place) return;
    const float height = grid->cellHeight;
    const float visible = scrollver->GetPanel()->ClipSize().y;
    // The furthest useful offset, which shows the last row at the bottom. It is negative if all
    // rows fit, hence the lower bound of 0 below. With 20 rows of 100 and a view of 600 it is
    // 1400: chapter 8 scrolls to 500, chapter 19 to 1400 instead of 1600.
    const float last = float(Stars().GetStarChapterDic().size()) * height - visible;
    const float y = place > rowsAbove ? std::min(last, float(place - rowsAbove) * height) : 0;
    scrollver->SpringTo({0, std::max(y, 0.0f)}, 20);
}

void StarBattlefieldCtrl::OnRefreshCondition() {
    // Without a wave to fight a new condition would be of no use, so nothing is asked or charged.
    if (!Stars().GetCurrentWave()) return (void)WeakTipCtrl::CreateTip("star_no_fight_left");
    if (!KnapsackManager::Instance().IsItemEnoughWithTip(KnapsackType::Diamond, refreshCost_, true)) return;
    const auto draw = [] {
        Stars().RefreshCondition([] { WeakTipCtrl::CreateTip("team_invitation_update_list_success"); });
    };
    // A free change needs no confirmation.
    if (refreshCost_ == 0) return draw();
    CostConfirmDlg::Create(KnapsackType::Diamond, refreshCost_, Bind(this, draw), nullptr,
                           LanguageTool::GetText("buy_confirm"), "", LanguageTool::GetText("star_draw_ask"));
}

void StarBattlefieldCtrl::OnBattle() {
    // The wave is looked up again at the click, and without one the button does nothing.
    if (const StarChapterWaveEntity* wave = Stars().GetCurrentWave()) Stars().Fight(*wave);
}

}  // namespace lordward
