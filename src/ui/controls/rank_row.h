#pragma once

#include <string>

#include "engine/ui/widgets.h"

namespace lordward {

// Shows a medal for the first three places and the number for others; the text `none` for 0, which is no
// place.
void ShowPlace(Sprite& medal, Label& label, int place, const std::string& none = "");

// A row of a short ranking: the place as a medal or a number, the name, and the value that counts. The
// player's own row is golden.
class RankRow : public Component {
  public:
    Ref<Sprite> ground, medal;
    Ref<Label> placeLab, nameLab, valueLab;
    FIELDS(Component, ground, medal, placeLab, nameLab, valueLab)

    // Place 0 stands for "not ranked yet".
    void Init(int place, const std::string& name, const std::string& value, bool isOwn);
};

}  // namespace lordward
