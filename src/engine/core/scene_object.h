// A node of the scene tree: a name, a place in space, children in order, and components.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace lordward {

class SceneObject final : public Object {
  public:
    // Makes an object under a parent, or as a root of the current scene. The scene owns it.
    static SceneObject* Create(std::string name, SceneObject* parent = nullptr);
    ~SceneObject() override;

    // A copy with all its descendants and components under a parent; its name ends in "(Clone)".
    SceneObject* Copy(SceneObject* parent = nullptr);

    // Ends the object when the frame is over; until then it is still there.
    void Destroy();
    // Ends the object now: every reference to it reads as none at once. Safe inside its own handlers.
    void DestroyNow();
    void DestroyChildren(bool now = false);

    const std::string& Name() const { return name_; }
    void SetName(std::string name) { name_ = std::move(name); }
    int Layer() const { return layer_; }
    void SetLayer(int layer, bool withDescendants = false);
    const std::string& Tag() const { return tag_; }
    void SetTag(std::string tag) { tag_ = std::move(tag); }

    bool IsActiveSelf() const { return activeSelf_; }
    bool IsActive() const { return active_; }
    void SetActive(bool active);

    // The root of this object stays when a scene is left.
    void SurviveSceneLoads() { Root()->survives_ = true; }
    bool SurvivesSceneLoads() const { return survives_; }

    SceneObject* Parent() const { return parent_; }
    SceneObject* Root();
    const std::vector<SceneObject*>& Children() const { return children_; }
    // The object keeps its local place or, with keepWorldPlace, its place in the world.
    void SetParent(SceneObject* parent, bool keepWorldPlace = false);
    int SiblingIndex() const;
    void SetSiblingIndex(int index);
    bool IsBelow(const SceneObject* ancestor) const;

    // A direct child by name, or a path such as "bottom/okBtn"; none when no child has it.
    SceneObject* Child(std::string_view path) const;
    // The first descendant of a name, direct children first, hidden ones included.
    SceneObject* Descendant(std::string_view name) const;

    Vector3 LocalPosition() const { return position_; }
    Quaternion LocalRotation() const { return rotation_; }
    Vector3 LocalEuler() const { return ToEuler(rotation_); }
    Vector3 LocalScale() const { return scale_; }
    void SetLocalPosition(Vector3 position);
    void SetLocalRotation(Quaternion rotation);
    void SetLocalEuler(Vector3 degrees) { SetLocalRotation(FromEuler(degrees)); }
    void SetLocalScale(Vector3 scale);

    Vector3 Position() const { return Vector3(World()[3]); }
    Quaternion Rotation() const;
    Vector3 Scale() const;
    void SetPosition(Vector3 position);
    void SetRotation(Quaternion rotation);
    void LookAt(Vector3 target);
    Vector3 Forward() const { return Rotation() * Vector3(0, 0, 1); }
    const Matrix& World() const;
    Vector3 ToWorld(Vector3 local) const { return Vector3(World() * Vector4(local, 1)); }
    Vector3 ToLocal(Vector3 world) const;

    template <class T>
    T* Add() {
        return static_cast<T*>(Add(&MakeComponent<T>));
    }
    Component* Add(ComponentTypes::Make make);
    void Remove(Component* component);

    // The first component of a type, or none.
    template <class T>
    T* Get() const {
        for (Component* component : components_) {
            if (T* found = dynamic_cast<T*>(component)) return found;
        }
        return nullptr;
    }
    template <class T>
    T* GetOrAdd() {
        T* found = Get<T>();
        return found ? found : Add<T>();
    }
    // The object itself, then its descendants in depth-first order.
    template <class T>
    T* GetBelow(bool withInactive = false) const {
        if (!withInactive && !active_) return nullptr;
        if (T* found = Get<T>()) return found;
        for (SceneObject* child : children_) {
            if (T* found = child->GetBelow<T>(withInactive)) return found;
        }
        return nullptr;
    }
    template <class T>
    std::vector<T*> GetAllBelow(bool withInactive = false) const {
        std::vector<T*> found;
        CollectBelow(found, withInactive);
        return found;
    }
    // The object itself, then its ancestors.
    template <class T>
    T* GetAbove() const {
        for (const SceneObject* object = this; object; object = object->parent_) {
            if (T* found = object->Get<T>()) return found;
        }
        return nullptr;
    }
    const std::vector<Component*>& Components() const { return components_; }

  private:
    friend class Scenes;
    friend class Loop;

    explicit SceneObject(std::string name) : name_(std::move(name)) {}

    template <class T>
    void CollectBelow(std::vector<T*>& found, bool withInactive) const {
        if (!withInactive && !active_) return;
        for (Component* component : components_) {
            if (T* wanted = dynamic_cast<T*>(component)) found.push_back(wanted);
        }
        for (SceneObject* child : children_) child->CollectBelow(found, withInactive);
    }

    using CopyRecord = std::vector<std::pair<const Object*, Object*>>;
    SceneObject* CopyTree(SceneObject* parent, CopyRecord& copies) const;

    std::vector<SceneObject*>& Siblings();
    void UpdateActive();
    void MovedInSpace() const;
    void End();

    std::string name_;
    std::string tag_;
    int layer_ = 0;
    SceneObject* parent_ = nullptr;
    std::vector<SceneObject*> children_;
    std::vector<Component*> components_;
    Vector3 position_{0, 0, 0};
    Quaternion rotation_{1, 0, 0, 0};
    Vector3 scale_{1, 1, 1};
    mutable Matrix world_{1};
    mutable bool worldIsStale_ = false;
    bool activeSelf_ = true;
    bool active_ = false;
    bool survives_ = false;
    bool ended_ = false;
    bool willEnd_ = false;
};

// Layers are numbers that have names.
namespace Layers {
int Number(std::string_view name);
}  // namespace Layers

}  // namespace lordward
