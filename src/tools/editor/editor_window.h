#pragma once

#include "ui/panels/ui_component.h"

namespace lordward {

// The window of an editor. Who closes it, or the program, is asked first while there is unsaved work.
class EditorWindow : public UIComponent {
  public:
    OptionalRef<SceneObject> closeBtn;
    FIELDS(UIComponent, closeBtn)

    void OnCreate() override;
    void OnDestroy() override;
    void End() override;

    // Whether there is work of the designer that isn't written.
    virtual bool IsChanged() const = 0;

  protected:
    // Asks first, if need be.
    void LeaveBy(void (*leave)());
    // Loads sounds from a folder that the designer chooses, to be played in place of the game's.
    static void LoadLocalAudio();

  private:
    void AskBefore(void (*leave)());

    bool isAsking_ = false;
};

}  // namespace lordward
