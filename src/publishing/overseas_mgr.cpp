#include "publishing/overseas_mgr.h"

#include "foundation/make_manager.h"
#include "foundation/qz_debug.h"
#include "net/session_manager.h"
#include "publishing/game_platform.h"
#include "publishing/other_sdk_mgr.h"
#include "publishing/sdk_type.h"

namespace lordward {

template class ISingletonManager<OverseasMgr>;

void OverseasMgr::SetBindStat() {
    if (!GamePlatform::IsQZOversea()) return;
    isBinded = false;
    for (int type : {SdkType::Facebook, SdkType::Google, SdkType::Apple}) {
        if (!SessionManager::GetInstance().HasLoginAccountType(type)) continue;
        bindType = type;
        isBinded = true;
    }
    QZDebug::Log("SetBindStat  : " + std::to_string(isBinded) + "   bindType:" + std::to_string(bindType));
}

bool OverseasMgr::IsBindRewardGet() const { return OtherSDKMgr::Instance().IsAccountReward(bindReward); }

}  // namespace lordward
