/*
 * Shows the guild's warehouse in four pages and lets the player draw a number for the chosen item.
 * The panel registers its handlers first and then asks for the data, which the handlers store in
 * `lots_`. ShowData copies the items of the current page to `shown_`, and both the cells and the
 * description are filled from there. A tap on the draw button passes the checks in the
 * description, then goes through Roll to the server, and OnRolled stores the answer and opens the
 * rolling number. `chosen_` links the list and the description.
 */
#include "guild/warehouse/society_ware_house_ctrl.h"

#include <algorithm>

#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "guild/roll_num_ctrl.h"
#include "guild/society_manager.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/guild.h"
#include "net/net_receive_manager.h"
#include "shop/stamina/power_public_panel.h"
#include "society_item_entity.pb.h"
#include "ui/controls/resource_ctrl.h"
#include "ui/display/item_icons.h"
#include "ui/display/item_texts.h"
#include "ui/navigation/opens.h"
#include "ui/panels/ui_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(SocietyWareHouseItemDesc);
REGISTER_COMPONENT(SocietyWareHouseCtrl);

OPENS(SocietyHouse, SocietyWareHouseCtrl);

void SocietyWareHouseItemDesc::OnCreate() {
    BindClick(rollBtn, Bind<&SocietyWareHouseItemDesc::OnLotReward>(this));
}

// Shows one lot, not the whole stock: with groups of 10 and a stock of 4 the lot has 4 items, and
// at a unit price of 3 it costs 12. An item without a row is shown as one lot of the entire stock,
// without a price. A cost type of 0 stands for no price, and OnLotReward relies on it. The type
// and cost are kept for the tap that may follow.
void SocietyWareHouseItemDesc::Init(const SocietyWareHouseData& lot, std::int64_t hasNum) {
    const SocietyItemEntity* row = SocietyWareHouseMgr::GetSocietyItemEntity(lot.itemType);
    const std::int64_t size = row ? std::min<std::int64_t>(row->GroupNum(), hasNum) : hasNum;
    const bool hasPrice = row && row->costinfo_size() > 0;
    itemType_ = lot.itemType;
    costType_ = hasPrice ? row->CostInfo()[0].Type() : 0;
    cost_ = hasPrice ? row->CostInfo()[0].Num() * size : 0;

    item->Init(lot.itemType, size, 1);
    nameLab->SetText(GameUtil::GetItemNameHasColor(lot.itemType) + " x" + std::to_string(size));
    hasNumLab->SetText(std::to_string(hasNum));
    rollNameLab->SetText(lot.GetMaxLotName());
    rollNumLab->SetText(std::to_string(lot.maxLotNum));
    myRollNumLab->SetText(std::to_string(std::max(lot.myLotNum, 0)));
    unitPriceLab->SetText(hasPrice ? GameUtil::GetPrice(row->CostInfo()[0].Num()) : "");
    GameUtil::SetCostIcon(unitPriceIcon.Get(), costType_);
    ResourceCtrl::BindResourceController(*priceLab, *priceIcon, costType_, cost_);
    // An open lot shows the button, a lot that the player has drawn for shows the mark instead,
    // and an allocated lot shows neither, nor a price.
    rollBtn->SetActive(!lot.IsDrawn() && !lot.IsAllocated());
    rolledObj->SetActive(lot.IsDrawn() && !lot.IsAllocated());
    priceObj->SetActive(hasPrice && !lot.IsAllocated());
}

// The cost is tested before the time, so a player who lacks the means sees the purchase panel even
// outside the hours for draws. Nothing is taken from the bag here; only the callback runs, with
// the item type from the last Init.
void SocietyWareHouseItemDesc::OnLotReward() {
    if (costType_ > 0 && !KnapsackManager::Instance().IsItemEnough(costType_, cost_)) {
        return PowerPublicPanel::CreateWithSocietyBadge();
    }
    if (!SocietyManager::Instance().CheckWareHouseTime()) {
        return (void)WeakTipCtrl::CreateTip("ware_house_roll_not_in_time");
    }
    onRoll_(itemType_);
}

SocietyWareHouseCtrl* SocietyWareHouseCtrl::Create() {
    return UIComponent::Create<SocietyWareHouseCtrl>(PATH);
}

void SocietyWareHouseCtrl::OnCreate() {
    GuildPanel::OnCreate();
    timeLab->SetText(
        LanguageTool::GetText("ware_house_roll_time_desc", GlobalConfig::Instance().societyPotLotTime));
    dataItemDescCtrl->Owner()->SetActive(false);
    dataItemDescCtrl->SetRotBack(Bind<&SocietyWareHouseCtrl::Roll>(this));
    noneObj->SetActive(false);
    // The server also sends these entries unasked: when another member has drawn, or an item was given away.
    NetReceiveManager::Instance().AddHandler(
        NetCall::ON_SOCIETY_STORY_LOAD_WAREHOUSE,
        Bind(this, [this](const JsonValue& push) { lots_.UpdateWareData(push.Get("data")); }));
    NetReceiveManager::Instance().AddHandler(
        NetCall::ON_SOCIETY_WARE_HOUSE_DATA_ROCK_DETAIL,
        Bind(this, [this](const JsonValue& push) { lots_.UpdateWareRewardDatas(push.Get("data")); }));
    // Comes last, so that the handlers are in place when the answer arrives. OnLoaded gets no
    // data; the lists reach `lots_` only through those handlers.
    Load();
}

void SocietyWareHouseCtrl::Load() {
    Ask(NetProtocol::ON_SOCIETY_STORY_LOAD_WAREHOUSE, {}, Bind<&SocietyWareHouseCtrl::OnLoaded>(this));
}

void SocietyWareHouseCtrl::OnLoaded() {
    // Load can run again after a draw. The tabs are then already set up, and the early return
    // keeps the page that the player is on.
    if (tabs->Chosen() != TabStrip::none) return;
    tabs->Init({{"knapsack_page_1"}, {"knapsack_page_2"}, {"ware_house_packages"}, {"ware_house_my_lots"}},
               Bind<&SocietyWareHouseCtrl::ShowPage>(this));
}

void SocietyWareHouseCtrl::ShowPage() {
    ShowData();
    endLessList->RepositionNow();
}

void SocietyWareHouseCtrl::ShowData() {
    // The values must follow the order of the tabs in OnLoaded. The fourth tab has no name here
    // and falls through to the lots that the player has drawn for.
    enum { All, Equips, Packages };
    const int page = tabs->Chosen();
    // While the wheels still roll, the list doesn't show the new number.
    if (page == TabStrip::none || UIManager::GetInstance().GetUIComponentByName(RollNumCtrl::PATH)) return;
    shown_ = page == All        ? lots_.GetAllData()
             : page == Equips   ? lots_.GetEquipData()
             : page == Packages ? lots_.GetPackageData()
                                : lots_.GetWareHouseDatas();
    noneObj->SetActive(shown_.empty());
    dataItemDescCtrl->Owner()->SetActive(!shown_.empty());
    const auto isChosen = [this](const auto& item) { return item->id == chosen_; };
    // Keeps the choice as long as the item is still on the page, and otherwise takes the first
    // item, or 0 for an empty page. This must happen before the list is shown, because FillCell
    // compares each cell with `chosen_`.
    if (std::ranges::none_of(shown_, isChosen)) chosen_ = shown_.empty() ? 0 : shown_.front()->id;
    endLessList->Show(Bind<&SocietyWareHouseCtrl::FillCell>(this), int(shown_.size()));
    // Runs even when the choice hasn't changed, since the lot behind it may have a new highest
    // number or a new owner.
    if (chosen_ != 0) Choose(chosen_);
}

void SocietyWareHouseCtrl::FillCell(SceneObject* object, int index) {
    auto* cell = object->Get<KnapsackItemCtr>();
    const KnapsackItem& item = *At(shown_, index);
    cell->Init(item, 0.9f, Bind<&SocietyWareHouseCtrl::ItemClickBack>(this));
    cell->SetClickShowDes(false, false);
    cell->SetSelectState(item.id == chosen_);
}

void SocietyWareHouseCtrl::ItemClickBack(KnapsackItemCtr* cell) {
    Choose(cell->ItemType());
    // Choose only changes the description and `chosen_`; the cells have to be filled again to move
    // the selection mark.
    endLessList->UpdateItem();
}

void SocietyWareHouseCtrl::Choose(int itemType) {
    chosen_ = itemType;
    const auto item = std::ranges::find(shown_, itemType, [](const auto& shown) { return shown->id; });
    // The number comes from the item on the current page: the stock on the first three pages, and
    // the lot's own itemNum on the page of drawn lots. An item that isn't on the page leaves the
    // description as it was.
    if (item != shown_.end()) dataItemDescCtrl->Init(lots_.GetWareHouseData(itemType), (*item)->num);
}

void SocietyWareHouseCtrl::Roll(int itemType) {
    // Reads the lot afresh, because a push may have changed it since the description was filled
    // and its button shown.
    const SocietyWareHouseData lot = lots_.GetWareHouseData(itemType);
    if (lot.IsAllocated() || lot.IsDrawn()) return;
    AskWithMask(NetProtocol::ON_SOCIETY_WARE_HOUSE_ROCK_DETAIL, {{"type", itemType}},
                Bind<&SocietyWareHouseCtrl::OnRolled>(this), Bind<&SocietyWareHouseCtrl::Load>(this));
}

void SocietyWareHouseCtrl::OnRolled(const JsonValue& reply) {
    const JsonValue data =
        GameUtil::GetServerJsonToData(reply, NetCall::ON_SOCIETY_WARE_HOUSE_DATA_ROCK_DETAIL_UPDATE);
    if (data.IsNull()) return;
    // The lot is stored before the panel opens, so the new number is already there when ShowData
    // next fills the page. Until the panel is gone, ShowData returns early and doesn't give the
    // result away.
    RollNumCtrl::Create(lots_.UpdateWareRewardData(data).myLotNum);
}

}  // namespace lordward
