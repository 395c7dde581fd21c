// Requests that cost the player diamonds, items or stamina, or that take something apart; and those that
// change a hero's equipment, and with it the price of strengthening. While one of them has no answer yet, no
// other is sent (see SocketIOManager), because the screen still shows the old amounts and prices.
#pragma once

namespace lordward {

bool IsSpending(int code);

}  // namespace lordward
