// Numbers that the client shares with the publishing kits.
#pragma once

namespace lordward::SdkType {

// Kinds of accounts. The session keeps the player's, and account requests send it.
inline constexpr int None = 0;
inline constexpr int Facebook = 102;
inline constexpr int Google = 103;
inline constexpr int Apple = 104;
inline constexpr int QuickGame = 105;  // a guest, bound to this installation
inline constexpr int GameCenter = 106;
inline constexpr int Quarnel = 200;
inline constexpr int Ravo = 201;
inline constexpr int Kestrom = 202;
inline constexpr int QQGame = 203;
inline constexpr int Steam = 204;
inline constexpr int Game360 = 205;
inline constexpr int Ostrel = 206;
inline constexpr int Pemrick = 207;
inline constexpr int QQ = 214;
inline constexpr int WX = 215;
inline constexpr int Selvora = 300;
inline constexpr int Hand_Fast = 300;
inline constexpr int Hand_Num = 301;
inline constexpr int Hand_WX = 302;
inline constexpr int GuoNei = 303;
inline constexpr int QZOverseas = 304;
inline constexpr int Tolvar = 1000;  // the publisher's own accounts

// Numbers of the kits' methods, of statistics, and of the results that the kits send back.
inline constexpr int SetLogStat = 9000;
inline constexpr int SdkInvokeLoginFail = 9999;
inline constexpr int TalkingData = 10000;
inline constexpr int StatLoginServer = 20001;
inline constexpr int StatCreateRole = 20002;
inline constexpr int StatRoleLevelup = 20003;
inline constexpr int StatRegister = 20004;
inline constexpr int StatGameReady = 20005;
inline constexpr int StatTutorialCompletion = 20006;
inline constexpr int LogoutGame = 20007;
inline constexpr int SDKLoginFinish = 20008;
inline constexpr int GameCenterAchievementUnlock = 22001;
inline constexpr int GameCenterLeaderboardSubmitScore = 22002;
inline constexpr int GameCenterAchievements = 23001;
inline constexpr int GameCenterLeaderboards = 23002;
inline constexpr int OpenHelpshif = 24000;
inline constexpr int SystemRestartGame = 30001;
inline constexpr int ShowGGVideo = 30002;
inline constexpr int GGVideoCall = 30003;
inline constexpr int StartUp = 40001;
inline constexpr int BeforeLogin = 40002;
inline constexpr int AfterLogin = 40003;
inline constexpr int StartGame = 40004;
inline constexpr int CreateRole = 40005;
inline constexpr int CreateRoleSuccess = 40006;
inline constexpr int InGame = 40007;
inline constexpr int ShowOrdoSplash = 40008;
inline constexpr int CloseOrdoSplash = 40009;
inline constexpr int PlayCG = 40010;
inline constexpr int EnterGamePage = 40011;
inline constexpr int VersionCheck = 40012;
inline constexpr int VersionCheckSuccess = 40013;
inline constexpr int VersionCheckFail = 40014;
inline constexpr int LoginServer = 40015;
inline constexpr int LoginServerSuccess = 40016;
inline constexpr int LoginServerFail = 40017;
inline constexpr int PlayCGFail = 40018;
inline constexpr int AccountLoginStateAction = 40019;
inline constexpr int ChangeServerIdSuccess = 40020;
inline constexpr int ResourceLoadStart = 40021;
inline constexpr int UserAgreementState = 40022;
inline constexpr int PrivacyAgreementState = 40023;
inline constexpr int ShowRequestPower = 40025;
inline constexpr int ResourceLoadOver = 40050;
inline constexpr int FirstArenaFight = 40051;
inline constexpr int D2 = 40052;
inline constexpr int D7 = 40053;
inline constexpr int OpenUserCenter = 50000;
inline constexpr int BindSVKAccount = 50001;
inline constexpr int BindEmail = 50002;
inline constexpr int BindAccount = 50003;
inline constexpr int SetIDFA = 50004;
inline constexpr int GameCloseSplash = 55555;
inline constexpr int FacebookShare = 240001;
inline constexpr int GetFBFriends = 240002;
inline constexpr int InviteFBFriends = 240003;
inline constexpr int OpenFBFans = 240004;

}  // namespace lordward::SdkType
