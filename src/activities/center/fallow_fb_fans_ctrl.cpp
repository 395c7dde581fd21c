/*
 * Gives a reward in two taps: the first opens the fan page through the SDK, the second asks the
 * server for the reward. SetStat redraws the buttons after the first tap and is the callback of
 * the request, taking from OtherSDKMgr whether the reward was received.
 */
#include "activities/center/fallow_fb_fans_ctrl.h"

#include "activities/center/activity_base.h"
#include "activities/center/activity_pages.h"
#include "base_entity.pb.h"
#include "config/global_config.h"
#include "net/ask.h"
#include "net/net_protocol.h"
#include "publishing/mobile_sdk.h"
#include "publishing/other_sdk_mgr.h"
#include "publishing/sdk_type.h"
#include "ui/items/reward_grid.h"

namespace lordward {

REGISTER_COMPONENT(FallowFBFansCtrl);
SHOWS_ACTIVITY(FanPage, ActivityBase::FALLOW_FB_FANS, &OpenActivityPage<FallowFBFansCtrl>);

namespace {

constexpr int fanPageReward = 101;

}  // namespace

void FallowFBFansCtrl::Init(int) {
    ShowRewards(*grid, RewardsOf(GlobalConfig::Instance().accountReward_101));
    BindClick(getBtn, Bind<&FallowFBFansCtrl::OnGet>(this));
    SetStat();
}

void FallowFBFansCtrl::SetStat() {
    const bool isReceived = OtherSDKMgr::Instance().IsAccountReward(fanPageReward);
    getBtn->SetActive(!isReceived);
    getedBtn->SetActive(isReceived);
    getBtnLab->SetTextKey(wasThere_ ? "get_lab" : "go_for_get");
}

void FallowFBFansCtrl::OnGet() {
    // The flag is kept in this component alone, so a newly made page starts with the visit again.
    // SetStat has to follow the change, as the button's text depends on it.
    if (!wasThere_) {
        wasThere_ = true;
        MobileSDK::InvokeSDKMethod(SdkType::OpenFBFans, "");
        return SetStat();
    }
    Ask(NetProtocol::BING_ACCOUNT_GET_REWARD, {{"type", fanPageReward}},
        Bind<&FallowFBFansCtrl::SetStat>(this));
}

}  // namespace lordward
