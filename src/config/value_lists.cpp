/*
 * Hands out lists that live until the program ends, for the four element types instantiated here.
 */
#include "config/value_lists.h"

#include <deque>

#include "base_entity.pb.h"

namespace lordward {

template <class List>
List& NewList() {
    // A deque doesn't move its elements when it grows at the end, so earlier references stay
    // valid.
    static std::deque<List> lists;
    return lists.emplace_back();
}

template CostList& NewList();
template RewardList& NewList();
template BattlePropList& NewList();
template CoordinateList& NewList();

}  // namespace lordward
