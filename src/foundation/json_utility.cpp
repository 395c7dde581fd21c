/*
 * Turns text into JSON values and back, and reads members with a default for null. ToObject makes
 * the text valid UTF-8 before JsonParser sees it, while ToString leaves the work to JsonWriter.
 * The JS variants handle one more layer of backslash escapes: ToObjectFromJS takes it off before
 * parsing, ToStringForJS puts it on after writing. The list functions copy between arrays and
 * vectors.
 */
#include "foundation/json_utility.h"

#include <charconv>
#include <stdexcept>

#include "foundation/json_parser.h"
#include "foundation/json_writer.h"
#include "foundation/utf16.h"

namespace lordward {
namespace {

// The second characters of the escape sequences that are written, and what they stand for.
constexpr std::string_view escapeLetters = "btnfr\"\\";
// Runs parallel to escapeLetters: the line break at index 2 belongs to the n at index 2. Both have
// to change together.
constexpr std::string_view escapedCharacters = "\b\t\n\f\r\"\\";
// The letters that UnEscapeJavascriptString turns back into characters. f is not among them, so \f
// leaves the letter f.
constexpr std::string_view readLetters = "btnr\"\\";

char16_t HexUnit(const std::u16string& digits) {
    std::string text = ToUtf8(digits);
    unsigned unit = 0;
    // from_chars stops at the first character that is no digit, so 00g1 raises an error here,
    // where JsonParser would count the g as 0. Callers pass four digits, which fit 16 bits.
    if (std::from_chars(text.data(), text.data() + text.size(), unit, 16).ptr != text.data() + text.size()) {
        throw std::runtime_error("No hexadecimal number: " + text);
    }
    return static_cast<char16_t>(unit);
}

template <class Item>
JsonValue ListValue(const std::vector<Item>& list) {
    JsonValue json = JsonValue::Array();
    for (const Item& item : list) json.Add(item);
    return json;
}

}  // namespace

// The text of any writer is first made valid UTF-8, so that its values can be stored and shown.
JsonValue JsonUtility::ToObject(std::string_view text) {
    // A repaired text is a temporary that lives until the end of this expression, so the parser's
    // view of it holds throughout Decode.
    return IsValidUtf8(text) ? JsonParser(text).Decode() : JsonParser(ValidUtf8(text)).Decode();
}

JsonValue JsonUtility::ToObjectFromJS(std::string_view text) {
    // For example, {\"a\":1} becomes {"a":1} and is then parsed.
    return ToObject(UnEscapeJavascriptString(text));
}

std::string JsonUtility::ToString(const JsonValue& json) { return JsonWriter::Write(json); }

std::string JsonUtility::ToStringForJS(const JsonValue& json) {
    return EscapeJavascriptString(ToString(json));
}

std::string JsonUtility::EscapeJavascriptString(std::string_view text) {
    std::string escaped;
    escaped.reserve(text.size() + 16);
    // Going byte by byte is enough: the characters to escape are ASCII and never occur inside a
    // multi-byte UTF-8 character.
    for (char c : text) {
        std::size_t found = escapedCharacters.find(c);
        if (found == std::string_view::npos) {
            escaped += c;
        } else {
            escaped += {'\\', escapeLetters[found]};
        }
    }
    return escaped;
}

std::string JsonUtility::UnEscapeJavascriptString(std::string_view text) {
    if (text.find('\\') == std::string_view::npos) return std::string(text);
    // Positions count UTF-16 units: a numbered unit may be half a character.
    std::u16string units = ToUtf16(text);
    std::u16string result;
    for (std::size_t i = 0; i < units.size(); ++i) {
        if (units[i] != '\\') {
            result += units[i];
            continue;
        }
        // Near the end of the text, and before any other letter, a backslash is only dropped.
        if (units.size() - i < 3) continue;
        // A unit beyond ASCII becomes a null character, which matches no letter, instead of being
        // cut down to some other char.
        char letter = units[i + 1] < 0x80 ? static_cast<char>(units[i + 1]) : '\0';
        if (letter == 'u') {
            if (units.size() - i >= 6) result += HexUnit(units.substr(i + 2, 4));
            i += units.size() - i >= 6 ? 5 : 1;
        } else if (readLetters.find(letter) != std::string_view::npos) {
            result += static_cast<char16_t>(escapedCharacters[escapeLetters.find(letter)]);
            ++i;
        }
    }
    // Converting the whole result at once lets two numbered halves next to each other form one
    // character.
    return ToUtf8(result);
}

int JsonUtility::GetInt(const JsonValue& json, std::string_view key, int defaultValue) {
    JsonValue value = json.Get(key);
    // The default stands in for null alone; a value of another kind still goes to GetInt. The
    // getters below follow the same rule.
    return value.IsNull() ? defaultValue : value.GetInt();
}

std::int64_t JsonUtility::GetLong(const JsonValue& json, std::string_view key, std::int64_t defaultValue) {
    JsonValue value = json.Get(key);
    return value.IsNull() ? defaultValue : value.GetLong();
}

float JsonUtility::GetFloat(const JsonValue& json, std::string_view key, float defaultValue) {
    JsonValue value = json.Get(key);
    return value.IsNull() ? defaultValue : value.GetFloat();
}

double JsonUtility::GetDouble(const JsonValue& json, std::string_view key, double defaultValue) {
    JsonValue value = json.Get(key);
    return value.IsNull() ? defaultValue : value.GetDouble();
}

bool JsonUtility::GetBoolean(const JsonValue& json, std::string_view key, bool defaultValue) {
    JsonValue value = json.Get(key);
    return value.IsNull() ? defaultValue : value.GetBoolean();
}

std::string JsonUtility::GetString(const JsonValue& json, std::string_view key,
                                   std::string_view defaultValue) {
    JsonValue value = json.Get(key);
    return value.IsNull() ? std::string(defaultValue) : value.GetString();
}

void JsonUtility::CopyJsonToIntList(const JsonValue& json, std::vector<int>& list) {
    // Earlier contents are dropped, so the list ends up with the array's elements and nothing
    // else.
    list.clear();
    for (const JsonValue& element : json.GetElements()) list.push_back(element.GetInt());
}

void JsonUtility::CopyJsonToStrList(const JsonValue& json, std::vector<std::string>& list) {
    list.clear();
    for (const JsonValue& element : json.GetElements()) list.push_back(element.GetString());
}

JsonValue JsonUtility::CreateJsonByIntList(const std::vector<int>& list) { return ListValue(list); }

JsonValue JsonUtility::CreateJsonByStrList(const std::vector<std::string>& list) { return ListValue(list); }

}  // namespace lordward
