/*
 * Declares the panel of one elite wave, which is opened through Create and keeps the same row
 * until it closes.
 */
#pragma once

#include "campaign/story/waves/story_cost_button.h"
#include "config/row_ref.h"
#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

class StoryChapterWaveEntity;

namespace lordward {

// An elite battle: its enemy, and the choice of how many sweeps.
class ElitesStoryCtrl : public UIComponent {
  public:
    // Used both to create the panel and to find one that is already open.
    static constexpr const char* PATH = "ElitesStoryPanel";

    Ref<Label> title, desc, fightsLab;
    Ref<Sprite> bossIcon;
    // One sprite for each star, filled from the first.
    std::vector<Ref<Sprite>> stars;
    Ref<Grid> rewardGrid;
    Ref<StoryCostButton> sweepBtn, fightBtn;
    Ref<SceneObject> closeBtn;
    FIELDS(UIComponent, title, desc, fightsLab, bossIcon, stars, rewardGrid, sweepBtn, fightBtn, closeBtn)

    static ElitesStoryCtrl* Create(const StoryChapterWaveEntity& wave);
    // Compares addresses, so it needs the same row object; a copy with equal values doesn't match.
    bool IsAbout(const StoryChapterWaveEntity& wave) const { return config_ == &wave; }

    void OnCreate() override;
    void ShowData() override;

  private:
    void Init(const StoryChapterWaveEntity& wave);
    void OnSweep();
    void Sweep(int count);
    void OnFight();

    // Set by Init right after creation; the click handlers use it without a test.
    RowRef<StoryChapterWaveEntity> config_;
};

}  // namespace lordward
