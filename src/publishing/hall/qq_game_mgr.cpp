/*
 * Links the game to the hall that launched it, and passes the player's account, purchases,
 * payments and statistics between them. Start comes first: it reads the account from the command
 * line and creates hall_, which stays null on other platforms, so that later requests fall
 * through. When the connection opens, Login loads the membership. It does so again when the hall's
 * purchase window closes, and then the server is told as well.
 */
#include "publishing/hall/qq_game_mgr.h"

#include <boost/asio/ip/host_name.hpp>

#include "engine/app/device.h"
#include "foundation/json_utility.h"
#include "foundation/loom.h"
#include "foundation/make_manager.h"
#include "foundation/qz_debug.h"
#include "foundation/time_utility.h"
#include "net/balancer.h"
#include "net/codes/editions.h"
#include "net/game_manager.h"
#include "net/hooks.h"
#include "net/net_receive_manager.h"
#include "net/session_manager.h"
#include "net/web_utility.h"
#include "publishing/game_platform.h"
#include "publishing/hooks.h"
#include "publishing/sdk_type.h"
#include "ui/hooks.h"
#include "ui/panels/ui_manager.h"
#include "ui/scenes/kx_scene_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

template class ISingletonManager<QQGameMgr>;

namespace {

constexpr const char* displayName = "Lordward";

}  // namespace

// An absent flag counts as false here, unlike in Login, which keeps the earlier value.
HallMembership HallMembership::Of(const JsonValue& account) {
    return {account.Get("blueVipLevel").GetInt(), JsonUtility::GetBoolean(account, "isBlueVip", false),
            JsonUtility::GetBoolean(account, "isBlueYearVip", false),
            JsonUtility::GetBoolean(account, "isSuperBlueVip", false)};
}

void QQGameMgr::Start(const std::vector<std::string>& launcher) {
    if (!GamePlatform::IsHalvekQQGame()) return;
    SessionManager& session = SessionManager::GetInstance();
    Device::SetFullScreen(session.isFullScreen);
    account_ = HallArguments::Read(launcher);
    FindOwnAddress();
    hall_ = GameHall::Make();
    // Open takes the account by reference and may fill it in, as StandInHall does, so the account
    // is checked for completeness only after this call.
    hall_->Open(account_, Bind(this, [this] { Login(nullptr); }),
                Bind<&QQGameMgr::OnHallMessageReceived>(this));
    // The key must stay out of this text; HallTest checks that the log doesn't contain it.
    QZDebug::Log("game hall: port " + std::to_string(account_.port) + ", player " + account_.openId);
    if (!account_.IsComplete()) return;
    // The hall has logged the player in. The account's name comes from the game's own login and is kept,
    // unless this is another account.
    if (session.GetThirdId() != account_.openId) session.SetAccountName(account_.openId);
    // Stored only after the comparison above, which needs the id of the previous account.
    session.SetThirdId(account_.openId);
    session.SetAccountType(SdkType::QQGame);
}

// The name service may be slow, and no report waits for it.
void QQGameMgr::FindOwnAddress() {
    Loom::RunAsync([] {
        const std::string address = NetReceiveManager::GetIpAddress(boost::asio::ip::host_name());
        // The result goes back to the main thread, and ownAddress_ is written there. A report made
        // earlier has an empty useip.
        Loom::QueueOnMainThread([address] { Instance().ownAddress_ = address; });
    });
}

void QQGameMgr::AddAccount(JsonValue& fields) const {
    // Without a hall the fields stay as they are, so a request in another edition doesn't change.
    if (hall_) fields.Add("qqOpenid", account_.openId).Add("qqOpenkey", account_.key);
}

// Called only from the hall's own callbacks, so hall_ exists and isn't tested here.
void QQGameMgr::Login(SystemDelegate::VoidDelegate onRead) {
    hall_->LoadUserInfo(account_, Bind(this, [this, onRead](const JsonValue& info) {
                            const auto read = [&](const char* key, bool& flag) {
                                // The current value serves as the default, so a field that is
                                // missing from the answer leaves its flag unchanged.
                                flag = JsonUtility::GetBoolean(info, key, flag);
                            };
                            if (info.HasKey("blue_vip_level")) {
                                membership_.level = info.Get("blue_vip_level").GetInt();
                            }
                            read("is_blue_vip", membership_.isMember);
                            read("is_blue_year_vip", membership_.isYearly);
                            read("is_super_blue_vip", membership_.isSuper);
                            // The membership is complete by now, so both this callback and the
                            // listeners of onData see the new values.
                            onRead();
                            NetReceiveManager::Instance().onData();
                        }));
}

// The hall reports that the window in which it sells memberships was closed.
void QQGameMgr::OnHallMessageReceived(const std::string& message) {
    const JsonValue json = JsonUtility::ToObjectFromJS(message);
    // Other commands are ignored. The message doesn't say whether anything was bought, so the
    // membership is read again before UpdateBlueInfo contacts the server.
    if (json.Get("cmd").GetString() == "buy_vip_close") Login(Bind<&QQGameMgr::UpdateBlueInfo>(this));
}

// The hall expects the parameters as an encoded text.
void QQGameMgr::Ask(const char* command, const JsonValue& param) {
    if (!hall_) return;
    // The parameters become text, are encoded, and go as one string into an outer object that
    // becomes text in turn. A receiver undoes this in reverse, as StandInHall::Send does.
    hall_->Send(JsonUtility::ToString(
        JsonValue().Add("cmd", command).Add("param", WebUtility::UrlEncode(JsonUtility::ToString(param)))));
}

void QQGameMgr::OpenBlueVip() {
    Ask("buy_vip", JsonValue()
                       .Add("action", "openVip")
                       .Add("appid", PlatformMetaData::Instance().hallAppId)
                       .Add("openid", account_.openId)
                       .Add("openkey", account_.key));
}

// The order is named only by its address; StandInHall cuts the order number and the product out of
// its last two parts.
void QQGameMgr::Pay(const std::string& goodsTokenUrl) {
    Ask("pay", JsonValue()
                   .Add("action", "buy")
                   .Add("appid", PlatformMetaData::Instance().hallAppId)
                   .Add("goodstokenurl", goodsTokenUrl)
                   .Add("sandbox", 0)
                   .Add("openid", account_.openId)
                   .Add("openkey", account_.key));
}

void QQGameMgr::OpenWebsite() {
    const std::string& page = PlatformMetaData::Instance().hallWebsite;
    // The cast drops the tip's result, so that the function can show it and return in one
    // statement.
    if (page.empty()) return (void)WeakTipCtrl::CreateTip("stand_in_page");
    GamePlatform::GetInstance().GoToURL(page);
}

// A statistic that isn't listed here sends nothing. Creating a role sends two reports, with the
// actions 2 and 12.
void QQGameMgr::UpLoadDataToQQGame(int statistic) {
    if (!hall_) return;
    const auto report = [this](int action) { hall_->Report(CreateReport(action)); };
    if (statistic == SdkType::StatLoginServer) report(1);
    if (statistic == SdkType::StatCreateRole) report(2), report(12);
    if (statistic == SdkType::LogoutGame) report(9);
}

JsonValue QQGameMgr::CreateReport(int action) const {
    const std::string appId = PlatformMetaData::Instance().hallAppId;
    const SessionManager& session = SessionManager::GetInstance();
    const auto server = session.GetCurrentServer();
    // Read once, so that timestamp, seq_id and action_time agree within a report.
    const std::int64_t now = GameManager::Instance().GetCurrentTime();
    JsonValue title;
    title.Add("app_id", appId)
        .Add("app_name", displayName)
        .Add("timestamp", std::to_string(now))
        .Add("seq_id", std::to_string(now))
        .Add("retry_times", "0");
    // The placeholders are filled by position, so a new field must keep the numbers in step with
    // the arguments: {5} is the action, {9} the player's level and {10} the time online. Without a
    // current server, svrip is empty.
    const std::string fields = FormatText(
        "dtEventTime={0}&iversion=1.0.0&appid={1}&useip={2}&svrip={3}&action_time={4}&domain=10&optype=3"
        "&actionid={5}&iworldid={6}&opuid={7}&opopenid={8}&level={9}&source=qqgame_index&onlinetime={10}",
        TimeUtility::GetTimeFormat(), appId, ownAddress_, server ? server->GetHost() : "", now, action,
        session.GetCurrentServerId(), session.GetLoginId(), account_.openId, uiHooks.playerLevel(),
        publishingHooks.onlineTime());
    return JsonValue()
        .Add("title", title)
        .Add("data",
             JsonValue::Array().Add(JsonValue().Add("log_name", "log_common").Add("log_fields", fields)));
}

void QQGameMgr::UpdateBlueInfo() {
    const std::string gpId = netHooks.playerId();
    // Without a player's id the server couldn't tell whose membership changed, so nothing is sent.
    if (!hall_ || gpId.empty()) return;
    SocketPinponCommand command(NetProtocol::ON_UPDATE_QQGAME_BLUE);
    command.SetBlock(false);
    command.AddField("gpId", gpId)
        .AddField("areaId", SessionManager::GetInstance().GetLastAreaId())
        .AddField("openid", account_.openId)
        .AddField("openkey", account_.key);
    SendToBalancer(std::move(command));
}

// After false the caller must keep the window open: the question has only been started through
// onKitQuit, and the player's answer doesn't come back through this function.
bool QQGameMgr::WantsToQuit() {
    // While a scene loads, there is no window in which the player could be asked.
    if (!UIManager::HasInstance() || KXSceneManager::GetInstance().IsLoadingScene()) return true;
    publishingHooks.onKitQuit();
    return false;
}

}  // namespace lordward
