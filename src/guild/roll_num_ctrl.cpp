/*
 * Rolls a number of up to three digits on wheels that stop from left to right. Init splits the
 * number and starts the wheels together, and after rollTime the first one learns its digit. A
 * wheel that has stopped calls back, which gives the next wheel its digit.
 */
#include "guild/roll_num_ctrl.h"

#include <algorithm>

namespace lordward {

REGISTER_COMPONENT(RollBox);
REGISTER_COMPONENT(RollNumCtrl);

namespace {
constexpr float speed = 90, distance = 125, lowest = -172, period = 0.05f;
}

void RollBox::OnCreate() { CallLater(Bind<&RollBox::Tick>(this), period, period); }

void RollBox::Begin(SystemDelegate::VoidDelegate stopped) {
    stopped_ = std::move(stopped);
    // The old answer must go before the wheel turns, or it could stop on it. No digit equals -1,
    // so the wheel runs on until RollEnd is called.
    answer_ = -1;
    isRolling_ = true;
}

void RollBox::RollEnd(int answer) { answer_ = answer; }

void RollBox::Tick() {
    if (!isRolling_ || rollItems.empty()) return;
    for (const auto& item : rollItems) {
        item->Owner()->SetLocalPosition({0, item->Owner()->LocalPosition().y - speed, 0});
    }
    Label* last = rollItems.back().Get();
    if (last->Owner()->LocalPosition().y > lowest) return;
    // The lowest label comes back at the top with the next digit.
    last->Owner()->SetLocalPosition({0, rollItems.front()->Owner()->LocalPosition().y + distance, 0});
    last->SetText(std::to_string(lastSort));
    // The label just moved to the top also becomes the first in the vector, so back() is again the
    // lowest.
    std::ranges::rotate(rollItems, rollItems.end() - 1);
    lastSort = (lastSort + 1) % 10;
    nowSort = (nowSort + 1) % 10;
    // Checked just when the digit changes, so a wheel may turn through up to ten digits after it
    // learns its answer.
    if (nowSort == answer_) Place();
}

void RollBox::Place() {
    isRolling_ = false;
    for (std::size_t i = 0; i < rollItems.size(); ++i) {
        // Removes the offset left by the steps: the labels land on 250, 125, 0 and so on, with the
        // third at 0.
        rollItems[i]->Owner()->SetLocalPosition({0, 250 - distance * float(i), 0});
    }
    CallLater(stopped_, 0.1f);
}

RollNumCtrl* RollNumCtrl::Create(int rollResult) {
    auto* window = UIComponent::Create<RollNumCtrl>(PATH);
    window->Init(rollResult);
    return window;
}

void RollNumCtrl::OnCreate() {
    GuildPanel::OnCreate();
    // Clicks do nothing until rollTime is over; after that they close the window even if later
    // wheels still turn.
    BindClick(maskObj, Bind(this, [this] {
                  if (!isAnim_) End();
              }));
}

void RollNumCtrl::Init(int rollResult) {
    // Three wheels show 999 at most, and a negative number becomes 0. For 507 the digits are 5, 0
    // and 7.
    const int shown = std::clamp(rollResult, 0, 999);
    resultList_ = {shown / 100, shown % 100 / 10, shown % 10};
    for (std::size_t wheel = 0; wheel < rollBoxs.size(); ++wheel) {
        rollBoxs[wheel]->Begin(Bind(this, [this, wheel] { RollEnd(wheel + 1); }));
    }
    CallLater(Bind(this,
                   [this] {
                       isAnim_ = false;
                       RollEnd(0);
                   }),
              rollTime);
}

void RollNumCtrl::RollEnd(std::size_t wheel) {
    // The last wheel calls with an index past the end, which finishes the chain. There must be no
    // more wheels than the three digits in resultList_.
    if (wheel < rollBoxs.size()) rollBoxs[wheel]->RollEnd(resultList_[wheel]);
}

}  // namespace lordward
