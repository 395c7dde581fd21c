/*
 * Keeps cells only around the visible part of a long list. Reposition clears the old cells, makes
 * the first and the last one and sets fire_, after which OnFrame adds the cells near the current
 * offset through AddItem. AddItem gives each cell its limits, and the cell itself checks them
 * every frame and ends itself outside them.
 */
#include "unused/ui_infinite_scroller.h"

#include <cmath>

#include "engine/core/scene_object.h"
#include "engine/stage/box_collider.h"
#include "engine/ui/scroll_view.h"

namespace lordward {

REGISTER_COMPONENT(UIInfiniteScroller);
REGISTER_COMPONENT(UIInfiniteItem);

void UIInfiniteScroller::Reposition(bool bReStart) {
    PurgeChildren(Owner());
    if (auto* view = Owner()->GetAbove<ScrollView>(); view && bReStart) view->SetDragAmount(0, 0);
    dir_ = arrangement == Arrangement::Vertical ? Vector3(0, 1, 0) : Vector3(1, 0, 0);
    FitCollider();
    itemList_.assign(static_cast<std::size_t>(total), nullptr);
    if (total == 0) return;
    AddItem(0);
    // With a total of 1 this asks for place 0 again, which AddItem turns down.
    AddItem(total - 1);
    fire_ = true;
}

void UIInfiniteScroller::FitCollider() {
    auto* collider = Owner()->GetOrAdd<BoxCollider>();
    auto places = static_cast<float>(total);
    if (arrangement == Arrangement::Vertical) {
        collider->size = {cellWidth, cellHeight * places, 1};
        // Cells are centred on their places, so the middle lies half of places - 1 cells along: 3
        // cells of height 102 give a size of 306 and a centre at -102.
        collider->center = {0, -0.5f * cellHeight * (places - 1), 0};
    } else {
        collider->size = {cellWidth * places, cellHeight, 1};
        collider->center = {0.5f * cellWidth * (places - 1), 0, 0};
    }
}

void UIInfiniteScroller::Clear() {
    total = 0;
    Reposition();
}

void UIInfiniteScroller::AddItem(int seq) {
    if (seq < 0 || seq >= total || itemList_[static_cast<std::size_t>(seq)]) return;
    bool isUpright = arrangement == Arrangement::Vertical;
    SceneObject* cell = itemPrefab->Copy(Owner());
    itemList_[static_cast<std::size_t>(seq)] = cell;
    cell->SetActive(true);
    cell->SetLocalPosition(dir_ * static_cast<float>(seq) * (isUpright ? -cellHeight : cellWidth));
    // The handler runs before the cell gets its name, index and limits, so it can't rely on them.
    onAddItemEventHandler(cell, seq);
    cell->SetName("item_" + std::to_string(seq));
    auto* item = cell->Get<UIInfiniteItem>();
    auto ahead = static_cast<float>(bundle);
    // With cells of 102, a bundle of 3 and no softness, an upright list keeps places from -306 to
    // 102, a horizontal one from -102 to 306.
    item->min = isUpright ? -std::ceil(cellHeight * ahead + softness) : -cellWidth;
    item->max = isUpright ? cellHeight : cellWidth * ahead;
    item->index = seq;
    item->arrangement = arrangement;
    item->on = seq == 0 || seq == total - 1;
}

void UIInfiniteScroller::PurgeChildren(SceneObject* object) {
    // Walks a copy, since destroying a child changes the list of children. Inactive children are
    // spared, so an inactive template may live here.
    for (SceneObject* child : std::vector(object->Children())) {
        if (child->IsActiveSelf()) child->DestroyNow();
    }
}

void UIInfiniteScroller::OnFrame() {
    if (!fire_) return;
    float passed = arrangement == Arrangement::Vertical
                       ? (panel->LocalPosition().y + Owner()->LocalPosition().y) / cellHeight
                       : panel->LocalPosition().x / cellWidth;
    // A horizontal panel at x = -150 with cells of 102 gives -1.47, floored to -2, so first is 2
    // and places 1 to 4 are asked for.
    int first = std::abs(static_cast<int>(std::floor(passed)));
    for (int i = -1; i < bundle; ++i) AddItem(first + i);
}

void UIInfiniteItem::OnStart() {
    // The cell must be a direct child of the scroller, and the scroller a direct child of the
    // panel that moves.
    SceneObject* scroller = Owner()->Parent();
    panel_ = scroller->Parent();
    func_ = scroller->Get<UIInfiniteScroller>()->onDragDelItemEventHandler;
}

void UIInfiniteItem::OnFrame() {
    Vector3 place = Owner()->LocalPosition() + panel_->LocalPosition();
    bool isGone = arrangement == Arrangement::Vertical ? std::floor(place.y) > max || std::ceil(place.y) < min
                                                       : place.x > max || place.x < min;
    if (isGone && !on) OnOutside();
}

void UIInfiniteItem::OnOutside() {
    Owner()->Destroy();
    func_(Owner(), index);
}

}  // namespace lordward
