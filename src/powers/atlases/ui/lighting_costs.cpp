/*
 * Merges the costs of the given positions into a single list with one entry per type.
 */
#include "powers/atlases/ui/lighting_costs.h"

#include <algorithm>

#include "star_position_entity.pb.h"

namespace lordward {

std::vector<Reward> LightingCosts(const StarAtlasMgr::Positions& positions) {
    std::vector<Reward> costs;
    for (const StarPositionEntity* position : positions) {
        for (const Reward& cost : RewardsOf(position->cost())) {
            // The first cost of a type is copied and later ones are added to it, so 3 and 4 become
            // 7.
            const auto known = std::ranges::find(costs, cost.type, &Reward::type);
            if (known == costs.end()) {
                costs.push_back(cost);
            } else {
                known->num += cost.num;
            }
        }
    }
    return costs;
}

}  // namespace lordward
