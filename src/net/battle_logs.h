// The last 20 battles of a player in each arena, newest first, kept in a file for each account and player.
// They belong to the player who is logged in: load them when his data have arrived, and before the first
// merge.
#pragma once

#include <memory>

class VornArenaRecordDatas;
class VornScoreArenaRecordDatas;

namespace lordward {

class JsonValue;

// Without a file: an empty log.
std::unique_ptr<VornArenaRecordDatas> LoadArenaLog();
std::unique_ptr<VornScoreArenaRecordDatas> LoadScoreArenaLog();

// Takes a list of the server's entries into the log and writes it. What is there already stays once, and an
// empty list changes nothing.
void MergeArenaLog(VornArenaRecordDatas& log, const JsonValue& entries);
void MergeScoreArenaLog(VornScoreArenaRecordDatas& log, const JsonValue& entries);
// The same for an entry that the server tells by itself. The log's last time stays: older ones may still be
// asked for.
void AddToScoreArenaLog(VornScoreArenaRecordDatas& log, const JsonValue& entry);

}  // namespace lordward
