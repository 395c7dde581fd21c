// The player's last 20 bets on matches of the finals, newest first, kept in a file for each account and
// player.
#pragma once

#include <cstdint>
#include <memory>

class PeakBetRecordDatas;

namespace lordward {

class JsonValue;

// Reads the log; an empty one if there is no file.
std::unique_ptr<PeakBetRecordDatas> LoadBetLog();

// Adds bets to the log and writes it. The server's data of a bet replace what the log had of the same bet.
void MergeBetLog(PeakBetRecordDatas& log, const JsonValue& bets);

// The time from which on the server has to send the bets: the log may not know yet how they ended.
std::int64_t TimeOfNews(const PeakBetRecordDatas& log);

}  // namespace lordward
