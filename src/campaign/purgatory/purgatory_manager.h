// The purgatory: strong bosses whose wounds last from fight to fight. A slain boss rests for some hours.
#pragma once

#include <cstdint>
#include <map>
#include <vector>

#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"

class MonsterEntity;
class PurgatoryMonsterEntity;

namespace lordward {

class JsonValue;

// The server's record of a boss. A boss without a record is locked.
struct PurgatoryMonsterInfo {
    int ParentId = 0;  // the boss's row
    int Hp = 0;
    std::int64_t CdTime = 0;  // until then the boss is dead
    std::vector<int> team;    // the heroes who fought the boss last, by tower base

    void Init(const JsonValue& json);
    // Seconds until the boss is back.
    std::int64_t GetCD() const;
    float GetHpRate() const;
};

class PurgatoryManager : public ISingletonManager<PurgatoryManager>, public IBaseManager {
  public:
    using Boss = const PurgatoryMonsterEntity*;

    void Init() override;
    void Clear() override;

    // The bosses in the order of their chapters.
    const std::vector<Boss>& GetPurgatoryList() const { return bosses_; }
    Boss GetPurgatory(int id) const;
    static const MonsterEntity* MonsterOf(const PurgatoryMonsterEntity& boss);

    void LoadPurgatory(const JsonValue& list);
    // A boss's record, or none. The pointer stays valid.
    PurgatoryMonsterInfo* GetPurgatoryInfo(int id);

    // The boss of the running fight, and the factor on the fight's price and damage.
    Boss battlePurgatoryEntity = nullptr;
    int purgatoryRatio = 1;
    void Fight(const PurgatoryMonsterEntity& boss, int ratio);

  private:
    void TakeBoss(const JsonValue& json);
    void UpdatePurgatory(const JsonValue& push);

    std::vector<Boss> bosses_;
    std::map<int, PurgatoryMonsterInfo> infos_;
};

}  // namespace lordward
