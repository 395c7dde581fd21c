#include "engine/core/scene_object.h"
#include "foundation/qz_utility.h"

namespace lordward {

void QZUtility::PurgeChildren(SceneObject* object, bool instant, bool) { object->DestroyChildren(instant); }

void QZUtility::ClearChild(SceneObject* parent, SceneObject* hidden) {
    if (hidden) hidden->SetActive(false);
    parent->DestroyChildren();
}

void QZUtility::ClearChildren(SceneObject* parent) { parent->DestroyChildren(true); }

std::vector<SceneObject*> QZUtility::GetChildList(SceneObject* parent, bool withAll, bool withSelf) {
    std::vector<SceneObject*> list{parent};
    for (std::size_t i = 0; i < (withAll ? list.size() : 1); ++i) {
        // The list grows: its items may move.
        const auto& children = list[i]->Children();
        list.insert(list.end(), children.begin(), children.end());
    }
    if (!withSelf) list.erase(list.begin());
    return list;
}

void QZUtility::ChangeLayer(SceneObject* object, std::string_view layerName, bool withChildren) {
    object->SetLayer(Layers::Number(layerName), withChildren);
}

void QZUtility::SetParent(SceneObject* target, SceneObject* parent) {
    Quaternion rotation = target->Rotation();
    target->SetParent(parent);
    target->SetRotation(rotation);
}

void QZUtility::WorldAssignParent(SceneObject* target, SceneObject* parent) {
    target->SetParent(parent, true);
}

void QZUtility::AlignTo(SceneObject* moving, SceneObject* other) {
    moving->SetParent(other->Parent());
    moving->SetPosition(other->Position());
    moving->SetRotation(other->Rotation());
}

void QZUtility::UIReplace(SceneObject* replaced, SceneObject* substitute) {
    substitute->SetParent(replaced->Parent());
    substitute->SetName(replaced->Name());
    substitute->SetLocalPosition(replaced->LocalPosition());
    substitute->SetLocalScale(replaced->LocalScale());
    substitute->SetLocalRotation(replaced->LocalRotation());
    replaced->Destroy();
}

void QZUtility::NormalizeTransform(SceneObject* object) {
    object->SetLocalPosition({0, 0, 0});
    object->SetLocalScale({1, 1, 1});
}

glm::vec3 QZUtility::PlaneRayIntersection(const glm::vec3& normal, float distance, const glm::vec3& origin,
                                          const glm::vec3& direction) {
    float approach = glm::dot(normal, direction);
    return approach == 0 ? origin : origin - direction * ((glm::dot(normal, origin) + distance) / approach);
}

}  // namespace lordward
