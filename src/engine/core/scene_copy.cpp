// Copying a scene object: first its tree, then the fields of its components, then the first activation.
#include <unordered_map>

#include "engine/core/scene_object.h"
#include "engine/graphics/color.h"

namespace lordward {
namespace {

using Counterparts = std::unordered_map<const Object*, Object*>;

// A field of the original object: its address, or its value where the field is only a temporary copy.
struct Original {
    const void* field = nullptr;
    int number = 0;
    Object* object = nullptr;
    std::vector<Object*> objects;
};

// Notes one entry per visited field. Entries hold addresses into the original component, so they
// must be used while it lives and before its fields change.
class FieldReader : public FieldVisitor {
  public:
    std::vector<Original> fields;

    void Visit(std::string_view, bool& field) override { fields.push_back({&field}); }
    void Visit(std::string_view, int& field) override { fields.push_back({nullptr, field}); }
    void Visit(std::string_view, float& field) override { fields.push_back({&field}); }
    void Visit(std::string_view, std::string& field) override { fields.push_back({&field}); }
    void Visit(std::string_view, Vector2& field) override { fields.push_back({&field}); }
    void Visit(std::string_view, Vector3& field) override { fields.push_back({&field}); }
    void Visit(std::string_view, Color& field) override { fields.push_back({&field}); }
    void Visit(std::string_view, std::vector<int>& field) override { fields.push_back({&field}); }
    void Visit(std::string_view, std::vector<float>& field) override { fields.push_back({&field}); }
    void Visit(std::string_view, std::vector<std::string>& field) override { fields.push_back({&field}); }
    void Visit(std::string_view, const ReferenceField& field) override {
        fields.push_back({nullptr, 0, field.get(field.field)});
    }
    void VisitList(std::string_view, void* list, std::size_t size, void (*)(void*, std::size_t),
                   ReferenceField (*element)(void*, std::size_t)) override {
        // A list takes a single entry whatever its length, because the writer moves on by one
        // entry per field.
        Original& original = fields.emplace_back();
        for (std::size_t i = 0; i < size; ++i) {
            ReferenceField field = element(list, i);
            original.objects.push_back(field.get(field.field));
        }
    }
};

// Visits the copy's fields, which come in the order of the original's.
class FieldWriter : public FieldVisitor {
  public:
    // Holds an iterator and a reference: both containers must outlive the writer, and the entries
    // must not grow meanwhile.
    FieldWriter(const std::vector<Original>& fields, const Counterparts& counterparts)
        : next_(fields.begin()), counterparts_(counterparts) {}

    void Visit(std::string_view, bool& field) override { Take(field); }
    void Visit(std::string_view, int& field) override { field = (next_++)->number; }
    void Visit(std::string_view, float& field) override { Take(field); }
    void Visit(std::string_view, std::string& field) override { Take(field); }
    void Visit(std::string_view, Vector2& field) override { Take(field); }
    void Visit(std::string_view, Vector3& field) override { Take(field); }
    void Visit(std::string_view, Color& field) override { Take(field); }
    void Visit(std::string_view, std::vector<int>& field) override { Take(field); }
    void Visit(std::string_view, std::vector<float>& field) override { Take(field); }
    void Visit(std::string_view, std::vector<std::string>& field) override { Take(field); }
    void Visit(std::string_view, const ReferenceField& field) override {
        field.set(field.field, InCopy((next_++)->object));
    }
    void VisitList(std::string_view, void* list, std::size_t, void (*resize)(void*, std::size_t),
                   ReferenceField (*element)(void*, std::size_t)) override {
        const std::vector<Object*>& objects = (next_++)->objects;
        // The copy's list may have another length, so it gets its size before its elements are
        // asked for.
        resize(list, objects.size());
        for (std::size_t i = 0; i < objects.size(); ++i) {
            ReferenceField field = element(list, i);
            field.set(field.field, InCopy(objects[i]));
        }
    }

  private:
    template <class T>
    void Take(T& field) {
        // The cast holds only if reader and writer meet the same types in the same order, which is
        // why both go through Fields of the same component type.
        field = *static_cast<const T*>((next_++)->field);
    }

    // Turns a reference into the copied tree into one to its counterpart. A reference to something
    // outside the tree is not found and stays as it is, and so does null. If a copied panel's
    // button refers to a label in that panel, the new button gets the new label; a reference to an
    // object elsewhere in the scene stays shared.
    Object* InCopy(Object* original) const {
        auto found = counterparts_.find(original);
        return found == counterparts_.end() ? original : found->second;
    }

    std::vector<Original>::const_iterator next_;
    const Counterparts& counterparts_;
};

}  // namespace

// Copies the tree without the components' fields and records each original with its twin, parents
// before children.
SceneObject* SceneObject::CopyTree(SceneObject* parent, CopyRecord& copies) const {
    SceneObject* copy = Create(name_, parent);
    copies.emplace_back(this, copy);
    copy->tag_ = tag_;
    copy->layer_ = layer_;
    copy->position_ = position_;
    copy->rotation_ = rotation_;
    copy->scale_ = scale_;
    copy->activeSelf_ = activeSelf_ && parent;
    // Create took the parent's state. It is cleared before components are added, so that Add tells
    // them they are hidden while their fields are still unset.
    copy->active_ = false;
    for (const Component* component : components_) {
        Component* twin = copy->Add(component->make_);
        twin->enabled_ = component->enabled_;
        copies.emplace_back(component, twin);
    }
    for (const SceneObject* child : children_) {
        // Children already waiting to be ended are left out.
        if (!child->willEnd_) child->CopyTree(copy, copies);
    }
    return copy;
}

// Works in two passes, since a component may refer to an object that comes later in the tree: all
// twins must exist before the first field is written.
SceneObject* SceneObject::Copy(SceneObject* parent) {
    CopyRecord copies;
    SceneObject* copy = CopyTree(parent, copies);
    // Matches active_, which CopyTree left false. If it stayed true, the SetActive(true) below
    // would see no change and return, and the components would never be shown.
    copy->activeSelf_ = false;
    copy->name_ += "(Clone)";
    Counterparts counterparts(copies.begin(), copies.end());
    FieldReader reader;
    for (auto& [original, twin] : copies) {
        // The record also holds scene objects, which have no fields to visit. Fields takes a
        // component that can be changed because it serves writing too; the reader only reads.
        auto* component = dynamic_cast<Component*>(const_cast<Object*>(original));
        if (!component) continue;
        // The reader serves all components, so old entries must go or the writer would start at
        // another component's fields.
        reader.fields.clear();
        component->Fields(reader);
        FieldWriter writer(reader.fields, counterparts);
        static_cast<Component*>(twin)->Fields(writer);
    }
    // Only now do the components hear that they are shown, with their fields filled. Under an
    // inactive parent the copy keeps its own switch but stays hidden.
    copy->SetActive(activeSelf_);
    return copy;
}

}  // namespace lordward
