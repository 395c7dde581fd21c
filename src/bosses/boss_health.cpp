#include "bosses/boss_health.h"

#include "config/global_config.h"

namespace lordward {

std::int64_t BossHealth(std::int64_t base, int level) {
    const std::vector<int>& ratio = GlobalConfig::Instance().pveWorldBossRatio;
    if (ratio.size() < 2 || ratio[1] == 0) return 0;
    const std::int64_t growth = std::int64_t{level} + ratio[0];
    return base * growth * growth / ratio[1];
}

}  // namespace lordward
