#include "config/load_table.h"

#include <google/protobuf/message.h>
#include <sys/stat.h>

#include <map>
#include <memory>
#include <vector>

#include "config/vorn_data_manager.h"
#include "engine/core/packaged.h"

namespace pb = google::protobuf;

namespace lordward {
namespace {

// Tells one state of a file from any other.
std::string FileState(const std::string& path) {
    struct stat file = {};
    if (stat(path.c_str(), &file) != 0) return {};
    std::string state = path;
    for (const auto number : {std::int64_t(file.st_ino), std::int64_t(file.st_size),
                              std::int64_t(file.st_mtim.tv_sec), std::int64_t(file.st_mtim.tv_nsec)}) {
        state += ' ' + std::to_string(number);
    }
    return state;
}

struct Kept {
    std::string source;
    std::unique_ptr<pb::Message> table;
};

}  // namespace

const pb::Message& detail::KeptTable(const std::string& name, const pb::Message& empty) {
    static std::map<std::string, Kept> current;
    static std::vector<std::unique_ptr<pb::Message>> replaced;

    const std::string source =
        FileState(VornDataManager::GetStoredPath(name, VornDataManager::CONFIG_FILE_FORMAT)) + "|" +
        FileState(Packaged::File(VornDataManager::CONFIG_FOLDER + name));
    Kept& kept = current[name];
    if (kept.table && kept.source == source) return *kept.table;

    std::unique_ptr<pb::Message> table(empty.New());
    VornDataManager::LoadData(*table, name, VornDataManager::CONFIG_FILE_FORMAT);
    if (kept.table) replaced.push_back(std::move(kept.table));
    kept = {source, std::move(table)};
    return *kept.table;
}

}  // namespace lordward
