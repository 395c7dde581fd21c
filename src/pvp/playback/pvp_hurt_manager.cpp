#include "pvp/playback/pvp_hurt_manager.h"

#include <cstddef>

#include "engine/core/guard.h"

namespace lordward {

void PvpHurtManager::Update(float deltaTime) {
    // Actions that are added meanwhile stand behind all that are still to be looked at.
    for (std::size_t i = callbacks_.size(); i-- > 0;) {
        callbacks_[i].time += deltaTime;
        if (callbacks_[i].time < callbacks_[i].seconds) continue;
        const auto action = std::move(callbacks_[i].action);
        callbacks_.erase(callbacks_.begin() + std::ptrdiff_t(i));
        Guard("battle", action);
    }
}

}  // namespace lordward
