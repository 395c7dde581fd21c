// A piece of equipment that the player owns, as the server last told of it, and what it gives.
//
// An update changes the object itself. It ends when the piece is decomposed: keep its uuid, not a pointer.
#pragma once

#include <cstdint>
#include <string>

#include "config/value_lists.h"
#include "items/item_base.h"
#include "tables/combat/equip_values.h"

class ItemEntity;

namespace lordward {

class JsonValue;

// Where equipment is worn.
struct EquipPartType {
    enum Id : int { Weapon = 1, Clothes = 2, Helmet = 3, Boot = 4, Necklace = 5, Glove = 6 };
    static constexpr int count = 6;
};

struct EquipInfo : ItemBase {
    std::string uuid;
    int intensifyLv = 1;  // 1: not strengthened yet
    int starLv = 0;
    std::int64_t starExp = 0;
    std::int64_t currExp = 0;     // since the last star
    std::int64_t upLevelExp = 0;  // from there to the next one; 0 when there is none
    int userId = 0;               // the hero who wears it, or 0
    int devourProgress = 0;       // fragments devoured since the last stage
    int devourStage = 0;
    int weight = 0;
    int swordVal = 0;       // what it is worth
    bool isMaster = false;  // its wearer's talent makes it stronger

    // Its rows; none for what the tables lack.
    const EquipEntity* config = nullptr;
    const ItemEntity* i_config = nullptr;
    const EquipStarEntity* starConfig = nullptr;
    const EquipDevourEntity* devourConfig = nullptr;

    void SetValue(const JsonValue& json);
    // To be called when the wearer's talents have changed.
    void CalculateAttr();

    const EquipValues& Values() const { return values_; }
    float GetAttrDicByType(int attribute) const;
    // What a list shows of it: the totals of its base attributes, then what its stars add.
    BattlePropList GetAttr() const;
    std::int64_t GetNextUpStarExp() const;

    // Red dots of a piece that somebody wears: it can be improved, or there is a better one.
    bool isRed() const { return userId > 0 && (isEquipForging() || isEquipBetter()); }
    bool isEquipForging() const;
    bool isEquipBetter() const;

    int GetQuality() const override;
    int GetBagType() const override;
    std::string GetUuid() const override { return uuid; }
    int GetUserId() const override { return userId; }

    int Part() const { return config ? config->Type() : 0; }

  private:
    EquipValues values_;
};

}  // namespace lordward
