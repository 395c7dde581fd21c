#pragma once

#include <string_view>

namespace lordward {

// The player's fights in the guild war: some free ones a day, and a few more for diamonds.
struct WarFights {
    static int Left();
    // Offers to buy another fight. If no more can be bought today, shows the text of `soldOutKey`.
    static void OfferMore(std::string_view soldOutKey);
};

}  // namespace lordward
