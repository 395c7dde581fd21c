#pragma once

#include <string>

#include "bosses/wild/wild_boss_records.h"

namespace lordward {

// The fights and robberies around one boss. The server tells only what is new; this device keeps the rest, in
// a file for each player of each server.
class WildBossLog {
  public:
    static constexpr const char* WILD_BOSS_LOG_DATA_FORMAT = "WildBossLog_{0}_{1}";
    static constexpr std::size_t LogMaxCount = 50;  // of each list

    // The file is that of the boss whom the player fights. What can't be read leaves the log as it is.
    void Load(const std::string& bossId);
    // Another boss begins with an empty log.
    void ChooseBoss(const std::string& bossId);
    void Add(const WildBossConfig& news);
    void Clear();
    // Without touching the file: another player is about to come.
    void Forget() { *this = {}; }

    const WildBossLogs& All() const { return all_; }
    const WildBossLogs& Mine() const { return mine_; }
    // The server is asked for what has happened since.
    std::int64_t LastLoadTime() const { return lastLoadTime_; }

  private:
    void Save();

    std::string bossId_;
    WildBossLogs all_, mine_;  // the newest first
    std::int64_t lastLoadTime_ = 0;
};

}  // namespace lordward
