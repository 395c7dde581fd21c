// The game servers that the balancer names, in the order in which they first arrived, and the chosen one.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "net/area_server_info.h"

namespace lordward {

class ServerList {
  public:
    using Server = std::shared_ptr<const AreaServerInfo>;

    // Takes the servers of an answer: they replace the whole list, or one page of it; -1 stands for the last
    // page.
    void InitServersInfo(const JsonValue& reply);
    void SetServers(const JsonValue& reply, int page);
    void ClearServers();

    bool HasServers() const { return !servers_.empty(); }
    const std::vector<Server>& GetServers() const { return servers_; }
    // None when the server is unknown.
    Server GetServer(int id) const;
    // The first server that isn't under review, or none.
    Server GetFirstServer() const;
    // The servers where the account last played.
    const std::vector<Server>& GetLastLoginServerList() const { return lastLoginAreaList_; }
    bool ContainsPage(int page) const { return pageServers_.contains(page); }
    const std::map<int, std::vector<Server>>& GetPageServers() const { return pageServers_; }

    void SetCurrentServer(Server server);
    Server GetCurrentServer() const { return currentServer_; }
    bool HasCurrentServer() const { return currentServer_ != nullptr; }
    int GetCurrentServerId() const { return currentServer_ ? currentServer_->GetID() : 0; }
    std::string GetCurrentServerName() const;
    int GetCurrentOrder() const { return currentServer_ ? currentServer_->GetOrder() : 0; }

    int totalPageCount = 0;
    // The account's player, when the balancer knows one.
    std::string gpId;

  private:
    Server AddServer(const JsonValue& json);

    std::vector<Server> servers_;
    std::map<int, std::size_t> placeOf_;  // place in the list by the server's id
    std::map<int, std::vector<Server>> pageServers_;
    std::vector<Server> lastLoginAreaList_;
    Server currentServer_;
};

}  // namespace lordward
