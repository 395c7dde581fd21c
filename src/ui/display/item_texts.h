// Texts and icons of items and equipment. Unknown items have the name "null" and the quality 1.
#pragma once

#include <string>

#include "ui/display/colors.h"
#include "ui/display/number_texts.h"

namespace lordward::GameUtil {

std::string GetItemNameById(int type);
// The name of an item's icon; "null" when there is none.
std::string GetItemIconOfId(int type);
std::string GetItemDesById(int type);
int GetItemQuality(int type);
// The name of an item in the colour of its quality. Empty for an unknown item.
std::string GetItemNameHasColor(int type);

// The material of a piece of equipment: 1 to 4 are weapons, 11 to 14 armour.
enum class EquipMaterial {
    none = 0,
    sword = 1,
    wand = 2,
    archer = 3,
    dagger = 4,
    heavyArmor = 11,
    lockingNail = 12,
    lightArmour = 13,
    skinNail = 14,
};

// The name of a piece of equipment. Empty for an unknown item.
std::string GetEquipNameOfId(int id);
std::string GetEquipIntensifyLv(int level);
std::string GetEquipTypeName(int type);
std::string GetEquipMaterName(int material);
std::string GetEquipQualityName(int quality);
// Quality and name together: "Rare sword".
std::string GetEquipQualityName(int quality, int type);
std::string GetSuitName(int suitId);
std::string GetSuitCountName(int suitCount);
float CalculateEquipIntensifyValue(int intensifyLevel, float value, float growth);

// The material by the attribute that strengthening raises, and by an occupation and one of its slots.
EquipMaterial GetEquipMaterial(int attributeType);
EquipMaterial GetEquipMaterial(int occupation, int slot);
// 1 for weapons, 2 for armour, 0 for neither.
int GetMasterType(EquipMaterial material);
bool IsMasterTypeEqual(EquipMaterial a, EquipMaterial b);

}  // namespace lordward::GameUtil
