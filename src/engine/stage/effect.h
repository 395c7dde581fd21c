#pragma once

#include <deque>
#include <string>

#include "engine/core/math.h"
#include "engine/stage/drawable.h"

namespace lordward {

struct EffectLook;
struct Emitter;

// Particles around an object, as the effect table says for a name. They start anew each time that the object
// is shown.
class Effect : public Drawable {
  public:
    std::string effect;
    float speed = 1;
    bool unscaledTime = false;
    FIELDS(Drawable, effect, speed, unscaledTime)
    Effect() { nearer = 0.6f; }

    void Draw(Canvas& canvas, const View& view) override;

    void OnShow() override;
    void OnFrame() override;

  private:
    struct Step {
        float time;
        Vector3 place;
    };

    void DrawTrail(Canvas& canvas, const View& view, const EffectLook& look) const;
    void DrawEmitter(Canvas& canvas, const View& view, const EffectLook& look, const Emitter& emitter) const;
    void DrawParticle(Canvas& canvas, const View& view, const EffectLook& look, const Emitter& emitter,
                      unsigned number, float born) const;
    Vector3 PlaceAt(float time) const;

    float time_ = 0;
    std::deque<Step> way_;  // the last places of the object
};

}  // namespace lordward
