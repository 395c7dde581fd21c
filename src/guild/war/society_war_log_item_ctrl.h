#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

struct SocietyWarLogInfo;

// A line of the war's log, with a button that plays the recorded battle.
class SocietyWarLogItemctrl : public Component {
  public:
    Ref<Label> timeLab, textLab;
    Ref<SceneObject> playBtn;
    FIELDS(Component, timeLab, textLab, playBtn)

    void Init(const SocietyWarLogInfo& line);
};

}  // namespace lordward
