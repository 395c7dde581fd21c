// The codes of the world boss and wild bosses: requests of the client, and pushes of the server.
#pragma once

namespace lordward::NetProtocol {

// Numbers the messages of two boss features, each with a block of its own in either direction. The
// world boss has 23700 to 23721 for requests and 56000 to 56032 for pushes; the wild bosses have
// 24400 to 24413 and 61000 to 61004. Several names occur in both namespaces with different values,
// so the qualifier decides which message is meant, and a wrong one still compiles.
inline constexpr int WORLD_BOSS_HELP_HERO = 23700;
inline constexpr int WORLD_BOSS_HELP_HERO_LIST = 23701;
inline constexpr int WORLD_BOSS_UPDATE_HELP_HERO = 23702;
inline constexpr int WORLD_BOSS_GOOD_PERSON_RANK = 23703;
inline constexpr int WORLD_BOSS_FINISH_CD = 23704;
inline constexpr int WORLD_BOSS_HURT_RANK = 23705;
inline constexpr int WORLD_BOSS_BATTLE = 23706;
inline constexpr int WORLD_BOSS_BATTLE_OVER = 23707;
inline constexpr int WORLD_BOSS_EMBATTLE = 23708;
inline constexpr int WORLD_BOSS_LOAD = 23709;
inline constexpr int WORLD_BOSS_HURT_INFO = 23710;
inline constexpr int WORLD_BOSS_LOAD_EMTEAM = 23711;
inline constexpr int WORLD_BOSS_AUTO_BATTLE = 23712;
inline constexpr int WORLD_BOSS_LAST_HURT = 23713;
inline constexpr int WORLD_BOSS_BOX_OPEN = 23714;
inline constexpr int WORLD_BOSS_BOX_OPEN_COUNT = 23715;
inline constexpr int WORLD_BOSS_BOX_LOG = 23716;
// The run steps from 23716 to 23719 here, so a value must be read from its constant and not
// counted from its position.
inline constexpr int WORLD_BOSS_RED_BAG_LOAD = 23719;
inline constexpr int WORLD_BOSS_RED_BAG_INFO = 23720;
inline constexpr int WORLD_BOSS_RED_BAG_OPEN = 23721;
// Its counterpart by position among the pushes is spelled with FIELD, as
// ON_LOAD_FIELD_BOSS_LIST_INFO, so a text search for WILD_BOSS doesn't find 61000.
inline constexpr int ON_LOAD_WILD_BOSS_LIST_INFO = 24400;
inline constexpr int ON_CALL_WILD_BOSS = 24401;
inline constexpr int ON_LOAD_WILD_BOSS_INFO = 24402;
inline constexpr int ON_WILD_BOSS_BATTLE = 24403;
inline constexpr int ON_WILD_BOSS_BATTLE_END = 24404;
inline constexpr int ON_WILD_BOSS_ROB_OTHER_PLAYER = 24405;
inline constexpr int ON_UPGRADE_WILD_BOSS_BOX_NUM = 24406;
inline constexpr int ON_WILD_BOSS_AUTO_BATTLE = 24408;
inline constexpr int ON_WILD_BOSS_CLEAR_COOL_TIME = 24409;
inline constexpr int ON_WILD_BOSS_EMBATTLE = 24410;
inline constexpr int ON_WILD_BOSS_GAME_START = 24411;
inline constexpr int ON_OPEN_WILD_BOSS_BOX = 24412;
inline constexpr int ON_WILD_BOSS_CALL_COMPOSE = 24413;

}  // namespace lordward::NetProtocol

namespace lordward::NetCall {

// The same name is 23700 in NetProtocol. Both are plain int, so the compiler accepts either where
// a code is expected and gives no warning of a mix-up.
inline constexpr int WORLD_BOSS_HELP_HERO = 56000;
inline constexpr int WORLD_BOSS_GOOD_PERSON = 56001;
inline constexpr int WORLD_BOSS_BOSS_INFO = 56002;
inline constexpr int WORLD_BOSS_HURT_INFO = 56003;
inline constexpr int WORLD_BOSS_EM_BATTLE_TEAM = 56004;
inline constexpr int WORLD_BOSS_BATTLE_TEAM = 56005;
inline constexpr int WORLD_BOSS_ALL_HURT = 56006;
inline constexpr int WORLD_BOSS_HURT_ITEM = 56007;
inline constexpr int WORLD_BOSS_RED_BAG_LOAD = 56020;
inline constexpr int WORLD_BOSS_RED_BAG_UPDATE = 56021;
inline constexpr int WORLD_BOSS_RED_BAG_INFO = 56022;
inline constexpr int WORLD_BOSS_BOX_OPEN_COUNT = 56030;
inline constexpr int WORLD_BOSS_BOX_OPEN_LOG = 56031;
inline constexpr int WORLD_BOSS_BOX_OPEN_TIME = 56032;
inline constexpr int ON_LOAD_FIELD_BOSS_LIST_INFO = 61000;
inline constexpr int ON_LOAD_WILD_BOSS_INFO = 61001;
inline constexpr int ON_WILD_BOSS_UPDATE_INFO = 61002;
inline constexpr int ON_WILD_BOSS_RESULT = 61003;
inline constexpr int ON_WILD_BOSS_HERO_TEAM = 61004;

}  // namespace lordward::NetCall
