#include "config/config_file_manager.h"

#include "config/config_file_download.h"
#include "config/hooks.h"
#include "config/language_manager.h"
#include "foundation/qz_debug.h"

namespace lordward {

REGISTER_COMPONENT(ConfigFileManager);
namespace {

constexpr int configListCommand = 50006;

Ref<ConfigFileManager>& Current() {
    static Ref<ConfigFileManager> instance;
    return instance;
}

// The pushed entry of the reply that lists the tables; no value when there is none.
JsonValue ConfigList(const JsonValue& reply) {
    for (const JsonValue& entry : reply.Get("notifyList").GetElements()) {
        if (entry.Get("resCmd").GetInt() == configListCommand) return entry.Get("data");
    }
    return nullptr;
}

// Names become files: one that leads elsewhere is refused.
bool IsTableName(const std::string& name) {
    return !name.empty() && name.find_first_of("/\\") == std::string::npos &&
           name.find("..") == std::string::npos;
}

bool IsOtherLanguage(const std::string& name) {
    const std::string prefix = LanguageManager::CONFIG_FILE_NAME_PREFIX;
    return name.find(prefix) != std::string::npos &&
           name.find(prefix + LanguageManager::GetInstance().GetLanguageSuffix()) == std::string::npos;
}

bool IsCurrent(const ConfigFileItem& file) {
    const ConfigFileItem* held = VornDataConfigManager::GetInstance().GetConfig(file.configId);
    return held && held->configMD5 == file.configMD5;
}

}  // namespace

ConfigFileManager* ConfigFileManager::GetInstance() { return Current().Get(); }

void ConfigFileManager::OnCreate() {
    if (Current()) QZDebug::LogError("Constructor twice!!!");
    Current() = this;
}

std::vector<ConfigFileItem> ConfigFileManager::GetDownloadList(const JsonValue& reply) {
    const JsonValue list = ConfigList(reply);
    downloadUrl_ = list.Get("downloadUrl").GetString();

    std::vector<ConfigFileItem> changed;
    for (const JsonValue& config : list.Get("configs").GetElements()) {
        const ConfigFileItem file{config.Get("configId").GetString(), config.Get("configMD5").GetString()};
        if (!IsTableName(file.configId)) {
            QZDebug::LogCR("[ConfigFileManager] no name of a table: " + file.configId);
        } else if (!IsOtherLanguage(file.configId) && !IsCurrent(file)) {
            changed.push_back(file);
        }
    }
    return changed;
}

Routine ConfigFileManager::DownLoadConfigFile(std::string configFileName) {
    isError_ = false;
    const std::string address =
        downloadUrl_ + (configHooks.isUseByteConfig() ? "" : "json/") + configFileName + ".json";
    for (int attempt = 0; attempt < DOWNLOAD_CONFIG_RETRY_COUNT; ++attempt) {
        QZDebug::LogCG("[ConfigFileManager]: Http download file " + address);
        HttpAnswer answer;
        try {
            ConfigFileDownload download(configFileName);
            const BodyReceiver receiver = [&](std::string_view bytes) { download.Receive(bytes); };
            co_await configHooks.httpGet(address, receiver, answer);
            QZDebug::Log("code   :" + std::to_string(answer.status) +
                         "    httpError:" + (answer.status == 0 ? "True" : "False"));
            if (answer.status >= 200 && answer.status < 300) {
                download.Complete();
                co_return;
            }
        } catch (const std::exception& error) {
            answer.error = error.what();
        }
        QZDebug::LogCG("[ConfigFileManager] Http Download File Error:" + answer.error);
    }
    isError_ = true;
}

}  // namespace lordward
