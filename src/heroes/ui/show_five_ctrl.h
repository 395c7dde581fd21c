#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "ui/toolkit/polygon_drawer.h"

namespace lordward {

// A chart of five ratings, each on an axis of its own.
class ShowFiveCtrl : public Component {
  public:
    int maxLength = 130;  // length of an axis
    Ref<PolygonDrawer> polygonDrawer;
    std::vector<Ref<Label>> attrName;
    std::vector<Ref<Sprite>> points;  // the lines between the corners
    Color blue, yellow;               // for the tower, and for the battle
    FIELDS(Component, maxLength, polygonDrawer, attrName, points, blue, yellow)

    enum Kind { OfTower = 1, OfBattle = 2 };
    void Init(const std::vector<int>& ratings, Kind kind);

  private:
    void DrawLines(const std::vector<Vector3>& corners, const Color& color);
};

}  // namespace lordward
