#include "engine/ui/touch.h"

#include <algorithm>
#include <array>

#include "engine/core/guard.h"
#include "engine/core/log.h"
#include "engine/stage/box_collider.h"
#include "engine/stage/camera.h"
#include "engine/stage/model.h"
#include "engine/stage/physics.h"
#include "engine/stage/screen.h"
#include "engine/stage/view.h"
#include "engine/ui/button.h"
#include "engine/ui/caption.h"
#include "engine/ui/input.h"
#include "engine/ui/interface.h"
#include "engine/ui/panel.h"
#include "engine/ui/pending_click.h"
#include "engine/ui/placement.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/sight.h"
#include "engine/ui/toggle.h"
#include "engine/ui/touch_listener.h"
#include "engine/ui/widget.h"

namespace lordward {
namespace {

// A finger is never quite still: the way after which something is dragged, and where nothing can be, the way
// that still counts as a click.
constexpr float dragStart = 12, clickReach = 40;

struct {
    InputState input;
    Vector2 last{0, 0}, pressedAt{0, 0};
    Ref<SceneObject> pressed, hovered;
    // Who has the drag: the components of the pressed object that want it, or a scroll view.
    std::vector<Ref<Touchable>> draggers;
    Ref<ScrollView> scrolled;
    bool isDragging = false;
    bool hasMoved = false;  // something has gone with the pointer
    bool isOff = false;
    Sight sight;
    Tap tap;                // what the press becomes if it is one
    Ref<SceneObject> late;  // is tapped again with the answer that it waits for
} now;

template <class Call>
void Tell(const SceneObject* object, const char* what, Call call) {
    if (!object) return;
    for (Component* component : std::vector(object->Components())) {
        auto* touchable = dynamic_cast<Touchable*>(component);
        if (touchable && touchable->IsActive()) Guard(what, [&] { call(*touchable); });
    }
}

// Whether all panels above take touch and show the point in their windows.
bool IsOpenAt(const SceneObject* object, Vector2 point, bool& isInPanel) {
    for (; object; object = object->Parent()) {
        const Panel* panel = object->Get<Panel>();
        if (!panel) continue;
        isInPanel = true;
        if (!panel->IsActive() || !panel->HasTouch()) return false;
        if (panel->Clips() && !panel->Window().Contains(Inverse(PlaceOf(*object)) * point)) return false;
    }
    return true;
}

// The depth of the widget on the object, else the highest below it.
int DepthOf(const SceneObject* object) {
    if (const Widget* widget = object->Get<Widget>()) return widget->Depth();
    int depth = 0;
    for (const Widget* widget : object->GetAllBelow<Widget>()) depth = std::max(depth, widget->Depth());
    return depth;
}

std::array<int, 3> OrderOf(const SceneObject* object) {
    const Panel* panel = object->GetAbove<Panel>();
    return {panel ? panel->SortingOrder() : 0, panel ? panel->Depth() : 0, DepthOf(object)};
}

bool ComesLater(const SceneObject* a, const SceneObject* b) {
    if (a->IsBelow(b)) return true;
    if (b->IsBelow(a)) return false;
    while (!b->IsBelow(a->Parent()) && a->Parent()) a = a->Parent();
    while (b->Parent() != a->Parent()) b = b->Parent();
    return a->SiblingIndex() > b->SiblingIndex();
}

// A collider without a size covers what its object shows.
Rect AreaOf(const BoxCollider& collider) {
    const SceneObject* object = collider.Owner();
    if (collider.size != Vector3(0)) return Rect::Centered(collider.center, collider.size);
    if (const Panel* panel = object->Get<Panel>(); panel && panel->Clips()) return panel->Window();
    if (const Widget* widget = object->Get<Widget>()) return widget->Area();
    return Interface::VisibleBounds(object);
}

// The figures of the interface at a point. They stand on no widget of their own, but whoever holds one shows
// it.
std::vector<const SceneObject*> FiguresAt(Vector2 position) {
    std::vector<const SceneObject*> figures;
    for (Drawable* drawable : Drawable::All()) {
        auto* figure = dynamic_cast<Model*>(drawable);
        if (!figure || !Interface::IsLayerShown(figure->Owner()->Layer())) continue;
        const Affine place = View().Upright(figure->Owner()->World());
        if (Covered(place, figure->Area()).Contains(position)) figures.push_back(figure->Owner());
    }
    return figures;
}

bool Shows(const BoxCollider& collider, const std::vector<const SceneObject*>& figures) {
    return collider.size == Vector3(0) && std::ranges::any_of(figures, [&](const SceneObject* figure) {
               return figure->IsBelow(collider.Owner());
           });
}

// Things of the world that hear touches get them where no widget is in the way.
SceneObject* InWorld(Vector2 position) {
    constexpr float asFarAsSeen = 1000;
    const Camera* camera = Camera::Main();
    if (!camera) return nullptr;
    auto hit = RayCast(camera->ScreenRay(Screen::FromCanvas(position)), camera->DrawnLayers(), asFarAsSeen);
    return hit && hit->object->Get<Touchable>() ? hit->object : nullptr;
}

SceneObject* Touched() {
    if (now.isOff) return nullptr;
    SceneObject* widget = Touch::At(Touch::Position());
    return widget ? widget : InWorld(Touch::Position());
}

// What was typed in the frame of a click was typed before it.
void FinishTyping() {
    Input* input = Input::Selected();
    if (!input) return;
    Guard("typing", [&] { input->OnFrame(); });
    now.input.text.clear();
    now.input.keysDown.clear();
}

void Press() {
    now.pressed = Touched();
    if (now.pressed) now.tap = now.sight.See(now.pressed.Get(), Touch::Position());
    if (now.late != now.pressed) now.late = nullptr;
    now.sight.NotePress(Touch::Position());
    now.pressedAt = Touch::Position();
    now.isDragging = false;
    if (Input::Selected() && Input::Selected()->Owner() != now.pressed.Get()) Input::Selected()->Leave();
    Tell(now.pressed.Get(), "press", [](Touchable& touchable) { touchable.OnPress(true); });
    if (ScrollView* view = ScrollView::Of(now.pressed.Get())) view->StopMoving();
}

void OfferDrag() {
    Tell(now.pressed.Get(), "drag", [](Touchable& touchable) {
        if (touchable.OnDragStart()) now.draggers.emplace_back(&touchable);
    });
}

// Across its axis a list doesn't scroll.
bool MovesAnything() {
    if (!now.draggers.empty()) return true;
    if (!now.scrolled || !now.scrolled->IsDragging()) return false;
    return glm::length(now.scrolled->OnAxes(Touch::Total())) >= dragStart;
}

void StartDrag() {
    now.isDragging = true;
    now.hasMoved = false;
    now.draggers.clear();
    now.scrolled = nullptr;
    OfferDrag();
    SceneObject* pressed = now.pressed.Get();
    if (!pressed || (!now.draggers.empty() && !pressed->Get<DragScrollView>())) return;
    now.scrolled = ScrollView::Of(pressed);
    if (now.scrolled) now.scrolled->StartDrag();
}

// Whoever pulls something out of its list means the thing, though the pull may have begun by scrolling.
void LeaveList() {
    const Panel* list = now.scrolled && now.draggers.empty() ? now.scrolled->GetPanel() : nullptr;
    if (!list || list->Window().Contains(Inverse(PlaceOf(*list->Owner())) * Touch::Position())) return;
    OfferDrag();
    if (now.draggers.empty()) return;
    now.scrolled->FinishDrag();
    now.scrolled = nullptr;
}

void Drag(Vector2 delta) {
    LeaveList();
    now.hasMoved |= MovesAnything();
    // What lies elsewhere after a drag has come there by the player's own hand.
    if (now.hasMoved) now.sight = {};
    for (const auto& dragger : now.draggers) {
        if (dragger) Guard("drag", [&] { dragger->OnDrag(delta); });
    }
    if (now.scrolled) now.scrolled->Drag(delta);
}

void FinishDrag() {
    now.isDragging = false;
    for (const auto& dragger : std::exchange(now.draggers, {})) {
        if (dragger) Guard("drag end", [&] { dragger->OnDragEnd(); });
    }
    if (now.scrolled) now.scrolled->FinishDrag();
}

// False while the object waits for the answer to an earlier tap.
bool Click(const Ref<SceneObject>& object) {
    bool isHeard = false;
    PendingClick::Handle(object.Get(), [&] {
        isHeard = true;
        if (!now.late) Touch::onTap(object.Get());
        Tell(object.Get(), "click", [](Touchable& touchable) { touchable.OnClick(); });
    });
    now.sight.NoteTap(object.Get());
    return isHeard;
}

// Whoever taps on quickly may be quicker than an answer: such a tap is heard together with it, unless that
// brings something else.
void ClickLate() {
    if (!now.late || Touch::isHeld()) return;
    const Ref<SceneObject> object = now.late;
    const bool isThere = Touch::At(now.pressedAt) == object.Get() &&
                         Touch::isMeant(now.sight.See(object.Get(), now.pressedAt));
    if (!isThere || Click(object)) now.late = nullptr;
}

void Release(bool isGone) {
    const bool isClick = !now.isDragging || (!now.hasMoved && glm::length(Touch::Total()) < clickReach);
    Ref<SceneObject> pressed = std::exchange(now.pressed, nullptr);
    if (now.isDragging) FinishDrag();
    Tell(pressed.Get(), "release", [](Touchable& touchable) { touchable.OnPress(false); });
    if (isGone || !isClick || !pressed || Touched() != pressed.Get()) return;
    // It may have changed under the finger.
    const Tap seen = now.sight.See(pressed.Get(), now.pressedAt);
    now.tap.since = seen.since;
    now.tap.isKnown = seen.isKnown;
    if (Touch::isHeld() || !Touch::isMeant(now.tap)) return;
    if (now.late || Click(pressed)) return;
    Log::Info(pressed->Name() + " still waits for the answer to a click");
    // Later, he does so because nothing has happened.
    constexpr double quick = 0.4;
    if (now.tap.at - now.tap.before > quick) return;
    Touch::onTap(pressed.Get());
    now.late = pressed;
}

void Hover() {
    SceneObject* object = Touch::At(Touch::Position());
    if (object == now.hovered.Get()) return;
    Tell(now.hovered.Get(), "hover", [](Touchable& touchable) { touchable.OnHover(false); });
    now.hovered = object;
    Tell(object, "hover", [](Touchable& touchable) { touchable.OnHover(true); });
}

// What scrolls sideways hears a wheel that is pushed sideways, too.
void TurnWheel() {
    ScrollView* view = ScrollView::Of(now.hovered.Get());
    const float sideways = view && !view->MovesVertically() ? now.input.sideWheel : 0;
    const float notches = now.input.wheel - sideways;
    if (notches == 0) return;
    now.sight = {};
    if (view) view->Wheel(notches);
}

}  // namespace

Signal<const SceneObject*> Touch::onTap;
bool (*Touch::isHeld)() = [] { return false; };
bool (*Touch::isMeant)(const Tap&) = [](const Tap&) { return true; };
std::string (*Touch::lookOf)(const SceneObject*) = [](const SceneObject* object) { return object->Name(); };

const InputState& Touch::Input() { return now.input; }
Vector2 Touch::Position() { return now.input.pointer.position; }
Vector2 Touch::Delta() { return Position() - now.last; }
Vector2 Touch::Total() { return Position() - now.pressedAt; }
SceneObject* Touch::Pressed() { return now.pressed.Get(); }
SceneObject* Touch::Below(const SceneObject* dragged) { return At(Position(), dragged); }
bool Touch::IsOverWidget() { return At(Position()) != nullptr; }

SceneObject* Touch::At(Vector2 position, const SceneObject* except) {
    const std::vector<const SceneObject*> figures = FiguresAt(position);
    SceneObject* top = nullptr;
    std::array<int, 3> topOrder{};
    for (const BoxCollider* collider : BoxCollider::All()) {
        SceneObject* object = collider->Owner();
        if (!Interface::IsLayerShown(object->Layer())) continue;
        if (except && (object == except || object->IsBelow(except))) continue;
        if (!Covered(PlaceOf(*object), AreaOf(*collider)).Contains(position) && !Shows(*collider, figures)) {
            continue;
        }
        bool isInPanel = false;
        if (!IsOpenAt(object, position, isInPanel) || !isInPanel) continue;
        auto order = OrderOf(object);
        if (top && (order < topOrder || (order == topOrder && !ComesLater(object, top)))) continue;
        top = object;
        topOrder = order;
    }
    return top && top->Get<Caption>() ? top->Parent() : top;
}

void Touch::Click(Target target) {
    now.sight.NoteTap(target);
    PendingClick::Handle(target, [object = Ref<SceneObject>(target)] {
        if (Toggle* toggle = object->Get<Toggle>()) {
            toggle->OnClick();
        } else if (Button* button = object->Get<Button>()) {
            button->Click();
        }
        if (!object) return;
        if (TouchListener* listener = object->Get<TouchListener>()) listener->OnClick();
    });
}

bool Touch::IsReady(Vector2 position) {
    now.sight.Watch();
    const SceneObject* object = At(position);
    return !isHeld() && (!object || isMeant(now.sight.See(object, position)));
}

bool Touch::IsPressMeant() { return !now.pressed || (!isHeld() && isMeant(now.tap)); }

// What is held down then is let go without a click.
void Touch::SetOn(bool on) { now.isOff = !on; }

void Touch::Handle(const InputState& input) {
    now.last = now.input.pointer.position;
    now.input = input;
    now.sight.Watch();
    ClickLate();
    if (Input::Selected() && input.KeyDown(key::kTab)) {
        FinishTyping();
        if (Input::Selected()) Input::Selected()->SelectNext(input.shift);
    }
    const InputState::Pointer& pointer = input.pointer;
    if (pointer.pressed) {
        now.last = pointer.position;
        FinishTyping();
        Press();
    }
    if (now.pressed && (pointer.held || pointer.released)) {
        if (!now.isDragging && glm::length(Total()) >= dragStart) StartDrag();
        if (now.isDragging && Delta() != Vector2(0, 0)) Drag(Delta());
    }
    // The player has left the window meanwhile: that is no click.
    const bool isGone = now.pressed && !pointer.held && !pointer.released;
    if (isGone || pointer.released) Release(isGone);
    if (!pointer.held) Hover();
    TurnWheel();
}

void Touch::Reset() {
    now = {};
    PendingClick::Reset();
}

}  // namespace lordward
