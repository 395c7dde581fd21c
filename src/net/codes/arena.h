// The codes of the battles and teams of players: requests of the client, and pushes of the server.
#pragma once

namespace lordward::NetProtocol {

// Fixes the message numbers by which client and server tell battle and team messages apart.
// Direction comes from the namespace: NetProtocol here runs from 20820 to 25012, NetCall from
// 50012 to 65007, so the two ranges don't meet. An ON_ prefix says nothing about direction, since
// it occurs in both. The constants are integers known at compile time, so they can serve as case
// labels, and being inline they can be included in many source files without a clash at link time.
// A changed value must change on the server too, or the two ends stop understanding each other.
inline constexpr int TEAM_EMBATTLE_SAVE = 20820;
inline constexpr int ON_GET_ARENA_DATA = 21300;
inline constexpr int ON_ARENA_CHALLENGE = 21301;
inline constexpr int ON_GET_ARENA_RECORD = 21302;
inline constexpr int ON_GET_RANK_DATA = 21303;
inline constexpr int ON_BUY_ARENA_COUNT = 21305;
inline constexpr int ON_SAVE_TEAM_INFO = 21306;
inline constexpr int ON_ARENA_BATTLE = 21307;
inline constexpr int ON_ARENA_HISTORY_RANK = 21312;
inline constexpr int ON_ARENA_HISTORY_RANK_STAGE = 21313;
inline constexpr int ON_ARENA_HISTORY_RANK_STAGE_GET = 21314;
// The number of a push can't be worked out from that of a request. MIRROR_RANKING is 22800 and
// ON_MIRROR_RANKING is 51601, a distance of 28801, while TEAM_SEARCH at 23410 and ON_TEAM_SEARCH
// at 52006 are 28596 apart. Look up both names instead of adding an offset.
inline constexpr int MIRROR_RANKING = 22800;
inline constexpr int MIRROR_SAVA_BATTLE = 22801;
inline constexpr int MIRROR_START_BATTLE = 22802;
// Stands apart from the arena codes at 21300 to 21314. The numbers right after it, 23121 to 23124,
// belong to shop.h, so this run can't be extended upwards from here.
inline constexpr int ON_ARENA_REWARD_RANK = 23120;
inline constexpr int TEAM_LOAD = 23400;
inline constexpr int TEAM_CTREATE = 23401;
inline constexpr int TEAM_INVITATION_LIST = 23402;
inline constexpr int TEAM_INVITATION_SEND = 23403;
inline constexpr int TEAM_INVITATION_OPERATOR = 23404;
inline constexpr int TEAM_INVITATION_ONE = 23405;
inline constexpr int TEAM_REMOVE_MEMBER = 23406;
inline constexpr int TEAM_MOVE_MEMBER_POS = 23407;
inline constexpr int TEAM_CHANGE_LEADER = 23408;
inline constexpr int TEAM_LEAVE = 23409;
inline constexpr int TEAM_SEARCH = 23410;
inline constexpr int TEAM_MEMBER_READY = 23411;
inline constexpr int TEAM_ROOM_JOIN = 23412;
inline constexpr int TEAM_ROOM_FAST_JOIN = 23413;
inline constexpr int PVP_TEAM_CTREATE = 23414;
// The values are written out because the run has steps in it: an enumeration counting on from
// 23414 would give 23415 here and shift the codes after it.
inline constexpr int BUY_PVP_COUNT = 23416;
inline constexpr int TEAM_BAN_HERO = 23417;
inline constexpr int TEAM_BATTLE_BEGIN = 23420;
inline constexpr int TEAM_CANCEL_MATCH = 23421;
inline constexpr int TEAM_ARRAY = 23422;
inline constexpr int TEAM_ARRAY_BATTLE_HERO = 23423;
inline constexpr int TEAM_ARRAY_LOAD_BATTLE_HERO = 23424;
inline constexpr int TEAM_ARRAY_READY = 23425;
inline constexpr int TEAM_UNLOCK_ROBOT = 23426;
inline constexpr int TEAM_CHANGE_ARRAY_INDEX = 23490;
inline constexpr int TEAM_CHANGE_REQ_ANSWER = 23491;
// Shares its neighbourhood with other subjects: 23751 is in player.h and 23752 in campaign.h. A
// range test on the hundreds would therefore mix arena messages with theirs.
inline constexpr int ON_ARENA_BATTLE_RED_CANCEL = 23753;
inline constexpr int ON_STARS_TASK_SHARE_LOAD = 24000;
inline constexpr int ON_STARS_TASK_SHARE = 24001;
inline constexpr int ON_STARS_TASK_SHARE_ACCEPT = 24002;
inline constexpr int ON_STARS_TASK_SHARE_REWARD = 24003;
inline constexpr int ON_STARS_TASK_SHARE_APPLY_MEMBER_LOAD = 24004;
inline constexpr int ON_STARS_TASK_SHARE_APPLY_MEMBER = 24005;
inline constexpr int ON_STARS_TASK_SHARE_APPLY_MEMBER_CLEAR = 24006;
inline constexpr int ON_LOAD_SCORE_ARENA_ENEMY = 24100;
inline constexpr int ON_UPDATE_SCORE_ARENA_ENEMY = 24101;
inline constexpr int ON_FIGHT_SCORE_ARENA = 24102;
// NetCall has a constant of this same name with the value 60001, so write the namespace out. Where
// both namespaces are opened by using directives, the bare name is ambiguous and doesn't compile.
inline constexpr int ON_LOAD_SCORE_ARENA_RECORD = 24103;
inline constexpr int ON_RECORD_SCORE_ARENA = 24104;
inline constexpr int LOAD_SCORE_ARENA_ENEMY_INFO = 25000;
inline constexpr int UPDATE_SCORE_ARENA_ENEMY_INFO = 25001;
inline constexpr int PEAK_GAME_SCORE_START_BATTLE = 25002;
inline constexpr int BUY_SCORE_ARENA_COUNT = 25003;
inline constexpr int GET_PEAK_GAME_SCORE_ACTIVITY_REWARD = 25004;
inline constexpr int PEAK_GAME_OUT_ARENA_BAN_HERO = 25005;
inline constexpr int GET_OUT_GAME_MATCH_LIST = 25006;
inline constexpr int GET_OUT_GAME_MATCH_TEAM_INFO = 25007;
inline constexpr int PEAK_GAME_OUT_ARENA_BET = 25008;
inline constexpr int LOAD_PEAK_GAME_BET_HISTORY = 25009;
inline constexpr int PEAK_GAME_OVERLORD_INFO = 25010;
inline constexpr int GET_OVERLORD_REWARD = 25011;
inline constexpr int GET_OUTGAME_MY_GROUP = 25012;

}  // namespace lordward::NetProtocol

namespace lordward::NetCall {

inline constexpr int ON_UPDATE_BATTLE_TEAM_INFO = 50012;
// Equal to ON_TEAM_BATTLE_BEGIN below, so a received 50800 can't be told apart by its number. One
// switch can't have both names as case labels, and a table keyed by code holds a single entry for
// the two.
inline constexpr int ON_LOAD_PVP_BATTLE_INFO = 50800;
inline constexpr int ON_TEAM_BATTLE_BEGIN = 50800;
inline constexpr int ON_LOAD_PVP_BATTLE_RESULT = 50801;
inline constexpr int ON_ARENA_DATA = 50900;
inline constexpr int ON_ARENA_LOG = 50901;
inline constexpr int ON_ARENA_RANK = 50902;
inline constexpr int ON_ARENA_LOAD_CAMP_INFO = 50904;
inline constexpr int ON_MIRROR_UPDATE_INFO = 51600;
inline constexpr int ON_MIRROR_RANKING = 51601;
inline constexpr int ON_MIRROR_BATTLE_INFO = 51602;
inline constexpr int ON_TEAM_INFO = 52001;
inline constexpr int ON_TEAM_INVITATION_LIST = 52002;
inline constexpr int ON_TEAM_INVITATION_LIST_UPDATE = 52003;
inline constexpr int ON_TEAM_UPDATE = 52004;
inline constexpr int ON_TEAM_INVITATION_TARGET = 52005;
inline constexpr int ON_TEAM_SEARCH = 52006;
inline constexpr int ON_TEAM_HAS_MEMBER_LEAVE = 52007;
inline constexpr int ON_TEAM_MEMBER_LEAVE_FOR_ME = 52008;
inline constexpr int ON_TEAM_ARRAY_INFO = 52020;
inline constexpr int ON_TEAM_ARRAY_UPDATE = 52021;
inline constexpr int ON_TEAM_CHANGE_INDEX_REQ = 52024;
inline constexpr int ON_STARS_SHEAR_LOAD = 59000;
inline constexpr int ON_STARS_SHEAR_LOAD_MEMBER = 59001;
inline constexpr int SCORE_ARENA_ENEMY_INFO = 60000;
inline constexpr int ON_LOAD_SCORE_ARENA_RECORD = 60001;
inline constexpr int ON_RANDOM_BATTLE_END_REWARD = 60002;
// Has the value 65000 in common with ON_LOAD_PEAK_SCORE_INFO. Whatever is registered under one
// name is also reached through the other, so treat the pair as one message when changing either.
inline constexpr int BUY_PEAK_GAME_SCORE_COUNT = 65000;
inline constexpr int ON_LOAD_PEAK_SCORE_INFO = 65000;
inline constexpr int GET_OUT_GAME_MATCH_INFO = 65002;
inline constexpr int GET_OUT_GAME_INFO = 65003;
inline constexpr int GET_BET_HISTORY = 65004;
inline constexpr int GET_OUT_GAME_OVER_LOAD_INFO = 65005;
inline constexpr int GET_OUT_GAME_MY_GROUP = 65006;
inline constexpr int SCORE_ARENA_DEFEND_TIP = 65007;

}  // namespace lordward::NetCall
