// The codes of the shops, draws and payments: requests of the client, and pushes of the server. Those below
// 20000 are the balancer's, which answers on the short channel.
#pragma once

namespace lordward::NetProtocol {

// Numbers the messages for buying, drawing and claiming, from shop goods and payment orders to
// turntables, lotteries and war tokens. The goods and payment requests at 301 to 305 belong to the
// short channel, while from BUY_VIP_GIFT on the values lie above 20000. Six names occur in both
// namespaces, so a request and the push of the same name differ by their qualifier alone.
inline constexpr int ON_GET_GOODS = 301;
inline constexpr int ON_GET_ORDER_NO = 302;
inline constexpr int ON_PAY_APPSTORE = 303;
// Steps over 304, which is ON_GET_VERSION in login.h; the balancer's numbers are shared out
// between the two files.
inline constexpr int ON_PAY_GOOGLE_PLAY = 305;
inline constexpr int BUY_VIP_GIFT = 20017;
inline constexpr int BUY_COIN = 20018;
inline constexpr int ON_PLAYER_POWER_REP_LEVEL_UP = 20019;
inline constexpr int ON_PLAYER_POWER_REC = 20021;
inline constexpr int ON_CALL_ALTAR = 20500;
inline constexpr int ON_MAKE_ALTAR = 20501;
inline constexpr int ON_ARITFACT_ALTAR = 20502;
inline constexpr int BUY_SHOP_ITEM = 22203;
inline constexpr int ON_GET_PAY_REWARD = 22204;
inline constexpr int REFRESH_STORE = 22205;
inline constexpr int PROMOTION_GIFT_BUY = 23102;
// As a push this name is 51803. Passing the wrong one of the two is no type error, so it would
// show up only when the program runs.
inline constexpr int PROMOTION_GIFT_DATA = 23103;
inline constexpr int PROMOTION_GIFT_CHECK = 23104;
inline constexpr int LOAD_ELEVEN_MALL_INFO = 23121;
inline constexpr int BUY_ELEVEN_MALL_INFO = 23122;
inline constexpr int BUY_LUCKY_ROLL_TIMES = 23123;
inline constexpr int LUCKY_ROLL_OPEN = 23124;
inline constexpr int ON_LOAD_TURNTABLE_INFO = 24200;
inline constexpr int ON_UPDATE_TURNTABLE_INFO = 24201;
inline constexpr int ON_TURNTABLE_START = 24202;
inline constexpr int ON_LOAD_TURNTABLE_REWARD_LOG = 24203;
// The step from 24203 to 24205 is part of the numbering; closing it up would change this code and
// the next.
inline constexpr int ON_GET_TURNTABLE_BOX_REWARD = 24205;
inline constexpr int ON_DIAMOND_TURNTABLE_START = 24206;
inline constexpr int ON_LOAD_LOTTERY_INFO = 24800;
inline constexpr int ON_CHOOSE_LOTTERY_REWARD = 24801;
inline constexpr int ON_OPEN_CARD_LOTTERY_REWARD = 24802;
inline constexpr int ON_FAST_OPEN_CARD_LOTTERY_REWARD = 24803;
inline constexpr int ON_UPDATE_LOTTERY_INFO = 24804;
inline constexpr int ON_LOAD_LOTTERY_LOG = 24805;
inline constexpr int ON_PANDORA_FRAGMENT_MIX = 24901;
inline constexpr int ON_PANDORA_FRAGMENT_GET_REWARD = 24902;
inline constexpr int ON_PANDORA_FRAGMENT_SPEED_UP = 24903;
inline constexpr int ON_PANDORA_FRAGMENT_OPEN = 24904;
inline constexpr int ON_LOAD_PRIVILEGE_GIFT_INFO = 26100;
inline constexpr int ON_BUY_PRIVILEGE_GIFT = 26101;
inline constexpr int ON_YUGOU_PRIVILEGE_GIFT = 26102;
inline constexpr int ON_LOAD_WAR_TOKEN_INFO = 26600;
inline constexpr int ON_GET_WAR_TOKEN_REWARD = 26601;
inline constexpr int ON_GET_WAR_TOKEN_WELFARE_REWARD = 26602;

}  // namespace lordward::NetProtocol

namespace lordward::NetCall {

// Exactly 30000 above the request of the same name, but that is no rule: LOAD_ELEVEN_MALL_INFO
// goes from 23121 to 51810, a distance of 28689.
inline constexpr int ON_CALL_ALTAR = 50500;
inline constexpr int UPDATE_GOOD_DATA = 51000;
inline constexpr int UPDATE_FIXTIME_STORE = 51802;
inline constexpr int PROMOTION_GIFT_DATA = 51803;
inline constexpr int LOAD_ELEVEN_MALL_INFO = 51810;
inline constexpr int UPDATE_ELEVEN_MALL_INFO = 51811;
inline constexpr int BUY_LUCKY_ROLL_TIMES = 51812;
inline constexpr int LUCKY_ROLL_OPEN_INFO = 51813;
// The turntable pushes begin at 57050, because 57000 is already ON_MARQUEE_MSG in social.h.
inline constexpr int LOAD_TURNTABLE_INFO = 57050;
inline constexpr int TURNTABLE_REWARD_INFO = 57051;
inline constexpr int TURNTABLE_REWARD_LOG = 57052;
inline constexpr int TURNTABLE_BOX_DATA_UPDATE = 57053;
inline constexpr int TURNTABLE_BOX_REWARD_RECV_UPDATE = 57054;
inline constexpr int TURNTABLE_DIAMOND_REWARD = 57055;
inline constexpr int TURNTABLE_DIAMOND_REWARD_LOG = 57056;
inline constexpr int ON_UPDATE_LOTTERY_INFO = 63000;
inline constexpr int ON_UPDATE_LOTTERY_LOG = 63001;
inline constexpr int ON_LOAD_PRIVILEGE_GIFT_INFO = 66000;
inline constexpr int ON_UPDATE_PRIVILEGE_GIFT_INFO = 66001;
inline constexpr int ON_WAR_TOKEN_INFO = 71000;
inline constexpr int ON_UPDATE_WAR_TOKEN_INFO = 71001;

}  // namespace lordward::NetCall
