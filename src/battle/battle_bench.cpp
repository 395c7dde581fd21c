// What a crowded battle costs in a frame, without its picture: 200 monsters on three roads, 12 heroes who
// strike them.
#include <benchmark/benchmark.h>

#include "battle/battle_world.h"

namespace lordward {
namespace {

void TwoHundredMonstersAndTwelveHeroes(benchmark::State& state) {
    EmptyField field;
    for (int i = 0; i < 12; ++i) {
        constexpr int kinds[] = {70002, 70003, 70009};
        field.AddHero(kinds[i % 3], {float(i % 6) * 3 - 8, 0.1f, i < 6 ? 1 : 4});
    }
    int fallen = 0;
    const auto fill = [&] {
        auto& monsters = field.battle.agentManager->GetAgentList(AgentType::MONSTER);
        for (; monsters.size() < 200; ++fallen) {
            field.AddMonster(1011, {float(fallen % 80) / 4 - 10, 0, float(fallen % 3) * 2.5f});
        }
    };
    fill();
    for (auto _ : state) {
        Loop::Step(BattleWorld::frame);
        state.PauseTiming();
        fill();
        state.ResumeTiming();
    }
    state.counters["fallen"] = fallen - 200;
}
BENCHMARK(TwoHundredMonstersAndTwelveHeroes)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace lordward
