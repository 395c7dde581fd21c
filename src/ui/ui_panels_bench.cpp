// The time that opening and closing take: the whole way of a panel through the stack, with its mask and its
// last frame. Beside it, the same template copied and destroyed without a stack.
#include <benchmark/benchmark.h>

#include <filesystem>

#include "engine/core/loop.h"
#include "engine/core/packaged.h"
#include "engine/graphics/canvas.h"
#include "engine/graphics/picture_table.h"
#include "engine/templates/templates.h"
#include "engine/ui/interface.h"
#include "ui/panels/ui_component.h"

namespace lordward {
namespace {

constexpr float frame = 1.0f / 60;

// Counts the object itself and all that is below it: a leaf gives 1, a parent with two leaves
// gives 3.
std::size_t CountObjects(const SceneObject* object) {
    std::size_t count = 1;
    for (const SceneObject* child : object->Children()) count += CountObjects(child);
    return count;
}

struct Ground {
    std::unique_ptr<Canvas> canvas = CreateNullCanvas();
    std::string largest;
    std::size_t objects = 0;

    Ground() {
        Packaged::SetFolder(SOURCE_DIR "/assets");
        Pictures().Load(SOURCE_DIR "/assets/pictures");
        // The drawing keeps a pointer to this object, so the destructor has to take it away before
        // the canvas is gone.
        Loop::SetDrawing([this] { Interface::Draw(*canvas); });
        FindLargest();
        Templates::Create("_Main");
    }
    ~Ground() {
        Loop::SetDrawing(nullptr);
        Templates::Reload();
        Loop::Reset();
    }

    // Goes through all template files and keeps the name and the count of the largest. Only a
    // greater count replaces them, so of two equal ones the first met stays, in whatever order the
    // directory gives them.
    void FindLargest() {
        for (const auto& file :
             std::filesystem::recursive_directory_iterator(SOURCE_DIR "/assets/templates")) {
            std::string name = file.path().stem().string();
            if (file.path().extension() != ".xml" || name == "parts") continue;
            const SceneObject* original = Templates::Find(name);
            // The benchmark opens the winner as a UIComponent, so templates without one are passed
            // over. The count walks a whole tree and therefore comes last.
            if (!original || !original->Get<UIComponent>() || CountObjects(original) <= objects) continue;
            objects = CountObjects(original);
            largest = name;
        }
    }

    void Report(benchmark::State& state) const {
        state.SetLabel(largest);
        state.counters["objects"] = static_cast<double>(objects);
    }
};

void OpenAndCloseTheLargestPanel(benchmark::State& state) {
    Ground ground;
    for (auto _ : state) {
        // A round has one frame with the panel open and two after End, so that what closing leaves
        // to later frames is still timed in the same round.
        auto* panel = UIComponent::Create<UIComponent>(ground.largest);
        Loop::Step(frame);
        panel->End();
        Loop::Step(frame);
        Loop::Step(frame);
    }
    ground.Report(state);
}
BENCHMARK(OpenAndCloseTheLargestPanel)->Unit(benchmark::kMicrosecond);

void CopyAndDestroyItsObjects(benchmark::State& state) {
    Ground ground;
    SceneObject* original = Templates::Find(ground.largest);
    SceneObject* hidden = SceneObject::Create("hidden");
    // The copies go below an inactive parent, and no frame runs in the loop: only copying and
    // destroying are timed.
    hidden->SetActive(false);
    for (auto _ : state) original->Copy(hidden)->DestroyNow();
    ground.Report(state);
}
BENCHMARK(CopyAndDestroyItsObjects)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace lordward
