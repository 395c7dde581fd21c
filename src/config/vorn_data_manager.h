// The one way to the client's files: the configuration tables, and the records that the client keeps.
//
//     const std::string logs = VornDataManager::DATA_LOG_FORMAT;
//     auto session = VornDataManager::LoadExteralData<VornSession>("VornSession", logs);
//     VornDataManager::WriteData("VornSession", *session, logs);
//
// A path is a format that takes the file's name, such as "Config/{0}". Stored files lie in the data folder,
// packaged ones among the resources; LoadData looks for them in this order. What can't be read is logged and
// gives none. Tables are best loaded with LoadTable (config/load_table.h).
#pragma once

#include <memory>
#include <optional>
#include <string>

#include "foundation/future.h"
#include "foundation/json_value.h"

namespace google::protobuf {
class Message;
}

namespace lordward {

class VornDataManager {
  public:
    static constexpr char CONFIG_FOLDER[] = "Config/";
    static constexpr char DEBUG_CONFIG_FOLDER[] = "DebugConfig/";
    static constexpr char DATA_LOG_FOLDER[] = "DataLog/";
    static constexpr char CONFIG_FILE_FORMAT[] = "Config/{0}";
    static constexpr char DEBUG_CONFIG_FILE_FORMAT[] = "DebugConfig/{0}";
    static constexpr char DATA_LOG_FORMAT[] = "DataLog/{0}";
    static constexpr char CLIENT_CONFIG_FILE_FORMAT[] = "ClientConfig/{0}";

    using Message = google::protobuf::Message;

    template <class Record>
    static std::unique_ptr<Record> LoadData(const std::string& filename, const std::string& path) {
        auto record = std::make_unique<Record>();
        return LoadData(*record, filename, path) ? std::move(record) : nullptr;
    }
    template <class Record>
    static std::unique_ptr<Record> LoadExteralData(const std::string& filename, const std::string& path) {
        auto record = std::make_unique<Record>();
        return LoadExteralData(*record, filename, path) ? std::move(record) : nullptr;
    }
    // Raises an error for a packaged record that can't be parsed.
    template <class Record>
    static std::unique_ptr<Record> LoadAssetsData(const std::string& filename, const std::string& path) {
        auto record = std::make_unique<Record>();
        return ParsePackaged(*record, PutName(path, filename)) ? std::move(record) : nullptr;
    }

    // These functions fill an existing record, and tell whether there was a file to read.
    static bool LoadExteralData(Message& into, const std::string& filename, const std::string& path);
    static bool LoadData(Message& into, const std::string& filename, const std::string& path);

    // The same for texts and for JSON. A missing JSON file gives no value.
    static std::optional<std::string> LoadText(const std::string& filename, const std::string& path);
    static JsonValue LoadJson(const std::string& filename, const std::string& path);
    // Loads only a stored text, no packaged one.
    static std::optional<std::string> LoadExteralText(const std::string& filename, const std::string& path);

    // Tells whether the file was written whole; asking for that waits for the disk. If it wasn't, its old
    // content is still there, and a log line tells why.
    using Answer = Executors::Future<bool>;
    static Answer WriteData(const std::string& filename, const Message& record, const std::string& path);
    static Answer WriteData(const std::string& filename, const JsonValue& json, const std::string& path);
    static Answer WriteData(const std::string& filename, const std::string& text, const std::string& path);

    // Removes all downloaded tables. The registry forgets them, so that the next login downloads them again.
    static void RemoveConfigs();
    static void RemoveDirectory(const std::string& folder);
    static void RemoveFile(const std::string& configName, const std::string& path);

    // The full path of a file in the data folder.
    static std::string GetWritablePath(const std::string& fileName);
    // The path where a file is stored, and the one where the download stores a table.
    static std::string GetStoredPath(const std::string& filename, const std::string& path);
    static std::string GetConfigWritablePath(const std::string& configName);

    // Turns a record into a text, for messages that carry one, and back. An empty or damaged text gives none.
    static std::string ProtobufToBase64String(const Message& record);
    template <class Record>
    static std::unique_ptr<Record> Base64StringToProtobuf(const std::string& content) {
        auto record = std::make_unique<Record>();
        return ParseBase64(*record, content) ? std::move(record) : nullptr;
    }

  private:
    static std::string PutName(const std::string& path, const std::string& filename);
    static bool ParseStored(Message& into, const std::string& filePath);
    static bool ParsePackaged(Message& into, const std::string& filePath);
    static bool ParseBase64(Message& into, std::string content);
};

}  // namespace lordward
