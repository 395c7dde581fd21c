/*
 * Runs a mall where the player fills a basket and pays for it in diamonds, less a coupon. A count
 * chosen at a good passes through SetCount and Put into basket_, and RefreshList derives the
 * lines, the sum, the price and the coupon hint from that. ShowData first cuts the basket down to
 * what can still be bought, then redraws both sides. An order goes from OnOrder through a dialog
 * to Order, which compares the confirmed price with the current one before it sends the basket.
 */
#include "shop/mall/eleven_mall_panel_ctrl.h"

#include <algorithm>
#include <vector>

#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/shop.h"
#include "ui/controls/resource_ctrl.h"
#include "ui/dialogs/confirm_dlg.h"
#include "ui/display/item_texts.h"
#include "ui/lists/cells.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(ElevenMallGoodItemCtrl);
REGISTER_COMPONENT(ElevenMallShopingListItemCtrl);
REGISTER_COMPONENT(ElevenMallPanelCtrl);

namespace {

ElevenMallDataMgr& Mall() { return ElevenMallDataMgr::Instance(); }

// Goods that are sold out come last.
std::vector<MallGoodInfo> SortedGoods() {
    std::vector<MallGoodInfo> goods;
    for (const auto& [id, good] : Mall().MallGoodList()) goods.push_back(good);
    // The key is a pair, and false sorts before true: good 7 with nothing left comes after good 9
    // with two left. Equal goods are ordered by id.
    std::ranges::sort(
        goods, {}, [](const MallGoodInfo& good) { return std::pair(good.GetBuyCount() < 1, good.goodId); });
    return goods;
}

}  // namespace

void ElevenMallGoodItemCtrl::Init(const MallGoodInfo& good, int chosen, OnChange onChange) {
    const int left = good.GetBuyCount();
    item->Init(good.itemType, good.itemNum, 1);
    nameLab->SetText(GameUtil::GetItemNameById(good.itemType));
    ResourceCtrl::BindResourceController(costLab->Owner()->Parent(), KnapsackType::Diamond, good.costNum);
    leftLab->SetText(left > 0 ? FormatText("{0} {1}", LanguageTool::GetText("limit_buy_count"), left) : "");
    boughtObj->SetActive(left < 1);
    count->Owner()->SetActive(left > 0);
    // A sold-out good has its chooser hidden, so there is no range to set up.
    if (left < 1) return;
    // The id is copied because the callback outlives the good: ShowData passes goods from a
    // temporary list.
    count->Init(
        0, left, [id = good.goodId, onChange = std::move(onChange)](int number) { onChange(id, number); },
        chosen);
}

void ElevenMallPanelCtrl::OnCreate() {
    UIComponent::OnCreate();
    SetTitle(LanguageTool::GetText("eleven_mall_title"));
    AddCostInfo({KnapsackType::Diamond});
    BindClick(clearBtn, Bind<&ElevenMallPanelCtrl::OnClear>(this));
    BindClick(buyBtn, Bind<&ElevenMallPanelCtrl::OnOrder>(this));
    if (!Mall().IsLoadData()) Mall().LoadData();
}

// Goods that can't be bought any more leave the basket.
void ElevenMallPanelCtrl::ShowData() {
    timeLab->Begin(Mall().EndTime());
    // The loop runs over a copy, since Put may erase entries from basket_ meanwhile.
    for (const auto& [id, count] : RowIndex(basket_)) {
        // With 3 in the basket and 1 left, 1 stays; with none left, Put removes the good.
        Put(id, std::min(count, Mall().MallGoodList().Get(id).GetBuyCount()));
    }
    FillCells(goodGrid, goodItem, SortedGoods(),
              [this](ElevenMallGoodItemCtrl& cell, const MallGoodInfo& good) {
                  // The cells read their counts from the basket, so it must have been cut down
                  // before.
                  cell.Init(good, basket_.Get(good.goodId), Bind<&ElevenMallPanelCtrl::SetCount>(this));
              });
    RefreshList();
}

// The goods are redrawn too, so that their choosers go back to 0.
void ElevenMallPanelCtrl::Empty() {
    basket_.clear();
    ShowData();
}

// Keeps the rule that basket_ holds positive counts only, so no line and no order has a count of
// 0.
void ElevenMallPanelCtrl::Put(int goodId, int count) {
    if (count > 0) {
        basket_[goodId] = count;
    } else {
        basket_.erase(goodId);
    }
}

// Only the basket's side is redrawn; the chooser in use isn't set up again.
void ElevenMallPanelCtrl::SetCount(int goodId, int count) {
    Put(goodId, count);
    RefreshList();
}

std::int64_t ElevenMallPanelCtrl::Total() const {
    std::int64_t total = 0;
    for (const auto& [id, count] : basket_) {
        // The cost is widened before the multiplication, so the product has 64 bits.
        total += std::int64_t{Mall().MallGoodList().Get(id).costNum} * count;
    }
    return total;
}

void ElevenMallPanelCtrl::RefreshList() {
    FillCells(listGrid, listItem, basket_, [this](ElevenMallShopingListItemCtrl& line, const auto& entry) {
        const MallGoodInfo good = Mall().MallGoodList().Get(entry.first);
        line.item->Init(good.itemType, good.itemNum, 0.6f);
        line.nameLab->SetText(GameUtil::GetItemNameById(good.itemType));
        line.countLab->SetText(FormatText("× {0}", entry.second));
        line.costLab->SetText(GameUtil::GetPrice(std::int64_t{good.costNum} * entry.second));
        BindClick(line.deleteBtn, Bind(this, [this, id = entry.first] {
                      basket_.erase(id);
                      // RefreshList alone would leave the old count in the good's chooser.
                      ShowData();
                  }));
    });
    const std::int64_t total = Total();
    const CouponInfo next = Mall().GetNextCouponInfoWithCost(total);
    // The price has the coupon taken off, while totalLab shows the sum before it.
    ResourceCtrl::BindResourceController(*priceLab, *priceIcon, KnapsackType::Diamond, Mall().PriceOf(total));
    totalLab->SetText(std::to_string(total));
    buyBtn->SetUsable(total > 0);
    // The hint appears only for a coupon whose level is no higher than WorthOfStock().
    const bool isInReach = next.offLevel > 0 && next.offLevel <= Mall().WorthOfStock();
    // With coupons at 100 and 500, a sum of 100 gives the hint that 400 are missing. At 520 the
    // next level is still 500, so the first text is used.
    hintLab->SetText(!isInReach               ? ""
                     : next.offLevel <= total ? LanguageTool::GetText("elevent_mall_next_dis_cost_title_1")
                                              : LanguageTool::GetText("elevent_mall_next_dis_cost_title",
                                                                      next.offLevel - total, next.offCount));
}

void ElevenMallPanelCtrl::OnClear() {
    const int off = Mall().GetCouponInfoWithCost(Total()).offCount;
    // Without a coupon to lose, the basket is emptied at once; otherwise the player is asked
    // first.
    if (off < 1) return Empty();
    ConfirmDlg::CreateConfirm(Bind<&ElevenMallPanelCtrl::Empty>(this), nullptr,
                              LanguageTool::GetText("eleven_mall_clean_dialog", off));
}

void ElevenMallPanelCtrl::OnOrder() {
    if (!Mall().IsMallOpen()) return (void)WeakTipCtrl::CreateTip("turntable_505_not_in_time");
    const std::int64_t total = Total(), price = Mall().PriceOf(total);
    if (total < 1) return;
    const int off = Mall().GetCouponInfoWithCost(total).offCount;
    const std::int64_t next = Mall().GetNextCouponInfoWithCost(total).offLevel;
    // At a sum of 520 and a level of 500 this is -20, which the test below 1 treats as nothing
    // missing.
    const std::int64_t missing = next <= Mall().WorthOfStock() ? next - total : 0;
    ConfirmDlg::CreateConfirm(Bind(this, [this, price] { Order(price); }), nullptr,
                              missing < 1 ? LanguageTool::GetText("eleven_mall_buy_dialog_2", off)
                                          : LanguageTool::GetText("eleven_mall_buy_dialog_1", off, missing));
}

void ElevenMallPanelCtrl::Order(std::int64_t price) {
    // The basket or the coupons may have changed while the dialog was open. The player then gets a
    // tip instead of paying a price he hasn't confirmed.
    if (price != Mall().PriceOf(Total())) return (void)WeakTipCtrl::CreateTip("offer_changed");
    if (!KnapsackManager::Instance().IsItemEnoughWithTip(KnapsackType::Diamond, price, true)) return;
    JsonValue lines = JsonValue::Array();
    for (const auto& [id, count] : basket_) {
        JsonValue line;
        lines.Add(line.Add("id", id).Add("count", count));
    }
    Ask(NetProtocol::BUY_ELEVEN_MALL_INFO, {{"items", lines}}, Bind<&ElevenMallPanelCtrl::Empty>(this));
}

}  // namespace lordward
