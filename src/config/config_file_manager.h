// Downloads the configuration tables that the server announces with other digests than the registry's. The
// login drives it:
//
//     for (const ConfigFileItem& file : manager->GetDownloadList(reply)) {
//         co_await manager->DownLoadConfigFile(file.configId);
//         if (manager->IsError()) ...
//         VornDataConfigManager::GetInstance().AddConfig(file);
//     }
//     VornDataConfigManager::GetInstance().Save();
#pragma once

#include <string>
#include <vector>

#include "config/vorn_data_config_manager.h"
#include "engine/core/component.h"
#include "foundation/json_value.h"

namespace lordward {

class ConfigFileManager : public Component {
  public:
    static constexpr int DOWNLOAD_CONFIG_RETRY_COUNT = 3;

    // None until a scene holds one.
    static ConfigFileManager* GetInstance();
    void OnCreate() override;

    // The tables to download, by the whole reply of request 20006: those that have changed, and those whose
    // files were lost or damaged.
    std::vector<ConfigFileItem> GetDownloadList(const JsonValue& reply);

    // Stores one table. Until that has worked the copy that was there before stays, also when the answer is
    // something else.
    Routine DownLoadConfigFile(std::string configFileName);
    bool IsError() const { return isError_; }
    void ClearError() { isError_ = false; }

  private:
    std::string downloadUrl_;
    bool isError_ = false;
};

}  // namespace lordward
