#include "config/load_table.h"

#include <google/protobuf/arena.h>
#include <google/protobuf/message.h>
#include <sys/stat.h>

#include <map>

#include "config/vorn_data_manager.h"
#include "engine/core/packaged.h"

namespace pb = google::protobuf;

namespace lordward {
namespace {

// A text that is different for each state of a file: it changes when the file does.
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
    pb::Message* table = nullptr;
};

}  // namespace

const pb::Message& detail::KeptTable(const std::string& name, const pb::Message& empty) {
    static std::map<std::string, Kept> current;
    // Rows that lie together in memory are read much faster than rows that are made one by one.
    static pb::Arena rows;

    const std::string source =
        FileState(VornDataManager::GetStoredPath(name, VornDataManager::CONFIG_FILE_FORMAT)) + "|" +
        FileState(Packaged::File(VornDataManager::CONFIG_FOLDER + name));
    Kept& kept = current[name];
    if (kept.table && kept.source == source) return *kept.table;

    pb::Message* table = empty.New(&rows);
    VornDataManager::LoadData(*table, name, VornDataManager::CONFIG_FILE_FORMAT);
    kept = {source, table};
    return *kept.table;
}

}  // namespace lordward
