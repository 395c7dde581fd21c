/*
 * Sizes a list cell by its number, with a lower limit: 10 gives a height of 30 and an itemSize of
 * 35, while the label still shows 10.
 */
#include "tools/test_end_item.h"

#include <algorithm>
#include <string>

namespace lordward {

REGISTER_COMPONENT(TestEndItem);

void TestEndItem::Init(int size) {
    constexpr int lowest = 30, gap = 5;
    const int height = std::max(size, lowest);
    item.itemSize = float(height + gap);
    bg->SetHeight(float(height));
    lab->SetText(std::to_string(size));
}

}  // namespace lordward
