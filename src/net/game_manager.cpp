#include "net/game_manager.h"

#include <ctime>
#include <map>

#include "engine/core/guard.h"
#include "engine/core/time.h"
#include "foundation/hooks.h"
#include "foundation/json_value.h"
#include "foundation/qz_msg_dispatcher.h"
#include "net/hooks.h"
#include "net/net_call.h"
#include "net/net_cmd_manager.h"
#include "net/net_protocol.h"
#include "net/socket_io_command.h"
#include "net/socket_io_manager.h"

namespace lordward {

REGISTER_COMPONENT(GameManager);

namespace {

constexpr std::int64_t hour = 3600;
constexpr std::int64_t day = 24 * hour;

std::map<std::string, SystemDelegate::NetDelegate>& SyncHandlers() {
    static std::map<std::string, SystemDelegate::NetDelegate> handlers;
    return handlers;
}

std::int64_t DeviceOffset(std::time_t time) {
    std::tm local{};
    localtime_r(&time, &local);
    return local.tm_gmtoff;
}

}  // namespace

void GameManager::OnCreate() {
    LastingComponent::OnCreate();
    NetCmdManager::Register(NetCall::ON_TIME_SYNC, Bind<&GameManager::OnSyncTime>(this));
}

void GameManager::OnFrame() {
    curTime_ += Time::UnscaledDelta();
    netHooks.addOnlineTime(Time::UnscaledDelta());
    if (!isRefresh_ || curTime_ < static_cast<double>(netHooks.nextResetTime())) return;
    isRefresh_ = false;
    SocketIOManager::Instance().Send(
        SocketIOCommand(NetProtocol::ON_TIME_RESET, Bind<&GameManager::OnNewDay>(this)));
}

void GameManager::OnNewDay() {
    QZMsgDispatcher::FireMsg(SceneEvent::NEW_DAY_UPDATE);
    netHooks.getOtherMarquee();
}

std::chrono::local_seconds GameManager::GetNetTimeDate() const {
    const std::int64_t now = GetCurrentTime();
    const bool isKnown = timeZone_ != FoundationHooks::unknownTimeZone;
    return std::chrono::local_seconds(
        std::chrono::seconds(now + (isKnown ? timeZone_ * hour : DeviceOffset(now))));
}

std::int64_t GameManager::GetSPTZero(std::int64_t seconds) const {
    const std::int64_t sinceMidnight = (seconds + timeZone_ * hour) % day;
    return seconds - sinceMidnight;
}

void GameManager::OnSyncValue(const std::string& key, SystemDelegate::NetDelegate handler) {
    SyncHandlers()[key] = std::move(handler);
}

void GameManager::OnSyncTime(const JsonValue& push) {
    const JsonValue data = push.Get("data");
    if (!data.Get("tz").IsNull()) timeZone_ = data.Get("tz").GetInt();
    if (!data.Get("tc").IsNull()) SetCurrentTime(data.Get("tc").GetLong());
    for (const auto& [key, handler] : SyncHandlers()) {
        if (data.HasKey(key)) Guard(key.c_str(), [&] { handler(data.Get(key)); });
    }
}

}  // namespace lordward
