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

// A table that the client has, too: Rows<GameConfigHeroLevel>(world). Empty if no tables are handed out. A
// table whose file has changed is read again. If two tables have the same type of rows, the second is read by
// its own name.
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

// The first row that fits, or null.
template <class Table, class Fits>
auto FindRow(const World& world, Fits fits) {
    const auto& rows = Rows<Table>(world).root();
    const auto row = std::find_if(rows.begin(), rows.end(), fits);
    return row == rows.end() ? nullptr : &*row;
}

// The first row that fits; refuses the request if there is none.
template <class Table, class Fits>
auto Row(const World& world, Fits fits) {
    const auto* row = FindRow<Table>(world, fits);
    if (!row) throw Refusal{BadRequest};
    return *row;
}

// A random row: the higher its weight, the likelier it is drawn.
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

// Draws a row that differs from the one before, if it finds one: a player who pays for a new draw should see
// a change.
template <class Rows>
const auto* DrawOther(World& world, const Rows& rows, std::int64_t before) {
    constexpr int tries = 30;
    const auto* row = DrawRow(world, rows);
    for (int i = 0; i < tries && row->id() == before; ++i) row = DrawRow(world, rows);
    return row;
}

// A value from the client's settings table; null if the table hasn't got it.
inline Json Setting(const World& world, const std::string& key) {
    const auto* row = FindRow<GameConfigValues>(world, [&](const auto& value) { return value.key() == key; });
    return row ? Json::parse(row->value()) : Json();
}

// The same for a number; 0 if there is none.
inline int NumberSetting(const World& world, const std::string& key) {
    const Json value = Setting(world, key);
    return value.is_number() ? value.get<int>() : 0;
}

// The price that a setting names; refuses the request if there is none.
inline std::vector<Item> Price(const World& world, const std::string& setting, std::int64_t times = 1) {
    std::vector<Item> items = ItemsIn(Setting(world, setting), times);
    if (items.empty()) throw Refusal{BadRequest};
    return items;
}

// The next price from a setting with a list of rising prices; the last one stays.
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
