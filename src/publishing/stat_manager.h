// Reports to the publishing channel how far its players get. The client waits for no report, and a failed one
// never raises an error.
#pragma once

#include <string>
#include <string_view>

#include "foundation/json_value.h"

namespace lordward {

// The player's actions that are reported.
enum class StatType {
    Register,
    LoginServer,
    CreateRole,
    RoleLevelUp,
    GameReady,
    TutorialCompletion,
    PayConfirm,
    LoginGame,
    LogoutGame,
    VipLevelUp,
    StartStoryBattle,
    StartUp,
    EndStoryBattle,
    ResourceLoadFinish,
    FirstPvp,
    D2,  // the player is back on the second day, and on the seventh
    D7,
    LoginFinish,
};

// The steps of the start-up; only the game hall's edition reports them, to the platform server.
enum class DotNetType {
    StartUp = 1,
    BeforeLogin,
    AfterLogin,
    StartGame,
    CreateRole,
    CreateRoleSuccess,
    InGame,
    ShowOrdoSplash,
    CloseOrdoSplash,
    PlayCG,
    EnterGamePage,
    VersionCheck,
    VersionCheckSuccess,
    VersionCheckFail,
    LoginServer,
    LoginServerSuccess,
    LoginServerFail,
    PlayCGFail,
    AccountLoginStateAction,
    ResourceLoadFinish,
    TutorialCompletion,
    FirstPvp,
    ChangeServerIdSuccess,
    ResourceLoadStart,
};

// The kits' own names for some of the steps.
namespace SDKEvent {
inline constexpr std::string_view ENTER_GAME_ID = "enter_game_id";
inline constexpr std::string_view FINISH_PLAY_VIDEO = "finish_play_video";
inline constexpr std::string_view SDK_INIT_END = "sdk_init_end";
inline constexpr std::string_view FINISH_DOWN_RES = "finish_down_res";
inline constexpr std::string_view FINISH_SYNC_RES = "finish_sync_res";
inline constexpr std::string_view LOGIN_SUCCESS = "login_success";
inline constexpr std::string_view START_UPDATE_CONFIG = "start_update_config";
inline constexpr std::string_view FINISH_UPDATE_CONFIG = "finish_update_config";
inline constexpr std::string_view START_AB_DOWN = "start_special_ab_down";
inline constexpr std::string_view FINISH_AB_DOWN = "finish_special_ab_down";
inline constexpr std::string_view ENTER_CREATE_USER = "enter_create_user";
inline constexpr std::string_view ENTER_GAME = "enter_game_success";
inline constexpr std::string_view PLAYER_START_GAME = "player_start_game";
inline constexpr std::string_view FACEBOOK_LOGIN = "facebook_login";
inline constexpr std::string_view FACEBOOK_FIRST_BIND = "facebook_first_bind";
inline constexpr std::string_view FACEBOOK_LOGOOUT = "facebook_logout";
}  // namespace SDKEvent

class StatManager {
  public:
    static StatManager& GetInstance();

    // Reports an event. A confirmed payment is passed along.
    void OnStat(StatType type, const JsonValue& payment = nullptr);
    void OnNetStat(DotNetType step);
    // For kits that follow the start-up; no kit here does.
    void OnSDKEvent(std::string_view) {}

    // The data of the account and, once a player has logged in, of his role.
    JsonValue CreateRoleData() const;
    static void AddAccount(JsonValue& data);

  private:
    void Report(StatType type, const JsonValue& payment);
    bool IsLevelReported() const;
    static void HandlePayConfirm(const JsonValue& payment);

    bool isLogin_ = false;
};

}  // namespace lordward
