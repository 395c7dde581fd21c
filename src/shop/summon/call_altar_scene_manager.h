#pragma once

#include <vector>

#include "engine/ui/widgets.h"

namespace lordward {

// The altar during a draw. Its light climbs through the colours of the qualities, up to that of the best
// result; then the crystal bursts.
class CallAltarSceneManager : public Component {
  public:
    Ref<SceneObject> crystal;
    Ref<SceneObject> shine;  // parent of all the light in a draw
    Ref<SceneObject> light;
    Ref<Sprite> beam, halo, wave, flash, rays;
    std::vector<Ref<SceneObject>> orbs;  // they circle the crystal
    FIELDS(Component, crystal, shine, light, beam, halo, wave, flash, rays, orbs)

    void OnFrame() override;

    void PlayPrelude(int quality);
    bool IsPlaying() const { return prelude_.IsRunning(); }
    void StopPreludeAnimation();

  private:
    Routine RunPrelude();
    void Rise(int quality);
    void Burst();
    void Shine(int quality);

    RoutineHandle prelude_;
    float turn_ = 0;   // angle of the orbs, in radians
    int quality_ = 1;  // quality of the best result
};

}  // namespace lordward
