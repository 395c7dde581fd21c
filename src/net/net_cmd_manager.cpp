#include "net/net_cmd_manager.h"

#include "engine/core/guard.h"
#include "foundation/json_value.h"
#include "net/net_call.h"
#include "net/net_receive_manager.h"

namespace lordward {
namespace {

// What may still arrive after the logout and has to be heard then.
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

void NetCmdManager::Register(int code, SystemDelegate::NetDelegate handler) {
    Instance().handlers_[code] = std::move(handler);
}

void NetCmdManager::RegisterMessage(int type, SystemDelegate::NetDelegate handler) {
    Instance().messageHandlers_[type] = std::move(handler);
}

void NetCmdManager::InitCmd() {
    Clear();
    for (const auto& [code, handler] : handlers_) NetReceiveManager::Instance().AddHandler(code, handler);
    NetReceiveManager::Instance().AddHandler(NetCall::ON_SYNC_MESSAGE,
                                             Bind<&NetCmdManager::HandleMessage>(this));
}

void NetCmdManager::Clear() {
    for (const auto& [code, handler] : handlers_) {
        if (!OutlastsLogin(code)) NetReceiveManager::Instance().RemoveHandler(code);
    }
    NetReceiveManager::Instance().RemoveHandler(NetCall::ON_SYNC_MESSAGE);
}

void NetCmdManager::HandleMessage(const JsonValue& push) {
    for (const JsonValue& message : push.Get("data").GetElements()) {
        const auto found = messageHandlers_.find(message.Get("type").GetInt());
        if (found == messageHandlers_.end()) continue;
        Guard("message", [&] { found->second(message); });
    }
}

}  // namespace lordward
