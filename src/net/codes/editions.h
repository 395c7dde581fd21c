// The codes of the publishing editions: requests of the client, and pushes of the server. Those below 20000
// are the balancer's, which answers on the short channel.
#pragma once

namespace lordward::NetProtocol {

inline constexpr int ON_UPDATE_QQGAME_BLUE = 470;
inline constexpr int ON_GET_A_D_EXTRA_REWARD = 26700;
inline constexpr int ON_OTHER_A_D = 26701;
inline constexpr int ON_QQGAME_GET_NEW_PLAYER_GIFT = 26800;
inline constexpr int ON_QQGAME_GET_GROWTH_GIFT = 26801;
inline constexpr int ON_QQGAME_GET_DAY_GIFT = 26802;
inline constexpr int ON_QQGAME_ACTIVITED_BLUE_HERO = 26803;
inline constexpr int ON_QQGAME_GET_HALL_NEW_PLAYER_GIFT = 26804;
inline constexpr int ON_QQGAME_GET_HALL_GROWTH_LEVEL_GIFT = 26805;
inline constexpr int ON_QQGAME_GET_HALL_DAY_GIFT = 26806;

}  // namespace lordward::NetProtocol
