/*
 * Lets the player drag heroes between a list and the pits of a line-up. A press swaps the hero's
 * face for a figure, a drag lights the pit below, and the release works out the target and hands
 * it to onDrop. The line-up itself isn't changed here: SetIcon draws whatever hero a pit is given.
 */
#include "campaign/line_up/line_up_pit.h"

#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "ui/models/view_manager.h"

namespace lordward {

REGISTER_COMPONENT(LineUpHero);
REGISTER_COMPONENT(LineUpPit);

// If the first model can't be made, model 100 stands in for it.
SceneObject* ShowFighter(int modelId, SceneObject* parent) {
    constexpr int lord = 100;
    const ViewManager& models = ViewManager::Instance();
    SceneObject* model = models.CreateUIModel(modelId, parent, 1, "UI", "UIHero");
    return model ? model : models.CreateUIModel(lord, parent, 1, "UI", "UIHero");
}

void LineUpHero::OnPress(bool down) {
    DragItem::OnPress(down);
    ShowFigure(down);
}

void LineUpHero::OnHide() {
    DragItem::OnHide();
    // An object that is hidden while pressed gets its face back, and the figure goes.
    ShowFigure(false);
}

void LineUpHero::ShowFigure(bool on) {
    if (!face) return;
    // Destroyed on press and release alike, so figures don't pile up.
    if (figure_) figure_->Destroy();
    const HeroEntity* row = on ? HeroManager::Instance().GetHeroConfigById(heroId) : nullptr;
    if (row) figure_ = ShowFighter(row->ModelId(), figurePos.Get());
    face->SetActive(!on);
}

void LineUpHero::AimAt(LineUpPit* pit) {
    // Runs at each move of the drag, so the same pit again leaves the glow as it is.
    if (aim_.Get() == pit) return;
    if (aim_ && aim_->glow) aim_->glow->SetActive(false);
    aim_ = pit;
    if (pit && pit->glow) pit->glow->SetActive(pit->isOpen);
}

void LineUpHero::OnDragDropStart() {
    // Noted before the base class starts the drag, for the release to put the object back.
    start_ = Owner()->LocalPosition();
    DragItem::OnDragDropStart();
}

void LineUpHero::OnDragDropMove() {
    DragItem::OnDragDropMove();
    const SceneObject* below = Touch::Below(Owner());
    AimAt(below ? below->GetAbove<LineUpPit>() : nullptr);
}

// The dragged object always goes back to where it was; the panel draws the changed line-up.
void LineUpHero::OnDragDropRelease(SceneObject* surface) {
    AimAt(nullptr);
    const auto* pit = surface ? surface->GetAbove<LineUpPit>() : nullptr;
    const bool isOnList = surface && surface->GetAbove<ScrollView>();
    // A pit goes before the list, so a pit inside a scroll view still counts as a pit.
    const int target = pit ? pit->IndexId : isOnList ? list : nowhere;
    // The base class is told of no surface, whatever lies below. The place is restored after it,
    // and onDrop comes last, when the object is back.
    DragItem::OnDragDropRelease(nullptr);
    Owner()->SetLocalPosition(start_);
    onDrop(*this, target);
}

void LineUpPit::SetIcon(int heroId) {
    if (model_) model_->Destroy();
    model_ = {};
    hero->heroId = heroId;
    hero->place = IndexId;
    const HeroEntity* row = HeroManager::Instance().GetHeroConfigById(heroId);
    hero->Owner()->SetActive(row);
    // A closed pit shows neither a hero nor the sign for a free place.
    ShowEmpty(!row && isOpen);
    if (!row) return;
    model_ = ShowFighter(row->ModelId(), modelPos.Get());
    const HeroInfo* info = HeroManager::Instance().GetHeroInfoById(heroId);
    levelLab->SetText(info ? std::to_string(info->level) : "");
}

void LineUpPit::ShowEmpty(bool on) {
    if (!empty) return;
    // The sign grows just when it appears; a redraw of a pit that is still empty leaves it at
    // rest.
    const bool isNew = on && !empty->IsActiveSelf();
    empty->SetActive(on);
    if (!isNew) return;
    constexpr float growth = 1.15f, rise = 0.15f, fall = 0.2f;
    empty->SetLocalScale(Vector3(0.2f));
    // Grows from 0.2 to 1.15 in 0.15 seconds, then settles at 1 in 0.2. The second tween's
    // callback is cleared, so that its end doesn't start the settling again.
    TweenScale::Begin(empty, rise, Vector3(growth)).onFinished.Set(Bind(this, [this] {
        TweenScale::Begin(empty, fall, Vector3(1)).onFinished.Clear();
    }));
}

}  // namespace lordward
