#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

struct SocietyWarLogInfo;

// What has happened at a point, and its battle to be watched.
class SocietyWarLogItemctrl : public Component {
  public:
    Ref<Label> timeLab, textLab;
    Ref<SceneObject> playBtn;
    FIELDS(Component, timeLab, textLab, playBtn)

    void Init(const SocietyWarLogInfo& line);
};

}  // namespace lordward
