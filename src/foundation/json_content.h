// What the handles of JSON values share. Only the JSON files of this folder include it.
#pragma once

#include <atomic>

#include "engine/core/boxed.h"
#include "foundation/json_value.h"

namespace lordward {

struct JsonContent {
    std::atomic<std::uint32_t> owners = 1;
};

// The characters follow in the same piece of memory.
struct JsonTextContent : JsonContent {
    std::uint32_t size = 0;
    char* Characters() { return reinterpret_cast<char*>(this + 1); }
};

struct JsonArrayContent : JsonContent {
    std::vector<JsonValue> elements;
};

struct JsonObjectContent : JsonContent {
    std::vector<JsonMember> members;

    // None when there is no such member.
    JsonMember* Find(std::string_view key);
    void Set(JsonValue key, JsonValue value);
    void Remove(std::string_view key);

  private:
    // Larger objects find their members by the key's hash. A slot holds a position plus one, or 0.
    static constexpr std::size_t fewMembers = 16;
    std::uint32_t& SlotOf(std::string_view key);
    void Index();
    std::vector<std::uint32_t> slots_;
};

struct JsonOtherContent : JsonContent {
    Boxed value;
};

}  // namespace lordward
