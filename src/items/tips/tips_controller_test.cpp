/*
 * Checks alpha, activity and touch of two tips through a turn, a hiding and a return.
 */
#include "items/tips/tips_controller.h"

#include "player/player_test.h"

namespace lordward {
namespace {

TEST_F(PlayerTest, TipsTakeTurnsAndOnlyThoseSeenTakeTaps) {
    constexpr int package = 60001, box = 60011;
    SceneObject* host = SceneObject::Create("host");
    // Make takes the depth from this panel.
    host->Add<Panel>();
    auto* tips = host->Add<TipsController>();
    tips->tipsParent = SceneObject::Create("tips", host);
    tips->isShowAni = true;
    // Places count in the order in which the views were made.
    const auto isSeen = [&](std::size_t place) {
        const SceneObject* view = tips->tipsParent->Children().at(place);
        return view->IsActive() && view->Get<Panel>()->Alpha() == 1 && view->Get<Panel>()->HasTouch();
    };

    tips->ShowItem(package, 1, true);
    EXPECT_TRUE(isSeen(0)) << "at once";
    tips->ShowItem(box, 1, true);
    EXPECT_FALSE(tips->tipsParent->Children()[0]->Get<Panel>()->HasTouch());
    // Longer than the 0.3 seconds of a turn.
    Run(1);
    EXPECT_TRUE(isSeen(1));
    EXPECT_FALSE(tips->tipsParent->Children()[0]->IsActive());
    EXPECT_NEAR(tips->tipsParent->Children()[1]->World()[0].x, 1, 1e-4) << "it faces the player";

    // Tips that are shown again while they fade out stay.
    tips->HideTips();
    // Stops inside the 0.3 seconds of the fade, whose end would have hidden the view.
    Run(0.1f);
    tips->ShowItem(box, 1, true);
    Run(1);
    EXPECT_TRUE(isSeen(1));
}

}  // namespace
}  // namespace lordward
