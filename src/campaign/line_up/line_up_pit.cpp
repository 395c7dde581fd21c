#include "campaign/line_up/line_up_pit.h"

#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "ui/models/view_manager.h"

namespace lordward {

REGISTER_COMPONENT(LineUpHero);
REGISTER_COMPONENT(LineUpPit);

void LineUpHero::AimAt(LineUpPit* pit) {
    if (aim_.Get() == pit) return;
    if (aim_ && aim_->glow) aim_->glow->SetActive(false);
    aim_ = pit;
    if (pit && pit->glow) pit->glow->SetActive(pit->isOpen);
}

void LineUpHero::OnDragDropStart() {
    start_ = Owner()->LocalPosition();
    DragItem::OnDragDropStart();
}

void LineUpHero::OnDragDropMove(Vector2 delta) {
    DragItem::OnDragDropMove(delta);
    const SceneObject* below = Touch::Below(Owner());
    AimAt(below ? below->GetAbove<LineUpPit>() : nullptr);
}

// He himself always goes back to where he was; the panel draws what has changed.
void LineUpHero::OnDragDropRelease(SceneObject* surface) {
    AimAt(nullptr);
    const auto* pit = surface ? surface->GetAbove<LineUpPit>() : nullptr;
    const bool isOnList = surface && surface->GetAbove<ScrollView>();
    const int target = pit ? pit->IndexId : isOnList ? list : nowhere;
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
    if (!row) return;
    model_ = ViewManager::Instance().CreateUIModel(row->ModelId(), modelPos.Get(), 1, "UI", "UIHero");
    const HeroInfo* info = HeroManager::Instance().GetHeroInfoById(heroId);
    levelLab->SetText(info ? std::to_string(info->level) : "");
}

}  // namespace lordward
