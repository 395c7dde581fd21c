/*
 * Checks the wait mask, the short texts, the reward popup, item cells, prices, the item tip and
 * the power window on a running test interface. Most steps open something, let time pass with Run,
 * and then look at the widgets or at whether a panel still takes taps. A Ref that turns false
 * shows that its object has been destroyed. Item counts come from uiHooks.itemCount, which the
 * tests replace with their own numbers.
 */
#include "foundation/json_parser.h"
#include "item_entity.pb.h"
#include "ui/controls/resource_ctrl.h"
#include "ui/interface_test.h"
#include "ui/items/item_cell.h"
#include "ui/rewards/reward_tip.h"
#include "ui/tips/float_tips_ctr.h"
#include "ui/tips/loading_controller.h"
#include "ui/tips/new_combat_wnd.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {
namespace {

using TipsTest = InterfaceTest;

TEST_F(TipsTest, TheWaitMaskHoldsTapsUntilTheLastRequestIsAnswered) {
    UIComponent* panel = Open("panel");
    // With no mask there is nothing to count down, so this call must not use up one of the two
    // requests that follow.
    LoadingController::LoadingMaskReduce();
    LoadingController::LoadingMaskAdd();
    LoadingController::LoadingMaskAdd();
    // This is shorter than the mask's half second, so taps are held even while the mask is still
    // hardly there.
    Run(0.1f);
    EXPECT_FALSE(TakesTaps(panel));
    LoadingController::LoadingMaskReduce();
    EXPECT_TRUE(LoadingController::IsShown());
    LoadingController::LoadingMaskReduce();
    EXPECT_FALSE(LoadingController::IsShown());
    EXPECT_TRUE(TakesTaps(panel));

    LoadingController::LoadingMaskAdd();
    LoadingController::LoadingMaskAdd();
    LoadingController::End();
    EXPECT_TRUE(TakesTaps(panel));
    // End removed a mask with a count of 2. The new mask has to start from 0, so that a single
    // answer takes it away.
    LoadingController::LoadingMaskAdd();
    LoadingController::LoadingMaskReduce();
    EXPECT_FALSE(LoadingController::IsShown());
}

TEST_F(TipsTest, ATextPopsUpOnceAndGoesByItself) {
    UIComponent* panel = Open("panel");
    EXPECT_FALSE(WeakTipCtrl::Create(""));
    Ref<WeakTipCtrl> tip = WeakTipCtrl::Create("too late");
    EXPECT_FALSE(WeakTipCtrl::Create("too late"));
    EXPECT_TRUE(WeakTipCtrl::Create("another"));
    EXPECT_TRUE(TakesTaps(panel));
    Time::SetScale(0);
    // The game's time stands still, but the tip runs on real time. With the shortest pause it
    // lasts 0.2 + 0.1 + 0.5 + 0.5 = 1.3 s, and once it is gone the same text is accepted again.
    Run(1.5f);
    EXPECT_FALSE(tip);
    EXPECT_TRUE(WeakTipCtrl::Create("too late"));
}

TEST_F(TipsTest, ATextStandsAboveTheTitleOfARewardWhicheverComesFirst) {
    Ref<WeakTipCtrl> before = WeakTipCtrl::Create("before");
    auto* reward = RewardTip::Create(std::vector<Reward>{{10001, 10}});
    Ref<WeakTipCtrl> after = WeakTipCtrl::Create("after");
    // The first tip was placed before the popup existed, so it needs frames in which OnFrame can
    // move it.
    Run(0.5f);
    const float top = reward->titleLab->Owner()->Position().y + reward->titleLab->TextSize().y / 2;
    // Compares the lower edge of each tip's ground with the upper edge of the title's text, so
    // that even touching fails.
    for (const auto& tip : {before, after}) {
        EXPECT_GT(tip->contentSp->Owner()->Position().y - tip->contentSp->Height() / 2, top);
    }
}

TEST_F(TipsTest, RewardsOfOneKindAreAddedUp) {
    EXPECT_FALSE(RewardTip::Create(std::vector<Reward>{}));
    EXPECT_FALSE(RewardTip::Create(JsonValue(nullptr)));
    EXPECT_FALSE(RewardTip::Create(JsonValue::Object()));
    int ends = 0;
    auto* tip = RewardTip::Create({{10001, 10}, {10000, 5}, {10001, 20}}, [&] { ++ends; });
    const auto& cells = tip->contentGrid->Owner()->Children();
    // The two rewards of 10001 share one cell with 10 + 20 = 30, which keeps the place of the
    // first of them; 10000 comes second.
    ASSERT_EQ(cells.size(), 2u);
    EXPECT_EQ(cells[0]->Get<ItemCell>()->ItemNum(), 30);
    EXPECT_EQ(cells[1]->Get<ItemCell>()->ItemType(), 10000);
    Run(0.6f);
    Tap(tip->sureBtn.Get());
    // A second tap on the button must not call the callback again.
    Tap(tip->sureBtn.Get());
    EXPECT_EQ(ends, 1);
    Run(0.1f);
    EXPECT_EQ(Panels().GetUICount(), 0);
}

TEST_F(TipsTest, AnItemCellTellsWhetherThereIsEnough) {
    uiHooks.itemCount = [](int) { return std::int64_t{3}; };
    ItemCell& cell = ItemCell::Create(Panels().Owner(), 10001, 5);
    EXPECT_FALSE(cell.ShowEnough());
    EXPECT_EQ(cell.numLab->Text(), "[ff6a5e]3[-]/5");
    // Owning exactly the wanted number, 3 of 3, is already enough.
    cell.Init(10001, 3, 1);
    EXPECT_TRUE(cell.ShowEnough());
    EXPECT_TRUE(cell.Owner()->Child("RedPoint")->IsActive());
}

TEST_F(TipsTest, APriceIsRedWhileThePlayerHasLess) {
    // Static, so that the hook can read it without a capture. It keeps its value if the test is
    // repeated, hence the separate assignment.
    static std::int64_t owned;
    owned = 99;
    uiHooks.itemCount = [](int type) { return type == 10001 ? owned : 0; };
    SceneObject* button = SceneObject::Create("price");
    // The button has neither label nor icon yet, so there is nothing to bind to.
    EXPECT_FALSE(ResourceCtrl::BindResourceController(button, 10001, 100));
    Label* label = SceneObject::Create("label", button)->Add<Label>();
    SceneObject::Create("icon", button)->Add<Sprite>();
    auto* price = ResourceCtrl::BindResourceController(button, 10001, 100);
    EXPECT_EQ(label->GetColor(), Rgb(0xff0000));
    owned = 100;
    QZMsgDispatcher::FireMsg("on_knapsack_change_10001");
    EXPECT_EQ(label->GetColor(), kWhite);

    price->SetTargetNum(10002, 1);
    // The price is now 1 of item 10002, of which the hook reports 0. A message about the former
    // item must not turn the label white, however many of that item there are.
    owned = 1000;
    QZMsgDispatcher::FireMsg("on_knapsack_change_10001");
    EXPECT_EQ(label->GetColor(), Rgb(0xff0000));
}

TEST_F(TipsTest, TheTipOfAnItemStaysOnTheScreen) {
    SceneObject* cell = SceneObject::Create("cell", Panels().GetUIAnchor());
    // The first two places lie 10 units from two edges of the 1280 by 720 area, so a tip centred
    // there would stick out; the third is the plain case in the middle.
    for (Vector3 corner : {Vector3(630, 350, 0), Vector3(-630, -350, 0), Vector3(0, 0, 0)}) {
        cell->SetLocalPosition(corner);
        auto* tip = FloatTipsCtr::Create(10001, cell);
        Vector2 place = Vector2(tip->Owner()->Position()), half = tip->bg->Size() / 2.0f;
        EXPECT_LE(place.x + half.x, 640);
        EXPECT_LE(place.y + half.y, 360);
        EXPECT_GE(place.x - half.x, -640);
        EXPECT_GE(place.y - half.y, -360);
        tip->End();
    }
}

TEST_F(TipsTest, ThePowerCountsToItsNewValueAndGoes) {
    EXPECT_EQ(NewCombatWnd::GetIncrementValue(20), 1);
    EXPECT_EQ(NewCombatWnd::GetIncrementValue(50), 2);
    EXPECT_EQ(NewCombatWnd::GetIncrementValue(70), 4);

    Ref<NewCombatWnd> old = NewCombatWnd::Create(100, 50);
    Ref<NewCombatWnd> now = NewCombatWnd::Create(170, 100);
    EXPECT_FALSE(old);
    // Counting starts after 0.45 + 0.1 = 0.55 s, so at 0.7 s the value is still on its way; 70 in
    // steps of 4 takes 18 frames.
    Run(0.7f);
    EXPECT_NE(now->battleValueLab->Text(), "170");
    Run(0.4f);
    EXPECT_EQ(now->battleValueLab->Text(), "170");
    Run(0.5f);
    EXPECT_FALSE(now);
}

}  // namespace
}  // namespace lordward
