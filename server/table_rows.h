#pragma once

#include <fstream>
#include <string>

#include "server/world.h"

namespace lordward::server {

/// The rules that the client has, too: Rows<GameConfigHeroLevel>(world). None when no tables are handed out.
template <class Table>
Table Rows(const World& world) {
    Table table;
    std::ifstream file(world.options.tables + "/" + Table::descriptor()->name(), std::ios::binary);
    if (file) table.ParseFromIstream(&file);
    return table;
}

}  // namespace lordward::server
