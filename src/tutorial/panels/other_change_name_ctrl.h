#pragma once

#include <map>
#include <vector>

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// A new player chooses a name: his answers to some questions decide its first part, and he types the rest.
class OtherChangeNameCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "GuideChangeNamePanel";

    Ref<SceneObject> namePanel, sureBtn, randomBtn, preBtn, nextBtn, chooseItem, closeBtn;
    Ref<Input> input;
    Ref<Label> titleLab, nameLab, preLab, questionLab, sureLab, preBtnLab, nextBtnLab;
    Ref<Grid> grid;
    FIELDS(UIComponent, namePanel, sureBtn, randomBtn, preBtn, nextBtn, chooseItem, closeBtn, input, titleLab,
           nameLab, preLab, questionLab, sureLab, preBtnLab, nextBtnLab, grid)

    static OtherChangeNameCtrl* Create() { return UIComponent::Create<OtherChangeNameCtrl>(PATH); }

    void OnCreate() override;

    // The places of the prefixes whose rows are nearest to the answers.
    static std::vector<std::size_t> Nearest(const std::vector<std::vector<int>>& rows,
                                            const std::map<int, int>& answers);

  private:
    void InitStep();
    void ShowAnswers(const std::vector<int>& values);
    void Choose(int value);
    void OnNext();
    void OnPre();
    void DoResult();
    int Room() const;
    void OnTyped();
    void OnRandom();
    void OnSure();
    void OnNamed();

    std::vector<Ref<SceneObject>> items_;
    int step_ = 0;
    std::map<int, int> stepValue_;  // the answer to each question
    std::string preName_;
};

}  // namespace lordward
