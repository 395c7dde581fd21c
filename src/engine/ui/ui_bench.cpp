// The time that panels take. Frames are drawn to nothing: the canvas has a benchmark of its own.
#include <benchmark/benchmark.h>

#include "engine/core/loop.h"
#include "engine/core/packaged.h"
#include "engine/graphics/canvas.h"
#include "engine/graphics/picture_table.h"
#include "engine/templates/templates.h"
#include "engine/ui/interface.h"

namespace lordward {
namespace {

constexpr float frame = 1.0f / 60;

struct Stage {
    std::unique_ptr<Canvas> canvas = CreateNullCanvas();
    Stage() {
        Packaged::SetFolder(SOURCE_DIR "/assets");
        Pictures().Load(SOURCE_DIR "/assets/pictures");
        Loop::SetDrawing([this] { Interface::Draw(*canvas); });
    }
    ~Stage() {
        Loop::SetDrawing(nullptr);
        Templates::Reload();
        Loop::Reset();
    }
};

std::size_t CountObjects(const SceneObject* object) {
    std::size_t count = 1;
    for (const SceneObject* child : object->Children()) count += CountObjects(child);
    return count;
}

// Twenty demo panels in one; each makes eight rows of its list when it opens.
void OpenAndCloseALargePanel(benchmark::State& state) {
    Stage stage;
    SceneObject* original = SceneObject::Create("large");
    original->SetActive(false);
    for (int i = 0; i < 20; ++i) Templates::Create("ControlsDemo", original);
    for (auto _ : state) {
        SceneObject* panel = original->Copy();
        panel->SetActive(true);
        Loop::Step(frame);
        panel->Destroy();
        Loop::Step(frame);
    }
    state.counters["objects"] = static_cast<double>(CountObjects(original));
}
BENCHMARK(OpenAndCloseALargePanel)->Unit(benchmark::kMicrosecond);

void FrameInWhichNothingChanges(benchmark::State& state) {
    Stage stage;
    for (int i = 0; i < state.range(0); ++i) Templates::Create("ControlsDemo");
    Loop::Step(frame);
    for (auto _ : state) Loop::Step(frame);
}
BENCHMARK(FrameInWhichNothingChanges)->Arg(1)->Arg(20)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace lordward
