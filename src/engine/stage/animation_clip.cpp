/*
 * Works out a figure's pose at a moment of a named movement. StandardClip picks a clip from a
 * fixed table, At finds the two keys around the given time, and Mix blends their poses. Clips that
 * repeat end on the pose they began with, so that the loop shows no jump; those that return end on
 * the plain pose. At itself neither wraps nor returns: it stays on the last key once the length is
 * over.
 */
#include "engine/stage/animation_clip.h"

#include <algorithm>

namespace lordward {
namespace {

using End = AnimationClip::End;

// Leaves sunk at 0 and alpha at 1; poses that need others are written out in full.
Pose Moved(Vector2 offset, float lean = 0, Vector2 size = {1, 1}, float flash = 0) {
    return {.offset = offset, .lean = lean, .size = size, .flash = flash};
}

// A name stands before the shorter names that it begins with.
const std::vector<AnimationClip> standardClips{
    {"Walk",
     0.64f,
     End::Repeat,
     {{0, Moved({0, 0}, 0, {1.04f, 0.95f})},
      {0.25f, Moved({0, 0.08f})},
      {0.5f, Moved({0, 0}, 0, {1.04f, 0.95f})},
      {0.75f, Moved({0, 0.08f})},
      {1, Moved({0, 0}, 0, {1.04f, 0.95f})}}},
    {"Run",
     0.4f,
     End::Repeat,
     {{0, Moved({0, 0}, 10, {1.05f, 0.94f})},
      {0.5f, Moved({0, 0.12f}, 13, {0.97f, 1.04f})},
      {1, Moved({0, 0}, 10, {1.05f, 0.94f})}}},
    {"Jump",
     0.7f,
     End::Repeat,
     {{0, Moved({0, 0}, 0, {1.12f, 0.85f})},
      {0.2f, Moved({0, 0.2f}, 8, {0.92f, 1.1f})},
      {0.5f, Moved({0, 0.45f}, 4)},
      {0.85f, Moved({0, 0.1f}, 0, {0.95f, 1.06f})},
      {1, Moved({0, 0}, 0, {1.12f, 0.85f})}}},
    {"Stand",
     2.2f,
     End::Repeat,
     {{0, Moved({0, 0})}, {0.5f, Moved({0, 0}, 0, {0.99f, 1.03f})}, {1, Moved({0, 0})}}},
    {"Idle",
     2.2f,
     End::Repeat,
     {{0, Moved({0, 0})}, {0.5f, Moved({0, 0}, 0, {0.99f, 1.03f})}, {1, Moved({0, 0})}}},
    {"Leisure",
     2.8f,
     End::Repeat,
     {{0, Moved({0, 0})}, {0.5f, Moved({0, 0.02f}, 0, {0.99f, 1.04f})}, {1, Moved({0, 0})}}},
    {"Dizzy",
     1.2f,
     End::Repeat,
     {{0, Moved({0, 0}, -9)},
      {0.25f, Moved({0.02f, 0}, 0, {1.02f, 0.97f})},
      {0.5f, Moved({0, 0}, 9)},
      {0.75f, Moved({-0.02f, 0}, 0, {1.02f, 0.97f})},
      {1, Moved({0, 0}, -9)}}},
    {"Attacked",
     0.35f,
     End::Return,
     {{0, Moved({0, 0}, 0, {1, 1}, 0.9f)},
      {0.3f, Moved({-0.09f, 0.02f}, -14, {1.04f, 0.95f}, 0.5f)},
      {1, {}}}},
    {"Attack",
     1,
     End::Return,
     {{0, {}},
      {0.3f, Moved({-0.08f, 0}, -12, {1.05f, 0.94f})},
      {0.42f, Moved({0.2f, 0.04f}, 20, {0.97f, 1.04f})},
      {0.55f, Moved({0.14f, 0}, 12)},
      {1, {}}}},
    {"Skill",
     1,
     End::Return,
     {{0, {}},
      {0.3f, Moved({0, 0}, -8, {1.12f, 0.85f})},
      {0.45f, Moved({0.06f, 0.3f}, 4, {0.94f, 1.1f}, 0.35f)},
      {0.58f, Moved({0.16f, 0}, 16, {1.1f, 0.9f})},
      {1, {}}}},
    {"Prepare",
     1,
     End::Return,
     {{0, {}},
      {0.2f, Moved({-0.02f, 0}, -3, {1.04f, 0.94f}, 0.1f)},
      {0.4f, Moved({0.02f, 0}, 3, {1.06f, 0.96f}, 0.2f)},
      {0.6f, Moved({-0.02f, 0}, -3, {1.08f, 1}, 0.35f)},
      {0.8f, Moved({0, 0.05f}, 0, {1.14f, 1.14f}, 0.7f)},
      {1, {}}}},
    {"Die",
     1,
     End::Hold,
     {{0, Moved({0, 0}, 0, {1, 1}, 0.8f)},
      {0.2f, Moved({-0.08f, 0.05f}, -16)},
      {0.45f, {.offset = {-0.1f, 0}, .lean = -24, .size = {1.05f, 0.9f}, .sunk = 0.15f}},
      {1, {.offset = {-0.1f, 0}, .lean = -30, .size = {1.05f, 0.9f}, .sunk = 0.85f, .alpha = 0}}}},
};

}  // namespace

// The values stand in the order of Pose's fields, which the braces fill by position: a field moved
// or added there must be moved or added here too. t is not clamped, so beyond 0 to 1 it
// overshoots.
Pose Mix(const Pose& from, const Pose& to, float t) {
    return {glm::mix(from.offset, to.offset, t), glm::mix(from.lean, to.lean, t),
            glm::mix(from.size, to.size, t),     glm::mix(from.flash, to.flash, t),
            glm::mix(from.sunk, to.sunk, t),     glm::mix(from.alpha, to.alpha, t)};
}

Pose AnimationClip::At(float seconds) const {
    if (keys.empty()) return {};
    // A clip without length is over at once, which also avoids dividing by zero.
    float part = length > 0 ? std::clamp(seconds / length, 0.0f, 1.0f) : 1;
    // The keys must stand in rising order, since the first one later than the moment is taken as
    // the next.
    auto next = std::find_if(keys.begin(), keys.end(), [part](const Key& key) { return key.at > part; });
    if (next == keys.end()) return keys.back().pose;
    if (next == keys.begin()) return next->pose;
    const Key& last = *(next - 1);
    // Eases in and out at the keys. "Run", 0.05 s in: part 0.125 is a quarter of the way from 0 to
    // 0.5, smoothstep makes that 0.156, and the lean is 10 + 3 * 0.156 = 10.5 degrees.
    return Mix(last.pose, next->pose, glm::smoothstep(last.at, next->at, part));
}

const AnimationClip* StandardClip(std::string_view name) {
    auto clip = std::find_if(standardClips.begin(), standardClips.end(),
                             [name](const AnimationClip& clip) { return name.starts_with(clip.name); });
    // Points into the table, which lives until the program ends, so the caller has nothing to
    // free.
    return clip == standardClips.end() ? nullptr : &*clip;
}

}  // namespace lordward
