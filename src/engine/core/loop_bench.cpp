// A frame over 10,000 live components beside a plain loop of virtual calls.
#include <benchmark/benchmark.h>

#include <vector>

#include "engine/core/loop.h"
#include "engine/core/scene_object.h"

namespace lordward {
namespace {

constexpr int count = 10'000;

class Counter : public Component {
  public:
    void OnFrame() override { ++frames; }
    int frames = 0;
};

// The components lie in memory the same way for both.
std::vector<Component*> MakeComponents() {
    std::vector<Component*> components;
    for (int i = 0; i < count; ++i) components.push_back(SceneObject::Create("counter")->Add<Counter>());
    Loop::Step(0.016f);
    return components;
}

void Frame_Components(benchmark::State& state) {
    MakeComponents();
    for (auto _ : state) Loop::Step(0.016f);
    Loop::Reset();
}
BENCHMARK(Frame_Components)->Unit(benchmark::kMicrosecond);

void Frame_VirtualCalls(benchmark::State& state) {
    auto components = MakeComponents();
    for (auto _ : state) {
        for (Component* component : components) component->OnFrame();
    }
    Loop::Reset();
}
BENCHMARK(Frame_VirtualCalls)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace lordward
