/*
 * Lists the gifts that depend on how many luxury tokens were bought on the server, and requests
 * one when its button is clicked. ShowData takes count, targets and taken ids from the manager and
 * hands each row to a StepRow. OnTake has the last word on a click, since the rows themselves
 * don't reflect whether the player owns a luxury token.
 */
#include "shop/war_token/war_token_total_ctrl.h"

#include <algorithm>

#include "config/language_tool.h"
#include "net/ask.h"
#include "net/codes/shop.h"
#include "shop/war_token/war_token_mgr.h"
#include "ui/lists/cells.h"
#include "ui/tips/weak_tip_ctrl.h"
#include "war_token_welfare_entity.pb.h"

namespace lordward {

REGISTER_COMPONENT(WarTokenTotalCtrl);

WarTokenTotalCtrl* WarTokenTotalCtrl::Create(int type) {
    auto* popup = UIComponent::Create<WarTokenTotalCtrl>(PATH);
    popup->type_ = type;
    return popup;
}

void WarTokenTotalCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&WarTokenTotalCtrl::End>(this));
    BindClick(maskObj, Bind<&WarTokenTotalCtrl::End>(this));
}

// Gifts that can be taken come first, taken ones last.
void WarTokenTotalCtrl::ShowData() {
    const WarTokenMgr& tokens = WarTokenMgr::Instance();
    const WarTokenData* data = tokens.GetWarTokenData(type_);
    // Without progress data the count is 0, and the gifts are still listed.
    const std::int64_t count = data ? data->boughtCount : 0;
    countLab->SetText(LanguageTool::GetText("had_buy_count_format", count));
    const auto stateOf = [&](const WarTokenWelfareEntity* row) {
        return StepRow::StateOf(count, row->Target(), tokens.IsRecvWelfare(row->Id()));
    };
    // A copy, because the sort below must not reorder the manager's own list.
    WarTokenMgr::Welfare rows = tokens.GetWelfareList(type_);
    // The state decides first and the id breaks ties, so gifts in the same state stay in ascending
    // order of id.
    std::ranges::stable_sort(rows, {}, [&](const auto* row) { return std::pair(stateOf(row), row->Id()); });
    FillCells(grid, preItem, rows, [&](StepRow& cell, const WarTokenWelfareEntity* row) {
        cell.Init(LanguageTool::GetText("cur_server_reach_total_buy_num_format", row->Target()), count,
                  row->Target(), tokens.IsRecvWelfare(row->Id()), RewardsOf(row->rewardinfo()),
                  Bind(this, [this, id = row->Id()] { OnTake(id); }));
    });
}

void WarTokenTotalCtrl::OnTake(int id) {
    // Players without a luxury token in an open grade get a tip, and no request is sent.
    if (!WarTokenMgr::Instance().IsOwner(type_)) {
        return (void)WeakTipCtrl::CreateTip("war_token_owners_only");
    }
    Ask(NetProtocol::ON_GET_WAR_TOKEN_WELFARE_REWARD, {{"id", id}});
}

}  // namespace lordward
