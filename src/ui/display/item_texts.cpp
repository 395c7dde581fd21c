/*
 * Looks up names, icons, descriptions and qualities of items, and works out what an equipment
 * piece is made of. Item functions read a row through uiHooks and fall back when there is none,
 * while equipment texts are built from a key and a number. Materials are derived from an attribute
 * or from occupation and slot, then grouped into weapons and armour by GetMasterType.
 */
#include "ui/display/item_texts.h"

#include "config/language_tool.h"
#include "item_entity.pb.h"
#include "ui/hooks.h"

namespace lordward::GameUtil {

namespace {

std::string NumberedText(std::string_view key, int number) {
    return LanguageTool::GetText(std::string(key) + std::to_string(number));
}

}  // namespace

std::string GetItemNameById(int type) {
    const ItemEntity* row = uiHooks.itemRow(type);
    // For an unknown item "null" goes through the text lookup as a key, whereas GetItemDesById
    // returns it directly.
    return LanguageTool::GetText(row ? row->Name() : "null");
}

std::string GetItemIconOfId(int type) {
    if (type == 0) return "null";
    const ItemEntity* row = uiHooks.itemRow(type);
    return row ? row->Icon() : "null";
}

std::string GetItemDesById(int type) {
    const ItemEntity* row = uiHooks.itemRow(type);
    return row ? LanguageTool::GetText(row->Desc()) : "null";
}

int GetItemQuality(int type) {
    const ItemEntity* row = uiHooks.itemRow(type);
    return row ? row->Quality() : 1;
}

std::string GetItemNameHasColor(int type) {
    // Checked first, since GetItemNameById would otherwise supply a name for an unknown item.
    if (!uiHooks.itemRow(type)) return {};
    return "[" + GetQualityColorStr(GetItemQuality(type)) + "]" + GetItemNameById(type) + "[-]";
}

std::string GetEquipNameOfId(int id) {
    const ItemEntity* row = id > 0 ? uiHooks.itemRow(id) : nullptr;
    return row ? LanguageTool::GetText(row->Name()) : "";
}

std::string GetEquipIntensifyLv(int level) { return "Lv." + std::to_string(level); }

std::string GetEquipTypeName(int type) { return NumberedText("equip_type_", type); }

std::string GetEquipMaterName(int material) { return NumberedText("equip_mater_name_", material); }

std::string GetEquipQualityName(int quality) { return NumberedText("equip_quality_name_type_", quality); }

std::string GetEquipQualityName(int quality, int type) {
    return GetEquipQualityName(quality) + GetEquipTypeName(type);
}

std::string GetSuitName(int suitId) { return NumberedText("suit_name_", suitId); }

std::string GetSuitCountName(int suitCount) { return LanguageTool::GetText("suit_count_name", suitCount); }

float CalculateEquipIntensifyValue(int intensifyLevel, float value, float growth) {
    // Levels count from 1, which adds nothing. Level 5 with value 100 and growth 0.1 gives 100 *
    // 0.1 * 4 = 40.
    return value * growth * static_cast<float>(intensifyLevel - 1);
}

EquipMaterial GetEquipMaterial(int attributeType) {
    // Attributes above 100 are treated like their partners 100 lower: 121 counts as 21.
    int kind = attributeType > 100 ? attributeType - 100 : attributeType;
    // 21 to 24 map to the weapons 1 to 4, and 25 to 28 to the armours 11 to 14. The casts rely on
    // the enum's numbers.
    if (kind >= 21 && kind <= 24) return static_cast<EquipMaterial>(kind - 20);
    if (kind >= 25 && kind <= 28) return static_cast<EquipMaterial>(kind - 14);
    return EquipMaterial::none;
}

EquipMaterial GetEquipMaterial(int occupation, int slot) {
    using enum EquipMaterial;
    constexpr EquipMaterial weapons[] = {sword, wand, archer, dagger};
    // Not in the order of the enum: occupation 2 wears lightArmour (13) and occupation 3
    // lockingNail (12), so the material can't be computed from the occupation.
    constexpr EquipMaterial armours[] = {heavyArmor, lightArmour, lockingNail, skinNail};
    if (occupation < 1 || occupation > 4) return none;
    if (slot == 1) return weapons[occupation - 1];
    return slot == 2 ? armours[occupation - 1] : none;
}

int GetMasterType(EquipMaterial material) {
    auto number = static_cast<int>(material);
    if (number >= 1 && number <= 4) return 1;
    return number >= 11 && number <= 14 ? 2 : 0;
}

// Two materials that are neither weapon nor armour also count as equal, both being 0.
bool IsMasterTypeEqual(EquipMaterial a, EquipMaterial b) { return GetMasterType(a) == GetMasterType(b); }

}  // namespace lordward::GameUtil
