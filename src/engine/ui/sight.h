// What the engine remembers of the place where the player taps: what lies there, since when, and what he has
// tapped there. Whoever decides which taps are meant is told of it (see Touch::isMeant).
#pragma once

#include <cmath>
#include <set>
#include <string>

#include "engine/core/math.h"

namespace lordward {

class SceneObject;

// Times are real ones, and -INFINITY where the player has touched no such place lately.
struct Tap {
    const SceneObject* object;
    double at;      // when the finger came down
    double before;  // when it last did so at this place
    double since;   // when the object came there since then
    bool isKnown;   // whether the player has tapped it there already
};

class Sight {
  public:
    // Before the input of each frame.
    void Watch();
    Tap See(const SceneObject* object, Vector2 position) const;
    void NotePress(Vector2 position);
    // After the handlers of a tap: what they have changed at once is no surprise.
    void NoteTap(const SceneObject* object);

  private:
    bool IsAt(Vector2 position) const;

    Vector2 place_{INFINITY, 0};  // where he has last pressed
    double pressedAt_ = -INFINITY;
    std::string look_;  // what lies there
    double since_ = -INFINITY;
    std::set<std::string> known_;
};

}  // namespace lordward
