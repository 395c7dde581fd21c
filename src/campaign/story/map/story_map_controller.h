// The map of the campaign: the chapters of one difficulty, page by page.
#pragma once

#include <vector>

#include "campaign/story/map/story_page_ctrl.h"
#include "campaign/story/rewards/story_target_reward_ctrl.h"
#include "engine/ui/widgets.h"
#include "ui/panels/ui_root_component.h"

namespace lordward {

class StoryMapController : public UIRootComponent {
  public:
    static constexpr const char* PATH = "StoryMapPanel";

    // For each difficulty: its tab, and the pictures of a chosen, an open and a locked tab.
    std::vector<Ref<SceneObject>> levelBtn, btnActive, btnUnactive, btnlock;
    Ref<Label> progressLab;
    Ref<SceneObject> chaosStoryBtn;
    Ref<StoryPageCtrl> pageCtrl;
    Ref<StoryTargetRewardCtrl> targetReward;
    FIELDS(UIRootComponent, levelBtn, btnActive, btnUnactive, btnlock, progressLab, chaosStoryBtn, pageCtrl,
           targetReward)

    static StoryMapController* Create(int level);
    // `functionValue` holds the difficulty, and may go on with chapter number, chapter and wave: then that
    // chapter's waves open, too.
    static StoryMapController* Create(const std::vector<int>& functionValue);

    void OpenChapter(int chapterId, int id, int waveId);

    void OnCreate() override;
    void OnResume() override;
    void ShowData() override;

  private:
    void Init(int level);
    void OnLevel(SceneObject* button);
    void OnChangeLevel(int level);
    void SetStoryChapterMap();
    void ShowTabs();
    void ShowProgress();
    void OnChaosStory();

    int tempLevel_ = 0;
};

}  // namespace lordward
