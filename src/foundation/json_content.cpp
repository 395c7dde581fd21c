#include "foundation/json_content.h"

#include <functional>

namespace lordward {

JsonMember* JsonObjectContent::Find(std::string_view key) {
    if (!slots_.empty()) {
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
    members.push_back({std::move(key), std::move(value)});
    if (members.size() <= fewMembers) return;
    if (members.size() * 2 > slots_.size()) return Index();
    SlotOf(members.back().key.TextView()) = static_cast<std::uint32_t>(members.size());
}

void JsonObjectContent::Remove(std::string_view key) {
    JsonMember* member = Find(key);
    if (!member) return;
    members.erase(members.begin() + (member - members.data()));
    Index();
}

// The slot that holds the key's position, or the free one where it belongs.
std::uint32_t& JsonObjectContent::SlotOf(std::string_view key) {
    std::size_t mask = slots_.size() - 1;
    for (std::size_t i = std::hash<std::string_view>()(key) & mask;; i = (i + 1) & mask) {
        if (slots_[i] == 0 || members[slots_[i] - 1].key.TextView() == key) return slots_[i];
    }
}

void JsonObjectContent::Index() {
    slots_.clear();
    if (members.size() <= fewMembers) return;
    std::size_t size = 4 * fewMembers;
    while (size < 4 * members.size()) size *= 2;
    slots_.resize(size);
    for (std::size_t i = 0; i < members.size(); ++i) {
        SlotOf(members[i].key.TextView()) = static_cast<std::uint32_t>(i + 1);
    }
}

}  // namespace lordward
