#pragma once

#include "engine/ui/drag_item.h"
#include "engine/ui/widgets.h"

namespace lordward {

class LineUpPit;

// Makes a fighter's figure below a parent. If this client lacks the model, a lord stands there, so that the
// place doesn't seem empty.
SceneObject* ShowFighter(int modelId, SceneObject* parent);

// A hero who can be pulled to a place of the line-up, from the list or from another place.
class LineUpHero : public DragItem {
  public:
    static constexpr int nowhere = -1;
    static constexpr int list = -2;  // the list of the heroes who aren't in the line-up

    // In the list, the hero's face, and the place of the figure that is shown instead while the hero is held.
    OptionalRef<SceneObject> face, figurePos;
    FIELDS(DragItem, face, figurePos)

    int heroId = 0;
    int place = nowhere;  // where the hero stands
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

// A place of the line-up with its hero, if there is one.
class LineUpPit : public Component {
  public:
    Ref<LineUpHero> hero;
    Ref<SceneObject> modelPos;
    Ref<Label> levelLab;
    OptionalRef<SceneObject> glow;   // while a hero hovers over it
    OptionalRef<SceneObject> empty;  // shown while the place is empty; it grows and settles
    FIELDS(Component, hero, modelPos, levelLab, glow, empty)

    int IndexId = 0;
    bool isOpen = true;
    void SetIcon(int heroId);

  private:
    void ShowEmpty(bool on);

    Ref<SceneObject> model_;
};

}  // namespace lordward
