#pragma once

#include <string>

#include "bosses/wild/wild_boss_records.h"

namespace lordward {

// The fights and robberies around one boss. The server sends only the new lines; this device keeps the older
// ones, in a file for each player of each server.
class WildBossLog {
  public:
    static constexpr const char* WILD_BOSS_LOG_DATA_FORMAT = "WildBossLog_{0}_{1}";
    static constexpr std::size_t LogMaxCount = 50;  // in each of the two lists

    // Reads the log of the boss that the player fights from its file. A damaged file leaves the log as it is.
    void Load(const std::string& bossId);
    // A boss other than the last one begins with an empty log.
    void ChooseBoss(const std::string& bossId);
    void Add(const WildBossConfig& news);
    void Clear();
    // Empties the log without touching its file: another player is about to log in.
    void Forget() { *this = {}; }

    const WildBossLogs& All() const { return all_; }
    const WildBossLogs& Mine() const { return mine_; }
    // The server is asked for the lines since this time.
    std::int64_t LastLoadTime() const { return lastLoadTime_; }

  private:
    void Save();

    std::string bossId_;
    WildBossLogs all_, mine_;  // the newest first
    std::int64_t lastLoadTime_ = 0;
};

}  // namespace lordward
