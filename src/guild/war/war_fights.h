#pragma once

#include <string_view>

namespace lordward {

// The player's fights in the guild war: some a day for nothing, and a few more for diamonds.
struct WarFights {
    static int Left();
    // Sells one more, or tells by the text that there are none today.
    static void OfferMore(std::string_view soldOutKey);
};

}  // namespace lordward
