// The codes of the campaign and its challenges: requests of the client, and pushes of the server.
#pragma once

namespace lordward::NetProtocol {

// Gives numbers to the messages of the story chapters and of a row of separate challenge modes,
// such as the cloister, the tower, the trials and the star battlefield. Each mode mostly keeps to
// a block of its own: the tower, for instance, lies between 23000 and 23007. Blocks of other files
// lie between these, so a new number has to be checked against all the code headers. The compiler
// rejects a repeated name in a namespace, but not a repeated value.
inline constexpr int ON_STORY_FIGHT = 20801;
inline constexpr int ON_STORY_SWEEP = 20802;
inline constexpr int ON_SERVER_BATTLE_CHECK = 20803;
inline constexpr int ON_UPDATE_EMBATTLE_INFO = 20804;
inline constexpr int ON_LOAD_EMBATTLE_INFO = 20805;
// A different message from ON_GET_CHAPTER_REWARD, which is 20808. This name is a prefix of that
// one, so a cut-off name or a careless completion still compiles and sends 20806.
inline constexpr int ON_GET_CHAPTER_RE = 20806;
inline constexpr int ON_RESET_FIGHT_COUNT = 20807;
inline constexpr int ON_GET_CHAPTER_REWARD = 20808;
inline constexpr int ON_GET_CHAPTER_WAVE_REWARD = 20809;
inline constexpr int ON_LIKE_RECOMMEND_EMBATTLE = 20810;
inline constexpr int ON_LOAD_RECOMMEND_EMBATTLE = 20811;
inline constexpr int LOST_CLOISTER_LOAD = 22700;
inline constexpr int LOST_CLOISTER_BATTLE_ARRAY = 22701;
inline constexpr int LOST_CLOISTER_BATTLE_SAVA = 22702;
inline constexpr int LOST_CLOISTER_RANKING = 22703;
inline constexpr int LOST_CLOISTER_SWEEP = 22704;
// Distinct from LOST_CLOISTER_RECVED_WAVES_MAX at 22708; again the shorter name is the beginning
// of the longer.
inline constexpr int LOST_CLOISTER_RECVED_WAVES = 22705;
inline constexpr int LOST_CLOISTER_HANGUP_REWARD = 22706;
inline constexpr int LOST_CLOISTER_BATTLE_START = 22707;
inline constexpr int LOST_CLOISTER_RECVED_WAVES_MAX = 22708;
inline constexpr int MAGIC_TOWER_CHALLENGE = 23000;
inline constexpr int MAGIC_TOWER_SWEEP = 23001;
inline constexpr int MAGIC_TOWER_RESET = 23002;
inline constexpr int MAGIC_TOWER_CHOOSE_BUFF = 23003;
inline constexpr int MAGIC_TOWER_TEST_CHALLENGE = 23004;
inline constexpr int MAGIC_TOWER_REWARD_BOX = 23007;
inline constexpr int ON_PURGATORY_EMBATTLE = 23300;
inline constexpr int ON_PURGATORY_BATTLE_FINISH = 23301;
inline constexpr int TRIAL_STORY_FIGHT = 23600;
inline constexpr int TRIAL_STORY_SWEEP = 23601;
inline constexpr int TRIAL_STORY_SUBMIT = 23602;
inline constexpr int TRIAL_STORY_EMBATTLE = 23603;
inline constexpr int TRIAL_STORY_BATTLE_INFO = 23604;
// Lies well outside the other cloister requests, 22700 to 22708. A test for that range would leave
// this one out, so handlers should compare with the constant itself.
inline constexpr int LOST_CLOISTER_GET_CARD = 23752;
inline constexpr int HERO_TRIAL_LOAD_RANK = 23900;
inline constexpr int HERO_TRIAL_ACTIVATION_HERO = 23901;
inline constexpr int HERO_TRIAL_ON_BATTLE = 23902;
inline constexpr int HERO_TRIAL_SUBMIT_BATTLE_RESULT = 23903;
inline constexpr int ON_REFRESH_PASS = 24300;
inline constexpr int ON_RANDOMPOINT_BATTLE_START = 24301;
inline constexpr int ON_ADD_VITALITY = 24302;
inline constexpr int ON_OPEN_BOX = 24303;
inline constexpr int ON_EXCHANGE_BOX = 24304;
// The block starts at 24870 because the numbers below it are partly in use: heroes.h has 24850 and
// 24851.
inline constexpr int ON_CHAOS_EMBATTLE = 24870;
inline constexpr int ON_CHAOS_BATTLE_START = 24871;
inline constexpr int ON_CHAOS_BATTLE_FINISH = 24872;
inline constexpr int ON_CHAOS_BATTLE_SWEEP = 24873;
inline constexpr int ON_LOAD_CHAOS_EMBATTLE_INFO = 24874;
inline constexpr int ON_BUY_CHAOS_FIGHT_COUNT = 24875;
inline constexpr int ON_GET_CHAOS_FIRST_REWATD = 24876;
inline constexpr int ON_LOAD_STAR_BATTLEFIELD_INFO = 26300;
inline constexpr int ON_STAR_BATTLEFIELD_EMBATTLE = 26301;
inline constexpr int ON_STAR_BATTLEFIELD_BATTLE = 26302;
inline constexpr int ON_SUBMIT_STAR_BATTLEFIELD_RESULT = 26303;
inline constexpr int ON_STAR_BATTLEFIELD_REFRESH_CONDITION = 26304;
inline constexpr int ON_STAR_BATTLEFIELD_GET_PASS_REWARD = 26305;
inline constexpr int ON_LOAD_STAR_BATTLEFIELD_EMBATILE = 26306;
inline constexpr int ON_BATTLE_TIME_TEMPLE = 26500;
inline constexpr int ON_RECEIVE_TIME_TEMPLE_REWARD = 26501;
inline constexpr int ON_TIME_TRIAL_REFRESH = 26502;
// Ends this file's share of the 26500s. The next value, 26504, is already a request in powers.h,
// so a further time trial code can't simply take it.
inline constexpr int ON_TIME_TRIAL = 26503;

}  // namespace lordward::NetProtocol

namespace lordward::NetCall {

inline constexpr int ON_BATTLE_END_UPDATE_CHAPTER_INFO = 50600;
// Also a request name, with the value 20805. The same holds for ON_LOAD_RECOMMEND_EMBATTLE, which
// is 20811 as a request and 50605 as a push.
inline constexpr int ON_LOAD_EMBATTLE_INFO = 50601;
inline constexpr int ON_BATTLE_END_REWARD = 50602;
inline constexpr int ON_SWEEP_REWARD = 50603;
inline constexpr int ON_UPDATE_FIGHT_COUNT = 50604;
inline constexpr int ON_LOAD_RECOMMEND_EMBATTLE = 50605;
inline constexpr int ON_LOST_CLOISTER_LOAD = 51500;
inline constexpr int ON_LOST_CLOISTER_BATTLE_RESULT = 51501;
inline constexpr int ON_LOST_CLOISTER_RANKING = 51502;
inline constexpr int ON_LOST_CLOISTER_SWEEP = 51503;
inline constexpr int ON_LOST_CLOISTER_RECVEDWAVES = 51504;
inline constexpr int ON_LOST_CLOISTER_HANGUP_REWARD = 51505;
inline constexpr int ON_UPDATE_PURGATORY = 51900;
// A message of its own and not an alias: it is 51901, while the name without the final digit is
// 51900, so each needs its own handler.
inline constexpr int ON_UPDATE_PURGATORY1 = 51901;
inline constexpr int LOAD_TRIAL_STORY_EMBATTLE = 54000;
inline constexpr int LOAD_TRIAL_STORY_RESULT = 54001;
inline constexpr int HERO_TRIAL_LOAD_RANK_INFO = 58000;
inline constexpr int HERO_TRIAL_UPDATE_HERO_INFO = 58001;
inline constexpr int HERO_TRIAL_UPDATE_RANK_INFO = 58002;
inline constexpr int ON_UPDATE_CHAOS_STORY_INFO = 64001;
inline constexpr int ON_CHAOS_STORY_BATTLE_REWARD = 64002;
inline constexpr int ON_CHAOS_STORY_SWEEP_REWARD = 64003;
inline constexpr int ON_LOAD_STAR_BATTLEFIELD_INFO = 68000;
inline constexpr int ON_UPDATE_STAR_BATTLEFIELD_INFO = 68001;
inline constexpr int ON_STAR_BATTLEFIELD_BATTLE_RESULT = 68002;
inline constexpr int ON_UPDATE_STAR_BATTLEFIELD_CHAPTER_INFO = 68003;
// The spelling EMBATILE is the same in both namespaces, 26306 there and 68004 here, and differs
// from the EMBATTLE of the neighbouring names. Code has to use it as it stands.
inline constexpr int ON_LOAD_STAR_BATTLEFIELD_EMBATILE = 68004;

}  // namespace lordward::NetCall
