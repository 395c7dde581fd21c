#pragma once

#include <climits>
#include <vector>

namespace lordward {

// Where a function leads: to the window of this or another function, with values for those that the caller
// leaves out.
struct FunctionWay {
    int opens;
    std::vector<int> values = {};
    bool isFixed = false;    // always use these values, whatever the caller gives
    int smallest = INT_MIN;  // that the caller's first value can have

    std::vector<int> Complete(std::vector<int> given) const;
};

// None for functions that open their own window, or no window.
const FunctionWay* FindFunctionWay(int id);

}  // namespace lordward
