#pragma once

#include "engine/ui/widgets.h"
#include "ui/labels/ui_mix_label.h"

namespace lordward {

// The strip above all panels through which the server's broadcasts run, one after the other.
class MsgBroadcastCtrl : public Component {
  public:
    static constexpr const char* PATH = "MsgBroadcastPanel";

    Ref<SceneObject> content;
    Ref<Panel> scrollView;
    Ref<UIMixLabel> contentLab;
    FIELDS(Component, content, scrollView, contentLab)

    // Makes the strip if there is none, and sets it going.
    static void Create();

    void OnCreate() override;
    void OnLateFrame() override;

  private:
    void Init();
    void AnimFinish();

    static inline Ref<MsgBroadcastCtrl> instance_;
    bool isAnim_ = false;
};

}  // namespace lordward
