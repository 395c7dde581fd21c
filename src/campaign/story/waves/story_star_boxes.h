#pragma once

#include <vector>

#include "config/row_ref.h"
#include "engine/ui/widgets.h"

class StoryChapterEntity;

namespace lordward {

class JsonValue;

// The stars of a chapter, and the boxes that they open; hidden where there are none.
class StoryStarBoxes : public Component {
  public:
    Ref<Label> startScheduleLab;
    Ref<Slider> starBar;
    std::vector<Ref<SceneObject>> box, box1;  // closed and opened
    std::vector<Ref<Label>> boxStar;
    FIELDS(Component, startScheduleLab, starBar, box, box1, boxStar)

    void Init(const StoryChapterEntity& chapter);
    void Refresh();

    void OnCreate() override;

  private:
    void SetRewardBoxStatus(int place);
    void OpenRewardBox(SceneObject* tapped);

    RowRef<StoryChapterEntity> chapter_;
};

}  // namespace lordward
