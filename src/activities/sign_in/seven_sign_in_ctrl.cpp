#include "activities/sign_in/seven_sign_in_ctrl.h"

#include "activities/activity_manager.h"
#include "config/language_tool.h"
#include "foundation/qz_msg_dispatcher.h"
#include "sign_in_entity.pb.h"

namespace lordward {

REGISTER_COMPONENT(SevenSignInCtrl);

void SevenSignInCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(close, Bind<&SevenSignInCtrl::End>(this));
    for (const auto& button : {todayBtn, sevenBtn}) BindClick(button, &SevenSignInCtrl::OnSign);
}

void SevenSignInCtrl::ShowData() {
    const ActivityManager& activities = ActivityManager::Instance();
    const int signedDays = activities.SevenSignInDays(), lastDay = 7;
    const bool isDue = !activities.IsSevenSignInToday();
    auto cell = ssItemCtrlList.begin();
    for (const auto& [day, row] : activities.GetSevenSignInDic()) {
        if (cell == ssItemCtrlList.end()) break;
        const bool isNext = isDue && day == signedDays + 1;
        (*cell++)->Show(LanguageTool::GetText("day_format", day), RewardsOf(row->rewardinfo()),
                        day <= signedDays ? GiftDay::Taken
                        : isNext          ? GiftDay::Ready
                                          : GiftDay::Later,
                        nullptr);
    }
    step->SetValue(static_cast<float>(signedDays) / lastDay);
    sevenBtn->SetActive(isDue && signedDays + 1 == lastDay);
    todayBtn->SetActive(isDue && signedDays + 1 < lastDay);
    signedObj->SetActive(!isDue);
}

void SevenSignInCtrl::OnSign() {
    ActivityManager::Instance().SendSevenSignInMsg(
        [] { QZMsgDispatcher::FireMsg(SceneEvent::MAIN_BUTTON_CHANGE, {"sevenSignBtn"}); }, nullptr);
}

}  // namespace lordward
