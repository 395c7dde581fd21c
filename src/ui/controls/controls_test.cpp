/*
 * Tests shared controls by what they show and report. The controls come from templates or sit on
 * bare objects; Run lets time pass for timers and animations, and the checks read labels,
 * callbacks and active objects. Hooks replace the server's clock and the player's items, which
 * gives fixed numbers to compare.
 */
#include "engine/graphics/canvas.h"
#include "engine/stage/screen.h"
#include "foundation/hooks.h"
#include "ui/controls/count_chooser.h"
#include "ui/controls/countdown.h"
#include "ui/controls/help_controller.h"
#include "ui/controls/obj_move.h"
#include "ui/controls/particale_animator.h"
#include "ui/controls/price_unit.h"
#include "ui/controls/tab_strip.h"
#include "ui/controls/wide_land.h"
#include "ui/interface_test.h"
#include "ui/pools/entity_mgr.h"
#include "ui/taps/stake.h"

namespace lordward {
namespace {

using ControlsTest = InterfaceTest;

TEST_F(ControlsTest, ALockedTabIsNeitherChosenNorFree) {
    auto* tab = Templates::Create("ControlsDemo")->GetBelow<TabItem>();
    Run(0.1f);
    int chosen = -1;
    tab->Init(
        "Season", 4, [&](int id) { chosen = id; }, "lock", false);
    tab->SetSelect(true);
    EXPECT_TRUE(tab->lockObj->IsActive());
    // SetSelect(true) must not bring up either normal look on top of the lock.
    EXPECT_FALSE(tab->selectObj->IsActiveSelf() || tab->unSelectObj->IsActiveSelf());
    Touch::Click(tab);
    // A locked tab still reports its click, so refusing the choice is up to the listener.
    EXPECT_EQ(chosen, 4);
}

TEST_F(ControlsTest, APriceShowsWhatThePlayerHas) {
    // The player owns 3 of whatever is asked for.
    uiHooks.itemCount = [](int) { return std::int64_t{3}; };
    auto* price = Templates::Create("ControlsDemo")->GetBelow<PriceUnit>();
    price->SetPriceShow(10000, 10, true);
    EXPECT_EQ(price->priceNum->Text(), "3/10");
    price->SetPriceShow(10000, 1234567);
    EXPECT_EQ(price->priceNum->Text(), "1234567");
}

TEST_F(ControlsTest, ACountdownEndsOnTheServersClock) {
    // The hook's lambda captures nothing and can reach the clock only because it is static. The
    // value is assigned separately, as a static is initialised just once.
    static std::int64_t now;
    now = 1000;
    hooks.serverTime = [] { return now; };
    auto* label = SceneObject::Create("left")->Add<Label>();
    int ends = 0;
    // 3661 seconds are one hour, one minute and one second.
    label->Owner()->Add<Countdown>()->Begin(now + 3661, [&] { ++ends; });
    EXPECT_EQ(label->Text(), "01:01:01");
    now += 3661;
    // The clock has already jumped to the end; this time only lets the countdown notice it, and
    // the callback must still come just once.
    Run(3);
    EXPECT_EQ(ends, 1);
    EXPECT_FALSE(label->IsActive());
    // With a closing text the label stays visible at the end instead of being hidden. Beginning at
    // the present time ends the countdown at once.
    label->Owner()->Get<Countdown>()->over = "over";
    label->Owner()->Get<Countdown>()->Begin(now);
    EXPECT_TRUE(label->IsActive());
    // The hooks outlive the test.
    hooks = {};
}

TEST_F(ControlsTest, ALandscapeFollowsTheWindow) {
    const auto* land = SceneObject::Create("land")->Add<WideLand>()->Owner();
    const auto scaleAt = [&](int width, int height) {
        Screen::Fit(*CreateNullCanvas(width, height));
        Run(0.1f);
        return land->LocalScale().x;
    };
    EXPECT_FLOAT_EQ(scaleAt(1280, 720), 1);
    // Twice the width at the same height doubles the scale, while the narrower window below keeps
    // 1 and doesn't shrink the land.
    EXPECT_FLOAT_EQ(scaleAt(2560, 720), 2);
    EXPECT_FLOAT_EQ(scaleAt(960, 720), 1);
    // Puts the default size back for the tests that follow.
    Screen::Fit(*CreateNullCanvas());
}

TEST_F(ControlsTest, WhatIsHeldGoesOnCounting) {
    auto* count = Templates::Create("PartsPanel", Open("panel")->Owner())->GetBelow<CountChooser>();
    Run(0.1f);
    int last = 0;
    count->Init(2, 40, [&](int number) { last = number; });
    EXPECT_EQ(last, 2);
    TouchListener::Of(count->moreBtn).OnPress(true);
    // The press itself counts one step at once; the second of holding then has to add at least six
    // more.
    EXPECT_EQ(last, 3);
    Run(1);
    TouchListener::Of(count->moreBtn).OnPress(false);
    EXPECT_GT(last, 8);
    const int reached = last;
    Run(1);
    EXPECT_EQ(last, reached);
    Touch::Click(count->mostBtn);
    EXPECT_EQ(last, 40);
    std::vector<int> told;
    count->Init(
        0, 9, [&](int number) { told.push_back(number); }, 4);
    EXPECT_EQ(told, std::vector{4}) << "none would take the good out of a basket";
}

// A price that changes without a tap takes no tap for a moment.
TEST_F(ControlsTest, WhoHasChosenHowManyCanBuyThemAtOnce) {
    auto* price = SceneObject::Create("price")->Add<Stake>();
    auto* count = Templates::Create("PartsPanel", Open("panel")->Owner())->GetBelow<CountChooser>();
    count->Init(1, 40, [&](int number) { price->SetStake(std::to_string(number)); });
    Run(1);
    TouchListener::Of(count->moreBtn).OnPress(true);
    Run(1);
    EXPECT_GT(count->Count(), 8);
    // Still negative, so changes made by holding the button don't count as changes without a tap.
    EXPECT_LT(price->ChangedAt(), 0);
    TouchListener::Of(count->moreBtn).OnPress(false);
    Run(1);
    count->countInput->Select();
    InputState input;
    // Goes through the input handling like a real key, because the price must not count typing as
    // a change without a tap either.
    input.text = "2";
    Touch::Handle(input);
    Loop::Step(0.02f);
    EXPECT_LT(price->ChangedAt(), 0);
}

// "50" begins with a five, which is below the least number.
TEST_F(ControlsTest, ANumberCanBeTypedDigitByDigit) {
    auto* count = Templates::Create("PartsPanel", Open("panel")->Owner())->GetBelow<CountChooser>();
    Run(0.1f);
    count->Init(10, 100);
    // Empty text and "5" count as the least number, 10, but stay as typed; "500" is cut to 100 and
    // the field is rewritten.
    for (const auto& [typed, counted] : {std::pair{"", 10}, {"5", 10}, {"50", 50}, {"500", 100}}) {
        count->countInput->SetText(typed);
        EXPECT_EQ(count->Count(), counted) << typed;
    }
    EXPECT_EQ(count->countInput->Text(), "100");

    count->countInput->Select();
    count->countInput->SetText("5");
    // The field is selected and its "5" stands for 10, the number that is chosen again, so the
    // text is left alone.
    count->Init(10, 200);  // as when a window shows its data anew
    EXPECT_EQ(count->countInput->Text(), "5");
}

TEST_F(ControlsTest, OfATabStripOneOpenTabIsChosen) {
    auto* tabs = Templates::Create("PartsPanel", Open("panel")->Owner())->GetBelow<TabStrip>();
    std::vector<int> chosen;
    tabs->Init({{"a"}, {"b", "null", false}, {"c"}}, [&](int number) { chosen.push_back(number); });
    for (int number : {1, 2, 2, 0}) tabs->Choose(number);
    // Init reports tab 0, the locked tab 1 is ignored, the second choice of 2 isn't told again,
    // and 0 comes last.
    EXPECT_EQ(chosen, (std::vector{0, 2, 0}));
}

TEST_F(ControlsTest, AnEffectGoesBackToItsPoolInRealTime) {
    auto* effect = SceneObject::Create("glow")->Add<ParticaleAnimator>();
    // The animator is gone once the effect ends, so the later checks need their own reference to
    // the object.
    Ref<SceneObject> object = effect->Owner();
    effect->Init(1.5f);
    // With game time stopped, only real time can end the effect; 1.4 and 1.6 seconds lie on both
    // sides of its 1.5.
    Time::SetScale(0);
    Run(1.4f);
    EXPECT_TRUE(object->IsActive());
    Run(0.2f);
    EXPECT_FALSE(object->IsActive());
    EXPECT_FALSE(object->Get<ParticaleAnimator>());
    // Getting the very same object back by its name shows that it went to the pool.
    EXPECT_EQ(EntityMgr::LoadEntity("glow"), object.Get());
    object->Add<ParticaleAnimator>()->Init(ParticaleAnimator::forever);
    Run(120);
    EXPECT_TRUE(object->IsActive());
}

TEST_F(ControlsTest, ACoinHopsAndFliesToItsPlace) {
    SceneObject* coin = SceneObject::Create("coin");
    auto* move = coin->Add<ObjMove>();
    move->obj = coin;
    int score = 0;
    move->Move({0, 0, 10}, 0, 7, [&](int earned) { score = earned; });
    Run(0.42f);
    // Early on the coin hops away from its target: z is below 0, though the target lies at 10.
    EXPECT_NEAR(coin->Position().z, -0.5f, 0.1f);
    Run(1.2f);
    EXPECT_EQ(score, 7);
    EXPECT_EQ(coin->Position(), Vector3(0, 0, 10));
    EXPECT_FALSE(coin->IsActive());
}

TEST_F(ControlsTest, HelpClosesByItsButtonAndBesideIt) {
    for (bool small : {false, true}) {
        Ref<HelpController> help = HelpController::Create("help_desc_2", small);
        EXPECT_EQ(help->Owner()->Name(), small ? "SmallHelpPanel" : "HelpPanel");
        Run(0.6f);
        if (small) {
            // Far to the left of the middle, beside the small panel; the large one is closed by
            // its button.
            Tap({-600, 0});
        } else {
            Tap(help->close.Get());
        }
        Run(0.5f);
        // The reference turns false once the panel is destroyed.
        EXPECT_FALSE(help);
    }
}

}  // namespace
}  // namespace lordward
