#pragma once

#include "engine/core/signal.h"
#include "engine/ui/widgets.h"
#include "ui/controls/cost_row.h"

namespace lordward {

// An attribute of a code: the cost and the bonus of its next star.
class AvalonCodeInfoItem : public Component {
  public:
    Ref<Label> nameLab, starLab, bonusLab, raiseLab, grayLab, maxLab;
    Ref<SceneObject> previewBtn, raiseBtn, grayBtn, likeBtn;
    Ref<Sprite> likeSp;
    Ref<CostRow> costs;
    FIELDS(Component, nameLab, starLab, bonusLab, raiseLab, grayLab, maxLab, previewBtn, raiseBtn, grayBtn,
           likeBtn, likeSp, costs)

    void Init(int codeId, int attrId);

    // Fired when the attribute was raised, or marked for the wish list.
    Signal<> onChange;

    void OnCreate() override;

  private:
    void OnLike();
    void OnRaise();

    int codeId_ = 0;
    int attrId_ = 0;
};

}  // namespace lordward
