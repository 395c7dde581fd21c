#pragma once

#include <vector>

#include "engine/ui/widgets.h"

namespace lordward {

// The altar while it is drawn from. Its light climbs through the colours of the qualities, up to that of the
// best thing that comes; then the crystal bursts.
class CallAltarSceneManager : public Component {
  public:
    Ref<SceneObject> crystal;
    Ref<SceneObject> shine;  // all light of a draw
    Ref<SceneObject> light;
    Ref<Sprite> beam, halo, wave, flash, rays;
    std::vector<Ref<SceneObject>> orbs;  // circle the crystal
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
    float turn_ = 0;   // of the orbs, in radians
    int quality_ = 1;  // of the best thing
};

}  // namespace lordward
