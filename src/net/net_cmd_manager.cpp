/*
 * Keeps two lists: what features have registered, and what is in force at NetReceiveManager.
 * InitCmd rebuilds the second from the first, and Clear takes most of it out of force again. Typed
 * messages share one push, which HandleMessage distributes to their listeners.
 */
#include "net/net_cmd_manager.h"

#include "engine/core/guard.h"
#include "foundation/json_value.h"
#include "foundation/make_manager.h"
#include "net/codes/arena.h"
#include "net/codes/campaign.h"
#include "net/codes/player.h"
#include "net/codes/powers.h"
#include "net/codes/shop.h"
#include "net/net_receive_manager.h"

namespace lordward {

template class ISingletonManager<NetCmdManager>;

namespace {

// Codes whose pushes may arrive after the logout and must be heard even then.
bool OutlastsLogin(int code) {
    switch (code) {
        case NetCall::ON_UPDATE_FIGHT_COUNT:
        case NetCall::ON_LOST_CLOISTER_RECVEDWAVES:
        case NetCall::TURNTABLE_BOX_DATA_UPDATE:
        case NetCall::TURNTABLE_BOX_REWARD_RECV_UPDATE:
        case NetCall::ON_ARTIFACT_DECOMPOSE:
        case NetCall::SCORE_ARENA_DEFEND_TIP:
            return true;
        default:
            return false;
    }
}

}  // namespace

void NetCmdManager::InitCmd() {
    Clear();
    // Clear leaves the codes of OutlastsLogin in place. They have to go before inForce_ is
    // replaced, since only this list knows which handlers were added.
    for (const auto& [code, handler] : inForce_) NetReceiveManager::Instance().RemoveHandler(code, handler);
    inForce_ = {{NetCall::ON_SYNC_MESSAGE, Bind<&NetCmdManager::HandleMessage>(this)}};
    for (const Registration& push : pushes_) inForce_.emplace_back(push.code, push.handler);
    for (const auto& [code, handler] : inForce_) NetReceiveManager::Instance().AddHandler(code, handler);
}

void NetCmdManager::Clear() {
    for (const auto& [code, handler] : inForce_) {
        if (!OutlastsLogin(code)) NetReceiveManager::Instance().RemoveHandler(code, handler);
    }
}

void NetCmdManager::HandleMessage(const JsonValue& push) {
    for (const JsonValue& message : push.Get("data").GetElements()) {
        int type = 0;
        // A message without a readable type is skipped; the ones after it are still handled.
        if (!Guard("message", [&] { type = message.Get("type").GetInt(); })) continue;
        // Walks over a copy, because a handler may register another listener and so change
        // messages_ during the loop.
        for (const Registration& listener : std::vector(messages_)) {
            if (listener.code == type) Guard("message", [&] { listener.handler(message); });
        }
    }
}

}  // namespace lordward
