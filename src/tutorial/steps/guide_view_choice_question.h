#pragma once

#include <vector>

#include "tutorial/steps/guide_speaker.h"
#include "tutorial/steps/guide_view_model.h"

namespace lordward {

// A question. Each answer leads to a step of its own; without answers it is a dialog.
class GuideViewChoiceQuestion : public GuideViewModel {
  public:
    Ref<GuideSpeaker> leftSide, rightSide;
    Ref<Label> nextBtnLab;
    Ref<SceneObject> nextBtn;
    Ref<Grid> choiceGrid;
    Ref<SceneObject> choiceItem;
    FIELDS(GuideViewModel, leftSide, rightSide, nextBtnLab, nextBtn, choiceGrid, choiceItem)

    static GuideViewChoiceQuestion* Create(const std::string& textKey, bool isLeft);
    void StartGuide(const GuideStepEntity& step) override;

  private:
    void OnNext();
    void AddAnswer(std::size_t place);

    Ref<GuideSpeaker> speaker_;
    std::string textKey_;
    std::vector<int> skipSteps_;  // the next step for each answer
    double begin_ = 0;
};

}  // namespace lordward
