/*
 * Runs tweens through the real frame loop in steps of a tenth of a second and compares positions,
 * callbacks and handles with values worked out by hand. The last test checks curves alone, without
 * the loop.
 */
#include "engine/core/tween.h"

#include <gtest/gtest.h>

#include "engine/core/loop.h"
#include "engine/core/scene_object.h"
#include "engine/core/time.h"

namespace lordward {
namespace {

// Gives each test an object of its own and resets the loop afterwards, even when an expectation
// failed.
struct TweenTest : ::testing::Test {
    SceneObject* object = SceneObject::Create("object");
    ~TweenTest() override { Loop::Reset(); }
    static void Steps(int count) {
        for (int i = 0; i < count; ++i) Loop::Step(0.1f);
    }
    float X() const { return object->Position().x; }
};

TEST_F(TweenTest, MovesInGameTimeUnlessToldOtherwise) {
    int done = 0;
    SceneObject* other = SceneObject::Create("other");
    Tween::MoveTo(object, {10, 0, 0}, 1).Eased(Ease::Linear).OnDone([&] { ++done; });
    Tween::MoveTo(other, {10, 0, 0}, 1).Eased(Ease::Linear).RealTime();
    Steps(5);
    // Both are half way here. The held object stays at 5, while the one in real time covers its
    // second half.
    Time::SetScale(0);
    Steps(5);
    EXPECT_NEAR(X(), 5, 0.01f);
    EXPECT_NEAR(other->Position().x, 10, 0.01f);
    Time::SetScale(2);
    // At double scale a frame counts 0.2 seconds, so the remaining 0.5 take three frames. The part
    // is capped at 1, which makes the end exactly 10.
    Steps(3);
    EXPECT_EQ(X(), 10);
    EXPECT_EQ(done, 1);
}

TEST_F(TweenTest, ASequenceRunsItsPartsInOrder) {
    std::string heard;
    Tween sequence = Tween::Sequence();
    // The scaling runs beside the move, and the pause waits for the longer of the two: 0.5 + 0.3 =
    // 0.8 seconds in all.
    sequence.Then(Tween::MoveTo(object, {10, 0, 0}, 0.5f).OnDone([&] { heard += "moved "; }))
        .With(Tween::ScaleTo(object, 3, 0.2f))
        .Pause(0.3f)
        .OnDone([&] { heard += "done"; });
    Steps(5);
    EXPECT_EQ(X(), 10);
    EXPECT_EQ(object->LocalScale(), Vector3(3));
    // Nine frames make 0.9 seconds, one frame more than the sequence needs.
    Steps(4);
    EXPECT_EQ(heard, "moved done");
    EXPECT_FALSE(sequence.IsRunning());
}

TEST_F(TweenTest, EndsSilentlyWithItsTarget) {
    std::string heard;
    Tween tween = Tween::MoveTo(object, {10, 0, 0}, 0.5f).OnDone([&] { heard += "never"; });
    // Has no owner, so it outlives the object. Its two frames give a value between 3 and 4, cut to
    // 3, and then 4.
    Tween::Number(0, 4, 0.2f, [&](float value) { heard += std::to_string(static_cast<int>(value)); });
    Steps(1);
    object->DestroyNow();
    // Must hold at once, before another frame has run.
    EXPECT_FALSE(tween.IsRunning());
    Steps(10);
    EXPECT_EQ(heard, "34");
}

TEST_F(TweenTest, AJumpTouchesTheGroundBetweenItsArcs) {
    Tween::Jump(object, {4, 0, 0}, 2, 2, 0.8f);
    std::vector<float> heights;
    for (int i = 0; i < 8; ++i) {
        Steps(1);
        // Rounded to tenths, as the sums of frame times aren't exact.
        heights.push_back(std::round(object->Position().y * 10) / 10);
    }
    // Each arc takes four frames. A quarter of the way in, the height is 4 * 2 * 0.25 * 0.75 =
    // 1.5.
    EXPECT_EQ(heights, (std::vector<float>{1.5f, 2, 1.5f, 0, 1.5f, 2, 1.5f, 0}));
}

TEST_F(TweenTest, StopsWhereItStands) {
    Tween::MoveTo(object, {10, 0, 0}, 1).Eased(Ease::Linear);
    Steps(5);
    Tween::StopAllOf(object);
    Steps(5);
    EXPECT_NEAR(X(), 5, 0.01f);
}

TEST(CurveTest, GoesThroughItsKeysAndSurvivesItsText) {
    Curve curve = Curve::Parse("0 0 1.3, 0.9 1.04 0.14, 1 1 -0.44");
    EXPECT_FLOAT_EQ(curve.At(0.9f), 1.04f);
    // Between the last two keys the curve still lies above its end value, so a movement can
    // overshoot.
    EXPECT_GT(curve.At(0.95f), 1);
    // Text must give back a form that Parse reads as the same curve.
    EXPECT_FLOAT_EQ(Curve::Parse(curve.Text()).At(0.4f), curve.At(0.4f));
    EXPECT_FLOAT_EQ(Curve::Parse("out-back").At(1), 1);
}

}  // namespace
}  // namespace lordward
