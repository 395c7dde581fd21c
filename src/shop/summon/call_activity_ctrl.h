#pragma once

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// Announces a festival of summoning, and the hero who comes most often then. One of the greetings.
class CallActivityCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "CallActivityPanel";
    static constexpr const char* PATH1 = "CallActivityPanel1";  // for a new hero

    Ref<Label> contentLab1, contentLab2, contentLab3, heroQualityLab;
    Ref<SceneObject> modelPos, goBtn, closeBtn;
    FIELDS(UIComponent, contentLab1, contentLab2, contentLab3, heroQualityLab, modelPos, goBtn, closeBtn)

    static void Create(int eventId);

    void OnCreate() override;
    void End() override;

  private:
    void Init(int eventId);
    void OnGoTo();
};

}  // namespace lordward
