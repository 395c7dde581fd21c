/*
 * Shows the online reward and lets the player take it. Init hands ShowData to a timer, and
 * ShowData picks the goal, sets the button and the remaining time, and calls ShowRewards when the
 * gear has changed. Each item then flies to its place, and the end of every flight calls DoAnim,
 * which starts the next, so the items wander on.
 */
#include "activities/online/on_line_reward_ctrl.h"

#include <algorithm>

#include "activities/activity_manager.h"
#include "activities/center/activity_pages.h"
#include "activities/event_ids.h"
#include "config/language_tool.h"
#include "engine/core/random.h"
#include "foundation/time_utility.h"
#include "ui/lists/cells.h"

namespace lordward {

REGISTER_COMPONENT(OnLineRewardItem);
REGISTER_COMPONENT(OnLineRewardCtrl);

namespace {

constexpr int event = LongTimeActivityEventId::OnlineReward;

}  // namespace

SHOWS_ACTIVITY(OnlineReward, event, &OpenActivityPage<OnLineRewardCtrl>);

void OnLineRewardItem::Init(const Reward& reward, Vector3 place, float seconds) {
    rewardItem->Init(reward.type, reward.num, 1);
    tween->onFinished.Set(Bind<&OnLineRewardItem::DoAnim>(this));
    tween->from = {0, 0, 0};
    tween->to = place;
    tween->duration = seconds;
    tween->ResetToBeginning();
    tween->PlayForward();
}

void OnLineRewardItem::DoAnim() {
    constexpr float speed = 50;
    tween->from = tween->to;
    tween->to = {Random::Range(-room.x, room.x), Random::Range(-room.y, room.y), 0};
    // The time follows from the distance, which keeps the speed even: a way of 300 units takes 6
    // seconds.
    tween->duration = glm::distance(tween->from, tween->to) / speed;
    // A finished tween stands at its end, so it has to be rewound before it can play again.
    tween->ResetToBeginning();
    tween->PlayForward();
}

void OnLineRewardCtrl::Init(int eventId) {
    head->Init(eventId, LanguageTool::GetText("online_reward_title1"),
               LanguageTool::GetText("online_reward_des"));
    BindClick(buyOnlineRewardBtn, Bind<&OnLineRewardCtrl::OnTake>(this));
    CallLater(Bind<&OnLineRewardCtrl::ShowData>(this), 1, 1);
}

// Shows the next reward that isn't taken; the last one stays when all are.
void OnLineRewardCtrl::ShowData() {
    const auto goals = ActivityManager::Instance().GetGoals(event);
    // This has to come before goals.back(), which needs at least one goal.
    if (goals.empty()) return buyOnlineRewardBtn->SetActive(false);
    const auto next = std::ranges::find_if(
        goals, [](const ActivityGoal& goal) { return goal.state != ActItemState::received; });
    const ActivityGoal& goal = next == goals.end() ? goals.back() : *next;
    const bool isReady = goal.state == ActItemState::canReceive;
    buyOnlineRewardBtn->SetActive(isReady);
    effectObj->SetActive(isReady);
    const std::string left = TimeUtility::ConvertTimeFromTimeSpan2(goal.needed - goal.done);
    onlineRewardTimeLab->SetText(next == goals.end() ? LanguageTool::GetText("none_online_reward_num")
                                 : isReady           ? ""
                                           : LanguageTool::GetText("online_reward_time_format", left));
    // Without this check, each refresh would lay out the same rewards again and restart their
    // flight.
    if (goal.gear != gear_) ShowRewards(goal);
}

void OnLineRewardCtrl::ShowRewards(const ActivityGoal& goal) {
    constexpr float wide = 150, rise = 60, perReward = 0.2f;
    gear_ = goal.gear;
    // Centres the row: three rewards have a middle of 1 and stand at -150, 0 and 150; two stand at
    // -75 and 75.
    const float middle = static_cast<float>(goal.rewards.size() - 1) / 2;
    float number = 0;
    ShowCells(rewardParent, rewardItem, goal.rewards, [&](OnLineRewardItem& item, const Reward& reward) {
        const Vector3 place{(number - middle) * wide, rise, 0};
        // The place above uses the number before it is raised. The flights last 0.2, 0.4, 0.6
        // seconds and so on, so the items arrive one after another.
        item.Init(reward, place, ++number * perReward);
    });
}

void OnLineRewardCtrl::OnTake() {
    ActivityManager& activities = ActivityManager::Instance();
    activities.GetActReward(event, gear_, nullptr, nullptr);
}

}  // namespace lordward
