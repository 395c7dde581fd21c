/*
 * Finds points on the three roads by road number and index, and answers input out of range with a
 * default value, so callers may pass an index that has run past the end.
 */
#include "pvp/simulation/pvp_field.h"

#include "engine/core/checked.h"

namespace lordward {
namespace {

bool IsRoad(int road) { return road >= 1 && road <= 3; }

}  // namespace

const std::vector<Vector3>& PvpField::Path(int road) const {
    static const std::vector<Vector3> none;
    return IsRoad(road) ? roads[road - 1].path : none;
}

int PvpField::StartIndex(int road, int place) const {
    if (!IsRoad(road)) return 0;
    const std::vector<int>& starts = roads[road - 1].starts;
    return place >= 0 && std::cmp_less(place, starts.size()) ? starts[std::size_t(place)] : 0;
}

Vector3 PvpField::PathPos(PvpCampType camp, int road, int index) const {
    const std::vector<Vector3>& path = Path(road);
    // The defender counts from the far end: on a path of 10 points, its index 0 is point 9.
    const int point = camp == PvpCampType::Attack ? index : int(path.size()) - 1 - index;
    return point >= 0 && std::cmp_less(point, path.size()) ? path[std::size_t(point)] : Vector3(0);
}

}  // namespace lordward
