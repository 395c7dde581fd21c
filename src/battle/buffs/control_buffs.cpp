// Buffs that hold a unit, turn it, or guard it.
#include <algorithm>

#include "battle/buffs/buff_base.h"
#include "battle/controllers/agent_base_controller.h"
#include "buff_Entity.pb.h"
#include "skill_level_entity.pb.h"

namespace lordward {
namespace {

// The unit hears of the beginning and of the end.
class BuffSwitch : public BuffBase {
    void Give() override { Fire(0); }
    void TakeBack() override { Fire(0); }
};
REGISTER_BUFF(BuffSwitch, BuffType::Dizziness, BuffType::MotionLess, BuffType::Frozen, BuffType::Bind,
              BuffType::Sleep, BuffType::Immobilized, BuffType::Reverse, BuffType::Fear);

// Only starts the throw: this class sets isStrikeFly and does not clear it. An invincible unit is
// left untouched.
class BuffStrikeFly : public BuffBase {
    void Give() override {
        if (Target().Invincible) return;
        Target().isStrikeFly = true;
        // Only a value of type REAL is taken as the time, and never less than 0.3: 0.1 becomes
        // 0.3, while 1.5 stays. With other types strikeFlyTime keeps what it had.
        if (resultValueType == HurtValueType::REAL) Target().strikeFlyTime = std::max(0.3f, initialValue);
    }
};
REGISTER_BUFF(BuffStrikeFly, BuffType::StrikeFly);

class BuffUseSkillStopMove : public BuffBase {
    void Give() override { Target().UseStopSkill = true; }
    void TakeBack() override { Target().UseStopSkill = false; }
};
REGISTER_BUFF(BuffUseSkillStopMove, BuffType::UseSkillStopMove);

// Breaks after some blows. The triggers that wait for blows count them.
class BuffShield : public BuffBase {
    // Blows are counted through the controller's triggers, so a unit without a controller cannot
    // carry a shield.
    bool CanStart() override { return bool(Target().agentController); }
    void Give() override {
        SetCounter(Bind<&BuffShield::BeAttack>(this));
        Fire(0);
    }
    void TakeBack() override {
        // The delegate is bound to this buff, so the triggers must let go of it before the buff is
        // gone.
        SetCounter(nullptr);
        Fire(0);
    }
    // A duration of 0 in the table means that time does not end the shield, only blows or its
    // removal.
    bool HasNoEnd() const override { return Row().Duration() == 0; }

    void SetCounter(const SystemDelegate::VoidDelegate& counter) {
        if (!Target().agentController) return;
        for (const auto& trigger : Target().agentController->Triggers()) {
            if (trigger->Skill().TriggerCondition() == SkillTriggerCondition::BE_ATTACK_COUNT) {
                trigger->BeAttack = counter;
            }
        }
    }
    void BeAttack() {
        // An initialValue of 3 ends the buff on the third blow, and so does 2.5.
        if (float(++blows_) >= initialValue) SetEnd();
    }

    int blows_ = 0;
};
REGISTER_BUFF(BuffShield, BuffType::Shield);

}  // namespace
}  // namespace lordward
