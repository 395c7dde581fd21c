// The protocol's JSON keys, and the keys of the connection's own texts.
#pragma once

namespace lordward {

namespace NetStatus {
// The status of a message. StatusOf reads it, and 0 means that there is nothing to show.
inline constexpr char SC[] = "sc";
inline constexpr char ON_SIGN[] = "sign";
inline constexpr char ON_ERROR_MSG[] = "errorMsg";
inline constexpr char LANGUAGE[] = "lang";
inline constexpr char CHANNEL[] = "channel";
inline constexpr char MSG[] = "msg";
inline constexpr char CMD[] = "command";
// Stands inside an entry of the list below. Handlers are found by this number, and ExtractCommand
// compares it too.
inline constexpr char RES_CMD[] = "resCmd";
// An array, as one message can carry several entries; they are dispatched in the order of the
// array.
inline constexpr char NOTIFY_LIST[] = "notifyList";
inline constexpr char VERSION[] = "versionCode";
inline constexpr char ROOT[] = "root";
inline constexpr char GAME_PROFILE_ID[] = "gpId";
inline constexpr char FRIEND_GAME_PROFILE_ID[] = "fGpId";
inline constexpr char MAC_ADDRESS[] = "mac";
// MaskSecrets hides the values of this key and of "mac" in logged traffic.
inline constexpr char TOKEN[] = "token";
inline constexpr char OPID[] = "opId";
inline constexpr char RSP[] = "rsp";
inline constexpr char PLATFORM_ID[] = "p";
inline constexpr char PACKAGE_FLAG[] = "pf";
inline constexpr char COIN[] = "coin";
inline constexpr char MONEY[] = "money";
inline constexpr char EXP[] = "exp";
inline constexpr char REWARD_INFO[] = "rewardInfo";
inline constexpr char COST_INFO[] = "costInfo";
inline constexpr char DATA[] = "data";
inline constexpr char GP_INFO[] = "gpInfo";
inline constexpr char GAME_CONFIG_INFO[] = "gameConfigInfo";
inline constexpr char GOODS[] = "goods";
inline constexpr char SR[] = "sr";
// The server's own error text. HandleStatus shows it just for status -12 on a PC; other statuses
// get their texts from the language tables.
inline constexpr char ER[] = "er";
}  // namespace NetStatus

namespace ErrorStatus {
inline constexpr char ON_TIMEOUT[] = "server_timeout";
inline constexpr char ON_SERVER_MAINTAIN[] = "server_maintain";
}  // namespace ErrorStatus

}  // namespace lordward
