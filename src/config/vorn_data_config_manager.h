// The registry of the table files: which ones there are, and the digest that the server announced for the
// copy of each that the client holds. The login downloads only what differs. Main thread only.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "foundation/future.h"

namespace lordward {

struct ConfigFileItem {
    std::string configId;   // name of the table file: "GameConfigItem"
    std::string configMD5;  // empty for a table that was never downloaded
};

class VornDataConfigManager {
  public:
    static constexpr char CONFIG_FILE_NAME[] = "GameConfigConfigFile";

    static VornDataConfigManager& GetInstance();

    // Reads the stored registry, else the packaged one.
    void Init();
    Executors::Future<bool> Save() const;

    const ConfigFileItem* GetConfig(const std::string& configName) const;
    bool HasConfig(const std::string& configName) const { return GetConfig(configName) != nullptr; }
    // Whether a table came with the game in the form that a digest tells.
    bool IsPackaged(const ConfigFileItem& table) const;
    // Replaces an entry of the same name, which keeps its place.
    void AddConfig(const ConfigFileItem& configFile);
    void UpdateConfigMD5(const std::string& configName, const std::string& md5);

    // How many text tables there are in the current language.
    int GetLanguageLength() const;

  private:
    std::vector<ConfigFileItem> files_;
    std::map<std::string, std::size_t> places_;
    std::map<std::string, std::string> packaged_;  // digests of the tables that came with the game
};

}  // namespace lordward
