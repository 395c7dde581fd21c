// Buffs that one sees.
#include "battle/buffs/buff_base.h"
#include "battle/units/agents.h"
#include "battle/units/unit_look.h"
#include "foundation/clock_timer.h"

namespace lordward {
namespace {

// The unit fades, and shortly after neither heroes nor the player can aim at it.
class BuffHid : public BuffBase {
    void Give() override {
        UnitLook::SetColor(*Target().obj, kWhite.WithAlpha(0.1f));
        ClockTimer::AddFixed(Target().obj.Get(), Bind<&BuffHid::Vanish>(this), 0.5f);
    }
    void Vanish() {
        if (IsLive() && IsTargetAlive()) Target().obj->SetLayer(Layers::Number(TagType::TAG_TYPE_HID));
    }
    void TakeBack() override {
        UnitLook::SetColor(*Target().obj, kWhite);
        Target().obj->SetLayer(
            Layers::Number(Target().obj->Tag()));  // tag and layer are called after the kind of unit
    }
};
REGISTER_BUFF(BuffHid, BuffType::Hid);

// The unit grows and turns red.
class BuffRage : public BuffBase {
    void Give() override {
        Target().obj->SetLocalScale(Vector3(initialValue));
        UnitLook::SetColor(*Target().obj, {1, 0, 0, 1});
    }
    void TakeBack() override {
        Target().obj->SetLocalScale(Vector3(Target().modelScale));
        UnitLook::SetColor(*Target().obj, kWhite);
    }
};
REGISTER_BUFF(BuffRage, BuffType::Rage);

}  // namespace
}  // namespace lordward
