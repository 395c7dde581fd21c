/*
 * Checks the lists against a small scene: a window of 300 by 500 with cells of 100 by 100. The
 * fixture's callback writes an entry's index into the cell's tag and into a record, so a test can
 * compare what is visible, in order, with what has been filled. Scrolling and building are
 * followed by a short run of the engine where the result needs it. The other tests cover a wrapped
 * grid, a lazy list, the entrance movement, the pool and the reset of used cells.
 */
#include <set>

#include "engine/stage/box_collider.h"
#include "ui/interface_test.h"
#include "ui/lists/cells.h"
#include "ui/lists/grid_cells.h"
#include "ui/lists/object_pool.h"
#include "ui/lists/ui_endless_list.h"
#include "ui/lists/ui_list_item_anim.h"
#include "unused/ui_infinite_scroller.h"

namespace lordward {
namespace {

// The members are initialised in the order of their declaration, and later ones use earlier ones:
// the cell is made beside the view, so the view must come first.
struct EndlessListsTest : InterfaceTest {
    SceneObject* view = SceneObject::Create("view", Open("panel")->Owner());
    Panel* window = view->Add<Panel>();
    ScrollView* scroll = view->Add<ScrollView>();
    SceneObject* content = SceneObject::Create("content", view);
    Grid* grid = content->Add<Grid>();
    SceneObject* cell = MakeCell();
    std::vector<int> filled;
    int cellsInLine = 1;

    EndlessListsTest() {
        window->SetClips(true);
        window->SetClipRegion({0, 0}, {300, 500});
    }

    SceneObject* MakeCell() const {
        SceneObject* made = SceneObject::Create("cell", view->Parent());
        made->Add<Widget>()->SetSize({100, 100});
        made->SetActive(false);
        return made;
    }

    // Seven live cells; the window shows five.
    UIEndlessList* MakeList(int count) {
        // The wrapping component has to be there before Init, which looks it up on the container.
        // The settings of the list are read by Init too, so a test changes cellsInLine or the
        // direction before it calls this.
        content->Add<UIWrapContentEx>();
        auto* list = view->Add<UIEndlessList>();
        list->buildCount = 7;
        list->cellsInLine = cellsInLine;
        list->scrollView = scroll;
        list->containerObj = content;
        list->Init(Bind<&EndlessListsTest::Fill>(this), count, cell);
        Run(0.1f);
        return list;
    }
    void Fill(SceneObject* item, int index) {
        filled.push_back(index);
        item->SetTag(std::to_string(index));
    }

    // The entries in the window from its start, as their cells were filled.
    std::vector<int> Shown() const {
        std::map<float, int> shown;
        for (const SceneObject* item : content->Children()) {
            float y = item->Position().y;
            // Half the window is 250, so five cells at rest have their middles at 200, 100, 0,
            // -100 and -200 and pass; the next ones at 300 don't. The negated key sorts the map
            // from the top down.
            if (item->IsActive() && std::abs(y - view->Parent()->Position().y) < 249)
                shown[-y] = std::stoi(item->Tag());
        }
        std::vector<int> indices;
        for (auto [y, index] : shown) indices.push_back(index);
        return indices;
    }
    void ScrollBy(float way) {
        scroll->MoveBy({0, way});
        Run(0.02f);
    }
};

TEST_F(EndlessListsTest, AShortListHasACellForEachEntry) {
    // Five lines aren't more than the seven of buildCount, so the list is a plain grid, and each
    // entry is filled once.
    UIEndlessList* list = MakeList(5);
    EXPECT_TRUE(list->IsGrid());
    EXPECT_EQ(filled, (std::vector{0, 1, 2, 3, 4}));
    EXPECT_EQ(Shown(), (std::vector{0, 1, 2, 3, 4}));
}

TEST_F(EndlessListsTest, ALongListShowsEveryEntryWithAFewCells) {
    MakeList(10000);
    EXPECT_EQ(content->Children().size(), 7);
    std::set<int> seen;
    for (int i = 0; i < 40; ++i) {
        for (int index : Shown()) seen.insert(index);
        // A step of 70 is shorter than a cell, so no entry can pass the window between two looks.
        ScrollBy(70);
    }
    // The indices begin at 0, so the set is as large as its greatest index plus one only if it has
    // no gap.
    EXPECT_EQ(seen.size(), static_cast<std::size_t>(*seen.rbegin()) + 1) << "none was left out";
    ScrollBy(300000);
    // 40 steps of 70 are 2800, and with 300000 the window stands at 302800, which is 3028 cells of
    // 100.
    EXPECT_EQ(Shown().front(), 3028);
    scroll->StartDrag();
    // The whole list is 1000000 long, so this drag goes far past its end.
    scroll->Drag({0, 2'000'000});
    scroll->FinishDrag();
    Run(4);
    EXPECT_EQ(Shown(), (std::vector{9995, 9996, 9997, 9998, 9999})) << "it springs back to its end";
    EXPECT_EQ(*std::max_element(filled.begin(), filled.end()), 9999);
}

TEST_F(EndlessListsTest, ALongListCanBeFilledBeforeItIsShown) {
    // Components on a hidden object haven't started yet, so the list has to connect the wrapping
    // to its grid by itself.
    view->SetActive(false);
    MakeList(100);
    view->SetActive(true);
    Run(0.1f);
    EXPECT_EQ(Shown(), (std::vector{0, 1, 2, 3, 4}));
}

TEST_F(EndlessListsTest, AnotherCountKeepsThePlaceWhereItCan) {
    UIEndlessList* list = MakeList(100);
    ScrollBy(2000);
    // Both counts need more than seven lines, so the cells are kept and only the range of indices
    // grows. The window stays at 2000, which is entry 20.
    list->UpdateCount(120);
    EXPECT_EQ(Shown(), (std::vector{20, 21, 22, 23, 24}));
    filled.clear();
    // Entry 20 is gone now, so the window is pulled back to the last five of the twelve entries.
    list->UpdateCount(12);
    list->UpdateItem();
    Run(0.1f);
    EXPECT_EQ(Shown(), (std::vector{7, 8, 9, 10, 11}));
    EXPECT_LT(*std::max_element(filled.begin(), filled.end()), 12);
    // Six lines fit into a grid, so the wrapped cells give way to one. Reposition with 50 entries
    // then builds wrapped cells again, from the start.
    list->UpdateCount(6);
    EXPECT_TRUE(list->IsGrid());
    list->Reposition(50);
    EXPECT_FALSE(list->IsGrid());
    EXPECT_EQ(Shown().front(), 0);
}

TEST_F(EndlessListsTest, EntriesThatChangeAreShownWhereTheListStands) {
    UIEndlessList* list = MakeList(7);
    // Seven cells are 700 long and the window 500, so 200 is the very end of the list.
    ScrollBy(200);
    // Eight entries exceed buildCount and seven don't, so the list turns from a grid to wrapped
    // cells and back. The place must outlast both rebuilds.
    for (int count : {7, 8, 7}) {
        list->Show(Bind<&EndlessListsTest::Fill>(this), count);
        Run(0.1f);
        EXPECT_EQ(Shown(), (std::vector{2, 3, 4, 5, 6})) << count;
    }
    // Six entries are 600 long, so the window can start at 100 at most, which is entry 1.
    list->Show(Bind<&EndlessListsTest::Fill>(this), 6);
    Run(0.1f);
    EXPECT_EQ(Shown(), (std::vector{1, 2, 3, 4, 5}));
    list->Show(Bind<&EndlessListsTest::Fill>(this), 2);
    Run(0.1f);
    EXPECT_EQ(Shown(), (std::vector{0, 1}));
}

TEST_F(EndlessListsTest, AMarkOnTheFirstCellIsShownWhole) {
    const auto fill = [](SceneObject* item, int index) {
        // The mark makes the first cell 20 higher than its line, so it reaches 10 beyond the line
        // at the top.
        item->Get<Widget>()->SetSize({100, index == 0 ? 120.0f : 100.0f});
    };
    UIEndlessList* list = MakeList(7);
    // 7 and 6 entries make a grid, 20 and 21 wrapped cells. Init puts each list at its start with
    // plain cells, so it is Show that has to make room for the larger one.
    for (int count : {7, 6, 20, 21}) {
        list->Init(Bind<&EndlessListsTest::Fill>(this), count);
        list->Show(fill, count);
        EXPECT_FLOAT_EQ(scroll->Bounds().max.y, window->Window().max.y) << count;
    }
    ScrollBy(200);
    list->Show(fill, 21);
    EXPECT_EQ(Shown(), (std::vector{2, 3, 4, 5, 6})) << "it stays where the player has scrolled to";
}

TEST_F(EndlessListsTest, AListThatWasEmptyBeginsAtItsStart) {
    // The container begins out of place, which must not count as a place to be kept.
    content->SetLocalPosition({0, 400, 0});
    UIEndlessList* list = MakeList(0);
    // Each step from no entries to some must build from the start, both as a grid of 7 and as 20
    // wrapped ones.
    for (int count : {7, 0, 20}) {
        list->Show(Bind<&EndlessListsTest::Fill>(this), count);
        Run(0.1f);
        if (count > 0) EXPECT_EQ(Shown(), (std::vector{0, 1, 2, 3, 4})) << count;
    }
}

TEST_F(EndlessListsTest, AnEntryComesIntoView) {
    UIEndlessList* list = MakeList(10000);
    list->RepositionNow(7);
    EXPECT_EQ(Shown().front(), 0) << "the first ones are there already";
    // The targets lie in the middle, at the very end and, after that, far back near the start.
    for (int target : {5000, 9999, 8}) {
        list->RepositionNow(target);
        Run(0.1f);
        std::vector<int> shown = Shown();
        EXPECT_EQ(std::count(shown.begin(), shown.end(), target), 1) << target;
    }
    // The target is limited to the last line, 9999.
    list->RepositionNow(10003);
    Run(0.1f);
    EXPECT_EQ(Shown(), (std::vector{9995, 9996, 9997, 9998, 9999})) << "nothing lies behind the last";
}

TEST_F(EndlessListsTest, AListRunsToTheRightAsWell) {
    // The direction is read when the list is built, so it must be set before MakeList.
    scroll->movement = Movement::Horizontal;
    UIEndlessList* list = MakeList(1000);
    auto first = [&] { return scroll->GetPanel()->ClipOffset().x / 100; };
    float start = first();
    scroll->MoveBy({-40000, 0});
    Run(0.1f);
    // 40000 is 400 cells of 100. Content that moves to the left takes the window to the right.
    EXPECT_FLOAT_EQ(first(), start + 400);
    std::set<int> live;
    for (const SceneObject* item : content->Children()) live.insert(std::stoi(item->Tag()));
    EXPECT_TRUE(live.contains(401) && live.size() == 7);
    list->RepositionNow(999);
    EXPECT_EQ(*std::max_element(filled.begin(), filled.end()), 999);
}

TEST_F(EndlessListsTest, LinesHoldSeveralCells) {
    cellsInLine = 4;
    UIEndlessList* list = MakeList(10);
    // Ten entries in lines of four make three lines, of which the last holds 8, 9 and two hidden
    // cells.
    EXPECT_EQ(filled, (std::vector{0, 1, 2, 3, 4, 5, 6, 7, 8, 9}));
    ASSERT_EQ(content->Children().size(), 3);
    const auto& last = content->Children()[2]->Children();
    EXPECT_EQ(last[1]->Tag(), "9");
    EXPECT_FALSE(last[2]->IsActive());
    // The first and the fourth cell of a line are three steps of 100 apart.
    EXPECT_EQ(last[3]->Position().x - last[0]->Position().x, 300);

    list->UpdateCount(400);
    EXPECT_EQ(content->Children().size(), 7);
    list->RepositionNow(399);
    Run(0.1f);
    EXPECT_EQ(*std::max_element(filled.begin(), filled.end()), 399);
}

TEST_F(EndlessListsTest, AWrappedGridNumbersItsCellsLineByLine) {
    grid->maxPerLine = 3;
    auto* wrap = content->Add<UIWrapContentEx>();
    // A least index of -19 leaves room for 20 entries, one fewer than there are cells. The 21st
    // cell must not be filled.
    wrap->minIndex = 1 - 20;
    wrap->onInitializeItem = [&](SceneObject*, int, int index) { filled.push_back(index); };
    for (int i = 0; i < 21; ++i) cell->Copy(content)->SetActive(true);
    Run(0.1f);
    const SceneObject* last = wrap->GetItemObj("11");
    // 11 is 3 * 3 + 2: the third column of the fourth line, so 200 to the right and 300 down.
    EXPECT_EQ(last->LocalPosition(), Vector3(200, -300, 0));
    EXPECT_EQ(*std::max_element(filled.begin(), filled.end()), 19) << "the last line isn't full";
}

TEST_F(EndlessListsTest, ALazyListMakesAndEndsItsCells) {
    cell->Add<UIInfiniteItem>();
    auto* list = SceneObject::Create("lazy", view)->Add<UIInfiniteScroller>();
    std::set<int> live;
    list->panel = view;
    list->itemPrefab = cell;
    list->cellWidth = 100;
    list->total = 50;
    list->onAddItemEventHandler = [&](SceneObject*, int index) { live.insert(index); };
    list->onDragDelItemEventHandler = [&](SceneObject*, int index) { live.erase(index); };
    list->Reposition();
    Run(0.1f);
    EXPECT_EQ(live, (std::set{0, 1, 2, 49}));
    // 1000 is ten cells, so the live ones move on to 9 to 12, while 0 and 49, the two ends, are
    // live at both places.
    view->SetLocalPosition({-1000, 0, 0});
    Run(0.1f);
    EXPECT_EQ(live, (std::set{0, 9, 10, 11, 12, 49}));
    list->Clear();
    EXPECT_TRUE(list->Owner()->Children().empty());
}

TEST_F(EndlessListsTest, CellsSlideInOneAfterTheOther) {
    grid->maxPerLine = 1;
    for (int i = 0; i < 3; ++i) cell->Copy(content)->SetActive(true);
    auto* entrance = content->Add<UIListItemAnim>();
    int finished = 0;
    entrance->SetFinishDel([&] { ++finished; });
    Run(0.1f);
    // After a tenth of a second, the third cell is still far to the right, and the first is ahead
    // of the second.
    EXPECT_GT(content->Children()[2]->LocalPosition().x, 250);
    EXPECT_LT(content->Children()[0]->LocalPosition().x, content->Children()[1]->LocalPosition().x);
    // The movement begins again before it has ended, and its end must still be reported only once.
    entrance->Replay();
    Run(1);
    EXPECT_EQ(finished, 1);
    EXPECT_EQ(content->Children()[1]->LocalPosition(), Vector3(0, -100, 0));
}

TEST_F(EndlessListsTest, ACellGoesToTheTopUnlessTheEndComesFirst) {
    grid->maxPerLine = 1;
    const auto cells = ShowCells(*grid, *cell, 10);
    // ShowCells leaves the filling to its caller, and Shown reads the tags, so they are written
    // here.
    for (std::size_t i = 0; i < cells.size(); ++i) cells[i]->SetTag(std::to_string(i));
    ScrollToCell(*grid, 3);
    EXPECT_EQ(Shown(), (std::vector{3, 4, 5, 6, 7}));
    ScrollToCell(*grid, 8);
    EXPECT_EQ(Shown(), (std::vector{5, 6, 7, 8, 9}));
}

TEST_F(EndlessListsTest, APoolHandsOutTheOldestFreeCell) {
    // The cast picks the overload for objects, as a bare nullptr would fit both.
    EXPECT_EQ(ObjectPool::Create(static_cast<SceneObject*>(nullptr)), nullptr);
    auto pool = ObjectPool::Create(cell);
    SceneObject *a = pool->GetItem(content), *b = pool->GetItem(content, false);
    EXPECT_TRUE(a->IsActive());
    EXPECT_FALSE(b->IsActiveSelf());
    EXPECT_FALSE(cell->IsActiveSelf());
    pool->RecycleItems();
    // The cell is free already, so this must not put it into the queue a second time.
    pool->RecycleItem(a);
    EXPECT_FALSE(a->IsActive());
    EXPECT_EQ(pool->ActiveCount(), 0);
    EXPECT_EQ(pool->GetItem(content), a);
    // The queue still holds the destroyed cell, which the pool has to pass over. The two in use
    // are then the first cell and a new one.
    b->DestroyNow();
    EXPECT_NE(pool->GetItem(content), nullptr) << "a cell that has ended is replaced";
    EXPECT_EQ(pool->ActiveCount(), 2);
}

TEST_F(EndlessListsTest, APoolsCellsStandInTheOrderOfTheirUse) {
    auto pool = ObjectPool::Create(cell);
    // The second round leaves the third cell at the front of the queue, so the last round hands
    // out the third, the first and the second. Their order in the tree must follow.
    for (int count : {3, 2, 3}) {
        pool->RecycleItems();
        std::vector<SceneObject*> used, shown;
        for (int i = 0; i < count; ++i) used.push_back(pool->GetItem(content));
        std::ranges::copy_if(content->Children(), std::back_inserter(shown), &SceneObject::IsActiveSelf);
        EXPECT_EQ(shown, used) << count;
    }
}

// However a used cell is handed out, a filling that says nothing about a part leaves it as the template has
// it.
TEST_F(EndlessListsTest, AUsedCellStartsFresh) {
    auto* label = SceneObject::Create("price", cell)->Add<Label>();
    label->SetText("Free");
    auto* icon = SceneObject::Create("icon", cell)->Add<Sprite>();
    icon->SetSprite("gift");
    SceneObject* button = SceneObject::Create("button", cell);
    button->Add<Sprite>();
    button->Add<Button>();
    FitCollider(button);
    SceneObject::Create("sold", cell)->SetActive(false);

    // Changes each kind of part that a filling may touch. Switching the button off is checked
    // below through its look and its collider as well.
    const auto use = [](const SceneObject* used) {
        used->Child("price")->Get<Label>()->SetText("Buy");
        used->Child("price")->Get<Label>()->SetColor(kBlack);
        used->Child("icon")->Get<Sprite>()->SetSprite("gold");
        used->Child("button")->Get<Button>()->SetUsable(false);
        used->Child("sold")->SetActive(true);
    };
    const auto expectFresh = [](const SceneObject* used, const char* who) {
        SCOPED_TRACE(who);
        EXPECT_EQ(used->Child("price")->Get<Label>()->Text(), "Free");
        EXPECT_EQ(used->Child("price")->Get<Label>()->GetColor(), kWhite);
        EXPECT_EQ(used->Child("icon")->Get<Sprite>()->SpriteName(), "gift");
        EXPECT_TRUE(used->Child("button")->Get<Button>()->IsUsable());
        EXPECT_EQ(used->Child("button")->Get<Sprite>()->GetLook(), Look::Normal);
        EXPECT_TRUE(used->Child("button")->Get<BoxCollider>()->IsEnabled());
        EXPECT_FALSE(used->Child("sold")->IsActiveSelf());
    };

    auto pool = ObjectPool::Create(cell);
    use(pool->GetItem(view));
    pool->RecycleItems();
    expectFresh(pool->GetItem(view), "a pool");

    SceneObject* row = SceneObject::Create("row", view);
    const Ref<Widget> original = cell->Get<Widget>();
    ShowCells(Ref<SceneObject>(row), original, std::vector{1}, [&](Widget& used, int) { use(used.Owner()); });
    // This filling does nothing, so whatever the cell shows now comes from the reset.
    ShowCells(Ref<SceneObject>(row), original, std::vector{1}, [](Widget&, int) {});
    expectFresh(row->Children()[0], "cells below a parent");

    Grid& line = *SceneObject::Create("line", view)->Add<Grid>();
    use(ShowCells(line, *cell, 1)[0]);
    expectFresh(ShowCells(line, *cell, 1)[0], "cells of a grid");

    UIEndlessList* list = MakeList(3);
    for (SceneObject* used : content->Children()) use(used);
    // The same cells are filled again, and the fixture's callback writes only the tag.
    list->UpdateItem();
    expectFresh(content->Children()[2], "a long list");
}

}  // namespace
}  // namespace lordward
