#pragma once

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <map>
#include <string>
#include <vector>

#include "game_config_values.pb.h"
#include "server/requests/requests.h"

namespace lordward::server {

// The rules that the client has, too: Rows<GameConfigHeroLevel>(world). None when no tables are handed out.
// A table that has changed is read again. A second table of the same rows has a name of its own.
template <class Table>
const Table& Rows(const World& world, const std::string& name = Table::descriptor()->name()) {
    struct Kept {
        std::filesystem::file_time_type written;
        Table table;
    };
    thread_local std::map<std::string, Kept> kept;
    const std::string path = world.options.tables + "/" + name;
    std::error_code missing;
    const auto written = std::filesystem::last_write_time(path, missing);
    Kept& file = kept[path];
    if (file.written != written) {
        std::ifstream content(path, std::ios::binary);
        file = {written, {}};
        if (content) file.table.ParseFromIstream(&content);
    }
    return file.table;
}

// The row that fits, or none.
template <class Table, class Fits>
auto FindRow(const World& world, Fits fits) {
    const auto& rows = Rows<Table>(world).root();
    const auto row = std::find_if(rows.begin(), rows.end(), fits);
    return row == rows.end() ? nullptr : &*row;
}

// The row that fits; refuses the request where there is none.
template <class Table, class Fits>
auto Row(const World& world, Fits fits) {
    const auto* row = FindRow<Table>(world, fits);
    if (!row) throw Refusal{BadRequest};
    return *row;
}

// A row by chance, the likelier the higher its weight.
template <class Rows>
const auto* DrawRow(World& world, const Rows& rows) {
    std::int64_t sum = 0;
    for (const auto& row : rows) sum += row.weight();
    std::int64_t point = world.Draw(1, std::max<std::int64_t>(sum, 1));
    for (const auto& row : rows) {
        point -= row.weight();
        if (point <= 0) return &row;
    }
    throw Refusal{BadRequest};
}

// Another one than before, if chance has any: whoever pays for a new draw shall see one.
template <class Rows>
const auto* DrawOther(World& world, const Rows& rows, std::int64_t before) {
    constexpr int tries = 30;
    const auto* row = DrawRow(world, rows);
    for (int i = 0; i < tries && row->id() == before; ++i) row = DrawRow(world, rows);
    return row;
}

// A setting of the client's; null where it has none.
inline Json Setting(const World& world, const std::string& key) {
    const auto* row = FindRow<GameConfigValues>(world, [&](const auto& value) { return value.key() == key; });
    return row ? Json::parse(row->value()) : Json();
}

// 0 where there is none.
inline int NumberSetting(const World& world, const std::string& key) {
    const Json value = Setting(world, key);
    return value.is_number() ? value.get<int>() : 0;
}

// What a setting asks for; refuses the request where there is none.
inline std::vector<Item> Price(const World& world, const std::string& setting, std::int64_t times = 1) {
    std::vector<Item> items = ItemsIn(Setting(world, setting), times);
    if (items.empty()) throw Refusal{BadRequest};
    return items;
}

// The same for what costs more each time, up to the last price of the list.
inline std::int64_t NextPrice(const World& world, const std::string& setting, std::size_t bought) {
    const Json prices = Setting(world, setting);
    if (prices.empty()) throw Refusal{BadRequest};
    return prices[std::min(bought, prices.size() - 1)];
}

template <class Costs>
std::vector<Item> Price(const Costs& costs, std::int64_t times = 1) {
    std::vector<Item> items;
    for (const auto& cost : costs) items.push_back({cost.type(), cost.num() * times});
    return items;
}

}  // namespace lordward::server
