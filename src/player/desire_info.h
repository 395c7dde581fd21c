#pragma once

namespace lordward {

// The player's current wish.
struct DesireInfo {
    int id = 0;      // 0: none yet
    int item = 0;    // the reward that the player has chosen
    int status = 0;  // 1: fulfilled
};

}  // namespace lordward
