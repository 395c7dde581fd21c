#pragma once

#include "engine/ui/widgets.h"

class StoryChapterWaveEntity;

namespace lordward {

// A battle in the list of a chapter's.
class StoryChapterWaveItem : public Component {
  public:
    Ref<Sprite> bg, bossIcon;
    Ref<Label> waveTitle, nameLab;
    std::vector<Ref<Sprite>> stars;
    Ref<SceneObject> bossLabObj, starObj, lockObj;
    FIELDS(Component, bg, bossIcon, waveTitle, nameLab, stars, bossLabObj, starObj, lockObj)

    void Init(const StoryChapterWaveEntity& config);
    void Refresh();
    void SetSelect(bool isSelect);
    bool IsLock() const;
    const StoryChapterWaveEntity& GetConfig() const { return *config_; }

  private:
    void SetItemStatus();

    const StoryChapterWaveEntity* config_ = nullptr;
    bool isBoss_ = false;
    bool isSelect_ = false;
};

}  // namespace lordward
