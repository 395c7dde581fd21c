// The codes of the emblems, relics, artifacts, atlases and codes: requests of the client, and pushes of the
// server.
#pragma once

namespace lordward::NetProtocol {

// Numbers the messages of several systems that strengthen heroes, with the artifacts taking the
// largest block, 24500 to 24515. Three artifact names, for decomposing, breach and strength point,
// stand in both namespaces with different values. The qualifier is therefore part of the meaning
// wherever these are used.
inline constexpr int EMBLEM_COMPOUND = 20202;
inline constexpr int EMBLEM_CHANGE = 20203;
inline constexpr int HOLY_DEVICE_SEAL_REMOVE = 22600;
inline constexpr int HOLY_DEVICE_ADD_LEVEL = 22601;
inline constexpr int HOLY_DEVICE_SUPER_TRANS = 22602;
inline constexpr int HOLY_DEVICE_NOR_TRANS = 22603;
inline constexpr int HOLY_DEVICE_SAVE_RESULT = 22604;
inline constexpr int HOLY_DEVICE_BATCH_CLEAR = 22605;
inline constexpr int ON_ARTIFACT_LOAD_INFO = 24500;
// The values go from 24500 straight to 24503, so the last digits don't match the position in the
// list.
inline constexpr int ON_ARTIFACT_STRENGTH = 24503;
inline constexpr int ON_ARTIFACT_DECOMPOSE = 24504;
inline constexpr int ON_ARTIFACT_CHANGE = 24505;
inline constexpr int ON_ARTIFACT_UP = 24506;
inline constexpr int ON_ARTIFACT_DOWN = 24507;
inline constexpr int ON_ARTIFACT_SYNTHESIS = 24508;
inline constexpr int ON_ARTIFACT_CHANGE_SAVE = 24509;
inline constexpr int ON_ARTIFACT_BUY_POINT = 24510;
inline constexpr int ON_ARTIFACT_STRENGTH_POINT = 24511;
inline constexpr int ON_ARTIFACT_BREACH = 24512;
inline constexpr int ON_ARTIFACT_FRAGMENT_SYNTHESIS = 24513;
inline constexpr int ON_ARTIFACT_QUALITY_CHANGE = 24514;
inline constexpr int ON_ARTIFACT_STAR = 24515;
inline constexpr int ON_UNLOCK_HERO_ATLAS = 26400;
inline constexpr int ON_HERO_ATLAS_LEVEL_UP = 26401;
inline constexpr int ON_UNLOCK_STAR_POSITION = 26403;
inline constexpr int ON_RESET_START_ATLAS = 26404;
// Follows directly on the time trial requests of campaign.h, which end at 26503. The 26500s as a
// whole thus don't stand for one feature.
inline constexpr int ON_ACTIVE_OR_UPGRADE_CODE_ATTR = 26504;
inline constexpr int ON_ACTIVE_OR_UPGRADE_CODE_SKILL = 26505;
inline constexpr int ON_AVALON_CODE_RESET_SKILL = 26506;
inline constexpr int ON_AVALON_CODE_RESET = 26507;

}  // namespace lordward::NetProtocol

namespace lordward::NetCall {

inline constexpr int TRANS_PYX = 51401;
inline constexpr int ON_ARTIFACT_INGO = 62000;
inline constexpr int ON_ARTIFACT_UPDATE_INGO = 62001;
inline constexpr int ON_ARTIFACT_DECOMPOSE = 62002;
// The order differs from that of the requests: there the strength point, 24511, comes before the
// breach, 24512, while here the breach is 62003 and the strength point 62005.
inline constexpr int ON_ARTIFACT_BREACH = 62003;
inline constexpr int ON_ARTIFACT_STRENGTH_POINT = 62005;
inline constexpr int ON_ADD_HERO_ATLAS = 69000;
inline constexpr int ON_UPDATE_HERO_ATLAS = 69001;
inline constexpr int ON_ADD_STAR_ATLAS = 69002;
inline constexpr int ON_UPDATE_STAR_ATLAS = 69003;
inline constexpr int ON_DELETE_STAR_ATLAS = 69004;
inline constexpr int ON_UPDATE_AVALON_CODE_INFO = 70000;

}  // namespace lordward::NetCall
