// The player's last 20 bets on matches of the finals, newest first, kept in a file for each account and
// player.
#pragma once

#include <cstdint>
#include <memory>

class PeakBetRecordDatas;

namespace lordward {

class JsonValue;

// Without a file: an empty log.
std::unique_ptr<PeakBetRecordDatas> LoadBetLog();

// Takes bets into the log and writes it. What the server tells takes the place of what was known of the same
// bet.
void MergeBetLog(PeakBetRecordDatas& log, const JsonValue& bets);

// From when on the server has to tell the bets: the client may not know yet how they ended.
std::int64_t TimeOfNews(const PeakBetRecordDatas& log);

}  // namespace lordward
