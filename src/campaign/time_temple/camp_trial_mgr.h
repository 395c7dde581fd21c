// The time temple: camps that are open in turn, a day each, each with a chain of waves; and a hero to train
// with.
#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <vector>

#include "config/row_index.h"
#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"
#include "foundation/system_delegate.h"

class TimeCultivationEntity;
class TimeTempleEntity;
class TimeTempleWaveEntity;

namespace lordward {

// The player's progress in a camp.
struct CampTrialInfo {
    int passedWave = 0;
    int currWave = 0;      // the next wave to fight; behind the last one when the camp is passed
    int receivedWave = 0;  // the last wave whose box was taken
    int trialType = 0;     // the camp's number
};

struct TimeTempleInfo {
    int currTrial = 0;  // the camp that is open today
    std::map<int, CampTrialInfo> mTrialInfoDic;
};

struct TimeCultivationInfo {
    int id = 0;                                  // number of the offer
    int refreshCount = 0, cultivationCount = 0;  // today's refreshes and trainings
};

class CampTrialMgr : public ISingletonManager<CampTrialMgr>, public IBaseManager {
  public:
    using NetDelegate = SystemDelegate::NetDelegate;
    using Wave = const TimeTempleWaveEntity*;
    using Waves = RowIndex<int, Wave>;

    void Init() override;
    void Clear() override;
    void Load(const JsonValue& data);

    std::optional<TimeTempleInfo> timeTempleInfo;
    std::optional<TimeCultivationInfo> timeCultivationInfo;

    const CampTrialInfo* GetCamTrialInfo(int type) const;
    std::string GetCampNameByType(int type) const;
    std::vector<int> GetTimeTempleList() const;
    Wave GetTimeTempleWaveEntity(int type, int id) const;
    // The last wave's number; 0 for a camp without waves.
    int LastWave(int type) const;
    // The five waves that are shown together.
    static std::vector<int> GetCurWaveList(int wave);
    // When a camp opens, by the server's clock; 0 for the open camp.
    std::int64_t GetOpenTime(int type) const;

    bool IsReachTodayMax() const;
    bool IsCampPassed(int type, int wave) const;
    bool IsCurCampPassed() const;
    // How many waves the player may still win today; 0 once the camp is passed.
    int WavesLeftToday() const;
    // Whether a boss was slain since the last box was taken.
    bool HasBox(int type) const;

    const TimeCultivationEntity* GetTimeCultivationEntity() const;
    int RefreshesLeft() const;
    int CultivationsLeft() const;
    // The price of the next refresh, in diamonds.
    int RefreshPrice() const;

    // The reply brings the battle.
    void Fight() const;
    void ReceiveBox() const;
    void RefreshCultivation() const;
    void Cultivate() const;

  private:
    const Waves& WavesOf(int type) const;

    std::map<int, const TimeCultivationEntity*> cultivations_;
    std::map<int, const TimeTempleEntity*> camps_;
    RowIndex<int, Waves> waves_;
    int passedToday_ = 0;
};

}  // namespace lordward
