// The overlay of the tutorial: shows one step at a time over the running game, and notices when the player
// has done it.
//
// It lies under the interface's anchor, which changes with the scenes; BaseGuideDataManager makes a new one
// when it is gone. The player never gets stuck: if the thing that a step waits for doesn't come in time, that
// is logged, and the player can use the whole screen again.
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
    Ref<SceneObject> mBottomDialogBg;  // behind the speaker
    Ref<GuideMask> mCommonMask;
    Ref<SceneObject> mFinishGuideBtn;  // lets testers end the tutorial
    Ref<Button> autoGuide;             // clicked by steps, with an action in its data
    FIELDS(Component, mUiCollider, mBottomDialogBg, mCommonMask, mFinishGuideBtn, autoGuide)

    static GuideView* Instance() { return instance_.Get(); }

    void StartGuide(const GuideStepEntity& step);
    // Called when the player has done what the step asks. A given target is clicked first, in the player's
    // place.
    void OnClickStep(SceneObject* target);
    // Ends the step. If its task is finished with it, the server is told.
    void OnPostClickStep();
    // Ends a hint that the player doesn't want, with all its further steps.
    void EndHint();
    void SendGuideStep();
    // Ends a step that can't be shown, with a line in the log; the player goes on.
    void GiveUp(const std::string& why);

    // Adds an object that ends with the step.
    void AddToRemovedList(SceneObject* object) { mRemovedListObj_.emplace_back(object); }
    void DeleteObj();
    // Removes everything that steps have shown.
    void Clean();
    void CompleteGuide();
    void FreeScreen();

    // Actions that the steps' tags ask for (guide_verbs.cpp).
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
