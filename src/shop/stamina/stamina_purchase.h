#pragma once

namespace lordward {

// Stamina for diamonds, a few times a day. Each time costs more.
void SellStamina();

}  // namespace lordward
