#pragma once

#include "engine/ui/drag_item.h"
#include "engine/ui/widgets.h"

namespace lordward {

// A hero who can be pulled to a place of the line-up, from the list or from another place.
class LineUpHero : public DragItem {
  public:
    static constexpr int nowhere = -1;

    int heroId = 0;
    int place = nowhere;  // where he stands
    Callback<void(const LineUpHero&, int target)> onDrop;

  protected:
    void OnDragDropRelease(SceneObject* surface) override;
};

// A place of the line-up with whoever stands there.
class LineUpPit : public Component {
  public:
    Ref<LineUpHero> hero;
    Ref<SceneObject> modelPos;
    Ref<Label> levelLab;
    FIELDS(Component, hero, modelPos, levelLab)

    int IndexId = 0;
    void SetIcon(int heroId);

  private:
    Ref<SceneObject> model_;
};

}  // namespace lordward
