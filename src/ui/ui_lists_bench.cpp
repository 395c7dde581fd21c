// A frame in which a list of ten thousand rows scrolls by half a row: the whole loop with its layout and its
// drawing orders, but no pixels. Beside it, the same list at rest, and a plain grid with a cell for each of a
// thousand rows.
#include <benchmark/benchmark.h>

#include "engine/core/loop.h"
#include "engine/core/packaged.h"
#include "engine/graphics/canvas.h"
#include "engine/graphics/picture_table.h"
#include "engine/templates/templates.h"
#include "engine/ui/interface.h"
#include "ui/lists/ui_endless_list.h"

namespace lordward {
namespace {

constexpr float frame = 1.0f / 60;
constexpr float halfARow = 46;

// The list of ControlsDemo: rows with a picture, two texts and a number.
struct List {
    std::unique_ptr<Canvas> canvas = CreateNullCanvas();
    UIEndlessList* list = nullptr;
    float way = halfARow;

    explicit List(int cells, int rows) {
        Packaged::SetFolder(SOURCE_DIR "/assets");
        Pictures().Load(SOURCE_DIR "/assets/pictures");
        Loop::SetDrawing([this] { Interface::Draw(*canvas); });
        list = Templates::Create("ControlsDemo")->GetBelow<UIEndlessList>();
        Loop::Step(frame);
        list->buildCount = cells;
        list->Reposition(rows);
        Loop::Step(frame);
    }
    ~List() {
        Loop::SetDrawing(nullptr);
        Templates::Reload();
        Loop::Reset();
    }

    // Scrolls to the end of the list and back.
    void Scroll() {
        float amount = list->scrollView->DragAmount().y;
        if (list->scrollView->restrictWithinPanel && (way > 0 ? amount > 0.99f : amount < 0.01f)) way = -way;
        list->scrollView->MoveBy({0, way});
    }
};

void ScrollTenThousandRows(benchmark::State& state) {
    List list(8, 10000);
    for (auto _ : state) {
        list.Scroll();
        Loop::Step(frame);
    }
}
BENCHMARK(ScrollTenThousandRows)->Unit(benchmark::kMicrosecond);

void TheSameListAtRest(benchmark::State& state) {
    List list(8, 10000);
    for (auto _ : state) Loop::Step(frame);
}
BENCHMARK(TheSameListAtRest)->Unit(benchmark::kMicrosecond);

void ScrollAGridOfAThousandCells(benchmark::State& state) {
    List list(1000, 1000);
    for (auto _ : state) {
        list.Scroll();
        Loop::Step(frame);
    }
}
BENCHMARK(ScrollAGridOfAThousandCells)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace lordward
