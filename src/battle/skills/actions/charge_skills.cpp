// The caster himself runs through the enemies, and is back on his base at the end.
#include "battle/calculate/skill_kinds.h"
#include "battle/map/map_manger.h"
#include "battle/skills/action_base.h"

namespace lordward {

class ChargeAction : public ActionBase {
  protected:
    ChargeAction(float reach, float period) : reach_(reach), period_(period) {}

    void Begin() override { Attach(); }

    void Update(float deltaTime) override {
        startTime += deltaTime;
        const Vector3 ahead = Caster().Forward();
        MoveCaster(Caster().Position() + ahead * Speed() * deltaTime);
        untilTest_ -= deltaTime;
        if (untilTest_ <= 0) {
            untilTest_ = period_;
            if (HitNew(Caster().Position() + ahead * reach_, DamageRange(1), struck_)) ShakeScreen();
        }
        if (IsOver()) SetEnd();
    }

    virtual bool IsOver() const = 0;

  private:
    const float reach_, period_;  // how far ahead the caster strikes, and how often
    float untilTest_ = 0;
    Gpids struck_;
};

// Over the whole field, from its left edge to the right one.
class ActionLineHeroMoveSkill : public ChargeAction {
  public:
    ActionLineHeroMoveSkill() : ChargeAction(0, 0.2f) {}

  private:
    void Begin() override {
        ChargeAction::Begin();
        Caster().SetLocalEuler({0, 90, 0});
        MoveCaster({SkillKind::leftEdge, Caster().Position().y, castPoint.z});
    }
    bool IsOver() const override { return MapManger::OutScreenRange(Caster().Position()); }
};
REGISTER_ACTION(ActionLineHeroMoveSkill, SkillDamageType::LINE_HERO_MOVE);

// Where the caster looks, for as long as his movement goes on.
class ActionDirHeroMoveSkill : public ChargeAction {
  public:
    ActionDirHeroMoveSkill() : ChargeAction(1, 0.1f) {}

  private:
    bool IsOver() const override { return startTime >= RestOfAction(); }
};
REGISTER_ACTION(ActionDirHeroMoveSkill, SkillDamageType::DIR_HERO_MOVE);

}  // namespace lordward
