/*
 * Turns C++ values into small handles, converts them back and reaches into objects and arrays.
 * Short texts, numbers and flags lie in the handle itself; longer texts, arrays, objects and
 * foreign types lie in content whose owners are counted, so a change through one handle shows in
 * all its copies. Constructors pick the kind, and the getters switch on it and end in one common
 * error when nothing fits. Lookups hand back new handles, which lets calls be chained even when a
 * member is missing.
 */
#include "foundation/json_value.h"

#include <cmath>
#include <glm/vec3.hpp>
#include <limits>
#include <stdexcept>

#include "foundation/json_content.h"
#include "foundation/number_text.h"

namespace lordward {
namespace {

// Copies up to 16 characters faster than a call would.
void CopyShort(char* to, std::string_view text) {
    // Copies the first and the last bytes as two blocks that may overlap, so no loop is needed.
    // With 11 characters the 8-byte blocks cover 0 to 7 and 3 to 10. The text must be at least one
    // block long.
    auto copyBothEnds = [&](auto part) {
        std::memcpy(&part, text.data(), sizeof part);
        std::memcpy(to, &part, sizeof part);
        std::memcpy(&part, text.data() + text.size() - sizeof part, sizeof part);
        std::memcpy(to + text.size() - sizeof part, &part, sizeof part);
    };
    if (text.size() >= 8) return copyBothEnds(std::uint64_t{});
    if (text.size() >= 4) return copyBothEnds(std::uint32_t{});
    for (std::size_t i = 0; i < text.size(); ++i) to[i] = text[i];
}

// GetString has a branch for every kind, so the message can be built for whatever value failed; an
// array or object adds an empty text.
[[noreturn]] void Refuse(const char* wanted, const JsonValue& value) {
    throw std::runtime_error(std::string("JSON value is no ") + wanted + ": " + value.GetString());
}

}  // namespace

// The new handle takes over the one owner that fresh content must already count; AddOwner is only
// for copies.
JsonValue::JsonValue() : JsonValue(Kind::Object, JsonObjectContent::Make(4)) {}

JsonValue JsonValue::Array() { return {Kind::Array, JsonArrayContent::Make(4)}; }

JsonValue::JsonValue(std::string_view text) {
    // Up to 14 characters fit into the handle; a 15th moves the text into shared content.
    if (text.size() <= longestText) {
        content_.kind = Kind::Text;
        content_.length = static_cast<std::uint8_t>(text.size());
        CopyShort(content_.data, text);
        return;
    }
    // One block holds the header and the characters, so RemoveOwner can free both with a single
    // delete.
    auto* content = new (::operator new(sizeof(JsonTextContent) + text.size())) JsonTextContent;
    content->size = static_cast<std::uint32_t>(text.size());
    std::memcpy(content->Characters(), text.data(), text.size());
    *this = JsonValue(Kind::LongText, content);
}

JsonValue::JsonValue(const glm::vec3& vector) : JsonValue(Boxed(vector)) {}

// The handle starts as a missing value, and each branch swaps in a new one. An empty box becomes
// JSON's null, and a boxed JsonValue shares its content with the new handle. A type that isn't
// listed, such as a vector, stays boxed as Kind::Other.
JsonValue::JsonValue(const Boxed& value) {
    if (value.IsNone()) {
        *this = NullContent();
    } else if (auto* json = value.If<JsonValue>()) {
        *this = *json;
    } else if (auto* text = value.If<std::string>()) {
        *this = *text;
    } else if (auto* integer = value.If<int>()) {
        *this = *integer;
    } else if (auto* longInteger = value.If<std::int64_t>()) {
        *this = *longInteger;
    } else if (auto* flag = value.If<bool>()) {
        *this = *flag;
    } else if (auto* single = value.If<float>()) {
        *this = *single;
    } else if (auto* number = value.If<double>()) {
        *this = *number;
    } else {
        auto* content = new JsonOtherContent;
        content->value = value;
        *this = JsonValue(Kind::Other, content);
    }
}

// Relaxed order is enough here: the handle being copied already keeps the content alive.
void JsonValue::AddOwner() const { Load<JsonContent*>()->owners.fetch_add(1, std::memory_order_relaxed); }

void JsonValue::RemoveOwner() {
    auto& owners = Load<JsonContent*>()->owners;
    // A value with a single owner can be freed without an atomic step.
    if (owners.load(std::memory_order_acquire) != 1 && owners.fetch_sub(1, std::memory_order_acq_rel) != 1) {
        return;
    }
    // Long texts need no destructor. The other three kinds must run theirs before the raw memory
    // is given back.
    if (content_.kind == Kind::Other) std::destroy_at(Load<JsonOtherContent*>());
    if (content_.kind == Kind::Array) std::destroy_at(Load<JsonArrayContent*>());
    if (content_.kind == Kind::Object) std::destroy_at(Load<JsonObjectContent*>());
    ::operator delete(Load<void*>());
}

JsonValue::Type JsonValue::GetValueType() const {
    // Indexed by Kind, so the entries must keep the order of that enum. Missing and Null share
    // None, and both kinds of text share Text.
    constexpr Type types[] = {Type::None,   Type::None, Type::Bool, Type::Int,   Type::Long,   Type::Float,
                              Type::Double, Type::Text, Type::Text, Type::Array, Type::Object, Type::Other};
    return types[static_cast<std::size_t>(content_.kind)];
}

// True only for a boxed vector. A text such as "(1, 2, 3)" gives false, though GetVector3 can read
// it.
bool JsonValue::IsVector3() const {
    return content_.kind == Kind::Other && Load<JsonOtherContent*>()->value.If<glm::vec3>();
}

// Common path of GetInt, GetLong and GetULong. A value that doesn't fit the wanted type is
// refused, not cut off.
template <class Integer>
Integer JsonValue::GetInteger() const {
    switch (content_.kind) {
        case Kind::Missing:
        case Kind::Null:
            return 0;
        case Kind::Bool:
        case Kind::Int:
        case Kind::Long: {
            auto value = Load<std::int64_t>();
            // Flags are held as 0 or 1 and pass here as well. For int 3000000000 is refused, for
            // an unsigned type -1.
            if (!std::in_range<Integer>(value)) Refuse("integer of the wanted size", *this);
            return static_cast<Integer>(value);
        }
        case Kind::Float:
        case Kind::Double: {
            // Halves go to the even neighbour. The largest integer isn't always a double, but the number
            // after it is.
            double value = std::nearbyint(Load<double>());
            double low = static_cast<double>(std::numeric_limits<Integer>::min());
            double high = std::ldexp(1.0, std::numeric_limits<Integer>::digits);
            // For int the limits are -2147483648 and 2147483648, the upper one excluded. The test
            // is negated so that NaN, which fails every comparison, is refused too; casting such
            // values would be undefined.
            if (!(value >= low && value < high)) Refuse("integer of the wanted size", *this);
            return static_cast<Integer>(value);
        }
        case Kind::Text:
        case Kind::LongText:
            // A text that doesn't parse falls through to the same error as arrays, objects and
            // boxed values.
            if (auto value = ParseInteger<Integer>(TextView())) return *value;
            [[fallthrough]];
        default:
            Refuse("integer", *this);
    }
}

int JsonValue::GetInt() const { return GetInteger<int>(); }
std::int64_t JsonValue::GetLong() const { return GetInteger<std::int64_t>(); }
std::uint64_t JsonValue::GetULong() const { return GetInteger<std::uint64_t>(); }

double JsonValue::GetDouble() const {
    switch (content_.kind) {
        case Kind::Missing:
        case Kind::Null:
            return 0;
        case Kind::Bool:
        case Kind::Int:
        case Kind::Long:
            return static_cast<double>(Load<std::int64_t>());
        case Kind::Float:
        case Kind::Double:
            return Load<double>();
        case Kind::Text:
        case Kind::LongText:
            if (auto value = ParseNumber(TextView())) return *value;
            [[fallthrough]];
        default:
            Refuse("number", *this);
    }
}

// Goes through double, so it accepts and refuses the same values as GetDouble.
float JsonValue::GetFloat() const { return static_cast<float>(GetDouble()); }

bool JsonValue::GetBoolean() const {
    // Only a missing value counts as false. JSON's null is refused like numbers and texts.
    if (content_.kind == Kind::Missing) return false;
    if (content_.kind != Kind::Bool) Refuse("bool", *this);
    return Load<std::int64_t>() != 0;
}

// Valid only for Kind::LongText, which TextView checks first. The view points into the shared
// content and lasts only while some handle owns it.
std::string_view JsonValue::LongText() const {
    auto* content = Load<JsonTextContent*>();
    return {content->Characters(), content->size};
}

std::string JsonValue::GetString() const {
    switch (content_.kind) {
        case Kind::Bool:
            // Capitalised, unlike JSON's own words, so JsonWriter writes flags itself.
            return Load<std::int64_t>() ? "True" : "False";
        case Kind::Int:
        case Kind::Long:
            return std::to_string(Load<std::int64_t>());
        case Kind::Float:
            // Floats are held as doubles. Casting back is exact and makes NumberText format a
            // float, without the extra digits of the wider type.
            return NumberText(static_cast<float>(Load<double>()));
        case Kind::Double:
            return NumberText(Load<double>());
        case Kind::Other:
            return Load<JsonOtherContent*>()->value.Text();
        default:
            return std::string(TextView());
    }
}

glm::vec3 JsonValue::GetVector3() const {
    if (content_.kind == Kind::Missing) return {0, 0, 0};
    if (IsVector3()) return Load<JsonOtherContent*>()->value.As<glm::vec3>();
    // The text of a vector is "(1, 2.5, 3)".
    std::string text = GetString();
    // "(1, 2.5, 3)" becomes "1, 2.5, 3", which the loop cuts at 1, 6 and 9 into "1", " 2.5" and "
    // 3".
    std::erase_if(text, [](char c) { return c == '(' || c == ')'; });
    glm::vec3 vector(0);
    std::size_t start = 0;
    for (int i = 0; i < 3; ++i) {
        std::size_t end = std::min(text.find(',', start), text.size());
        // After the last part, start lies one past the end of the text, where substr would throw.
        // So "1,2" ends in Refuse at its third round, while anything after a third comma is
        // ignored.
        auto part = start <= text.size() ? ParseNumber(std::string_view(text).substr(start, end - start))
                                         : std::nullopt;
        if (!part) Refuse("vector", *this);
        vector[i] = static_cast<float>(*part);
        start = end + 1;
    }
    return vector;
}

JsonValue JsonValue::Get(std::string_view key) const {
    // Answering with no value instead of an error is what lets Get calls be chained over missing
    // members.
    if (!IsObject()) return nullptr;
    JsonMember* member = Load<JsonObjectContent*>()->Find(key);
    return member ? member->value : nullptr;
}

bool JsonValue::HasKey(std::string_view key) const {
    // Also true for a member that holds null, which Get followed by IsNull can't tell from a
    // missing one.
    return IsObject() && Load<JsonObjectContent*>()->Find(key);
}

JsonValue JsonValue::Get(int index) const {
    if (!IsArray()) return nullptr;
    auto& elements = Load<JsonArrayContent*>()->elements;
    // The cmp functions compare signed with unsigned by value, so -1 isn't taken for a huge index.
    if (std::cmp_less(index, 0) || std::cmp_greater_equal(index, elements.size())) {
        throw std::out_of_range("JSON array has no element " + std::to_string(index));
    }
    return elements[static_cast<std::size_t>(index)];
}

int JsonValue::GetLength() const {
    switch (content_.kind) {
        case Kind::Missing:
            return 0;
        case Kind::Array:
            return static_cast<int>(Load<JsonArrayContent*>()->elements.size());
        case Kind::Object:
            return static_cast<int>(Load<JsonObjectContent*>()->members.size());
        // JSON's null lands here with texts and numbers and gives -1; only a missing value has
        // length 0.
        default:
            return INVOID_LENGTH;
    }
}

std::vector<std::string> JsonValue::GetKeys() const {
    std::vector<std::string> keys;
    if (!IsObject()) return keys;
    for (const auto& [key, value] : GetDictionary()) keys.push_back(key.GetString());
    return keys;
}

JsonRange<JsonMember> JsonValue::GetDictionary() const {
    if (IsNull()) return {};
    if (!IsObject()) Refuse("object", *this);
    auto& members = Load<JsonObjectContent*>()->members;
    // The range owns a handle, so it may be taken from a temporary value. Its two pointers are
    // fixed now and don't follow members added or removed during the walk.
    return {*this, members.begin(), members.end()};
}

JsonRange<JsonValue> JsonValue::GetElements() const {
    if (!IsArray()) return {};
    auto& elements = Load<JsonArrayContent*>()->elements;
    return {*this, elements.begin(), elements.end()};
}

JsonValue& JsonValue::Add(const JsonValue& value) {
    // A missing value is stored as JSON's null. On anything but an array the call does nothing,
    // and still returns the handle for chaining.
    if (IsArray()) Load<JsonArrayContent*>()->elements.Add(value.IsNull() ? NullContent() : value);
    return *this;
}

JsonValue& JsonValue::Add(std::string_view key, const JsonValue& value) {
    // Set replaces the value of a key that is already there. The change is seen by all handles
    // that share the object.
    if (IsObject()) Load<JsonObjectContent*>()->Set(key, value.IsNull() ? NullContent() : value);
    return *this;
}

JsonValue& JsonValue::Remove(std::string_view key) {
    if (IsObject()) Load<JsonObjectContent*>()->Remove(key);
    return *this;
}

}  // namespace lordward
