#include "publishing/pay_loading_controller.h"

#include <utility>

#include "ui/panels/ui_component.h"
#include "ui/panels/ui_manager.h"

namespace lordward {

REGISTER_COMPONENT(PayLoadingController);

void PayLoadingController::LoadingMaskAdd() {
    if (!instance_) {
        instance_ = UIComponent::Create<PayLoadingController>(PATH);
        if (UIManager::HasInstance()) UIManager::GetInstance().CreateTopLayer(instance_->Owner());
    }
    ++instance_->count_;
}

void PayLoadingController::LoadingMaskReduce() {
    if (instance_ && --instance_->count_ <= 0) GoOn();
}

void PayLoadingController::GoOn() { std::exchange(instance_, nullptr)->Owner()->Destroy(); }

void PayLoadingController::OnStart() {
    LoadingController::OnStart();
    BindClick(goOnBtn, Bind<&PayLoadingController::GoOn>());
}

void PayLoadingController::OnFrame() {
    LoadingController::OnFrame();
    waitObj->SetActive(curTime_ < patience);
    goOnObj->SetActive(curTime_ >= patience);
}

}  // namespace lordward
