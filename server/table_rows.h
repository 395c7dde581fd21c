#pragma once

#include <google/protobuf/message.h>

#include <algorithm>
#include <string>
#include <vector>

#include "server/requests/requests.h"

namespace lordward::server {

// A table that the client has, too; `empty` is one of its type.
const google::protobuf::Message& ReadTable(const World& world, const std::string& name,
                                           const google::protobuf::Message& empty);

// The rows of a table: Rows<GameConfigHeroLevel>(world). There are none if no tables are handed out. A table
// whose file has changed is read again. If two tables have the same type of rows, the second is read by its
// own name.
template <class Table>
const Table& Rows(const World& world, const std::string& name = Table::descriptor()->name()) {
    return static_cast<const Table&>(ReadTable(world, name, Table::default_instance()));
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
Json Setting(const World& world, const std::string& key);
// The same for a number; 0 if there is none.
int NumberSetting(const World& world, const std::string& key);
// The price that a setting names; refuses the request if there is none.
std::vector<Item> Price(const World& world, const std::string& setting, std::int64_t times = 1);
// The next price from a setting with a list of rising prices; the last one stays.
std::int64_t NextPrice(const World& world, const std::string& setting, std::size_t bought);

template <class Costs>
std::vector<Item> Price(const Costs& costs, std::int64_t times = 1) {
    std::vector<Item> items;
    for (const auto& cost : costs) items.push_back({cost.type(), cost.num() * times});
    return items;
}

}  // namespace lordward::server
