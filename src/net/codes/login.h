// The codes of the connection and the login: requests of the client, and pushes of the server. Those below
// 20000 are the balancer's, which answers on the short channel.
#pragma once

namespace lordward::NetProtocol {

// Covers the way from the server list to a running session, and spans two channels. The value
// decides the channel: ON_DOT_CODE, at 501, falls on the balancer's side of 20000, and ON_LOGIN,
// at 20001, on the other. Moving a request across that limit would change who is expected to
// answer it.
inline constexpr int ON_GET_SERVERS = 300;
inline constexpr int ON_GET_VERSION = 304;
inline constexpr int ON_LOG = 306;
inline constexpr int ON_GET_NOTICE = 307;
inline constexpr int ON_UPDATE_PUSH_TOKEN = 308;
inline constexpr int ON_STAT = 311;
inline constexpr int ON_THIRD_LOGIN = 450;
inline constexpr int ON_THIRD_ACCOUNT_BINDING = 451;
inline constexpr int ON_THIRD_SAVE_THIRD_UIN_ID = 452;
inline constexpr int ON_THIRD_CREATE_ROLE = 453;
inline constexpr int ON_THIRD_LOAD_ROLES = 454;
inline constexpr int ON_UPDATE_LOAD_SERVER_TIME = 456;
inline constexpr int ON_CHECK_IS_BINDED = 457;
// Equal to ON_TOLVAR_EMAIL_SIGN_UP, so the number 460 alone doesn't show which of the two was
// meant.
inline constexpr int ON_REGISTER_PASSWORD = 460;
inline constexpr int ON_TOLVAR_EMAIL_SIGN_UP = 460;
inline constexpr int ON_TOLVAR_EMAIL_LOGIN = 461;
inline constexpr int ON_TOLVAR_EMAIL_BINDING = 462;
inline constexpr int ON_MODIFY_PASSWORD = 463;
inline constexpr int ON_DOT_CODE = 501;
// Has the same value as ON_LOGIN; a lookup by 20001 can't separate them.
inline constexpr int ON_GET_SAME_TIME = 20001;
inline constexpr int ON_LOGIN = 20001;
inline constexpr int GET_USER_INFO = 20002;
inline constexpr int CREATE_USER_INFO = 20003;
inline constexpr int ON_SYNC_CONFIG_HTTP = 20006;
inline constexpr int HEART = 20007;
inline constexpr int ON_GET_PLAYERINFOBYGPID = 20008;
inline constexpr int ON_TIME_RESET = 20014;
inline constexpr int ON_BIND_FB = 27002;

}  // namespace lordward::NetProtocol

namespace lordward::NetCall {

inline constexpr int LOAD_LOGIN_RESP = 50000;
inline constexpr int SERVER_CREATE_USER_INFO = 50001;
inline constexpr int ON_TIME_SYNC = 50005;
inline constexpr int GET_CONFIG_DOWN_LIST = 50006;
// Not the same message as ON_TIME_SYNC, which is 50005.
inline constexpr int SYNCHRO_TIME = 50017;

}  // namespace lordward::NetCall
