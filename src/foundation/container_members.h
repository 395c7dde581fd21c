// Compiles all members of the containers that most files use in the precompiled header, so that no other file
// has to.
#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <unordered_map>
#include <vector>

template class std::vector<int>;
template class std::vector<std::int64_t>;
template class std::vector<std::string>;
template class std::vector<std::vector<int>>;
template class std::map<int, int>;
template class std::map<int, float>;
template class std::map<int, std::int64_t>;
template class std::map<int, std::string>;
template class std::unordered_map<std::string, std::string>;
