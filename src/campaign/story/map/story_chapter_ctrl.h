// One page of the story map: a picture with its chapters, and the lord at the player's next battle.
#pragma once

#include <vector>

#include "engine/ui/widgets.h"

namespace lordward {

class StoryMapChooseItem;

// The lord on the map.
class StoryItemEffect : public Component {
  public:
    Ref<SceneObject> modelPos;
    Ref<Sprite> openEffect;
    FIELDS(Component, modelPos, openEffect)

    void SetPosition(Vector3 position);
    // The lord appears at the place that the player has just reached.
    void ShowOpenEffect();
    void Hide() { Owner()->SetActive(false); }

  private:
    Routine Appear();
};

class StoryChapterCtrl : public Component {
  public:
    Ref<Sprite> bg, bgLine;
    Ref<SceneObject> itemPre, parent;
    Ref<StoryItemEffect> effect;
    FIELDS(Component, bg, bgLine, itemPre, parent, effect)

    void SetStoryChapterMap(int chapterId);
    void OnLateFrame() override;

  private:
    std::vector<Ref<StoryMapChooseItem>> items_;
};

}  // namespace lordward
