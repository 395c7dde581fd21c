/*
 * Keeps a few children around the middle of a scroll view's window by moving them whole rounds, a
 * round being the item size times the number of children. OnStart sorts, lays out and wraps the
 * children; after that, moves of the panel's clip wrap them again. A child keeps its index in
 * mChildren, while its place in the list follows from its position. Sorting has to come first,
 * since it finds the panel, the scroll view and the children that wrapping works on.
 */
#include "engine/ui/wrap_container.h"

#include <algorithm>
#include <cmath>

#include "engine/core/scene_object.h"
#include "engine/ui/panel.h"
#include "engine/ui/placement.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/sorting.h"
#include "engine/ui/touch.h"

namespace lordward {

REGISTER_COMPONENT(WrapContainer);

void WrapContainer::OnStart() {
    SortBasedOnScrollMovement();
    // mFirstTime must still be true here, so that this pass also fills the children that don't
    // move.
    WrapContent();
    if (mPanel) mPanel->onClipMoved.Add(Bind<&WrapContainer::OnMove>(this));
    mFirstTime = false;
}

void WrapContainer::OnMove(Panel*) {
    if (IsActive()) WrapContent();
}

bool WrapContainer::CacheScrollView() {
    mPanel = Owner()->GetAbove<Panel>();
    mScroll = Owner()->GetAbove<ScrollView>();
    // On false the sorts leave mChildren as it was; before the first successful sort it is empty,
    // and WrapContent returns at once.
    if (!mScroll || mScroll->movement == Movement::Free) return false;
    mHorizontal = mScroll->movement == Movement::Horizontal;
    return true;
}

void WrapContainer::CollectChildren() {
    mChildren.clear();
    for (SceneObject* child : Owner()->Children()) {
        if (!hideInactive || child->IsActiveSelf()) mChildren.emplace_back(child);
    }
}

void WrapContainer::SortBasedOnScrollMovement() {
    if (!CacheScrollView()) return;
    CollectChildren();
    std::stable_sort(mChildren.begin(), mChildren.end(), [&](const auto& a, const auto& b) {
        // Vertical lists run downwards, so the highest child comes first.
        return mHorizontal ? a->LocalPosition().x < b->LocalPosition().x
                           : a->LocalPosition().y > b->LocalPosition().y;
    });
    ResetChildPositions();
}

void WrapContainer::SortAlphabetically() {
    if (!CacheScrollView()) return;
    CollectChildren();
    std::stable_sort(mChildren.begin(), mChildren.end(),
                     [](const auto& a, const auto& b) { return NameComesBefore(a->Name(), b->Name()); });
    ResetChildPositions();
}

void WrapContainer::ResetChildPositions() {
    for (std::size_t i = 0; i < mChildren.size(); ++i) {
        float way = static_cast<float>(i) * static_cast<float>(itemSize);
        mChildren[i]->SetLocalPosition(mHorizontal ? Vector3(way, 0, 0) : Vector3(0, -way, 0));
        UpdateItem(mChildren[i].Get(), static_cast<int>(i));
    }
}

void WrapContainer::UpdateItem(SceneObject* item, int index) {
    if (!onInitializeItem) return;
    float way = mHorizontal ? item->LocalPosition().x : item->LocalPosition().y;
    // In a vertical list with an item size of 100, a child at y = -300 has place -3.
    onInitializeItem(item, index, static_cast<int>(std::lround(way / static_cast<float>(itemSize))));
}

bool WrapContainer::HasPlace(float position) const {
    auto place = std::lround(position / static_cast<float>(itemSize));
    return minIndex == maxIndex || (minIndex <= place && place <= maxIndex);
}

void WrapContainer::WrapContent() {
    if (!mPanel || !mScroll || mChildren.empty()) return;
    float extent = static_cast<float>(itemSize) * static_cast<float>(mChildren.size());
    Rect window = Covered(Between(Owner(), mPanel->Owner()), mPanel->Window());
    auto onAxis = [&](const Vector3& point) { return mHorizontal ? point.x : point.y; };
    float middle = onAxis({window.Center(), 0}), reach = onAxis({window.Size() / 2.0f, 0});
    bool allWithinRange = true;
    for (std::size_t i = 0; i < mChildren.size(); ++i) {
        SceneObject* child = mChildren[i].Get();
        // A child that is gone keeps its slot, so the indices of the others and the length of a
        // round don't shift.
        if (!child) continue;
        Vector3 position = child->LocalPosition();
        float distance = onAxis(position) - middle;
        // A long jump of the view moves a child by several rounds at once, but never beyond the ends of the
        // list.
        auto rounds = std::lround(distance / extent);
        auto wayOf = [&] { return static_cast<float>(rounds) * extent; };
        // With an item size of 100, five children and places 0 to 9, a child at 0 and a middle of
        // 1300 give -1300 / 500 and so -3 rounds. Places 15 and 10 don't exist, so rounds ends at
        // -1 and the child goes to 500.
        while (rounds != 0 && !HasPlace(onAxis(position) - wayOf())) {
            rounds -= rounds > 0 ? 1 : -1;
            allWithinRange = false;
        }
        if (rounds != 0) {
            // The culling below needs the distance after the move.
            distance -= wayOf();
            (mHorizontal ? position.x : position.y) -= wayOf();
            child->SetLocalPosition(position);
        }
        if (rounds != 0 || mFirstTime) UpdateItem(child, static_cast<int>(i));
        // The pressed child isn't switched off, or it would never hear of the release.
        if (cullContent && child != Touch::Pressed()) {
            // With a window of 400 and an item size of 100, a child is on while its position is
            // less than 300 from the middle.
            child->SetActive(std::abs(distance) < reach + static_cast<float>(itemSize));
        }
    }
    // Once a move was cut short, an end of the list is near, and the view has to stop there;
    // otherwise it may scroll on.
    mScroll->restrictWithinPanel = !allWithinRange;
    mScroll->InvalidateBounds();
}

}  // namespace lordward
