// A piece of equipment that the player owns, as the server last described it, with its attributes.
//
// An update changes the object itself. The object ends when the piece is decomposed: keep its uuid, not a
// pointer.
#pragma once

#include <cstdint>
#include <string>

#include "config/value_lists.h"
#include "items/item_base.h"
#include "tables/combat/equip_values.h"

class ItemEntity;

namespace lordward {

class JsonValue;

// The parts of a hero on which equipment is worn.
struct EquipPartType {
    enum Id : int { Weapon = 1, Clothes = 2, Helmet = 3, Boot = 4, Necklace = 5, Glove = 6 };
    static constexpr int count = 6;
};

struct EquipInfo : ItemBase {
    std::string uuid;
    int intensifyLv = 1;  // 1: not strengthened yet
    int starLv = 0;
    std::int64_t starExp = 0;
    std::int64_t currExp = 0;     // gathered since the last star
    std::int64_t upLevelExp = 0;  // needed from the last star to the next one; 0 when there is none
    int userId = 0;               // the hero who wears it, or 0
    int devourProgress = 0;       // fragments devoured since the last stage
    int devourStage = 0;
    int weight = 0;
    int swordVal = 0;       // what the piece adds to the battle power
    bool isMaster = false;  // its wearer's talent makes the piece stronger

    // The piece's table rows; none for rows that the tables lack.
    const EquipEntity* config = nullptr;
    const ItemEntity* i_config = nullptr;
    const EquipStarEntity* starConfig = nullptr;
    const EquipDevourEntity* devourConfig = nullptr;

    void SetValue(const JsonValue& json);
    // Call this when the wearer's talents have changed.
    void CalculateAttr();

    const EquipValues& Values() const { return values_; }
    float GetAttrDicByType(int attribute) const;
    // The attributes that a list shows: the totals of the base attributes, then the values that stars add.
    BattlePropList GetAttr() const;
    std::int64_t GetNextUpStarExp() const;

    // Red dots of a piece that a hero wears: it can be improved, or there is a better one.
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
