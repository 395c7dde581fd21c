// Lays its children out in equal cells.
#pragma once

#include "engine/core/component.h"
#include "engine/core/signal.h"
#include "engine/ui/pivot.h"
#include "engine/ui/sorting.h"

namespace lordward {

enum class Arrangement { Horizontal, Vertical };
inline constexpr std::string_view arrangementNames[] = {"horizontal", "vertical"};
constexpr std::span<const std::string_view> NamesOf(Arrangement) { return arrangementNames; }

class Grid : public Component {
  public:
    // Horizontal fills one row after another, vertical one column after another.
    Arrangement arrangement = Arrangement::Horizontal;
    // Cells in a row or column; 0: all in one.
    int maxPerLine = 0;
    float cellWidth = 100, cellHeight = 100;
    // Which cell the grid's own object stands on: TopLeft the first one, Center the middle one, and so on.
    Pivot pivot = Pivot::TopLeft;
    Sorting sorting = Sorting::AsAdded;
    ComesBefore comesBefore;
    bool skipsHidden = true;

    Signal<> onReposition;

    void Reposition();
    // Lays out once before the next frame is drawn, however often this is called.
    void RepositionLater() { isLate_ = true; }

    std::vector<SceneObject*> ChildList() const;

    void OnStart() override;
    void OnLateFrame() override;

    FIELDS(Component, arrangement, maxPerLine, cellWidth, cellHeight, pivot, sorting, skipsHidden)

  private:
    bool isLate_ = false;
};

}  // namespace lordward
