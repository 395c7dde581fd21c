// The names of events.
#pragma once

#include <string_view>

namespace lordward::SceneEvent {

// The views refer to string literals, which last as long as the program, so a holder may keep a
// view without copying its text. Views are equal when their texts are, so a new constant needs a
// text that no other one here has. Otherwise a listener that goes by the text couldn't tell the
// two events apart.
inline constexpr std::string_view START_NEW_SCENE_1 = "start_new_scene_1";
// This text is also the beginning of the one above. Only a comparison of the whole text tells the
// two apart, not a search for a prefix.
inline constexpr std::string_view START_NEW_SCENE = "start_new_scene";
// ON_KNAPSACK_RED is in the last group, whose events aren't fired, so it can't stand in for this
// one.
inline constexpr std::string_view ON_KNAPSACK_CHANGE = "on_knapsack_change";
// Names with and without ON_ stand side by side. The prefix is part of the text, so it can't be
// added or dropped on one side only.
inline constexpr std::string_view MINE_PAGE = "mine_page";
// The level and the sword have names in this group, while the similar names for the player's name
// and head are in the last group, which isn't fired.
inline constexpr std::string_view ON_PLAYER_LEVEL_CHANGE = "on_player_level_change";
inline constexpr std::string_view ON_PLAYER_SWORD_CHANGE = "on_player_sword_change";
// Data and state are two separate names: a listener for one doesn't hear the other.
inline constexpr std::string_view ON_MAIL_DATA_UPDATE = "on_mail_data_update";
inline constexpr std::string_view ON_MAIL_STATE_UPDATE = "on_mail_state_update";
inline constexpr std::string_view REFRESH_STORY_SCHEDULE = "refresh_story_schedule";
inline constexpr std::string_view ON_SOCIETY_CREATE_OK = "on_society_create_ok";
// CLOCES is spelled the same way in the constant and in its text. Code that writes the text out by
// hand has to match it letter for letter, which using the constant avoids.
inline constexpr std::string_view ON_SOCIETY_CLOCES_CREATE_WND = "on_society_cloces_create_wnd";
inline constexpr std::string_view ON_SOCIETY_DEL = "on_society_del";
inline constexpr std::string_view ON_SOCIETY_INFO_CHANGE = "on_society_info_change";
inline constexpr std::string_view ON_SOCIETY_MEMBER_CHANGE = "on_society_member_change";
// Not to be confused with ON_SOCIETY_ASSETS_CHANGE, which lacks SIGNIN and is among the events
// that nothing fires.
inline constexpr std::string_view ON_SOCIETY_ASSETS_SIGNIN_CHANGE = "on_society_assets_signin_change";
inline constexpr std::string_view SOCIETY_WAR_POINT_REFRESH = "society_war_point_refresh";
inline constexpr std::string_view ON_OPEN_SHADECAMERA = "on_open_shadecamera";
// ON_CREAT_ANGER, in the last group, is a different name and isn't fired.
inline constexpr std::string_view ON_ADD_ANGER = "on_add_anger";
inline constexpr std::string_view ON_BUFF_FIRE = "on_buff_fire";
inline constexpr std::string_view ON_ATTACK_HIT = "on_attack_hit";
inline constexpr std::string_view ON_TALENT_UPDATE = "on_talent_update";
inline constexpr std::string_view ON_REFRESH_ATTACK_COUNT = "on_refresh_attack_count";
inline constexpr std::string_view ON_BATTLE_START = "on_battle_start";
inline constexpr std::string_view ON_USE_ANGER_SKILL = "on_use_anger_skill";
inline constexpr std::string_view ON_MAIN_HERO_BE_ATTACK = "on_main_hero_be_attack";
inline constexpr std::string_view ON_GET_BUFF_CARD = "on_get_buff_card";
inline constexpr std::string_view ON_SEND_HARM_VALUE = "on_send_harm_value";
inline constexpr std::string_view ON_QUIT_BATTLE = "on_quit_battle";
inline constexpr std::string_view ON_CHAT_INFO_ADD = "on_chat_info_add";
// One event for each player id.
inline constexpr std::string_view ON_CHAT_INFO_PRIVATE_ADD = "on_chat_info_private_add_{0}";
// The private chat name above is a pattern: FormatText with the id 42 makes
// "on_chat_info_private_add_42" of it, and whoever fires and whoever listens must fill in the same
// id. This name has no placeholder and is used as it stands.
inline constexpr std::string_view ON_DM_MSG_ADD = "on_dm_msg_add";
// The other two names with LOST_CLOISTER, for its load and its battle info, are in the last group.
inline constexpr std::string_view ON_LOST_CLOISTER_BATTLE_RANKING = "on_lost_cloister_battle_ranking";
inline constexpr std::string_view NEW_DAY_UPDATE = "new_day_update";
inline constexpr std::string_view UI_CLOSE = "ui_close";
// ON_HERO_EMBATTLE and TEAM_BATTLE_ARRAY_UPDATE are names of their own; listening to this one
// doesn't cover them.
inline constexpr std::string_view EMBATTLE_CHANGE = "embattle_change";
inline constexpr std::string_view GUIDE_CONDITION_COMPLETE = "guide_condition_complete";
inline constexpr std::string_view BATTLE_FINISH_ENTER = "battle_finish_enter";
inline constexpr std::string_view SKILL_CAN_CAST_EVENT = "skill_can_cast_event";
// The text is in capitals, unlike its neighbours. Comparisons heed the case, so "show_skill_point"
// would be a different event.
inline constexpr std::string_view SHOW_SKILL_POINT = "SHOW_SKILL_POINT";
inline constexpr std::string_view BATTLE_DEAD_EVENT = "battle_dead_event";
inline constexpr std::string_view BATTLE_STATE_EVENT = "battle_state_event";
inline constexpr std::string_view SKILL_CAST = "skill_cast";
// The counterpart OPERATION_INFO_LOAD is in the last group, so only the rank's name can be waited
// for.
inline constexpr std::string_view OPERATION_RANK_LOAD = "operation_rank_load";
inline constexpr std::string_view UPDATE_LEFT_TIME = "update_left_time";
inline constexpr std::string_view SHOW_BEFORE_BATTLE_CAMP = "show_before_battle_camp";
inline constexpr std::string_view SHOW_BATTLE_CAMP_PLAYER = "show_battle_camp_player";
inline constexpr std::string_view SHOW_KILL_TIP = "show_kill_tip";
inline constexpr std::string_view UPDATE_BOSS_HP = "update_boss_hp";
inline constexpr std::string_view TEAM_INFO_UPDATE = "team_info_update";
inline constexpr std::string_view TEAM_HAS_MEMBER_CHANGE = "team_has_member_change";
inline constexpr std::string_view BOUGHT_ITEM = "bought_item";
// Capitals and the ending UPDATA are both part of the text. ACTIVITY_UPDATE in any case wouldn't
// match it.
inline constexpr std::string_view ACTIVITY_UPDATA = "ACTIVITY_UPDATA";
inline constexpr std::string_view TEAM_BATTLE_ARRAY_UPDATE = "team_battle_array_update";
inline constexpr std::string_view SCENE_LOAD_OVER = "scene_load_over";
// ARENA_RANK_CHANGE, in the last group, isn't fired and doesn't replace this name.
inline constexpr std::string_view ARENA_RANK_BATTLE_RED = "arena_rank_battle_red";
inline constexpr std::string_view STARS_UPDATE = "stars_update";
// Of the names with TURNTABLE, only this one is outside the last group. A listener for
// UPDATE_TURNTABLE_INFO or UPDATE_TURNTABLE_BOX_INFO isn't called by it.
inline constexpr std::string_view UPDATE_TURNTABLE_LOG = "update_turntable_log";
// UPDATE_WORLD_BOSS_BOX_INFO is a separate name in the last group.
inline constexpr std::string_view UPDATE_WORLD_BOSS_RED_BAG = "update_world_boss_red_bag";
inline constexpr std::string_view CLOSE_WILD_BOSS_BATTLE_PANEL = "close_wild_boss_battle_panel";
// Shares its first words with the name above, so only the whole text tells them apart.
inline constexpr std::string_view CLOSE_WILD_BOSS_STATUE_CHANGE = "close_wild_boss_statue_change";
inline constexpr std::string_view UPDATE_STORY_EMBATTLE_RECOMMEND_INFO =
    "update_story_embattle_recommend_info";
// Info and log are separate names here, and both are outside the last group; compare the
// turntable, where only the log is.
inline constexpr std::string_view UPDATE_HAPPY_LOTTERY_INFO = "update_happy_lottery_info";
inline constexpr std::string_view UPDATE_HAPPY_LOTTERY_LOG = "update_happy_lottery_log";
// This text alone starts with a capital letter and goes on in small ones. Writing it as
// "update_chaos_story_info" would miss it.
inline constexpr std::string_view UPDATE_CHAOS_STORY_INFO = "Update_chaos_story_info";
inline constexpr std::string_view UPDATE_ACCOUNT_BIND_STATUE = "update_account_bind_statue";
inline constexpr std::string_view UPDATE_PRIVILEGE_GIFT_INFO = "update_privilege_gift_info";
inline constexpr std::string_view UPDATE_PRIVILEGE_SINGLE_INFO = "update_privilege_single_info";
inline constexpr std::string_view ON_HERO_EMBATTLE = "on_hero_embattle";

// Fired for every reply before its request's own callback, with the request code and the reply.
inline constexpr std::string_view RESPONSE_EVENT = "RESPONSE_EVENT";

// Events that nothing fires: windows show such changes by themselves.
inline constexpr std::string_view ON_PLAYER_NAME_CHANGE = "on_player_name_change";
// A listener for a name of this group waits in vain until some code fires it. Before one of them
// is used, the place that makes the change has to fire it.
inline constexpr std::string_view ON_PLAYER_HEAD_CHANGE = "on_player_head_change";
inline constexpr std::string_view ON_UPDATE_POWER = "on_update_power";
inline constexpr std::string_view FETCH_PLAYER_INFO = "fetch_player_info";
inline constexpr std::string_view ON_SOCIETY_LIST = "on_society_list";
inline constexpr std::string_view ON_SOCIETY_APPLY_CHANGE = "on_society_apply_change";
// GIFE is in the constant and the text alike, so a change of spelling has to cover both.
inline constexpr std::string_view ON_SOCIETY_GIFE_CHANGE = "on_society_gife_change";
inline constexpr std::string_view ON_ONLINE_REWARD_RED = "on_online_reward_red";
inline constexpr std::string_view ON_TECHNOLOGY_UPDATE = "on_technology_update";
inline constexpr std::string_view ON_TECHNOLOGY_SPEEDUP_UP_UPDATE = "on_technology_speedup_up_update";
inline constexpr std::string_view ON_SOCIETY_ASSETS_CHANGE = "on_society_assets_change";
inline constexpr std::string_view ON_SOCIETY_DAILYTASK_BOX = "on_society_dailytask_box";
inline constexpr std::string_view ON_SOCIETY_RED = "on_society_red";
inline constexpr std::string_view ON_SOCIETY_STORY_BOSS = "on_society_story_boss";
inline constexpr std::string_view UPDATE_WARE_HOUSE_DATA = "update_ware_house_data";
inline constexpr std::string_view ON_FULLSCREEN_ATTACK_SHOW = "on_fullscreen_attack_show";
inline constexpr std::string_view ON_CREAT_ANGER = "on_creat_anger";
inline constexpr std::string_view ON_EQUIP_UPDATE = "on_equip_update";
inline constexpr std::string_view ON_KNAPSACK_RED = "on_knapsack_red";
inline constexpr std::string_view ON_ARTIFACT_UPDATE = "on_artifact_update";
// RECVED_COUND is likewise spelled the same in the text.
inline constexpr std::string_view ON_FRIEND_GIFT_RECVED_COUND = "on_friend_gift_recved_cound";
inline constexpr std::string_view ON_FRIEND_CHANGE = "on_friend_change";
inline constexpr std::string_view ON_FRIEND_DEL = "on_friend_del";
inline constexpr std::string_view ON_FRIEND_STRENGTH = "on_friend_strength";
inline constexpr std::string_view ON_FRIEND_APPLY_CHANGE = "on_friend_apply_change";
inline constexpr std::string_view ON_FRIEND_RECOMMEND = "on_friend_recommend";
inline constexpr std::string_view ON_LOAD_FRIEND_LIST = "on_load_friend_list";
inline constexpr std::string_view ON_UPDATE_LINE = "on_update_line";
inline constexpr std::string_view ON_LOST_CLOISTER_LOAD = "on_lost_cloister_load";
inline constexpr std::string_view ON_LOST_CLOISTER_BATTLE_INFO = "on_lost_cloister_battle_info";
// The final E is absent from the constant and the text, while GUIDING_STATE_CHANGE below has it.
inline constexpr std::string_view MIRROR_INFO_CHANG = "mirror_info_chang";
inline constexpr std::string_view GUIDING_STATE_CHANGE = "guiding_state_change";
inline constexpr std::string_view GUIDE_ALL_END_EVENT = "guide_all_end_event";
inline constexpr std::string_view UI_RECORD_FINISH = "ui_record_finish";
inline constexpr std::string_view MAIN_PANEL_FINISH = "main_panel_finish";
inline constexpr std::string_view GUIDE_SEND_EVENT = "guide_send_event";
inline constexpr std::string_view UI_INIT_COMPLETE = "ui_init_complete";
// Has no placeholder, unlike OPERATION_INFO_UPDATE below, which is a pattern and needs an id
// before it names an event.
inline constexpr std::string_view OPERATION_INFO_LOAD = "operation_info_load";
// One event for each activity id.
inline constexpr std::string_view OPERATION_INFO_UPDATE = "operation_info_update_{0}";
// For the activity id 7 the pattern above becomes "operation_info_update_7". The unfilled pattern
// is a different text, so it doesn't stand for all activities.
inline constexpr std::string_view SEVEN_SIGN_RED_POINT = "seven_sign_red_point";
inline constexpr std::string_view HERO_VIEW_CLOSE = "hero_view_close";
inline constexpr std::string_view HERO_VIEW_OPEN = "hero_view_open";
inline constexpr std::string_view ARENA_RANK_CHANGE = "arena_rank_change";
inline constexpr std::string_view STORY_FULL_START_GET_REWARD = "story_full_start_get_reward";
inline constexpr std::string_view HERO_TRIAL_UPDATE_ACTIVATION_INFO = "hero_trial_update_activation_info";
inline constexpr std::string_view UPDATE_SCORE_ARENA_ENEMY_INFO = "update_score_arena_enemy_info";
inline constexpr std::string_view UPDATE_PLAYER_POWER_INFO = "update_player_power_info";
inline constexpr std::string_view UPDATE_TURNTABLE_INFO = "update_turntable_info";
inline constexpr std::string_view MSG_PAY_SUCCESS = "msg_pay_success";
inline constexpr std::string_view UPDATE_WORLD_BOSS_BOX_INFO = "update_world_boss_box_info";
inline constexpr std::string_view UPDATE_TURNTABLE_BOX_INFO = "update_turntable_box_info";
inline constexpr std::string_view UPDATE_COOL_TIME = "update_cool_time";
inline constexpr std::string_view UPDATE_ARTIFACT_STRENGTH_POINT = "update_artifact_strength_point";
inline constexpr std::string_view UPDATE_ARTIFACT_STATUS = "update_artifact_status";
inline constexpr std::string_view UPDATE_ARTIFACT_DECOMPOSE = "update_artifact_decompose";
inline constexpr std::string_view LOAD_ELEVEN_MALL_INFO = "load_eleven_mall_info";
inline constexpr std::string_view UPDATE_HUNT_TREASURE_RED = "update_hunt_treasure_red";
inline constexpr std::string_view UPDATE_STAR_ATLAS_RIGHT = "update_star_atlas_right";
// The three names for these attributes differ only at the end: LIST, COST and SORT_LIST are
// separate events.
inline constexpr std::string_view UPDATE_AVALON_CODE_ATTR_LIST = "update_avalon_code_attr_list";
inline constexpr std::string_view UPDATE_AVALON_CODE_ATTR_COST = "update_avalon_code_attr_cost";
inline constexpr std::string_view UPDATE_AVALON_CODE_ATTR_SORT_LIST = "update_avalon_code_attr_sort_list";
inline constexpr std::string_view ON_BUY_WAR_TOKEN_SHOP_ITEM = "on_buy_war_token_shop_item";
inline constexpr std::string_view ON_UPDATE_ACHIEVE_WEEK_BOX_SCORE = "on_update_achieve_week_box_score";

}  // namespace lordward::SceneEvent
