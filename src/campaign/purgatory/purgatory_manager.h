// The purgatory: strong bosses whose wounds last from fight to fight. The slain rest for some hours.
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

// What the server knows of a boss. One without it is locked.
struct PurgatoryMonsterInfo {
    int ParentId = 0;  // the boss's row
    int Hp = 0;
    std::int64_t CdTime = 0;  // until then he is dead
    std::vector<int> team;    // that fought him last, by tower base

    void Init(const JsonValue& json);
    // Seconds until he is back.
    std::int64_t GetCD() const;
    float GetHpRate() const;
};

class PurgatoryManager : public ISingletonManager<PurgatoryManager>, public IBaseManager {
  public:
    using Boss = const PurgatoryMonsterEntity*;

    void Init() override;
    void Clear() override;

    // By chapter.
    const std::vector<Boss>& GetPurgatoryList() const { return bosses_; }
    Boss GetPurgatory(int id) const;
    static const MonsterEntity* MonsterOf(const PurgatoryMonsterEntity& boss);

    void LoadPurgatory(const JsonValue& list);
    // It stays the same object from then on.
    PurgatoryMonsterInfo* GetPurgatoryInfo(int id);

    // The fight: against whom, and for how many times the price and the damage.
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
