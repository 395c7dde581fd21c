/*
 * Drives position, rotation and alpha tweens in fixed steps of a tenth of a second and checks the
 * values they reach. The fixture gives each test a parent with a child and resets the loop
 * afterwards. The expected numbers follow from the steps taken, so a changed step, delay or
 * duration changes them too.
 */
#include "engine/ui/widget_tween.h"

#include <gtest/gtest.h>

#include "engine/core/handlers.h"
#include "engine/core/loop.h"
#include "engine/core/time.h"
#include "engine/ui/panel.h"
#include "engine/ui/widget.h"

namespace lordward {
namespace {

class TweenOwner : public Component {
  public:
    int calls = 0;
    void Over() { ++calls; }
};
REGISTER_HANDLER(TweenOwner, Over);

struct WidgetTweenTest : ::testing::Test {
    SceneObject* parent = SceneObject::Create("parent");
    SceneObject* object = SceneObject::Create("object", parent);
    ~WidgetTweenTest() override { Loop::Reset(); }
    static void Steps(int count) {
        for (int i = 0; i < count; ++i) Loop::Step(0.1f);
    }
};

TEST_F(WidgetTweenTest, PlaysWhileTheGameIsHeldAndTellsByNameAndByCallback) {
    auto* owner = parent->Add<TweenOwner>();
    Time::SetScale(0);
    auto& tween = TweenPosition::Begin(object, 1, {10, 0, 0});
    tween.delay = 0.25f;
    tween.finish = "Over Missing";
    tween.onFinished.Add(Bind<&TweenOwner::Over>(owner));
    // Seven steps are 0.7 s; less the delay of 0.25 s, the tween is 0.45 of the way to 10, at 4.5.
    Steps(7);
    EXPECT_NEAR(object->LocalPosition().x, 4.5f, 0.01f);
    Steps(10);
    EXPECT_EQ(object->LocalPosition().x, 10);
    // One call comes by name and one by callback; Missing adds none.
    EXPECT_EQ(owner->calls, 2);
    EXPECT_FALSE(tween.IsPlaying());

    tween.delay = 0;
    tween.PlayReverse();
    Steps(5);
    EXPECT_NEAR(object->LocalPosition().x, 5, 0.01f);
    tween.ResetToBeginning();
    EXPECT_EQ(object->LocalPosition().x, 10) << "the way back begins at its end";
}

TEST_F(WidgetTweenTest, RepeatsAndGoesBackAndForth) {
    object->Add<Widget>();
    auto& turns = TweenRotation::Begin(object, 1, {0, 0, 90});
    turns.style = PlayStyle::Loop;
    auto& pulse = TweenAlpha::Begin(object, 1, 0);
    pulse.style = PlayStyle::PingPong;
    // After 1.3 s the loop is 0.3 into its second turn, 0.3 * 90 = 27, and the alpha, down to 0
    // after 1 s, is back up at 0.3.
    Steps(13);
    EXPECT_NEAR(object->LocalEuler().z, 27, 0.1f);
    EXPECT_NEAR(object->Get<Widget>()->Alpha(), 0.3f, 0.01f);
}

TEST_F(WidgetTweenTest, FadesThePanelOfAnObjectThatHasOne) {
    object->Add<Widget>();
    auto* panel = object->Add<Panel>();
    TweenAlpha::Begin(object, 0.1f, 0.5f);
    Steps(2);
    EXPECT_EQ(panel->Alpha(), 0.5f);
    // The fade goes to the panel alone, so the widget keeps its full alpha.
    EXPECT_EQ(object->Get<Widget>()->Alpha(), 1);
}

}  // namespace
}  // namespace lordward
