/*
 * Edits paths as rows of numbered points, with a popup that chooses which path the rows show.
 * Editor().curPathIndex ties it together: points are read, written, named and removed under that
 * index, and 0 stands for no path. A choice in the popup leads to ShowPath, which stores the moved
 * points of the old path before the base class rebuilds the rows for the new one. A path without a
 * point exists just as a number in newPaths_ until Put makes its record.
 */
#include "tools/map/map_set_path_ctrl.h"

#include <algorithm>

#include "engine/core/random.h"
#include "foundation/text_format.h"
#include "tools/map/map_editor_field.h"
#include "tools/map/number_choice.h"

namespace lordward {

REGISTER_COMPONENT(MapSetPathCtrl);

namespace {
constexpr const char* pathText = "map_editor_path";
}  // namespace

void MapSetPathCtrl::OnCreate() {
    MapThingsCtrl::OnCreate();
    BindClick(newPathBtn, Bind<&MapSetPathCtrl::OnNewPath>(this));
    BindClick(deletePathBtn, Bind<&MapSetPathCtrl::OnDeletePath>(this));
    BindClick(saveCurAllPointsBtn, Bind(this, [this] { SaveAll(); }));
    pathPopup->onChange.Add(Bind<&MapSetPathCtrl::OnChangePopup>(this));
}

void MapSetPathCtrl::ShowPaths(int chosen) {
    std::vector<int> numbers;
    for (const auto& [number, path] : Editor().records.paths) numbers.push_back(number);
    numbers.insert(numbers.end(), newPaths_.begin(), newPaths_.end());
    NumberChoice::Fill(*pathPopup, numbers, pathText);
    // Without a path there is nothing to add to: Put would make a record under index 0.
    addBtn->SetActive(!numbers.empty());
    if (numbers.empty()) {
        Editor().curPathIndex = 0;
        Rebuild();
    } else {
        const bool isThere = std::ranges::find(numbers, chosen) != numbers.end();
        NumberChoice::Choose(*pathPopup, isThere ? chosen : numbers.front(), pathText);
    }
}

void MapSetPathCtrl::OnChangePopup() { ShowPath(NumberChoice::Chosen(*pathPopup)); }

void MapSetPathCtrl::ShowPath(int number) {
    // Comes before the index changes, since Put writes the moved points to the path of
    // curPathIndex.
    TakeOver();
    Editor().curPathIndex = number;
    Rebuild();
}

void MapSetPathCtrl::OnNewPath() {
    // The loop passes numbers that wait in newPaths_ without a record: if 4 is given while 4 and 5
    // wait there, the new path is 6.
    int number = Editor().NewPathIndex();
    while (std::ranges::find(newPaths_, number) != newPaths_.end()) ++number;
    newPaths_.push_back(number);
    ShowPaths(number);
}

void MapSetPathCtrl::OnDeletePath() {
    if (Editor().curPathIndex == 0) return;
    std::erase(newPaths_, Editor().curPathIndex);
    Editor().records.paths.erase(std::exchange(Editor().curPathIndex, 0));
    // Hides the rows of the erased path before ShowPaths leads to TakeOver, which would otherwise
    // write moved points back under index 0.
    Rebuild();
    Editor().SavePathJson();
    ShowPaths(0);
}

std::vector<MapThingsCtrl::Place> MapSetPathCtrl::Places() const {
    std::vector<Place> places;
    const MapMonsterPathConfig* path = Editor().GetPath(Editor().curPathIndex);
    if (!path) return places;
    for (Vector3 point : path->pathPoints) {
        places.push_back({point == Vector3(0) ? Vector3(-1, 0, 1) : point});
    }
    return places;
}

std::string MapSetPathCtrl::NameOf(int number) const {
    return FormatText("{0}-{1}", Editor().curPathIndex, number);
}

MapObjectCtrl& MapSetPathCtrl::MakeObject() const {
    MapObjectCtrl& ball = MapEditorField::Instance()->Create("", 1, 1);
    SceneObject* disc = SceneObject::Create("disc", ball.Owner());
    disc->SetLocalEuler({90, 0, 0});
    disc->SetLocalScale(Vector3(0.45f));
    auto* shape = disc->Add<Polygon>();
    shape->shape = "circle";
    auto* line = SceneObject::Create("line", ball.Owner())->Add<LineRenderer>();
    line->width = 0.16f;
    // The lines are drawn in front of everything on the map, so that no tree hides them.
    shape->queue = line->queue = Drawable::InFront - 1;
    return ball;
}

// Sets a point in the records. The first point of a new path makes the path's record.
void MapSetPathCtrl::Put(int number, const Place& place) {
    // The next line makes the record, so the number leaves newPaths_; otherwise ShowPaths would
    // list it twice.
    std::erase(newPaths_, Editor().curPathIndex);
    MapEditorMgr::Put(Editor().records.paths[Editor().curPathIndex].pathPoints, number, place.position);
}

const Color& MapSetPathCtrl::PathColor() {
    const auto part = [] { return Random::Range(0.0f, 1.0f); };
    // try_emplace keeps the colour that a path got first; the random parts of later calls are
    // dropped.
    return colorDic_.try_emplace(Editor().curPathIndex, Color{part(), part(), part(), 1}).first->second;
}

// Draws the line that joins each point to the one before it.
void MapSetPathCtrl::OnMove() {
    constexpr Vector3 above{0, 0.2f, 0};
    const Color& color = PathColor();
    const MapSetItem* former = nullptr;
    for (const auto& row : Rows()) {
        // Rebuild shows rows from the front, so the first hidden one ends the path.
        if (!row->Owner()->IsActiveSelf()) break;
        const SceneObject* ball = row->mapObj->Owner();
        ball->GetBelow<Polygon>()->color = color;
        auto* line = ball->GetBelow<LineRenderer>();
        line->color = color;
        line->points.clear();
        // Of three points, the first has no line, the second is joined to the first and the third
        // to the second.
        if (former) line->points = {ball->Position() + above, former->mapObj->Owner()->Position() + above};
        former = row.Get();
    }
}

}  // namespace lordward
