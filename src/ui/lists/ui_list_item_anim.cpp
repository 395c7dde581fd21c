#include "ui/lists/ui_list_item_anim.h"

#include "engine/core/scene_object.h"
#include "engine/ui/grid.h"
#include "engine/ui/interface.h"
#include "engine/ui/panel.h"
#include "engine/ui/table.h"
#include "engine/ui/widget.h"
#include "ui/hooks.h"

namespace lordward {

REGISTER_COMPONENT(UIListItemAnim);

void UIListItemAnim::AwaitGuide(SceneObject& panel) {
    uiHooks.setGuideReady(&panel, false);
    SetFinishDel(Bind(&panel, [&panel] { uiHooks.setGuideReady(&panel, true); }));
}

void UIListItemAnim::Replay() {
    playing_.Stop();
    playing_ = StartRoutine(PlayAnim());
}

std::vector<SceneObject*> UIListItemAnim::GetChildList() const {
    if (const auto* grid = Owner()->Get<Grid>()) return grid->ChildList();
    if (const auto* table = Owner()->Get<Table>()) return table->ChildList();
    std::vector<SceneObject*> shown;
    for (SceneObject* child : Owner()->Children()) {
        if (child->IsActiveSelf()) shown.push_back(child);
    }
    return shown;
}

// Where the cells start their way, relative to their places.
Vector3 UIListItemAnim::JudgeDirPos() const {
    const auto* panel = Owner()->GetAbove<Panel>();
    bool isFixed = isSetOffset && offset != 0;
    float width = isFixed ? offset : panel->Width(), height = isFixed ? offset : panel->Height();
    switch (dir) {
        case direction::rightToLeft:
            return {width, 0, 0};
        case direction::leftToRight:
            return {-width, 0, 0};
        case direction::downToUp:
            return {0, -height, 0};
        case direction::upToDown:
            return {0, height, 0};
    }
    return {0, 0, 0};
}

Routine UIListItemAnim::PlayAnim() {
    // The cells' places are known only in the next frame: until then they are invisible.
    std::vector<SceneObject*> cells = GetChildList();
    for (SceneObject* cell : cells) {
        if (isTweenAlpha) AddTweenAlphaComponent(cell, 1);
    }
    co_await NextFrame();
    Vector3 away = JudgeDirPos();
    cells = GetChildList();
    for (std::size_t i = 0; i < cells.size(); ++i) {
        int place = static_cast<int>(i) + 1;
        // A cell that is still moving belongs to the end of its way.
        const auto* running = cells[i]->Get<TweenPosition>();
        Vector3 home = running && running->IsPlaying() ? running->to : cells[i]->LocalPosition();
        AddTweenComponent(cells[i], home + away, home, place);
        if (isTweenAlpha) AddTweenAlphaComponent(cells[i], place);
    }
    if (cells.empty()) co_return;
    // While this waits, the list may be filled anew, so no cell is kept.
    co_await RealSeconds(duration + delyAdd * static_cast<float>(cells.size()));
    mFinishDel();
}

void UIListItemAnim::AddTweenComponent(SceneObject* cell, Vector3 from, Vector3 to, int place) {
    auto* tween = cell->GetOrAdd<TweenPosition>();
    cell->SetLocalPosition(from);
    tween->from = from;
    tween->to = to;
    SetUp(*tween, animationCurve, place);
    tween->ResetToBeginning();
    tween->PlayForward();
}

void UIListItemAnim::AddTweenAlphaComponent(SceneObject* cell, int place) {
    // The widget that fades the cell also takes its touches: it is as large as the cell.
    if (!cell->Get<Panel>() && !cell->Get<Widget>()) {
        const Vector2 size = Interface::Bounds(cell).Size();
        cell->Add<Widget>()->SetSize(size);
    }
    auto* tween = cell->GetOrAdd<TweenAlpha>();
    tween->from = 0;
    tween->to = 1;
    SetUp(*tween, animationAlpha, place);
    tween->ResetToBeginning();
    tween->PlayForward();
}

void UIListItemAnim::SetUp(WidgetTween& tween, const std::string& curve, int place) {
    tween.style = playStyle;
    tween.curve = curve;
    tween.duration = duration;
    tween.delay = static_cast<float>(place) * delyAdd;
    tween.onFinished.Clear();
    if (!destroyOnEnd) return;
    tween.onFinished.Add(Bind(&tween, [&tween] { tween.Owner()->Remove(&tween); }));
}

}  // namespace lordward
