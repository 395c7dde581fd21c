#pragma once

#include "ui/controls/video_button.h"

namespace lordward {

// More rewards for watching a film.
class FilmReward : public Component {
  public:
    Ref<Grid> adGrid;
    Ref<VideoButton> videoBtn;
    FIELDS(Component, adGrid, videoBtn)

    // By the kind of film (GGType). Hidden where there is none.
    void Init(int kind);
};

}  // namespace lordward
