// Downloads the configuration tables that the server announces with other digests than the registry's. The
// login drives it:
//
//     for (const ConfigFileItem& file : manager->GetDownloadList(reply)) {
//         co_await manager->DownLoadConfigFile(file.configId);
//         if (manager->IsError()) ...
//     }
//     VornDataConfigManager::GetInstance().Save();
#pragma once

#include <map>
#include <string>
#include <vector>

#include "config/vorn_data_config_manager.h"
#include "engine/core/component.h"
#include "foundation/json_value.h"

namespace lordward {

class ConfigFileManager : public Component {
  public:
    static constexpr int DOWNLOAD_CONFIG_RETRY_COUNT = 3;

    // None until a scene holds the component.
    static ConfigFileManager* GetInstance();
    void OnCreate() override;

    // Reads the whole reply of request 20006. Gives the tables that have changed, and those whose files were
    // lost or damaged.
    std::vector<ConfigFileItem> GetDownloadList(const JsonValue& reply);

    // Stores one table and enters it in the registry. Until that has worked the old copy stays, also when the
    // answer is no table. A table that isn't the announced one after all attempts, such as last week's from a
    // cache, is taken until the next login asks for it again.
    Routine DownLoadConfigFile(std::string configFileName);
    bool IsError() const { return isError_; }
    void ClearError() { isError_ = false; }

  private:
    Routine Store(std::string name, std::string body, bool isLastAttempt) const;

    std::string downloadUrl_;
    std::map<std::string, std::string> announced_;  // the digests of the tables to download
    bool isError_ = false;
};

}  // namespace lordward
