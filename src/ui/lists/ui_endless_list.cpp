/*
 * Shows a list of any length with a limited number of items, where an item is one cell or a line
 * of several. Up to buildCount lines, each line has its own item in a plain grid; beyond that,
 * buildCount items are wrapped round and filled for new lines as the window moves. Init stores the
 * callback and builds from the start, Show keeps the place where it can, and both forms fill their
 * cells through FillItem. The template, the container and the scroll view must be set before the
 * first build.
 */
#include "ui/lists/ui_endless_list.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/core/scene_object.h"
#include "engine/ui/panel.h"
#include "ui/lists/fresh_cell.h"

namespace lordward {

REGISTER_COMPONENT(UIEndlessList);

void UIEndlessList::Init(InitItemDelegate onInitItem, int realCount, SceneObject* preBuild) {
    preBuildObj = preBuild;
    Init(std::move(onInitItem), realCount);
}

void UIEndlessList::Init(InitItemDelegate onInitItem, int realCount) {
    onInitItemImpl_ = std::move(onInitItem);
    realCount_ = realCount;
    // The template may stand in the scene itself, so it is hidden, and each copy is switched on
    // when it is made.
    preBuildObj->SetActive(false);
    RepositionNow();
}

void UIEndlessList::Show(InitItemDelegate onInitItem, int realCount) {
    if (!onInitItemImpl_) return Init(std::move(onInitItem), realCount);
    onInitItemImpl_ = std::move(onInitItem);
    scrollView->InvalidateBounds();
    // Asked before the refill, which can change the size of the first cell and with it the answer.
    const bool wasAtStart = scrollView->IsAtStart();
    if (realCount != realCount_) UpdateCount(realCount);
    UpdateItem();
    // The first cell may be larger now, for example by a red dot.
    scrollView->InvalidateBounds();
    if (wasAtStart && !scrollView->IsAtStart()) scrollView->ResetPosition();
}

void UIEndlessList::RepositionNow() {
    PrepareContainers();
    if (LineCount() > buildCount) {
        BuildWrapped();
    } else {
        BuildGrid();
    }
}

void UIEndlessList::PrepareContainers() {
    isHorizontal_ = scrollView->movement == Movement::Horizontal;
    if (!moreContainer) moreContainer = containerObj->Get<UIWrapContentEx>();
    if (!fewContainer) fewContainer = containerObj->Get<Grid>();
    if (!moreContainer->grid) moreContainer->grid = fewContainer;  // a hidden list hasn't started yet
    moreContainer->itemSize = itemSize;
    (isHorizontal_ ? fewContainer->cellWidth : fewContainer->cellHeight) = static_cast<float>(itemSize);
    // A single column is a grid of one cell in each line.
    if (!isHorizontal_ && fewContainer->maxPerLine == 0) {
        fewContainer->maxPerLine = 1;
        fewContainer->arrangement = Arrangement::Horizontal;
    }
    containerObj->DestroyChildren(true);
}

void UIEndlessList::BuildWrapped() {
    isGrid_ = false;
    CreateWrapItems();
    fewContainer->SetEnabled(false);
    moreContainer->SetEnabled(true);
    // CreateWrapItems fills nothing. The items get their entries through this callback, so it must
    // be set before the layout.
    moreContainer->onInitializeItem = Bind<&UIEndlessList::FillWrapped>(this);
    LayOutFromStart();
}

void UIEndlessList::LayOutFromStart() {
    SetIndexRange();
    moreContainer->SortAlphabetically();
    scrollView->ResetPosition();
    moreContainer->WrapContent();
}

void UIEndlessList::BuildGrid() {
    isGrid_ = true;
    for (int i = 0; i < LineCount(); ++i) FillItem(CreateItem(i), i);
    fewContainer->SetEnabled(true);
    moreContainer->SetEnabled(false);
    scrollView->restrictWithinPanel = true;
    fewContainer->Reposition();
    scrollView->ResetPosition();
}

void UIEndlessList::CreateWrapItems() {
    for (int i = 0; i < buildCount; ++i) CreateItem(i);
}

SceneObject* UIEndlessList::CreateItem(int sort) {
    SceneObject* item = cellsInLine > 1 ? CreateLine() : preBuildObj->Copy(containerObj.Get());
    item->SetName(std::to_string(sort));
    item->SetActive(true);
    return item;
}

SceneObject* UIEndlessList::CreateLine() {
    SceneObject* line = SceneObject::Create("line", containerObj.Get());
    for (int i = 0; i < cellsInLine; ++i) {
        // Spreads the cells evenly around the middle of the line: four cells with a cellSize of
        // 100 stand at -150, -50, 50 and 150.
        const float way =
            (static_cast<float>(i) - static_cast<float>(cellsInLine - 1) / 2) * static_cast<float>(cellSize);
        preBuildObj->Copy(line)->SetLocalPosition(isHorizontal_ ? Vector3(0, -way, 0) : Vector3(way, 0, 0));
    }
    return line;
}

// Vertical lists run downwards, where the numbers are negative.
void UIEndlessList::SetIndexRange() {
    // For 100 lines, the range is -99 to 0 in a vertical list and 0 to 99 in a horizontal one.
    // FillWrapped drops the sign again.
    moreContainer->minIndex = isHorizontal_ ? 0 : 1 - LineCount();
    moreContainer->maxIndex = isHorizontal_ ? LineCount() - 1 : 0;
}

void UIEndlessList::FillWrapped(SceneObject* item, int, int realIndex) {
    FillItem(item, std::abs(realIndex));
}

void UIEndlessList::FillItem(SceneObject* item, int index) {
    if (cellsInLine > 1) return FillLine(item, index);
    if (index < realCount_) FillCell(item, index);
}

void UIEndlessList::FillCell(SceneObject* cell, int index) {
    StartFresh(cell);
    onInitItemImpl_(cell, index);
}

void UIEndlessList::FillLine(const SceneObject* line, int index) {
    int entry = index * cellsInLine;
    // The loop runs over a copy of the child list, so a callback that changes the list itself
    // can't upset it.
    for (SceneObject* cell : std::vector(line->Children())) {
        cell->SetActive(entry < realCount_);
        if (entry < realCount_) FillCell(cell, entry);
        ++entry;
    }
}

bool UIEndlessList::CanKeepItems() const {
    return LineCount() > buildCount && !isGrid_ && moreContainer && moreContainer->IsIntact();
}

void UIEndlessList::Reposition(int realCount) {
    realCount_ = realCount;
    CanKeepItems() ? LayOutFromStart() : RepositionNow();
}

void UIEndlessList::UpdateCount(int count) {
    const int old = std::exchange(realCount_, count);
    const bool isShorter = count < old;
    // An empty list has no place worth keeping, so it starts anew.
    if (old == 0) return RepositionNow();
    if (CanKeepGrid()) return KeepGrid();
    if (!CanKeepItems()) return RebuildWhereItStands();
    // Wrapped items stay as they are and only their range changes. Entries whose content has
    // changed need UpdateItem as well, which Show calls.
    SetIndexRange();
    if (isShorter) moreContainer->PullBackToEnd();
}

bool UIEndlessList::CanKeepGrid() const { return LineCount() <= buildCount && isGrid_; }

void UIEndlessList::KeepGrid() {
    const auto lines = static_cast<std::size_t>(LineCount());
    // This refers to the live child list, so the loops below see its size change with each item
    // destroyed or made.
    const auto& items = containerObj->Children();
    while (items.size() > lines) items.back()->DestroyNow();
    while (items.size() < lines) CreateItem(static_cast<int>(items.size()));
    for (std::size_t i = 0; i < lines; ++i) FillItem(items[i], static_cast<int>(i));
    fewContainer->Reposition();
    scrollView->RestrictWithinBounds(true);
}

void UIEndlessList::RebuildWhereItStands() {
    // Must be read before the rebuild, which puts the window back to the start. The difference
    // then leads to the old place, and the bounds shorten it if the list now ends sooner.
    const float start = WindowStart();
    RepositionNow();
    MoveWindow(start - WindowStart());
    if (!isGrid_) moreContainer->WrapContent();
    scrollView->RestrictWithinBounds(true);
}

void UIEndlessList::RepositionNow(int targetPos) {
    const int line = std::min(targetPos / cellsInLine, LineCount() - 1);
    if (buildCount >= line) return;
    // The window stays as far from the start of a line as it was.
    auto size = static_cast<float>(itemSize);
    float offset = WindowStart();
    float newOffset = std::fmod(offset, size) + size * static_cast<float>(line - buildCount);
    scrollView->StopMoving();
    MoveWindow(newOffset - offset);
    // Measured after the first move, this covers what is still missing until the line is whole.
    MoveWindow(WayToShow(line));
    if (!isGrid_) moreContainer->WrapContent();
}

float UIEndlessList::WindowStart() const {
    const Vector2 clip = scrollView->GetPanel()->ClipOffset();
    return isHorizontal_ ? clip.x : -clip.y;
}

// Moves the window towards the end of the list.
void UIEndlessList::MoveWindow(float way) {
    scrollView->MoveBy(isHorizontal_ ? Vector2(-way, 0) : Vector2(0, way));
}

// How far the window must move to show an entry whole.
float UIEndlessList::WayToShow(int index) const {
    auto corners = scrollView->GetPanel()->WorldCorners();
    Vector3 start = containerObj->ToLocal(corners[1]), end = containerObj->ToLocal(corners[3]);
    // Vertical positions fall towards the end, so their sign is turned and both directions can be
    // reckoned alike.
    float first = isHorizontal_ ? start.x : -start.y, last = isHorizontal_ ? end.x : -end.y;
    auto size = static_cast<float>(itemSize);
    float middle = size * static_cast<float>(index);
    // An item's position is its middle. With a size of 100 and a window from 250 to 750, index 8
    // ends at 850, so the way is 100. If the window began at 1000, the way would be 750 - 1000 =
    // -250; for an item that is whole already, it is 0.
    if (middle + size / 2 > last) return middle + size / 2 - last;
    return std::min(middle - size / 2 - first, 0.0f);
}

void UIEndlessList::UpdateItem() {
    for (SceneObject* item : std::vector(containerObj->Children())) FillItem(item, GetItemIndex(item));
}

void UIEndlessList::UpdateItemEx() {
    // Here the order of the grid's child list gives the index, while UpdateItem takes it from each
    // item's position.
    std::vector<SceneObject*> places = fewContainer->ChildList();
    for (std::size_t i = 0; i < places.size(); ++i) FillItem(places[i], static_cast<int>(i));
}

int UIEndlessList::GetItemIndex(const SceneObject* item) const { return GetItemIndex(item->LocalPosition()); }

int UIEndlessList::GetItemIndex(Vector3 localPosition) const {
    float way = isHorizontal_ ? localPosition.x : localPosition.y;
    // Rounding absorbs small errors of position: -299.8 with a size of 100 gives 3, where cutting
    // off would give 2.
    return std::abs(static_cast<int>(std::nearbyint(way / static_cast<float>(itemSize))));
}

}  // namespace lordward
