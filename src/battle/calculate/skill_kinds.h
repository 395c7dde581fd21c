#pragma once

namespace lordward {

// What belongs to a kind of skill: a row for each that has an action.
struct SkillKind {
    int type;              // SkillDamageType
    const char* joystick;  // the control that the player aims it with; none for normal attacks
    int traits = 0;

    // How long its first effect takes to a point that it strikes.
    enum Flight {
        BySpeed,       // from the caster
        FromLeftEdge,  // over the whole field
        InSteps,       // from the middle of the field, in steps of a sixtieth of a second
        ForATime,      // that the effect has in place of a speed
        ForItsLife,    // it strikes when it ends
    } flight = BySpeed;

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
