// Which taps are meant.
#include "engine/stage/box_collider.h"
#include "engine/ui/touch_fixture.h"
#include "ui/controls/held_button.h"
#include "ui/panels/ui_component.h"
#include "ui/taps/stake.h"

namespace lordward {
namespace {

using TapsTest = TouchTest;

TEST_F(TapsTest, ASecondTapIsForWhatThePlayerHasSeen) {
    std::string heard;
    // Each click adds the button's name to the record, so its text shows which taps were heard and
    // in what order. The label is returned so that the test can change what the button says.
    const auto makeButton = [&](const char* name, SceneObject* panel, const char* text, Vector2 at = {}) {
        SceneObject* button = MakeBox(name, panel, at);
        button->Add<Button>()->onClick.Add([&heard, name] { heard += name; });
        auto* label = SceneObject::Create("label", button)->Add<Label>();
        label->SetText(text);
        return label;
    };
    const auto later = [](float seconds) {
        Loop::Step(seconds);
        Touch::Handle({});
    };
    Label* raise = makeButton("a", root, "Raise for 100");
    Tap({0, 0});
    // MeaningOf() drops the characters from the space to "@", digits among them: both texts become
    // "Raisefor", and the button stays known.
    raise->SetText("Raise for 200");
    later(0.1f);
    Tap({0, 0});
    EXPECT_EQ(heard, "aa") << "a price isn't what the button means";
    later(2);
    raise->SetText("Buy");
    later(0.1f);
    Tap({0, 0});
    EXPECT_EQ(heard, "aa") << "the answer has changed it just now";
    // With the 0.1 s before, 0.6 s have passed since the text changed, more than the 0.4 s of
    // timeToSee.
    later(0.2f);
    later(0.3f);
    Tap({0, 0});
    EXPECT_EQ(heard, "aaa");

    SceneObject* dialog = MakePanel("dialog", root);
    makeButton("b", dialog, "");
    // Nothing was tapped at this place before, so the button hasn't come under a resting finger
    // and needs no wait.
    makeButton("c", dialog, "", {300, 0});
    Tap({0, 0});
    EXPECT_EQ(heard, "aaa") << "it has appeared under the finger";
    Tap({300, 0});
    EXPECT_EQ(heard, "aaac") << "the player has gone to it";
    later(0.3f);
    later(0.3f);
    Tap({0, 0});
    // The dialog itself must stay: LookOf() takes in the id of a button's panel, but nothing of
    // the button object. The new "b" therefore has the look of the old one.
    dialog->DestroyChildren(true);
    makeButton("b", dialog, "");
    Tap({0, 0});
    EXPECT_EQ(heard, "aaacbb") << "a list has made the same button anew";

    // "a" lies under the finger again, but for 0.1 s only. That it was heard earlier doesn't help
    // it.
    dialog->SetActive(false);
    later(0.1f);
    Tap({0, 0});
    EXPECT_EQ(heard, "aaacbb") << "it was below the dialog until now";
}

TEST_F(TapsTest, WhoTapsOnIsHeardByWhatHeKnows) {
    std::string heard;
    SceneObject* list = MakePanel("list", root);
    MakeBox("claim", list)->Add<Button>()->onClick.Add([&] {
        heard += "c";
        SceneObject* reward = MakePanel("reward", root);
        BindClick(MakeBox("all", reward), [&heard, reward] {
            heard += "r";
            reward->Destroy();
        });
    });
    // The first tap claims, the next two come too soon after the reward has appeared, and the
    // other seven are heard in turn: 1 + 7 = 8 letters. Later rewards are new objects with the
    // same look.
    for (int i = 0; i < 10; ++i) {
        Tap({0, 0});
        Loop::Step(0.1f);
        Touch::Handle({});
        Loop::Step(0.1f);
    }
    EXPECT_EQ(heard, "crcrcrcr") << "only the first reward must be seen";
}

TEST_F(TapsTest, TwoClaimsAtOnceLeaveTheFirstRewardToBeSeen) {
    int closed = 0;
    constexpr Vector2 rows[] = {{0, 0}, {0, 200}};
    SceneObject* list = MakePanel("list", root);
    for (const Vector2 row : rows) {
        BindClick(MakeBox("claim", list, row), [&] {
            SceneObject* reward = MakePanel("reward", root);
            // Nobody has tapped at the second row yet, so only the window's OpenedAt() makes the
            // tap there wait.
            reward->Add<UIComponent>();
            for (const Vector2 place : rows) BindClick(MakeBox("all", reward, place), [&] { ++closed; });
        });
    }
    Tap(rows[0]);
    Later(1);
    Tap(rows[1]);
    EXPECT_EQ(closed, 0) << "this tap was meant for the second row";
    Later(4);
    Tap(rows[1]);
    EXPECT_EQ(closed, 1);
}

TEST_F(TapsTest, NobodyBuysByTappingOnOrBeforeHeHasSeenIt) {
    int bought = 0;
    SceneObject* shop = MakePanel("shop", root);
    SceneObject* buy = MakeBox("buy", shop);
    Stake* price = buy->Add<Stake>();
    price->SetPrice("30");
    BindClick(buy, [&] { ++bought; });
    SceneObject* result = MakePanel("result", root);
    int results = 2;
    // The first tap leaves the result open, the second closes it, and the taps after that land on
    // "buy".
    BindClick(MakeBox("all", result), [&] { result->SetActive(--results > 0); });
    // At stake, a tap also needs a pause of timeToSee since the one before. These follow each
    // other too quickly, however long "buy" has been in sight.
    for (int i = 0; i < 8; ++i) {
        Tap({0, 0});
        Later(2);
    }
    EXPECT_EQ(bought, 0) << "he taps on";
    Later(5);
    Tap({0, 0});
    EXPECT_EQ(bought, 1);

    Later(8);
    price->SetPrice("90");
    Tap({0, 0});
    EXPECT_EQ(bought, 1) << "it has just become dearer";
    Later(6);
    // The price was read long ago, but IsMeant() counts from the latest of all changes, here the
    // opening of the window.
    shop->Add<UIComponent>();
    Tap({0, 0});
    EXPECT_EQ(bought, 1) << "the window has opened by itself";
    Later(6);
    Tap({0, 0});
    EXPECT_EQ(bought, 2);

    Later(20);
    SceneObject* door = MakePanel("door", root);
    BindClick(MakeBox("enter", door), [&] { door->SetActive(false); });
    Later(20);
    for (int i = 0; i < 8; ++i) {
        Tap({0, 0});
        Later(2);
    }
    EXPECT_EQ(bought, 2) << "he hasn't looked at what he has opened";

    Later(20);
    SceneObject* hint = MakeBox("hint", MakePanel("hints", root));
    BindClick(hint, [&] {
        hint->SetActive(false);
        // One purchase is passed on by the hint and one comes from the tap on "buy" itself, now
        // uncovered: 2 + 2 = 4.
        Touch::Click(buy);
    });
    Later(20);
    for (int i = 0; i < 2; ++i) {
        Tap({0, 0});
        Later(6);
    }
    EXPECT_EQ(bought, 4) << "the hint stood for it";

    SceneObject* tasks = MakePanel("tasks", root);
    SceneObject* go = MakeBox("go", tasks);
    int claims = 2, left = 0;
    // A Stake without a text still counts as one. "claim" lies above this button and uncovers it
    // when the second claim destroys it.
    go->Add<Stake>();
    BindClick(go, [&] { ++left; });
    BindClick(MakeBox("claim", tasks), [&] { --claims == 0 ? tasks->Child("claim")->Destroy() : void(); });
    Later(20);
    for (int i = 0; i < 8; ++i) {
        Tap({0, 0});
        Later(2);
    }
    EXPECT_EQ(left, 0) << "he goes on claiming";
    Later(3);
    Tap({0, 0});
    EXPECT_EQ(left, 1) << "he has had the time to notice";
}

TEST_F(TapsTest, WhoPaysOnAndOnIsHeard) {
    int paid = 0;
    SceneObject* button = MakeBox("raise", MakePanel("book", root));
    // With a Stake, LookOf() writes "at stake" in place of the label's words, so "Upgrade" isn't a
    // new button. As it was there from the start, quick taps are heard, too.
    button->Add<Stake>();
    button->Add<Button>()->onClick.Add([&] { ++paid; });
    auto* label = SceneObject::Create("label", button)->Add<Label>();
    label->SetText("Activate");
    for (int i = 0; i < 5; ++i) {
        Point({0, 0}, true);
        label->SetText("Upgrade");
        Point({0, 0}, false);
        Later(2);
    }
    EXPECT_EQ(paid, 5) << "each answer has come before he let go";
}

TEST_F(TapsTest, ADoubleTapOpensAWindowAndSpendsNothingInIt) {
    int opened = 0, bought = 0;
    SceneObject* result = MakePanel("result", root);
    // The result must lie above the window, which is made later and gets depth 1.
    result->Get<Panel>()->SetDepth(2);
    result->SetActive(false);
    BindClick(MakeBox("ok", result), [&] { result->SetActive(false); });
    BindClick(MakeBox("book", root), [&] {
        ++opened;
        SceneObject* window = MakePanel("window", root);
        window->Get<Panel>()->SetDepth(1);
        SceneObject* buy = MakeBox("buy", window);
        // The Stake may sit below the button: StakesOf() accepts it because the nearest collider
        // above it is that of "buy".
        SceneObject::Create("price", buy)->Add<Stake>();
        BindClick(buy, [&] {
            ++bought;
            result->SetActive(true);
        });
    });
    Tap({0, 0});
    Later(5);
    Tap({0, 0});
    EXPECT_EQ(opened, 1);
    EXPECT_EQ(bought, 0) << "it has come under the tap that opened the window";
    Later(7);
    for (int i = 1; i <= 3; ++i) {
        Tap({0, 0});
        EXPECT_EQ(bought, i) << "he has had the time to see it, and means it from then on";
        Later(6);
        Tap({0, 0});
        Later(6);
    }

    int draws = 0;
    SceneObject* draw = MakeBox("draw", MakePanel("free", root), {300, 0});
    BindClick(draw, [&] { ++draws; });
    Later(6);
    Tap({300, 0});
    Point({300, 0}, true);
    // The price comes between press and release: what began as a tap on something free must not
    // end as a purchase.
    SceneObject::Create("price", draw)->Add<Stake>();
    Loop::Step(0.1f);
    Point({300, 0}, false);
    for (int i = 0; i < 2; ++i) {
        Later(3);
        Tap({300, 0});
    }
    EXPECT_EQ(draws, 1) << "only the first one was free";
    Later(7);
    Tap({300, 0});
    EXPECT_EQ(draws, 2) << "he taps calmly now, and has had the time to see the price";
}

TEST_F(TapsTest, ADoubleTapOpensAChooserAndChoosesNothingInIt) {
    int count = 1;
    BindClick(MakeBox("offer", root),
              [&] { HeldButton::Listen(MakeBox("more", MakePanel("dialog", root)), [&] { ++count; }); });
    Tap({0, 0});
    Later(2);
    Tap({0, 0});
    EXPECT_EQ(count, 1) << "this tap was for the offer";
    Later(5);
    // Now the button is known and nothing is at stake, so even shorter gaps than the one above are
    // fine.
    for (int i = 2; i <= 4; ++i) {
        Tap({0, 0});
        EXPECT_EQ(count, i);
        Later(1);
    }
}

TEST_F(TapsTest, ATapIsForWhomTheRowToldOf) {
    int heard = 0;
    SceneObject* row = MakePanel("row", root);
    row->Add<Stake>()->SetStake("Ada");
    BindClick(MakeBox("accept", row), [&] {
        ++heard;
        row->Get<Stake>()->SetStake("Cleo");
    });
    Loop::Step(1);
    row->Get<Stake>()->SetStake("Ben");
    Tap({0, 0});
    EXPECT_EQ(heard, 0) << "somebody else has dealt with Ada just now";
    Later(6);
    Tap({0, 0});
    Later(2);
    Tap({0, 0});
    EXPECT_EQ(heard, 1) << "both taps were for Ben";
    // A Stake that names somebody asks for timeToSee, not for the longer timeToRead of a price.
    Later(5);
    Tap({0, 0});
    EXPECT_EQ(heard, 2) << "a name is read soon";

    Later(1);
    row->Get<Stake>()->SetStake("Dora");
    // By the last taps Dora's name has stood long enough; what is still missing is a pause between
    // two taps.
    for (int i = 0; i < 8; ++i) {
        Later(2);
        Tap({0, 0});
    }
    EXPECT_EQ(heard, 2) << "he taps on";
}

}  // namespace
}  // namespace lordward
