#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// More rewards for watching a film.
class FilmReward : public Component {
  public:
    Ref<Grid> adGrid;
    Ref<SceneObject> adBtn, hadGetAdBtn;  // to watch, and when there are no more
    Ref<Label> adBtnLab, hadGetAdBtnLab;
    FIELDS(Component, adGrid, adBtn, hadGetAdBtn, adBtnLab, hadGetAdBtnLab)

    // Hidden where there is none.
    void Init(int kind);
    void OnAd();

  private:
    void OnShowFinish();
    void ShowButtons(bool isUsedUp);

    int kind_ = 0;
};

}  // namespace lordward
