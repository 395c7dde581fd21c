/*
 * Leads the player to rate the game and then hands out a reward for it. The state lives in
 * OtherSDKMgr, not in the page: ShowStatus derives the buttons and the label from it, and Review
 * acts on it and has ShowStatus run again.
 */
#include "home/settings/review_page.h"

#include "base_entity.pb.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "net/ask.h"
#include "net/codes/activities.h"
#include "publishing/game_platform.h"
#include "publishing/other_sdk_mgr.h"
#include "ui/items/item_cell.h"

namespace lordward {

REGISTER_COMPONENT(ReviewPage);

namespace {

constexpr int reviewReward = 3;  // the reward's number among those for accounts

}  // namespace

void ReviewPage::OnStart() {
    for (const auto& reward : GlobalConfig::Instance().accountReward_3) {
        ItemCell::Create(reviewRewardGrid->Owner(), reward.type(), reward.num());
    }
    reviewRewardGrid->Reposition();
    BindClick(reviewBtn, Bind<&ReviewPage::Review>(this));
}

void ReviewPage::OnShow() { ShowStatus(); }

void ReviewPage::ShowStatus() {
    const OtherSDKMgr& account = OtherSDKMgr::Instance();
    const bool isReceived = account.IsAccountReward(reviewReward);
    // Exactly one of the two objects is active, depending on whether the reward was received.
    reviewBtn->SetActive(!isReceived);
    reviewGetBtn->SetActive(isReceived);
    reviewBtnLab->SetText(
        LanguageTool::GetText(account.canGetReviewReward ? "get_reward" : "review_btn_lab"));
}

void ReviewPage::Review() {
    OtherSDKMgr& account = OtherSDKMgr::Instance();
    if (!account.canGetReviewReward) {
        GamePlatform::GetInstance().RateApp();
        // Set right after the call to RateApp, whose result is not used. The label then changes,
        // and the next press goes on to the request below.
        account.canGetReviewReward = true;
        ShowStatus();
        return;
    }
    Ask(NetProtocol::BING_ACCOUNT_GET_REWARD, {{"type", reviewReward}}, Bind<&ReviewPage::ShowStatus>(this));
}

}  // namespace lordward
