// The codes of the talk, friends, mail and rankings: requests of the client, and pushes of the server.
#pragma once

namespace lordward::NetProtocol {

// Numbers the messages by which players reach each other: chat, mail, friends, rankings and the
// marquee. Requests for one subject mostly stand together, as the friends do from 22300 to 22311.
// The pushes for friends have their own order, so the two lists can't be matched by position.
inline constexpr int UPDATE_INFO_ONLINE = 20016;
inline constexpr int ON_SEND_WORLD_CHAT_MSG = 20901;
inline constexpr int ON_SEND_PRIVATE_CHAT_MSG = 20902;
inline constexpr int ON_SEND_SOCIETY_CHAT_MSG = 20903;
inline constexpr int ON_SEND_TEAM_CHAT_MSG = 20904;
inline constexpr int ON_LOAD_DM_MSG = 20905;
inline constexpr int ON_SEND_DM_MSG = 20906;
inline constexpr int ON_LOAD_MAIL = 22101;
// Mail requests go from 22101 to 22103 and later from 22104 to 22106, so they can't be produced by
// counting.
inline constexpr int ON_READ_MAIL = 22103;
inline constexpr int ON_DEL_MAIL = 22104;
inline constexpr int ON_GET_MAIL = 22106;
inline constexpr int ON_GET_ALL_MAIL = 22107;
inline constexpr int ON_DEL_ALL_MAIL = 22108;
inline constexpr int ON_FRIEND_ADD = 22300;
inline constexpr int ON_FRIEND_ACCEPT = 22301;
inline constexpr int ON_FRIEND_RECOMMEND = 22302;
inline constexpr int ON_FRIEND_SEARCH = 22303;
inline constexpr int ON_FRIEND_GIVE_STRENGTH = 22304;
inline constexpr int ON_FRIEND_DEL = 22305;
inline constexpr int ON_FRIEND_ALL = 22306;
inline constexpr int ON_FRIEND_GIVE_STRENGTH_ALL = 22307;
inline constexpr int ON_FRIEND_RECEIVE_STRENGTH = 22308;
inline constexpr int ON_FRIEND_RECEIVE_STRENGTH_ALL = 22309;
inline constexpr int ON_FRIEND_BATTLE = 22311;
inline constexpr int GET_COMMON_RANK_INFO = 22900;
inline constexpr int GET_MYSELF_RANK_INFO = 22901;
inline constexpr int ON_PRAISE = 22908;
inline constexpr int ON_GET_OTHER_MARQUEE_MSG = 23800;

}  // namespace lordward::NetProtocol

namespace lordward::NetCall {

inline constexpr int ON_PLAYER_ONLINE_STATE = 50011;
// The request of this name is 20905; qualify it, as the two differ in nothing but namespace and
// value.
inline constexpr int ON_LOAD_DM_MSG = 50030;
inline constexpr int ON_MAIL_DATA = 50701;
inline constexpr int ON_MAIL_STATE = 50702;
inline constexpr int ON_MAIL_REMOVE = 50703;
// First here, but seventh among the friend requests, where it is 22306. ON_FRIEND_ADD goes from
// 22300 to 51301 and ON_FRIEND_SEARCH from 22303 to 51303, so even close neighbours have different
// distances.
inline constexpr int ON_FRIEND_ALL = 51300;
inline constexpr int ON_FRIEND_ADD = 51301;
inline constexpr int ON_FRIEND_RECOMMEND = 51302;
inline constexpr int ON_FRIEND_SEARCH = 51303;
inline constexpr int ON_FRIEND_DEL = 51305;
inline constexpr int ON_FRIEND_REC_POWER = 51309;
inline constexpr int ON_FRIEND_SEND_POWER = 51310;
inline constexpr int ON_FRIEND_SEND_POWER_ALL = 51311;
inline constexpr int ON_FRIEND_ADD_APPLY = 51313;
inline constexpr int ON_FRIEND_BATTLE_TEAM = 51314;
inline constexpr int ON_FRIEND_LOAD_TARGET = 51315;
inline constexpr int ON_FRIEND_MY_APPLY_LIST = 51316;
inline constexpr int ON_FRIEND_ADD_ARRAY = 51317;
inline constexpr int ON_FRIEND_DEL_ARRAY = 51318;
// The closing underscore belongs to the identifier, which must be written with it.
inline constexpr int RANK_ = 51700;
inline constexpr int ON_MYSELF_RANK_INFOS = 51701;
inline constexpr int ON_MARQUEE_MSG = 57000;

}  // namespace lordward::NetCall
