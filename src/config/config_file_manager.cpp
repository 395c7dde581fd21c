#include "config/config_file_manager.h"

#include <google/protobuf/descriptor.h>
#include <google/protobuf/message.h>

#include <algorithm>
#include <cctype>
#include <filesystem>

#include "config/hooks.h"
#include "config/language_manager.h"
#include "config/vorn_data_manager.h"
#include "engine/core/checked.h"
#include "foundation/digests.h"
#include "foundation/json_utility.h"
#include "foundation/qz_debug.h"

namespace pb = google::protobuf;

namespace lordward {

REGISTER_COMPONENT(ConfigFileManager);
namespace {

constexpr int configListCommand = 50006;

Ref<ConfigFileManager>& Current() {
    static Ref<ConfigFileManager> instance;
    return instance;
}

// The entry of the reply that lists the tables; no value when there is none.
JsonValue ConfigList(const JsonValue& reply) {
    for (const JsonValue& entry : reply.Get("notifyList").GetElements()) {
        if (entry.Get("resCmd").GetInt() == configListCommand) return entry.Get("data");
    }
    return nullptr;
}

// The name of a table becomes the name of a file: a name that leads to another folder is refused.
bool IsTableName(const std::string& name) {
    return !name.empty() && name.find_first_of("/\\") == std::string::npos &&
           name.find("..") == std::string::npos;
}

bool IsOtherLanguage(const std::string& name) {
    const std::string prefix = LanguageManager::CONFIG_FILE_NAME_PREFIX;
    return name.find(prefix) != std::string::npos &&
           name.find(prefix + LanguageManager::GetInstance().GetLanguageSuffix()) == std::string::npos;
}

// An empty table of the type that a file holds: for "GameConfigLanguage_en_1" a GameConfigLanguage. None for
// a table that the client has no use for.
std::unique_ptr<pb::Message> MakeTable(const std::string& name) {
    const auto* type =
        pb::DescriptorPool::generated_pool()->FindMessageTypeByName(name.substr(0, name.find('_')));
    if (!type) return nullptr;
    return std::unique_ptr<pb::Message>(pb::MessageFactory::generated_factory()->GetPrototype(type)->New());
}

// A network that asks for a login answers every request with its own login page.
void CheckTable(const std::string& name, const std::string& body) {
    if (!configHooks.isUseByteConfig()) return (void)JsonUtility::ToObject(body);
    const auto table = MakeTable(name);
    if (table && !table->ParseFromString(body)) throw WrongData("the answer is no " + name);
}

// Whether the stored file is there and can be read. Without a stored file, the packaged table must be the
// announced one.
bool IsSound(const ConfigFileItem& file) {
    if (!std::filesystem::exists(VornDataManager::GetConfigWritablePath(file.configId))) {
        return VornDataConfigManager::GetInstance().IsPackaged(file);
    }
    if (!configHooks.isUseByteConfig()) return true;
    const auto table = MakeTable(file.configId);
    return !table ||
           VornDataManager::LoadExteralData(*table, file.configId, VornDataManager::CONFIG_FILE_FORMAT);
}

bool IsCurrent(const ConfigFileItem& file) {
    const ConfigFileItem* held = VornDataConfigManager::GetInstance().GetConfig(file.configId);
    return held && held->configMD5 == file.configMD5 && IsSound(file);
}

// The digests are of the encoded tables, in letters of either case.
bool IsDigest(const std::string& announced, const std::string& digest) {
    const auto lower = [](unsigned char c) { return std::tolower(c); };
    return !configHooks.isUseByteConfig() || std::ranges::equal(announced, digest, {}, lower);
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

    announced_.clear();
    std::vector<ConfigFileItem> changed;
    for (const JsonValue& config : list.Get("configs").GetElements()) {
        const ConfigFileItem file{config.Get("configId").GetString(), config.Get("configMD5").GetString()};
        if (!IsTableName(file.configId)) {
            QZDebug::LogCR("[ConfigFileManager] no name of a table: " + file.configId);
        } else if (!IsOtherLanguage(file.configId) && !IsCurrent(file)) {
            changed.push_back(file);
            announced_[file.configId] = file.configMD5;
        }
    }
    return changed;
}

// Half a table, or another table, can often be read as well: only the digest tells them from the right one.
Routine ConfigFileManager::Store(std::string name, std::string body, bool isLastAttempt) const {
    CheckTable(name, body);
    const std::string digest = Md5Sum::Encode(body), announced = At(announced_, name);
    const bool isAnnounced = IsDigest(announced, digest);
    if (!isAnnounced && (body.empty() || !isLastAttempt)) throw WrongData("this isn't the announced " + name);
    const char* format = configHooks.isUseByteConfig() ? VornDataManager::CONFIG_FILE_FORMAT
                                                       : VornDataManager::DEBUG_CONFIG_FILE_FORMAT;
    // The tables are read from the disk next, so the file must be written before this routine ends.
    const auto isStored = VornDataManager::WriteData(name, body, format);
    while (!isStored.IsDone()) co_await NextFrame();
    if (!isStored) throw std::runtime_error("it can't be stored");
    VornDataConfigManager::GetInstance().AddConfig({name, isAnnounced ? announced : digest});
}

Routine ConfigFileManager::DownLoadConfigFile(std::string configFileName) {
    isError_ = false;
    const std::string address =
        downloadUrl_ + (configHooks.isUseByteConfig() ? "" : "json/") + configFileName + ".json";
    for (int attempt = 0; attempt < DOWNLOAD_CONFIG_RETRY_COUNT; ++attempt) {
        QZDebug::LogCG("[ConfigFileManager]: Http download file " + address);
        HttpAnswer answer;
        try {
            std::string body;
            const BodyReceiver receiver = [&](std::string_view bytes) { body += bytes; };
            co_await configHooks.httpGet(address, receiver, answer);
            QZDebug::Log("code   :" + std::to_string(answer.status) +
                         "    httpError:" + (answer.status == 0 ? "True" : "False"));
            if (answer.status >= 200 && answer.status < 300) {
                co_await Store(configFileName, body, attempt + 1 == DOWNLOAD_CONFIG_RETRY_COUNT);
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
