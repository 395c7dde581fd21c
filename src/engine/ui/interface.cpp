#include "engine/ui/interface.h"

#include <algorithm>
#include <limits>
#include <typeinfo>
#include <unordered_map>

#include "engine/core/guard.h"
#include "engine/core/scene_object.h"
#include "engine/core/scene_roots.h"
#include "engine/graphics/canvas.h"
#include "engine/stage/drawable.h"
#include "engine/stage/screen.h"
#include "engine/stage/view.h"
#include "engine/ui/panel.h"
#include "engine/ui/placement.h"
#include "engine/ui/widget.h"
#include "engine/ui/wrap_container.h"

namespace lordward {
namespace {

constexpr int firstQueue = 10000;
constexpr int queueStep = 10;

// A panel, widget or model. The list is in the order of the tree: parents stand before their children.
struct Node {
    Panel* panel = nullptr;
    Widget* widget = nullptr;
    Drawable* model = nullptr;
    int above = -1;       // the next panel or widget above
    int panelAbove = -1;  // the panel whose order and window count for this node
    int depth = 0;        // a model has the depth of the widget that it stands on
    int modelQueue = 0;

    // These are computed in each frame.
    float alpha = 1;
    Vector2 shift{0, 0};
    Rect window;  // in the world, for panels
};

std::vector<Node> nodes;
std::vector<int> drawn;  // widgets and models in the order of drawing
std::uint64_t knownVersion = 0;
bool isShown = true;

// The pointers hold until another node is added.
Node* NodeAt(int index) { return index < 0 ? nullptr : &nodes[static_cast<std::size_t>(index)]; }
Panel* PanelOf(const Node& node) {
    const Node* above = NodeAt(node.panelAbove);
    return above ? above->panel : nullptr;
}

enum class Kind { Other, Panel, Widget, Model, WrapContainer };

// Looks at each type once: most components of a scene are none of these.
Kind KindOf(Component* component) {
    static std::unordered_map<const std::type_info*, Kind> kinds;
    auto [found, isNew] = kinds.try_emplace(&typeid(*component), Kind::Other);
    if (!isNew) return found->second;
    if (dynamic_cast<Panel*>(component)) found->second = Kind::Panel;
    if (dynamic_cast<Widget*>(component)) found->second = Kind::Widget;
    if (dynamic_cast<Drawable*>(component)) found->second = Kind::Model;
    if (dynamic_cast<WrapContainer*>(component)) found->second = Kind::WrapContainer;
    return found->second;
}

void Collect(const SceneObject* object, int above, int panelAbove) {
    if (!object->IsActive()) return;
    bool isVisible = Interface::IsLayerShown(object->Layer());
    auto add = [&](Node node) {
        node.above = above;
        node.panelAbove = panelAbove;
        nodes.push_back(node);
        return static_cast<int>(nodes.size()) - 1;
    };
    for (Component* component : object->Components()) {
        if (KindOf(component) != Kind::Panel) continue;
        // With a panel that is switched off, everything below it is left out.
        if (!component->IsEnabled()) return;
        above = panelAbove = add({.panel = static_cast<Panel*>(component)});
    }
    for (Component* component : object->Components()) {
        if (!isVisible || !component->IsActive()) continue;
        Kind kind = KindOf(component);
        if (kind == Kind::Widget) {
            auto* widget = static_cast<Widget*>(component);
            above = add({.widget = widget, .depth = widget->Depth()});
        } else if (kind == Kind::Model && panelAbove >= 0) {
            auto* model = static_cast<Drawable*>(component);
            int depth = NodeAt(above)->depth;
            add({.model = model, .depth = depth, .modelQueue = model->queue});
        }
    }
    for (const SceneObject* child : object->Children()) Collect(child, above, panelAbove);
}

bool ModelQueuesChanged() {
    return std::any_of(nodes.begin(), nodes.end(),
                       [](const Node& node) { return node.model && node.model->queue != node.modelQueue; });
}

std::array<int, 3> DepthOf(const Node& node) {
    const Panel* panel = PanelOf(node);
    return {panel ? panel->SortingOrder() : 0, panel ? panel->Depth() : 0, node.depth};
}

}  // namespace

// Gives the widgets their numbers in the drawing order. Models are drawn at their place in the tree, or at a
// number of their own.
void Interface::Order() {
    if (knownVersion == treeVersion && !ModelQueuesChanged()) return;
    knownVersion = treeVersion;
    nodes.clear();
    for (const SceneObject* root : SceneRoots()) Collect(root, -1, -1);

    struct Place {
        std::array<int, 3> depth;
        int node;
        int queue;
    };
    std::vector<Place> places;
    for (std::size_t i = 0; i < nodes.size(); ++i) {
        if (nodes[i].panel) {
            nodes[i].panel->firstQueue_ = 0;
        } else {
            places.push_back({DepthOf(nodes[i]), static_cast<int>(i), 0});
        }
    }
    std::stable_sort(places.begin(), places.end(),
                     [](const Place& a, const Place& b) { return a.depth < b.depth; });
    int queue = firstQueue;
    for (Place& place : places) {
        const Node& node = *NodeAt(place.node);
        if (node.model) {
            // Models with the same number are drawn in the order that they have in a scene, which keeps the
            // parts of a figure together.
            place.queue = node.modelQueue >= firstQueue ? node.modelQueue : queue;
            continue;
        }
        place.queue = queue += queueStep;
        node.widget->queue_ = queue;
        if (Panel* panel = PanelOf(node); panel && panel->firstQueue_ == 0) panel->firstQueue_ = queue;
    }
    std::stable_sort(places.begin(), places.end(), [](const Place& a, const Place& b) {
        if (a.queue != b.queue) return a.queue < b.queue;
        return NodeAt(a.node)->modelQueue < NodeAt(b.node)->modelQueue;
    });
    drawn.clear();
    for (const Place& place : places) drawn.push_back(place.node);
}

namespace {

const Rect& WindowOf(const Node& node, const Rect& screen) {
    const Node* panel = NodeAt(node.panelAbove);
    return panel ? panel->window : screen;
}

// Hands alpha, shift and window from each node down to those below it.
void HandDown(const Rect& screen) {
    for (Node& node : nodes) {
        const Node* above = NodeAt(node.above);
        node.alpha = above ? above->alpha : 1;
        node.shift = above ? above->shift : Vector2(0, 0);
        if (above && above->widget) node.shift += above->widget->ShiftBelow();
        if (node.widget) node.alpha *= node.widget->Alpha();
        if (!node.panel) continue;
        node.alpha *= node.panel->Alpha();
        node.window = WindowOf(node, screen);
        if (node.panel->Clips()) {
            Rect own = Covered(PlaceOf(*node.panel->Owner()), node.panel->Window());
            node.window = node.window.Intersect(own);
        }
    }
}

Vector2 SoftnessOf(const Node& node) {
    const Panel* panel = PanelOf(node);
    return panel && panel->Clips() ? panel->ClipSoftness() : Vector2(0, 0);
}

struct Strip {
    float from, to;
    float alpha;
};

// Cuts a window into strips, from one edge to the other: near the edges they are paler.
std::vector<Strip> Strips(float from, float to, float softness) {
    constexpr int count = 12;
    const float width = std::min(softness, (to - from) / 2) / count;
    std::vector<Strip> strips{{from + width * count, to - width * count, 1}};
    for (int i = 0; i < count && width > 0; ++i) {
        const float outer = width * static_cast<float>(i), inner = width * static_cast<float>(i + 1);
        const float alpha = (static_cast<float>(i) + 0.5f) / count;
        strips.push_back({from + outer, from + inner, alpha});
        strips.push_back({to - inner, to - outer, alpha});
    }
    return strips;
}

template <class Draw>
void DrawWithSoftEdges(Canvas& canvas, const Rect& window, Vector2 softness, const Rect& covered,
                       const Draw& draw) {
    for (const Strip& column : Strips(window.min.x, window.max.x, softness.x)) {
        for (const Strip& row : Strips(window.min.y, window.max.y, softness.y)) {
            const Rect part{{column.from, row.from}, {column.to, row.to}};
            if (part.Intersect(covered).IsEmpty()) continue;
            canvas.PushClip({}, part);
            draw(column.alpha * row.alpha);
            canvas.PopClip();
        }
    }
}

}  // namespace

void Interface::Draw(Canvas& canvas) {
    if (!isShown) return;
    Order();
    Rect screen = canvas.Area();
    HandDown(screen);
    Rect window = screen;
    bool isClipping = false;
    for (int index : drawn) {
        const Node& node = *NodeAt(index);
        if (node.alpha <= 0) continue;
        const Rect& its = WindowOf(node, screen);
        if (its.IsEmpty()) continue;
        Affine at;
        Rect covered = its;
        if (node.widget) {
            at = PlaceOf(*node.widget->Owner());
            at.origin += node.shift;
            // Raised shapes and outlined texts reach a little over their areas.
            covered = Covered(at, node.widget->Area()).Grow(16).Intersect(its);
            if (covered.IsEmpty()) continue;
        }
        if (its != window) {
            if (isClipping) canvas.PopClip();
            isClipping = its != screen;
            if (isClipping) canvas.PushClip({}, its);
            window = its;
        }
        const auto draw = [&](float part) {
            Guard("Draw", [&] {
                if (node.widget) {
                    node.widget->Draw(canvas, at, node.alpha * part);
                } else {
                    View view;
                    view.alpha = node.alpha * part;
                    node.model->Draw(canvas, view);
                }
            });
        };
        const Vector2 softness = SoftnessOf(node);
        softness == Vector2(0, 0) ? draw(1) : DrawWithSoftEdges(canvas, its, softness, covered, draw);
    }
    if (isClipping) canvas.PopClip();
}

Rect Interface::Area() { return {Screen::ToCanvas({0, 0}), Screen::ToCanvas(Screen::Size())}; }

void Interface::SetShown(bool shown) { isShown = shown; }

bool Interface::IsLayerShown(int layer) {
    static const int hidden[] = {Layers::Number("HideLayer"), Layers::Number("Hid")};
    return layer != hidden[0] && layer != hidden[1];
}

namespace {

constexpr float farAway = std::numeric_limits<float>::max();

enum class Faded { Counts, Skipped };

bool HasFaded(const SceneObject* object) {
    const Widget* widget = object->Get<Widget>();
    const Panel* panel = object->Get<Panel>();
    return (widget && widget->Alpha() <= 0) || (panel && panel->Alpha() <= 0);
}

void Extend(Rect& bounds, const SceneObject* object, const Affine& place, Faded faded) {
    if (faded == Faded::Skipped && HasFaded(object)) return;
    // The cells that a long list has switched off outside the window are a part of its content all the same.
    bool isLongList = false;
    for (Component* component : object->Components()) {
        Kind kind = KindOf(component);
        isLongList |= kind == Kind::WrapContainer;
        if (kind != Kind::Widget || !component->IsEnabled()) continue;
        Rect covered = Covered(place, static_cast<Widget*>(component)->Area());
        bounds = {glm::min(bounds.min, covered.min), glm::max(bounds.max, covered.max)};
    }
    for (const SceneObject* child : object->Children()) {
        if (isLongList || child->IsActiveSelf()) Extend(bounds, child, place * PlaceIn(object, child), faded);
    }
}

Rect BoundsOf(const SceneObject* object, const Affine& place, Faded faded) {
    Rect bounds{{farAway, farAway}, {-farAway, -farAway}};
    Extend(bounds, object, place, faded);
    return bounds.min.x > bounds.max.x ? Rect{} : bounds;
}

}  // namespace

Rect Interface::Bounds(const SceneObject* object, const SceneObject* space) {
    return BoundsOf(object, space ? Between(space, object) : Affine(), Faded::Counts);
}

Rect Interface::VisibleBounds(const SceneObject* object) {
    return BoundsOf(object, Affine(), Faded::Skipped);
}

}  // namespace lordward
