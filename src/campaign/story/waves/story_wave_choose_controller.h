// The battles of a chapter: the player fights or sweeps them, and collects their stars.
#pragma once

#include <vector>

#include "campaign/story/waves/story_camp_limit_ctrl.h"
#include "campaign/story/waves/story_chapter_wave_item.h"
#include "campaign/story/waves/story_cost_button.h"
#include "campaign/story/waves/story_star_boxes.h"
#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

class StoryChapterWaveEntity;

namespace lordward {

class StoryWaveChooseController : public UIComponent {
  public:
    static constexpr const char* PATH = "StoryWaveChoosePanel";

    Ref<Label> title_1, title_2, levelLimit, chapterDesc, chanllgeTimeLab, firstFreeLab, getRewardBtnLab;
    Ref<SceneObject> getRewardBtn, closeBtn, chapterPre, chapterRows;
    Ref<StoryCostButton> battleBtn, sweepBtn, allSweepBtn;
    Ref<ScrollView> scrP;
    Ref<Grid> gropGrid;
    Ref<StoryCampLimitCtrl> campLimitCtrl;
    Ref<StoryStarBoxes> boxes;
    FIELDS(UIComponent, title_1, title_2, levelLimit, chapterDesc, chanllgeTimeLab, firstFreeLab,
           getRewardBtnLab, getRewardBtn, closeBtn, chapterPre, battleBtn, sweepBtn, allSweepBtn, scrP,
           chapterRows, gropGrid, campLimitCtrl, boxes)

    using Waves = std::vector<const StoryChapterWaveEntity*>;
    // Opens the waves of the current chapter, with one of them chosen; -1 for the furthest open one.
    static StoryWaveChooseController* Create(const Waves& waves, int waveId);

    // The player has come here to find a missing item: the next panel points at the wave that drops it.
    static inline bool createTip = false;

    void OnCreate() override;
    void OnResume() override;
    void OnDestroy() override;
    void ShowData() override;

  private:
    void Init(const Waves& waves, int waveId);
    void ShowWaves(const Waves& waves);
    void ShowChapter();
    void ShowTip();
    int FurthestOpenWave() const;
    void OnFought();
    void ChooseWave(int waveId);
    void ChapterClickBack(SceneObject* cell);
    void Select(StoryChapterWaveItem& cell);

    void RefreshWave();
    void SetChanllgeTime();
    void InitReward();
    void SetCostInfo();

    bool IsChanllgeLimit();
    void OnFight();
    void OnSweep();
    void OnAllSweep();
    void Sweep(int count);
    void OnGetChapterReward();

    const StoryChapterWaveEntity& Wave() const;
    int FightsLeft() const;
    bool CanSweep() const;

    static inline Ref<StoryWaveChooseController> lastPanel;
    std::vector<Ref<StoryChapterWaveItem>> chapterList_;
    Ref<StoryChapterWaveItem> selected_;
    const StoryChapterWaveEntity* next_ = nullptr;  // the player's next wave when the panel was last seen
};

}  // namespace lordward
