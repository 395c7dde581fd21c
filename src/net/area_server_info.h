// One game server (area) of the balancer's list.
#pragma once

#include <cstdint>
#include <string>

namespace lordward {

class JsonValue;

// The values are set by the constructor and have no setters, so a changed status needs a new
// object.
class AreaServerInfo {
  public:
    // The server sends these numbers. A new status also needs its name in the table of the .cpp
    // file, and the range check there widened.
    enum class Status { Recommend = 1, Fluent, Crowd, Maintain, Deleted, Coming };

    explicit AreaServerInfo(const JsonValue& json);

    int GetID() const { return id_; }
    const std::string& GetName() const { return name_; }
    std::int64_t GetPublishTime() const { return publishTime_; }
    const std::string& GetHost() const { return host_; }
    int GetPort() const { return port_; }
    int GetOrder() const { return order_; }
    bool GetIsSuggest() const { return isSuggest_; }
    // A review server, which the client never chooses by itself.
    bool GetIsAudit() const { return isAudit_; }
    const std::string& GetSLBHost() const { return slbHost_; }
    int GetSLBPort() const { return slbPort_; }
    const std::string& GetServerLoc() const { return serverLoc_; }

    bool IsRecommend() const { return status_ == Status::Recommend; }
    bool IsFluent() const { return status_ == Status::Fluent; }
    bool IsCrowd() const { return status_ == Status::Crowd; }
    bool IsDeleted() const { return status_ == Status::Deleted; }
    // An area without a host counts as under maintenance whatever its status, so IsFluent and
    // IsMaintain can both be true.
    bool IsMaintain() const { return status_ == Status::Maintain || host_.empty(); }
    // The three tests compare the whole key; another location answers no to each of them.
    bool IsChinaServer() const { return serverLoc_ == "server_loc_cn"; }
    bool IsTWServer() const { return serverLoc_ == "server_loc_tw"; }
    bool IsUSAServer() const { return serverLoc_ == "server_loc_usa"; }

    // The sprite and the text that show the status.
    std::string GetStatusIcon() const;
    std::string GetStatusText() const;

  private:
    int id_;
    std::string name_;
    // Can hold a number without an enumerator, because the constructor casts what it gets without
    // a check.
    Status status_;
    std::int64_t publishTime_;
    std::string host_;
    int port_;
    int order_;
    bool isSuggest_;
    bool isAudit_;
    std::string slbHost_;
    int slbPort_;
    std::string serverLoc_;
};

}  // namespace lordward
