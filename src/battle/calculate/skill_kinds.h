#pragma once

namespace lordward {

// What belongs to a kind of skill: a row for each that has an action.
struct SkillKind {
    int type;              // SkillDamageType
    const char* joystick;  // the control that the player aims it with; none for normal attacks
    int traits = 0;

    enum Trait : int {
        Area = 1,   // strikes all in an area: the effect of its blows is made before the battle
        Waits = 2,  // for the moment of the caster's movement in which it is released
    };
};

// None for a kind without an action.
const SkillKind* FindSkillKind(int skillDamageType);

}  // namespace lordward
