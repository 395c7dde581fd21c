#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/math.h"

namespace lordward {

// How a figure's picture stands at one moment. Lengths are parts of its height; x points where it looks.
struct Pose {
    Vector2 offset{0, 0};
    float lean = 0;      // degrees, forwards
    Vector2 size{1, 1};  // about its foot
    float flash = 0;     // 1: all white
    float sunk = 0;      // part of the picture that is below the ground
    float alpha = 1;
};

Pose Mix(const Pose& from, const Pose& to, float t);

// The movement of a figure in one state of its animator.
struct AnimationClip {
    struct Key {
        float at;  // part of the clip's length
        Pose pose;
    };
    enum class End { Repeat, Return, Hold };

    std::string name;
    float length = 1;  // in seconds
    End end = End::Return;
    std::vector<Key> keys;

    Pose At(float seconds) const;
};

// The clip that every figure has for a name: "Walk", "Die"; "Skill_3" has the clip "Skill". None for other
// names.
const AnimationClip* StandardClip(std::string_view name);

}  // namespace lordward
