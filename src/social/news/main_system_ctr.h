#pragma once

#include <deque>
#include <string>

#include "engine/ui/widgets.h"
#include "social/chat_info.h"
#include "ui/labels/ui_mix_label.h"

namespace lordward {

// News of the system, which run over the main screen one after the other. Without news the strip is hidden.
class MainSystemCtr : public Component {
  public:
    Ref<SceneObject> bg;
    Ref<Panel> window;
    Ref<UIMixLabel> text;
    FIELDS(Component, bg, window, text)

    void SetInfo(const ChatLine& line);

    void OnStart() override;

  private:
    void SetMsg();
    void AniFinish();

    std::deque<std::string> msgList_;  // the first one is running
};

}  // namespace lordward
