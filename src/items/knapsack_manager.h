// What the player has of every item that is counted. The server decides; the client follows.
//
//     KnapsackManager& bag = KnapsackManager::Instance();
//     if (!bag.IsItemEnoughWithTip(KnapsackType::Coin, price, true)) return;
//
// Each change of an item is announced by an event of its own: ChangeEvent(KnapsackType::Coin). After a push
// that changed others than experience, stamina, coins and diamonds, ON_KNAPSACK_CHANGE follows with the list
// of those. Equipment and artifacts are no counted items.
#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "config/value_lists.h"
#include "engine/core/signal.h"
#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"
#include "foundation/system_delegate.h"
#include "items/knapsack_type.h"

class ItemEntity;

namespace lordward {

class KnapsackManager : public ISingletonManager<KnapsackManager>, public IBaseManager {
  public:
    void Init() override;
    void Clear() override;

    // None, "null" and -1 for an unknown item.
    const ItemEntity* GetItem_tab(int id) const;
    std::string GetIcon(int id) const;
    std::string GetName(int id) const;
    int GetItemBagType(int id) const;

    std::int64_t GetItemNum(int id) const;
    static std::string ChangeEvent(int id);

    // The login's bag: amounts that take the place of the old ones. Announces nothing.
    void LoadBag(const JsonValue& list);
    void UpdateBag(const JsonValue& push);
    // What was won and spent.
    void OnBagInfoChange(const JsonValue& push);
    // Sets an amount that the server tells by other ways.
    void AddBagInfo(int id, std::int64_t num) { items_[id] = num; }

    // Whether the player has all of it. With the flag, he is offered stamina when that is what he lacks
    // first.
    bool IsCostEnough(const CostList& costs, bool isOpenPowerPanel);
    bool IsItemEnough(int id, std::int64_t num) const { return GetItemNum(id) >= num; }
    // Tells what is missing, and where to get it.
    bool IsItemEnoughWithTip(int id, std::int64_t num, bool useTip);
    bool IsItemEnoughWithTip(const CostList& costs, bool useTip);

    // Stamina for diamonds, a few times a day.
    void OfferPower();
    void BuyPp();
    // Opens or uses items.
    void KnapsackGet(int id, int num);

    // Something new can be opened since the bag was last looked at.
    bool IsBagRed() const { return addNewRed_; }
    void ClearRed() { addNewRed_ = false; }
    void SetRedFun(SystemDelegate::VoidDelegate listener) { redFun_ = std::move(listener); }
    void UpdateRed() { redFun_(); }

    // Items that the player is to see: a list of {"type", "num"}.
    Signal<const JsonValue&> RewardDel;

  private:
    // Items of one entry of a push. Gives those that have changed.
    void Change(const JsonValue& list, bool isAdd);
    void SetItemNum(int id, std::int64_t num, bool isAdd);
    void SetChangeList(int id);
    void EventUpdate();
    bool IsRedFull(int id) const;

    std::map<int, const ItemEntity*> rows_;
    std::map<int, std::int64_t> items_;
    std::vector<int> changeList_;
    bool addNewRed_ = false;
    SystemDelegate::VoidDelegate redFun_;
};

}  // namespace lordward
