/*
 * Shows what the luxury token of one grade pays and starts its purchase. Create stores the token,
 * the grade and the callback, and ShowData then sums the luxury rows that the manager holds for
 * them. A click on the buy button goes through GoPay to OnOrdered, which closes the popup and
 * passes the news on to whoever opened it.
 */
#include "shop/war_token/war_token_luxury_ctrl.h"

#include <algorithm>

#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "shop/recharge/go_pay.h"
#include "shop/recharge/recharge_manager.h"
#include "shop/war_token/war_token_mgr.h"
#include "ui/items/reward_grid.h"
#include "war_token_entity.pb.h"
#include "war_token_grade_entity.pb.h"

namespace lordward {

REGISTER_COMPONENT(WarTokenLuxuryCtrl);

namespace {

// Merges rewards by type, so that each type fills one cell. With 50 of type 1 in the sum, adding
// 30 of type 1 and 5 of type 2 gives 80 and 5. Types keep the order in which they first appear.
void AddTo(std::vector<Reward>& sum, const std::vector<Reward>& rewards) {
    for (const Reward& reward : rewards) {
        const auto known = std::ranges::find(sum, reward.type, &Reward::type);
        if (known == sum.end()) {
            sum.push_back(reward);
        } else {
            known->num += reward.num;
        }
    }
}

// Null when the grade has no row in the table, so callers check the result before they use the
// price.
const ShopItemConfig* GoodOf(int type, int grade) {
    const WarTokenGradeEntity* row = WarTokenMgr::Instance().GetWarTokenGrade(type, grade);
    return row ? RechargeManager::Instance().GetGoodOfType(row->OrderType()) : nullptr;
}

}  // namespace

WarTokenLuxuryCtrl* WarTokenLuxuryCtrl::Create(int type, int grade, SystemDelegate::VoidDelegate onOrdered) {
    auto* popup = UIComponent::Create<WarTokenLuxuryCtrl>(PATH);
    // These fields are set on a component that exists already, so OnCreate only binds the buttons
    // and leaves reading them to ShowData.
    popup->type_ = type;
    popup->grade_ = grade;
    popup->onOrdered_ = std::move(onOrdered);
    return popup;
}

void WarTokenLuxuryCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(buyBtn, Bind<&WarTokenLuxuryCtrl::OnBuy>(this));
    BindClick(closeBtn, Bind<&WarTokenLuxuryCtrl::End>(this));
    BindClick(maskObj, Bind<&WarTokenLuxuryCtrl::End>(this));
}

void WarTokenLuxuryCtrl::ShowData() {
    const WarTokenMgr& tokens = WarTokenMgr::Instance();
    titleLab->SetText(FormatText("{0}  {1}", LanguageTool::GetText(FormatText("war_token_title_{0}", type_)),
                                 LanguageTool::GetText("grade_num_format", grade_)));
    const ShopItemConfig* good = GoodOf(type_, grade_);
    buyBtn->SetActive(good);
    buyLab->SetText(good ? good->PriceText() : "");
    const WarTokenData* data = tokens.GetWarTokenData(type_);
    std::vector<Reward> total, now;
    for (const auto* row : tokens.GetWarTokenList(type_, grade_, WarTokenType::Luxury)) {
        AddTo(total, RewardsOf(row->rewardinfo()));
        // A target counts once progress equals it: at progress 20, targets 10 and 20 go into both
        // sums, target 30 only into the total. Without progress data the second sum stays empty
        // and its block is hidden.
        if (data && row->Target() <= data->currValue) AddTo(now, RewardsOf(row->rewardinfo()));
    }
    ShowRewards(*totalGrid, total);
    ShowRewards(*nowGrid, now);
    nowObj->SetActive(!now.empty());
}

void WarTokenLuxuryCtrl::OnBuy() {
    const ShopItemConfig* good = GoodOf(type_, grade_);
    // A click that arrives after the popup has closed must not start a payment.
    if (good && !IsClosed()) GoPay(*good, Bind<&WarTokenLuxuryCtrl::OnOrdered>(this));
}

void WarTokenLuxuryCtrl::OnOrdered() {
    End();
    onOrdered_();
}

}  // namespace lordward
