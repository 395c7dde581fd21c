#include "foundation/qz_msg_dispatcher.h"

#include <algorithm>
#include <map>

#include "foundation/qz_debug.h"

namespace lordward {
namespace {

using Handlers = std::vector<SystemDelegate::WithParams>;

std::map<std::string, Handlers, std::less<>>& Table() {
    static std::map<std::string, Handlers, std::less<>> table;
    return table;
}

void Refuse(std::string_view eventName, const char* reason) {
    QZDebug::LogCR(FormatText("RegisterMsg:{0}{1}", eventName, reason));
}

}  // namespace

void QZMsgDispatcher::RegisterMsg(std::string_view eventName, SystemDelegate::WithParams callback) {
    if (eventName.empty()) return Refuse(eventName, " is Null or Empty");
    if (!callback) return Refuse(eventName, " callback is Null");
    Handlers& handlers = Table()[std::string(eventName)];
    if (std::ranges::find(handlers, callback) != handlers.end())
        return Refuse(eventName, " ayready Register");
    handlers.push_back(std::move(callback));
}

void QZMsgDispatcher::RemoveMsg(std::string_view eventName, const SystemDelegate::WithParams& callback) {
    if (eventName.empty()) return QZDebug::LogCR("SendMsg is Null or Empty");
    auto found = Table().find(eventName);
    if (found == Table().end()) return;
    Handlers& handlers = found->second;
    if (auto handler = std::ranges::find(handlers, callback); handler != handlers.end())
        handlers.erase(handler);
}

void QZMsgDispatcher::FireMsg(std::string_view eventName, const Params& params) {
    auto found = Table().find(eventName);
    if (found == Table().end()) return;
    // Handlers may add and remove others meanwhile.
    const Handlers& handlers = found->second;
    for (std::size_t i = handlers.size(); i-- > 0;) {
        if (i < handlers.size()) handlers[i](params);
    }
}

void QZMsgDispatcher::Clear() {
    // The lists stay: one of them may be firing.
    for (auto& [name, handlers] : Table()) handlers.clear();
}

}  // namespace lordward
