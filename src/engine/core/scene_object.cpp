/*
 * Keeps the scene tree: each object stands in its parent's list of children or, without a parent,
 * among the scene's roots. Whether an object is active and where it stands in the world both
 * follow from its ancestors; the first is pushed down on a change, the second is marked stale and
 * computed when asked for. Destroy only queues an object, while DestroyNow unlinks it, switches it
 * off and ends its components and children. Handlers may change the tree during these walks, so
 * several loops go over copies.
 */
#include "engine/core/scene_object.h"

#include <algorithm>
#include <glm/gtc/matrix_transform.hpp>
#include <glm/matrix.hpp>

#include "engine/core/loop.h"
#include "engine/core/scene_roots.h"

namespace lordward {

SceneObject* SceneObject::Create(std::string name, SceneObject* parent) {
    auto* object = new SceneObject(std::move(name));
    object->parent_ = parent;
    // Siblings picks the list by parent_, so the parent must be set first.
    object->Siblings().push_back(object);
    object->active_ = !parent || parent->active_;
    // The matrix starts as the identity and not stale, which would be wrong under a parent that is
    // placed elsewhere.
    object->worldIsStale_ = true;
    if (parent) object->layer_ = parent->layer_;
    // An object that joins an ended parent would never be ended otherwise.
    if (parent && parent->ended_) object->Destroy();
    return object;
}

SceneObject::~SceneObject() = default;

// The caller of Siblings is about to change them.
std::vector<SceneObject*>& SceneObject::Siblings() {
    ++treeVersion;
    return parent_ ? parent_->children_ : SceneRoots();
}

void SceneObject::Destroy() {
    if (willEnd_ || ended_) return;
    // Keeps a second call from queueing the object twice.
    willEnd_ = true;
    ObjectsToEnd().push_back(Handle());
}

void SceneObject::DestroyNow() {
    if (ended_) return;
    std::erase(Siblings(), this);
    activeSelf_ = false;
    // Switches the object off while its components are still listed, so that they hear of it
    // before they end.
    UpdateActive();
    // A component that hears of the end may have moved the object to another parent.
    std::erase(Siblings(), this);
    End();
}

void SceneObject::End() {
    if (ended_) return;
    // Set first, so that a handler that destroys this object again returns at once.
    ended_ = true;
    // The list is emptied before the walk, so a handler that calls Remove finds nothing and cannot
    // end a component twice.
    for (Component* component : std::exchange(components_, {})) component->End();
    // A component that hears of the end may move the other children away.
    while (!children_.empty()) {
        SceneObject* child = children_.front();
        children_.erase(children_.begin());
        child->End();
        // This write relies on Retire keeping the child's memory beyond End.
        child->parent_ = nullptr;
    }
    Object::Retire(std::unique_ptr<Object>(this));
}

void SceneObject::DestroyChildren(bool now) {
    // DestroyNow takes the child out of children_, so the walk needs a copy.
    for (SceneObject* child : std::vector(children_)) {
        if (now) {
            child->DestroyNow();
        } else {
            child->Destroy();
        }
    }
}

void SceneObject::SetLayer(int layer, bool withDescendants) {
    ++treeVersion;
    layer_ = layer;
    if (!withDescendants) return;
    for (SceneObject* child : children_) child->SetLayer(layer, true);
}

void SceneObject::SetActive(bool active) {
    if (activeSelf_ == active || ended_) return;
    activeSelf_ = active;
    UpdateActive();
}

// A component's step may switch objects itself, so every level reads the state of its own moment.
void SceneObject::UpdateActive() {
    bool active = activeSelf_ && (!parent_ || parent_->active_);
    // Nothing changes below either. Switching on a child of a hidden parent sets activeSelf_ only,
    // and active_ stays false until the parent is shown.
    if (active == active_) return;
    active_ = active;
    for (Component* component : std::vector(components_)) component->UpdateShown(active_);
    for (SceneObject* child : std::vector(children_)) child->UpdateActive();
}

SceneObject* SceneObject::Root() {
    SceneObject* root = this;
    while (root->parent_) root = root->parent_;
    return root;
}

void SceneObject::SetParent(SceneObject* parent, bool keepWorldPlace) {
    // A parent that is the object itself or lies below it would close a ring, and walks up to the
    // root would never end.
    if (ended_ || parent == parent_ || (parent && (parent == this || parent->IsBelow(this)))) return;
    // Read before the move, while the old parent still counts.
    Vector3 position = Position();
    Quaternion rotation = Rotation();
    std::erase(Siblings(), this);
    parent_ = parent;
    Siblings().push_back(this);
    MovedInSpace();
    // The local scale stays as it is, so the size in the world can still change with the new
    // parent's.
    if (keepWorldPlace) {
        SetPosition(position);
        SetRotation(rotation);
    }
    UpdateActive();
    if (parent && parent->ended_) Destroy();
}

int SceneObject::SiblingIndex() const {
    const auto& siblings = parent_ ? parent_->children_ : SceneRoots();
    return static_cast<int>(std::find(siblings.begin(), siblings.end(), this) - siblings.begin());
}

void SceneObject::SetSiblingIndex(int index) {
    if (ended_) return;
    auto& siblings = Siblings();
    std::erase(siblings, this);
    // The limit is the number of the other siblings, since the object has just been taken out.
    // Among three, index 5 becomes 2, the last place.
    siblings.insert(siblings.begin() + std::clamp<int>(index, 0, static_cast<int>(siblings.size())), this);
}

bool SceneObject::IsBelow(const SceneObject* ancestor) const {
    for (const SceneObject* object = parent_; object; object = object->parent_) {
        if (object == ancestor) return true;
    }
    return false;
}

// For "bottom/okBtn" it looks for "bottom" here and for "okBtn" below it. If several children are
// called "bottom", each is tried until one has the rest.
SceneObject* SceneObject::Child(std::string_view path) const {
    auto slash = path.find('/');
    auto name = path.substr(0, slash);
    for (SceneObject* child : children_) {
        if (child->name_ != name) continue;
        if (slash == path.npos) return child;
        if (SceneObject* found = child->Child(path.substr(slash + 1))) return found;
    }
    return nullptr;
}

SceneObject* SceneObject::Descendant(std::string_view name) const {
    if (SceneObject* child = Child(name)) return child;
    for (SceneObject* child : children_) {
        if (SceneObject* found = child->Descendant(name)) return found;
    }
    return nullptr;
}

Component* SceneObject::Add(ComponentTypes::Make make) {
    Component* component = make();
    component->owner_ = this;
    components_.push_back(component);
    // The component may ask for its object here, so owner_ and the list are set before.
    component->UpdateShown(active_);
    // A component that was added to an ended object would never be ended otherwise.
    if (ended_) Remove(component);
    return component;
}

void SceneObject::Remove(Component* component) {
    // A component that is not in this object's list is left alone, so a second call does nothing.
    if (std::erase(components_, component)) component->End();
}

// A stale place makes the places of all descendants stale, so a stale object needs no further walk.
void SceneObject::MovedInSpace() const {
    if (worldIsStale_) return;
    worldIsStale_ = true;
    for (const SceneObject* child : children_) child->MovedInSpace();
}

void SceneObject::SetLocalPosition(Vector3 position) {
    position_ = position;
    MovedInSpace();
}

void SceneObject::SetLocalRotation(Quaternion rotation) {
    rotation_ = rotation;
    MovedInSpace();
}

void SceneObject::SetLocalScale(Vector3 scale) {
    scale_ = scale;
    MovedInSpace();
}

const Matrix& SceneObject::World() const {
    if (!worldIsStale_) return world_;
    Matrix local = glm::mat4_cast(rotation_);
    // Scaling the columns of the rotation applies scale first, then rotation; the last column then
    // adds the position.
    local[0] *= scale_.x;
    local[1] *= scale_.y;
    local[2] *= scale_.z;
    local[3] = Vector4(position_, 1);
    // Asking the parent also freshens it, so no fresh object stands below a stale one. The early
    // return in MovedInSpace rests on that.
    world_ = parent_ ? parent_->World() * local : local;
    worldIsStale_ = false;
    return world_;
}

Quaternion SceneObject::Rotation() const { return parent_ ? parent_->Rotation() * rotation_ : rotation_; }

// Multiplies axis by axis and leaves out the rotations between the levels.
Vector3 SceneObject::Scale() const { return parent_ ? parent_->Scale() * scale_ : scale_; }

void SceneObject::SetPosition(Vector3 position) {
    SetLocalPosition(parent_ ? parent_->ToLocal(position) : position);
}

void SceneObject::SetRotation(Quaternion rotation) {
    // Solves parent rotation * local rotation = wanted rotation for the local one.
    SetLocalRotation(parent_ ? glm::inverse(parent_->Rotation()) * rotation : rotation);
}

void SceneObject::LookAt(Vector3 target) { SetRotation(LookRotation(target - Position())); }

Vector3 SceneObject::ToLocal(Vector3 world) const {
    // The matrix must have an inverse: a zero scale here or in an ancestor leaves none.
    return Vector3(glm::inverse(World()) * Vector4(world, 1));
}

namespace Layers {

int Number(std::string_view name) {
    static std::vector<std::string> names{"Default"};
    auto found = std::find(names.begin(), names.end(), name);
    // A new name goes to the end, so numbers once given stay. "Default" is 0, the first new name
    // 1, and later ones depend on the order of asking.
    if (found == names.end()) found = names.insert(found, std::string(name));
    return static_cast<int>(found - names.begin());
}

}  // namespace Layers
}  // namespace lordward
