#pragma once

#include <string>
#include <vector>

#include "tutorial/steps/guide_speaker.h"
#include "tutorial/steps/guide_view_model.h"

namespace lordward {

// The data of a dialog.
struct DialogWrapper {
    ::DialogPos position = ::Center;
    std::string content;  // the key of its text
    bool isMask = false;  // belongs to a pointer, which takes the tap
};

// A speaker's text, shown letter by letter. A tap goes on.
class GuideViewDialog : public GuideViewModel {
  public:
    Ref<GuideSpeaker> leftDialog, rightDialog, centerDialog;
    Ref<GuideSpeaker> hintDialog;  // used beside a pointer that leaves the game free
    Ref<SceneObject> mBtn;
    Ref<Label> nextBtnLab, skipLab;
    Ref<SceneObject> skipBtn;
    FIELDS(GuideViewModel, leftDialog, rightDialog, centerDialog, hintDialog, mBtn, nextBtnLab, skipLab,
           skipBtn)

    static GuideViewDialog* Create(const DialogWrapper& wrapper);
    // The shown dialog; none before the start.
    SceneObject* GetDialog() const { return speaker_ ? speaker_->Owner() : nullptr; }

    void StartGuide(const GuideStepEntity& step) override;
    void OnFrame() override;

    // Cuts a text into its letters; a colour code is one piece.
    static std::vector<std::string> CutText(const std::string& text);

  private:
    void ShowSkip();
    void Speak() const;
    bool IsNewSpeaker() const;
    void Type();
    void ShowTyped();
    void OnTap();

    DialogWrapper wrapper_;
    Ref<GuideSpeaker> speaker_;
    std::vector<std::string> pieces_;
    std::size_t typed_ = 0;
    double begin_ = 0;
    float untyped_ = 0, interval_ = 0;
};

}  // namespace lordward
