// Scroll views, recycled lists, grids, tables and anchors.
#include <gtest/gtest.h>

#include <set>

#include "engine/core/loop.h"
#include "engine/ui/anchor.h"
#include "engine/ui/center_on_child.h"
#include "engine/ui/interface.h"
#include "engine/ui/widgets.h"
#include "engine/ui/wrap_container.h"

namespace lordward {
namespace {

// The panel clips to a window 100 wide and 300 high, from y = -150 to 150, and the children go
// below a separate content object. The members keep this order because the later ones are made
// from the view.
struct ListsTest : ::testing::Test {
    SceneObject* view = SceneObject::Create("view");
    Panel* panel = view->Add<Panel>();
    ScrollView* scroll = view->Add<ScrollView>();
    SceneObject* content = SceneObject::Create("content", view);

    ListsTest() {
        panel->SetClips(true);
        panel->SetClipRegion({0, 0}, {100, 300});
    }
    ~ListsTest() override { Loop::Reset(); }

    SceneObject* AddChild(const std::string& name, Vector2 size = {100, 100}) const {
        SceneObject* child = SceneObject::Create(name, content);
        child->Add<Widget>()->SetSize(size);
        return child;
    }
    // Each step is a frame of 0.02 s, so 50 steps give springs and timers one second.
    static void Steps(int count) {
        for (int i = 0; i < count; ++i) Loop::Step(0.02f);
    }
    static Vector2 At(const SceneObject* object) { return Vector2(object->LocalPosition()); }
};

// The names sort by the value of their numbers, 1, 10, 100, and the hidden cell_9 takes no place,
// so cell_100 begins the second row.
TEST_F(ListsTest, AGridSkipsHiddenChildrenAndSortsNumbersInNames) {
    for (const char* name : {"cell_10", "cell_9", "cell_100", "cell_1"}) AddChild(name);
    content->Child("cell_9")->SetActive(false);
    auto* grid = content->Add<Grid>();
    grid->maxPerLine = 2;
    grid->cellHeight = 50;
    grid->sorting = Sorting::ByName;
    grid->Reposition();
    EXPECT_EQ(At(content->Child("cell_1")), Vector2(0, 0));
    EXPECT_EQ(At(content->Child("cell_10")), Vector2(100, 0));
    EXPECT_EQ(At(content->Child("cell_100")), Vector2(0, -50));
    // The places span 100 × 50 units, from (0, 0) to (100, -50); centring shifts every cell by
    // half of that, (-50, 25).
    grid->pivot = Pivot::Center;
    grid->Reposition();
    EXPECT_EQ(At(content->Child("cell_1")), Vector2(-50, 25));
}

TEST_F(ListsTest, ATableGivesEachRowTheHeightOfItsHighestChild) {
    AddChild("a", {40, 20});
    AddChild("b", {40, 60});
    AddChild("c", {80, 20});
    auto* table = content->Add<Table>();
    table->columns = 2;
    table->padding = {5, 5};
    table->Reposition();
    // Padding counts on both sides of a child: the columns are 80 + 10 and 40 + 10 wide, the rows
    // 60 + 10 and 20 + 10 high.
    EXPECT_EQ(table->Size(), Vector2(90 + 50, 70 + 30));
    // Children keep to the upper left of their cells: the middle of "a" is at 5 + 40 / 2 = 25 and
    // -(5 + 20 / 2) = -15.
    EXPECT_EQ(At(content->Child("a")), Vector2(25, -15));
    EXPECT_EQ(At(content->Child("b")), Vector2(90 + 25, -35));
    EXPECT_EQ(At(content->Child("c")), Vector2(45, -70 - 15));
}

TEST_F(ListsTest, AViewMovesItsContentUnderAFixedWindowAndComesBackToItsEnds) {
    for (int i = 0; i < 10; ++i) AddChild(std::to_string(i));
    content->Add<Grid>()->maxPerLine = 1;
    // Nothing calls Reposition here, so this frame has to place the cells before the view is reset
    // to them.
    Steps(1);
    scroll->ResetPosition();
    // The first cell reaches up to 50 and the window to 150, so the view rises by 100 while the
    // clip offset takes -100.
    EXPECT_EQ(view->LocalPosition().y, 100) << "the first cell touches the upper edge";
    EXPECT_EQ(view->LocalPosition().y + panel->ClipOffset().y, 0);
    scroll->SetDragAmount(0, 1);
    // Ten cells are 1000 high and the window shows 300 of them, which leaves 700 to scroll.
    EXPECT_EQ(view->LocalPosition().y, 100 + 700);
    EXPECT_EQ(scroll->DragAmount().y, 1);

    scroll->StartDrag();
    scroll->Drag({50, 200});
    EXPECT_GT(view->LocalPosition().y, 800);
    EXPECT_EQ(view->LocalPosition().x, 0);
    scroll->FinishDrag();
    // With false the view returns over the following frames; with true, as for the long list
    // below, it is back at once.
    scroll->RestrictWithinBounds(false);
    Steps(100);
    EXPECT_FLOAT_EQ(view->LocalPosition().y, 800);

    bool arrived = false;
    scroll->SpringTo({0, 300}, 20, [&] { arrived = true; });
    Steps(50);
    EXPECT_TRUE(arrived);
    EXPECT_EQ(panel->ClipOffset().y, -300);
}

TEST_F(ListsTest, AListThatHasBecomeShorterStaysInSight) {
    auto* grid = content->Add<Grid>();
    grid->maxPerLine = 1;
    for (int i = 0; i < 10; ++i) AddChild(std::to_string(i));
    Steps(1);
    // Five cells leave 500 - 300 = 200 to scroll, so the view ends at 300. Two cells don't fill
    // the window, so it goes back to its start at 100.
    for (const int left : {5, 2}) {
        scroll->SetDragAmount(0, 1);
        const auto shorten = [&] {
            for (int i = left; i < 10; ++i) content->Child(std::to_string(i))->SetActive(false);
            grid->Reposition();
        };
        // The cells vanish inside the frame, not before it. The function holds "left" by
        // reference, so it has to run before this round ends.
        scroll->CallLater(shorten, 0);
        Steps(1);  // the frame in which it becomes shorter shows it in its new place
        EXPECT_EQ(view->LocalPosition().y, 100 + std::max(0, left - 3) * 100) << left;
    }
}

TEST_F(ListsTest, CellsThatPopUpOrAreTappedDontHoldTheList) {
    auto* grid = content->Add<Grid>();
    grid->maxPerLine = 1;
    // The first cell now touches the window's upper edge with the view at 0, and four cells leave
    // 400 - 300 = 100 to scroll.
    content->SetLocalPosition({0, 100, 0});
    // At scale 0 the cells cover no area; the second turn of the wheel must reckon with their full
    // size.
    for (int i = 0; i < 4; ++i) AddChild(std::to_string(i))->SetLocalScale({0, 0, 1});
    Steps(2);
    scroll->Wheel(-1);
    for (SceneObject* cell : content->Children()) cell->SetLocalScale({1, 1, 1});
    scroll->Wheel(-1);
    Steps(200);
    EXPECT_NEAR(view->LocalPosition().y, 100, 1) << "the wheel reaches the last cell";
    // The cell draws back by 3 units on each side, so a view that followed its lower edge would
    // miss the tolerance of 1.
    content->Child("3")->SetLocalScale({0.94f, 0.94f, 1});
    grid->Reposition();
    Steps(1);
    EXPECT_NEAR(view->LocalPosition().y, 100, 1) << "a cell that gives way moves nothing";
}

TEST_F(ListsTest, AListThatNobodyHasScrolledStaysWhereItsTemplateHasPutIt) {
    // The cell reaches from 60 to 160, 10 units above the window.
    AddChild("cell whose empty name reaches over the edge")->SetLocalPosition({0, 110, 0});
    scroll->InvalidateBounds();
    Steps(2);
    EXPECT_EQ(view->LocalPosition().y, 0);
}

TEST_F(ListsTest, AFewCellsStandForALongList) {
    constexpr int count = 10000;
    std::map<SceneObject*, int> filled;
    auto* wrap = content->Add<WrapContainer>();
    wrap->minIndex = 1 - count;
    // Places run down from 0 to -9999, hence the minus. A cell that is used again overwrites its
    // entry, so the map holds its latest place.
    wrap->onInitializeItem = [&](SceneObject* cell, int, int place) { filled[cell] = -place; };
    for (int i = 0; i < 5; ++i) AddChild(std::to_string(i));
    Steps(1);
    scroll->ResetPosition();

    auto shown = [&] {
        std::set<int> places;
        for (auto& [cell, place] : filled) {
            EXPECT_EQ(At(cell), Vector2(0, -place * 100));
            if (cell->IsActive()) places.insert(place);
        }
        return places;
    };
    auto covers = [](const std::set<int>& places, int first, int last) {
        for (int place = first; place <= last; ++place) {
            if (!places.contains(place)) return false;
        }
        return true;
    };
    EXPECT_TRUE(covers(shown(), 0, 2));
    // The view is at 230 and the window covers -80 to -380 of the content: cell 0 ends at -50 and
    // is out, cell 4 begins at -350 and is in.
    scroll->MoveBy({0, 130});
    EXPECT_TRUE(covers(shown(), 1, 4));
    scroll->MoveBy({0, 500000});
    EXPECT_TRUE(covers(shown(), 5001, 5004));
    // More places follow, so the edges of the five cells must not stop the view.
    EXPECT_FALSE(scroll->restrictWithinPanel);
    // This adds up to 999800, where the lower edge of the last cell, -999950, meets that of the
    // window.
    scroll->MoveBy({0, 499570});
    EXPECT_TRUE(covers(shown(), count - 3, count - 1));
    scroll->MoveBy({0, 250});
    EXPECT_TRUE(scroll->restrictWithinPanel) << "the list ends here";
    scroll->RestrictWithinBounds(true);
    EXPECT_EQ(view->LocalPosition().y, 100 + (count - 3) * 100);
}

TEST_F(ListsTest, AViewComesToRestOnAChild) {
    for (int i = 0; i < 6; ++i) AddChild(std::to_string(i));
    content->Add<Grid>()->maxPerLine = 1;
    auto* center = content->Add<CenterOnChild>();
    std::string heard;
    center->onCenter.Add([&](SceneObject* child) { heard += child->Name(); });
    Steps(1);
    center->CenterOn(content->Child("2"));
    Steps(100);
    EXPECT_EQ(view->LocalPosition().y, 200);
    // At 270 the view is 30 away from child 3, centred at 300, and 70 away from child 2.
    scroll->MoveBy({0, 70});
    center->Recenter();
    Steps(100);
    EXPECT_EQ(center->Centered()->Name(), "3");
    scroll->Wheel(-3);
    Steps(100);
    EXPECT_EQ(view->LocalPosition().y, 400) << "the wheel turns one page";
    // Child 0 was centred before the first call to CenterOn, and each later stop is reported once.
    EXPECT_EQ(heard, "0234");
}

TEST_F(ListsTest, APanelCanBeLaidOutBeforeItHasGrownToItsSize) {
    for (int i = 0; i < 10; ++i) AddChild(std::to_string(i));
    // At scale 0 all points below the view fall together in the world, so the expected places can
    // only come from local space.
    view->SetLocalScale(Vector3(0));
    content->Add<Grid>()->maxPerLine = 1;
    SceneObject* ground = AddChild("ground");
    // Outside the content the grid no longer counts it as a cell, and the anchor alone places it.
    ground->SetParent(view);
    ground->Add<Anchor>()->target = content->Child("3");
    Steps(1);
    scroll->ResetPosition();
    EXPECT_EQ(view->LocalPosition().y, 100);
    EXPECT_EQ(At(ground), Vector2(0, -300));
    EXPECT_EQ(ground->Get<Widget>()->Size(), Vector2(100, 100));
}

TEST_F(ListsTest, AnchorsKeepAWidgetAtTheEdgesOfAnother) {
    SceneObject* frame = AddChild("frame", {400, 200});
    frame->SetLocalPosition({100, 0, 0});
    SceneObject* bar = AddChild("bar", {10, 30});
    auto* anchor = bar->Add<Anchor>();
    anchor->target = frame;
    anchor->bottom = 1;
    anchor->Update();
    // The bar takes the frame's width but keeps its own height of 30, with its middle on the
    // frame's upper edge at 200 / 2 = 100.
    EXPECT_EQ(At(bar), Vector2(100, 100));
    EXPECT_EQ(bar->Get<Widget>()->Size(), Vector2(400, 30));
}

}  // namespace
}  // namespace lordward
