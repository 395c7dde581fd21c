/*
 * Pins how a tutorial step's start data is read back: pairs are parsed from text, then the getters
 * meet a repeated key, missing keys and a malformed number.
 */
#include "tables/economy/guide_start_data.h"

#include <google/protobuf/text_format.h>
#include <gtest/gtest.h>

#include "guide_step_entity.pb.h"

namespace lordward {
namespace {

TEST(GuideStartData, ReadsTheLastValueOfAKeyAndTellsAbsentFromUnreadable) {
    GuideStepEntity step;
    ASSERT_TRUE(google::protobuf::TextFormat::ParseFromString(R"(
        startData { key: "key" value: "MainMenuPanel" }
        startData { key: "key" value: "BagPanel" }
        startData { key: "time" value: "1.5" }
        startData { key: "fromPos" value: "3" }
        startData { key: "targetPos" value: "3x" })",
                                                              &step));

    // The first "key" pair says MainMenuPanel; the later one wins.
    EXPECT_EQ(TargetKey(step), "BagPanel");
    EXPECT_TRUE(IsWaitUI(step));
    EXPECT_EQ(PassKey(step), "");
    EXPECT_EQ(StartTime(step), 1.5f);
    EXPECT_EQ(GetGameIntByKey(step, "fromPos", 7), 3);
    // "3x" is present but no number, so it reads as 0; the fallback 7 is for absent keys.
    EXPECT_EQ(GetGameIntByKey(step, "targetPos", 7), 0);
    EXPECT_EQ(GetGameIntByKey(step, "skipToStep", 7), 7);
}

}  // namespace
}  // namespace lordward
