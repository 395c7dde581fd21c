/*
 * Copies a tavern task from JSON into its fields, with JsonUtility converting the list of heroes.
 */
#include "player/bar_task_info.h"

#include "foundation/json_utility.h"

namespace lordward {

void BarTaskInfo::Init(const JsonValue& json) {
    taskId = json.Get("taskId").GetInt();
    finishTime = json.Get("finishTime").GetLong();
    JsonUtility::CopyJsonToIntList(json.Get("heroIdList"), heroIds);
}

}  // namespace lordward
