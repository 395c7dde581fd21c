#pragma once

#include "battle/skills/action_base.h"

namespace lordward {

// Sends out bullets, one or many, each at its own time. Ends when none is left.
class BulletAction : public ActionBase {
  public:
    void Update(float deltaTime) override;
    void SetEnd() override;

  protected:
    struct Bullet {
        Ref<SceneObject> object;
        int number = 0;
        float start = 0;  // seconds after the cast
        float age = 0;
        float untilTest = 0;  // seconds to its next look around
        Gpids struck;
    };

    // The object of the first effect, or another one of an effect, where the caster holds it. None for an
    // effect without a row.
    SceneObject* AddBullet(int effect, float start);
    void FlyBullets(float deltaTime);
    // Moves it; tells whether it flies on.
    virtual bool Fly(Bullet& bullet, float deltaTime) = 0;

    // Straight ahead, until it leaves the field. From time to time it strikes whom it meets, each once.
    bool FlyAhead(Bullet& bullet, float speed, float deltaTime, float period = 0);
    void HitMet(Bullet& bullet, float radius, float deltaTime, float period = 0);

    std::vector<Bullet> bullets;
};

}  // namespace lordward
