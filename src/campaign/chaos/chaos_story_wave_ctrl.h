#pragma once

#include <vector>

#include "campaign/story/waves/story_cost_button.h"
#include "config/row_ref.h"
#include "engine/ui/widgets.h"

class ChaoticRealmEntity;
class ChaoticRealmWaveEntity;

namespace lordward {

class JsonValue;

// A battle on the map of a chaos chapter.
class ChaosStoryWaveItem : public Component {
  public:
    Ref<Sprite> icon;
    Ref<Label> numberLab;
    Ref<SceneObject> starObj;
    std::vector<Ref<Sprite>> stars;
    FIELDS(Component, icon, numberLab, starObj, stars)

    void Init(const ChaoticRealmWaveEntity& wave);
    void OnSetSelect(bool isChosen);
    // Whether the wave is passed, or the next one.
    bool IsOpen() const;
    const ChaoticRealmWaveEntity& Wave() const { return *wave_; }

  private:
    RowRef<ChaoticRealmWaveEntity> wave_;
};

// The battles of a chaos chapter: the player fights or sweeps them, and sees their rewards.
class ChaosStoryWaveCtrl : public Component {
  public:
    Ref<Sprite> mapIcon;
    std::vector<Ref<ChaosStoryWaveItem>> waveItems;
    Ref<Grid> rewardGrid;
    Ref<StoryCostButton> sweepBtn, fightBtn;
    Ref<Label> fightCountVal;
    Ref<SceneObject> addFightCountBtn, normalBox, openBox;
    FIELDS(Component, mapIcon, waveItems, rewardGrid, sweepBtn, fightBtn, fightCountVal, addFightCountBtn,
           normalBox, openBox)

    void ShowChapter(const ChaoticRealmEntity& chapter);
    // Shows the same waves anew.
    void Refresh();

    void OnCreate() override;

  private:
    void OnWave(SceneObject* item);
    void FollowPlayer();
    void SelectWave(const ChaoticRealmWaveEntity& wave);
    void ShowRewards();
    void ShowButtons();

    bool CanEnter() const;
    void OnFight();
    void OnSweep();
    void OnSweepOver(const JsonValue& reply);
    void OnBox();
    void OnBuy();
    void Buy();
    // Sends a request for the chosen wave, with the waiting mask.
    void Send(int code, const JsonValue& more, void (ChaosStoryWaveCtrl::*done)(const JsonValue&));
    void OnAnswered(const JsonValue&) {}

    RowRef<ChaoticRealmWaveEntity> curWave_;
    RowRef<ChaoticRealmWaveEntity> fought_, furthest_;  // as they were when the list was last shown
};

}  // namespace lordward
