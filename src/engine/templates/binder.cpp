/*
 * Connects the reference fields of components to scene objects by name. BindAll walks the tree
 * from a root; for each component a FieldBinder visits its fields, binds them and gathers the
 * names it can't satisfy. A field takes the name given for it in the binder, if there is one, and
 * otherwise looks below its owner for an object named like itself. The gaps come back as text, one
 * line for each component that has any.
 */
#include "engine/templates/binder.h"

#include <cxxabi.h>

#include <cstdlib>
#include <sstream>

#include "engine/core/scene_object.h"
#include "engine/templates/field_names.h"

namespace lordward {
namespace {

struct HasReference : ReferenceVisitor {
    explicit HasReference(std::string_view name) : wanted(name) {}
    std::string_view wanted;
    bool found = false;

    void Visit(std::string_view name, const ReferenceField&) override { found |= PublicName(name) == wanted; }
    void VisitList(std::string_view name, void*, std::size_t, void (*)(void*, std::size_t),
                   ReferenceField (*)(void*, std::size_t)) override {
        found |= PublicName(name) == wanted;
    }
};

std::string TypeName(const Component& component) {
    int status = 0;
    char* name = abi::__cxa_demangle(typeid(component).name(), nullptr, nullptr, &status);
    std::string text = name ? name : typeid(component).name();
    std::free(name);
    // Drops the namespace: lordward::Prop becomes Prop. Without a colon, npos + 1 is 0 and the
    // name stays whole.
    return text.substr(text.rfind(':') + 1);
}

bool Claims(const SceneObject* object, std::string_view field) {
    HasReference visitor(field);
    for (Component* component : object->Components()) component->Fields(visitor);
    return visitor.found;
}

// The first object of a name that fits the field, direct children first.
bool BindBelow(const SceneObject* object, const ReferenceField& field, std::string_view fieldName,
               const std::string& name) {
    for (SceneObject* child : object->Children()) {
        if (child->Name() == name && field.bind(field.field, child)) return true;
    }
    for (SceneObject* child : object->Children()) {
        // A child with a field of the same name keeps what lies below it to itself, so nested
        // components of one kind don't take each other's objects.
        if (!Claims(child, fieldName) && BindBelow(child, field, fieldName, name)) return true;
    }
    return false;
}

}  // namespace

class FieldBinder : public ReferenceVisitor {
  public:
    FieldBinder(Binder& binder, Component* component, bool isIncluded)
        : binder_(binder), component_(component), isIncluded_(isIncluded) {}
    std::string missing;

    void Visit(std::string_view fieldName, const ReferenceField& field) override {
        std::string name(PublicName(fieldName));
        if (const std::string* given = Given(name)) {
            // An empty given name leaves the field as it is, without a complaint.
            if (!given->empty()) BindGiven(field, name, *given);
        } else if (!isIncluded_ && !field.get(field.field) &&
                   !BindBelow(component_->Owner(), field, name, name) && !field.isOptional) {
            missing += " " + name;
        }
    }

    void VisitList(std::string_view fieldName, void* list, std::size_t size,
                   void (*resize)(void*, std::size_t),
                   ReferenceField (*element)(void*, std::size_t)) override {
        std::string name(PublicName(fieldName));
        if (const std::string* given = Given(name)) {
            std::istringstream names(*given);
            size = 0;
            for (std::string next; names >> next; ++size) {
                // Grown first, since the element has to exist before it can be bound.
                resize(list, size + 1);
                BindGiven(element(list, size), name, next);
            }
            return;
        }
        if (size > 0 || isIncluded_) return;
        bool isOptional = false, isFound = true;
        // Tries name_0, name_1 and so on until one isn't found. With two found, size ends at 3:
        // the third element was made for the failed try, and the resize to 2 drops it.
        for (; isFound; ++size) {
            resize(list, size + 1);
            ReferenceField field = element(list, size);
            isOptional = field.isOptional;
            isFound = BindBelow(component_->Owner(), field, name, name + "_" + std::to_string(size));
        }
        resize(list, size - 1);
        if (size == 1 && !isOptional) missing += " " + name + "_0";
    }

  private:
    const std::string* Given(const std::string& field) const {
        auto found = binder_.named_.find({component_, field});
        return found == binder_.named_.end() ? nullptr : &found->second;
    }

    void BindGiven(const ReferenceField& field, const std::string& fieldName, const std::string& name) {
        SceneObject* root = binder_.root_;
        // The searches go below the root only, so the root's own name is tried last.
        bool isBound = name == "."
                           ? field.bind(field.field, component_->Owner())
                           : BindPath(field, name) || (root->Name() == name && field.bind(field.field, root));
        if (!isBound) missing += " " + fieldName + " (" + name + ")";
    }

    bool BindPath(const ReferenceField& field, const std::string& path) {
        // A name without slashes is looked for everywhere: no component has a claim to it.
        if (path.find('/') == path.npos) return BindBelow(binder_.root_, field, "", path);
        SceneObject* object = binder_.root_->Child(path);
        return object && field.bind(field.field, object);
    }

    Binder& binder_;
    Component* component_;
    bool isIncluded_;
};

void Binder::BindBelow(SceneObject* object, bool isIncluded) {
    // Once an object is included, all below it is too: fields there are bound only if a name is
    // given for them.
    isIncluded = isIncluded || included_.contains(object);
    for (Component* component : object->Components()) {
        FieldBinder binder(*this, component, isIncluded);
        component->Fields(binder);
        if (binder.missing.empty()) continue;
        missing_ += "\n    " + TypeName(*component) + " on " + object->Name() + " finds no" + binder.missing;
    }
    for (SceneObject* child : object->Children()) BindBelow(child, isIncluded);
}

std::string Binder::BindAll(SceneObject* root) {
    // Set before the walk, because given names are looked up from here.
    root_ = root;
    BindBelow(root, false);
    return missing_;
}

}  // namespace lordward
