// The shared contents behind the handles of JSON values. Only the JSON files of this folder include this
// header.
#pragma once

#include <atomic>
#include <memory>
#include <new>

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

struct JsonOtherContent : JsonContent {
    Boxed value;
};

// A list of items that can be moved by copying their bytes, as JSON handles can. Most lists never grow, so
// the first items lie in the same piece of memory as their owner.
template <class Item>
class JsonItems {
  public:
    JsonItems(void* place, std::size_t capacity)
        : place_(static_cast<Item*>(place)),
          items_(place_),
          capacity_(static_cast<std::uint32_t>(capacity)) {}
    JsonItems(const JsonItems&) = delete;
    JsonItems& operator=(const JsonItems&) = delete;
    ~JsonItems() {
        std::destroy_n(items_, size_);
        if (items_ != place_) ::operator delete(items_);
    }

    std::size_t size() const { return size_; }
    Item* begin() { return items_; }
    Item* end() { return items_ + size_; }
    Item& operator[](std::size_t i) { return items_[i]; }

    template <class... Args>
    void Add(Args&&... args) {
        if (size_ == capacity_) Grow();
        new (items_ + size_) Item{std::forward<Args>(args)...};
        ++size_;
    }
    void Remove(Item* item) {
        std::move(item + 1, end(), item);
        std::destroy_at(&items_[--size_]);
    }
    void Cut(std::size_t size) {
        std::destroy(items_ + size, end());
        size_ = static_cast<std::uint32_t>(size);
    }
    // Takes the values of a list from a position on, for which there is room.
    void TakeFrom(JsonItems<JsonValue>& values, std::size_t first) {
        std::size_t bytes = (values.size() - first) * sizeof(JsonValue);
        if (bytes > 0) std::memcpy(static_cast<void*>(items_), values.begin() + first, bytes);
        size_ = static_cast<std::uint32_t>(bytes / sizeof(Item));
        values.size_ = static_cast<std::uint32_t>(first);
    }

  private:
    template <class Other>
    friend class JsonItems;

    void Grow() {
        capacity_ = capacity_ < 4 ? 8 : capacity_ * 2;
        auto* items = static_cast<Item*>(::operator new(capacity_ * sizeof(Item)));
        if (size_ > 0) std::memcpy(static_cast<void*>(items), items_, size_ * sizeof(Item));
        if (items_ != place_) ::operator delete(items_);
        items_ = items;
    }

    Item* place_;
    Item* items_;
    std::uint32_t size_ = 0;
    std::uint32_t capacity_;
};

struct JsonArrayContent : JsonContent {
    static JsonArrayContent* Make(std::size_t capacity);
    static JsonArrayContent* Make(JsonItems<JsonValue>& values, std::size_t first);
    JsonItems<JsonValue> elements;

  private:
    explicit JsonArrayContent(std::size_t capacity) : elements(this + 1, capacity) {}
};

class JsonObjectContent : public JsonContent {
  public:
    static JsonObjectContent* Make(std::size_t capacity);
    // Takes keys and values from a list. When a key comes twice, its last value counts.
    static JsonObjectContent* Make(JsonItems<JsonValue>& values, std::size_t first);
    JsonItems<JsonMember> members;

    // None when there is no such member.
    JsonMember* Find(std::string_view key);
    void Set(JsonValue key, JsonValue value);
    void Remove(std::string_view key);

  private:
    explicit JsonObjectContent(std::size_t capacity) : members(this + 1, capacity) {}

    // Larger objects find their members by the key's hash. A slot holds a position plus one, or 0.
    static constexpr std::size_t fewMembers = 16;
    std::uint32_t& SlotOf(std::string_view key);
    void Index();
    std::unique_ptr<std::vector<std::uint32_t>> slots_;
};

}  // namespace lordward
