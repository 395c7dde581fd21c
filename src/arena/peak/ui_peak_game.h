#pragma once

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The way into the peak game: to the score arena or to the finals, whichever is on. A new stage closes the
// window.
class UIPeakGame : public UIComponent {
  public:
    static constexpr const char* PATH = "PeakGamePanel";

    Ref<SceneObject> outGameBtn, scoreGameBtn, noOutGame, noScoreGame;
    Ref<Label> inGameLab;
    FIELDS(UIComponent, outGameBtn, scoreGameBtn, noOutGame, noScoreGame, inGameLab)

    void OnCreate() override;
};

}  // namespace lordward
