#pragma once

#include "config/row_ref.h"
#include "engine/ui/widgets.h"

class StoryChapterEntity;

namespace lordward {

// A chapter on the story map. A tap opens its waves.
class StoryMapChooseItem : public Component {
  public:
    Ref<SceneObject> item, starObj, lockObj;
    Ref<Sprite> icon;
    Ref<Label> nameLab, starCount;
    // A hero who waits beside two early chapters, and the hero's words.
    Ref<SceneObject> dialogObj, modelPos, guideBtn;
    Ref<Label> dialogLab;
    FIELDS(Component, item, starObj, lockObj, icon, nameLab, starCount, dialogObj, modelPos, guideBtn,
           dialogLab)

    void Init(const StoryChapterEntity& row);
    // Whether the player's next battle is in this chapter.
    bool IsCurrent() const;

  private:
    bool IsLocked() const;
    void OnClick();
    // The model of the hero who waits here now; 0 for none.
    int GuideHero() const;
    void ShowGuideHero();
    void OnGuideHero();

    RowRef<StoryChapterEntity> config_;
};

}  // namespace lordward
