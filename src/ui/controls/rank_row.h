#pragma once

#include <string>

#include "engine/ui/widgets.h"

namespace lordward {

// A medal for the first three places, the number for others; `none` for 0, which is no place.
void ShowPlace(Sprite& medal, Label& label, int place, const std::string& none = "");

// A place in a short ranking: a medal or a number, who, and by how much. One's own row is golden.
class RankRow : public Component {
  public:
    Ref<Sprite> ground, medal;
    Ref<Label> placeLab, nameLab, valueLab;
    FIELDS(Component, ground, medal, placeLab, nameLab, valueLab)

    // Place 0: not ranked yet.
    void Init(int place, const std::string& name, const std::string& value, bool isOwn);
};

}  // namespace lordward
