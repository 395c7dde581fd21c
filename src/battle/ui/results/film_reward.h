#pragma once

#include "ui/controls/video_button.h"

namespace lordward {

// Offers more rewards for watching a film.
class FilmReward : public Component {
  public:
    Ref<Grid> adGrid;
    Ref<VideoButton> videoBtn;
    FIELDS(Component, adGrid, videoBtn)

    // `kind` is the kind of film (GGType). The offer is hidden if there is no such film.
    void Init(int kind);
};

}  // namespace lordward
