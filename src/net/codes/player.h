// The codes of the player and his bag: requests of the client, and pushes of the server.
#pragma once

namespace lordward::NetProtocol {

// Numbers the messages on the player's profile, bag and battle results. This first value, 20000,
// is the lowest that is no longer below the balancer's limit. The rest is scattered among codes of
// other files: 20014, between two bag requests, is in login.h.
inline constexpr int ON_CHEAT = 20000;
inline constexpr int CHANGE_USER_NAME = 20004;
inline constexpr int CHANGE_USER_HEAD = 20005;
inline constexpr int PLAYER_INFO_DET = 20009;
inline constexpr int ON_KNAPSACK_SELL = 20010;
inline constexpr int ON_KNAPSACK_BUY_PP = 20012;
inline constexpr int ON_KNAPSACK_GET = 20013;
inline constexpr int ON_KNAPSACK_BOX = 20015;
// Sits between 20019 and 20021, both of which are in shop.h, so neighbouring numbers don't imply
// related messages.
inline constexpr int ON_SUBMIT_BATTLE_RESULT = 20020;
inline constexpr int ON_SYN_KNAPSACK_INFO = 20022;
inline constexpr int GUIDE_END = 20030;
inline constexpr int GET_GIFT = 21803;
inline constexpr int REDPOIONT_RECORD = 23751;
inline constexpr int ON_PLAYER_CHEAT = 24701;
inline constexpr int AABB = 26000;

}  // namespace lordward::NetProtocol

namespace lordward::NetCall {

inline constexpr int ON_PLAYER_ADD = 50002;
inline constexpr int ON_BAG_ADD_TIP = 50003;
inline constexpr int ON_BAG_REDUCE = 50004;
inline constexpr int ON_SYNC_MESSAGE = 50007;
inline constexpr int ON_BAG_ADD = 50009;
inline constexpr int PLAYER_INFO_DES = 50010;
// Starts a second group of bag pushes, away from 50003, 50004 and 50009.
inline constexpr int ON_BAG_CHANGE = 50050;
inline constexpr int ON_UPDATE_BAG_INFO = 50051;
inline constexpr int ON_TALENT_UPDATE = 50200;

}  // namespace lordward::NetCall
