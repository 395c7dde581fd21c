// The chapters of the chaos story, and the battles of the chosen one.
#pragma once

#include <vector>

#include "campaign/chaos/chaos_story_wave_ctrl.h"
#include "config/row_ref.h"
#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

namespace lordward {

class ChaosStoryPanel : public UIComponent {
  public:
    static constexpr const char* PATH = "ChaosStoryPanel";

    // For each level: its tab, and the pictures of a chosen, an open and a locked tab.
    std::vector<Ref<SceneObject>> levelBtn, btnActive, btnUnactive, btnlock;
    Ref<SceneObject> closeBtn, helpBtn, preChaosItem;
    Ref<Grid> chaosGrid;
    Ref<Label> energyLab;
    Ref<ChaosStoryWaveCtrl> chaosStoryWaveCtrl;
    FIELDS(UIComponent, levelBtn, btnActive, btnUnactive, btnlock, closeBtn, helpBtn, preChaosItem, chaosGrid,
           energyLab, chaosStoryWaveCtrl)

    // Opens the panel; another open one closes.
    static void Open();

    void OnCreate() override;
    void ShowData() override;

  private:
    void ShowTabs();
    void OnLevel(SceneObject* tab);
    void SelectLevel(int level);
    void ScrollToChapter();
    void OnChapter(SceneObject* item);
    void SelectChapter(const ChaoticRealmEntity& chapter);
    void OnProgress();

    static inline Ref<ChaosStoryPanel> instance_;
    int level_ = 1;
    RowRef<ChaoticRealmEntity> chapter_;
};

// A chapter in the list.
class ChaosStoryChapterItem : public Component {
  public:
    Ref<Sprite> btnSpr;
    Ref<Label> chaosLab;
    Ref<SceneObject> lockObj;
    FIELDS(Component, btnSpr, chaosLab, lockObj)

    void Init(const ChaoticRealmEntity& chapter);
    void SetItemState(bool isChosen);
    const ChaoticRealmEntity& Chapter() const { return *chapter_; }

  private:
    RowRef<ChaoticRealmEntity> chapter_;
};

}  // namespace lordward
