/*
 * Keeps a small set of live cells under the scroll window by moving those that fall behind to the
 * other side and filling them for their new place. A cell's index isn't stored but read from its
 * position, so a cell has to be moved before UpdateItem fills it. The range from minIndex to
 * maxIndex bounds where cells may go, and equal values mean no bounds. A clip movement of the
 * panel sets off the passes, after a layout has put the cells in their first places.
 */
#include "ui/lists/ui_wrap_content_ex.h"

#include <algorithm>
#include <cmath>

#include "engine/core/scene_object.h"
#include "engine/ui/panel.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/touch.h"
#include "engine/ui/widget_tween.h"

namespace lordward {

REGISTER_COMPONENT(UIWrapContentEx);

void UIWrapContentEx::OnCreate() {
    if (!grid) grid = Owner()->Get<Grid>();
}

void UIWrapContentEx::OnStart() {
    if (!IsIntact()) {
        WrapContainer::OnStart();
        return;
    }
    // A list that was filled before its first frame is laid out already.
    mFirstTime = false;
    // With mFirstTime off, this pass fills only the cells that have to jump; the others keep what
    // they show.
    WrapContent();
    if (mPanel) mPanel->onClipMoved.Add(Bind<&UIWrapContentEx::OnMove>(this));
}

int UIWrapContentEx::PerLine() const { return std::max(grid->maxPerLine, 1); }

// Jumps and range checks use this step, while layout and RealIndex use itemSize. Both must agree
// along the scroll axis, or cells get the wrong indices.
float UIWrapContentEx::Step() const { return mHorizontal ? grid->cellWidth : grid->cellHeight; }

// How far a cell jumps when it leaves the window: by the length of all live lines.
float UIWrapContentEx::RoundTrip() const {
    // 12 cells at 3 a line and a step of 100 make a trip of 400. At least one line counts, since
    // WrapContent divides by the result.
    int lines = static_cast<int>(mChildren.size()) / PerLine();
    return Step() * static_cast<float>(std::max(lines, 1));
}

// Lines lie downwards at negative y, so a vertical list has negative indices here: at -400 with a
// step of 100 and 3 cells a line, the line begins at -12 and needs a minIndex of -12 or less.
bool UIWrapContentEx::HasLineAt(float position) const {
    if (minIndex == maxIndex) return true;
    int first = static_cast<int>(std::lround(position / Step())) * PerLine();
    return minIndex <= first && first <= maxIndex;
}

// With 3 cells a line and an itemSize of 100, a cell at (200, -400) has the index 3 * 4 + 2 = 14.
// In a horizontal list y is 0, so x alone counts.
int UIWrapContentEx::RealIndex(const SceneObject* item) const {
    auto cells = [&](float way) {
        return std::abs(static_cast<int>(std::lround(way / static_cast<float>(itemSize))));
    };
    Vector3 at = item->LocalPosition();
    return grid->maxPerLine * cells(at.y) + cells(at.x);
}

// The last line may have room for more cells than there are entries left.
bool UIWrapContentEx::IsPastEnd(int realIndex) const {
    return minIndex != maxIndex && realIndex > std::max(-minIndex, maxIndex);
}

bool UIWrapContentEx::IsIntact() const {
    return !mChildren.empty() && std::all_of(mChildren.begin(), mChildren.end(),
                                             [](const auto& child) { return child != nullptr; });
}

void UIWrapContentEx::SortBasedOnScrollMovement() {
    if (!CacheScrollView()) return;
    CollectChildren();
    ResetChildPositions();
}

void UIWrapContentEx::ResetChildPositions() {
    for (std::size_t i = 0; i < mChildren.size(); ++i) {
        int place = static_cast<int>(i);
        int column = mHorizontal ? place : place % PerLine();
        int row = mHorizontal ? 0 : place / PerLine();
        // The position comes first because UpdateItem derives the index from it. Cell 7 at 3 a
        // line goes to column 1, row 2.
        mChildren[i]->SetLocalPosition({column * itemSize, -row * itemSize, 0});
        UpdateItem(mChildren[i].Get(), place);
    }
}

void UIWrapContentEx::UpdateItem(SceneObject* item, int index) {
    if (!onInitializeItem) return;
    int realIndex = RealIndex(item);
    item->SetName(std::to_string(realIndex));
    bool isPastEnd = IsPastEnd(realIndex);
    // With culling on, WrapContent decides which cells are shown. Without it, a cell hidden past
    // the end must be switched on here when it returns.
    if (isPastEnd || !cullContent) item->SetActive(!isPastEnd);
    if (!isPastEnd) onInitializeItem(item, index, realIndex);
}

void UIWrapContentEx::WrapContent() {
    if (!mPanel || !mScroll || mChildren.empty()) return;
    float jump = RoundTrip();
    auto corners = mPanel->WorldCorners();
    Vector3 lowCorner = Owner()->ToLocal(corners[0]), highCorner = Owner()->ToLocal(corners[2]);
    float low = OnAxis(lowCorner), high = OnAxis(highCorner), middle = (low + high) / 2;
    allWithinRange = true;
    for (std::size_t i = 0; i < mChildren.size(); ++i) {
        SceneObject* cell = mChildren[i].Get();
        if (!cell) continue;
        Vector3 position = cell->LocalPosition();
        float distance = OnAxis(position) - middle;
        // When the window has moved far, a cell jumps several times.
        auto jumps = static_cast<int>(std::ceil(std::max(std::abs(distance) / jump - 0.5f, 0.0f)));
        float way = distance < 0 ? jump : -jump;
        // Near an end of the list the full way may lead to a line that doesn't exist, so the cell
        // takes the longest way that ends on a real one, or stays.
        while (jumps > 0 && !HasLineAt(OnAxis(position) + way * static_cast<float>(jumps))) {
            --jumps;
            allWithinRange = false;
        }
        if (jumps > 0) {
            const float path = way * static_cast<float>(jumps);
            OnAxis(position) += path;
            cell->SetLocalPosition(position);
            // A cell that is still sliding in goes on sliding at its new place.
            if (auto* entrance = cell->Get<TweenPosition>()) {
                OnAxis(entrance->from) += path;
                OnAxis(entrance->to) += path;
            }
        }
        if (jumps > 0 || mFirstTime) UpdateItem(cell, static_cast<int>(i));
        // The pressed cell is left as it is, so that a touch doesn't lose its cell in the middle
        // of a drag. The others get a margin of one step on both sides, which keeps partly visible
        // cells on.
        if (cullContent && cell != Touch::Pressed()) {
            float at = OnAxis(position);
            cell->SetActive(low - Step() < at && at < high + Step() && !IsPastEnd(RealIndex(cell)));
        }
    }
    mScroll->restrictWithinPanel = !allWithinRange;
    mScroll->InvalidateBounds();
}

void UIWrapContentEx::PullBackToEnd() {
    // Moves towards the start, which is up in a vertical list and left in a horizontal one. The
    // range must span at least as many lines as are live, so that a whole trip can't leap over it.
    // All cells must still exist.
    float way = mHorizontal ? -RoundTrip() : RoundTrip();
    for (std::size_t i = 0; i < mChildren.size(); ++i) {
        SceneObject* cell = mChildren[i].Get();
        Vector3 position = cell->LocalPosition();
        if (HasLineAt(OnAxis(position))) continue;
        while (!HasLineAt(OnAxis(position))) OnAxis(position) += way;
        cell->SetLocalPosition(position);
        UpdateItem(cell, static_cast<int>(i));
    }
    // The window may still stand past the new end. It is brought back first, so that the last pass
    // wraps the cells around its final place.
    mScroll->StopMoving();
    mScroll->RestrictWithinBounds(true);
    WrapContent();
}

SceneObject* UIWrapContentEx::GetItemObj(std::string_view sort) const {
    return grid && !sort.empty() ? grid->Owner()->Child(sort) : nullptr;
}

int UIWrapContentEx::GetItemIndex(std::string_view sort) const {
    std::vector<SceneObject*> cells = GetList();
    auto found = std::find_if(cells.begin(), cells.end(), [&](auto* cell) { return cell->Name() == sort; });
    return found == cells.end() ? -1 : static_cast<int>(found - cells.begin());
}

std::vector<SceneObject*> UIWrapContentEx::GetList() const {
    return grid ? grid->ChildList() : std::vector<SceneObject*>();
}

}  // namespace lordward
