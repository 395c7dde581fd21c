#pragma once

#include "engine/ui/drag_item.h"
#include "engine/ui/widgets.h"

namespace lordward {

class LineUpPit;

// Somebody who fights, below a parent. Where this client lacks his model, a lord stands there in his place,
// so that nobody takes it for an empty one.
SceneObject* ShowFighter(int modelId, SceneObject* parent);

// A hero who can be pulled to a place of the line-up, from the list or from another place.
class LineUpHero : public DragItem {
  public:
    static constexpr int nowhere = -1;
    static constexpr int list = -2;  // the list of those who aren't in the line-up

    // In the list: his face, and where he stands in place of it while he is held.
    OptionalRef<SceneObject> face, figurePos;
    FIELDS(DragItem, face, figurePos)

    int heroId = 0;
    int place = nowhere;  // where he stands
    Callback<void(const LineUpHero&, int target)> onDrop;

    void OnPress(bool down) override;
    void OnHide() override;

  protected:
    void OnDragDropStart() override;
    void OnDragDropMove() override;
    void OnDragDropRelease(SceneObject* surface) override;

  private:
    void AimAt(LineUpPit* pit);
    void ShowFigure(bool on);

    Ref<LineUpPit> aim_;
    Ref<SceneObject> figure_;
    Vector3 start_;
};

// A place of the line-up with whoever stands there.
class LineUpPit : public Component {
  public:
    Ref<LineUpHero> hero;
    Ref<SceneObject> modelPos;
    Ref<Label> levelLab;
    OptionalRef<SceneObject> glow;   // while a hero hovers over it
    OptionalRef<SceneObject> empty;  // while nobody stands there; it grows and settles
    FIELDS(Component, hero, modelPos, levelLab, glow, empty)

    int IndexId = 0;
    bool isOpen = true;
    void SetIcon(int heroId);

  private:
    void ShowEmpty(bool on);

    Ref<SceneObject> model_;
};

}  // namespace lordward
