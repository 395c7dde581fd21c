#include "bosses/world/world_boss_reward_rank_controller.h"

#include "base_entity.pb.h"
#include "bosses/world/world_boss_manager.h"
#include "config/language_tool.h"
#include "social/rank_manager.h"
#include "ui/items/reward_grid.h"

namespace lordward {

REGISTER_COMPONENT(WorldBossRewardRankController);

void WorldBossRewardRankController::Create(int hurtRank, int helpRank) {
    auto* panel = UIComponent::Create<WorldBossRewardRankController>(PATH);
    panel->hurtRank_ = hurtRank;
    panel->helpRank_ = helpRank;
    panel->tabs->Init({{"world_boss_reward_rank_page_0"},
                       {"world_boss_reward_rank_page_1"},
                       {"world_boss_reward_rank_page_2"}},
                      Bind<&WorldBossRewardRankController::SetPage>(panel));
}

void WorldBossRewardRankController::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&WorldBossRewardRankController::End>(this));
}

void WorldBossRewardRankController::SetPage(int page) {
    ownPart->SetActive(page < 2);
    if (page == 0) ShowRanks(RankType::WorldBossHurtRank, hurtRank_);
    if (page == 1) ShowRanks(RankType::WorldBossHelpRank, helpRank_);
    if (page == 2) ShowKills();
    view->ResetPosition();
}

void WorldBossRewardRankController::ShowRanks(int type, int rank) {
    columnLab->SetTextKey("world_boss_reward_rank_number");
    RankingRewardItem::ShowAll(*grid, *cell->Owner(), type);
    myRankLab->SetText(rank < 1 ? LanguageTool::GetText("world_boss_un_rank") : std::to_string(rank));
    ShowRewards(*myRewardGrid, RewardsOf(RankManager::Instance().GetRankReward(type, rank)), 0.7f);
}

void WorldBossRewardRankController::ShowKills() {
    const WorldBossManager& boss = WorldBossManager::Instance();
    columnLab->SetTextKey("world_boss_reward_rank_boss_level");
    grid->Owner()->DestroyChildren(true);
    for (const auto& kill : boss.GetWorldBossKillReward(boss.BossId, boss.BossLv)) {
        SceneObject* row = cell->Owner()->Copy(grid->Owner());
        row->SetActive(true);
        auto* item = row->Get<RankingRewardItem>();
        item->rankLab->SetText(LanguageTool::GetText("society_level_text", kill.level));
        ShowRewards(*item->grid, kill.rewards, 0.7f);
    }
    grid->Reposition();
}

}  // namespace lordward
