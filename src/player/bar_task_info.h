#pragma once

#include <cstdint>
#include <vector>

namespace lordward {

class JsonValue;

// A task of the tavern that the player holds.
struct BarTaskInfo {
    int taskId = 0;
    std::vector<int> heroIds;     // the heroes who are sent
    std::int64_t finishTime = 0;  // 0: not started

    void Init(const JsonValue& json);
};

}  // namespace lordward
