/*
 * Shows one VIP level at a time, with its rights and its gift, and lets the player turn to other
 * levels and buy the gift. Every change of page goes through ShowContent, which sets level_ only
 * if that level has a row, so the methods it calls find one. OnBuy sends the purchase to the
 * server, and a refusal comes back to OnRefused.
 */
#include "shop/vip/vip_controller.h"

#include <algorithm>

#include "config/language_tool.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/shop.h"
#include "player/player_info.h"
#include "player/player_manager.h"
#include "ui/controls/resource_ctrl.h"
#include "ui/dialogs/confirm_dlg.h"
#include "ui/display/item_texts.h"
#include "ui/items/reward_grid.h"
#include "ui/lists/grid_cells.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "vip_item_entity.pb.h"
#include "vip_level_entity.pb.h"

namespace lordward {

REGISTER_COMPONENT(VIPController);

namespace {

const VipLevelEntity* RowOf(int level) {
    // Levels below 1 have no row, which also hides lastBtn at level 1.
    return level > 0 ? PlayerManager::Instance().GetVipLevelGift(level) : nullptr;
}

void GoToDiamonds() { GotoFucManager::Instance().GotoMainShop(ShopPageType::Diamond); }

}  // namespace

void VIPController::OnCreate() {
    BindClick(chargeBtn, &GoToDiamonds);
    BindClick(buyBtn, Bind<&VIPController::OnBuy>(this));
    BindClick(lastBtn, Bind(this, [this] { ShowContent(level_ - 1); }));
    BindClick(nextBtn, Bind(this, [this] { ShowContent(level_ + 1); }));
}

// A player at level 0 has no row to show, so the page starts at level 1.
void VIPController::Init() { ShowContent(std::max(PlayerInfo::Instance().VipLevel(), 1)); }

void VIPController::ShowData() {
    progress->Refresh();
    // A refresh keeps the level to which the player has turned, rather than going back to his own.
    ShowContent(level_);
}

void VIPController::ShowContent(int level) {
    // A level without a row leaves the page as it was.
    if (!RowOf(level)) return;
    level_ = level;
    lastBtn->SetActive(RowOf(level - 1));
    nextBtn->SetActive(RowOf(level + 1));
    ShowPrivileges();
    ShowGift();
}

void VIPController::ShowPrivileges() {
    itemsTitle->SetText(LanguageTool::GetText("vip_items_des", level_));
    const auto& privileges = PlayerManager::Instance().GetVipLevelItems(level_);
    // The iterator below moves in step with the privileges, so there must be a cell for each of
    // them.
    const auto cells = ShowCells(*itemGrid, *itemLab->Owner(), privileges.size());
    auto cell = cells.begin();
    for (const auto& [type, row] : privileges) {
        (*cell++)->Get<Label>()->SetText(LanguageTool::GetText(row->Desc(), row->Value()));
    }
}

void VIPController::ShowGift() {
    const VipLevelEntity& row = *RowOf(level_);
    giftTitle->SetText(LanguageTool::GetText("vip_gift_des", level_));
    ShowRewards(*giftGrid, RewardsOf(row.rewardinfo()));
    worthLab->SetText(LanguageTool::GetText("worth_tip", row.Worth()));
    const bool hasPrice = row.costinfo_size() > 0;
    if (hasPrice) {
        const auto& cost = row.costinfo(0);
        ResourceCtrl::BindResourceController(*costLab, *costIcon, cost.type(), cost.num());
    }
    // Either the button or the bought mark is shown, never both.
    const bool isBought = PlayerManager::Instance().IsBuyVipReward(level_);
    buyBtn->SetActive(!isBought);
    boughtObj->SetActive(isBought);
}

void VIPController::OnBuy() {
    // The gift of a level that the player hasn't reached leads to the diamond shop, and no request
    // is sent.
    if (PlayerInfo::Instance().VipLevel() < level_) {
        ConfirmDlg::CreateConfirm(&GoToDiamonds, nullptr, LanguageTool::GetText("dialog_confirm_title"),
                                  LanguageTool::GetText("vip_charge_tip"));
        return;
    }
    // The reply comes later, when the player may have turned to another level, so the level asked
    // for is captured instead of level_.
    const int level = level_;
    Ask(NetProtocol::BUY_VIP_GIFT, {{"level", level}}, nullptr,
        Bind(this, [this, level](const JsonValue& reply) { OnRefused(level, reply); }));
}

void VIPController::OnRefused(int level, const JsonValue& reply) {
    constexpr int boughtBefore = 1303;
    // This code means that the server counts the gift as bought while the page still offered it.
    // Recording it here brings the two together, and ShowGift then takes the button away. Other
    // refusals change nothing on the page.
    if (reply.Get("sc").GetInt() != boughtBefore) return;
    PlayerManager::Instance().AddVipLevelRewardRecord(level);
    ShowGift();
}

}  // namespace lordward
