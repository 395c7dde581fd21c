// The codes of the tasks and activities: requests of the client, and pushes of the server.
#pragma once

namespace lordward::NetProtocol {

// The numbers are agreed with the server: a name can be changed here alone, a number can't.
inline constexpr int BING_ACCOUNT_GET_REWARD = 20040;
inline constexpr int GET_DAILY_TASK_REWARD = 20100;
inline constexpr int GET_MAIN_LINE_TASK_REWARD = 20101;
inline constexpr int ACHIEVE_GET_TASK_REWARD = 20102;
inline constexpr int ACHIEVE_GET_BOX_REWARD = 20103;
inline constexpr int TASK_BOX_REWARD = 20104;
inline constexpr int SEVEN_ACHIEVE = 20105;
inline constexpr int GET_SERVEN_ACHIEVE_BOX = 20106;
inline constexpr int ON_GET_LIFE_CARD_REWARD = 22200;
inline constexpr int ON_GET_MONTH_CARD_REWARD = 22201;
inline constexpr int ON_ONLINE_TIME_REWARD = 22202;
// Refreshing, giving up, and deleting with a refresh are three requests, 22401, 22404 and 22406,
// so one can't stand in for another.
inline constexpr int REFRESH_BAR_TASK = 22401;
inline constexpr int COMPLETE_BAR_TASK = 22402;
inline constexpr int PRODUCE_NEXT_TASK = 22403;
inline constexpr int GIVE_UP_BAR_TASK = 22404;
inline constexpr int START_BAR_TASK = 22405;
inline constexpr int DEL_AND_REFRESH_BAR_TASK = 22406;
inline constexpr int GET_SEVEN_RANK_REWARD = 22905;
inline constexpr int SEVEN_RANK_LOAD = 22906;
inline constexpr int GET_SEVEN_RANK = 22907;
inline constexpr int OPERATIONAL_ACTIVITIES_INFO_LOAD = 23100;
inline constexpr int OPERATIONAL_ACTIVITIES_RANK_LOAD = 23101;
inline constexpr int LOAD_LONG_ACT = 23110;
inline constexpr int LOAD_FESTIVAL_ACT_LIST = 23111;
inline constexpr int GET_ACT_REWARD = 23120;
// From the second series to the third, each code grows by 4, as from 23130 to 23134. The first
// series doesn't fit that step: 23126 isn't in this list, so ON_PRAY is 5 below ON_PRAY_2, while
// its other codes are 4 below theirs. Take the codes by name and don't compute them.
inline constexpr int ON_PRAY = 23125;
inline constexpr int ON_GET_PRAY_REWARD = 23127;
inline constexpr int ON_GET_PRAY_RANK = 23128;
inline constexpr int ON_ADD_PRAY_TIMES = 23129;
inline constexpr int ON_PRAY_2 = 23130;
inline constexpr int ON_GET_PRAY_REWARD_2 = 23131;
inline constexpr int ON_GET_PRAY_RANK_2 = 23132;
inline constexpr int ON_ADD_PRAY_TIMES_2 = 23133;
inline constexpr int ON_PRAY_3 = 23134;
inline constexpr int ON_GET_PRAY_REWARD_3 = 23135;
inline constexpr int ON_GET_PRAY_RANK_3 = 23136;
inline constexpr int ON_ADD_PRAY_TIMES_3 = 23137;
inline constexpr int SEVEN_SIGN = 23200;
inline constexpr int WEEK_SIGN = 23201;
inline constexpr int MAKE_UP_SIGN = 23202;
inline constexpr int ON_MONTHLY_SIGNIN = 23203;
inline constexpr int ON_GET_OPEN_SERVER_ONLINE = 23204;
inline constexpr int FEAST_UP_LEVEL = 23760;
inline constexpr int FEAST_GET_REWARD = 23765;
inline constexpr int ON_SAVE_DESIRE = 23951;
inline constexpr int ON_GET_DESIRE = 23952;
// The second series repeats these five codes 10 higher, so the call is 26202 in one and 26212 in
// the other.
inline constexpr int ON_LOAD_HUNT_TREASURE_INFO = 26200;
inline constexpr int ON_LOAD_HUNT_TREASURE_DETAIL_INFO = 26201;
inline constexpr int ON_HUNT_TREASURE_CALL = 26202;
inline constexpr int ON_HUNT_TREASURE_GET_REWARD = 26203;
inline constexpr int ON_HUNT_TREASURE_SCORE_EXCHANGE = 26204;
inline constexpr int ON_LOAD_HUNT_TREASURE_INFO2 = 26210;
inline constexpr int ON_LOAD_HUNT_TREASURE_DETAIL_INFO2 = 26211;
inline constexpr int ON_HUNT_TREASURE_CALL2 = 26212;
inline constexpr int ON_HUNT_TREASURE_GET_REWARD2 = 26213;
inline constexpr int ON_HUNT_TREASURE_SCORE_EXCHANGE2 = 26214;

}  // namespace lordward::NetProtocol

namespace lordward::NetCall {

// Some names below exist in NetProtocol too, with other values: ON_GET_PRAY_RANK is 23128 there
// and 51815 here. Write the namespace with them; with using directives for both, such a name is
// ambiguous.
inline constexpr int ON_DAILY_UPDATE = 50100;
inline constexpr int ON_MAIN_LINE_TASK_UPDATE = 50101;
// Easily mistaken for the next one: 51710 is the rank data and 51711 the ranking data.
inline constexpr int SEVEN_RANK_DATA = 51710;
inline constexpr int SEVEN_RANKING_DATA = 51711;
inline constexpr int UPDATE_SEVEN_RANK_REC = 51712;
inline constexpr int ON_OPERATE_LOAD = 51800;
inline constexpr int ON_OPERATE_RANK = 51801;
inline constexpr int ON_FESTIVAL_LOAD = 51804;
inline constexpr int ON_LONG_TIME_LOAD = 51806;
// Here the series follow each other in steps of 2, an update and a rank each, and not in steps of
// 4 as among the requests.
inline constexpr int UPDATE_PRAY_INFO = 51814;
inline constexpr int ON_GET_PRAY_RANK = 51815;
inline constexpr int UPDATE_PRAY_INFO_2 = 51816;
inline constexpr int ON_GET_PRAY_RANK_2 = 51817;
inline constexpr int UPDATE_PRAY_INFO_3 = 51818;
inline constexpr int ON_GET_PRAY_RANK_3 = 51819;
inline constexpr int ON_LOAD_HUNT_TREASURE_INFO = 67000;
inline constexpr int ON_LOAD_HUNT_TREASURE_DETAIL_INFO = 67001;
// NetProtocol has no request of this name; the codes for loading are separate ones.
inline constexpr int ON_UPDATE_HUNT_TREASURE_DETAIL_INFO = 67002;
inline constexpr int ON_LOAD_HUNT_TREASURE_INFO2 = 67010;
inline constexpr int ON_LOAD_HUNT_TREASURE_DETAIL_INFO2 = 67011;
inline constexpr int ON_UPDATE_HUNT_TREASURE_DETAIL_INFO2 = 67012;
// The calls stand apart from the other codes of their series, 50 above the first one: 67000 and
// 67050, then 67010 and 67060. Among the requests, the distance is only 2.
inline constexpr int ON_HUNT_TREASURE_CALL = 67050;
inline constexpr int ON_HUNT_TREASURE_CALL2 = 67060;

}  // namespace lordward::NetCall
