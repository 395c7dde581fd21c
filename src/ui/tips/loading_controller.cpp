#include "ui/tips/loading_controller.h"

#include "engine/core/time.h"
#include "ui/panels/ui_component.h"
#include "ui/panels/ui_manager.h"

namespace lordward {

REGISTER_COMPONENT(LoadingController);

namespace {

// An alpha that is enough to take touch, and too little to be seen.
constexpr float hardlyThere = 0.01f;

}  // namespace

void LoadingController::LoadingMaskAdd() {
    if (!instance_) {
        instance_ = UIComponent::Create<LoadingController>(PATH);
        if (UIManager::HasInstance()) UIManager::GetInstance().CreateTopLayer(instance_->Owner());
    }
    ++instance_->count_;
}

void LoadingController::LoadingMaskReduce() {
    if (instance_ && --instance_->count_ <= 0) End();
}

void LoadingController::End() {
    if (instance_) instance_->Owner()->DestroyNow();
}

void LoadingController::OnStart() {
    panel_ = Owner()->GetOrAdd<Panel>();
    panel_->SetSortingOrder(1);
    originAlpha_ = panel_->Alpha();
    panel_->SetAlpha(hardlyThere);
}

// Counts real time: requests are also sent while the game is held.
void LoadingController::OnFrame() {
    curTime_ += Time::UnscaledDelta();
    if (curTime_ >= lazyShowTime) panel_->SetAlpha(originAlpha_);
}

}  // namespace lordward
