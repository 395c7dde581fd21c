// Where every message of the game server arrives: it hands the pushed entries to their handlers, then shows
// what the message's status means.
//
//     NetReceiveManager::Instance().AddHandler(NetCall::WORLD_BOSS_HURT_ITEM, Bind<&BossPanel::OnHurt>(this));
//
// A handler gets the whole entry; its payload is under "data". A handler ends with its receiver, so a panel
// needn't remove it. Handlers that last as long as the login belong into NetCmdManager.
#pragma once

#include <string>
#include <unordered_map>
#include <vector>

#include "engine/core/signal.h"
#include "foundation/singleton_manager.h"
#include "foundation/system_delegate.h"

namespace lordward {

class NetReceiveManager : public ISingletonManager<NetReceiveManager> {
  public:
    // Fired when the server has told something, after all handlers have been called.
    Signal<> onData;

    void AddHandler(int cmd, SystemDelegate::NetDelegate handler);
    void RemoveHandler(int cmd, const SystemDelegate::NetDelegate& handler);

    void HandleNormalCommand(const JsonValue& json, bool isGlobalHandler);

    // The first entry with a code in a reply; no value when there is none.
    static JsonValue ExtractCommand(int resCommand, const JsonValue& json);

    // The address of a host that is easiest to reach from here: IPv6 only where this machine has a way there.
    // Empty when there is none. The function asks the name service and waits for the answer: don't call it on
    // the main thread.
    static std::string GetIpAddress(const std::string& host);

  private:
    void HandleStatus(int status, const std::string& errorText);

    std::unordered_map<int, std::vector<SystemDelegate::NetDelegate>> netDict_;
};

}  // namespace lordward
