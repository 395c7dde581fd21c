/*
 * Builds and edits the contents of JSON arrays and objects. The parser hands over the tail of its
 * value list, whose handles are moved as bytes into a fresh block where possible. Objects keep
 * their members in order and scan them for a key while there are at most 16; beyond that Index
 * builds a hash table of positions, which Set extends and Remove rebuilds.
 */
#include "foundation/json_content.h"

#include <bit>
#include <functional>

namespace lordward {
namespace {

// Whether no two keys of a list of keys and values are equal. False may be wrong, true never is.
bool SurelyDiffer(const JsonValue* key, const JsonValue* end) {
    // Each key marks one of 64 bits by its length, first and last byte: "a" gives 1 + 7*97 + 31*97
    // = 3687, which is bit 39. Equal keys meet at the same bit.
    std::uint64_t seen = 0;
    for (; key != end; key += 2) {
        std::string_view text = key->TextView();
        std::size_t mark = text.size();
        if (!text.empty())
            mark += 7u * static_cast<unsigned char>(text[0]) + 31u * static_cast<unsigned char>(text.back());
        std::uint64_t bit = std::uint64_t{1} << (mark % 64);
        if (seen & bit) return false;
        seen |= bit;
    }
    return true;
}

}  // namespace

JsonArrayContent* JsonArrayContent::Make(std::size_t capacity) {
    // One allocation holds the content and its items, since the constructor places the items at
    // this + 1.
    void* memory = ::operator new(sizeof(JsonArrayContent) + capacity * sizeof(JsonValue));
    return new (memory) JsonArrayContent(capacity);
}

JsonObjectContent* JsonObjectContent::Make(std::size_t capacity) {
    void* memory = ::operator new(sizeof(JsonObjectContent) + capacity * sizeof(JsonMember));
    return new (memory) JsonObjectContent(capacity);
}

JsonArrayContent* JsonArrayContent::Make(JsonItems<JsonValue>& values, std::size_t first) {
    JsonArrayContent* content = Make(values.size() - first);
    content->elements.TakeFrom(values, first);
    return content;
}

JsonObjectContent* JsonObjectContent::Make(JsonItems<JsonValue>& values, std::size_t first) {
    std::size_t count = (values.size() - first) / 2;
    JsonObjectContent* content = Make(count);
    if (count <= fewMembers && SurelyDiffer(values.begin() + first, values.end())) {
        content->members.TakeFrom(values, first);
        return content;
    }
    // A repeated key keeps its first place but takes the last value: a:1, b:2, a:3 becomes a:3,
    // b:2.
    for (std::size_t i = first; i < values.size(); i += 2) {
        content->Set(std::move(values[i]), std::move(values[i + 1]));
    }
    // The moved-from handles still have to be destroyed, unlike those that TakeFrom carries off as
    // bytes.
    values.Cut(first);
    return content;
}

JsonMember* JsonObjectContent::Find(std::string_view key) {
    if (slots_) {
        std::uint32_t position = SlotOf(key);
        return position ? &members[position - 1] : nullptr;
    }
    for (JsonMember& member : members) {
        if (member.key.TextView() == key) return &member;
    }
    return nullptr;
}

void JsonObjectContent::Set(JsonValue key, JsonValue value) {
    if (JsonMember* member = Find(key.TextView())) {
        member->value = std::move(value);
        return;
    }
    members.Add(std::move(key), std::move(value));
    if (members.size() <= fewMembers) return;
    // The 17th member brings 128 slots; the 65th needs more than half of them and brings 512.
    if (!slots_ || members.size() * 2 > slots_->size()) return Index();
    SlotOf(members[members.size() - 1].key.TextView()) = static_cast<std::uint32_t>(members.size());
}

void JsonObjectContent::Remove(std::string_view key) {
    JsonMember* member = Find(key);
    if (!member) return;
    members.Remove(member);
    // The members behind the removed one have moved down, so their stored positions no longer
    // hold.
    Index();
}

// The slot that holds the key's position, or the free one where it belongs.
std::uint32_t& JsonObjectContent::SlotOf(std::string_view key) {
    std::size_t mask = slots_->size() - 1;
    // The slot count is a power of two, so the mask wraps the search round; at least half the
    // slots are free, so it ends.
    for (std::size_t i = std::hash<std::string_view>()(key) & mask;; i = (i + 1) & mask) {
        std::uint32_t& slot = (*slots_)[i];
        if (slot == 0 || members[slot - 1].key.TextView() == key) return slot;
    }
}

void JsonObjectContent::Index() {
    slots_.reset();
    if (members.size() <= fewMembers) return;
    slots_ = std::make_unique<std::vector<std::uint32_t>>(std::bit_ceil(4 * members.size()));
    for (std::size_t i = 0; i < members.size(); ++i) {
        SlotOf(members[i].key.TextView()) = static_cast<std::uint32_t>(i + 1);
    }
}

}  // namespace lordward
