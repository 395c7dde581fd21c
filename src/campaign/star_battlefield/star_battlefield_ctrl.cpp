#include "campaign/star_battlefield/star_battlefield_ctrl.h"

#include <algorithm>

#include "base_entity.pb.h"
#include "campaign/star_battlefield/star_battlefield_mgr.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/ui/panel.h"
#include "items/knapsack_manager.h"
#include "star_chapter_wave_entity.pb.h"
#include "ui/items/reward_grid.h"
#include "ui/navigation/opens.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(StarBattlefieldCtrl);
OPENS(StarBattlefield, StarBattlefieldCtrl);

namespace {
StarBattlefieldMgr& Stars() { return StarBattlefieldMgr::Instance(); }
}  // namespace

void StarBattlefieldCtrl::OnCreate() {
    ModePanel::OnCreate();
    BindClick(refreshBtn, Bind<&StarBattlefieldCtrl::OnRefreshCondition>(this));
    BindClick(battleBtn, Bind<&StarBattlefieldCtrl::OnBattle>(this));
    bottomObj->SetActive(false);
}

void StarBattlefieldCtrl::Refresh() { Stars().LoadInfo(Bind<&StarBattlefieldCtrl::Show>(this)); }

void StarBattlefieldCtrl::Show() {
    if (!Stars().starChapterInfo) return;
    ShowChapters();
    ShowWave();
    ShowCondition();
    ScrollToCurrent();
}

void StarBattlefieldCtrl::ShowChapters() {
    grid->Owner()->DestroyChildren(true);
    for (const auto& [id, chapter] : Stars().GetStarChapterDic()) {
        SceneObject* item = preItem->Copy(grid->Owner());
        item->SetActive(true);
        item->Get<StarBattlefieldItem>()->Init(*chapter, Bind<&StarBattlefieldCtrl::Refresh>(this));
    }
    grid->Reposition();
}

void StarBattlefieldCtrl::ShowWave() {
    const StarChapterWaveEntity* wave = Stars().GetCurrentWave();
    bottomObj->SetActive(wave);
    if (wave) ShowRewards(*rewardGrid, RewardsOf(wave->RewardInfo()), 0.85f);
}

void StarBattlefieldCtrl::ShowCondition() {
    const GlobalConfig& settings = GlobalConfig::Instance();
    const std::optional<LineUpCondition> condition = Stars().Condition();
    contentLab->SetText(condition ? condition->Text() : "");
    const int used = Stars().starChapterInfo->conditionRefreshCount;
    const int left = settings.starConditionRefreshMaxCount - used;
    notRefreshBtn->SetActive(left <= 0);
    refreshBtn->Owner()->SetActive(left > 0);
    const std::vector<int>& prices = settings.starConditionRefreshCost;
    refreshCost_ = prices.empty() ? 0 : prices[std::size_t(std::min(used, int(prices.size()) - 1))];
    refreshCost_ > 0 ? refreshBtn->SetCost(KnapsackType::Diamond, refreshCost_) : refreshBtn->SetFree();
    refreshTimeLab->SetText(left > 0 ? LanguageTool::GetText("refresh_left_time_format", left) : "");
}

// The rows above it stay in view.
void StarBattlefieldCtrl::ScrollToCurrent() {
    constexpr int rowsAbove = 3;
    const int place = Stars().starChapterInfo->currChapterId;
    const float height = grid->cellHeight;
    const float visible = scrollver->GetPanel()->ClipSize().y;
    const float last = float(Stars().GetStarChapterDic().size()) * height - visible;
    const float y = place > rowsAbove ? std::min(last, float(place - rowsAbove) * height) : 0;
    scrollver->SpringTo({0, std::max(y, 0.0f)}, 20);
}

void StarBattlefieldCtrl::OnRefreshCondition() {
    if (!KnapsackManager::Instance().IsItemEnoughWithTip(KnapsackType::Diamond, refreshCost_, true)) return;
    Stars().RefreshCondition(Bind(this, [this] {
        ShowCondition();
        WeakTipCtrl::CreateTip("team_invitation_update_list_success");
    }));
}

void StarBattlefieldCtrl::OnBattle() {
    if (const StarChapterWaveEntity* wave = Stars().GetCurrentWave()) Stars().Fight(*wave);
}

}  // namespace lordward
