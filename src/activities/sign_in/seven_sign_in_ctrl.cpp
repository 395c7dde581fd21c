/*
 * Runs the window with the seven sign-in gifts. ShowData derives the cards, the two buttons and
 * the signed mark from the number of signed days and from whether today is signed. A tap on a
 * button or on a ready card ends in OnSign, which sends the request.
 */
#include "activities/sign_in/seven_sign_in_ctrl.h"

#include "activities/activity_manager.h"
#include "config/language_tool.h"
#include "engine/ui/pending_click.h"
#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "heroes/ui/owned_hero.h"
#include "publishing/game_platform.h"
#include "sign_in_entity.pb.h"
#include "ui/models/view_manager.h"

namespace lordward {

REGISTER_COMPONENT(SevenSignInCtrl);

namespace {

constexpr int lastDay = 7;

// The first reward of day 7 is taken as the hero's id. Without such a row or reward the result is
// 0.
int HeroOfLastDay() {
    const SignInEntity* row = ActivityManager::Instance().GetSevenSignInDic().Get(lastDay);
    return row && !row->rewardinfo().empty() ? row->rewardinfo(0).type() : 0;
}

}  // namespace

void SevenSignInCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(close, Bind<&SevenSignInCtrl::End>(this));
    for (const auto& button : {todayBtn, sevenBtn}) BindClick(button, &SevenSignInCtrl::OnSign);
}

void SevenSignInCtrl::ShowData() {
    const ActivityManager& activities = ActivityManager::Instance();
    const int signedDays = activities.SevenSignInDays();
    const bool isDue = !activities.IsSevenSignInToday();
    auto cell = ssItemCtrlList.begin();
    for (const auto& [day, row] : activities.GetSevenSignInDic()) {
        // Cards and days are matched by position, and days for which there is no card left are
        // skipped.
        if (cell == ssItemCtrlList.end()) break;
        // With 3 signed days and today still open, day 4 is ready. Once today is signed, it waits
        // as Later.
        const bool isNext = isDue && day == signedDays + 1;
        (*cell++)->Show(LanguageTool::GetText("day_format", day), RewardsOf(row->rewardinfo()),
                        day <= signedDays ? GiftDay::Taken
                        : isNext          ? GiftDay::Ready
                                          : GiftDay::Later,
                        Bind<&SevenSignInCtrl::OnCard>(this));
    }
    // Without the cast the division would be in whole numbers, and 3 of 7 days would give 0
    // instead of about 0.43.
    step->SetValue(static_cast<float>(signedDays) / lastDay);
    // At 6 signed days this button replaces todayBtn. From 7 on, both stay hidden even on a day
    // without a sign-in.
    sevenBtn->SetActive(isDue && signedDays + 1 == lastDay);
    todayBtn->SetActive(isDue && signedDays + 1 < lastDay);
    signedObj->SetActive(!isDue);
    const std::string owned = signedDays < lastDay ? OwnedHeroNote(HeroOfLastDay()) : "";
    if (!owned.empty()) heroLab->SetText(owned);
    if (GamePlatform::IsPemrick()) ShowHero();
}

// Shows the figure of the hero whom the last gift brings, with the words beside it.
void SevenSignInCtrl::ShowHero() {
    constexpr Vector2 besideFigure{46, -92}, twoLines{230, 44};
    // ShowData can run many times, so a child under heroParent serves as the sign that the figure
    // is already there.
    if (!heroParent->Children().empty()) return;
    heroLab->Owner()->SetLocalPosition({besideFigure, 0});
    heroLab->SetSize(twoLines);
    const HeroEntity* hero = HeroManager::Instance().GetHeroConfigById(HeroOfLastDay());
    if (hero) ViewManager::Instance().CreateUIModel(hero->ModelId(), heroParent.Get(), 1, "UI", "UIHero");
}

// Counts as a tap on the button, which takes no other tap until the answer has come.
void SevenSignInCtrl::OnCard() {
    // ShowData activates sevenBtn only for the last gift; for the earlier ones the tap stands for
    // todayBtn.
    const auto& button = sevenBtn->IsActiveSelf() ? sevenBtn : todayBtn;
    PendingClick::Handle(button.Get(), &SevenSignInCtrl::OnSign);
}

void SevenSignInCtrl::OnSign() { ActivityManager::Instance().SendSevenSignInMsg(); }

}  // namespace lordward
