// Copying a scene object: first its tree, then the fields of its components, then the first activation.
#include <any>
#include <unordered_map>

#include "engine/core/scene_object.h"
#include "engine/graphics/color.h"

namespace lordward {
namespace {

using Counterparts = std::unordered_map<const Object*, Object*>;

class FieldReader : public FieldVisitor {
  public:
    std::vector<std::any> values;

    void Visit(std::string_view, bool& field) override { values.emplace_back(field); }
    void Visit(std::string_view, int& field) override { values.emplace_back(field); }
    void Visit(std::string_view, float& field) override { values.emplace_back(field); }
    void Visit(std::string_view, std::string& field) override { values.emplace_back(field); }
    void Visit(std::string_view, Vector2& field) override { values.emplace_back(field); }
    void Visit(std::string_view, Vector3& field) override { values.emplace_back(field); }
    void Visit(std::string_view, Color& field) override { values.emplace_back(field); }
    void Visit(std::string_view, std::vector<int>& field) override { values.emplace_back(field); }
    void Visit(std::string_view, std::vector<float>& field) override { values.emplace_back(field); }
    void Visit(std::string_view, std::vector<std::string>& field) override { values.emplace_back(field); }
    void Visit(std::string_view, const ReferenceField& field) override {
        values.emplace_back(field.get(field.field));
    }
    void VisitList(std::string_view, void* list, std::size_t size, void (*)(void*, std::size_t),
                   ReferenceField (*element)(void*, std::size_t)) override {
        std::vector<Object*> objects;
        for (std::size_t i = 0; i < size; ++i) {
            ReferenceField field = element(list, i);
            objects.push_back(field.get(field.field));
        }
        values.emplace_back(std::move(objects));
    }
};

class FieldWriter : public FieldVisitor {
  public:
    FieldWriter(std::vector<std::any> values, const Counterparts& counterparts)
        : values_(std::move(values)), counterparts_(counterparts) {}

    void Visit(std::string_view, bool& field) override { Take(field); }
    void Visit(std::string_view, int& field) override { Take(field); }
    void Visit(std::string_view, float& field) override { Take(field); }
    void Visit(std::string_view, std::string& field) override { Take(field); }
    void Visit(std::string_view, Vector2& field) override { Take(field); }
    void Visit(std::string_view, Vector3& field) override { Take(field); }
    void Visit(std::string_view, Color& field) override { Take(field); }
    void Visit(std::string_view, std::vector<int>& field) override { Take(field); }
    void Visit(std::string_view, std::vector<float>& field) override { Take(field); }
    void Visit(std::string_view, std::vector<std::string>& field) override { Take(field); }
    void Visit(std::string_view, const ReferenceField& field) override {
        field.set(field.field, InCopy(std::any_cast<Object*>(values_[next_++])));
    }
    void VisitList(std::string_view, void* list, std::size_t, void (*resize)(void*, std::size_t),
                   ReferenceField (*element)(void*, std::size_t)) override {
        auto objects = std::any_cast<std::vector<Object*>>(values_[next_++]);
        resize(list, objects.size());
        for (std::size_t i = 0; i < objects.size(); ++i) {
            ReferenceField field = element(list, i);
            field.set(field.field, InCopy(objects[i]));
        }
    }

  private:
    template <class T>
    void Take(T& field) {
        field = std::any_cast<T>(values_[next_++]);
    }

    Object* InCopy(Object* original) const {
        auto found = counterparts_.find(original);
        return found == counterparts_.end() ? original : found->second;
    }

    std::vector<std::any> values_;
    const Counterparts& counterparts_;
    std::size_t next_ = 0;
};

}  // namespace

SceneObject* SceneObject::CopyTree(SceneObject* parent, CopyRecord& copies) const {
    SceneObject* copy = Create(name_, parent);
    copies.emplace_back(this, copy);
    copy->tag_ = tag_;
    copy->layer_ = layer_;
    copy->position_ = position_;
    copy->rotation_ = rotation_;
    copy->scale_ = scale_;
    copy->activeSelf_ = activeSelf_ && parent;
    copy->active_ = false;
    for (const Component* component : components_) {
        Component* twin = copy->Add(component->make_);
        twin->enabled_ = component->enabled_;
        copies.emplace_back(component, twin);
    }
    for (const SceneObject* child : children_) {
        if (!child->willEnd_) child->CopyTree(copy, copies);
    }
    return copy;
}

SceneObject* SceneObject::Copy(SceneObject* parent) {
    CopyRecord copies;
    SceneObject* copy = CopyTree(parent, copies);
    copy->activeSelf_ = false;
    copy->name_ += "(Clone)";
    Counterparts counterparts(copies.begin(), copies.end());
    for (auto& [original, twin] : copies) {
        auto* component = dynamic_cast<Component*>(const_cast<Object*>(original));
        if (!component) continue;
        FieldReader reader;
        component->Fields(reader);
        FieldWriter writer(std::move(reader.values), counterparts);
        static_cast<Component*>(twin)->Fields(writer);
    }
    copy->SetActive(activeSelf_);
    return copy;
}

}  // namespace lordward
