#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

struct WarSocirtyInfo;

// A guild's place in the war that runs now. The player's own guild is written in gold.
class WarSocietyItemCtrl : public Component {
  public:
    Ref<Sprite> ground, medal;
    Ref<Label> rankLab, nameLab, scoreLab, speedLab;
    FIELDS(Component, ground, medal, rankLab, nameLab, scoreLab, speedLab)

    void Init(const WarSocirtyInfo& guild);
};

}  // namespace lordward
