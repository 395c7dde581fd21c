/*
 * Runs the common course of gifts for a visit outside the game, with the differences supplied by
 * GetGift in each subclass. The first tap calls the gift's visit function and changes the button's
 * text, the second asks the server for the reward by the gift's type. ShowData uses the same type
 * to see whether it was received.
 */
#include "activities/center/visit_gift_ctrl.h"

#include "activities/center/activity_base.h"
#include "activities/center/activity_pages.h"
#include "base_entity.pb.h"
#include "config/global_config.h"
#include "net/ask.h"
#include "net/codes/activities.h"
#include "publishing/game_platform.h"
#include "publishing/mobile_sdk.h"
#include "publishing/other_sdk_mgr.h"
#include "publishing/sdk_type.h"
#include "ui/items/reward_grid.h"

namespace lordward {

REGISTER_COMPONENT(FallowFBFansCtrl);
REGISTER_COMPONENT(AppstoreRateCtrl);
SHOWS_ACTIVITY(FanPage, ActivityBase::FALLOW_FB_FANS, &OpenActivityPage<FallowFBFansCtrl>);
SHOWS_ACTIVITY(StoreRating, ActivityBase::APPSTORE_RATE, &OpenActivityPage<AppstoreRateCtrl>);

void VisitGiftCtrl::Init(int) {
    // GetGift is virtual, so this works once the subclass is fully constructed, and not from the
    // constructor of VisitGiftCtrl.
    ShowRewards(*grid, GetGift().rewards);
    BindClick(getBtn, Bind<&VisitGiftCtrl::OnGet>(this));
}

void VisitGiftCtrl::ShowData() {
    const Gift gift = GetGift();
    const bool isReceived = OtherSDKMgr::Instance().IsAccountReward(gift.type);
    getBtn->SetActive(!isReceived);
    getedBtn->SetActive(isReceived);
    getBtnLab->SetTextKey(wasThere_ ? "get_lab" : gift.goLabel);
}

void VisitGiftCtrl::OnGet() {
    if (!wasThere_) {
        wasThere_ = true;
        GetGift().visit();
        // ShowData has to run after the flag is set, since it swaps goLabel for the text of taking
        // the gift.
        return ShowData();
    }
    Ask(NetProtocol::BING_ACCOUNT_GET_REWARD, {{"type", GetGift().type}});
}

VisitGiftCtrl::Gift FallowFBFansCtrl::GetGift() const {
    // The type has to match the configured rewards beside it, as the server is asked by type
    // alone. The visit is a plain function pointer, so its lambda can't capture anything.
    return {.type = 101,
            .rewards = RewardsOf(GlobalConfig::Instance().accountReward_101),
            .goLabel = "go_for_get",
            .visit = [] { MobileSDK::InvokeSDKMethod(SdkType::OpenFBFans, ""); }};
}

VisitGiftCtrl::Gift AppstoreRateCtrl::GetGift() const {
    return {.type = 102,
            .rewards = RewardsOf(GlobalConfig::Instance().accountReward_102),
            .goLabel = "go_for_rate",
            .visit = [] { GamePlatform::GetInstance().RateApp(); }};
}

}  // namespace lordward
