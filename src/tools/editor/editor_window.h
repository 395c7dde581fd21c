#pragma once

#include "ui/panels/ui_component.h"

namespace lordward {

// The window of an editor. When the designer closes it, or the program, while there is unsaved work, he is
// asked first.
class EditorWindow : public UIComponent {
  public:
    OptionalRef<SceneObject> closeBtn;
    FIELDS(UIComponent, closeBtn)

    void OnCreate() override;
    void OnDestroy() override;
    void End() override;

    // Whether there is unsaved work.
    virtual bool IsChanged() const = 0;

  protected:
    // Calls `leave`, after a question if there is unsaved work.
    void LeaveBy(void (*leave)());
    // Loads sounds from a folder that the designer chooses, which are played in place of the game's own.
    static void LoadLocalAudio();

  private:
    void AskBefore(void (*leave)());

    bool isAsking_ = false;
};

}  // namespace lordward
