// The buffs of all units. Whoever buffs a unit does it here:
//
//     BattleManager::Instance().bufferManager->AddBuff(target.gpid, hero.gpid, buffId, &skill);
#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "battle/buffs/buff_base.h"

namespace lordward {

// The buffs of one unit.
class Buffer {
  public:
    explicit Buffer(std::string gpid) : bufferAgentGpid(std::move(gpid)) {}

    void AddBuff(const std::string& attacker, int buffId, const SkillLevelEntity* skill);
    void OnUpdate(float deltaTime);
    // Ends all of them.
    void SetEnd();
    bool HasBuff(int type, int effect = 0) const;
    void RemoveBuffByType(int type);
    void SendBuff(int type);

    const std::string bufferAgentGpid;

  private:
    using BuffPtr = std::shared_ptr<BuffBase>;

    bool ExceedOverlayCount(const BuffEntity& row) const;
    // Decides by the row's rule what becomes of a new buff beside those of its type.
    void AddCheckBuff(const std::string& attacker, BuffPtr buff);
    void AddBuffList(BuffPtr buff);
    bool OutInterval(const std::string& attacker, const BuffEntity& row);

    std::vector<BuffPtr> buffList_;
    std::map<std::pair<std::string, int>, double> lastTimes_;  // by attacker and buff
};

class BufferManager {
  public:
    void AddBuff(const std::string& target, const std::string& attacker, int buffId,
                 const SkillLevelEntity* skill);
    // Whether a live buff of a type lies on a unit; with an effect, one that shows it.
    bool HaveBuffByType(const std::string& gpid, int type, int effect = 0) const;
    void RemoveBuffByType(const std::string& gpid, int type);
    // Lets the unit's buffs of a type act.
    void SendBuff(const std::string& gpid, int type);

    void OnUpdate(float deltaTime);
    void Clear() { bufferList_.clear(); }

  private:
    std::shared_ptr<Buffer> GetBuffer(const std::string& gpid) const;

    std::vector<std::shared_ptr<Buffer>> bufferList_;
};

}  // namespace lordward
