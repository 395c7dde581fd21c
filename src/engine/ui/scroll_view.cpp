#include "engine/ui/scroll_view.h"

#include <cmath>

#include "engine/core/time.h"
#include "engine/ui/interface.h"
#include "engine/ui/panel.h"

namespace lordward {
namespace {

constexpr float friction = 4;        // how quickly the view slows down, per second
constexpr float pullBack = 15;       // how quickly the view comes back from beyond its ends, per second
constexpr float slowest = 10;        // units a second that still count as moving
constexpr float wheelSpeed = 900;    // units a second for each notch
constexpr float nearlyThere = 300;   // units that are left of the way to a page
constexpr float outsideDrag = 0.4f;  // part of a drag that counts beyond the ends

float PartOfWay(float strength, float seconds) { return 1 - std::exp(-strength * seconds); }

// How far the window has left the content on one axis: both are given by their start and end.
float ExcessOf(float start, float end, float windowStart, float windowEnd) {
    float way = windowStart - start;
    if (end - start <= windowEnd - windowStart) return way;
    if (way < 0) return way;
    return end < windowEnd ? windowEnd - end : 0;
}

}  // namespace

REGISTER_COMPONENT(ScrollView);
REGISTER_COMPONENT(DragScrollView);

ScrollView* ScrollView::Of(const SceneObject* object) {
    if (!object) return nullptr;
    const auto* drag = object->Get<DragScrollView>();
    return drag && drag->scrollView ? drag->scrollView.Get() : object->GetAbove<ScrollView>();
}

Panel* ScrollView::GetPanel() const { return Owner()->Get<Panel>(); }

Rect ScrollView::Bounds() const {
    if (boundsAreStale_) {
        bounds_ = Interface::Bounds(Owner());
        boundsAreStale_ = false;
    }
    return bounds_;
}

Vector2 ScrollView::OnAxes(Vector2 way) const {
    return {MovesHorizontally() ? way.x : 0, MovesVertically() ? way.y : 0};
}

bool ScrollView::CanScroll() const {
    Vector2 more = OnAxes(Bounds().Size() - GetPanel()->Window().Size());
    return more.x > 0.5f || more.y > 0.5f;
}

// On the vertical axis, downwards counts as forwards.
Vector2 ScrollView::Excess() const {
    Rect content = Bounds(), window = GetPanel()->Window();
    if (content.IsEmpty()) return {0, 0};
    return OnAxes({ExcessOf(content.min.x, content.max.x, window.min.x, window.max.x),
                   -ExcessOf(-content.max.y, -content.min.y, -window.max.y, -window.min.y)});
}

void ScrollView::ResetPosition() {
    InvalidateBounds();
    SetDragAmount(0, 0);
}

bool ScrollView::IsAtStart() const {
    Rect content = Bounds(), window = GetPanel()->Window();
    Vector2 way = OnAxes({window.min.x - content.min.x, content.max.y - window.max.y});
    return way.x < 0.5f && way.y < 0.5f;
}

Vector2 ScrollView::DragAmount() const {
    Rect content = Bounds(), window = GetPanel()->Window();
    Vector2 more = glm::max(content.Size() - window.Size(), Vector2(0.001f));
    return glm::clamp(Vector2(window.min.x - content.min.x, content.max.y - window.max.y) / more, 0.0f, 1.0f);
}

void ScrollView::SetDragAmount(float x, float y) {
    StopMoving();
    Rect content = Bounds(), window = GetPanel()->Window();
    if (content.IsEmpty()) return;
    Vector2 more = glm::max(content.Size() - window.Size(), Vector2(0));
    MoveBy(OnAxes({window.min.x - x * more.x - content.min.x, window.max.y + y * more.y - content.max.y}));
}

void ScrollView::MoveBy(Vector2 way) {
    if (way == Vector2(0, 0)) return;
    Owner()->SetLocalPosition(Owner()->LocalPosition() + Vector3(way, 0));
    Panel* panel = GetPanel();
    panel->SetClipOffset(panel->ClipOffset() - way);
}

void ScrollView::RestrictWithinBounds(bool instantly) {
    boundsAreStale_ = true;
    Vector2 excess = Excess();
    if (excess == Vector2(0, 0)) return;
    if (instantly) {
        MoveBy(excess);
    } else {
        SpringTo(Vector2(Owner()->LocalPosition()) + excess, pullBack);
    }
}

void ScrollView::SpringTo(Vector2 position, float strength, Callback<void()> onArrived) {
    speed_ = {0, 0};
    springing_ = true;
    springEnd_ = position;
    springStrength_ = strength;
    onArrived_ = std::move(onArrived);
}

void ScrollView::StopMoving() {
    speed_ = {0, 0};
    springing_ = false;
}

void ScrollView::StartDrag() {
    StopMoving();
    boundsAreStale_ = true;
    dragging_ = !restrictWithinPanel || CanScroll();
    dragged_ = {0, 0};
    if (dragging_) onDragStarted(this);
}

void ScrollView::Drag(Vector2 delta) {
    if (!dragging_) return;
    Vector2 way = OnAxes(delta);
    if (restrictWithinPanel && Excess() != Vector2(0, 0)) way *= outsideDrag;
    dragged_ += way;
    MoveBy(way);
}

void ScrollView::FinishDrag() {
    if (!dragging_) return;
    dragging_ = false;
    speed_ *= momentum;
    // A view that is let go beyond an end without any speed comes back all the same.
    if (speed_ == Vector2(0, 0) && restrictWithinPanel) RestrictWithinBounds(false);
    onDragFinished(this);
}

void ScrollView::Wheel(float notches) {
    if (turnPage) {
        // The wheel turns one page at a time, however quickly it moves.
        const Vector2 left = springing_ ? springEnd_ - Vector2(Owner()->LocalPosition()) : Vector2(0);
        if (glm::length(left) < nearlyThere) turnPage(notches < 0 ? 1 : -1);
        return;
    }
    boundsAreStale_ = true;
    if (restrictWithinPanel && !CanScroll()) return;
    springing_ = false;
    speed_ += MovesVertically() ? Vector2(0, -notches * wheelSpeed) : Vector2(notches * wheelSpeed, 0);
}

void ScrollView::OnFrame() {
    float seconds = Time::UnscaledDelta();
    if (seconds <= 0) return;
    if (dragging_) {
        MeasureSpeed(seconds);
    } else if (springing_) {
        RunSpring(seconds);
    } else {
        RunOn(seconds);
    }
}

// Panels show new data in this step, before the lists in them: a shorter list is never drawn out of sight.
void ScrollView::OnLateFrame() {
    if (hasChanged_ && !dragging_ && !springing_ && speed_ == Vector2(0, 0)) StayInSight();
}

void ScrollView::MeasureSpeed(float seconds) {
    speed_ = glm::mix(speed_, dragged_ / seconds, 0.4f);
    dragged_ = {0, 0};
}

void ScrollView::RunSpring(float seconds) {
    Vector2 left = springEnd_ - Vector2(Owner()->LocalPosition());
    if (glm::length(left) > 0.5f) {
        MoveBy(left * PartOfWay(springStrength_, seconds));
        return;
    }
    MoveBy(left);
    springing_ = false;
    std::exchange(onArrived_, nullptr)();
    onStopped(this);
}

// Content that hides something before the window has no room left free behind it.
void ScrollView::StayInSight() {
    constexpr float bounce = 16;  // a cell that is pressed gives way
    hasChanged_ = false;
    // A list that nobody has scrolled is where its template has put it.
    const bool isMoved = GetPanel()->ClipOffset() != Vector2(0, 0);
    if (!isMoved || !restrictWithinPanel || turnPage) return;
    // These bounds aren't kept: cells may still be popping up.
    const Rect content = Interface::Bounds(Owner()), window = GetPanel()->Window();
    const auto isPast = [](float hidden, float free) { return hidden > 0.5f && free > bounce; };
    if ((MovesHorizontally() && isPast(window.min.x - content.min.x, window.max.x - content.max.x)) ||
        (MovesVertically() && isPast(content.max.y - window.max.y, content.min.y - window.min.y))) {
        RestrictWithinBounds(true);
    }
}

void ScrollView::RunOn(float seconds) {
    if (speed_ == Vector2(0, 0)) return;
    MoveBy(speed_ * seconds);
    speed_ *= 1 - PartOfWay(friction, seconds);
    onMomentumMove(this);
    Vector2 excess = restrictWithinPanel ? Excess() : Vector2(0, 0);
    if (excess != Vector2(0, 0)) {
        speed_ *= 1 - PartOfWay(pullBack, seconds);
        MoveBy(excess * PartOfWay(pullBack, seconds));
    }
    if (glm::length(speed_) > slowest || glm::length(excess) > 0.5f) return;
    speed_ = {0, 0};
    MoveBy(excess);
    onStopped(this);
}

void ScrollView::OnHide() {
    StopMoving();
    dragging_ = false;
}

}  // namespace lordward
