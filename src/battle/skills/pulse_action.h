#pragma once

#include "battle/skills/action_base.h"

namespace lordward {

// Strikes at the skill's hit times, while its effect lasts.
class PulseAction : public ActionBase {
  public:
    void Update(float deltaTime) override;

  protected:
    virtual void Fire() = 0;
    virtual bool IsOver() const { return startTime >= skillLifeTime; }
    bool KeepsHitTimes() const override { return true; }
    // In every frame.
    virtual void Act(float /*deltaTime*/) {}
};

// The same, for what strikes a shape ahead of the caster: where he looked when he cast it.
class AheadAction : public PulseAction {
  protected:
    explicit AheadAction(int formType) : formType_(formType) {}

    void Begin() override;
    void Fire() override { Hit(Ahead()); }
    Gpids Ahead() const;

  private:
    const int formType_;
    Quaternion direction_{1, 0, 0, 0};
};

}  // namespace lordward
