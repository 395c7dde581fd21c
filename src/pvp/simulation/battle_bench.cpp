// Measures a whole battle between players, which is computed in one frame.
#include <benchmark/benchmark.h>

#include "pvp/pvp_world.h"

namespace lordward {
namespace {

class FullTeams : public PvpWorld {
  public:
    // Three full roads on each side, and no hero falls before the time is up.
    FullTeams() {
        timeout = 90;
        AddBuff(1, BuffType::Burn,
                "overlay: 4 duration: 5 hurtInterval: 1 hurtValue: [1, 1, 1] buffTarget: 1");
        AddBuff(2, BuffType::AttackSpeed, "overlay: 1 duration: 4 hurtValue: [2, 0.1, 0, 9] buffTarget: 2");
        AddSkill(2, "BattleActiveSkill",
                 "skillPower: 1 angerConsume: 100 attackRange: 9 skillDamageType: 5 damageRange: 20 "
                 "damageCount: [0, 0.2, 0.4] buffId: [1, 2]");
        AddSkill(3, "BattleNormalAttack", "skillPower: 1 angerRecover: 20 attackRange: 3 damageCount: 0");
        for (int place = 0; place < 15; ++place) {
            heroes_.push_back(Hero({3, 2}, {{BaseEntity::MaxHp, 1e7f}}, place));
        }
    }
    PvpBattleRecord Compute() { return Fight(heroes_, heroes_); }

  private:
    std::vector<JsonValue> heroes_;
};

void ThirtyHeroesToTheTimeLimit(benchmark::State& state) {
    FullTeams teams;
    std::size_t frames = 0;
    for (auto _ : state) frames = teams.Compute().frames.size();
    state.counters["frames"] = double(frames);
}
BENCHMARK(ThirtyHeroesToTheTimeLimit)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace lordward
