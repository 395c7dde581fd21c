// Hears how any object is touched. There is one listener for each object, so that binding again replaces:
//
//     BindClick(closeBtn, Bind<&HeroPanel::OnClose>(this));
//     TouchListener::Of(icon).onPress = Bind<&HeroIcon::OnPress>(this);
#pragma once

#include "engine/core/signal.h"
#include "engine/ui/touch.h"

namespace lordward {

class TouchListener : public Touchable {
  public:
    // The object's listener; made, with a collider over its widgets, when it has none.
    static TouchListener& Of(Target target);

    Signal<SceneObject*> onClick;
    Callback<void(SceneObject*, bool)> onPress;
    Callback<void(SceneObject*, bool)> onHover;
    Callback<void(SceneObject*)> onDragStart;
    Callback<void(SceneObject*, Vector2)> onDrag;
    Callback<void(SceneObject*)> onDragEnd;

    // After a click others are ignored for so many seconds.
    float pause = 0;

    void OnPress(bool down) override;
    void OnClick() override;
    void OnHover(bool over) override;
    bool OnDragStart() override;
    void OnDrag(Vector2 delta) override;
    void OnDragEnd() override;

    FIELDS(Touchable, pause)

  private:
    double quietUntil_ = 0;
};

void BindClick(Target target, Callback<void(SceneObject*)> callback, float pause = 0);
// Switches the colliders on and below an object: whether it can be touched.
void SetTouchable(Target target, bool on);
// Gives an object a collider that covers what it shows, however that changes.
BoxCollider& FitCollider(Target target);

}  // namespace lordward
