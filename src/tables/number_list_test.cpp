/*
 * Checks that places past the end read as zero, in an empty list and in one without z.
 */
#include "tables/number_list.h"

#include <gtest/gtest.h>

namespace lordward {
namespace {

TEST(NumberList, ReadsZeroBeyondItsEnd) {
    google::protobuf::RepeatedField<float> list;
    EXPECT_EQ(NumberAt(list, 0), 0);
    list.Add(1.5f);
    list.Add(2);
    EXPECT_EQ(ToVector3(list), Vector3(1.5f, 2, 0));
}

}  // namespace
}  // namespace lordward
