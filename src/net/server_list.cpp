/*
 * Builds the server list from the balancer's answers. AddServer keeps servers_ in order and
 * placeOf_ as its index by id, while the page and last-login lists hold pointers to the same
 * objects. When a server arrives again, its slot gets a new object, but pages filled earlier and
 * the current server keep the old one.
 */
#include "net/server_list.h"

#include <algorithm>

#include "config/language_tool.h"
#include "foundation/entries.h"
#include "foundation/json_value.h"
#include "foundation/qz_debug.h"

namespace lordward {

void ServerList::InitServersInfo(const JsonValue& reply) {
    if (reply.IsNull()) return;
    ClearServers();
    SetServers(reply, -1);
}

void ServerList::SetServers(const JsonValue& reply, int page) {
    constexpr int mostPages = 1000;  // each page becomes a tab
    totalPageCount = std::clamp(reply.Get("totalPageCount").GetInt(), 0, mostPages);
    if (!reply.Get("gpId").IsNull()) gpId = reply.Get("gpId").GetString();
    // These servers are added before those of the page, so they come first in a new list: 7 here
    // and 5, 7, 6 in "areaList" give the order 7, 5, 6.
    lastLoginAreaList_.clear();
    ForEachEntry(reply.Get("lastLoginAreaList"),
                 [this](const JsonValue& area) { lastLoginAreaList_.push_back(AddServer(area)); });
    std::vector<Server>& servers = pageServers_[page == -1 ? totalPageCount : page];
    servers.clear();
    ForEachEntry(reply.Get("areaList"), [&](const JsonValue& area) { servers.push_back(AddServer(area)); });
}

// The chosen server stays, since currentServer_ holds its own pointer.
void ServerList::ClearServers() {
    servers_.clear();
    placeOf_.clear();
    pageServers_.clear();
    lastLoginAreaList_.clear();
}

// A server that is known already keeps its place.
ServerList::Server ServerList::AddServer(const JsonValue& json) {
    // Parsed before the index is touched, so an entry that throws leaves neither an id nor an
    // empty slot behind.
    const Server added = std::make_shared<const AreaServerInfo>(json);
    const auto [place, isNew] = placeOf_.try_emplace(added->GetID(), servers_.size());
    if (isNew) servers_.push_back(nullptr);
    return servers_[place->second] = added;
}

ServerList::Server ServerList::GetServer(int id) const {
    const auto place = placeOf_.find(id);
    return place == placeOf_.end() ? nullptr : servers_[place->second];
}

ServerList::Server ServerList::GetFirstServer() const {
    const auto first = std::find_if(servers_.begin(), servers_.end(),
                                    [](const Server& server) { return !server->GetIsAudit(); });
    return first == servers_.end() ? nullptr : *first;
}

void ServerList::SetCurrentServer(Server server) {
    if (server) QZDebug::Log("set the server name " + server->GetName());
    currentServer_ = std::move(server);
}

std::string ServerList::GetCurrentServerName() const {
    return currentServer_ ? currentServer_->GetName() : LanguageTool::GetText("null_server");
}

}  // namespace lordward
