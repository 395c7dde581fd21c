// How failed checks print JSON. Without this every test would compile the search for a way to print it.
#pragma once

#include <ostream>

#include "server/json.h"

namespace nlohmann {
inline void PrintTo(const ordered_json& json, std::ostream* out) { *out << json; }
}  // namespace nlohmann
