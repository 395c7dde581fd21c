/*
 * Gives each object a slot in a shared table and a handle made of the slot's index and generation.
 * A handle finds its object only while the generations match and the object has not been
 * forgotten. Retired objects are forgotten at once but stay in memory until FreeRetired.
 */
#include "engine/core/object.h"

#include <cxxabi.h>

#include <string>
#include <vector>

namespace lordward {
namespace {

struct Slot {
    Object* object = nullptr;
    std::uint32_t generation = 0;
};

// The table is never freed: objects of static life may outlast every other static.
struct Table {
    std::vector<Slot> slots;
    std::vector<std::uint32_t> free;
    std::vector<std::unique_ptr<Object>> retired;
};

Table& Objects() {
    static Table* table = new Table;
    return *table;
}

std::string TypeName(const std::type_info& type) {
    int status = 0;
    // The demangled name is allocated with malloc, hence std::free as the deleter.
    std::unique_ptr<char, void (*)(void*)> name(abi::__cxa_demangle(type.name(), nullptr, nullptr, &status),
                                                std::free);
    return status == 0 ? name.get() : type.name();
}

}  // namespace

Object* ObjectHandle::Get() const {
    if (generation == 0) return nullptr;
    const Slot& slot = Objects().slots[index];
    return slot.generation == generation ? slot.object : nullptr;
}

Object::Object() {
    Table& table = Objects();
    if (table.free.empty()) {
        // A new slot goes through the free list too, so both cases continue alike below.
        table.free.push_back(static_cast<std::uint32_t>(table.slots.size()));
        table.slots.emplace_back();
    }
    handle_.index = table.free.back();
    table.free.pop_back();
    Slot& slot = table.slots[handle_.index];
    // Raised at each use, so generation 0 can stand for none. If slot 5 held generation 3, its
    // next object gets 4, and the old handle finds nothing.
    handle_.generation = ++slot.generation;
    slot.object = this;
}

Object::~Object() {
    Forget();
    // The index becomes free only here, so a retired object keeps its slot until its memory goes.
    Objects().free.push_back(handle_.index);
}

void Object::Forget() {
    Slot& slot = Objects().slots[handle_.index];
    if (slot.object == this) slot.object = nullptr;
}

void Object::Retire(std::unique_ptr<Object> object) {
    object->Forget();
    Objects().retired.push_back(std::move(object));
}

bool Object::HasRetired() { return !Objects().retired.empty(); }

void Object::FreeRetired() {
    // The end of one object may retire others.
    while (!Objects().retired.empty()) {
        // Moved to a local first: the objects die at the end of this pass, while their destructors
        // may add to the emptied list.
        auto retired = std::move(Objects().retired);
        Objects().retired.clear();
    }
}

MissingObject::MissingObject(const std::type_info& type)
    : std::runtime_error("missing object: " + TypeName(type)) {}

}  // namespace lordward
