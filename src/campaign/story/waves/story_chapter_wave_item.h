#pragma once

#include "config/row_ref.h"
#include "engine/ui/widgets.h"

class StoryChapterWaveEntity;

namespace lordward {

// A battle in the list of a chapter's battles.
class StoryChapterWaveItem : public Component {
  public:
    Ref<Sprite> bg, bossIcon;
    Ref<Label> waveTitle, nameLab;
    std::vector<Ref<Sprite>> stars;
    Ref<SceneObject> bossLabObj, starObj, lockObj;
    Ref<SceneObject> chapterRewardObj, chapterReward;  // the reward for all stars of the chapter
    Ref<Label> chapterRewardName;
    FIELDS(Component, bg, bossIcon, waveTitle, nameLab, stars, bossLabObj, starObj, lockObj, chapterRewardObj,
           chapterReward, chapterRewardName)

    void Init(const StoryChapterWaveEntity& config);
    void Refresh();
    void SetSelect(bool isSelect);
    bool IsLock() const;
    const StoryChapterWaveEntity& GetConfig() const { return *config_; }
    // How far below this row the next battle's stands.
    float Height() const { return chapterRewardObj->IsActiveSelf() ? 160 : 100; }

  private:
    void ShowChapterReward();
    void SetItemStatus();

    RowRef<StoryChapterWaveEntity> config_;
    bool isBoss_ = false;
    bool isSelect_ = false;
};

}  // namespace lordward
