// Stars as codes that labels show as small pictures.
#pragma once

#include <string>
#include <string_view>

namespace lordward::GameUtil {

inline constexpr std::string_view WhiteStar = "hxx|", YellowStar = "xx|", RedStar = "redxx|",
                                  YellowRedStar = "yredxx|";

// Up to five stars; from 6 on always five, which change their colour one after the other.
std::string GetStarString(int star);
// A sign for each star, all of the same colour.
std::string GetColorStarString(int star, std::string_view starSign);

}  // namespace lordward::GameUtil
