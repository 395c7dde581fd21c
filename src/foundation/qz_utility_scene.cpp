/*
 * Helpers that rearrange and clear objects of the scene. Most of them take one object and change
 * it, its children or its place in the hierarchy at once. Replace builds on UIReplace, the two
 * collider methods share SetColliders, and the screen point method hands the camera's ray to
 * PlaneRayIntersection.
 */
#include "engine/stage/box_collider.h"
#include "engine/stage/camera.h"
#include "engine/templates/templates.h"
#include "engine/ui/label.h"
#include "engine/ui/target.h"
#include "foundation/qz_utility.h"

namespace lordward {
namespace {

void SetColliders(SceneObject* object, bool on) {
    for (BoxCollider* collider : object->GetAllBelow<BoxCollider>()) collider->SetEnabled(on);
}

}  // namespace

// The last parameter has no name and changes nothing.
void QZUtility::PurgeChildren(Target object, bool instant, bool) { object->DestroyChildren(instant); }

void QZUtility::ClearChild(Target parent, SceneObject* hidden) {
    // Hidden before the children go; it may be null, and it isn't shown again here.
    if (hidden) hidden->SetActive(false);
    parent->DestroyChildren();
}

void QZUtility::ClearChildren(Target parent) { parent->DestroyChildren(true); }
void QZUtility::SafeClearChildren(Target parent) { ClearChildren(parent); }

// Walks breadth first, with the list as its own queue. If P has the children A and B, and A has C,
// withAll gives P, A, B, C. Without it only P is expanded.
std::vector<SceneObject*> QZUtility::GetChildList(Target parent, bool withAll, bool withSelf) {
    std::vector<SceneObject*> list{parent};
    for (std::size_t i = 0; i < (withAll ? list.size() : 1); ++i) {
        // The list grows during the walk: its items may move.
        const auto& children = list[i]->Children();
        list.insert(list.end(), children.begin(), children.end());
    }
    // The parent had to be the first item for the walk to start.
    if (!withSelf) list.erase(list.begin());
    return list;
}

void QZUtility::ChangeLayer(Target object, std::string_view layerName, bool withChildren) {
    object->SetLayer(Layers::Number(layerName), withChildren);
}

void QZUtility::SetParent(Target target, Target parent) {
    // Read before the parent changes and written back afterwards, so that the new parent doesn't
    // turn the object.
    Quaternion rotation = target->Rotation();
    target->SetParent(parent);
    target->SetRotation(rotation);
}

void QZUtility::WorldAssignParent(Target target, Target parent) { target->SetParent(parent, true); }

void QZUtility::UIReplace(Target replaced, Target substitute) {
    // The parent comes first, because the local values below are relative to it. The old object
    // goes last, since it is read until then.
    substitute->SetParent(replaced->Parent());
    substitute->SetName(replaced->Name());
    substitute->SetLocalPosition(replaced->LocalPosition());
    substitute->SetLocalScale(replaced->LocalScale());
    substitute->SetLocalRotation(replaced->LocalRotation());
    replaced->Destroy();
}

// Callers go on with the returned object, because the replaced one is destroyed.
SceneObject* QZUtility::Replace(std::string_view templateName, Target replaced) {
    SceneObject* substitute = Templates::Create(templateName, replaced->Parent());
    UIReplace(replaced, substitute);
    return substitute;
}

// The rotation stays as it is.
void QZUtility::NormalizeTransform(Target object) {
    object->SetLocalPosition({0, 0, 0});
    object->SetLocalScale({1, 1, 1});
}

void QZUtility::ClearLabel(SceneObject* object) {
    if (!object) return;
    for (Label* label : object->GetAllBelow<Label>(true)) label->SetText("");
}

void QZUtility::EnableCollider(Target object) { SetColliders(object, true); }
void QZUtility::DisEnableCollider(Target object) { SetColliders(object, false); }

// The plane holds the points p with dot(normal, p) + distance = 0. With normal (0,1,0), distance
// -2, origin (0,10,0) and direction (0,-1,0), approach is -1 and the factor (10 - 2) / -1 = -8,
// which gives (0,2,0).
glm::vec3 QZUtility::PlaneRayIntersection(const glm::vec3& normal, float distance, const Ray& ray) {
    float approach = glm::dot(normal, ray.direction);
    // A parallel ray would divide by zero, so it gives its origin.
    if (approach == 0) return ray.origin;
    return ray.origin - ray.direction * ((glm::dot(normal, ray.origin) + distance) / approach);
}

glm::vec3 QZUtility::ScreenPointToWorldPointOnPlane(const glm::vec2& screenPoint, const glm::vec3& normal,
                                                    float distance, const Camera& camera) {
    return PlaneRayIntersection(normal, distance, camera.ScreenRay(screenPoint));
}

}  // namespace lordward
