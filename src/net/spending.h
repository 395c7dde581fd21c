// Requests that cost the player something for good: diamonds, items, stamina, what is taken apart. While one
// of them has no answer yet, no tap is heard (see SocketIOManager): what the player sees, his purse and the
// prices, is from before.
#pragma once

namespace lordward {

bool IsSpending(int code);

}  // namespace lordward
