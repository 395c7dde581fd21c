/*
 * Keeps one Buffer for a unit, found by its gpid, and passes requests on to it. The first buff
 * creates it, and it stays even when its buffs are over, until OnUpdate finds the unit dead or
 * gone or Clear empties the list. Requests for a unit without one do nothing.
 */
#include "battle/buffs/buffer_manager.h"

#include <algorithm>

#include "battle/battle_manager.h"
#include "battle/calculate/calculate_manager.h"

namespace lordward {

void BufferManager::AddBuff(const std::string& target, const std::string& attacker, int buffId,
                            const SkillLevelEntity* skill) {
    auto buffer = GetBuffer(target);
    if (!buffer) buffer = bufferList_.emplace_back(std::make_shared<Buffer>(target));
    buffer->AddBuff(attacker, buffId, skill);
}

std::shared_ptr<Buffer> BufferManager::GetBuffer(const std::string& gpid) const {
    auto found =
        std::ranges::find(bufferList_, gpid, [](const auto& buffer) { return buffer->bufferAgentGpid; });
    return found == bufferList_.end() ? nullptr : *found;
}

bool BufferManager::HaveBuffByType(const std::string& gpid, int type, int effect) const {
    auto buffer = GetBuffer(gpid);
    return buffer && buffer->HasBuff(type, effect);
}

void BufferManager::RemoveBuffByType(const std::string& gpid, int type) {
    if (auto buffer = GetBuffer(gpid)) buffer->RemoveBuffByType(type);
}

void BufferManager::SendBuff(const std::string& gpid, int type) {
    if (auto buffer = GetBuffer(gpid)) buffer->SendBuff(type);
}

void BufferManager::OnUpdate(float deltaTime) {
    const AgentManager& units = *BattleManager::Instance().agentManager;
    for (std::size_t i = bufferList_.size(); i-- > 0;) {
        // The shared pointer keeps the Buffer alive while its buffs act, even if they add a Buffer
        // for another unit and the list moves. Going backwards, removing this entry doesn't shift
        // those still to come.
        auto buffer = bufferList_[i];
        if (CalculateManager::HaveThisAgent(units.FindAgentById(buffer->bufferAgentGpid))) {
            buffer->OnUpdate(deltaTime);
        } else {
            // The unit is dead or gone.
            buffer->SetEnd();
            std::erase(bufferList_, buffer);
        }
    }
}

}  // namespace lordward
