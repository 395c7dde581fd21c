#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

struct SocietyWarLogInfo;

// What has happened at a point, and its battle to be watched.
class SocietyWarLogItemctrl : public Component {
  public:
    Ref<Label> textLab;
    Ref<SceneObject> playBtn;
    FIELDS(Component, textLab, playBtn)

    void Init(const SocietyWarLogInfo& line);
};

}  // namespace lordward
