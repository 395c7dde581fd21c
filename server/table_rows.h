#pragma once

#include <algorithm>
#include <fstream>
#include <string>
#include <vector>

#include "game_config_values.pb.h"
#include "server/requests/requests.h"

namespace lordward::server {

/// The rules that the client has, too: Rows<GameConfigHeroLevel>(world). None when no tables are handed out.
template <class Table>
Table Rows(const World& world) {
    Table table;
    std::ifstream file(world.options.tables + "/" + Table::descriptor()->name(), std::ios::binary);
    if (file) table.ParseFromIstream(&file);
    return table;
}

/// The row that fits; refuses the request where there is none.
template <class Table, class Fits>
auto Row(const World& world, Fits fits) {
    const Table table = Rows<Table>(world);
    const auto row = std::find_if(table.root().begin(), table.root().end(), fits);
    if (row == table.root().end()) throw Refusal{kBadRequest};
    return *row;
}

/// A setting of the designers', or none.
inline Json Setting(const World& world, const char* key) {
    const auto settings = Rows<GameConfigValues>(world);
    for (const auto& row : settings.root()) {
        if (row.key() == key) return Json::parse(row.value());
    }
    return {};
}

/// 0 where there is none.
inline int NumberSetting(const World& world, const char* key) {
    const Json value = Setting(world, key);
    return value.is_number() ? value.get<int>() : 0;
}

template <class Costs>
std::vector<Item> Price(const Costs& costs) {
    std::vector<Item> items;
    for (const auto& cost : costs) items.push_back({cost.type(), cost.num()});
    return items;
}

}  // namespace lordward::server
