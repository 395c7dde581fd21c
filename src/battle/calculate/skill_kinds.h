#pragma once

namespace lordward {

// What belongs to a kind of skill: a row for each that has an action.
struct SkillKind {
    int type;              // SkillDamageType
    const char* joystick;  // the control that the player aims it with; none for normal attacks
    int traits = 0;

    enum Trait : int {
        Area = 1,          // strikes all in an area: the effect of its blows is made before the battle
        Waits = 2,         // for the moment of the caster's movement in which it is released
        AroundCaster = 4,  // reaches from the caster as far as its damage range says
        Sweeps = 8,  // strikes in a circle on its way: its lane is twice as wide as the damage range says
    };

    // Where those begin that sweep over the whole field.
    static constexpr float leftEdge = -15;
};

// None for a kind without an action.
const SkillKind* FindSkillKind(int skillDamageType);

}  // namespace lordward
