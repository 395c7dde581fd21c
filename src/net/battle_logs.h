// The last 20 battles of a player in each arena, newest first, kept in a file for each account and player.
// The logs belong to the player who is logged in: load them when the player's data have arrived, and before
// the first merge.
#pragma once

#include <memory>

class VornArenaRecordDatas;
class VornScoreArenaRecordDatas;

namespace lordward {

class JsonValue;

// Without a file, the log is empty.
std::unique_ptr<VornArenaRecordDatas> LoadArenaLog();
std::unique_ptr<VornScoreArenaRecordDatas> LoadScoreArenaLog();

// Takes a list of the server's entries into the log and writes it. An entry that the log has already isn't
// added again, and an empty list changes nothing.
void MergeArenaLog(VornArenaRecordDatas& log, const JsonValue& entries);
void MergeScoreArenaLog(VornScoreArenaRecordDatas& log, const JsonValue& entries);
// The same for a single entry that the server pushes. The time up to which the log is complete doesn't
// change: older entries may still have to be asked for.
void AddToScoreArenaLog(VornScoreArenaRecordDatas& log, const JsonValue& entry);

}  // namespace lordward
