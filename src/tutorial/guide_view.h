// The overlay of the tutorial: shows one step at a time over the running game, and hears when the player has
// done what it asks.
//
// It lies under the interface's anchor, which changes with the scenes; BaseGuideDataManager makes it anew
// when it is gone. Nothing that it waits for holds the player: what doesn't come in time is logged, and the
// screen is his again.
#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "guide_step_entity.pb.h"
#include "tutorial/guide_mask.h"

namespace lordward {

class GuideViewModel;

class GuideView : public Component {
  public:
    Ref<SceneObject> mUiCollider;      // takes all touches
    Ref<SceneObject> mBottomDialogBg;  // behind who speaks
    Ref<GuideMask> mCommonMask;
    Ref<SceneObject> mFinishGuideBtn;  // ends the tutorial for whoever tests the game
    Ref<Button> autoGuide;             // clicked by steps: what it does stands in its data
    FIELDS(Component, mUiCollider, mBottomDialogBg, mCommonMask, mFinishGuideBtn, autoGuide)

    static GuideView* Instance() { return instance_.Get(); }

    void StartGuide(const GuideStepEntity& step);
    // The player has done it. With a target that is clicked first, in his place.
    void OnClickStep(SceneObject* target);
    // Ends the step. One that finishes its task is reported.
    void OnPostClickStep();
    // The player doesn't want the hint, whatever steps it still has.
    void EndHint();
    void SendGuideStep();
    // A step that can't be shown ends with a line in the log, and the player goes on.
    void GiveUp(const std::string& why);

    // What ends with the step.
    void AddToRemovedList(SceneObject* object) { mRemovedListObj_.emplace_back(object); }
    void DeleteObj();
    // Nothing of any step is left.
    void Clean();
    void CompleteGuide();
    void FreeScreen();

    // What the steps' tags ask for (guide_verbs.cpp).
    void OpenNewHero();

    void OnCreate() override;

  private:
    Routine StartGuideImpl(const GuideStepEntity* step);
    Routine WaitInit(const GuideStepEntity* step);
    Routine WaitForObject(const GuideStepEntity* step);
    void Dispatch(const GuideStepEntity& step);
    GuideViewModel* MakeView(const GuideStepEntity& step);
    static void SetSpeed(const GuideStepEntity& step);
    static bool IsCurrent(const GuideStepEntity* step);
    static bool HasNext(const GuideStepEntity& step);
    void LetGo();
    void OnFinishButton();

    // guide_verbs.cpp
    Routine FightStory(int waveId);

    static inline Ref<GuideView> instance_;

    Ref<GuideViewModel> mGuideViewModel_;
    std::vector<Ref<SceneObject>> mRemovedListObj_;
    bool isWaitingNet_ = false;
    int finishClicks_ = 0;
    double lastFinishClick_ = 0;
};

}  // namespace lordward
