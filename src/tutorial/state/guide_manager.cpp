#include "tutorial/state/guide_manager.h"

#include "foundation/qz_msg_dispatcher.h"
#include "net/platform_meta_data.h"

namespace lordward {

REGISTER_COMPONENT(GuideManager);

void GuideManager::OnCreate() {
    LastingComponent::OnCreate();
    isGuide = isGuide && PlatformMetaData::Instance().isOpenGuide;
}

void GuideManager::SetIsGuiding(bool on) {
    if (on != isGuiding_) QZMsgDispatcher::FireMsg(SceneEvent::GUIDING_STATE_CHANGE, {on});
    isGuiding_ = on;
}

}  // namespace lordward
