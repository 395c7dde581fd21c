#pragma once

#include <memory>

#include "engine/ui/widgets.h"
#include "ui/scenes/kx_scene.h"

namespace lordward {

// The loading screen: it covers the change to the scene that KXSceneManager waits for, and calls the steps of
// both scenes.
class LoadingSync : public Component {
  public:
    Ref<Slider> slider_;
    Ref<TextureView> bg;
    Ref<Label> loadTitleLab, loadValueLab, loadContentLab;
    FIELDS(Component, slider_, bg, loadTitleLab, loadValueLab, loadContentLab)

    void OnStart() override;

  private:
    static inline Ref<LoadingSync> instance_;

    void FillScreen();
    Routine RunLoad();
    Routine FillBar(float end);
};

}  // namespace lordward
