// A wrapped list with several cells in a line. The grid on the same object tells how many, and how far the
// lines lie apart. Cells are named by their index in the list.
#pragma once

#include <string_view>
#include <vector>

#include "engine/ui/grid.h"
#include "engine/ui/wrap_container.h"

namespace lordward {

class UIWrapContentEx : public WrapContainer {
  public:
    OptionalRef<Grid> grid;  // none: the grid on the same object
    // Whether every cell could go where the last pass wanted it: no cell was held back at an end of the list.
    bool allWithinRange = true;

    // Lays the cells out in the order in which they were added.
    void SortBasedOnScrollMovement() override;
    void WrapContent() override;

    // The live cell of an index, and its place among the grid's children.
    SceneObject* GetItemObj(std::string_view sort) const;
    int GetItemIndex(std::string_view sort) const;
    std::vector<SceneObject*> GetList() const;

    // Whether there are laid out cells, and all of them still exist.
    bool IsIntact() const;
    // The list has become shorter: cells that stood past its end move up to its other cells.
    void PullBackToEnd();

    void OnCreate() override;
    void OnStart() override;

    FIELDS(WrapContainer, grid)

  protected:
    void ResetChildPositions() override;
    void UpdateItem(SceneObject* item, int index) override;

  private:
    int PerLine() const;
    float Step() const;
    float RoundTrip() const;
    bool HasLineAt(float position) const;
    int RealIndex(const SceneObject* item) const;
    bool IsPastEnd(int realIndex) const;
    float& OnAxis(Vector3& point) const { return mHorizontal ? point.x : point.y; }
};

}  // namespace lordward
