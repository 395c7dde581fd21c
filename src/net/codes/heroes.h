// The codes of the heroes and the lord: requests of the client, and pushes of the server.
#pragma once

namespace lordward::NetProtocol {

// Sets the message numbers for raising, recruiting and equipping heroes and for the lord's powers.
// No name here occurs in both namespaces, yet the numbers border closely on powers.h: 20202 and
// 20203, right after the first two requests, are taken there.
inline constexpr int ON_LEVEL_UP_MAIN_HERO_SKILL = 20200;
inline constexpr int ON_RESET_TALENT_SKILL_POINT = 20201;
inline constexpr int ON_HERO_RECRUIT = 20300;
inline constexpr int ON_HERO_UPGRADE = 20301;
inline constexpr int ON_HERO_STEP_UPGRADE = 20302;
inline constexpr int ON_HERO_STAR_UPGRADE = 20303;
inline constexpr int ON_HERO_FATE_ACTIVE = 20304;
inline constexpr int ON_HERO_ONE_UPGRADE = 20305;
inline constexpr int ON_NEW_HERO_OPEN = 20320;
inline constexpr int HERO_FRAGMENT_DECOMPOSE = 20321;
inline constexpr int HERO_FRAGMENT_DECOMPOSE_EXCHANGE = 20322;
inline constexpr int ON_ADD_HERO_COMMET_INFO = 20330;
inline constexpr int ON_LOAD_HERO_COMMET_INFO = 20331;
inline constexpr int ON_HERO_CLICK_LIKE = 20332;
inline constexpr int ON_HERO_INLAY_HERALDRY = 20601;
inline constexpr int ON_HERO_UPGRADE_GRADE = 20602;
inline constexpr int ON_HERO_COMPOSE_HERALDRY = 20603;
inline constexpr int ON_HERO_ONE_KEY_INLAY_HERALDRY = 20604;
inline constexpr int ON_HERO_SKILL_AWAKE = 20605;
inline constexpr int ON_HERO_UPGRADE_SKILL = 20701;
inline constexpr int ON_LORD_POWER_BREAK = 24850;
inline constexpr int ON_LORD_POWER_STAR = 24851;

}  // namespace lordward::NetProtocol

namespace lordward::NetCall {

inline constexpr int ON_HERO_ADD = 50300;
inline constexpr int ON_HERO_UPDATE = 50301;
inline constexpr int ON_HERO_TRANSLATE = 50302;
inline constexpr int ON_HERO_COMMET_UPDATE = 50303;
inline constexpr int ON_HERO_COMMET_LOAD = 50304;
// Paired by number with TRANS_PYX, which is 51401 in powers.h, so the 51400s are split over two
// headers.
inline constexpr int UPDATE_PYX = 51400;
inline constexpr int ON_LORD_POWER_BREAK_INFO = 63051;
// Continues the run 69000 to 69004 of powers.h. Anyone adding an atlas push there must step past
// 69005.
inline constexpr int ON_UPDATE_ALL_EXIST_HERO = 69005;

}  // namespace lordward::NetCall
