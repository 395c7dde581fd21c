// How many the player has of each counted item. The server decides; the client follows.
//
//     KnapsackManager& bag = KnapsackManager::Instance();
//     if (!bag.IsItemEnoughWithTip(KnapsackType::Coin, price, true)) return;
//
// Each change of an item is announced by an event of its own: ChangeEvent(KnapsackType::Coin). Equipment and
// artifacts aren't counted: they have managers of their own.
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
    // The things that a box can be opened for.
    const Exchanges& GetBoxExchangeList(int boxId) const;
    const GetPathEntity* GetGetPath(int id) const;
    // All ways to artifacts that the artifacts' rows name.
    const std::vector<int>& ArtifactPath() const { return artifactPath_; }

    std::int64_t GetItemNum(int id) const;
    static std::string ChangeEvent(int id);
    // The items on a page of the bag, without equipment and artifacts that a hero wears.
    Items GetItem(BagType page) const;
    // The order in the bag: items with a red dot come first, then it goes by kind, quality and id.
    static bool KnapsackContainsSort(const ItemBase& a, const ItemBase& b);

    // Takes the login's bag: its amounts replace the old ones. Announces nothing.
    void LoadBag(const JsonValue& list);
    void UpdateBag(const JsonValue& push);
    // Takes a push with items that were won and spent.
    void OnBagInfoChange(const JsonValue& push);
    // Sets an amount that the server sends in another way.
    void AddBagInfo(int id, std::int64_t num) { items_[id] = num; }

    // Whether the player can pay all of these costs. With isOpenPowerPanel, he is offered stamina when that
    // is the first thing that he lacks.
    bool IsCostEnough(const CostList& costs, bool isOpenPowerPanel);
    bool IsItemEnough(int id, std::int64_t num) const { return GetItemNum(id) >= num; }
    // Whether the player has enough of an item. With useTip, he is told what is missing and where to get it.
    bool IsItemEnoughWithTip(int id, std::int64_t num, bool useTip);
    bool IsItemEnoughWithTip(const CostList& costs, bool useTip);
    // Whether the player can pay the costs so many times.
    bool IsNeedItemFull(const CostList& costs, int times) const;

    // Opens or uses items.
    void KnapsackGet(int id, int num);
    // Makes a thing from its fragments, or a heraldry from lower ones (then the type is 2, else 1).
    void SynthesisByEquip(int fragment, int num);
    void SynthesisByRune(int material, int num, int type);
    void SynthesisByArtifact(int fragment, int num);

    // Whether the player can go and get an item now. With isCopy, only ways into the campaign count, up to
    // the first other one.
    bool IsOpenGetGetPath(int id, bool isCopy) const;
    bool IsOpenGetGetPath(const CostList& costs, bool isCopy) const;
    static bool IsOpen(const GetPathEntity& path);
    // The known ways among the ids, open ones first.
    Paths GetSortedPaths(const std::vector<int>& ids) const;

    // Whether an item has got a red dot since the player last looked at the bag.
    bool IsBagRed() const { return addNewRed_; }
    void ClearRed() { addNewRed_ = false; }
    // Whether an item has a red dot, and whether an item on a page has.
    bool IsBagRed(int id) const { return red_.contains(id); }
    bool IsBagRed(BagType page) const;
    void DelRedList(int id) { red_.erase(id); }

    // The player has received a scroll for the altar and hasn't looked there since.
    bool isNewReel = false;

    // Fired with items that the player is to see: a list of {"type", "num"}.
    Signal<const JsonValue&> RewardDel;

  private:
    // Adds or takes away the items of one entry of a push.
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
    std::vector<int> order_;  // the order in which the items came
    std::set<int> red_;
    std::vector<int> changeList_;
    bool addNewRed_ = false;
};

}  // namespace lordward
