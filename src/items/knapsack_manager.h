// What the player has of every item that is counted. The server decides; the client follows.
//
//     KnapsackManager& bag = KnapsackManager::Instance();
//     if (!bag.IsItemEnoughWithTip(KnapsackType::Coin, price, true)) return;
//
// Each change of an item is announced by an event of its own: ChangeEvent(KnapsackType::Coin). Equipment and
// artifacts are no counted items: their managers have them.
#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "config/value_lists.h"
#include "engine/core/signal.h"
#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"
#include "foundation/system_delegate.h"
#include "items/item_base.h"
#include "items/knapsack_type.h"

class BoxExchangeEntity;
class GetPathEntity;
class ItemEntity;

namespace lordward {

struct KnapsackItem : ItemBase {
    KnapsackItem(int itemId, std::int64_t count) {
        id = itemId;
        num = count;
    }
    int GetQuality() const override;
    int GetBagType() const override;
    std::string GetUuid() const override { return {}; }
    int GetUserId() const override { return 0; }
};

class KnapsackManager : public ISingletonManager<KnapsackManager>, public IBaseManager {
  public:
    using Items = std::vector<std::shared_ptr<const ItemBase>>;
    using Exchanges = std::vector<const BoxExchangeEntity*>;
    using Paths = std::vector<const GetPathEntity*>;

    void Init() override;
    void Clear() override;

    // None, "null" and -1 for an unknown item.
    const ItemEntity* GetItem_tab(int id) const;
    std::string GetIcon(int id) const;
    std::string GetName(int id) const;
    int GetItemBagType(int id) const;
    // What a box can be opened for.
    const Exchanges& GetBoxExchangeList(int boxId) const;
    const GetPathEntity* GetGetPath(int id) const;
    // Where artifacts come from: every path that one of them names.
    const std::vector<int>& ArtifactPath() const { return artifactPath_; }

    std::int64_t GetItemNum(int id) const;
    static std::string ChangeEvent(int id);
    // What lies on a page of the bag. Equipment and artifacts that somebody wears don't.
    Items GetItem(BagType page) const;
    // What is to be done with comes first, then by kind, quality and id.
    static bool KnapsackContainsSort(const ItemBase& a, const ItemBase& b);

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
    // So many times.
    bool IsNeedItemFull(const CostList& costs, int times) const;

    // Opens or uses items.
    void KnapsackGet(int id, int num);
    // Makes something of its fragments, or a heraldry of lower ones (then the type is 2, else 1).
    void SynthesisByEquip(int fragment, int num);
    void SynthesisByRune(int material, int num, int type);
    void SynthesisByArtifact(int fragment, int num);

    // Whether the player can go and get an item now. With the flag, only ways into the campaign count, up to
    // the first other one.
    bool IsOpenGetGetPath(int id, bool isCopy) const;
    bool IsOpenGetGetPath(const CostList& costs, bool isCopy) const;
    static bool IsOpen(const GetPathEntity& path);
    // The known ones, those that are open first.
    Paths GetSortedPaths(const std::vector<int>& ids) const;

    // Something can be done with an item since the bag was last looked at.
    bool IsBagRed() const { return addNewRed_; }
    void ClearRed() { addNewRed_ = false; }
    // With an item, and on a page.
    bool IsBagRed(int id) const { return red_.contains(id); }
    bool IsBagRed(BagType page) const;
    void DelRedList(int id) { red_.erase(id); }

    // A scroll for the altar has come, and nobody has looked there since.
    bool isNewReel = false;

    // Items that the player is to see: a list of {"type", "num"}.
    Signal<const JsonValue&> RewardDel;

  private:
    // Items of one entry of a push.
    void Change(const JsonValue& list, bool isAdd);
    void SetItemNum(int id, std::int64_t num, bool isAdd);
    void UpdateRedInfo(int id, bool isAdd);
    void Remember(int id);
    void SetChangeList(int id);
    void EventUpdate();
    bool IsRedFull(int id) const;

    std::map<int, const ItemEntity*> rows_;
    std::map<int, Exchanges> exchanges_;
    std::map<int, const GetPathEntity*> paths_;
    std::vector<int> artifactPath_;
    std::map<int, std::int64_t> items_;
    std::vector<int> order_;  // in which the items came
    std::set<int> red_;
    std::vector<int> changeList_;
    bool addNewRed_ = false;
};

}  // namespace lordward
