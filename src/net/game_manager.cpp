/*
 * Carries the server's time forward from frame to frame and corrects it when a push brings a new
 * one. The same frame step watches for the player's reset time and then sends one request, whose
 * answer announces the new day. Other values that ride along in a time push go to handlers
 * registered by key.
 */
#include "net/game_manager.h"

#include <map>

#include "engine/core/guard.h"
#include "engine/core/time.h"
#include "foundation/json_value.h"
#include "foundation/qz_msg_dispatcher.h"
#include "net/ask.h"
#include "net/codes/login.h"
#include "net/hooks.h"
#include "net/net_cmd_manager.h"

namespace lordward {

REGISTER_COMPONENT(GameManager);

namespace {

// Made on first use, so a handler can be registered even before the GameManager exists.
std::map<std::string, SystemDelegate::NetDelegate>& SyncHandlers() {
    static std::map<std::string, SystemDelegate::NetDelegate> handlers;
    return handlers;
}

}  // namespace

void GameManager::OnCreate() {
    LastingComponent::OnCreate();
    NetCmdManager::Register(NetCall::ON_TIME_SYNC, Bind<&GameManager::OnSyncTime>(this));
}

void GameManager::OnFrame() {
    curTime_ += Time::Passed();
    netHooks.addOnlineTime(Time::UnscaledDelta());
    if (!isRefresh_) return;
    const std::int64_t reset = netHooks.nextResetTime();
    const bool isDue = curTime_ >= static_cast<double>(reset);
    // A reset time that stays in the past is asked about only once, not again after each answer. When the
    // clock is set back before it, it can arrive again.
    const bool wasAsked = std::exchange(askedReset_, isDue ? reset : 0) == reset;
    // For a reset at 1000, a frame at 1000.2 finds askedReset_ at 0 and asks; later ones find 1000
    // and don't. The default hook's reset time of 0 equals the initial askedReset_, so nothing is
    // asked.
    if (!isDue || wasAsked) return;
    isRefresh_ = false;
    Ask(NetProtocol::ON_TIME_RESET, {}, Bind<&GameManager::OnNewDay>(this));
}

void GameManager::OnNewDay() {
    QZMsgDispatcher::FireMsg(SceneEvent::NEW_DAY_UPDATE);
    netHooks.getOtherMarquee();
}

void GameManager::OnSyncValue(const std::string& key, SystemDelegate::NetDelegate handler) {
    // A second handler for the same key replaces the first.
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
