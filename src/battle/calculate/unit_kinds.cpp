// The sides and kinds of units.
#include "battle/battle_manager.h"
#include "battle/calculate/calculate_manager.h"

namespace lordward {

// A unit that has died but still exists counts as gone, just like none.
bool CalculateManager::HaveThisAgent(const Agents* agent) { return agent && !agent->IsDie(); }

// Any value other than OUR and SELF gives MONSTER, even one that SkillCampType doesn't know.
int CalculateManager::GetCampType(int skillCampType) {
    const bool isOwnSide = skillCampType == SkillCampType::OUR || skillCampType == SkillCampType::SELF;
    return isOwnSide ? AgentType::HERO : AgentType::MONSTER;
}

std::string CalculateManager::GetTagByCampType(int skillCampType) {
    return GetTagByAgentType(GetCampType(skillCampType));
}

std::string CalculateManager::GetTagByAgentType(int agentType) {
    switch (agentType) {
        case AgentType::HERO:
            return TagType::TAG_TYPE_HERO;
        case AgentType::MONSTER:
            return TagType::TAG_TYPE_MONSTER;
        case AgentType::MIAN_HERO:
            return TagType::TAG_TYPE_HOMELAND;
        default:
            return TagType::TAG_TYPE_DEFAULT;
    }
}

// Nothing here tests for death, so dead units that are still in the list are included.
CalculateManager::Gpids CalculateManager::GetAllEnemyGpid(int agentType) {
    Gpids gpids;
    for (const auto& agent : BattleManager::Instance().agentManager->GetAgentList(agentType)) {
        gpids.push_back(agent->gpid);
    }
    return gpids;
}

// Lists the units that share the agentType of the named unit; an unknown gpid gives an empty list.
CalculateManager::Gpids CalculateManager::GetAllEnemyGpid(const std::string& gpid) {
    const Agents* agent = BattleManager::Instance().agentManager->FindAgentById(gpid);
    return agent ? GetAllEnemyGpid(agent->agentType) : Gpids();
}

// Thins out effects and sounds when a blow hits many. Below a count of 6 every hit gets them, from
// 6 on only odd indexes. With a count of 12, the indexes 1, 3, 5, 7 and 9 get both, and 11 gets
// its effect but no sound.
bool CalculateManager::IsPlaySoundAnfCreateEffect(HitList hitList, bool isSound) {
    if (hitList.IsNone()) return false;
    if (hitList.count < 6) return true;
    return hitList.index % 2 == 1 && !(isSound && hitList.index > 9);
}

}  // namespace lordward
