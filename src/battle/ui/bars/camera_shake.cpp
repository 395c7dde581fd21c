/*
 * Execute stores the strength and the centre of a shake. OnFrame then puts the object at a random
 * offset in each frame until the strength has run out, and Rest ends it at the origin.
 */
#include "battle/ui/bars/camera_shake.h"

#include "engine/core/random.h"
#include "engine/core/scene_object.h"
#include "engine/core/time.h"

namespace lordward {
namespace {

Vector3 PointInSphere() {
    Vector3 point;
    do {
        point = {Random::Range(-1.0f, 1.0f), Random::Range(-1.0f, 1.0f), Random::Range(-1.0f, 1.0f)};
    } while (glm::length(point) > 1);
    return point;
}

}  // namespace

void CameraShake::Execute(float shakeDecay, float coefShakeIntensity, bool isRotate) {
    shakeDecay_ = shakeDecay;
    shakeIntensity_ = coefShakeIntensity;
    isRotate_ = isRotate;
    // The centre is wherever the object is now, so Rest has to come first while a shake is
    // running, or the offsets add up.
    originPosition_ = Owner()->LocalPosition();
    originRotation_ = Owner()->LocalRotation();
}

void CameraShake::OnFrame() {
    if (shakeIntensity_ <= 0 || Time::Scale() == 0) return;
    const float reach = shakeIntensity_ / 1000;
    Owner()->SetLocalPosition(originPosition_ + PointInSphere() * reach);
    if (isRotate_) {
        auto part = [reach] { return Random::Range(-reach, reach) * 0.2f; };
        const Quaternion& from = originRotation_;
        Owner()->SetLocalRotation({from.w + part(), from.x + part(), from.y + part(), from.z + part()});
    }
    // An intensity of 30 with a decay of 1 lasts half a second.
    shakeIntensity_ -= shakeDecay_ * Time::Delta() * 60;
    if (shakeIntensity_ <= 0) Rest();
}

void CameraShake::Rest() {
    Owner()->SetLocalPosition({0, 0, 0});
    Owner()->SetLocalRotation({1, 0, 0, 0});
}

}  // namespace lordward
