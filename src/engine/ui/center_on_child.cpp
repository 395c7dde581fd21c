/*
 * Brings a scroll view to rest with one child of this object in the middle of the panel's window.
 * OnStart and each finished drag lead to Recenter, which picks the nearest child or, after a clear
 * pull, hands over to Turn; both end in CenterOn. There centered_ is stored, from which the next
 * pull or page turn counts.
 */
#include "engine/ui/center_on_child.h"

#include <algorithm>
#include <limits>

#include "engine/ui/interface.h"
#include "engine/ui/panel.h"
#include "engine/ui/scroll_view.h"

namespace lordward {

REGISTER_COMPONENT(CenterOnChild);

ScrollView* CenterOnChild::View() const { return view_.Get(); }

bool CenterOnChild::FindView() {
    // The handlers are attached only while view_ is empty, so repeated calls don't add
    // OnDragFinished to the same view twice.
    if (view_) return true;
    view_ = Owner()->GetAbove<ScrollView>();
    if (!view_) return false;
    view_->onDragFinished.Add(Bind<&CenterOnChild::OnDragFinished>(this));
    view_->turnPage = Bind<&CenterOnChild::Turn>(this);
    return true;
}

void CenterOnChild::OnStart() {
    if (FindView()) Recenter();
}

SceneObject* CenterOnChild::Nearest() const {
    Vector2 middle = view_->GetPanel()->Window().Center();
    SceneObject* nearest = nullptr;
    float least = std::numeric_limits<float>::max();
    for (SceneObject* child : Owner()->Children()) {
        if (!child->IsActive()) continue;
        float distance = glm::length(Interface::Bounds(child, view_->Owner()).Center() - middle);
        if (distance >= least) continue;
        least = distance;
        nearest = child;
    }
    return nearest;
}

void CenterOnChild::Recenter() {
    if (!FindView() || !view_->GetPanel()) return;
    SceneObject* nearest = Nearest();
    // A clear pull goes on to the next page, though the old one may still be nearer.
    Vector2 way = Touch::Total();
    // A pull to the left counts as forwards: with a threshold of 50, way.x = -80 gives 80 and so
    // Turn(1).
    float pull = view_->MovesVertically() ? way.y : -way.x;
    const bool isClear = nextPageThreshold > 0 && std::abs(pull) > nextPageThreshold;
    if (nearest && nearest == centered_.Get() && isClear) return Turn(pull > 0 ? 1 : -1);
    CenterOn(nearest);
}

void CenterOnChild::Turn(int pages) {
    if (!centered_) return;
    const auto& children = Owner()->Children();
    // At either end the clamp keeps the child, and the view springs back: of 5 children, index 4
    // plus 1 stays 4.
    const int next = std::clamp(centered_->SiblingIndex() + pages, 0, static_cast<int>(children.size()) - 1);
    CenterOn(children[static_cast<std::size_t>(next)]);
}

void CenterOnChild::CenterOn(SceneObject* child) {
    if (!child || !FindView() || !view_->GetPanel()) return;
    Vector2 way = view_->GetPanel()->Window().Center() - Interface::Bounds(child, view_->Owner()).Center();
    if (!view_->MovesHorizontally()) way.x = 0;
    if (!view_->MovesVertically()) way.y = 0;
    constexpr float strength = 8;
    // Compared before centered_ is overwritten; centring the same child again still springs, but
    // doesn't signal onCenter.
    bool isNew = centered_ != child;
    centered_ = child;
    view_->SpringTo(Vector2(view_->Owner()->LocalPosition()) + way, strength,
                    Bind<&CenterOnChild::OnArrived>(this));
    if (isNew) onCenter(child);
}

}  // namespace lordward
