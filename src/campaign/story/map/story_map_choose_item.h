#pragma once

#include "engine/ui/widgets.h"

class StoryChapterEntity;

namespace lordward {

// A chapter on the story map. A tap opens its waves.
class StoryMapChooseItem : public Component {
  public:
    Ref<SceneObject> item, starObj, lockObj;
    Ref<Sprite> icon;
    Ref<Label> nameLab, starCount;
    FIELDS(Component, item, starObj, lockObj, icon, nameLab, starCount)

    void Init(const StoryChapterEntity& row);
    // Whether the player's next battle is here.
    bool IsCurrent() const;

  private:
    bool IsLocked() const;
    void OnClick();

    const StoryChapterEntity* config_ = nullptr;
};

}  // namespace lordward
