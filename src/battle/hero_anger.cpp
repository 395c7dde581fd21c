// Heroes keep their anger from one won story battle to the next, where testers ask for it.
#include "agent_hero_anger_entity.pb.h"
#include "battle/battle_manager.h"
#include "config/vorn_data_manager.h"
#include "net/player_file.h"

namespace lordward {
namespace {

constexpr const char* logFormat = "Heros_log_format{0}_";

}  // namespace

void BattleManager::ReadHerosAngerFromFile() {
    if (!pveUseAnger) return;
    // The file name and the format must match those in SaveHerosAngerToFile, or the saved values
    // aren't found again.
    herosAnger_ = VornDataManager::LoadExteralData<AgentHeroAngerEntity>(FileOfPlayer("Anger_"), logFormat);
}

void BattleManager::SaveHerosAngerToFile() {
    if (!pveUseAnger) return;
    // Nothing may have been read yet. Where something was, the loop overwrites only the heroes of
    // this battle, and the others keep their earlier values.
    if (!herosAnger_) herosAnger_ = std::make_unique<AgentHeroAngerEntity>();
    for (const auto& hero : agentManager->GetAgentList(AgentType::HERO)) {
        (*herosAnger_->mutable_angervaluedic())[hero->id] = hero->CurAnger;
    }
    VornDataManager::WriteData(FileOfPlayer("Anger_"), *herosAnger_, logFormat);
}

float BattleManager::GetHeroAngerForHeroId(int heroId) const {
    // No data and an unknown hero both count as no anger.
    if (!herosAnger_) return 0;
    auto found = herosAnger_->angervaluedic().find(heroId);
    return found == herosAnger_->angervaluedic().end() ? 0 : found->second;
}

}  // namespace lordward
