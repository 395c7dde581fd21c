/*
 * Keeps the guild's stock and the state of its lots, which arrive in separate lists and are joined
 * only by item type. UpdateWareData replaces the stock with its equipment and package views, while
 * the lots are replaced as a whole or one at a time after a draw. Reading a lot gives a copy, so a
 * caller's lot doesn't change with later updates.
 */
#include "guild/warehouse/ware_house_lots.h"

#include <algorithm>

#include "config/language_tool.h"
#include "foundation/entries.h"
#include "foundation/player_text.h"
#include "guild/society_manager.h"
#include "item_entity.pb.h"
#include "items/knapsack_manager.h"
#include "society_item_entity.pb.h"

namespace lordward {

namespace {

// Sorts by kind, quality and id, the greatest first.
void Sort(SocietyWareHouseMgr::Items& items) {
    std::ranges::stable_sort(items, std::greater(), [](const auto& item) {
        return std::tuple(item->GetBagType(), item->GetQuality(), item->id);
    });
}

}  // namespace

SocietyWareHouseData::SocietyWareHouseData(const JsonValue& json)
    : itemType(json.Get("type").GetInt()),
      itemNum(json.Get("num").GetLong()),
      maxLotName(PlayerText(json.Get("maxLotName"))),
      maxLotNum(json.Get("maxLotNum").GetInt()),
      myLotNum(json.Get("myLotNum").GetInt()),
      allocated(json.Get("allocated").GetInt()) {}

std::string SocietyWareHouseData::GetMaxLotName() const {
    return maxLotName.empty() ? LanguageTool::GetText("society_no_notify") : maxLotName;
}

// The new list replaces the old one entirely. The three lists share the same item objects, and a
// list that a caller copied earlier keeps its items alive after the clearing.
void SocietyWareHouseMgr::UpdateWareData(const JsonValue& list) {
    all_.clear();
    equips_.clear();
    packages_.clear();
    ForEachEntry(list, [this](const JsonValue& json) {
        const auto item =
            std::make_shared<KnapsackItem>(json.Get("type").GetInt(), json.Get("num").GetLong());
        all_.push_back(item);
        if (item->GetBagType() == int(BagType::Equip)) equips_.push_back(item);
        if (item->GetBagType() == int(BagType::Package)) packages_.push_back(item);
    });
    for (Items* items : {&all_, &equips_, &packages_}) Sort(*items);
}

void SocietyWareHouseMgr::UpdateWareRewardDatas(const JsonValue& list) {
    lots_.clear();
    ForEachEntry(list, [this](const JsonValue& json) { UpdateWareRewardData(json); });
}

SocietyWareHouseData SocietyWareHouseMgr::UpdateWareRewardData(const JsonValue& json) {
    const auto lot = std::make_shared<SocietyWareHouseData>(json);
    lots_[lot->itemType] = lot;
    return *lot;
}

SocietyWareHouseData SocietyWareHouseMgr::GetWareHouseData(int itemType) const {
    const auto lot = lots_.Get(itemType);
    // An item that the server sent no lot for counts as open, with all numbers at 0, so callers
    // needn't test for a missing lot.
    return lot ? *lot : SocietyWareHouseData(itemType);
}

SocietyWareHouseMgr::Items SocietyWareHouseMgr::GetWareHouseDatas() const {
    Items items;
    for (const auto& [type, lot] : lots_) {
        // The items are built anew with the amount in the lot, not the amount in stock. They come
        // in the order of `lots_`, without the sorting that the other lists get.
        if (lot->IsDrawn()) items.push_back(std::make_shared<KnapsackItem>(type, lot->itemNum));
    }
    return items;
}

const SocietyItemEntity* SocietyWareHouseMgr::GetSocietyItemEntity(int itemType) {
    const SocietyManager& guild = SocietyManager::Instance();
    const ItemEntity* row = KnapsackManager::Instance().GetItem_tab(itemType);
    if (!row) return nullptr;
    // Prices are set for a type and quality, so items that agree in both share a row. The box key
    // is the exception: its own id stands in place of the type, with quality 0.
    if (itemType == KnapsackType::SocietyBoxKey) return guild.GetSocietyItemEntity(itemType, 0);
    return guild.GetSocietyItemEntity(row->Type(), row->Quality());
}

}  // namespace lordward
