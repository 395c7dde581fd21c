// Reads the fields of a message. If a field is missing or empty, the value stays as it was.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "foundation/json_utility.h"

namespace lordward {

inline void Take(const JsonValue& json, const char* key, int& field) {
    field = JsonUtility::GetInt(json, key, field);
}
inline void Take(const JsonValue& json, const char* key, std::int64_t& field) {
    field = JsonUtility::GetLong(json, key, field);
}
inline void Take(const JsonValue& json, const char* key, bool& field) {
    field = JsonUtility::GetBoolean(json, key, field);
}
inline void Take(const JsonValue& json, const char* key, std::string& field) {
    field = JsonUtility::GetString(json, key, field);
}
inline void Take(const JsonValue& json, const char* key, std::vector<int>& field) {
    if (const JsonValue list = json.Get(key); list.IsArray()) JsonUtility::CopyJsonToIntList(list, field);
}

}  // namespace lordward
