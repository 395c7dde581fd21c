// Lays its children out by their own sizes, line after line.
#pragma once

#include "engine/core/component.h"
#include "engine/core/signal.h"
#include "engine/ui/pivot.h"
#include "engine/ui/sorting.h"

namespace lordward {

class Table : public Component {
  public:
    // Children in a row; 0: all in one.
    int columns = 1;
    // Space around each child.
    Vector2 padding{0, 0};
    // The point of the whole table that stands on its object.
    Pivot pivot = Pivot::TopLeft;
    Sorting sorting = Sorting::AsAdded;
    ComesBefore comesBefore;
    bool skipsHidden = true;

    Signal<> onReposition;

    void Reposition();
    // Lays out once before the next frame is drawn, however often this is called.
    void RepositionLater() { isLate_ = true; }

    std::vector<SceneObject*> ChildList() const;
    // The size of the last layout.
    Vector2 Size() const { return size_; }

    void OnStart() override;
    void OnLateFrame() override;

    FIELDS(Component, columns, padding, pivot, sorting, skipsHidden)

  private:
    bool isLate_ = false;
    Vector2 size_{0, 0};
};

}  // namespace lordward
