#include "ui/lists/ui_endless_list.h"

#include <algorithm>
#include <cmath>

#include "engine/core/scene_object.h"
#include "engine/ui/panel.h"

namespace lordward {

REGISTER_COMPONENT(UIEndlessList);

void UIEndlessList::Init(InitItemDelegate onInitItem, int realCount, SceneObject* preBuild) {
    preBuildObj = preBuild;
    Init(std::move(onInitItem), realCount);
}

void UIEndlessList::Init(InitItemDelegate onInitItem, int realCount) {
    onInitItemImpl_ = std::move(onInitItem);
    realCount_ = realCount;
    preBuildObj->SetActive(false);
    RepositionNow();
}

void UIEndlessList::RepositionNow() {
    PrepareContainers();
    if (realCount_ > buildCount) {
        BuildWrapped();
    } else {
        BuildGrid();
    }
}

void UIEndlessList::PrepareContainers() {
    isHorizontal_ = scrollView->movement == Movement::Horizontal;
    if (!moreContainer) moreContainer = containerObj->Get<UIWrapContentEx>();
    if (!fewContainer) fewContainer = containerObj->Get<Grid>();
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
    for (int i = 0; i < realCount_; ++i) FillItem(CreateItem(i), i);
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
    SceneObject* item = preBuildObj->Copy(containerObj.Get());
    item->SetName(std::to_string(sort));
    item->SetActive(true);
    return item;
}

// Upright lists run downwards, where the numbers are negative.
void UIEndlessList::SetIndexRange() {
    moreContainer->minIndex = isHorizontal_ ? 0 : 1 - realCount_;
    moreContainer->maxIndex = isHorizontal_ ? realCount_ - 1 : 0;
}

void UIEndlessList::FillWrapped(SceneObject* item, int, int realIndex) {
    FillItem(item, std::abs(realIndex));
}

void UIEndlessList::FillItem(SceneObject* item, int index) {
    if (index < realCount_) onInitItemImpl_(item, index);
}

bool UIEndlessList::CanKeepItems() const {
    return realCount_ > buildCount && !isGrid_ && moreContainer && moreContainer->IsIntact();
}

void UIEndlessList::Reposition(int realCount) {
    realCount_ = realCount;
    CanKeepItems() ? LayOutFromStart() : RepositionNow();
}

void UIEndlessList::UpdateCount(int count) {
    bool isShorter = count < realCount_;
    realCount_ = count;
    if (!CanKeepItems()) {
        RepositionNow();
        return;
    }
    SetIndexRange();
    if (isShorter) moreContainer->PullBackToEnd();
}

void UIEndlessList::RepositionNow(int targetPos) {
    if (buildCount >= targetPos) return;
    // What the view is off a whole number of cells stays as it is.
    auto size = static_cast<float>(itemSize);
    Vector2 clip = scrollView->GetPanel()->ClipOffset();
    float offset = isHorizontal_ ? clip.x : -clip.y;
    float newOffset = std::fmod(offset, size) + size * static_cast<float>(targetPos - buildCount);
    scrollView->StopMoving();
    MoveWindow(newOffset - offset);
    MoveWindow(WayToShow(targetPos));
    if (!isGrid_) moreContainer->WrapContent();
}

// Towards the end of the list.
void UIEndlessList::MoveWindow(float way) {
    scrollView->MoveBy(isHorizontal_ ? Vector2(-way, 0) : Vector2(0, way));
}

// How far the window is from showing an entry whole.
float UIEndlessList::WayToShow(int index) const {
    auto corners = scrollView->GetPanel()->WorldCorners();
    Vector3 start = containerObj->ToLocal(corners[1]), end = containerObj->ToLocal(corners[3]);
    float first = isHorizontal_ ? start.x : -start.y, last = isHorizontal_ ? end.x : -end.y;
    auto size = static_cast<float>(itemSize);
    float middle = size * static_cast<float>(index);
    if (middle + size / 2 > last) return middle + size / 2 - last;
    return std::min(middle - size / 2 - first, 0.0f);
}

void UIEndlessList::UpdateItem() {
    for (SceneObject* item : std::vector(containerObj->Children())) FillItem(item, GetItemIndex(item));
}

void UIEndlessList::UpdateItemEx() {
    std::vector<SceneObject*> places = fewContainer->ChildList();
    for (std::size_t i = 0; i < places.size(); ++i) FillItem(places[i], static_cast<int>(i));
}

int UIEndlessList::GetItemIndex(const SceneObject* item) const { return GetItemIndex(item->LocalPosition()); }

int UIEndlessList::GetItemIndex(Vector3 localPosition) const {
    float way = isHorizontal_ ? localPosition.x : localPosition.y;
    return std::abs(static_cast<int>(std::nearbyint(way / static_cast<float>(itemSize))));
}

}  // namespace lordward
