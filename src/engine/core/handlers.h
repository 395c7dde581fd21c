// Methods that templates and animations call by name. A component lists them in its .cpp file:
//
//     REGISTER_HANDLER(GuideView, AniOver);
#pragma once

#include <string>
#include <string_view>

#include "engine/core/component.h"

namespace lordward {

class Handlers {
  public:
    using Call = bool (*)(Component*);
    static bool Register(const char* name, Call call);

    // Calls the method on the nearest component that has it: on the object itself, then on its ancestors.
    // False, with a log line, when there is none.
    static bool CallByName(const SceneObject* object, std::string_view name);
};

#define REGISTER_HANDLER(Type, Method)                                                 \
    [[maybe_unused]] static const bool registered##Type##Method =                      \
        ::lordward::Handlers::Register(#Method, [](::lordward::Component* component) { \
            auto* receiver = dynamic_cast<Type*>(component);                           \
            if (receiver) receiver->Method();                                          \
            return receiver != nullptr;                                                \
        })

}  // namespace lordward
