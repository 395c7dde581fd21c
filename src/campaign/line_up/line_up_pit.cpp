#include "campaign/line_up/line_up_pit.h"

#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "ui/models/view_manager.h"

namespace lordward {

REGISTER_COMPONENT(LineUpHero);
REGISTER_COMPONENT(LineUpPit);

// He himself always goes back to where he was; the panel draws what has changed.
void LineUpHero::OnDragDropRelease(SceneObject* surface) {
    const auto* pit = surface ? surface->GetAbove<LineUpPit>() : nullptr;
    const int target = pit ? pit->IndexId : nowhere;
    DragItem::OnDragDropRelease(nullptr);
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
