/*
 * Shows one way of signing in to the guild and sends the request when its button is tapped.
 * OnStart fills the item from the config row that belongs to its type, and SetInfo also keeps the
 * contribution this way earns. A tap asks the server, and only the success callback writes that
 * contribution and the new status into the local guild data.
 */
#include "guild/members/society_sign_in_item.h"

#include "base_entity.pb.h"
#include "config/language_tool.h"
#include "guild/society_manager.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/guild.h"
#include "player/player_info.h"
#include "society_sign_in_entity.pb.h"
#include "ui/controls/red_point.h"
#include "ui/controls/resource_ctrl.h"
#include "ui/display/number_texts.h"
#include "ui/items/reward.h"

namespace lordward {

REGISTER_COMPONENT(SocietySignInItem);

namespace {

// Gives "×" and the number for the rewards of one type; a type that the rewards lack counts as
// zero.
std::string Times(const RewardList& rewards, int item) {
    std::int64_t sum = 0;
    for (const auto& reward : rewards) {
        if (reward.Type() == item) sum = reward.Num();
    }
    return "×" + GameUtil::GetNumString(sum, 1);
}

}  // namespace

// `type` must be set before this runs, as both the title and the config row follow from it.
void SocietySignInItem::OnStart() {
    BindClick(signInBtn, Bind<&SocietySignInItem::onButton>(this));
    titleLab->SetText(LanguageTool::GetText("society_sign_in_type_" + std::to_string(type)));
    SetInfo();
}

void SocietySignInItem::SetInfo() {
    // Types start at 1 and the rows at 0, so type 3 reads row 2. Without a row the labels stay as
    // they are.
    const SocietySignInEntity* row = SocietyManager::Instance().GetSocietySignInEntity(type - 1);
    if (!row) return;
    contributionLab->SetText(Times(row->RewardInfo(), KnapsackType::SocietyCoin));
    expLab->SetText(Times(row->SocietyRewardInfo(), KnapsackType::SocietyExp));
    activeLab->SetText(Times(row->SocietyRewardInfo(), KnapsackType::SocietyActive));
    // Kept for Success(), which credits this number to the player without reading the reply.
    for (const auto& reward : row->RewardInfo()) {
        if (reward.Type() == KnapsackType::SocietyCoin) contribution_ = reward.Num();
    }
    const std::vector<Reward> costs = RewardsOf(row->CostInfo());
    const Reward cost = costs.empty() ? Reward{} : costs[0];
    ResourceCtrl::BindResourceController(*costLab, *costIcon, cost.type, cost.num);
    // Comes after the binding, which was given an empty Reward here, so that the free text is what
    // stays on the label.
    if (costs.empty()) costLab->SetTextKey("guild_free");
    UpdateStatus();
}

void SocietySignInItem::UpdateStatus() {
    // The question doesn't involve `type`: one answer holds for whichever way this item stands
    // for.
    const bool isDone = SocietyManager::Instance().IsSignIn();
    signInBtn->SetUsable(!isDone);
    GameUtil::SetRedPoint(signInBtn->Owner(), !isDone);
}

void SocietySignInItem::onButton() {
    Ask(NetProtocol::ON_SOCIETY_SIGN_IN, {{"status", type}}, Bind<&SocietySignInItem::Success>(this));
}

void SocietySignInItem::Success() {
    if (auto* guild = SocietyManager::Instance().GetInfo()) {
        guild->AddMyContribution(PlayerInfo::Instance().GpId, contribution_);
        guild->SetSignInStatus(PlayerInfo::Instance().GpId, type);
    }
}

}  // namespace lordward
