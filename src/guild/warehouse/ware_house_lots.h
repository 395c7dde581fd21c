// The lots of the guild's warehouse. For some hours a day every member may draw a number once for each lot;
// the member with the highest number gets the lot, and pays for it.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "config/row_index.h"
#include "foundation/json_value.h"

class SocietyItemEntity;

namespace lordward {

struct KnapsackItem;

struct SocietyWareHouseData {
    // A lot for which nobody has drawn yet.
    explicit SocietyWareHouseData(int type) : itemType(type) {}
    explicit SocietyWareHouseData(const JsonValue& json);

    bool IsAllocated() const { return allocated > 0; }
    bool IsDrawn() const { return myLotNum > 0; }
    std::string GetMaxLotName() const;

    int itemType = 0;
    std::int64_t itemNum = 0;
    std::string maxLotName;
    int maxLotNum = 0;
    int myLotNum = 0;
    int allocated = 0;
};

class SocietyWareHouseMgr {
  public:
    using Items = std::vector<std::shared_ptr<KnapsackItem>>;

    void UpdateWareData(const JsonValue& list);
    void UpdateWareRewardDatas(const JsonValue& list);
    SocietyWareHouseData UpdateWareRewardData(const JsonValue& json);

    SocietyWareHouseData GetWareHouseData(int itemType) const;
    // The lots that the player has drawn for.
    Items GetWareHouseDatas() const;
    const Items& GetAllData() const { return all_; }
    const Items& GetEquipData() const { return equips_; }
    const Items& GetPackageData() const { return packages_; }

    // The price of a lot and how many items are in it; null for an item that isn't given out in lots.
    static const SocietyItemEntity* GetSocietyItemEntity(int itemType);

  private:
    Items all_, equips_, packages_;
    RowIndex<int, std::shared_ptr<SocietyWareHouseData>> lots_;
};

}  // namespace lordward
