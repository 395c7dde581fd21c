// What the player has seen where he taps. He decides on a tap before it lands, and what has come there since
// must not take it:
//
// 1. What has appeared under his finger, or anywhere by itself, takes no tap for a moment. What his tap has
//    opened elsewhere he may reach for at once.
// 2. What he has tapped already while he taps on at one place takes the next tap at once, too: "Claim", the
//    reward, "Claim" again. Only what costs something must lie there for that moment each time.
// 3. What costs something, decides about somebody or leads out of the window, and comes where he has tapped,
//    takes no tap for a second, nor before his finger has rested, until he has tapped it there.
#pragma once

#include <cmath>
#include <set>
#include <string>
#include <utility>

#include "engine/core/math.h"

namespace lordward {

class Panel;
class SceneObject;

class Sight {
  public:
    // Before the input of each frame.
    void Watch();
    // Whether a tap there is meant for the object.
    bool Has(const SceneObject* object, Vector2 position) const;
    // Whether it costs something, and perhaps no longer what it said when he pressed.
    bool HasOldPrice(const SceneObject* object) const;
    // Whether he has pressed so lately that he may be tapping on without a look.
    bool IsTappingOn() const;

    void NotePress(Vector2 position);
    // After the handlers of a tap: what they have changed at once is no surprise.
    void NoteTap(const SceneObject* object);
    // What a tap on something else stands for, such as a hint that lies over it, is hit as well.
    void NoteClick(const SceneObject* object);

  private:
    // What the player takes for the same thing, in words: lists make their buttons anew, and one reward
    // follows another. A button belongs to its window, too: the "OK" of another one may mean anything.
    using Look = std::pair<const Panel*, std::string>;
    static Look LookOf(const SceneObject* object);

    bool IsAt(Vector2 position) const;

    Vector2 place_{INFINITY, 0};  // where he has last pressed
    double pressedAt_ = -INFINITY;
    Look look_;                 // what lies there
    double since_ = -INFINITY;  // when it came, unless it lay there before him
    std::set<Look> known_;      // what he has tapped there
};

}  // namespace lordward
