// A value of any kind, as events and timers hand it on. Copies share the one value, so they compare by
// identity.
#pragma once

#include <memory>
#include <sstream>
#include <stdexcept>
#include <string>
#include <typeinfo>
#include <vector>

namespace lordward {

struct WrongValue : std::runtime_error {
    using std::runtime_error::runtime_error;
};

class Boxed {
  public:
    Boxed() = default;
    Boxed(std::nullptr_t) {}
    Boxed(const char* text) : Boxed(std::string(text)) {}
    template <class T>
    requires(!std::is_same_v<std::remove_cvref_t<T>, Boxed>) Boxed(T value)
        : type_(&typeid(T)), text_(&TextOf<T>), value_(std::make_shared<const T>(std::move(value))) {}

    bool IsNone() const { return !value_; }

    // The value, or none when it is of another type.
    template <class T>
    const T* If() const {
        return type_ && *type_ == typeid(T) ? static_cast<const T*>(value_.get()) : nullptr;
    }

    // The value; raises an error when it is of another type.
    template <class T>
    const T& As() const {
        const T* value = If<T>();
        if (!value) throw WrongValue(std::string("a value of another type than ") + typeid(T).name());
        return *value;
    }

    // Numbers and texts as they are written; other values have no text.
    std::string Text() const { return value_ ? text_(value_.get()) : std::string(); }

    friend bool operator==(const Boxed& a, const Boxed& b) { return a.value_ == b.value_; }

  private:
    template <class T>
    static std::string TextOf(const void* value) {
        if constexpr (std::is_convertible_v<const T&, std::string>) {
            return *static_cast<const T*>(value);
        } else if constexpr (std::is_arithmetic_v<T>) {
            std::ostringstream text;
            text << *static_cast<const T*>(value);
            return text.str();
        } else {
            return {};
        }
    }

    const std::type_info* type_ = nullptr;
    std::string (*text_)(const void*) = nullptr;
    std::shared_ptr<const void> value_;
};

using Params = std::vector<Boxed>;

}  // namespace lordward
