// Callbacks that can be compared. Two callbacks are equal when they bind the same receiver and the same
// function, also when they were made separately:
//
//     button->onClick = Bind<&HeroPanel::OnClose>(this);
//     QZMsgDispatcher::RemoveMsg(SceneEvent::UI_CLOSE, Bind<&HeroPanel::OnUiClose>(this));
//
// A function may take fewer arguments than the callback gives, a closure all or none. A closure without
// captures is equal to itself when it is made again, any other only to its own copies; bound to an owner,
// Bind(this, [=] {...}), it ends with it. A callback whose receiver is gone does nothing.
#pragma once

#include <memory>
#include <tuple>
#include <type_traits>
#include <utility>

#include "engine/core/object.h"

namespace lordward {

template <class Signature>
class Callback;

namespace detail {

template <class Function>
struct MethodOf;
template <class R, class C, class... A>
struct MethodOf<R (C::*)(A...)> {
    using Class = C;
    static constexpr std::size_t arguments = sizeof...(A);
};
template <class R, class C, class... A>
struct MethodOf<R (C::*)(A...) const> : MethodOf<R (C::*)(A...)> {};
template <class R, class... A>
struct MethodOf<R (*)(A...)> {
    using Class = void;
    static constexpr std::size_t arguments = sizeof...(A);
};

template <auto Method>
struct BoundMethod {
    typename MethodOf<decltype(Method)>::Class* receiver;
};

template <class Closure>
struct OwnedClosure {
    ObjectHandle owner;
    Closure closure;
};

template <class T>
constexpr bool isBinding = false;
template <auto Method>
constexpr bool isBinding<BoundMethod<Method>> = true;
template <class Closure>
constexpr bool isBinding<OwnedClosure<Closure>> = true;
template <class Signature>
constexpr bool isBinding<Callback<Signature>> = true;

// Calls with as many of the leading arguments as the function takes.
template <std::size_t Count, class Function, class... Args>
decltype(auto) CallWithFirst(Function&& function, Args&&... args) {
    return [&]<std::size_t... I>(std::index_sequence<I...>)->decltype(auto) {
        [[maybe_unused]] auto all = std::forward_as_tuple(std::forward<Args>(args)...);
        return function(std::get<I>(std::move(all))...);
    }
    (std::make_index_sequence<Count>());
}

// Frees the closure with its last copy. One function does so for all types, which saves each file much.
std::shared_ptr<void> Share(void* closure, void (*free)(void*));

}  // namespace detail

template <auto Method, class Receiver>
auto Bind(Receiver* receiver) {
    return detail::BoundMethod<Method>{receiver};
}

template <auto Function>
auto Bind() {
    return detail::BoundMethod<Function>{nullptr};
}

template <class Closure>
auto Bind(const Object* owner, Closure closure) {
    return detail::OwnedClosure<Closure>{owner->Handle(), std::move(closure)};
}

template <class R, class... Args>
class Callback<R(Args...)> {
  public:
    Callback() = default;
    Callback(std::nullptr_t) {}

    template <auto Method>
    Callback(detail::BoundMethod<Method> method) : target_(method.receiver), call_(&CallMethod<Method>) {
        using Class = typename detail::MethodOf<decltype(Method)>::Class;
        if constexpr (std::is_base_of_v<Object, Class>) {
            owner_ = method.receiver->Handle();
        }
    }

    template <class Closure>
    Callback(detail::OwnedClosure<Closure> owned) : Callback(std::move(owned.closure)) {
        owner_ = owned.owner;
    }

    template <class Closure>
    requires(!detail::isBinding<std::remove_cvref_t<Closure>> &&
             (std::is_invocable_r_v<R, Closure&, Args...> || std::is_invocable_r_v<R, Closure&>))
        Callback(Closure closure)
        : call_(&CallClosure<Closure>) {
        if constexpr (std::is_empty_v<Closure>) {
            static Closure only = std::move(closure);
            target_ = &only;
            return;
        }
        target_ = new Closure(std::move(closure));
        closure_ = detail::Share(target_, [](void* shared) { delete static_cast<Closure*>(shared); });
    }

    R operator()(Args... args) const {
        if (!IsSet()) return R();
        // The callback may be replaced or freed while it runs.
        auto closure = closure_;
        return call_(target_, std::forward<Args>(args)...);
    }

    // Whether there is a function to call and its receiver, if it has one, still lives.
    bool IsSet() const { return call_ && (owner_.IsNone() || owner_.Get()); }
    explicit operator bool() const { return IsSet(); }

    friend bool operator==(const Callback& a, const Callback& b) {
        return a.target_ == b.target_ && a.call_ == b.call_ && a.owner_ == b.owner_;
    }

  private:
    using Call = R (*)(void*, Args...);

    template <auto Method>
    static R CallMethod([[maybe_unused]] void* target, Args... args) {
        using Traits = detail::MethodOf<decltype(Method)>;
        return detail::CallWithFirst<Traits::arguments>(
            [&](auto&&... taken) -> R {
                if constexpr (std::is_void_v<typename Traits::Class>) {
                    return static_cast<R>(Method(std::forward<decltype(taken)>(taken)...));
                } else {
                    auto* receiver = static_cast<typename Traits::Class*>(target);
                    return static_cast<R>((receiver->*Method)(std::forward<decltype(taken)>(taken)...));
                }
            },
            std::forward<Args>(args)...);
    }

    template <class Closure>
    static R CallClosure(void* target, [[maybe_unused]] Args... args) {
        auto& closure = *static_cast<Closure*>(target);
        if constexpr (std::is_invocable_r_v<R, Closure&, Args...>) {
            return static_cast<R>(closure(std::forward<Args>(args)...));
        } else {
            return static_cast<R>(closure());
        }
    }

    ObjectHandle owner_;
    void* target_ = nullptr;
    Call call_ = nullptr;
    std::shared_ptr<void> closure_;
};

}  // namespace lordward
