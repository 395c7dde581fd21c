// A list that makes a cell when its place comes near the window and ends it when it has left. Only the first
// and the last cell always stay, so that the view knows how long the list is.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/ui/grid.h"
#include "foundation/system_delegate.h"

namespace lordward {

class UIInfiniteScroller : public Component {
  public:
    using ItemDelegate = SystemDelegate::InitItemDelegate;

    Ref<SceneObject> panel;  // moves with the view
    int total = 100;
    int bundle = 3;               // places ahead that have a cell
    Ref<SceneObject> itemPrefab;  // carries a UIInfiniteItem
    float cellWidth = 102, cellHeight = 102;
    float softness = 0;  // how much further a cell may leave an upright list
    Arrangement arrangement = Arrangement::Horizontal;
    FIELDS(Component, panel, total, bundle, itemPrefab, cellWidth, cellHeight, softness, arrangement)

    ItemDelegate onAddItemEventHandler;
    ItemDelegate onDragDelItemEventHandler;

    // Makes the list anew; from its start, unless it is to stay where it is.
    void Reposition(bool bReStart = true);
    void Clear();
    // Nothing for a place that the list doesn't have, or that has its cell.
    void AddItem(int seq);
    static void PurgeChildren(SceneObject* object);

    void OnFrame() override;

  private:
    void FitCollider();

    std::vector<Ref<SceneObject>> itemList_;
    Vector3 dir_{1, 0, 0};
    bool fire_ = false;
};

// A cell of such a list.
class UIInfiniteItem : public Component {
  public:
    float min = -100, max = 500;  // of its place plus the way of the view
    int index = 0;
    bool on = false;  // stays for good
    Arrangement arrangement = Arrangement::Horizontal;

    void OnOutside();

    void OnStart() override;
    void OnFrame() override;

  private:
    Ref<SceneObject> panel_;
    UIInfiniteScroller::ItemDelegate func_;
};

}  // namespace lordward
