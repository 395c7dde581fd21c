// The items on each page of the bag, their order, and their red dots.
#include <algorithm>
#include <tuple>

#include "engine/core/checked.h"
#include "heroes/hero_manager.h"
#include "item_entity.pb.h"
#include "items/equipment/equip_manager.h"
#include "items/knapsack_manager.h"
#include "player/player_info.h"
#include "powers/artifacts/artifact_manager.h"

namespace lordward {

namespace {

using enum BagType;

BagType TypeOf(int id) { return static_cast<BagType>(KnapsackManager::Instance().GetItemBagType(id)); }

bool IsRuneKind(BagType type) { return type == Rune || type == RuneFragment; }

// Types listed here stay off the Other page. A type that gets a page of its own must be added, or
// its items would appear on both. Rune fragments belong here because they share the page of the
// runes.
bool HasOwnPage(BagType type) {
    return IsRuneKind(type) || type == HeroFragment || type == EquipFragment || type == Equip ||
           type == Artifact || type == ArtifactFragment || type == LifeSoul;
}

bool IsOn(BagType page, BagType type) {
    // Tested before the page, so that these types don't appear even under All.
    if (type == NoShwo || type == IconFrame || type == Auto) return false;
    switch (page) {
        case All:
            return true;
        case Rune:
            return IsRuneKind(type);
        case Other:
            return !HasOwnPage(type);
        default:
            return type == page;
    }
}

// Adds the equipment or artifacts, which managers of their own keep.
template <class List>
void AddOwned(KnapsackManager::Items& items, const List& list) {
    // The pointer has an empty owner: it refers to the manager's object without keeping it alive.
    // Such a list mustn't be used after the manager has dropped the piece.
    for (const ItemBase* item : list) items.emplace_back(std::shared_ptr<void>(), item);
}

int GradeOf(const ItemBase& item) {
    // The cast is valid only after the isArtifact test.
    return item.isArtifact ? static_cast<const ArtifactInfo&>(item).grade : 0;
}

}  // namespace

int KnapsackItem::GetQuality() const {
    const ItemEntity* row = KnapsackManager::Instance().GetItem_tab(id);
    return row ? row->Quality() : 0;
}

int KnapsackItem::GetBagType() const {
    const ItemEntity* row = KnapsackManager::Instance().GetItem_tab(id);
    return row ? row->Type() : 0;
}

KnapsackManager::Items KnapsackManager::GetItem(BagType page) const {
    Items items;
    for (int id : order_) {
        // Stacks become new objects on each call, so callers have to recognise an item by its id,
        // not by its address.
        const std::int64_t num = GetItemNum(id);  // 0: the player had some before
        if (num > 0 && IsOn(page, TypeOf(id))) items.push_back(std::make_shared<KnapsackItem>(id, num));
    }
    if (page == All || page == Equip) AddOwned(items, EquipManager::Instance().GetUndressEquipInfoList());
    if (page == All || page == Artifact)
        AddOwned(items, ArtifactManager::Instance().GetArtifactIdleList(true));
    return items;
}

bool KnapsackManager::KnapsackContainsSort(const ItemBase& a, const ItemBase& b) {
    const auto rank = [](const ItemBase& item) {
        return std::tuple(Instance().IsBagRed(item.id), item.GetBagType(), item.GetQuality(), GradeOf(item),
                          item.id);
    };
    // Compares from left to right, greater first: a red item of quality 2 comes before one of
    // quality 5 without a dot. Equal ranks give false, as sorting requires.
    return rank(a) > rank(b);
}

bool KnapsackManager::IsBagRed(BagType page) const {
    // All answers from a flag for new arrivals; the other pages look through red_ for an item of
    // theirs.
    if (page == All) return addNewRed_;
    return std::ranges::any_of(red_, [&](int id) { return IsOn(page, TypeOf(id)); });
}

void KnapsackManager::UpdateRedInfo(int id, bool isAdd) {
    isNewReel |= isAdd && id == KnapsackType::CallAltarReel;
    if (id == KnapsackType::ArtifactChangeItem) ArtifactManager::Instance().IsArtifactChangeRed = true;
    // An item that no longer suffices loses its dot, but addNewRed_ stays as it was.
    if (!IsRedFull(id)) {
        red_.erase(id);
        return;
    }
    red_.insert(id);
    // Only raises the flag, and only for added items; a mere refresh changes red_ alone.
    addNewRed_ |= isAdd;
}

bool KnapsackManager::IsRedFull(int id) const {
    const ItemEntity* row = GetItem_tab(id);
    if (!row) return false;
    // What the item makes: for a hero fragment the hero, for an equipment fragment the equipment.
    const int target = row->SpecialParam();
    switch (static_cast<BagType>(row->Type())) {
        case HeroFragment:
            return HeroManager::Instance().IsSummonCostInfoEnough(target);
        case EquipFragment:
            return EquipManager::Instance().IsCostInfoEnough(target);
        case RuneFragment:
            return HeroManager::Instance().IsHeraldryCostInfoEnough(target);
        case Rune:
            // A rune whose target is 0 or the rune itself has nothing to be merged into.
            return target != 0 && target != id &&
                   HeroManager::Instance().IsHeraldrySynthesisCostInfoEnough(target);
        case Package:
        case Box:
            // With a UseLevel of 20, a package shows its dot from player level 20 on, not at 19.
            return GetItemNum(id) > 0 && PlayerInfo::Instance().Level >= row->UseLevel();
        case ArtifactFragment:
            return ArtifactManager::Instance().IsCostInfoEnough(target);
        default:
            return false;
    }
}

}  // namespace lordward
