#include <gtest/gtest.h>

#include "tools/test_scene_ctrl.h"

namespace lordward {
namespace {

TEST(TestScene, CountsAreShort) {
    for (const auto& [num, text] : {std::pair{999, "999"}, {1500, "1.5k"}, {2500000, "2.5M"}}) {
        EXPECT_EQ(TestSceneCtrl::FormatNumber(num), text);
    }
}

}  // namespace
}  // namespace lordward
