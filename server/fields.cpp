/*
 * Tells whether the fields of a request fit the code that it carries. A table maps each listed
 * code to one short text of field names, kinds and question marks. The check reads that text word
 * by word, looks each name up in the request, compares the value's kind and counts the hits.
 * Fields that the table doesn't name show up at the end, because the request then has more entries
 * than were counted. Some codes skip all this and accept whatever comes. Nothing here keeps state
 * between calls, so their order doesn't matter.
 */
#include "server/fields.h"

#include <algorithm>
#include <map>
#include <sstream>
#include <string>

#include "net/codes/activities.h"
#include "net/codes/arena.h"
#include "net/codes/bosses.h"
#include "net/codes/campaign.h"
#include "net/codes/editions.h"
#include "net/codes/guild.h"
#include "net/codes/heroes.h"
#include "net/codes/items.h"
#include "net/codes/login.h"
#include "net/codes/player.h"
#include "net/codes/powers.h"
#include "net/codes/shop.h"
#include "net/codes/social.h"

namespace lordward::server {
namespace {

// By name; those without a kind are whole numbers, and those with "?" may be missing. What stands in no line
// has no fields.
const std::map<int, const char*> allFields = {
    {NetProtocol::CHANGE_USER_NAME, "name:text"},
    {NetProtocol::CHANGE_USER_HEAD, "icon iconFrame"},
    {NetProtocol::PLAYER_INFO_DET, "targetGpId:text module"},
    {NetProtocol::ON_KNAPSACK_BUY_PP, "buyCount"},
    {NetProtocol::ON_KNAPSACK_GET, "type num"},
    {NetProtocol::ON_KNAPSACK_BOX, "type num rewardId"},
    {NetProtocol::UPDATE_INFO_ONLINE, "gpIds:list"},
    {NetProtocol::BUY_VIP_GIFT, "level"},
    {NetProtocol::ON_SUBMIT_BATTLE_RESULT, "battleId:text damageInfo:object isWin? id? taskTime?"},
    {NetProtocol::ON_PLAYER_POWER_REC, "num"},
    {NetProtocol::GUIDE_END, "guideId guideStep? guideIsEnd?"},
    {NetProtocol::BING_ACCOUNT_GET_REWARD, "type"},
    {NetProtocol::REDPOIONT_RECORD, "pointType"},
    {NetProtocol::GET_GIFT, "code:text"},

    {NetProtocol::GET_DAILY_TASK_REWARD, "taskId"},
    {NetProtocol::GET_MAIN_LINE_TASK_REWARD, "mainlineId"},
    {NetProtocol::ACHIEVE_GET_TASK_REWARD, "id"},
    {NetProtocol::ACHIEVE_GET_BOX_REWARD, "id"},
    {NetProtocol::TASK_BOX_REWARD, "id"},
    {NetProtocol::SEVEN_ACHIEVE, "id"},
    {NetProtocol::GET_SERVEN_ACHIEVE_BOX, "id"},

    {NetProtocol::ON_LEVEL_UP_MAIN_HERO_SKILL, "talentId"},
    {NetProtocol::ON_LORD_POWER_STAR, "type"},
    {NetProtocol::EMBLEM_COMPOUND, "emblemId count"},
    {NetProtocol::EMBLEM_CHANGE, "costId targetId count"},
    {NetProtocol::ON_HERO_RECRUIT, "debrisId"},
    {NetProtocol::ON_HERO_UPGRADE, "heroId"},
    {NetProtocol::ON_HERO_ONE_UPGRADE, "heroId targetLevel"},
    {NetProtocol::ON_HERO_STEP_UPGRADE, "heroId"},
    {NetProtocol::ON_HERO_STAR_UPGRADE, "heroId"},
    {NetProtocol::ON_HERO_FATE_ACTIVE, "heroId fateId"},
    {NetProtocol::ON_NEW_HERO_OPEN, "heroId"},
    {NetProtocol::HERO_FRAGMENT_DECOMPOSE, "exchangeInfo:list"},
    {NetProtocol::HERO_FRAGMENT_DECOMPOSE_EXCHANGE, "type num"},
    {NetProtocol::ON_ADD_HERO_COMMET_INFO, "heroId content:text"},
    {NetProtocol::ON_LOAD_HERO_COMMET_INFO, "heroId"},
    {NetProtocol::ON_HERO_CLICK_LIKE, "heroId id:text"},
    {NetProtocol::ON_HERO_INLAY_HERALDRY, "heroId heraldryId index"},
    {NetProtocol::ON_HERO_UPGRADE_GRADE, "heroId"},
    {NetProtocol::ON_HERO_COMPOSE_HERALDRY, "heraldryId num combineType? disPlay?"},
    {NetProtocol::ON_HERO_ONE_KEY_INLAY_HERALDRY, "heroId heraldryInfo:list"},
    {NetProtocol::ON_HERO_SKILL_AWAKE, "heroId skillId"},
    {NetProtocol::ON_HERO_UPGRADE_SKILL, "heroId skillId"},

    {NetProtocol::ON_EQUIP_COMPOUND, "debrisId num"},
    {NetProtocol::ON_EQUIP_STRENGTH, "id:text count"},
    {NetProtocol::ON_DRESS_EQUIP, "heroId equipId:text"},
    {NetProtocol::ON_UNDRESS_EQUIP, "heroId equipId:text"},
    {NetProtocol::ON_DECOMPOSE_EQUIP, "ids:list"},
    {NetProtocol::ON_UPGRADE_EQUIP, "equipId:text costInfo:list"},
    {NetProtocol::ON_EQUIP_ONE_WEAR, "heroId equipIds:list"},
    {NetProtocol::ON_EQUIP_ONE_TAKEOFF, "heroId"},
    {NetProtocol::ON_EQUIP_ONE_SMITHYSTRENG, "heroId equipInfo:list"},
    {NetProtocol::ON_EQUIP_DEVOUR, "equipId:text costItems:list"},

    {NetProtocol::ON_ARTIFACT_STRENGTH, "uuid:text luckyNum amuletId"},
    {NetProtocol::ON_ARTIFACT_DECOMPOSE, "ids:list"},
    {NetProtocol::ON_ARTIFACT_CHANGE, "uuid:text"},
    {NetProtocol::ON_ARTIFACT_UP, "uuid:text heroId"},
    {NetProtocol::ON_ARTIFACT_DOWN, "heroId"},
    {NetProtocol::ON_ARTIFACT_SYNTHESIS, "uuid:text donate:list"},
    {NetProtocol::ON_ARTIFACT_CHANGE_SAVE, "uuid:text save"},
    {NetProtocol::ON_ARTIFACT_BREACH, "uuid:text donate:list"},
    {NetProtocol::ON_ARTIFACT_FRAGMENT_SYNTHESIS, "artifactId num"},
    {NetProtocol::ON_ARTIFACT_QUALITY_CHANGE, "uuid:text"},
    {NetProtocol::ON_ARTIFACT_STAR, "artifactId:text"},
    {NetProtocol::HOLY_DEVICE_SEAL_REMOVE, "camp"},
    {NetProtocol::HOLY_DEVICE_ADD_LEVEL, "camp level"},
    {NetProtocol::HOLY_DEVICE_SUPER_TRANS, "camp"},
    {NetProtocol::HOLY_DEVICE_NOR_TRANS, "camp"},
    {NetProtocol::HOLY_DEVICE_SAVE_RESULT, "camp"},
    {NetProtocol::HOLY_DEVICE_BATCH_CLEAR, "camp targetProp count"},
    {NetProtocol::ON_UNLOCK_HERO_ATLAS, "heroId"},
    {NetProtocol::ON_HERO_ATLAS_LEVEL_UP, "heroId atlasLevel"},
    {NetProtocol::ON_UNLOCK_STAR_POSITION, "starAtlasId positionId oneKey"},
    {NetProtocol::ON_RESET_START_ATLAS, "starAtlasId"},
    {NetProtocol::ON_ACTIVE_OR_UPGRADE_CODE_ATTR, "avalonCodeId attrId"},
    {NetProtocol::ON_ACTIVE_OR_UPGRADE_CODE_SKILL, "avalonCodeId skillId"},
    {NetProtocol::ON_AVALON_CODE_RESET_SKILL, "avalonCodeId skillId"},
    {NetProtocol::ON_AVALON_CODE_RESET, "avalonCodeId"},

    {NetProtocol::ON_STORY_FIGHT, "id parentId"},
    {NetProtocol::ON_STORY_SWEEP, "id parentId sweepCount"},
    {NetProtocol::ON_SERVER_BATTLE_CHECK, "id parentId remainHp:number battleId:text?"},
    {NetProtocol::ON_UPDATE_EMBATTLE_INFO, "id:any parentId:any team:list"},
    {NetProtocol::ON_LOAD_EMBATTLE_INFO, "id parentId isGuide?"},
    {NetProtocol::ON_GET_CHAPTER_RE, "parentId rewardNo"},
    {NetProtocol::ON_RESET_FIGHT_COUNT, "id parentId"},
    {NetProtocol::ON_GET_CHAPTER_REWARD, "parentId"},
    {NetProtocol::ON_GET_CHAPTER_WAVE_REWARD, "id parentId"},
    {NetProtocol::ON_LIKE_RECOMMEND_EMBATTLE, "id parentId embattle:list"},
    {NetProtocol::ON_LOAD_RECOMMEND_EMBATTLE, "id parentId"},
    {NetProtocol::LOST_CLOISTER_BATTLE_ARRAY, "heroIds:list"},
    {NetProtocol::LOST_CLOISTER_BATTLE_SAVA, "energyArray:list monsterInfo:list buffInfo:list battleId:text"},
    {NetProtocol::LOST_CLOISTER_RANKING, "page pageNum"},
    {NetProtocol::LOST_CLOISTER_RECVED_WAVES_MAX, "wave"},
    {NetProtocol::MAGIC_TOWER_CHALLENGE, "storey level"},
    {NetProtocol::MAGIC_TOWER_CHOOSE_BUFF, "buffInfos:list"},
    {NetProtocol::MAGIC_TOWER_REWARD_BOX, "storey"},
    {NetProtocol::ON_PURGATORY_EMBATTLE, "id team:list"},
    {NetProtocol::ON_PURGATORY_BATTLE_FINISH, "id ratio reduceHp:number"},
    {NetProtocol::TRIAL_STORY_FIGHT, "type level"},
    {NetProtocol::TRIAL_STORY_SWEEP, "type level"},
    {NetProtocol::TRIAL_STORY_SUBMIT, "type level remainHp:number battleId:text dogShit:number"},
    {NetProtocol::TRIAL_STORY_EMBATTLE, "type level team:list"},
    {NetProtocol::TRIAL_STORY_BATTLE_INFO, "type level"},
    {NetProtocol::HERO_TRIAL_ACTIVATION_HERO, "heroId"},
    {NetProtocol::HERO_TRIAL_ON_BATTLE, "teamInfo:list"},
    {NetProtocol::HERO_TRIAL_SUBMIT_BATTLE_RESULT, "score:number battleId:text"},
    {NetProtocol::ON_RANDOMPOINT_BATTLE_START, "teamInfo:list costEnergy"},
    {NetProtocol::ON_ADD_VITALITY, "buyCount"},
    {NetProtocol::ON_CHAOS_EMBATTLE, "id parentId team:list"},
    {NetProtocol::ON_CHAOS_BATTLE_START, "id parentId"},
    {NetProtocol::ON_CHAOS_BATTLE_FINISH, "id parentId remainHp:number battleId:text"},
    {NetProtocol::ON_CHAOS_BATTLE_SWEEP, "id parentId"},
    {NetProtocol::ON_LOAD_CHAOS_EMBATTLE_INFO, "id parentId"},
    {NetProtocol::ON_BUY_CHAOS_FIGHT_COUNT, "id parentId count"},
    {NetProtocol::ON_GET_CHAOS_FIRST_REWATD, "id parentId"},
    {NetProtocol::ON_STAR_BATTLEFIELD_EMBATTLE, "teamInfo:list"},
    {NetProtocol::ON_SUBMIT_STAR_BATTLEFIELD_RESULT, "waveId chapterId isWin battleId:text"},
    {NetProtocol::ON_STAR_BATTLEFIELD_GET_PASS_REWARD, "chapterId"},

    {NetProtocol::TEAM_EMBATTLE_SAVE, "playId camp:flag formation:list hideIndex"},
    {NetProtocol::ON_SAVE_TEAM_INFO, "teamType team:list"},
    {NetProtocol::ON_SUBMIT_SOCIETY_RESULT, "battleId:text win:flag"},
    {NetProtocol::ON_GET_ARENA_DATA, "isGuide lastLogTime"},
    {NetProtocol::ON_GET_ARENA_RECORD, "id:text"},
    {NetProtocol::ON_GET_RANK_DATA, "num"},
    {NetProtocol::ON_ARENA_BATTLE, "targetGpId:text"},
    {NetProtocol::ON_ARENA_HISTORY_RANK_STAGE_GET, "gear"},
    {NetProtocol::ON_STARS_TASK_SHARE, "friends:list?"},
    {NetProtocol::ON_STARS_TASK_SHARE_ACCEPT, "taskId:text"},
    {NetProtocol::ON_STARS_TASK_SHARE_APPLY_MEMBER, "targetGpId:text"},
    {NetProtocol::MIRROR_START_BATTLE, "heroId"},
    {NetProtocol::PEAK_GAME_SCORE_START_BATTLE, "targetGpId:text"},
    {NetProtocol::GET_PEAK_GAME_SCORE_ACTIVITY_REWARD, "id"},
    {NetProtocol::ON_LOAD_SCORE_ARENA_RECORD, "lastLogTime"},
    {NetProtocol::ON_RECORD_SCORE_ARENA, "id:any"},
    {NetProtocol::PEAK_GAME_OUT_ARENA_BAN_HERO, "heroId"},
    {NetProtocol::GET_OUT_GAME_MATCH_LIST, "groupName:text step"},
    {NetProtocol::GET_OUT_GAME_MATCH_TEAM_INFO, "groupName:text teamId"},
    {NetProtocol::PEAK_GAME_OUT_ARENA_BET, "groupName:text teamId targetGpId:text betNum"},
    {NetProtocol::LOAD_PEAK_GAME_BET_HISTORY, "count lastLoadTime"},
    {NetProtocol::GET_OVERLORD_REWARD, "type id:text isHistory"},
    {NetProtocol::TEAM_CTREATE, "instanceId level"},
    {NetProtocol::PVP_TEAM_CTREATE, "type"},
    {NetProtocol::TEAM_INVITATION_LIST, "type level"},
    {NetProtocol::TEAM_INVITATION_SEND, "targetId:text roomId:text"},
    {NetProtocol::TEAM_INVITATION_OPERATOR, "fromGpId:text"},
    {NetProtocol::TEAM_INVITATION_ONE, "roomId:text?"},
    {NetProtocol::TEAM_REMOVE_MEMBER, "targetId:text roomId:text?"},
    {NetProtocol::TEAM_MOVE_MEMBER_POS, "targetId:text roomId:text?"},
    {NetProtocol::TEAM_CHANGE_LEADER, "targetId:text roomId:text?"},
    {NetProtocol::TEAM_LEAVE, "roomId:text?"},
    {NetProtocol::TEAM_SEARCH, "playId pageNo"},
    {NetProtocol::TEAM_MEMBER_READY, "operator"},
    {NetProtocol::TEAM_ROOM_JOIN, "roomId:text"},
    {NetProtocol::TEAM_ROOM_FAST_JOIN, "playId"},
    {NetProtocol::BUY_PVP_COUNT, "type count"},
    {NetProtocol::TEAM_BAN_HERO, "heroId"},
    {NetProtocol::TEAM_ARRAY_BATTLE_HERO, "heroId index"},
    {NetProtocol::TEAM_CHANGE_ARRAY_INDEX, "targetGp:text targetOrder"},
    {NetProtocol::TEAM_CHANGE_REQ_ANSWER, "requestId:any agree"},

    {NetProtocol::ON_SEND_WORLD_CHAT_MSG, "msg:text"},
    {NetProtocol::ON_SEND_PRIVATE_CHAT_MSG, "msg:text chatId:text"},
    {NetProtocol::ON_SEND_SOCIETY_CHAT_MSG, "msg:text"},
    {NetProtocol::ON_SEND_TEAM_CHAT_MSG, "msg:text"},
    {NetProtocol::ON_SEND_DM_MSG, "msg:text"},
    {NetProtocol::ON_LOAD_MAIL, "lastTime"},
    {NetProtocol::ON_READ_MAIL, "msgId:text"},
    {NetProtocol::ON_DEL_MAIL, "msgId:text"},
    {NetProtocol::ON_GET_MAIL, "msgId:text"},
    {NetProtocol::ON_GET_ALL_MAIL, "lastTime"},
    {NetProtocol::ON_DEL_ALL_MAIL, "lastTime"},
    {NetProtocol::ON_FRIEND_ADD, "friendIds:list"},
    {NetProtocol::ON_FRIEND_ACCEPT, "friendIds:list"},
    {NetProtocol::ON_FRIEND_SEARCH, "inviteCode:text"},
    {NetProtocol::ON_FRIEND_GIVE_STRENGTH, "targetGpId:text"},
    {NetProtocol::ON_FRIEND_DEL, "friendIds:list"},
    {NetProtocol::ON_FRIEND_RECEIVE_STRENGTH, "targetGpId:text"},
    {NetProtocol::ON_FRIEND_BATTLE, "targetGpId:text"},
    {NetProtocol::GET_COMMON_RANK_INFO, "rankType page pageNum"},
    {NetProtocol::SOCIETY_RANK, "page pageNum"},
    {NetProtocol::ON_PRAISE, "rankType targetId:text"},

    {NetProtocol::ON_SOCIETY_CREATE,
     "name:text icon iconBg frame frameBg joinStatus swordLimit levelLimit notice:text inNotice:text"},
    {NetProtocol::ON_SOCIETY_LIST, "page? pageNum? name:text?"},
    {NetProtocol::ON_SOCIETY_APPLY, "societyId:text"},
    {NetProtocol::ON_SOCIETY_APPLY_OK, "targetGpId:text"},
    {NetProtocol::ON_SOCIETY_APPLY_NO, "targetGpId:text"},
    {NetProtocol::ON_SOCIETY_CHANGE,
     "notice:text? inNotice:text? joinStatus? swordLimit? levelLimit? icon? iconBg? frame? frameBg?"},
    {NetProtocol::ON_SOCIETY_APPLY_CANCEL, "societyId:text"},
    {NetProtocol::ON_SOCIETY_TRANSFER_LORD, "targetGpId:text"},
    {NetProtocol::ON_SOCIETY_DUTY_UP, "targetGpId:text"},
    {NetProtocol::ON_SOCIETY_DUTY_DOWN, "targetGpId:text"},
    {NetProtocol::ON_SOCIETY_MEMBER_OUT, "targetGpId:text"},
    {NetProtocol::ON_SOCIETY_GIFE_OPEN, "id:text"},
    {NetProtocol::ON_SOCIETY_TECHONLOGY_STUDY, "techId level"},
    {NetProtocol::ON_SOCIETY_TECHONLOGY_ACCELERATE, "techId type"},
    {NetProtocol::ON_SOCIETY_SIGN_IN, "status"},
    {NetProtocol::ON_SOCIETY_LOG, "lastLoadTime"},
    {NetProtocol::CHANGE_SOCIETY_NAME, "name:text"},
    {NetProtocol::SOCIETY_BOX_REWARD, "boxId"},
    {NetProtocol::ON_SOCIETY_GIFE_LOG, "id:text"},
    {NetProtocol::ON_SOCIETY_STORY_ALLOT_TO_MENBER, "targetId:text rewardInfo:list"},
    {NetProtocol::ON_SOCIETY_WARE_HOUSE_ROCK_DETAIL, "type"},
    {NetProtocol::ON_SOCIETY_STORY_SET_DOUBLE_DAMAGE_TIME, "beginHour"},
    {NetProtocol::ON_SOCIETY_STORY_SET_BOSS_LEVEL, "level"},
    {NetProtocol::ON_SOCIETY_STORY_OPEN_BOX, "index"},
    {NetProtocol::ON_SOCIETY_BATTLE_START, "teams:list"},
    {NetProtocol::ON_SOCIETY_BATTLE_OVER, "injury battleId:text"},
    {NetProtocol::ON_SOCIETY_BOSS_EMBATTLE, "teams:list"},
    {NetProtocol::ON_GET_SOCIETY_BOSS_BOX_REWARD, "boxId"},
    {NetProtocol::SOCIETY_WAR_POINT, "pointId"},
    {NetProtocol::SOCIETY_WAR_DEF, "pointId"},
    {NetProtocol::SOCIETY_WAR_FIGHT, "pointId"},
    {NetProtocol::SOCIETY_WAR_ACT_STATE, "pageNo pageSize type"},
    {NetProtocol::SOCIETY_WAR_LOG, "fromTime"},
    {NetProtocol::SOCIETY_WAR_BATTLE_REC, "battleId"},
    {NetProtocol::LOAD_MINE_PAGE, "area page"},
    {NetProtocol::LOAD_MINE_LOG, "lastLoadTime"},
    {NetProtocol::DELETE_ENEMY_LOG, "targetGpid:text"},
    {NetProtocol::LOAD_MINE_INFO, "area page index"},
    {NetProtocol::UPGRADE_MINE, "area page index"},
    {NetProtocol::GET_BOX_REWARD, "area page index boxId"},
    {NetProtocol::GET_MINE_MSG, "area"},
    {NetProtocol::MINE_FIGHT, "area page index"},

    {NetProtocol::WORLD_BOSS_HELP_HERO, "heroId"},
    {NetProtocol::WORLD_BOSS_UPDATE_HELP_HERO, "isFree"},
    {NetProtocol::WORLD_BOSS_BATTLE_OVER, "injury assistantid:text"},
    {NetProtocol::WORLD_BOSS_EMBATTLE, "team:list index"},
    {NetProtocol::WORLD_BOSS_HURT_INFO, "recentTime"},
    {NetProtocol::WORLD_BOSS_LOAD_EMTEAM, "targetId:text"},
    {NetProtocol::WORLD_BOSS_LAST_HURT, "page pageNum"},
    {NetProtocol::WORLD_BOSS_RED_BAG_INFO, "envelopeId:text"},
    {NetProtocol::WORLD_BOSS_RED_BAG_OPEN, "envelopeId:text type"},
    {NetProtocol::ON_CALL_WILD_BOSS, "ballId"},
    {NetProtocol::ON_LOAD_WILD_BOSS_INFO, "bossId:text lastLoadTime"},
    {NetProtocol::ON_WILD_BOSS_BATTLE, "bossId:text battleArray:list"},
    {NetProtocol::ON_WILD_BOSS_BATTLE_END, "bossId:text damage battleId:text"},
    {NetProtocol::ON_WILD_BOSS_ROB_OTHER_PLAYER, "bossId:text targetGpId:text"},
    {NetProtocol::ON_WILD_BOSS_CLEAR_COOL_TIME, "type"},
    {NetProtocol::ON_WILD_BOSS_EMBATTLE, "team:list"},
    {NetProtocol::ON_OPEN_WILD_BOSS_BOX, "type"},
    {NetProtocol::ON_WILD_BOSS_CALL_COMPOSE, "type num"},

    {NetProtocol::ON_CALL_ALTAR, "drawType isFree count useItem"},
    {NetProtocol::ON_MAKE_ALTAR, "drawType isFree count useItem"},
    {NetProtocol::ON_ARITFACT_ALTAR, "drawType isFree count useItem"},
    {NetProtocol::BUY_SHOP_ITEM, "goodId storeType count"},
    {NetProtocol::REFRESH_STORE, "storeType"},
    {NetProtocol::ON_GET_PAY_REWARD, "type id"},
    {NetProtocol::PROMOTION_GIFT_BUY, "goodType"},
    {NetProtocol::PROMOTION_GIFT_CHECK, "goodType"},
    {NetProtocol::BUY_ELEVEN_MALL_INFO, "items:list"},
    {NetProtocol::ON_TURNTABLE_START, "count type"},
    {NetProtocol::ON_LOAD_TURNTABLE_REWARD_LOG, "type?"},
    {NetProtocol::ON_GET_TURNTABLE_BOX_REWARD, "boxId"},
    {NetProtocol::ON_CHOOSE_LOTTERY_REWARD, "rewardList:list"},
    {NetProtocol::ON_OPEN_CARD_LOTTERY_REWARD, "index"},
    {NetProtocol::ON_PANDORA_FRAGMENT_MIX, "count type"},
    {NetProtocol::ON_PANDORA_FRAGMENT_SPEED_UP, "count"},
    {NetProtocol::ON_PANDORA_FRAGMENT_OPEN, "boxId"},
    {NetProtocol::ON_BUY_PRIVILEGE_GIFT, "giftId:text count?"},
    {NetProtocol::ON_YUGOU_PRIVILEGE_GIFT, "giftId:text"},
    {NetProtocol::ON_GET_WAR_TOKEN_REWARD, "id"},
    {NetProtocol::ON_GET_WAR_TOKEN_WELFARE_REWARD, "id"},
    {NetProtocol::ON_GET_A_D_EXTRA_REWARD, "trialType?"},
    {NetProtocol::ON_OTHER_A_D, "type id"},
    {NetProtocol::ON_QQGAME_GET_GROWTH_GIFT, "level"},
    {NetProtocol::ON_QQGAME_GET_DAY_GIFT, "vipType"},
    {NetProtocol::ON_QQGAME_GET_HALL_GROWTH_LEVEL_GIFT, "level"},

    {NetProtocol::OPERATIONAL_ACTIVITIES_RANK_LOAD, "eventId"},
    {NetProtocol::GET_ACT_REWARD, "eventId gear"},
    {NetProtocol::MAKE_UP_SIGN, "weekDay"},
    {NetProtocol::ON_GET_OPEN_SERVER_ONLINE, "gear"},
    {NetProtocol::GET_SEVEN_RANK_REWARD, "rankType"},
    {NetProtocol::GET_SEVEN_RANK, "rankType"},
    {NetProtocol::ON_PRAY, "type"},
    {NetProtocol::ON_PRAY_2, "type"},
    {NetProtocol::ON_PRAY_3, "type"},
    {NetProtocol::ON_GET_PRAY_REWARD, "boxId"},
    {NetProtocol::ON_GET_PRAY_REWARD_2, "boxId"},
    {NetProtocol::ON_GET_PRAY_REWARD_3, "boxId"},
    {NetProtocol::ON_ADD_PRAY_TIMES, "count"},
    {NetProtocol::ON_ADD_PRAY_TIMES_2, "count"},
    {NetProtocol::ON_ADD_PRAY_TIMES_3, "count"},
    {NetProtocol::START_BAR_TASK, "taskId heroIds:list"},
    {NetProtocol::COMPLETE_BAR_TASK, "taskId"},
    {NetProtocol::GIVE_UP_BAR_TASK, "taskId"},
    {NetProtocol::DEL_AND_REFRESH_BAR_TASK, "taskId"},
    {NetProtocol::FEAST_GET_REWARD, "level target"},
    {NetProtocol::ON_SAVE_DESIRE, "item"},
    {NetProtocol::ON_HUNT_TREASURE_CALL, "count"},
    {NetProtocol::ON_HUNT_TREASURE_CALL2, "count"},
    {NetProtocol::ON_HUNT_TREASURE_GET_REWARD, "taskId"},
    {NetProtocol::ON_HUNT_TREASURE_GET_REWARD2, "taskId"},
    {NetProtocol::ON_HUNT_TREASURE_SCORE_EXCHANGE, "id"},
    {NetProtocol::ON_HUNT_TREASURE_SCORE_EXCHANGE2, "id"},
};

// Accounts bring fields of their channel, and testers what their commands need.
bool HasFreeFields(int code) {
    constexpr int jump = 26307;  // of testers, through the star battlefield
    // The first comparison covers every number up to and including CREATE_USER_INFO, so a new code
    // placed below it goes unchecked as well; the other two are single codes. HasItsFields asks
    // this before it looks into the table, so an entry in allFields for one of these codes would
    // have no effect. To have the fields of such a code checked, it has to leave this condition
    // and get an entry; without one it could only come with `command` alone.
    return code <= NetProtocol::CREATE_USER_INFO || code == NetProtocol::ON_SYNC_CONFIG_HTTP || code == jump;
}

// Compares only the outermost kind. A list passes whatever its entries are, an object whatever its
// keys, and a text even if it is empty, so handlers can still meet entries of unexpected kinds; a
// Json exception that comes of it becomes BadRequest in Dispatcher::Handle. Nothing is converted:
// the text "5" is no number, and 1 is no flag. A null fits no kind but `any`.
bool IsOfKind(const Json& value, const std::string& kind) {
    // An empty kind comes from a field written without a colon, such as `heroId`. It takes whole
    // numbers, negative ones included, but nothing that was written with a fraction or an
    // exponent: 3 passes, while 3.0 is stored as a floating-point number and fails, though its
    // value is whole. Ranges aren't looked at, so a count of 0 or -1 gets through here.
    if (kind.empty()) return value.is_number_integer();
    // Takes both forms, 250 as well as 250.5, so a value such as `remainHp` may come with or
    // without a fraction.
    if (kind == "number") return value.is_number();
    if (kind == "text") return value.is_string();
    if (kind == "flag") return value.is_boolean();
    if (kind == "list") return value.is_array();
    if (kind == "object") return value.is_object();
    // What is left is either `any`, which takes every value, or a word that no line above knows.
    // The latter gives false, so a misspelt kind in the table, say `txt`, makes HasItsFields turn
    // down each request that brings the field. If the field is optional and absent, the mistake
    // stays hidden, because its kind isn't looked at. A new kind needs its own line above this
    // one.
    return kind == "any";
}

}  // namespace

// Goes through the table's text for the code and leaves with false at the first required field
// that is missing or the first value of a wrong kind. Fields that nobody asked for are found by
// counting, not by a second search. For example, ON_SUBMIT_BATTLE_RESULT with `command`,
// `battleId`, `damageInfo` and `isWin` counts 1, 2, 3, 4, skips `id` and `taskTime`, and matches
// the request's four entries. One more field, say `note`, makes five entries against a count of
// four, and the result is false.
bool HasItsFields(int code, const Json& request) {
    if (HasFreeFields(code)) return true;
    // Of two entries with the same code std::map keeps the first and silently drops the second, so
    // a new line for a code that is listed already has to replace the old one.
    const auto known = allFields.find(code);
    // A code without an entry gets the empty text, so the loop below doesn't run and only a
    // request with nothing besides `command` passes. For a new code that takes fields, the entry
    // therefore has to come together with its handler, or its requests are turned down. Reading
    // from the stream splits the text at spaces, however many of them stand between two fields.
    std::istringstream fields(known == allFields.end() ? "" : known->second);
    // `command` carries the code itself and stands in no entry, so it is counted up front;
    // otherwise each proper request would have one field more than were found. Its kind isn't
    // compared here, since ReadEnvelope has to read the code from it first and throws without it.
    // An entry must not name `command` as well, or it would count twice.
    std::size_t found = request.contains("command") ? 1 : 0;
    for (std::string field; fields >> field;) {
        // The question mark has to be the last character, after the kind if there is one:
        // `battleId:text?`, not `battleId?:text`. The second form would count as required and look
        // for a key named `battleId?`. The mark comes off first, because otherwise it would stick
        // to the kind, and `text?` is a kind that IsOfKind doesn't know.
        const bool isOptional = field.back() == '?';
        if (isOptional) field.pop_back();
        // `find` gives npos for a field without a colon, and the minimum turns that into the
        // field's length. With `type`, colon becomes 4: the name is the first 4 characters, and
        // the kind below starts at min(5, 4) = 4, which leaves the empty text. With `name:text`,
        // colon is 4 too, and the kind starts at 5. Left as npos, colon + 1 would wrap round to 0,
        // and `type` itself would be taken for the kind.
        const auto colon = std::min(field.find(':'), field.size());
        const auto value = request.find(field.substr(0, colon));
        // Only an absent key counts as missing. A key that is there with the value null goes on to
        // the kind check and fails it, even with a question mark, unless the kind is `any`.
        if (value == request.end()) {
            if (!isOptional) return false;
            continue;
        }
        // Without the minimum, a field that has no colon would ask for a part that starts one past
        // its end, where `substr` throws std::out_of_range. An optional field that is present gets
        // the same check as a required one.
        if (!IsOfKind(*value, field.substr(std::min(colon + 1, field.size())))) return false;
        // Counts the fields that are both named in the table and present. An entry has to name a
        // field just once: `id id` would count the same key twice, and the total would no longer
        // fit the request.
        ++found;
    }
    // By now all required fields are there and of the right kinds, so the count falls short of the
    // size exactly when the request has a field that the entry doesn't name. For a code without
    // fields, `command` alone gives 1 and 1, and one further key gives 1 and 2.
    return found == request.size();
}

}  // namespace lordward::server
