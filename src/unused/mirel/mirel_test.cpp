// The toolkit for battles: pools, searches, lockstep and state machines.
#include <gtest/gtest.h>

#include "engine/core/loop.h"
#include "engine/core/scene_object.h"
#include "engine/stage/camera.h"
#include "unused/mirel/battle/breadth_first_search.h"
#include "unused/mirel/battle/lockstep.h"
#include "unused/mirel/battle/move_machine.h"
#include "unused/mirel/battle/state_machine.h"
#include "unused/mirel/tools/adaptive_resolution_3d.h"
#include "unused/mirel/tools/binary_heap.h"
#include "unused/mirel/tools/catmull_rom_spline.h"
#include "unused/mirel/tools/operation_agency.h"
#include "unused/mirel/tools/pool_manager.h"
#include "unused/mirel/tools/rotation_keeper.h"
#include "unused/mirel/tools/triger_in_update.h"

namespace lordward::Mirel {
namespace {

struct MirelTest : ::testing::Test {
    // A destructor's body runs before its members go, so the loop is reset while journal, to which
    // queued callbacks refer, still exists.
    ~MirelTest() override { Loop::Reset(); }
    void Steps(int count, float seconds = 0.25f) {
        while (count-- > 0) Loop::Step(seconds);
    }
    std::string journal;
    SceneObject* object = SceneObject::Create("object");
};

struct Bullet : Tools::ISoluble<int> {
    void ResetData(int value) override { damage = value; }
    void ClearData() override { ++cleared; }
    void DeleteData() override { damage = -1; }
    int damage = 0;
    int cleared = 0;
};
struct Rocket : Bullet {};

TEST_F(MirelTest, PoolsHandOutWhatWasReturnedLast) {
    auto* pool = object->Add<Tools::PoolManager>();
    auto bullet = pool->GetOrCreateInstance<Bullet>(5);
    pool->Recycle(std::make_shared<Rocket>());
    pool->Recycle(bullet);
    pool->Recycle(bullet);
    EXPECT_EQ(bullet->cleared, 1);
    EXPECT_EQ(pool->GetOrCreateInstance<Bullet>(7), bullet);
    EXPECT_EQ(bullet->damage, 7);
    // The only pooled Bullet was handed out above, and the Rocket lies in a pool of its own type,
    // so a new one is made.
    EXPECT_NE(pool->GetOrCreateInstance<Bullet>(7), bullet);
    pool->Recycle(bullet);
    // 239 steps of 0.25 seconds make 59.75, just short of the default 60 seconds; four more make
    // 60.75, and a collection within them deletes the bullet.
    Steps(239);
    EXPECT_EQ(bullet->damage, 7);
    Steps(4);
    EXPECT_EQ(bullet->damage, -1);
}

TEST_F(MirelTest, OperationsRunInTheirStep) {
    auto* agency = object->Add<Tools::OperationAgency>();
    auto write = [this](char c) { return [this, c] { journal += c; }; };
    agency->AddLateUpdateAgency(write('l'));
    // The operation queues another one, then its completion writes c; the queued one runs after
    // that in the same pass. So c comes before u.
    agency->AddUpdateAgency([=, this] { agency->AddUpdateAgency(write('u')); }, write('c'));
    agency->AddFixedUpdateAgency(write('f'));
    Steps(1);
    // One step of the loop covers the fixed step, the frame and the late frame, in this order.
    EXPECT_EQ(journal, "fcul");
}

TEST(BinaryHeap, HandsOutTheLightestFirst) {
    Tools::BinaryHeap<int> heap;
    // 37 and 50 share no factor, so the weights are 0 to 49 in mixed order, each one time; i = 2
    // gets 74 % 50 = 24.
    for (int i = 0; i < 50; ++i) heap.Add(i, i * 37 % 50);
    for (int i = 0; i < 50; ++i) EXPECT_EQ(heap.Pop() * 37 % 50, i);
    EXPECT_THROW(heap.Pop(), std::out_of_range);
}

// Nodes 0, 1, 2 …, each beside the two around it.
struct Line : Battle::Pathfinding::Graph {
    struct Place : Battle::Pathfinding::Node {
        Vector3 OrdoPosition() const override { return position; }
        std::vector<Node*> GetNeighbors() override { return {}; }
    };
    Battle::Pathfinding::Node* GetNode(Vector3 position) override { return &places[std::size_t(position.x)]; }
    std::vector<Battle::Pathfinding::Node*> GetNeighbors(Battle::Pathfinding::Node* node) override {
        auto i = std::size_t(static_cast<Place*>(node) - places);
        std::vector<Battle::Pathfinding::Node*> neighbors;
        if (i > 0) neighbors.push_back(&places[i - 1]);
        if (i < 9) neighbors.push_back(&places[i + 1]);
        return neighbors;
    }
    Place places[10];
};

TEST(BreadthFirstSearch, EndsAtItsGoal) {
    Line line;
    Battle::Pathfinding::BreadthFirstSearch search(line, &line.places[4], &line.places[6]);
    EXPECT_FALSE(search.CalculatePathStep(2));
    EXPECT_TRUE(search.GetResult().empty());
    search.CalculatePath();
    auto result = search.GetResult();
    // The result maps a node to the one it was reached from: 6 leads back to 5, and the start to
    // null. Node 7 lies behind the goal, so the search ends before it gets there.
    EXPECT_EQ(result.at(&line.places[6]), &line.places[5]);
    EXPECT_EQ(result.at(&line.places[4]), nullptr);
    EXPECT_FALSE(result.contains(&line.places[7]));
}

struct LogicFrame : Battle::BaseStepMessage {
    explicit LogicFrame(int frame) : frame(frame) {}
    int Frame() const override { return frame; }
    int frame;
};

// Is its own driver, so one journal records applied frames and missing reports in the order in
// which they happen.
class RecordingLockstep : public Battle::Lockstep, public Battle::IStepDriver {
  public:
    void StepUpdate(float) override { ++steps; }
    void DoOperation(const Battle::BaseStepMessage& message) override {
        journal += std::to_string(message.Frame());
    }
    void OnMissingLogicFrame(int frame) override { journal += "missing" + std::to_string(frame) + " "; }
    std::string journal;
    int steps = 0;
};

TEST_F(MirelTest, LockstepWaitsForAMissingFrame) {
    auto* lockstep = object->Add<RecordingLockstep>();
    lockstep->Init(100, {lockstep});
    Steps(2, 0.1f);
    EXPECT_EQ(lockstep->steps, 0);
    for (int frame : {0, 2, 3}) lockstep->AddLogicFrame(std::make_shared<LogicFrame>(frame));
    Steps(10, 0.1f);
    // Frame 1 is absent: 2 and 3 wait, and ten steps report the gap one time.
    EXPECT_EQ(lockstep->journal, "0missing1 ");
    lockstep->FixLogicFrame(std::make_shared<LogicFrame>(1));
    Steps(10, 0.1f);
    EXPECT_EQ(lockstep->journal, "0missing1 123");
    int steps = lockstep->steps;
    lockstep->isFreeUpdate = true;
    Steps(1, 0.1f);
    EXPECT_GE(lockstep->steps, steps + 4);
}

struct Walker : Battle::IMovable {
    Vector3 CurrentPos() const override { return position; }
    float Speed() const override { return 2; }
    void OnMove(Vector3 offset) override { position += offset; }
    Vector3 position{0, 0, 0};
};
struct Jump : Battle::BaseMoveMode {
    Vector2 OnUpdate(Battle::MoveState, Battle::IMovable&, float) override { return {0, 10}; }
    bool CheckIsMoveEnd(Battle::IMovable&) override { return true; }
};

TEST(MoveMachine, ReturnsFromASpecialMode) {
    Walker walker;
    Battle::MoveMachine machine(walker);
    machine.ChangeMoveState(Battle::MoveState::Left);
    machine.RegistMoveLimitation([](Vector3, Vector3 offset) { return offset * 0.5f; });
    int ends = 0;
    machine.RegistSpecialMoveMode(std::make_unique<Jump>(), [&](Battle::IMovable&) { ++ends; });
    machine.ActionUpdate(1);
    // The jump of 10 is halved by the limitation, and then the mode ends.
    EXPECT_EQ(walker.position, Vector3(0, 5, 0));
    EXPECT_EQ(ends, 1);
    machine.ActionUpdate(1);
    machine.ChangeMoveType(Battle::MoveType::IgnoreLimitation);
    machine.ActionUpdate(1);
    // Walking left gives 2 * -1 * 1 = -2 a step: halved to -1 in the first, whole in the second
    // where limitations are ignored, -3 together.
    EXPECT_EQ(walker.position, Vector3(-3, 5, 0));
}

class TwoStates : public Battle::StateMachine {
  public:
    struct State : Battle::StateAction {
        State(std::string& journal, char name) : journal(journal), name(name) {}
        void Note(char step) { (journal += name) += step; }
        void ResetData(const Params&) override { Note('r'); }
        void Activate() override { Note('a'); }
        void Process(float) override { Note('p'); }
        void End() override { Note('e'); }
        // Belongs to the machine and is destroyed before the states in the base class, so a state
        // must not write to it in a destructor.
        std::string& journal;
        char name;
    };
    // A virtual call in a constructor reaches this class's own version, not one of a further
    // subclass. journal is built by then, so the states can refer to it.
    TwoStates() { StateActionInit(); }
    void StateActionInit() override {
        stateAction[1] = std::make_unique<State>(journal, '1');
        stateAction[2] = std::make_unique<State>(journal, '2');
    }
    using StateMachine::UpdateState;
    std::string journal;
};

TEST(StateMachine, ActivatesAStateAtItsFirstUpdate) {
    TwoStates machine;
    machine.Update(1);
    machine.UpdateState(1, {});
    machine.Update(1);
    machine.Update(1);
    machine.UpdateState(3, {});
    machine.UpdateState(2, {});
    // State 2 was never updated and so never activated; leaving it writes no e.
    machine.UpdateState(1, {});
    EXPECT_EQ(machine.journal, "1r1a1p1p1e2r1r");
}

TEST_F(MirelTest, TheCameraGetsBarsOnUnusualScreens) {
    auto* camera = object->Add<Camera>();
    auto* resolution = object->Add<Tools::AdaptiveResolution3D>();
    resolution->minAspect = 1.5f;
    resolution->maxAspect = 2;
    resolution->Fit({1024, 768});
    // 1024 / 768 = 1.333 is below 1.5, so each bar takes (1 - 1.333 / 1.5) / 2 = 0.0556 of the
    // height.
    EXPECT_NEAR(camera->viewportMin.y, 0.0556f, 1e-4f);
    resolution->Fit({2400, 1080});
    // 2400 / 1080 = 2.222 is above 2, so each bar takes (1 - 2 / 2.222) / 2 = 0.05 of the width,
    // and the earlier bar in y is gone.
    EXPECT_NEAR(camera->viewportMax.x, 0.95f, 1e-4f);
    EXPECT_EQ(camera->viewportMin.y, 0);
}

TEST_F(MirelTest, SmallTools) {
    std::vector<Vector3> points{{0, 100, 0},   {0, 100, 0},   {50, 150, 0},  {100, 200, 0},
                                {150, 250, 0}, {200, 300, 0}, {250, 350, 0}, {250, 350, 0}};
    auto curve = CatmullRomSpline::Generate(points, 100);
    // Eight points make five parts of 100 points each, and the end point is added. The doubled
    // first and last points let the curve reach both ends.
    ASSERT_EQ(curve.size(), 501u);
    // Half way in the first part, t = 0.5: x = 0 + 12.5 + 12.5 - 3.125 = 21.875.
    EXPECT_EQ(curve[50], Vector3(21.875f, 121.875f, 0));

    bool isReady = false;
    Tools::TrigerInUpdate trigger([&] { return isReady; }, [this] { journal += 't'; });
    EXPECT_FALSE(trigger.Update());
    isReady = true;
    EXPECT_TRUE(trigger.Update());
    // Stays true once fired, but the action doesn't run again: journal holds a single t.
    EXPECT_TRUE(trigger.Update());
    EXPECT_EQ(journal, "t");

    auto* keeper = object->Add<Tools::RotationKeeper>();
    keeper->ChangeKeepMode(Tools::RotationKeeper::KeepType::FixedAxis, {1, 0, 0});
    Steps(1);
    EXPECT_NEAR(glm::distance(object->Rotation() * Vector3(0, 1, 0), Vector3(1, 0, 0)), 0, 1e-5f);
}

}  // namespace
}  // namespace lordward::Mirel
