// Connects the reference fields of components with the objects of the same name.
//
// A field `closeBtn` takes the object closeBtn below its component; a list `tabs` takes tabs_0, tabs_1, … A
// name inside another component that has such a field itself belongs to that one. An attribute of the field's
// name gives other names, of any object in the template, separated by spaces: "." is the component's own
// object, and an empty one leaves the field empty.
#pragma once

#include <map>
#include <set>
#include <string>

#include "engine/core/component.h"

namespace lordward {

class Binder {
  public:
    // Notes a reference that an attribute gives.
    void Name(Component* component, std::string field, std::string names) {
        named_[{component, std::move(field)}] = std::move(names);
    }

    // Notes an included template. Its own components are bound already; only the references that attributes
    // give are still open.
    void AddIncluded(const SceneObject* object) { included_.insert(object); }

    // Binds all components of a template. Gives a text that tells, in a line for each component, which
    // objects are missing.
    std::string BindAll(SceneObject* root);

  private:
    friend class FieldBinder;
    void BindBelow(SceneObject* object, bool isIncluded);

    SceneObject* root_ = nullptr;
    std::map<std::pair<Component*, std::string>, std::string> named_;
    std::set<const SceneObject*> included_;
    std::string missing_;
};

}  // namespace lordward
