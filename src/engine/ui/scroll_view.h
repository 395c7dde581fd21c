// Moves its content under the window of the panel on the same object: the object goes one way, the panel's
// clip offset the other. A drag on anything inside scrolls the view, unless the touched object takes the drag
// for itself.
#pragma once

#include "engine/core/signal.h"
#include "engine/graphics/rect.h"
#include "engine/ui/touch.h"

namespace lordward {

class Panel;

enum class Movement { Horizontal, Vertical, Free };
inline constexpr std::string_view movementNames[] = {"horizontal", "vertical", "free"};
constexpr std::span<const std::string_view> NamesOf(Movement) { return movementNames; }

class ScrollView : public Component {
  public:
    // The view that an object's drags move: the one that its DragScrollView names, or the nearest above.
    static ScrollView* Of(const SceneObject* object);

    Movement movement = Movement::Vertical;
    bool MovesHorizontally() const { return movement != Movement::Vertical; }
    bool MovesVertically() const { return movement != Movement::Horizontal; }

    // The content can't be dragged past its ends: it springs back. If it fits, it stays where it is.
    bool restrictWithinPanel = true;
    // How far the content runs on after a drag; 0 stops it at once.
    float momentum = 1;
    // For views with pages: the wheel calls this function to show the next page (1) or the last one (-1)
    // instead of scrolling.
    Callback<void(int)> turnPage;

    Signal<ScrollView*> onDragStarted;
    Signal<ScrollView*> onDragFinished;
    // Called in every frame in which the content runs on after a drag.
    Signal<ScrollView*> onMomentumMove;
    Signal<ScrollView*> onStopped;

    Panel* GetPanel() const;
    // The area that the active widgets inside cover, in the view's own space.
    Rect Bounds() const;
    // Call this when the content has changed: it is measured again. If it has become too short for where the
    // window stands, it comes back into sight.
    void InvalidateBounds() { boundsAreStale_ = hasChanged_ = true; }
    // A way without the axes on which the view doesn't move.
    Vector2 OnAxes(Vector2 way) const;
    // Whether the content is larger than the window.
    bool CanScroll() const;

    // Scrolls to the start: the left end, or the top.
    void ResetPosition();
    bool IsAtStart() const;
    // Where the window stands on its way from the start (0) to the end (1), on each axis.
    Vector2 DragAmount() const;
    void SetDragAmount(float x, float y);
    void MoveBy(Vector2 way);
    void RestrictWithinBounds(bool instantly);

    // Springs to a local position. A higher strength is faster; 8 takes about half a second.
    void SpringTo(Vector2 position, float strength = 8, Callback<void()> onArrived = nullptr);
    void StopMoving();
    bool IsDragging() const { return dragging_; }

    // What the pointer does with the view; other objects may hand their drags on to these functions.
    void StartDrag();
    void Drag(Vector2 delta);
    void FinishDrag();
    void Wheel(float notches);

    void OnFrame() override;
    void OnLateFrame() override;
    void OnHide() override;

    FIELDS(Component, movement, restrictWithinPanel, momentum)

  private:
    // How far the content would have to move to fill the window.
    Vector2 Excess() const;
    void StayInSight();
    void MeasureSpeed(float seconds);
    void RunOn(float seconds);
    void RunSpring(float seconds);

    mutable Rect bounds_;
    mutable bool boundsAreStale_ = true;
    bool hasChanged_ = false;
    bool dragging_ = false;
    bool springing_ = false;
    Vector2 speed_{0, 0};    // units a second
    Vector2 dragged_{0, 0};  // way of the pointer since the last frame
    Vector2 springEnd_{0, 0};
    float springStrength_ = 8;
    Callback<void()> onArrived_;
};

// Hands the drags of its object on to a scroll view that it doesn't lie in.
class DragScrollView : public Component {
  public:
    // None stands for the nearest view above.
    OptionalRef<ScrollView> scrollView;
    FIELDS(Component, scrollView)
};

}  // namespace lordward
