/*
 * Lets the three roads of a field be dragged into shape. Init makes a bend object for each pair of
 * numbers in the scheduler's paths. From then on data flows one way: CopyPath takes the places of
 * the bends into paths_, GetPath turns these into dense points and marks them, and PosTest writes
 * the points into the scheduler. CopyPath therefore has to run before the other two.
 */
#include "tools/pvp/pvp_path_tools.h"

#include "engine/core/scene_object.h"
#include "engine/stage/box_collider.h"
#include "engine/stage/lines.h"
#include "foundation/qz_debug.h"
#include "foundation/text_format.h"
#include "pvp/playback/pvp_scheduler.h"
#include "pvp/simulation/numbers.h"
#include "tools/editor/ground_drag.h"
#include "tools/editor/skill_texts.h"
#include "tools/pvp/road_points.h"

namespace lordward {

REGISTER_COMPONENT(PvpPathTools);

namespace {

std::vector<float>& PathOf(PvpScheduler& scheduler, std::size_t road) {
    std::vector<float>* const paths[] = {&scheduler.path1, &scheduler.path2, &scheduler.path3};
    return *paths[road];
}

// The points as numbers, as the scheduler's template has them.
std::vector<float> Numbers(const std::vector<Vector3>& points) {
    // Height is dropped: the points {1, 0, 2} and {3, 0, 4} become 1, 2, 3, 4.
    std::vector<float> numbers;
    for (const Vector3& point : points) numbers.insert(numbers.end(), {point.x, point.z});
    return numbers;
}

// Makes a disc on the ground.
SceneObject* AddMark(SceneObject* parent, float size, const Color& color) {
    SceneObject* mark = SceneObject::Create("mark", parent);
    // A quarter turn about x lays the upright disc flat.
    mark->SetLocalEuler({90, 0, 0});
    mark->SetLocalScale(Vector3(size));
    auto* disc = mark->Add<Polygon>();
    disc->shape = "circle";
    disc->color = color;
    disc->borderColor = kWhite;
    disc->borderWidth = 2;
    return mark;
}

}  // namespace

void PvpPathTools::Init(PvpScheduler& scheduler) {
    pvpScheduler_ = &scheduler;
    for (std::size_t road = 0; road < std::size(bends_); ++road) {
        const std::vector<float>& path = PathOf(scheduler, road);
        // Stepping on the second number of each pair leaves out a lone number at the end: 1, 2, 3,
        // 4, 5 gives two bends.
        for (std::size_t i = 1; i < path.size(); i += 2) {
            bends_[road].emplace_back(AddBend(road, {path[i - 1], 0, path[i]}));
        }
        CopyPath(road);
        // Called for the marks alone. The scheduler keeps its own path until a bend of this road
        // is dragged.
        GetPath(road);
    }
    SetShown(false);
}

SceneObject* PvpPathTools::AddBend(std::size_t road, Vector3 place) {
    constexpr float reach = 0.45f;
    SceneObject* bend = SceneObject::Create("bend", Owner());
    bend->SetPosition(place);
    AddMark(bend, reach, Rgb(0xf6c453));
    // The box can be grabbed over 2 * 0.45 = 0.9 in x and z.
    bend->Add<BoxCollider>()->size = Vector3(2 * reach, 0.1f, 2 * reach);
    auto* drag = bend->Add<GroundDrag>();
    // The scheduler follows during the drag, while the log is written only once the bend is put
    // down.
    drag->onMoved.Add(Bind(this, [this, road] {
        CopyPath(road);
        PosTest(road);
    }));
    drag->onPlaced.Add(Bind<&PvpPathTools::Log>(this));
    return bend;
}

// Bends and marks are children of the owner, so they appear and vanish together.
void PvpPathTools::SetShown(bool isShown) { Owner()->SetActive(isShown); }

void PvpPathTools::CopyPath(std::size_t road) {
    paths_[road].clear();
    for (const auto& bend : bends_[road]) {
        const Vector3 place = bend->Position();
        // Rounding also lets neighbouring bends line up: z of 1.004 and of 0.998 both become 1,
        // and RoadPoints treats a stretch as flat only if the two are equal.
        paths_[road].emplace_back(Round2(place.x), 0, Round2(place.z));
    }
}

void PvpPathTools::PosTest(std::size_t road) { PathOf(*pvpScheduler_, road) = Numbers(GetPath(road)); }

std::vector<Vector3> PvpPathTools::GetPath(std::size_t road) {
    std::vector<Vector3> points = RoadPoints(paths_[road], intervalDis);
    // A single bend yields no points, and Show then hides the marks of the road.
    if (!paths_[road].empty()) Show(road, points);
    return points;
}

void PvpPathTools::Show(std::size_t road, const std::vector<Vector3>& points) {
    std::vector<Ref<SceneObject>>& markers = markers_[road];
    // Negative when there are marks to spare, as with 5 points and 8 marks: -3. The casts come
    // before the subtraction because unsigned sizes would wrap around.
    const int missing = int(points.size()) - int(markers.size());
    while (markers.size() < points.size()) markers.emplace_back(AddMark(Owner(), 0.07f, Rgb(0x4a86d8)));
    for (std::size_t i = 0; i < markers.size(); ++i) {
        // Marks are reused and the surplus is hidden, not destroyed, since the number of points
        // changes constantly during a drag.
        markers[i]->SetActive(i < points.size());
        if (i < points.size()) markers[i]->SetPosition(points[i]);
    }
    QZDebug::Log(FormatText("index---:{0}----createCount---:{1}----result---:{2}----objs---:{3}", road + 1,
                            missing, points.size(), markers.size() + 1));
}

void PvpPathTools::Log() const {
    for (std::size_t road = 0; road < std::size(bends_); ++road) {
        QZDebug::Log(FormatText("path{0}=\"{1}\"", road + 1, SkillTexts::Numbers(Numbers(paths_[road]))));
    }
}

}  // namespace lordward
