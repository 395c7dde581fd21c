/*
 * A list of camps, in which StoryCampLimitCtrl owns the pool of cells and CampItemCtrl fills a
 * single one.
 */
#pragma once

#include <memory>

#include "engine/ui/widgets.h"

class StoryChapterEntity;

namespace lordward {

class ObjectPool;

// The camps whose heroes may not fight in a chapter.
class StoryCampLimitCtrl : public Component {
  public:
    Ref<SceneObject> campPreObj;
    Ref<Grid> campGrid;
    FIELDS(Component, campPreObj, campGrid)

    StoryCampLimitCtrl();
    ~StoryCampLimitCtrl() override;
    void Init(const StoryChapterEntity& chapter);

  private:
    // Empty until the first Init. ObjectPool is only declared here, so the destructor must be
    // defined where its full type is known.
    std::unique_ptr<ObjectPool> campPool_;
};

class CampItemCtrl : public Component {
  public:
    Ref<Sprite> campIcon;
    Ref<Label> campName;
    FIELDS(Component, campIcon, campName)

    void Init(int campId);
};

}  // namespace lordward
