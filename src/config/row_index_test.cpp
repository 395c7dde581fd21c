/*
 * Checks that RowIndex keeps its order, its rows' addresses and its lookups through overwriting,
 * growth and erasing.
 */
#include "config/row_index.h"

#include <gmock/gmock.h>

#include "engine/core/checked.h"

namespace lordward {
namespace {

using testing::ElementsAre;
using testing::Pair;

TEST(RowIndex, KeepsTheOrderInWhichKeysFirstAppeared) {
    RowIndex<int, std::string> rows;
    rows[30] = "a";
    rows[10] = "b";
    rows[20] = "c";
    const std::string& held = rows[10];
    rows[30] = "later";
    rows.try_emplace(10, "ignored");
    EXPECT_THROW(AddOnce(rows, 20, "refused"), WrongData);
    EXPECT_THAT(rows, ElementsAre(Pair(30, "later"), Pair(10, "b"), Pair(20, "c")));
    // 900 further rows must not invalidate the reference taken above.
    for (int key = 100; key < 1000; ++key) rows[key] = "new";
    EXPECT_EQ(&held, Find(rows, 10)) << "a row moved";

    // Keys 10 and 20 move from places 1 and 2 to 0 and 1.
    rows.erase(30);
    EXPECT_EQ(rows.Get(20), "c");
    EXPECT_EQ(rows.Get(30), "");
    EXPECT_EQ(rows.begin()->first, 10);
}

}  // namespace
}  // namespace lordward
