#pragma once

#include "battle/skills/action_base.h"

namespace lordward {

// The first effect flies to where it strikes. The skill's hit times count from there, and the second effect
// shows.
class ShellAction : public ActionBase {
  public:
    void Update(float deltaTime) override;

  protected:
    void Begin() override;
    // Tells whether the shell has arrived.
    virtual bool Fly(float deltaTime) = 0;
    virtual Vector3 LandingPoint() = 0;
    virtual void Fire() = 0;
    bool KeepsHitTimes() const override { return true; }
};

// Turns an object to a point and moves it there; tells whether it is as good as there.
bool FlyTo(SceneObject& object, Vector3 point, float step);

// The flight of something heavy: ahead at a steady speed, and up and down again on the way.
class Arc {
  public:
    void Begin(SceneObject& shell, Vector3 end, float speed, float gravity);
    // Tells whether the shell has arrived.
    bool Fly(float deltaTime);

  private:
    Ref<SceneObject> shell_;
    Vector3 start_{0, 0, 0}, end_{0, 0, 0};
    float gravity_ = 0;
    float time_ = 0, duration_ = 0;
};

}  // namespace lordward
