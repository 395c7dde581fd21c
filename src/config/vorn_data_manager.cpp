/*
 * Turns a format and a name into a path, and moves records, texts and JSON between that path and
 * memory. Stored files are streamed through a reader into the parser, and any error there becomes
 * a logged "no file", after which LoadData and LoadText turn to the packaged file. All writes end
 * in the overload for texts, which hands the bytes to SaveFile. The debug mode decides both the
 * ending and the form of a stored file, so reading and writing must go through the same two
 * helpers.
 */
#include "config/vorn_data_manager.h"

#include <google/protobuf/io/zero_copy_stream_impl_lite.h>
#include <google/protobuf/message.h>

#include <filesystem>

#include "config/hooks.h"
#include "config/stored_file.h"
#include "config/unknown_fields.h"
#include "config/vorn_data_config_manager.h"
#include "engine/core/data_folder.h"
#include "engine/core/guard.h"
#include "engine/core/log.h"
#include "engine/core/packaged.h"
#include "foundation/digests.h"
#include "foundation/json_utility.h"
#include "foundation/qz_debug.h"
#include "foundation/text_format.h"

namespace fs = std::filesystem;
namespace pb = google::protobuf;

namespace lordward {
namespace {

FileForm CurrentForm() { return configHooks.isDebugMode() ? FileForm::Plain : FileForm::Enciphered; }

// "Config/GameConfigItem" becomes "Config/GameConfigItem.qzs" in the data folder, or ".json" in
// debug mode. The ending follows the mode, not the content: a record is written as protobuf bytes
// under either.
std::string StoredPath(const std::string& filePath) {
    return VornDataManager::GetWritablePath(filePath + (configHooks.isDebugMode() ? ".json" : ".qzs"));
}

// Lets protobuf pull a file piece by piece instead of needing it whole in memory. It only refers
// to the reader, which must outlive it. A result of 0 means the end to both sides; errors leave
// Read as exceptions.
class StoredInput : public pb::io::CopyingInputStream {
  public:
    explicit StoredInput(StoredFileReader& file) : file_(file) {}
    int Read(void* buffer, int size) override {
        return static_cast<int>(file_.Read(static_cast<char*>(buffer), static_cast<std::size_t>(size)));
    }

  private:
    StoredFileReader& file_;
};

void Parse(pb::Message& into, StoredFileReader& file) {
    StoredInput input(file);
    // The parser gets blocks of up to 65536 bytes.
    pb::io::CopyingInputStreamAdaptor stream(&input, 1 << 16);
    // A failed parse is raised like a read error, so that ReadStored handles both in one place.
    if (!into.ParseFromZeroCopyStream(&stream)) throw std::runtime_error("no " + into.GetTypeName());
}

// Gives the stored file to a function that reads it. Tells whether there was a file and it could be read.
template <class Function>
bool ReadStored(const std::string& filePath, Function&& read) {
    const std::string path = StoredPath(filePath);
    // A missing file is an ordinary case and isn't logged.
    if (!IsStored(path)) return false;
    // Covers opening, reading and whatever the given function raises. The function may have done
    // half its work by then, so its caller has to discard the result.
    try {
        StoredFileReader file(path, CurrentForm());
        read(file);
        return true;
    } catch (const std::exception& error) {
        QZDebug::Log("[VornUtility] Load external data " + filePath + " fail");
        QZDebug::Log(std::string("[VornUtility] Load external data Error:") + error.what());
        return false;
    }
}

void LogMissing(const std::string& filePath) {
    QZDebug::Log("[VornUtility] could not read the asset data " + filePath);
}

}  // namespace

std::string VornDataManager::PutName(const std::string& path, const std::string& filename) {
    return FormatText(path, filename);
}

std::string VornDataManager::GetWritablePath(const std::string& fileName) {
    return DataFolder::Path() + "/" + fileName;
}

std::string VornDataManager::GetStoredPath(const std::string& filename, const std::string& path) {
    return StoredPath(PutName(path, filename));
}

// Two switches act independently here: the byte configuration chooses the folder, the debug mode
// the ending.
std::string VornDataManager::GetConfigWritablePath(const std::string& configName) {
    return GetStoredPath(configName,
                         configHooks.isUseByteConfig() ? CONFIG_FILE_FORMAT : DEBUG_CONFIG_FILE_FORMAT);
}

bool VornDataManager::ParseStored(Message& into, const std::string& filePath) {
    const bool isRead = ReadStored(filePath, [&](StoredFileReader& file) {
        Parse(into, file);
        // Runs only after the whole record was parsed, since Parse raises an error otherwise.
        DropUnknownFields(into);
    });
    // This also happens when there is no file, so whatever the caller had in the record is lost.
    if (!isRead) into.Clear();  // half a table is as good as none
    return isRead;
}

// The build wrote the packaged tables with the same schemas, so they have no unknown fields to drop.
bool VornDataManager::ParsePackaged(Message& into, const std::string& filePath) {
    const std::string path = Packaged::File(filePath);
    if (path.empty()) {
        LogMissing(filePath);
        return false;
    }
    // Packaged files are read as plain in every mode.
    StoredFileReader file(path, FileForm::Plain);
    // Nothing catches an error here: a damaged packaged table reaches the caller as an exception,
    // while a damaged stored one only gives false.
    Parse(into, file);
    return true;
}

bool VornDataManager::LoadExteralData(Message& into, const std::string& filename, const std::string& path) {
    return ParseStored(into, PutName(path, filename));
}

bool VornDataManager::LoadData(Message& into, const std::string& filename, const std::string& path) {
    const std::string filePath = PutName(path, filename);
    // The packaged file is read only if the stored one is missing or damaged.
    return ParseStored(into, filePath) || ParsePackaged(into, filePath);
}

std::optional<std::string> VornDataManager::LoadExteralText(const std::string& filename,
                                                            const std::string& path) {
    std::string text;
    const auto read = [&](StoredFileReader& file) { text = file.ReadAll(); };
    // The text counts only if ReadAll came to its end. An empty file gives an empty text, not
    // nullopt.
    return ReadStored(PutName(path, filename), read) ? std::optional(text) : std::nullopt;
}

std::optional<std::string> VornDataManager::LoadText(const std::string& filename, const std::string& path) {
    // Tests whether there is a stored text, not whether it has content, so an empty stored file
    // still hides the packaged one.
    if (auto stored = LoadExteralText(filename, path)) return stored;
    const std::string filePath = PutName(path, filename);
    auto packaged = Packaged::Load(filePath);
    if (!packaged) LogMissing(filePath);
    return packaged;
}

JsonValue VornDataManager::LoadJson(const std::string& filename, const std::string& path) {
    const auto text = LoadText(filename, path);
    JsonValue json(nullptr);
    // The value is assigned only after the text was parsed, so a damaged text leaves it null.
    // There is no second try with the packaged file.
    if (text) Guard(filename.c_str(), [&] { json = JsonUtility::ToObject(*text); });
    return json;
}

VornDataManager::Answer VornDataManager::WriteData(const std::string& filename, const Message& record,
                                                   const std::string& path) {
    const std::string bytes = record.SerializeAsString();
    // The library can write a record that it can't read again, so the bytes are tested first.
    const std::unique_ptr<Message> copy(record.New());
    if (copy->ParseFromString(bytes)) return WriteData(filename, bytes, path);
    Log::Error("[VornUtility] Write file fail: " + filename + ": the record couldn't be read again");
    // The answer is ready at once, and the old file was never touched.
    return Answer(false);
}

VornDataManager::Answer VornDataManager::WriteData(const std::string& filename, const JsonValue& json,
                                                   const std::string& path) {
    return WriteData(filename, JsonUtility::ToString(json), path);
}

VornDataManager::Answer VornDataManager::WriteData(const std::string& filename, const std::string& text,
                                                   const std::string& path) {
    // SaveFile takes its own copy of the text, so the caller needn't keep it until the disk is
    // done.
    return SaveFile(StoredPath(PutName(path, filename)), CurrentForm(), text);
}

std::string VornDataManager::ProtobufToBase64String(const Message& record) {
    return EncodeBase64(record.SerializeAsString());
}

bool VornDataManager::ParseBase64(Message& into, std::string content) {
    // Removes line breaks and blanks before the test for emptiness, so a text of blanks alone
    // gives false without an error in the log.
    std::erase_if(content, [](char c) { return c == ' ' || c == '\t' || c == '\r' || c == '\n'; });
    if (content.empty()) return false;
    const auto bytes = DecodeBase64(content);
    // When parsing fails, the record may be partly filled; Base64StringToProtobuf throws it away.
    if (bytes && into.ParseFromString(*bytes)) return true;
    QZDebug::LogError("[VornUtility] Base64StringToProtobuf Error: no " + std::string(into.GetTypeName()));
    return false;
}

void VornDataManager::RemoveConfigs() {
    // The registry goes first: if only some of the tables were removed and it stayed, they would never be
    // downloaded again.
    RemoveFile(VornDataConfigManager::CONFIG_FILE_NAME, CONFIG_FILE_FORMAT);
    RemoveDirectory(CONFIG_FOLDER);
    // With the stored registry gone, this goes back to the packaged digests and the defaults.
    VornDataConfigManager::GetInstance().Init();
}

void VornDataManager::RemoveDirectory(const std::string& folder) {
    const std::string path = GetWritablePath(folder);
    // A save that is still waiting could otherwise bring a file back after the removal.
    FinishSaving(path);
    std::error_code error;
    // A missing folder is no error. An empty folder name would mean the whole data folder.
    fs::remove_all(path, error);
    if (error) QZDebug::Log("[VornUtility] RemoveDirectory: " + folder + ": " + error.message());
}

void VornDataManager::RemoveFile(const std::string& configName, const std::string& path) {
    const std::string filePath = PutName(path, configName);
    const std::string storedPath = StoredPath(filePath);
    FinishSaving(storedPath);
    std::error_code error;
    // Removing a file that isn't there sets no error, so only a real failure is logged.
    fs::remove(storedPath, error);
    if (error) QZDebug::Log("[VornUtility] RemoveFile: fail to remove the file " + filePath);
}

}  // namespace lordward
