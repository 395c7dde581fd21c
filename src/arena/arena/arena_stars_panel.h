/*
 * Declares the panel whose ShowData fills in the task and whose SetShareBtnStatus and Tick keep
 * the share controls in step with the pause between offers.
 */
#pragma once

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The star task of the day: its target, its reward, and the player who shares it.
class ArenaStarsPanel : public UIComponent {
  public:
    static constexpr const char* PATH = "ArenaStarsPanel";

    Ref<Sprite> campIcon;
    Ref<Label> campLab, starLab, taskLab, effectLab, countTypeLab, countLab, shareNote, waitLab;
    Ref<Slider> bar;
    Ref<Grid> rewardGrid;
    // Of shareBtn, shareGrey, shareDone, waitBtn and askedObj, SetShareBtnStatus shows one at a
    // time.
    Ref<SceneObject> closeBtn, shareBtn, shareGrey, shareDone, waitBtn, askedObj, takeBtn, takeGrey, takeDone;
    Ref<Label> shareLab;
    FIELDS(UIComponent, campIcon, campLab, starLab, taskLab, effectLab, countTypeLab, countLab, shareNote,
           waitLab, bar, rewardGrid, closeBtn, shareBtn, shareGrey, shareDone, waitBtn, askedObj, takeBtn,
           takeGrey, takeDone, shareLab)

    void OnCreate() override;
    void ShowData() override;

  private:
    void SetShareBtnStatus();
    void Tick();
    void OnShare();
};

}  // namespace lordward
