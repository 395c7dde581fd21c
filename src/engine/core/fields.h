// The fields that a component shares with its template. A component lists them once, next to their
// declaration:
//
//     class LanguageCtrl : public UIComponent {
//         Ref<Label> titleLab;
//         Ref<Button> closeBtn, chBtn;
//         std::vector<Ref<SceneObject>> pageCtrl;
//         int wndType = 0;
//         FIELDS(UIComponent, titleLab, closeBtn, chBtn, pageCtrl, wndType)
//     };
//
// The template loader fills them by name, and copying an object copies them; references inside the copied
// object then point to the copy's own parts.
#pragma once

#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "engine/core/math.h"
#include "engine/core/object.h"

namespace lordward {

class SceneObject;
class Component;
struct Color;

// A reference that a template may leave out.
template <class T>
class OptionalRef : public Ref<T> {
  public:
    using Ref<T>::Ref;
};

// How to read and fill a field that refers to an object, without knowing its type.
struct ReferenceField {
    void* field;
    Object* (*get)(const void* field);
    // Takes a scene object, or the fitting component on it. Tells whether there was one.
    bool (*bind)(void* field, SceneObject* object);
    // Takes an object that is known to be of the field's type.
    void (*set)(void* field, Object* object);
    bool isOptional = false;
};

class FieldVisitor {
  public:
    virtual ~FieldVisitor() = default;
    virtual void Visit(std::string_view name, bool& field) = 0;
    virtual void Visit(std::string_view name, int& field) = 0;
    virtual void Visit(std::string_view name, float& field) = 0;
    virtual void Visit(std::string_view name, std::string& field) = 0;
    virtual void Visit(std::string_view name, Vector2& field) = 0;
    virtual void Visit(std::string_view name, Vector3& field) = 0;
    virtual void Visit(std::string_view name, Color& field) = 0;
    virtual void Visit(std::string_view name, std::vector<int>& field) = 0;
    virtual void Visit(std::string_view name, std::vector<float>& field) = 0;
    virtual void Visit(std::string_view name, std::vector<std::string>& field) = 0;
    virtual void Visit(std::string_view name, const ReferenceField& field) = 0;
    // An enumeration whose values have names in templates: an overload of NamesOf gives them.
    virtual void Visit(std::string_view name, int& field, std::span<const std::string_view>) {
        Visit(name, field);
    }
    // The visitor gives the list its size; element(i) then reaches each element.
    virtual void VisitList(std::string_view name, void* list, std::size_t size,
                           void (*resize)(void* list, std::size_t size),
                           ReferenceField (*element)(void* list, std::size_t index)) = 0;
};

// A visitor that passes over values.
class ReferenceVisitor : public FieldVisitor {
  public:
    void Visit(std::string_view, bool&) override {}
    void Visit(std::string_view, int&) override {}
    void Visit(std::string_view, float&) override {}
    void Visit(std::string_view, std::string&) override {}
    void Visit(std::string_view, Vector2&) override {}
    void Visit(std::string_view, Vector3&) override {}
    void Visit(std::string_view, Color&) override {}
    void Visit(std::string_view, std::vector<int>&) override {}
    void Visit(std::string_view, std::vector<float>&) override {}
    void Visit(std::string_view, std::vector<std::string>&) override {}
};

namespace detail {

Object* ComponentOn(SceneObject* object, bool (*isWanted)(Component*));

template <class T>
ReferenceField Reference(Ref<T>& field) {
    return {&field, [](const void* f) -> Object* { return static_cast<const Ref<T>*>(f)->Get(); },
            [](void* f, SceneObject* object) {
                auto& reference = *static_cast<Ref<T>*>(f);
                if constexpr (std::is_same_v<T, SceneObject>) {
                    reference = object;
                } else {
                    reference = static_cast<T*>(ComponentOn(
                        object, [](Component* component) { return dynamic_cast<T*>(component) != nullptr; }));
                }
                return reference != nullptr;
            },
            [](void* f, Object* object) { *static_cast<Ref<T>*>(f) = static_cast<T*>(object); }};
}

template <class T>
void VisitField(FieldVisitor& visitor, std::string_view name, T& field) {
    if constexpr (std::is_enum_v<T>) {
        int number = static_cast<int>(field);
        if constexpr (requires { NamesOf(field); }) {
            visitor.Visit(name, number, NamesOf(field));
        } else {
            visitor.Visit(name, number);
        }
        field = static_cast<T>(number);
    } else {
        visitor.Visit(name, field);
    }
}

template <class T>
void VisitField(FieldVisitor& visitor, std::string_view name, Ref<T>& field) {
    visitor.Visit(name, Reference(field));
}

template <class T>
ReferenceField Reference(OptionalRef<T>& field) {
    ReferenceField reference = Reference(static_cast<Ref<T>&>(field));
    reference.isOptional = true;
    return reference;
}

template <class T>
void VisitField(FieldVisitor& visitor, std::string_view name, OptionalRef<T>& field) {
    visitor.Visit(name, Reference(field));
}

template <class Element>
requires requires(Element& element) { Reference(element); }
void VisitField(FieldVisitor& visitor, std::string_view name, std::vector<Element>& field) {
    using List = std::vector<Element>;
    visitor.VisitList(
        name, &field, field.size(),
        [](void* list, std::size_t size) { static_cast<List*>(list)->resize(size); },
        [](void* list, std::size_t index) { return Reference((*static_cast<List*>(list))[index]); });
}

// The names in a list such as "titleLab, closeBtn".
std::vector<std::string_view> SplitNames(std::string_view names);

template <class... Fields>
void VisitFields(FieldVisitor& visitor, const std::vector<std::string_view>& names, Fields&... fields) {
    std::size_t next = 0;
    (VisitField(visitor, names[next++], fields), ...);
}

}  // namespace detail

#define FIELDS(Base, ...)                                                       \
  public:                                                                       \
    void Fields(::lordward::FieldVisitor& visitor) override {                   \
        static const auto names = ::lordward::detail::SplitNames(#__VA_ARGS__); \
        Base::Fields(visitor);                                                  \
        ::lordward::detail::VisitFields(visitor, names, __VA_ARGS__);           \
    }

}  // namespace lordward
