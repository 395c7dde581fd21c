/*
 * Lets the build record switch guidance off at creation, but never on.
 */
#include "tutorial/state/guide_manager.h"

#include "net/platform_meta_data.h"

namespace lordward {

REGISTER_COMPONENT(GuideManager);

void GuideManager::OnCreate() {
    LastingComponent::OnCreate();
    isGuide = isGuide && PlatformMetaData::Instance().isOpenGuide;
}

}  // namespace lordward
