// Who is touched, and what the controls make of it.
#include <SDL.h>
#include <gtest/gtest.h>

#include "engine/core/loop.h"
#include "engine/core/time.h"
#include "engine/graphics/window.h"
#include "engine/stage/box_collider.h"
#include "engine/stage/camera.h"
#include "engine/stage/model.h"
#include "engine/ui/drag_item.h"
#include "engine/ui/pending_click.h"
#include "engine/ui/popup_list.h"
#include "engine/ui/touch_fixture.h"
#include "engine/ui/widgets.h"

namespace lordward {
namespace {

// Goes through what decides who is hit, one rule at a time. All boxes lie on the origin, and each
// step changes a single thing, so the steps build on each other and can't be reordered.
TEST_F(TouchTest, ATouchGoesToTheTopmostColliderThatTakesIt) {
    SceneObject* below = MakePanel("below", root);
    SceneObject* above = MakePanel("above", root);
    SceneObject* first = MakeBox("first", below);
    MakeBox("second", below);
    SceneObject* third = MakeBox("third", above);
    EXPECT_EQ(Hit(), "third");

    auto* panel = above->Get<Panel>();
    panel->SetTouch(false);
    EXPECT_EQ(Hit(), "second") << "the panel gives up touch";
    panel->SetTouch(true);
    panel->SetClips(true);
    // The window lies to the right of the origin, where Hit asks, so the box is still there but
    // clipped away.
    panel->SetClipRegion({200, 0}, {100, 100});
    EXPECT_EQ(Hit(), "second") << "outside the panel's window";
    panel->SetClips(false);

    // The widget depths are now 1 for first and 0 for third. This beats the order of the tree, by
    // which the panel above came later.
    first->Get<Widget>()->SetDepth(1);
    EXPECT_EQ(Hit(), "first") << "the panels have one depth, so that of the widgets counts";
    panel->SetDepth(1);
    EXPECT_EQ(Hit(), "third");
    below->Get<Panel>()->SetDepth(2);
    EXPECT_EQ(Hit(), "first");
    // The panels' depths still say 2 against 1 for the panel below, but the sorting order is
    // compared before them.
    panel->SetSortingOrder(1);
    EXPECT_EQ(Hit(), "third");

    third->Get<BoxCollider>()->SetEnabled(false);
    EXPECT_EQ(Hit(), "first");
    first->SetLayer(Layers::Number("HideLayer"));
    EXPECT_EQ(Hit(), "second");
    // Boxes reach only to 50, so nothing lies at 300.
    EXPECT_EQ(Hit({300, 0}), "nothing");
}

// The hero has no widget of his own, so his collider gets its extent from the figure below him. A
// height of 3 at a scale of 30 makes 90 units upwards from the feet at 0: 80 is inside, while 100
// and -10 are not.
TEST_F(TouchTest, WhoeverHoldsAFigureIsTouchedOnItsBody) {
    SceneObject* hero = SceneObject::Create("hero", root);
    FitCollider(hero);
    SceneObject* figure = SceneObject::Create("figure", hero);
    figure->SetLocalScale({30, 30, 1});
    figure->Add<Model>()->height = 3;
    EXPECT_EQ(Hit({0, 80}), "hero");
    EXPECT_EQ(Hit({0, -10}), "nothing") << "below his feet";
    EXPECT_EQ(Hit({0, 100}), "nothing") << "above his head";
    figure->SetActive(false);
    EXPECT_EQ(Hit({0, 80}), "nothing");
}

TEST_F(TouchTest, WhatHasFadedAwayIsNotTouched) {
    SceneObject* hall = SceneObject::Create("hall", root);
    FitCollider(hall);
    // The hall shows nothing itself, so this widget alone gives its collider an area. When it
    // fades, the hall can't be touched either.
    SceneObject* flash = SceneObject::Create("flash", hall);
    flash->Add<Widget>();
    EXPECT_EQ(Hit(), "hall");
    TweenAlpha::Begin(flash, 0.1f, 0);
    // Two steps of 0.1 seconds are enough for a fade of 0.1.
    Later(2);
    EXPECT_EQ(Hit(), "nothing");
}

TEST_F(TouchTest, TheWorldIsTouchedWhereNoWidgetIs) {
    SceneObject* eye = SceneObject::Create("eye");
    eye->SetTag("MainCamera");
    eye->SetLocalPosition({0, 0, -10});
    // This camera leaves out the layer that the root panel is put on further down, so the mask is
    // met as part of the interface and not of the world.
    eye->Add<Camera>()->hiddenLayers = {"UI"};
    SceneObject* tower = SceneObject::Create("tower");
    tower->SetLayer(Layers::Number("Hero"));
    tower->Add<BoxCollider>();
    int clicks = 0;
    BindClick(tower, [&] { ++clicks; });
    Tap({0, 0});
    EXPECT_EQ(clicks, 1);
    EXPECT_FALSE(Touch::IsOverWidget());
    root->SetLayer(Layers::Number("UI"));
    // Nobody listens to the mask, yet it keeps the tap from the tower behind it.
    MakeBox("mask", root);
    Tap({0, 0});
    EXPECT_EQ(clicks, 1);
    root->Get<Panel>()->SetEnabled(false);
    Tap({0, 0});
    EXPECT_EQ(clicks, 2) << "a panel that is switched off isn't in the way";
}

TEST_F(TouchTest, AClickIsHeardByTheLastHandlerAndNotDuringItsPause) {
    SceneObject* box = MakeBox("box", root);
    int old = 0, clicks = 0;
    BindClick(box, [&](SceneObject*) { ++old; });
    // Binding again replaces the first handler, which is why old stays 0 to the end.
    BindClick(
        box, [&](SceneObject*) { ++clicks; }, 1);
    Tap({0, 0});
    // No time passes between the two taps, so this one falls into the pause of one second.
    Tap({0, 0});
    EXPECT_EQ(clicks, 1);
    Time::SetScale(0);
    // Four steps of 0.3 make 1.2 seconds of real time, more than the pause, though the scale of 0
    // holds the game's time.
    for (int i = 0; i < 4; ++i) Loop::Step(0.3f);
    Tap({0, 0});
    EXPECT_EQ(clicks, 2) << "the pause is over while the game is held";
    EXPECT_EQ(old, 0);

    // The pause has to run out first, or the drag would go unheard for the wrong reason.
    for (int i = 0; i < 4; ++i) Loop::Step(0.3f);
    // Both ends lie on the box, so it is the way of 50 units that rules out a click. The 25 units
    // of the next drag are still taken for a slip.
    Drag({0, -25}, {0, 25});
    EXPECT_EQ(clicks, 2) << "a drag is no click";
    Drag({0, 0}, {0, 25});
    EXPECT_EQ(clicks, 3) << "a finger that slips where nothing can be dragged means a click";
    for (int i = 0; i < 4; ++i) Loop::Step(0.3f);
    // With this callback bound, OnDragStart returns true, and the same slip becomes a drag.
    TouchListener::Of(box).onDragEnd = [](SceneObject*) {};
    Drag({0, 0}, {0, 25});
    EXPECT_EQ(clicks, 3) << "but not where something can";
    SetTouchable(box, false);
    // The last click is more than a second ago, so the pause doesn't swallow this one.
    Touch::Click(box);
    EXPECT_EQ(clicks, 4) << "code needs no collider";
}

TEST_F(TouchTest, AButtonIsClickedOnlyWhileItIsUsableAndAlone) {
    SceneObject* box = MakeBox("box", root);
    auto* button = box->Add<Button>();
    int clicks = 0;
    button->onClick.Add([&] {
        ++clicks;
        // The handler clicks its own button. If the button took clicks while it handles one, this
        // would never end; the count of 1 shows that the inner click is dropped.
        Touch::Click(box);
    });
    Tap({0, 0});
    EXPECT_EQ(clicks, 1);
    button->SetUsable(false);
    EXPECT_EQ(Hit(), "nothing");
    // A click from code gets past a missing collider, but not past a button that isn't usable.
    Touch::Click(box);
    EXPECT_EQ(clicks, 1);
}

TEST_F(TouchTest, WhoTapsOnAndOnIsHeardWithTheAnswerToHisLastTap) {
    SceneObject* raise = MakeBox("raise", root);
    // Stands for a request on its way: as long as this pointer is held, the click has no answer
    // yet and further taps wait. Setting it to null is the answer.
    std::shared_ptr<PendingClick> request;
    int heard = 0;
    BindClick(raise, [&] {
        ++heard;
        request = PendingClick::Current();
    });
    Tap({0, 0});
    Later(8);
    // Comes 0.8 seconds after the first, which is still unanswered. It waits, and is then dropped
    // when the answer arrives.
    Tap({0, 0});
    request = nullptr;
    Later(1);
    EXPECT_EQ(heard, 1) << "he has tapped again because nothing had happened";

    // The first of these taps is heard at once and makes two. The others follow at 0.2 seconds
    // each and wait; the answer then lets one click through for both.
    for (int i = 0; i < 3; ++i) {
        Tap({0, 0});
        Later(2);
    }
    EXPECT_EQ(heard, 2);
    request = nullptr;
    Later(1);
    EXPECT_EQ(heard, 3) << "the second and the third together";

    // The third click has stored a request of its own, so this tap waits as well.
    Tap({0, 0});
    SceneObject* result = MakeBox("result", MakePanel("above", root));
    // The higher depth puts the result over the box, so the place that was tapped no longer
    // belongs to it when the answer comes.
    result->GetAbove<Panel>()->SetDepth(1);
    request = nullptr;
    Later(1);
    EXPECT_EQ(heard, 3) << "the answer has brought something else";
}

TEST_F(TouchTest, OneToggleOfAGroupIsOn) {
    std::vector<Toggle*> toggles;
    std::string heard;
    for (float x : {-200.0f, 0.0f, 200.0f}) {
        toggles.push_back(MakeBox("tab", root, {x, 0})->Add<Toggle>());
        toggles.back()->SetGroup(3);
        toggles.back()->onChange.Add([&](Toggle* toggle) { heard += toggle->Value() ? "+" : "-"; });
    }
    // The same group number in another panel, to show that a group is told apart by its panel too.
    auto* elsewhere = MakeBox("tab", MakePanel("other", root), {0, 300})->Add<Toggle>();
    elsewhere->SetGroup(3);
    elsewhere->SetValue(true);
    toggles[0]->SetValue(true);
    Tap({200, 0});
    EXPECT_TRUE(toggles[2]->Value());
    EXPECT_TRUE(elsewhere->Value()) << "another panel has groups of its own";
    // The first toggle goes on, then the tap switches it off before the third goes on. Each change
    // is heard once.
    EXPECT_EQ(heard, "+-+");
    Tap({200, 0});
    EXPECT_TRUE(toggles[2]->Value()) << "the last one of a group stays on";
    EXPECT_EQ(heard, "+-+");
}

TEST_F(TouchTest, ASliderFollowsThePointerInItsSteps) {
    SceneObject* box = MakeBox("bar", root);
    auto* slider = box->Add<Slider>();
    std::vector<float> values;
    slider->onChange.Add([&](Slider* changed) { values.push_back(changed->Value()); });
    Tap({30, 0});
    EXPECT_TRUE(values.empty()) << "a progress bar can't be moved";
    // The thumb is what makes the slider movable.
    slider->thumb = SceneObject::Create("thumb", box);
    slider->SetSteps(5);
    // On a bar from -50 to 50, x = 30 is 0.8 of the way. Five steps allow 0, 0.25, 0.5, 0.75 and
    // 1, and the nearest is 0.75.
    Tap({30, 0});
    // 7 is cut to 1 and heard. Setting 1 again changes nothing, so only two values are recorded.
    slider->SetValue(7);
    slider->SetValue(1);
    EXPECT_EQ(values, (std::vector<float>{0.75f, 1}));
    EXPECT_EQ(slider->thumb->LocalPosition().x, 50);
}

TEST_F(TouchTest, AnInputTakesWhatItsFilterAndLimitAllow) {
    SceneObject* box = MakeBox("field", root);
    auto* field = box->Add<Input>();
    field->characterLimit = 4;
    // A filter drops a character by returning 0.
    field->filter = [](Input*, char32_t character) { return character == U' ' ? 0 : character; };
    std::vector<std::string> heard;
    field->onChange.Add([&](Input* changed) {
        heard.push_back(changed->Text());
        // Setting the text from the handler doesn't call the handler again, or this would never
        // end.
        changed->SetText(changed->Text() + "!");
    });
    // No field is selected yet, so these letters go nowhere.
    Type("lost");
    Tap({0, 0});
    Type("a 英");
    EXPECT_EQ(field->Text(), "a英!");
    // Each key removes the "!" and is heard as a change of its own, after which the handler puts
    // the "!" back. With the typing before, that makes three times the same text.
    Type("", {key::kBackspace, key::kBackspace});
    EXPECT_EQ(heard, (std::vector<std::string>{"a英", "a英", "a英"}));
    // Three characters are there, so only the x fits. The limit counts characters, not bytes, of
    // which 英 has three in UTF-8.
    Type("xyz");
    EXPECT_EQ(heard.back(), "a英!x");
    field->SetText("英英英");
    InputState markAll;
    markAll.control = true;
    markAll.keysDown = {'a'};
    Touch::Handle(markAll);
    Loop::Step(0.01f);
    field->onChange.Clear();
    Type("vwxyz");
    EXPECT_EQ(field->Text(), "vwxy") << "in place of what was marked";
    // Now the handler does the cutting instead of the limit. The letter typed at the front makes
    // "avwxy", cut to "avwx"; the field must rather give up the new letter than lose the y.
    field->onChange.Add([](Input* typed) { typed->SetText(typed->Text().substr(0, 4)); });
    field->characterLimit = 0;
    Type("", {key::kHome});
    Type("a");
    EXPECT_EQ(field->Text(), "vwxy") << "what comes too late cuts nothing off";
    Tap({300, 300});
    EXPECT_FALSE(field->IsSelected());
}

TEST_F(TouchTest, TextIsCopiedForOtherProgramsButNoPassword) {
    // SDL reads this when its video starts, so it has to be set before the window is made. The
    // dummy driver needs no display.
    setenv("SDL_VIDEODRIVER", "dummy", 1);
    Window window("", 1280, 720);
    auto* field = MakeBox("field", root)->Add<Input>();
    field->SetText("LORD-7");
    field->Select();
    const auto press = [](int key) {
        InputState input;
        input.control = true;
        input.keysDown = {key};
        Touch::Handle(input);
        Loop::Step(0.01f);
        // SDL hands over a copy that the caller must free with SDL_free.
        const std::unique_ptr<char, decltype(&SDL_free)> copied(SDL_GetClipboardText(), &SDL_free);
        return std::string(copied.get());
    };
    EXPECT_EQ(press('c'), "LORD-7");
    press('a');
    press('x');
    EXPECT_EQ(field->Text(), "");
    field->SetText("secret");
    field->password = true;
    press('a');
    // Neither key touches the clipboard, so both return the text cut before, and it doesn't matter
    // which call runs first.
    EXPECT_EQ(press('c') + press('x'), "LORD-7LORD-7");
    EXPECT_EQ(field->Text(), "secret");
}

TEST_F(TouchTest, WhatIsTypedInTheFrameOfAClickCameBeforeIt) {
    auto* field = MakeBox("field", root)->Add<Input>();
    field->Select();
    InputState click;
    // Text and press arrive in one input. Were the press handled first, the field would lose its
    // selection and the x with it.
    click.text = "x";
    click.pointer = {{300, 300}, {300, 300}, true, true, false};
    Touch::Handle(click);
    EXPECT_FALSE(field->IsSelected());
    EXPECT_EQ(field->Text(), "x");
}

TEST_F(TouchTest, TabGoesOnToTheNextFieldOfTheWindow) {
    Input* fields[] = {MakeBox("name", root)->Add<Input>(), MakeBox("password", root)->Add<Input>()};
    // A field without a collider in use is passed over, so Tab goes from the second field back to
    // the first.
    SetTouchable(MakeBox("number", root)->Add<Input>()->Owner(), false);
    fields[0]->Select();
    Type("a", {key::kTab});
    Type("b");
    EXPECT_EQ(fields[0]->Text() + "|" + fields[1]->Text(), "a|b");
    Type("", {key::kTab});
    EXPECT_TRUE(fields[0]->IsSelected());
}

TEST_F(TouchTest, EnterLeavesAFieldUnlessItsHearerGoesOn) {
    auto* field = MakeBox("field", root)->Add<Input>();
    field->Select();
    Type("hi", {key::kEnter});
    EXPECT_FALSE(field->IsSelected());
    // Selecting the field again inside the handler keeps it selected after Enter, as a chat needs
    // it.
    field->onSubmit.Set([](Input* chat) {
        chat->SetText("");
        chat->Select();
    });
    field->Select();
    Type("", {key::kEnter});
    Type("next");
    EXPECT_EQ(field->Text(), "next");

    std::shared_ptr<PendingClick> request;
    field->onSubmit.Add([&](Input*) { request = PendingClick::Current(); });
    // The first Enter sends and clears the text and leaves a request open, so the second has to
    // wait. If it were heard, it would send an empty line.
    Type("", {key::kEnter, key::kEnter});
    Type("more");
    EXPECT_EQ(field->Text(), "more") << "the second one waits for the answer to the first";
}

TEST_F(TouchTest, WhatIsTypedReplacesTheNumberThatWasClicked) {
    SceneObject* box = MakeBox("field", root);
    auto* field = box->Add<Input>();
    field->label = SceneObject::Create("label", box)->Add<Label>();
    // The text now starts at x = 0, so a tap at 2 falls on the front of its first number. The
    // comma ends the number: "0.00" is replaced and ",5" stays.
    field->label->SetPivot(Pivot::Left);
    field->SetText("0.00,5");
    Tap({2, 0});
    Type("90");
    EXPECT_EQ(field->Text(), "90,5");
    Type("1");
    EXPECT_EQ(field->Text(), "901,5");
    Tap({2, 0});
    // After a second the next tap no longer counts as a double one, so it sets the caret before
    // the 9. The two taps further down come at once and mark the whole number with its sign.
    Loop::Step(1);
    Tap({2, 0});
    Type("-");
    EXPECT_EQ(field->Text(), "-901,5") << "the next click sets the caret";
    Tap({2, 0});
    Tap({2, 0});
    Type("", {key::kBackspace});
    EXPECT_EQ(field->Text(), ",5");
}

TEST_F(TouchTest, ALineThatGetsShorterComesBackIntoSight) {
    SceneObject* box = MakeBox("field", root);
    auto* field = box->Add<Input>();
    field->label = SceneObject::Create("label", box)->Add<Label>();
    field->label->SetSize({100, 30});
    field->Select();
    Type("who wrote a line that is too long");
    EXPECT_TRUE(field->Text().ends_with(field->label->Text()));
    EXPECT_LT(field->label->Text().size(), field->Text().size());
    // Leaves three of the 33 characters. The label had moved on to show the end of the line, and
    // must now come back to its start.
    Type("", std::vector<int>(field->Text().size() - 3, key::kBackspace));
    EXPECT_EQ(field->label->Text(), "who");
}

TEST_F(TouchTest, TheArrowKeysGoTheirWayInTextsThatRunToTheLeft) {
    SceneObject* box = MakeBox("field", root);
    auto* field = box->Add<Input>();
    field->label = SceneObject::Create("label", box)->Add<Label>();
    field->Select();
    Type("שלום");
    // The caret stands at the end of the word, which in Hebrew is on the left. The right arrow
    // therefore goes back by one letter, and the dash lands before the last.
    Type("", {key::kRight});
    Type("-");
    EXPECT_EQ(field->Text(), "שלו-ם");
}

TEST_F(TouchTest, APopupListOffersItsItemsAndTakesAnyText) {
    SceneObject* box = MakeBox("list", root);
    auto* list = box->Add<PopupList>();
    list->items = {"one", "two"};
    Tap({0, 0});
    // -50 is the lower edge of the box; the second item lies the rest of the way below it.
    Tap({0, -50 - 4 - 150});
    EXPECT_EQ(list->Value(), "two");
    Loop::Step(0.01f);
    EXPECT_FALSE(list->IsOpen());
    list->SetValue("neither");
    EXPECT_EQ(list->Value(), "neither");
    // Both items read the same, so the text can't tell which was chosen. Place must give the
    // second, not the first that matches.
    list->SetItems({"Health", "Health"});
    list->SetValue("Health");
    Tap({0, 0});
    Tap({0, -50 - 4 - 150});
    EXPECT_EQ(list->Place(), 1);
}

TEST_F(TouchTest, ADragItemGoesBackToItsList) {
    SceneObject* list = MakePanel("list", root);
    SceneObject* item = MakeBox("item", list);
    auto* drag = item->Add<DragItem>();
    drag->restriction = Restriction::Vertical;
    // Far more sideways than upwards, which an item restricted to vertical pulls leaves to the
    // list.
    Drag({0, 0}, {300, 10});
    EXPECT_EQ(item->Parent(), list) << "a sideways pull belongs to the list";
    drag->restriction = Restriction::None;
    Drag({0, 0}, {0, 200});
    EXPECT_EQ(item->Parent(), list);

    // The Ref turns false when the object is destroyed, which is how the test sees the end of the
    // item.
    Ref<SceneObject> lost = MakeBox("lost", list);
    lost->Add<DragItem>();
    const auto point = [](float y, bool isDown) {
        Point({0, y}, isDown);
        Loop::Step(0.01f);
    };
    for (const float y : {0, 100, 200}) point(y, true);
    EXPECT_EQ(DragItem::Current(), lost->Get<DragItem>());
    // The item lives on because it hangs elsewhere while it is pulled. Only letting go, with no
    // list to return to, destroys it.
    list->Destroy();
    point(250, true);
    EXPECT_TRUE(lost);
    point(250, false);
    EXPECT_FALSE(lost) << "nothing is left of the list that it could go back to";
}

TEST_F(TouchTest, AFingerThatSlipsAcrossAListMeansAClick) {
    SceneObject* list = MakePanel("list", root);
    list->Get<Panel>()->SetClips(true);
    list->Get<Panel>()->SetClipRegion({0, 0}, {400, 100});
    list->Add<ScrollView>();
    int clicks = 0;
    // The second item lies far below the window, so the list has something to scroll to.
    for (const float y : {0, -600}) BindClick(MakeBox("item", list, {0, y}), [&] { ++clicks; });
    // The list scrolls up and down, so 25 units sideways move nothing and count as a click. The
    // same way upwards is a scroll.
    Drag({0, 0}, {25, 0});
    EXPECT_EQ(clicks, 1);
    Drag({0, 0}, {0, 25});
    EXPECT_EQ(clicks, 1) << "he scrolls";
}

TEST_F(TouchTest, WhatIsPulledOutOfItsListComesAlongHoweverThePullBegan) {
    SceneObject* list = MakePanel("list", root);
    list->Get<Panel>()->SetClips(true);
    list->Get<Panel>()->SetClipRegion({0, 0}, {400, 100});
    list->Add<ScrollView>()->movement = Movement::Horizontal;
    for (const float x : {0, 600}) MakeBox("item", list, {x, 0});
    auto* item = list->Children()[0]->Add<DragItem>();
    item->restriction = Restriction::Vertical;
    item->isForEmbattle = true;
    const auto move = [](Vector2 to) {
        Point(to, true);
        Loop::Step(0.01f);
    };
    // The pull begins sideways, along the list, and so goes to the scroll view at first.
    for (const float x : {0, -40, -80}) move({x, 20});
    EXPECT_FALSE(DragItem::Current());
    EXPECT_LT(list->LocalPosition().x, 0) << "the list scrolls";
    // From here it goes 40 units upwards. The same pull changes hands: the item is taken up and
    // the list stops scrolling.
    move({-80, 60});
    EXPECT_EQ(DragItem::Current(), item);
    EXPECT_FALSE(list->Get<ScrollView>()->IsDragging());
    // Lets go, since the pointer's state is kept for the tests that follow.
    Point({-80, 60}, false);
}

}  // namespace
}  // namespace lordward
