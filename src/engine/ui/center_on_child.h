// Lets a scroll view come to rest with one of the children of this object in the middle of the window.
#pragma once

#include "engine/core/signal.h"
#include "engine/ui/touch.h"

namespace lordward {

class ScrollView;

class CenterOnChild : public Component {
  public:
    // A drag at least this long goes to the next page; 0: always to the child that is nearest.
    float nextPageThreshold = 0;

    // The child that is centred has changed.
    Signal<SceneObject*> onCenter;
    // The view has come to rest with the child in its middle.
    Signal<> onFinished;

    SceneObject* Centered() const { return centered_.Get(); }
    ScrollView* View() const;

    // Moves the view to the child that is nearest to its middle.
    virtual void Recenter();
    virtual void CenterOn(SceneObject* child);
    virtual void OnDragFinished() { Recenter(); }

    void OnStart() override;

    FIELDS(Component, nextPageThreshold)

  protected:
    bool FindView();

  private:
    SceneObject* Nearest() const;
    void Turn(int pages);
    void OnArrived() { onFinished(); }

    Ref<ScrollView> view_;
    Ref<SceneObject> centered_;
};

}  // namespace lordward
