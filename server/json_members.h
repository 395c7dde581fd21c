// All members of the JSON type, where it is precompiled: no other file makes them for itself.
#pragma once

#include "server/json.h"

template class nlohmann::basic_json<nlohmann::ordered_map>;
template class std::vector<nlohmann::ordered_json>;
