// Names for the keys of texts that several files ask for, or that are misspelt:
//
//     LanguageTool::GetText(LanguageConstant::NO_SOCIETY)
//
// A key's name is the key in capitals. The build writes these names from assets/texts/, so the name of a text
// that isn't there doesn't compile. Names that differ from their keys stand here.
#pragma once

namespace lordward::LanguageConstant {

#include "text_keys.inc"

inline constexpr auto& full_level_text = FULL_LEVEL_TEXT;
inline constexpr auto& UNKONW = UNKNOW;
inline constexpr auto& SCORE_ARENA_LOOK_LINE_TITLE = LOOK_LINE_TITLE;
inline constexpr auto& RANK_REWARD_BTN_LAB = RANK_REWARD_LAB;
inline constexpr auto& ARENA_STORE_BTN_LAB = ARENA_STORE_LAB;
inline constexpr auto& ARENA_CUR_RANK_REWARD = CUR_RANK_REWARD;
inline constexpr auto& TEAM_BATTLE = TEAM_BATTLE_COMBAT;
inline constexpr auto& NO_SOCIETY = NO_COIETY;
inline constexpr auto& SCORE_ARENA = FUNCTION_NAME_59;
inline constexpr auto& STACK_RECORD = STAKE_RECORD;
inline constexpr auto& STACK_RECORD_WIN = STAKE_RECORD_WIN;
inline constexpr auto& STACK_RECORD_LOSE = STAKE_RECORD_LOSE;
inline constexpr auto& VIP_ITEMS_TITLE = VIP_ITEMS_DES;
inline constexpr auto& VIP_GIFT_TITLE = VIP_GIFT_DES;
inline constexpr auto& EDNLESS_TITLE = ENDLESS_TITLE;
inline constexpr auto& TRAIL_GOLD_REWARD = TRIAL_GOLD_REWORD;
inline constexpr auto& SYNTHESISTIPS_NUM = SYNTHESISTIPS_NUM_LAB;
inline constexpr auto& SOCIETY_APPLY_CURR = SOCIETY_CURR_NUM;
inline constexpr auto& BUY_ONCE_TIME = BUY_ONE_TIME;
inline constexpr auto& LOST_CLOISTER_BATTLE_TIME_OUT = SERVER_ERROR_MESSAGE_5400;
inline constexpr auto& DIFFICULTY_CHOOSE = DIFFICULTY_CH;
inline constexpr auto& MY_TEAM_ONE_INVITATION = MY_TEAM_MEMBER_ONE_INVITATION;
inline constexpr auto& MY_TEAM_BEGIN_BATTLE = MY_TEAM_MEMBER_BEGIN_BATTLE;
inline constexpr auto& WILLING_LAB = WILLING;
inline constexpr auto& SAVE_TO_PHONE_LAB = SAVE_TO_PHONE;
inline constexpr auto& WORLD_BOSS_TITLE_NUM = WORLD_BOSS_TITLE_NAME;
inline constexpr auto& WORLD_BOSS_RED_BAG_UN_OVER = WORLD_BOSS_RED_BAG_UNOPEN;
inline constexpr auto& HERO_FRAGMENT_DECOMPOSE_ONE_KEY_ADD = HERO_DECOMPOSE_ONE_KEY_ADD;
inline constexpr auto& BAN_HERO_TITLE = BAN_HERO_TITTLE;

// The beginning of a key, or its format: a number makes it whole.
inline constexpr char SERVER_ERROR_MESSAGE[] = "server_error_message_{0}";
inline constexpr char HERO_TYPE[] = "hero_type_{0}";
inline constexpr char ATTRIBUTE_TYPE_[] = "attribute_type_";
inline constexpr char ATTRIBUTE_ICON_FORMAT[] = "attribute_{0}";
inline constexpr char EQUIP_TYPE_[] = "equip_type_";
inline constexpr char EQUIP_QUALITY_NAME_TYPE_[] = "equip_quality_name_type_";
inline constexpr char ITEM_ICON_[] = "item_icon_";
inline constexpr char EQUIP_NAME_[] = "equip_name_";
inline constexpr char EQUIP_MATER_NAME[] = "equip_mater_name_{0}";
inline constexpr char SUIT_NAME_[] = "suit_name_";
inline constexpr char HERO_FATE_NAME_[] = "hero_fate_name_";
inline constexpr char MINE_AREA_[] = "mine_area_";
inline constexpr char MINE_LEVEL_[] = "mine_level_";
inline constexpr char HERO_CAMP[] = "hero_camp_{0}";
inline constexpr char MAIN_HERO_KNIGHT[] = "main_hero_knight_{0}";
inline constexpr char OUTGAME_LEFT_BTN_LAB[] = "outgame_left_btn_lab_{0}";
inline constexpr char HERO_HEAD_ICON[] = "hero_";
inline constexpr char VIP_SPRITE_FORMAT[] = "V_{0}";
inline constexpr char SOCIETY_CREATE_JOIN_STATUS[] = "society_create_join_status";
inline constexpr char SOCIETY_DUTY[] = "society_duty_{0}";
inline constexpr char SOCIETY_TECHNOLOGY_ACCELERATE_TYPE[] = "society_technology_accelerate_type_{0}";
inline constexpr char SOCIETY_SIGN_IN_TYPE[] = "society_sign_in_type_{0}";
inline constexpr char SOCIETY_SIGN_IN_TITLE[] = "society_sign_in_title_{0}";
inline constexpr char ATTACK_EFFECT_TYPE[] = "attack_effect_type_{0}";
inline constexpr char SKILL_OUTPUT_TYPE[] = "skill_output_type_{0}";
inline constexpr char SKILL_TALENT_TITLE[] = "skill_talent_title_{0}";
inline constexpr char HERO_ATTR_PAGE[] = "hero_attr_page_{0}";
inline constexpr char FRIEND_NOT_BODY[] = "friend_not_body_{0}";
inline constexpr char MSG_TYPE_[] = "msg_type_";
inline constexpr char VIP_FORMAT[] = "VIP{0}";
inline constexpr char LOST_CLOISTER_PAGE[] = "lost_cloister_page_{0}";
inline constexpr char HELP_DESC[] = "help_desc_{0}";
inline constexpr char MIRROR_BUTTON_SHOW_TYPE[] = "mirror_button_show_type_{0}";
inline constexpr char MAGIC_TOWER_PASS_CONDITION[] = "magic_tower_pass_condition_";
inline constexpr char MIRROR_DIFFICULTY[] = "mirror_difficulty_{0}";
inline constexpr char OPERATE_EVENT_TITLE_1[] = "operate_event_title_1_{0}";
inline constexpr char OPERATE_EVENT_TITLE_2[] = "operate_event_title_2_{0}";
inline constexpr char WEEK_FORMAT[] = "week_format_";
inline constexpr char OPENRATE_PAGE[] = "openrate_page_{0}";
inline constexpr char ACTIVITY_PAGE_FORMAT[] = "activity_page_{0}";
inline constexpr char SOCIETY_LOG_MAIN[] = "society_log_main_{0}";
inline constexpr char TEAM_COPY_DIFFICULTY[] = "team_copy_difficulty_{0}";
inline constexpr char TEAM_COPY_OPEN_TIME[] = "team_copy_open_time_{0}";
inline constexpr char TEAM_INVITATION_PAGE[] = "team_invitation_page_{0}";
inline constexpr char MY_TEAM_STATE_[] = "my_team_state_";
inline constexpr char MAIN_HERO_EMBLEM_TAB[] = "main_hero_emblem_tab_{0}";
inline constexpr char MAIN_HERO_EMBLEM_PAGE[] = "main_hero_emblem_page_{0}";
inline constexpr char CALL_ALTAR_TYPE_NAME[] = "call_altar_type_name_{0}";
inline constexpr char CALL_ALTAR_TYPE_DESC[] = "call_altar_type_desc_{0}";
inline constexpr char CALL_ALTAR_FEEL_BTN_TYPE[] = "call_altar_feel_btn_type_{0}";
inline constexpr char CALL_ALTAR_ONE_BTN_TYPE[] = "call_altar_one_btn_type_{0}";
inline constexpr char CALL_ALTAR_TEN_BTN_TYPE[] = "call_altar_ten_btn_type_{0}";
inline constexpr char CALL_ALTAR_TAB[] = "call_altar_tab_{0}";
inline constexpr char MAIN_MENU_CHAT_TYPE[] = "main_menu_chat_type_{0}";
inline constexpr char MAIN_MENU_TASK_STATUS[] = "main_menu_task_status_{0}";
inline constexpr char WORLD_BOSS_REWARD_RANK_PAGE[] = "world_boss_reward_rank_page_{0}";
inline constexpr char HERO_EXCHANGE_PAGE[] = "hero_exchange_page_{0}";
inline constexpr char ARTIFACT_EXCLUSIVE_SKILL_FUN_DESC[] = "artifact_exclusive_skill_fun_desc_{0}";

inline constexpr char CHINESE_COLON[] = "：";
inline constexpr char ENGTLISH_COLON[] = ":";

}  // namespace lordward::LanguageConstant
