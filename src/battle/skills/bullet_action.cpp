/*
 * Keeps the bullets of one action from AddBullet until their flight is over. Update advances the
 * clock, and FlyBullets shows each bullet when its time has come, moves it through the subclass's
 * Fly and gives its object back when that returns false. An empty list ends the action, so bullets
 * must be added before the first Update.
 */
#include "battle/skills/bullet_action.h"

#include "battle/map/map_manger.h"

namespace lordward {

SceneObject* BulletAction::AddBullet(int effect, float start) {
    const SceneObject& point = HangPoint(effect);
    Bullet bullet;
    // The object at hand serves one bullet; further ones of effect 0 get their own.
    bullet.object =
        effect == 0 && object0 ? std::exchange(object0, nullptr) : CreatEffect(effect, point.Position());
    if (!bullet.object) return nullptr;
    bullet.object->SetPosition(point.Position());
    bullet.object->SetRotation(Caster().Rotation());
    bullet.object->SetActive(false);
    bullet.number = int(bullets.size());
    bullet.start = start;
    return bullets.emplace_back(std::move(bullet)).object.Get();
}

void BulletAction::Update(float deltaTime) {
    startTime += deltaTime;
    FlyBullets(deltaTime);
}

void BulletAction::FlyBullets(float deltaTime) {
    // Backwards, so that erasing a bullet doesn't shift those still to be visited.
    for (std::size_t i = bullets.size(); i-- > 0;) {
        Bullet& bullet = bullets[i];
        if (startTime < bullet.start) continue;
        bullet.object->SetActive(true);
        bullet.age += deltaTime;
        if (Fly(bullet, deltaTime)) continue;
        Reclaim(bullet.object);
        bullets.erase(bullets.begin() + std::ptrdiff_t(i));
    }
    if (bullets.empty()) SetEnd();
}

void BulletAction::SetEnd() {
    // An action that ends early still has bullets in flight, whose objects must go back first.
    for (Bullet& bullet : bullets) Reclaim(bullet.object);
    bullets.clear();
    ActionBase::SetEnd();
}

bool BulletAction::FlyAhead(Bullet& bullet, float speed, float deltaTime, float period) {
    bullet.object->SetPosition(bullet.object->Position() + bullet.object->Forward() * speed * deltaTime);
    HitMet(bullet, DamageRange(1), deltaTime, period);
    return !MapManger::OutScreenRange(bullet.object->Position());
}

void BulletAction::HitMet(Bullet& bullet, float radius, float deltaTime, float period) {
    // A period of 0 looks around in every frame, one of 0.2 about five times a second.
    bullet.untilTest -= deltaTime;
    if (bullet.untilTest > 0) return;
    bullet.untilTest = period;
    Vector3 place = bullet.object->Position();
    place.y = 0;
    if (HitNew(place, radius, bullet.struck)) ShakeScreen();
}

}  // namespace lordward
