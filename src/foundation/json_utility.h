// Reads JSON text, and has getters that take a default value.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "foundation/json_value.h"

namespace lordward {

class JsonUtility {
  public:
    // Text that is no JSON raises an error.
    static JsonValue ToObject(std::string_view text);
    // Reads JSON that came as a text inside other JSON.
    static JsonValue ToObjectFromJS(std::string_view text);
    static std::string ToString(const JsonValue& json);
    static std::string ToStringForJS(const JsonValue& json);
    static std::string EscapeJavascriptString(std::string_view text);
    static std::string UnEscapeJavascriptString(std::string_view text);

    // The getters give the default when the member is missing or null.
    static bool IsNull(const JsonValue& json) { return json.IsNull(); }
    static int GetInt(const JsonValue& json, std::string_view key, int defaultValue);
    static std::int64_t GetLong(const JsonValue& json, std::string_view key, std::int64_t defaultValue);
    static float GetFloat(const JsonValue& json, std::string_view key, float defaultValue);
    static double GetDouble(const JsonValue& json, std::string_view key, double defaultValue);
    static bool GetBoolean(const JsonValue& json, std::string_view key, bool defaultValue);
    static std::string GetString(const JsonValue& json, std::string_view key, std::string_view defaultValue);

    // Empties the list first.
    static void CopyJsonToIntList(const JsonValue& json, std::vector<int>& list);
    static void CopyJsonToStrList(const JsonValue& json, std::vector<std::string>& list);
    static JsonValue CreateJsonByIntList(const std::vector<int>& list);
    static JsonValue CreateJsonByStrList(const std::vector<std::string>& list);
};

}  // namespace lordward
