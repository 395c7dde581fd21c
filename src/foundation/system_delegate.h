// The types of callbacks that requests, events and lists take. See engine/core/callback.h for Bind.
#pragma once

#include <glm/fwd.hpp>
#include <string>
#include <vector>

#include "engine/core/callback.h"

namespace lordward {

// Declarations are enough here, because the types are only named in signatures. Code that uses a
// value of such a type needs its full definition.
class Boxed;
class JsonValue;
class Routine;
class SceneObject;
struct Picture;

// Holds only aliases, so equal signatures are one type: an overload can't tell GoDelegate from
// LoadGODelegate. The last group spells out lordward::Callback because its callbacks return a
// value.
struct SystemDelegate {
    // Takes only the argument types and hides the outer Callback inside this struct: Callback<int,
    // int> here means lordward::Callback<void(int, int)>.
    template <class... Args>
    using Callback = lordward::Callback<void(Args...)>;
    // For a single parameter of a chosen type; with int it is the same type as IntDelegate.
    template <class T>
    using CustomParamFunc = Callback<T>;

    using NetDelegate = Callback<const JsonValue&>;
    using WithParams = Callback<const std::vector<Boxed>&>;
    using VoidDelegate = Callback<>;
    using BoolDelegate = Callback<bool>;
    using IntDelegate = Callback<int>;
    using DoubleIntDelegate = Callback<int, int>;
    using FloatDelegate = Callback<float>;
    using StringDelegate = Callback<const std::string&>;
    using DoubleStringDelgate = Callback<const std::string&, const std::string&>;
    using StringBoolDelegate = Callback<const std::string&, bool>;
    using GoDelegate = Callback<SceneObject*>;
    using LoadGODelegate = Callback<SceneObject*>;
    // Fills a reused cell of an endless list with the row of an index.
    using InitItemDelegate = Callback<SceneObject*, int>;
    using LoginDelegate = Callback<int, VoidDelegate>;
    using TexDelegate = Callback<const Picture&>;
    using Vector3Delegate = Callback<glm::vec3>;

    using VoidBoolDelegate = lordward::Callback<bool()>;
    using VoidBoolIntDelegate = lordward::Callback<bool(int)>;
    using VoidIntDelegate = lordward::Callback<int()>;
    using VoidStrDelegate = lordward::Callback<std::string()>;
    using CoDelegate = lordward::Callback<Routine()>;
};

}  // namespace lordward
