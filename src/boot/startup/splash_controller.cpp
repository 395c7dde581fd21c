#include "boot/startup/splash_controller.h"

#include "engine/core/scene_object.h"
#include "publishing/stat_manager.h"
#include "ui/panels/ui_manager.h"
#include "ui/resources/resource_manager.h"

namespace lordward {

REGISTER_COMPONENT(SplashController);

SplashController* SplashController::Create() {
    SceneObject* panel =
        ResourceManager::Instance().Create("SplashPanel", UIManager::GetInstance().GetUICamera());
    return panel ? panel->Get<SplashController>() : nullptr;
}

void SplashController::OnDestroy() { StatManager::GetInstance().OnNetStat(DotNetType::CloseOrdoSplash); }

}  // namespace lordward
