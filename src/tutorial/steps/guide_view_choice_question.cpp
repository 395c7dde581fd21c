/*
 * Shows a question and, after a tap on the button, its answers. Create must come before
 * StartGuide, because it picks the speaker that StartGuide fills. The list in skipSteps_ decides
 * what OnNext does: if it is empty, the tap goes straight to the guide view, otherwise AddAnswer
 * makes a button for each entry.
 */
#include "tutorial/steps/guide_view_choice_question.h"

#include "config/language_tool.h"
#include "engine/core/time.h"
#include "foundation/json_utility.h"
#include "tables/economy/guide_start_data.h"
#include "tutorial/data/base_guide_data_manager.h"
#include "ui/audio/audio_manager.h"

namespace lordward {

REGISTER_COMPONENT(GuideViewChoiceQuestion);

GuideViewChoiceQuestion* GuideViewChoiceQuestion::Create(const std::string& textKey, bool isLeft) {
    auto* view = CreateFrom<GuideViewChoiceQuestion>("GuideViewChoiceQuestion");
    view->textKey_ = textKey;
    view->speaker_ = isLeft ? view->leftSide : view->rightSide;
    view->leftSide->Owner()->SetActive(isLeft);
    view->rightSide->Owner()->SetActive(!isLeft);
    return view;
}

void GuideViewChoiceQuestion::StartGuide(const GuideStepEntity& step) {
    GuideViewModel::StartGuide(step);
    begin_ = Time::Real();
    speaker_->Show(step);
    speaker_->mContent->SetText(GuideSpeaker::TextOf(textKey_));
    if (!step.ContentMusic().empty()) AudioManager::Instance().PlayGuideSound(step.ContentMusic());
    nextBtnLab->SetText(LanguageTool::GetText("click_btn_continue"));
    const std::string choice = GetGameStringByKey(step, "choice");
    // The value is a JSON list of steps: [12,15] makes two answers, the first of which leads to
    // step 12.
    if (!choice.empty()) JsonUtility::CopyJsonToIntList(JsonUtility::ToObjectFromJS(choice), skipSteps_);
    choiceGrid->Owner()->SetActive(false);
    BindClick(nextBtn, Bind<&GuideViewChoiceQuestion::OnNext>(this));
}

void GuideViewChoiceQuestion::OnNext() {
    if (skipSteps_.empty()) return GuideView::Instance()->OnClickStep(nullptr);
    // Taps in the first second are ignored, so that the answers don't open by accident.
    if (Time::Real() - begin_ < 1) return;
    // Without the button OnNext can't be tapped again, which would add all answers a second time.
    nextBtn->SetActive(false);
    choiceGrid->Owner()->SetActive(true);
    for (std::size_t i = 0; i < skipSteps_.size(); ++i) AddAnswer(i);
    choiceGrid->Reposition();
}

void GuideViewChoiceQuestion::AddAnswer(std::size_t place) {
    SceneObject* answer = choiceItem->Copy(choiceGrid->Owner());
    answer->SetName("answer_" + std::to_string(place));
    answer->SetActive(true);
    // Places count from 0, so the second answer of the step with id 7 has the text key
    // "question_7_1".
    answer->GetBelow<Label>()->SetText(
        LanguageTool::GetText(FormatText("question_{0}_{1}", mGuideData->Id(), int(place))));
    // The handler holds its own copy of the step's number. The target is set before the click is
    // passed on, so that it is known when the step ends.
    BindClick(answer, Bind(this, [step = skipSteps_[place]] {
                  BaseGuideDataManager::Instance().SetSkipToStep(step);
                  GuideView::Instance()->OnClickStep(nullptr);
              }));
}

}  // namespace lordward
