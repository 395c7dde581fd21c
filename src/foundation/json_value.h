// The value of the whole network layer: what a reply holds and what a request is built of.
//
//     int level = json.Get("hero").Get("level").GetInt();  // 0 when anything on the way is missing
//     JsonValue fields;                                    // a new object
//     fields.Add("heroId", 101).Add("name", name);
//     JsonValue kept = nullptr;                            // no value yet
//     for (const JsonValue& reward : json.Get("rewards").GetElements()) ...
//
// A JsonValue is a small handle. Copies share their object or array: a member added to one is in the others,
// too. Texts are held as they stand on the wire, with their escape sequences. A value belongs to one thread
// at a time.
#pragma once

#include <concepts>
#include <cstdint>
#include <cstring>
#include <glm/fwd.hpp>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace lordward {

class Boxed;
struct JsonMember;
template <class Item>
class JsonRange;

class JsonValue {
  public:
    enum class Type : std::uint8_t { None, Bool, Int, Long, Float, Double, Text, Array, Object, Other };

    // The length of a value that is neither object nor array.
    static constexpr int INVOID_LENGTH = -1;

    JsonValue();
    JsonValue(std::nullptr_t) {}
    // This constructor takes only a bool: any pointer would turn into one.
    JsonValue(std::same_as<bool> auto value) : JsonValue(Kind::Bool, std::int64_t{value}) {}
    JsonValue(int value) : JsonValue(Kind::Int, std::int64_t{value}) {}
    JsonValue(long value) : JsonValue(Kind::Long, std::int64_t{value}) {}
    JsonValue(long long value) : JsonValue(static_cast<long>(value)) {}
    JsonValue(unsigned value) : JsonValue(static_cast<long>(value)) {}
    JsonValue(unsigned long value) : JsonValue(static_cast<long>(value)) {}
    JsonValue(float value) : JsonValue(Kind::Float, double{value}) {}
    JsonValue(double value) : JsonValue(Kind::Double, value) {}
    JsonValue(std::string_view text);
    JsonValue(const std::string& text) : JsonValue(std::string_view(text)) {}
    JsonValue(const char* text) : JsonValue(std::string_view(text)) {}
    JsonValue(const glm::vec3& vector);
    // Takes the value out of its box; a value of a type that JSON doesn't know stays in it.
    JsonValue(const Boxed& value);

    static JsonValue Object() { return {}; }
    static JsonValue Array();

    JsonValue(const JsonValue& other) : content_(other.content_) {
        if (IsShared()) AddOwner();
    }
    JsonValue(JsonValue&& other) noexcept : content_(other.content_) { other.content_.kind = Kind::Missing; }
    JsonValue& operator=(JsonValue other) noexcept {
        std::swap(content_, other.content_);
        return *this;
    }
    ~JsonValue() {
        if (IsShared()) RemoveOwner();
    }

    Type GetValueType() const;
    // True for no value at all, and for JSON's null.
    bool IsNull() const { return content_.kind <= Kind::Null; }
    static bool IsNull(const JsonValue& json) { return json.IsNull(); }
    bool IsObject() const { return content_.kind == Kind::Object; }
    bool IsArray() const { return content_.kind == Kind::Array; }
    bool IsString() const { return content_.kind == Kind::Text || content_.kind == Kind::LongText; }
    bool IsInt() const { return content_.kind == Kind::Int || content_.kind == Kind::Long; }
    bool IsLong() const { return content_.kind == Kind::Long; }
    bool IsFloat() const { return content_.kind == Kind::Float; }
    bool IsDouble() const { return content_.kind == Kind::Double; }
    bool IsVector3() const;

    // The getters convert numbers and texts, and round to the nearest integer. No value gives 0, false or the
    // empty text. A value that can't be converted raises an error.
    int GetInt() const;
    std::int64_t GetLong() const;
    std::uint64_t GetULong() const;
    float GetFloat() const;
    double GetDouble() const;
    bool GetBoolean() const;
    std::string GetString() const;
    std::string ToString() const { return GetString(); }
    glm::vec3 GetVector3() const;
    // The text without a copy, for as long as this handle stays as it is; empty for a value that is no text.
    std::string_view TextView() const {
        if (content_.kind == Kind::Text) return {content_.data, content_.length};
        return content_.kind == Kind::LongText ? LongText() : std::string_view();
    }

    // A missing member is no value, and so is every member of no value.
    JsonValue Get(std::string_view key) const;
    bool HasKey(std::string_view key) const;
    // An element of an array; an index outside it raises an error.
    JsonValue Get(int index) const;
    int GetLength() const;
    std::vector<std::string> GetKeys() const;

    // The members in order, each with key and value; none for no value. Raises an error for a value that is
    // no object.
    JsonRange<JsonMember> GetDictionary() const;
    JsonRange<JsonMember> ToDictionary() const;
    // The elements in order; none for a value that is no array.
    JsonRange<JsonValue> GetElements() const;

    // Adds to an array.
    JsonValue& Add(const JsonValue& value);
    // Sets a member of an object. A key keeps the place where it was first added.
    JsonValue& Add(std::string_view key, const JsonValue& value);
    JsonValue& Remove(std::string_view key);

    // An object with the entries of a map.
    template <class Map>
    static JsonValue GetJsonByDictionary(const Map& map) {
        JsonValue json;
        for (const auto& [key, value] : map) json.Add(key, value);
        return json;
    }

  private:
    friend class JsonParser;
    friend class JsonWriter;
    template <class Item>
    friend class JsonItems;

    // From LongText on, the content lies outside the handle and is shared.
    enum class Kind : std::uint8_t {
        Missing,
        Null,
        Bool,
        Int,
        Long,
        Float,
        Double,
        Text,
        LongText,
        Array,
        Object,
        Other
    };
    static constexpr std::size_t longestText = 14;

    // A short text lies in the handle; a number, or the address of shared content, lies in its upper half.
    struct Content {
        alignas(8) Kind kind = Kind::Missing;
        std::uint8_t length = 0;
        char data[longestText] = {};
    };

    template <class T>
    JsonValue(Kind kind, T value) {
        static_assert(sizeof value == 8);
        content_.kind = kind;
        std::memcpy(content_.data + 6, &value, sizeof value);
    }
    template <class T>
    T Load() const {
        T value;
        std::memcpy(&value, content_.data + 6, sizeof value);
        return value;
    }
    static JsonValue NullContent() { return {Kind::Null, std::int64_t{0}}; }

    bool IsShared() const { return content_.kind >= Kind::LongText; }
    void AddOwner() const;
    void RemoveOwner();

    std::string_view LongText() const;
    template <class Integer>
    Integer GetInteger() const;

    Content content_;
};

struct JsonMember {
    JsonValue key;
    JsonValue value;
};

// Members or elements, with a handle that keeps them alive.
template <class Item>
class JsonRange {
  public:
    JsonRange() = default;
    JsonRange(JsonValue owner, const Item* first, const Item* last)
        : owner_(std::move(owner)), begin_(first), end_(last) {}
    const Item* begin() const { return begin_; }
    const Item* end() const { return end_; }

  private:
    JsonValue owner_ = nullptr;
    const Item* begin_ = nullptr;
    const Item* end_ = nullptr;
};

inline JsonRange<JsonMember> JsonValue::ToDictionary() const { return GetDictionary(); }

}  // namespace lordward
