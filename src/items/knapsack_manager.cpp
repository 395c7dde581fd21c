/*
 * Keeps the bag's amounts in items_, keyed by item id. LoadBag overwrites the amounts it is given,
 * while OnBagInfoChange adds and subtracts what a push won or spent. Both note the id in order_
 * and hand it to UpdateRedInfo, but just the second gathers ids in changeList_ and fires their
 * events, after the whole push is applied. Init keeps pointers into the config tables, so these
 * must stay loaded as long as the manager uses them.
 */
#include "items/knapsack_manager.h"

#include <algorithm>

#include "box_exchange_entity.pb.h"
#include "config/load_table.h"
#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/json_value.h"
#include "foundation/make_manager.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/text_format.h"
#include "game_config_box_exchange.pb.h"
#include "game_config_get_path.pb.h"
#include "game_config_item.pb.h"
#include "net/codes/player.h"
#include "net/game_manager.h"
#include "net/net_cmd_manager.h"
#include "net/platform_meta_data.h"
#include "player/player_info.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

template class ISingletonManager<KnapsackManager>;

// Clearing first matters when Init runs again: exchanges_ is appended to, so a box would otherwise
// list its rows twice.
void KnapsackManager::Init() {
    Clear();
    for (const ItemEntity& row : LoadTable<GameConfigItem>().root()) {
        AddOnce(rows_, row.Id(), &row);
        if (row.Type() != static_cast<int>(BagType::Artifact)) continue;
        for (int path : row.GetPath()) {
            // Several artifacts can share a way, so a way is added once: rows with ways 3, 5 and
            // 5, 8 give 3, 5, 8.
            if (std::ranges::find(artifactPath_, path) == artifactPath_.end()) artifactPath_.push_back(path);
        }
    }
    for (const auto& row : LoadTable<GameConfigBoxExchange>().root()) exchanges_[row.BoxId()].push_back(&row);
    for (const auto& row : LoadTable<GameConfigGetPath>().root()) AddOnce(paths_, row.Id(), &row);

    NetCmdManager::Register(NetCall::ON_BAG_CHANGE, Bind<&KnapsackManager::OnBagInfoChange>(this));
    NetCmdManager::Register(NetCall::ON_UPDATE_BAG_INFO, Bind<&KnapsackManager::UpdateBag>(this));
    // The clock's pushes bring the amounts of items that grow with time.
    GameManager::OnSyncValue(
        "pp", [](const JsonValue& stamina) { Instance().AddBagInfo(KnapsackType::Power, stamina.GetInt()); });
    // AddBagInfo just writes the amount and doesn't touch changeList_, so the event is fired here
    // by hand.
    GameManager::OnSyncValue("cc", [](const JsonValue& power) {
        Instance().AddBagInfo(KnapsackType::ChaosPower, power.GetInt());
        QZMsgDispatcher::FireMsg(ChangeEvent(KnapsackType::ChaosPower), {power.GetInt()});
    });
}

void KnapsackManager::Clear() {
    rows_.clear();
    exchanges_.clear();
    paths_.clear();
    artifactPath_.clear();
    items_.clear();
    order_.clear();
    red_.clear();
}

const ItemEntity* KnapsackManager::GetItem_tab(int id) const {
    if (auto* row = Find(rows_, id)) return *row;
    // In debug mode an unknown id also shows a tip; the caller gets nullptr either way.
    if (PlatformMetaData::Instance().isDebugMode) {
        WeakTipCtrl::Create("配置id为" + std::to_string(id) + "的物品不存在");
    }
    return nullptr;
}

std::string KnapsackManager::GetIcon(int id) const {
    const ItemEntity* row = GetItem_tab(id);
    return row ? row->Icon() : "null";
}

std::string KnapsackManager::GetName(int id) const {
    const ItemEntity* row = GetItem_tab(id);
    return row ? row->Name() : "null";
}

int KnapsackManager::GetItemBagType(int id) const {
    const ItemEntity* row = GetItem_tab(id);
    return row ? row->Type() : static_cast<int>(BagType::Null);
}

const KnapsackManager::Exchanges& KnapsackManager::GetBoxExchangeList(int boxId) const {
    // Static, so that the returned reference stays valid for a box without rows.
    static const Exchanges none;
    const Exchanges* rows = Find(exchanges_, boxId);
    return rows ? *rows : none;
}

std::int64_t KnapsackManager::GetItemNum(int id) const {
    // Looks up without inserting, because SetItemNum takes an entry in items_ as a sign that the
    // item is owned.
    const std::int64_t* num = Find(items_, id);
    return num ? *num : 0;
}

std::string KnapsackManager::ChangeEvent(int id) {
    return FormatText("{0}_{1}", SceneEvent::ON_KNAPSACK_CHANGE, id);
}

void KnapsackManager::LoadBag(const JsonValue& list) {
    const auto take = [this](const JsonValue& item) {
        const int id = item.Get("type").GetInt();
        // Ids that the list doesn't name keep their amounts. An amount of 0 stays as an entry
        // here, while SetItemNum removes used up items.
        items_[id] = item.Get("num").GetLong();
        Remember(id);
        UpdateRedInfo(id, true);
    };
    if (list.IsObject()) take(list);
    ForEachEntry(list, take);
}

void KnapsackManager::UpdateBag(const JsonValue& push) { LoadBag(push.Get("data")); }

void KnapsackManager::OnBagInfoChange(const JsonValue& push) {
    // The ids of the last push are still here and would be announced again.
    changeList_.clear();
    ForEachEntry(push.IsArray() ? push : push.Get("data"), [&](const JsonValue& entry) {
        const int command = entry.Get("cmd").GetInt();
        const JsonValue list = entry.HasKey("data") ? entry.Get("data") : entry;
        if (command == NetCall::ON_BAG_REDUCE) Change(list, false);
        if (command == NetCall::ON_BAG_ADD || command == NetCall::ON_BAG_ADD_TIP) Change(list, true);
        // Fired after Change, so listeners already read the new amounts.
        if (command == NetCall::ON_BAG_ADD_TIP) RewardDel(list);
    });
    // Waits for all entries: 50 with +5 and -20 in one push is announced once, at 35.
    EventUpdate();
}

void KnapsackManager::Change(const JsonValue& list, bool isAdd) {
    ForEachEntry(list, [&](const JsonValue& item) {
        SetItemNum(item.Get("type").GetInt(), item.Get("num").GetLong(), isAdd);
    });
}

void KnapsackManager::SetItemNum(int id, std::int64_t num, bool isAdd) {
    const auto type = static_cast<BagType>(GetItemBagType(id));
    if (type == BagType::Equip || type == BagType::Artifact) return;
    // A loss of something that isn't in the bag is ignored, or items_[id] below would create a
    // negative amount.
    if (!isAdd && !items_.contains(id)) return;

    const std::int64_t total = items_[id] += isAdd ? num : -num;
    Remember(id);
    UpdateRedInfo(id, isAdd);
    // Taking 2 from 1 leaves -1, so the entry goes and GetItemNum returns 0. UpdateRedInfo has run
    // by then, with the entry still in place.
    if (total < 1 && !isAdd && GetItem_tab(id)) {
        items_.erase(id);
        std::erase(order_, id);
    }
    if (id == KnapsackType::PlayerExp) PlayerInfo::Instance().UpdateExp(total);
    // Comes after the removal too, so listeners also hear of an item that is used up.
    SetChangeList(id);
}

// An id keeps the place where it first came. Once SetItemNum has removed it, a new gain puts it at
// the end.
void KnapsackManager::Remember(int id) {
    if (std::ranges::find(order_, id) == order_.end()) order_.push_back(id);
}

void KnapsackManager::SetChangeList(int id) {
    if (id != 0 && std::ranges::find(changeList_, id) == changeList_.end()) changeList_.push_back(id);
}

void KnapsackManager::EventUpdate() {
    // Loops over a copy: a listener that leads to another OnBagInfoChange would change changeList_
    // during the loop.
    for (int id : std::vector(changeList_)) QZMsgDispatcher::FireMsg(ChangeEvent(id));
}

}  // namespace lordward
