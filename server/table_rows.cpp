/*
 * Parses table files, keeps the results, and looks up settings and prices in one of the tables.
 * Setting finds the text for a key and parses it as JSON; the functions after it build on that and
 * decide what a missing value means, 0 or a refused request.
 */
#include "server/table_rows.h"

#include <filesystem>
#include <fstream>
#include <map>
#include <memory>

#include "game_config_values.pb.h"

namespace lordward::server {

const google::protobuf::Message& ReadTable(const World& world, const std::string& name,
                                           const google::protobuf::Message& empty) {
    struct Kept {
        std::filesystem::file_time_type written;
        std::unique_ptr<google::protobuf::Message> table;
    };
    // Each thread keeps its own tables, so no lock is needed. Reading a file again destroys the
    // old message, so don't hold a reference across another call for the same table.
    thread_local std::map<std::string, Kept> kept;
    const std::string path = world.options.tables + "/" + name;
    std::error_code missing;
    const auto written = std::filesystem::last_write_time(path, missing);
    Kept& file = kept[path];
    // For a missing file, last_write_time returns the minimum time. An empty table is then kept
    // until the file appears and its time differs.
    if (!file.table || file.written != written) {
        std::ifstream content(path, std::ios::binary);
        file = {written, std::unique_ptr<google::protobuf::Message>(empty.New())};
        if (content) file.table->ParseFromIstream(&content);
    }
    return *file.table;
}

Json Setting(const World& world, const std::string& key) {
    const auto* row = FindRow<GameConfigValues>(world, [&](const auto& value) { return value.key() == key; });
    return row ? Json::parse(row->value()) : Json();
}

int NumberSetting(const World& world, const std::string& key) {
    const Json value = Setting(world, key);
    return value.is_number() ? value.get<int>() : 0;
}

std::vector<Item> Price(const World& world, const std::string& setting, std::int64_t times) {
    std::vector<Item> items = ItemsIn(Setting(world, setting), times);
    if (items.empty()) throw Refusal{BadRequest};
    return items;
}

std::int64_t NextPrice(const World& world, const std::string& setting, std::size_t bought) {
    const Json prices = Setting(world, setting);
    if (prices.empty()) throw Refusal{BadRequest};
    // With prices [10, 20, 50], the first purchase costs 10, the second 20, and each later one 50.
    // The check above also keeps size() - 1 from wrapping round.
    return prices[std::min(bought, prices.size() - 1)];
}

}  // namespace lordward::server
