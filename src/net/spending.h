// Requests that cost the player something for good: diamonds, items, stamina, what is taken apart; and those
// that change what a hero wears, and with it what strengthening it costs. While one of them has no answer, no
// other is sent (see SocketIOManager): what the player sees, his purse and the prices, is from before.
#pragma once

namespace lordward {

bool IsSpending(int code);

}  // namespace lordward
