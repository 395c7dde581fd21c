// Compiles all members of the JSON type in the precompiled header, so that no other file has to.
#pragma once

#include "server/json.h"

template class nlohmann::basic_json<nlohmann::ordered_map>;
template class std::vector<nlohmann::ordered_json>;
