// The codes of the equipment: requests of the client, and pushes of the server.
#pragma once

namespace lordward::NetProtocol {

inline constexpr int ON_EQUIP_COMPOUND = 20400;
inline constexpr int ON_EQUIP_STRENGTH = 20401;
inline constexpr int ON_DRESS_EQUIP = 20402;
inline constexpr int ON_UNDRESS_EQUIP = 20403;
inline constexpr int ON_DECOMPOSE_EQUIP = 20404;
inline constexpr int ON_UPGRADE_EQUIP = 20405;
inline constexpr int ON_EQUIP_ONE_WEAR = 20406;
inline constexpr int ON_EQUIP_ONE_TAKEOFF = 20407;
inline constexpr int ON_EQUIP_ONE_SMITHYSTRENG = 20408;
inline constexpr int ON_EQUIP_DEVOUR = 20409;

}  // namespace lordward::NetProtocol

namespace lordward::NetCall {

inline constexpr int ON_ADD_NEW_EQUIP = 50400;
inline constexpr int ON_UPDATE_EQUIP = 50401;
inline constexpr int ON_COST_EQUIP = 50402;

}  // namespace lordward::NetCall
