// Objects, references, callbacks, routines and the order of the loop's steps.
#include <gtest/gtest.h>

#include <random>

#include "engine/core/loop.h"
#include "engine/core/scenes.h"
#include "engine/core/time.h"

namespace lordward {
namespace {

using Journal = std::vector<std::string>;
// The steps of all test components, in the order in which they happened. Tests compare it whole,
// so an extra or a missing step fails them too.
Journal journal;

// Writes each of its steps to the journal under its current text. The text is still "new" during
// Add, which runs OnCreate and OnShow before the test can assign another one.
class Writer : public Component {
  public:
    Ref<SceneObject> target;
    std::string text = "new";
    std::vector<Ref<Writer>> others;
    // Listing the fields lets Copy carry them over, which ACopyRefersToItsOwnParts relies on.
    FIELDS(Component, target, text, others)

    void OnCreate() override { Note("create"); }
    void OnShow() override { Note("show"); }
    void OnStart() override { Note("start"); }
    void OnFrame() override { Note("frame"); }
    void OnLateFrame() override { Note("late"); }
    void OnHide() override { Note("hide"); }
    void OnDestroy() override { Note("destroy"); }
    void Note(const std::string& step) { journal.push_back(text + " " + step); }
};

struct CoreTest : ::testing::Test {
    CoreTest() { journal.clear(); }
    // The loop and its objects are shared by the whole process, so what a test leaves behind has
    // to end here.
    ~CoreTest() override { Loop::Reset(); }
    static void Steps(int count, float seconds = 0.1f) {
        for (int i = 0; i < count; ++i) Loop::Step(seconds);
    }
};

TEST_F(CoreTest, StepsOfAComponentComeInOrder) {
    SceneObject* object = SceneObject::Create("a");
    object->Add<Writer>()->text = "w";
    journal.push_back("made");
    Steps(1);
    // Hiding writes "w hide" at once. The later end adds only "w destroy", because a hidden
    // component isn't hidden a second time.
    object->SetActive(false);
    Steps(1);
    object->Destroy();
    Steps(1);
    EXPECT_EQ(journal, (Journal{"new create", "new show", "made", "w start", "w frame", "w late", "w hide",
                                "w destroy"}));
}

TEST_F(CoreTest, AComponentOnAHiddenObjectIsCreatedWhenItIsFirstShown) {
    SceneObject* object = SceneObject::Create("a");
    // Hidden before the component is added, so Add must not run OnCreate, and the step that
    // follows must not either.
    object->SetActive(false);
    object->Add<Writer>();
    Steps(1);
    EXPECT_TRUE(journal.empty());
    object->SetActive(true);
    EXPECT_EQ(journal, (Journal{"new create", "new show"}));
}

TEST_F(CoreTest, AReferenceToADestroyedObjectReadsAsNone) {
    SceneObject* object = SceneObject::Create("a");
    Ref<SceneObject> kept = object;
    Ref<Writer> writer = object->Add<Writer>();
    object->Destroy();
    // Destroy only marks the object: the reference holds until the next step has ended it.
    EXPECT_TRUE(kept);
    Steps(1);
    // A new object made right after the end must not be taken for the old one by references that
    // are still kept.
    SceneObject::Create("takes its place");
    EXPECT_EQ(kept, nullptr);
    EXPECT_EQ(writer, Ref<Writer>());
    // Reading through an empty reference raises an error instead of touching freed memory.
    EXPECT_THROW(writer->Note("x"), MissingObject);
}

class EndsItself : public Component {
  public:
    int value = 7;
    void OnFrame() override {
        // Ends the object whose step is running. The next line still reads a field, which works
        // because End hands the component to Object::Retire instead of deleting it on the spot.
        Owner()->DestroyNow();
        journal.push_back(std::to_string(value));
    }
};

class Fails : public Component {
  public:
    void OnFrame() override { throw std::runtime_error("meant to fail"); }
};

TEST_F(CoreTest, AnObjectMayEndItselfAndAnErrorEndsOnlyItsStep) {
    SceneObject::Create("ends")->Add<EndsItself>();
    SceneObject::Create("fails")->Add<Fails>();
    SceneObject::Create("goes on")->Add<Writer>();
    // Two frames tell the cases apart: "7" comes once, since the ended object gets no second
    // frame, while the writer created after the failing component still gets both of its frames.
    Steps(2);
    EXPECT_EQ(std::count(journal.begin(), journal.end(), "7"), 1);
    EXPECT_EQ(std::count(journal.begin(), journal.end(), "new frame"), 2);
}

class MovesAtItsEnd : public Component {
  public:
    Ref<SceneObject> moved, to;
    // Changes the tree while its window is being ended, when the list of children is in use.
    void OnDestroy() override { moved->SetParent(to.Get()); }
};

// A pool, for example, takes its objects back when their user ends.
TEST_F(CoreTest, WhatLeavesAnEndingObjectLivesOnAndWhatJoinsItEnds) {
    SceneObject* pool = SceneObject::Create("pool");
    SceneObject* window = SceneObject::Create("window");
    auto* user = SceneObject::Create("user", window)->Add<MovesAtItsEnd>();
    // Both the user and the kept object lie in the window. The user's OnDestroy moves the kept one
    // to the pool before the window's end can take it along.
    user->moved = SceneObject::Create("kept", window);
    user->to = pool;
    SceneObject* ended = SceneObject::Create("ended");
    Ref<SceneObject> late = SceneObject::Create("late");

    window->DestroyNow();
    ended->DestroyNow();
    // The parent has ended already, but its memory stands until the step. What joins it now has to
    // end with it and not stay behind without a living parent.
    late->SetParent(ended);
    Steps(1);

    EXPECT_EQ(late, nullptr);
    ASSERT_EQ(pool->Children().size(), 1u);
    EXPECT_EQ(pool->Children()[0]->Name(), "kept");
    EXPECT_TRUE(pool->Children()[0]->IsActive());
}

// Moves, copies or ends other objects at each of its steps.
class Meddler : public Component {
  public:
    // Seeded by the test, so that a failing seed gives the same run again.
    static inline std::mt19937 random;
    static inline std::vector<Ref<SceneObject>> objects;
    static inline int deeds = 0;  // how many changes are still allowed
    // Counts constructions less destructions: above zero something leaked, below zero something
    // was destroyed twice.
    static inline int alive = 0;

    Meddler() { ++alive; }
    ~Meddler() override { --alive; }
    // Runs before OnShow, so the list has at least one entry when Meddle picks from it. Entries
    // stay after their object ends and then read as none.
    void OnCreate() override { objects.emplace_back(Owner()); }
    void OnShow() override { Meddle(); }
    void OnFrame() override { Meddle(); }
    void OnHide() override { Meddle(); }
    void OnDestroy() override { Meddle(); }

    static void Meddle() {
        // A change can show, hide or end other meddlers, which then meddle in turn. The budget
        // bounds this recursion and the growth through copies: with 12 deeds, the thirteenth call
        // returns at once.
        if (deeds-- <= 0) return;
        SceneObject* one = objects[random() % objects.size()].Get();
        // May be none, which then means no parent in the cases that use it.
        SceneObject* other = objects[random() % objects.size()].Get();
        if (!one) return;
        switch (random() % 8) {
            case 0:
                one->SetParent(other);
                break;
            case 1:
                one->SetSiblingIndex(0);
                break;
            case 2:
                one->SetActive(!one->IsActiveSelf());
                break;
            case 3:
                one->Destroy();
                break;
            case 4:
                one->DestroyNow();
                break;
            case 5:
                one->Copy(nullptr);
                break;
            case 6:
                one->Add<Meddler>();
                break;
            case 7:
                SceneObject::Create("new", other)->Add<Meddler>();
                break;
        }
    }
};

TEST_F(CoreTest, WhateverHappensWhileThingsEndEachEndsOnce) {
    for (unsigned seed = 0; seed < 300; ++seed) {
        Meddler::random.seed(seed);
        Meddler::objects.clear();
        for (int i = 0; i < 8; ++i) SceneObject::Create("first")->Add<Meddler>();
        for (int frame = 0; frame < 8; ++frame) {
            Meddler::deeds = 12;
            Steps(1);
        }
        // A fresh budget, so that objects are also moved, copied and made while Reset is ending
        // them all.
        Meddler::deeds = 12;
        Loop::Reset();
        ASSERT_EQ(Meddler::alive, 0) << "seed " << seed;
    }
}

TEST_F(CoreTest, ACopyRefersToItsOwnParts) {
    SceneObject* cell = SceneObject::Create("cell");
    SceneObject* icon = SceneObject::Create("icon", cell);
    auto* writer = cell->Add<Writer>();
    writer->text = "cell";
    writer->target = icon;
    // Holds a reference to itself and an empty one: the first must point to the copy afterwards,
    // the second must stay empty.
    writer->others = {writer, nullptr};
    SceneObject* list = SceneObject::Create("list");
    journal.clear();

    auto* copy = cell->Copy(list)->Get<Writer>();

    EXPECT_EQ(copy->Owner()->Name(), "cell(Clone)");
    EXPECT_EQ(copy->target, copy->Owner()->Child("icon"));
    EXPECT_EQ(copy->others[0], copy);
    EXPECT_EQ(copy->others[1], nullptr);
    // The copy's steps carry "cell" and not "new", so its fields were filled before OnCreate ran.
    EXPECT_EQ(journal, (Journal{"cell create", "cell show"}));
}

// The two methods add different amounts, so the sum tells which of them ran.
class Listener : public Component {
  public:
    int heard = 0;
    void OnNumber(int number) { heard += number; }
    void OnNothing() { heard += 100; }
};

TEST_F(CoreTest, CallbacksAreEqualWhenTheyBindTheSame) {
    auto* a = SceneObject::Create("a")->Add<Listener>();
    auto* b = SceneObject::Create("b")->Add<Listener>();
    using Call = Callback<void(int)>;
    Call call = Bind<&Listener::OnNumber>(a);
    EXPECT_EQ(call, Call(Bind<&Listener::OnNumber>(a)));
    EXPECT_NE(call, Call(Bind<&Listener::OnNumber>(b)));
    EXPECT_NE(call, Call(Bind<&Listener::OnNothing>(a)));
    Call closure = [](int) {};
    // A closure equals its own copies, but not another closure, even one that does the same.
    EXPECT_EQ(closure, Call(closure));
    EXPECT_NE(closure, Call([](int) {}));

    // A method without parameters fits a callback that passes a number; the number is dropped. The
    // sum is then 5 from the first call and 100 from this one.
    Call shorter = Bind<&Listener::OnNothing>(a);
    call(5);
    shorter(5);
    EXPECT_EQ(a->heard, 105);

    int calls = 0;
    // Tied to the component, this closure does nothing once the component has ended, so the count
    // stays at 1.
    Call owned = Bind(a, [&](int) { ++calls; });
    owned(1);
    a->Owner()->DestroyNow();
    owned(1);
    call(1);
    EXPECT_FALSE(call);
    EXPECT_EQ(calls, 1);
}

class Walker : public Component {
  public:
    Routine Walk() {
        journal.push_back("at once");
        co_await NextFrame();
        journal.push_back("a frame later");
        // Waits until the inner routine is done. An error in there passes through this line and
        // ends the outer routine as well.
        co_await Rest();
        journal.push_back("rested");
    }
    Routine Rest() {
        co_await Seconds(0.25f);
        if (fails) throw std::runtime_error("meant to fail");
    }
    Routine EndItself() {
        co_await NextFrame();
        // The routine goes on to its next wait after its owner has ended, and isn't resumed from
        // there.
        Owner()->DestroyNow();
        journal.push_back("still valid");
        co_await NextFrame();
        journal.push_back("never");
    }
    bool fails = false;
};

TEST_F(CoreTest, RoutinesRunAcrossFrames) {
    auto* walker = SceneObject::Create("a")->Add<Walker>();
    RoutineHandle handle = walker->StartRoutine(walker->Walk());
    EXPECT_EQ(journal, (Journal{"at once"}));
    Steps(1);
    EXPECT_EQ(journal.back(), "a frame later");
    // The rest of 0.25 seconds began in the first step. Two more steps make 0.2 seconds, which is
    // too little; the third makes 0.3 and ends it.
    Steps(2);
    EXPECT_TRUE(handle.IsRunning());
    Steps(1);
    EXPECT_EQ(journal.back(), "rested");
    EXPECT_FALSE(handle.IsRunning());
}

TEST_F(CoreTest, RoutinesEndWithTheirObjectAndWithTheirErrors) {
    auto* walker = SceneObject::Create("a")->Add<Walker>();
    walker->fails = true;
    RoutineHandle failing = walker->StartRoutine(walker->Walk());
    // Enough steps for the rest to run out and raise its error, so "rested" is missing from the
    // journal.
    Steps(6);
    EXPECT_FALSE(failing.IsRunning());
    EXPECT_EQ(journal.back(), "a frame later");

    RoutineHandle hidden = walker->StartRoutine(walker->Walk());
    walker->Owner()->SetActive(false);
    EXPECT_FALSE(hidden.IsRunning());
    // On a hidden object the start fails and gives an empty handle, which reads as not running.
    EXPECT_FALSE(walker->StartRoutine(walker->Walk()).IsRunning());
    walker->Owner()->SetActive(true);

    walker->StartRoutine(walker->EndItself());
    // The first step writes "still valid"; the other two would write "never" if the routine were
    // resumed.
    Steps(3);
    EXPECT_EQ(journal.back(), "still valid");
}

TEST_F(CoreTest, DelayedCallsFollowGameTimeAndEndWithTheirOwner) {
    auto* listener = SceneObject::Create("a")->Add<Listener>();
    Callback<void()> call = Bind<&Listener::OnNothing>(listener);
    listener->CallLater(call, 0.25f, 0.1f);
    // With a scale of 0 game time stands still, so five steps bring the call no nearer.
    Time::SetScale(0);
    Steps(5);
    EXPECT_EQ(listener->heard, 0);
    Time::SetScale(1);
    // Four steps make 0.4 seconds: the first call after 0.25 and one repeat 0.1 later, 100 each.
    Steps(4);
    EXPECT_EQ(listener->heard, 200);
    // Cancels with a newly bound callback: an equal one is enough, it needn't be the same object.
    listener->CancelCall(Bind<&Listener::OnNothing>(listener));
    EXPECT_FALSE(listener->IsCallPending(call));
    Steps(3);
    EXPECT_EQ(listener->heard, 200);
}

TEST_F(CoreTest, PlacesInSpaceFollowTheParent) {
    SceneObject* parent = SceneObject::Create("parent");
    SceneObject* child = SceneObject::Create("child", parent);
    child->SetLocalPosition({0, 0, 2});
    // A quarter turn about y points the child's forward axis along x. Its local (0, 0, 2) becomes
    // (2, 0, 0), and the parent's own place adds 1, which gives x = 3.
    parent->SetLocalEuler({0, 90, 0});
    parent->SetLocalPosition({1, 0, 0});
    EXPECT_NEAR(child->Position().x, 3, 1e-5);
    EXPECT_NEAR(child->Forward().x, 1, 1e-5);
    // With true the child keeps its place in the world, so its local values take over what the
    // parent contributed.
    child->SetParent(nullptr, true);
    EXPECT_NEAR(child->LocalPosition().x, 3, 1e-5);
    EXPECT_NEAR(child->LocalEuler().y, 90, 1e-3);
    // The target is straight above the child at (3, 0, 0), so forward turns to y.
    child->LookAt({3, 5, 0});
    EXPECT_GT(child->Forward().y, 0.99f);
}

TEST_F(CoreTest, ScenesLoadInTheOrderAsked) {
    Scenes::SetBuilder([](const std::string& name) {
        journal.push_back("build " + name);
        SceneObject::Create(name)->Add<Writer>()->text = name;
    });
    SceneObject::Create("stays")->SurviveSceneLoads();
    auto first = Scenes::Load("first");
    auto second = Scenes::Load("second");
    // Both loads are asked for at once, but the second waits for the first: three steps finish one
    // scene only.
    Steps(3);
    EXPECT_TRUE(first->IsDone());
    EXPECT_FALSE(second->IsDone());
    Steps(3);
    EXPECT_TRUE(second->IsDone());
    EXPECT_EQ(Scenes::Current(), "second");
    EXPECT_EQ(Scenes::Find("first"), nullptr);
    EXPECT_NE(Scenes::Find("stays"), nullptr);
    auto ended = std::find(journal.begin(), journal.end(), "first destroy");
    // The old scene ends before the new one is built. If "first destroy" were missing, the search
    // would give the end of the journal and this would fail.
    EXPECT_LT(ended, std::find(journal.begin(), journal.end(), "build second"));
    // The builder is shared by the process, so it is cleared for the tests that follow.
    Scenes::SetBuilder(nullptr);
}

}  // namespace
}  // namespace lordward
