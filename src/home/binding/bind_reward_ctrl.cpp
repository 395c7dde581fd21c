/*
 * Rewards the player for binding an account or an e-mail address. An offer that isn't bound sends
 * its button to the kit, a bound one uses the same button to claim the reward, and a claimed one
 * shows hadBindBtn instead. The offer doesn't store this state but asks for it in RefreshBtn,
 * which therefore has to run after each change.
 */
#include "home/binding/bind_reward_ctrl.h"

#include "base_entity.pb.h"
#include "config/global_config.h"
#include "net/ask.h"
#include "net/codes/activities.h"
#include "net/platform_meta_data.h"
#include "net/session_manager.h"
#include "publishing/mobile_sdk.h"
#include "publishing/other_sdk_mgr.h"
#include "publishing/sdk_type.h"
#include "ui/items/reward_grid.h"

namespace lordward {

REGISTER_COMPONENT(BindOffer);
REGISTER_COMPONENT(BindRewardCtrl);

void BindOffer::Init(int type, int method, bool (*isBound)(), const std::vector<Reward>& rewards) {
    type_ = type;
    method_ = method;
    // A plain function pointer, so the lambdas given to it can't capture anything. It has to be
    // set before RefreshBtn calls it.
    isBound_ = isBound;
    ShowRewards(*grid, rewards);
    BindClick(bindBtn, Bind<&BindOffer::OnBind>(this));
    RefreshBtn();
}

void BindOffer::RefreshBtn() {
    const bool isBound = isBound_(), isRewarded = isBound && OtherSDKMgr::Instance().IsAccountReward(type_);
    bindBtn->SetActive(!isRewarded);
    hadBindBtn->SetActive(isRewarded);
    bindLab->SetTextKey(isBound ? "bind_not_get_reward" : "bind_btn_txt");
}

void BindOffer::OnBind() {
    // No result of the binding comes back here. The button changes at the next RefreshBtn.
    if (!isBound_()) return MobileSDK::InvokeSDKMethod(method_, "");
    Ask(NetProtocol::BING_ACCOUNT_GET_REWARD, {{"type", type_}}, Bind<&BindOffer::RefreshBtn>(this));
}

void BindRewardCtrl::OnCreate() {
    UIComponent::OnCreate();
    constexpr int accountReward = 1, emailReward = 2;
    const GlobalConfig& settings = GlobalConfig::Instance();
    account->Init(
        accountReward, SdkType::BindSVKAccount, [] { return OtherSDKMgr::Instance().isSVKAccountBind; },
        RewardsOf(settings.accountReward_1));
    // Set before Reposition, so that the grid is laid out with the offer's final state.
    account->Owner()->SetActive(PlatformMetaData::Instance().IsThirdSDK());
    offers->Reposition();
    email->Init(
        emailReward, SdkType::BindEmail, [] { return OtherSDKMgr::Instance().IsEmailBound(); },
        RewardsOf(settings.accountReward_2));
    BindClick(closeBtn, Bind<&BindRewardCtrl::End>(this));
}

void BindRewardCtrl::ShowData() {
    // Read again on showing, since the binding itself happens in the kit and not in this window.
    account->RefreshBtn();
    email->RefreshBtn();
    email->boundTo->SetText(SessionManager::GetInstance().GetLoginAccount(SdkType::Tolvar));
}

}  // namespace lordward
