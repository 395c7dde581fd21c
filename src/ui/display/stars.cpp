/*
 * Builds rows of stars by repeating picture codes.
 */
#include "ui/display/stars.h"

#include <algorithm>

namespace lordward::GameUtil {

std::string GetStarString(int star) {
    if (star <= 5) return GetColorStarString(star, WhiteStar);
    constexpr std::string_view colors[] = {WhiteStar, YellowStar, RedStar, YellowRedStar};
    // Star 7 gives colour 1 and 2 changed: two yellow, then three white. Above 5 the colour is at
    // least 1, so color - 1 stays valid.
    int color = std::min((star - 1) / 5, 3);
    int changed = std::min(star - 5 * color, 5);
    return GetColorStarString(changed, colors[color]) + GetColorStarString(5 - changed, colors[color - 1]);
}

std::string GetColorStarString(int star, std::string_view starSign) {
    constexpr int longestRow = 20;
    std::string stars;
    for (int i = 0; i < std::min(star, longestRow); ++i) stars += starSign;
    return stars;
}

}  // namespace lordward::GameUtil
