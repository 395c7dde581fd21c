// Objects that can be referred to weakly. A reference to a destroyed object reads as none.
#pragma once

#include <cstddef>
#include <cstdint>
#include <memory>
#include <stdexcept>
#include <type_traits>
#include <typeinfo>

namespace lordward {

class Object;

// Names an object for good: after its end the handle finds nothing, whatever took its place. Handles may be
// kept and copied on any thread; only the main thread looks them up.
struct ObjectHandle {
    std::uint32_t index = 0;
    std::uint32_t generation = 0;

    Object* Get() const;
    bool IsNone() const { return generation == 0; }
    bool operator==(const ObjectHandle&) const = default;
};

class Object {
  public:
    Object();
    virtual ~Object();
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;

    ObjectHandle Handle() const { return handle_; }

    // A number that no other object of this run has.
    std::uint64_t InstanceId() const { return std::uint64_t{handle_.generation} << 32 | handle_.index; }

    // From now on every reference to the object reads as none.
    void Forget();

    // Forgets the object at once and frees it when the frame is over, so that its running handler can return.
    static void Retire(std::unique_ptr<Object> object);
    static bool HasRetired();
    static void FreeRetired();

  private:
    ObjectHandle handle_;
};

// Raised when a reference is used that is empty or whose object is gone.
struct MissingObject : std::runtime_error {
    explicit MissingObject(const std::type_info& type);
};

template <class T>
class Ref {
  public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : handle_(object ? object->Handle() : ObjectHandle{}) {}
    template <class U>
    requires std::is_convertible_v<U*, T*> Ref(const Ref<U>& other) : handle_(other.Handle()) {}

    T* Get() const { return static_cast<T*>(handle_.Get()); }
    ObjectHandle Handle() const { return handle_; }

    T& operator*() const {
        T* object = Get();
        if (!object) throw MissingObject(typeid(T));
        return *object;
    }
    T* operator->() const { return &**this; }
    explicit operator bool() const { return handle_.Get() != nullptr; }

    // Equal when both name the same living object, or when both are none.
    friend bool operator==(const Ref& a, const Ref& b) { return a.handle_.Get() == b.handle_.Get(); }
    friend bool operator==(const Ref& a, const T* b) { return a.Get() == b; }
    friend bool operator==(const Ref& a, std::nullptr_t) { return !a; }

  private:
    ObjectHandle handle_;
};

}  // namespace lordward
