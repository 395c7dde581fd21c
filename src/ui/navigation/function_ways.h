#pragma once

#include <climits>
#include <vector>

namespace lordward {

// What a function opens: the window of some function, with values for those that the caller leaves out.
struct FunctionWay {
    int opens;
    std::vector<int> values = {};
    bool isFixed = false;    // always with these values
    int smallest = INT_MIN;  // that the first value can be

    std::vector<int> Complete(std::vector<int> given) const;
};

// None for functions that open their own window, or nothing.
const FunctionWay* FindFunctionWay(int id);

}  // namespace lordward
