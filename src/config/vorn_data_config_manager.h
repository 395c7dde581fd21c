// The registry of the table files: their names, and for each the digest that the server announced for the
// client's copy. The login downloads only the tables whose digests differ. Main thread only.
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

    // Reads the stored registry or, without one, the packaged one.
    void Init();
    Executors::Future<bool> Save() const;

    const ConfigFileItem* GetConfig(const std::string& configName) const;
    bool HasConfig(const std::string& configName) const { return GetConfig(configName) != nullptr; }
    // Whether the table that came with the game is the one with this digest.
    bool IsPackaged(const ConfigFileItem& table) const;
    // Adds an entry, or replaces the one of the same name in its place.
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
