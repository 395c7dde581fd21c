#include "items/knapsack_manager.h"

#include <algorithm>

#include "config/load_table.h"
#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/json_value.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/text_format.h"
#include "game_config_item.pb.h"
#include "net/game_manager.h"
#include "net/net_call.h"
#include "net/net_cmd_manager.h"
#include "player/player_info.h"

namespace lordward {

void KnapsackManager::Init() {
    Clear();
    for (const ItemEntity& row : LoadTable<GameConfigItem>().root()) AddOnce(rows_, row.Id(), &row);
    NetCmdManager::Register(NetCall::ON_BAG_CHANGE, Bind<&KnapsackManager::OnBagInfoChange>(this));
    NetCmdManager::Register(NetCall::ON_UPDATE_BAG_INFO, Bind<&KnapsackManager::UpdateBag>(this));
    // The clock's pushes bring the stamina, which grows by itself.
    GameManager::OnSyncValue("pp", [](const JsonValue& stamina) {
        Instance().AddBagInfo(KnapsackType::Power, stamina.GetInt());
        QZMsgDispatcher::FireMsg(SceneEvent::ON_UPDATE_POWER, {stamina.GetInt()});
    });
}

void KnapsackManager::Clear() {
    rows_.clear();
    items_.clear();
}

const ItemEntity* KnapsackManager::GetItem_tab(int id) const {
    auto* row = Find(rows_, id);
    return row ? *row : nullptr;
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

std::int64_t KnapsackManager::GetItemNum(int id) const {
    const std::int64_t* num = Find(items_, id);
    return num ? *num : 0;
}

std::string KnapsackManager::ChangeEvent(int id) {
    return FormatText("{0}_{1}", SceneEvent::ON_KNAPSACK_CHANGE, id);
}

void KnapsackManager::LoadBag(const JsonValue& list) {
    ForEachEntry(list, [&](const JsonValue& item) {
        const int id = item.Get("type").GetInt();
        items_[id] = item.Get("num").GetLong();
        addNewRed_ |= IsRedFull(id);
    });
    UpdateRed();
}

void KnapsackManager::UpdateBag(const JsonValue& push) { LoadBag(push.Get("data")); }

void KnapsackManager::OnBagInfoChange(const JsonValue& push) {
    changeList_.clear();
    ForEachEntry(push.Get("data"), [&](const JsonValue& entry) {
        const int command = entry.Get("cmd").GetInt();
        const JsonValue list = entry.Get("data");
        if (command == NetCall::ON_BAG_REDUCE) Change(list, false);
        if (command == NetCall::ON_BAG_ADD || command == NetCall::ON_BAG_ADD_TIP) Change(list, true);
        if (command == NetCall::ON_BAG_ADD_TIP) RewardDel(list);
    });
    EventUpdate();
    UpdateRed();
}

void KnapsackManager::Change(const JsonValue& list, bool isAdd) {
    ForEachEntry(list, [&](const JsonValue& item) {
        SetItemNum(item.Get("type").GetInt(), item.Get("num").GetLong(), isAdd);
    });
}

void KnapsackManager::SetItemNum(int id, std::int64_t num, bool isAdd) {
    const auto type = static_cast<BagType>(GetItemBagType(id));
    if (type == BagType::Equip || type == BagType::Artifact) return;
    if (!isAdd && !items_.contains(id)) return;

    const std::int64_t total = items_[id] += isAdd ? num : -num;
    if (total < 1 && GetItem_tab(id)) items_.erase(id);
    addNewRed_ |= isAdd && IsRedFull(id);
    if (id == KnapsackType::PlayerExp) PlayerInfo::Instance().UpdateExp(total);
    SetChangeList(id);
}

void KnapsackManager::SetChangeList(int id) {
    if (id != 0 && std::ranges::find(changeList_, id) == changeList_.end()) changeList_.push_back(id);
}

void KnapsackManager::EventUpdate() {
    for (int id : std::vector(changeList_)) QZMsgDispatcher::FireMsg(ChangeEvent(id));
    std::erase_if(changeList_, [](int id) {
        return id == KnapsackType::Coin || id == KnapsackType::Diamond || id == KnapsackType::Power ||
               id == KnapsackType::PlayerExp;
    });
    if (!changeList_.empty()) QZMsgDispatcher::FireMsg(SceneEvent::ON_KNAPSACK_CHANGE, {changeList_});
}

bool KnapsackManager::IsRedFull(int id) const {
    const ItemEntity* row = GetItem_tab(id);
    if (!row) return false;
    const auto type = static_cast<BagType>(row->Type());
    const bool canBeOpened = type == BagType::Package || type == BagType::Box;
    return canBeOpened && GetItemNum(id) > 0 && PlayerInfo::Instance().Level >= row->UseLevel();
}

}  // namespace lordward
