/*
 * Keeps the state of the player's hallows beside the table rows that describe them, and works out
 * their red dots. Init indexes the tables, then LoadPyxs and UpdatePyx bring in the server's data.
 * Whether a hallow can be woken or raised is stored in `canUpgrade_` and is only as fresh as the
 * last UpdataPyxRed. Whether one can be purified is worked out on each call from the bag and the
 * daily count.
 */
#include "heroes/hallow_states.h"

#include <algorithm>

#include "config/global_config.h"
#include "config/load_table.h"
#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/json_value.h"
#include "foundation/qz_debug.h"
#include "game_config_holy_device.pb.h"
#include "game_config_holy_device_level.pb.h"
#include "heroes/hero_manager.h"
#include "items/knapsack_manager.h"
#include "ui/display/battle_power.h"
#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {

namespace {

int CountOf(const std::map<int, int>& counts, int camp) {
    const int* count = Find(counts, camp);
    return count ? *count : 0;
}

}  // namespace

void HolyDeviceInfo::Init(const JsonValue& json) {
    Camp = json.Get("camp").GetInt();
    Level = json.Get("level").GetInt();
    purifyCount = json.Get("purifyCount").GetInt();
    isFull = json.Get("isFull").GetBoolean();
    for (const JsonValue& entry : json.Get("extraBattleProp").GetElements()) {
        attrDic_[entry.Get("attr").GetInt()] = entry.Get("value").GetFloat();
    }
    // Must follow the loop: the power is that of all attributes held, including those from earlier
    // answers that this one doesn't mention.
    BattleSword = GameUtil::GetBattleSword(attrDic_, false);
    if (json.HasKey("success")) success = json.Get("success").GetInt();
}

float HolyDeviceInfo::GetAttrVal(int attribute) const {
    const float* value = Find(attrDic_, attribute);
    return value ? *value : 0;
}

// Keeps pointers to the rows, so the tables must stay loaded as long as these indexes are used.
// The devices are appended, so a second Init without Clear would list each one twice.
void HallowStates::Init() {
    for (const auto& row : LoadTable<GameConfigHolyDevice>().root()) devices_.push_back(&row);
    for (const auto& row : LoadTable<GameConfigHolyDeviceLevel>().root()) {
        levels_[row.Camp()][row.Level()] = &row;
    }
}

void HallowStates::Clear() {
    devices_.clear();
    levels_.clear();
    hallows_.clear();
    canUpgrade_.clear();
}

void HallowStates::LoadPyxs(const JsonValue& list) {
    ForEachEntry(list, [&](const JsonValue& hallow) { UpdatePyx(hallow); });
    // UpdatePyx already does this for each entry. The extra call counts when the list is empty,
    // because the sleeping hallows still need their flags.
    UpdataPyxRed();
}

void HallowStates::UpdatePyx(const JsonValue& json) {
    // Takes both a bare hallow and an answer that wraps it in "data". A null inside the wrapper
    // changes nothing.
    const JsonValue data = json.HasKey("data") ? json.Get("data") : json;
    if (data.IsNull()) return;
    const int camp = data.Get("camp").GetInt();
    if (!GetHolyDeviceEntityByCamp(camp)) QZDebug::LogError("no hallow for camp " + std::to_string(camp));
    // The first data for a camp creates its entry, and from then on the hallow counts as woken. A
    // camp without a table row is logged but stored all the same; UpdataPyxRed goes by the table
    // and passes it over.
    hallows_[camp].Init(data);
    UpdataPyxRed();
}

void HallowStates::UpdataPyxRed() {
    const HeroManager& heroes = HeroManager::Instance();
    const auto counts = heroes.CampHeros(), stars = heroes.CampHeroStars();
    for (const HolyDeviceEntity* row : devices_) {
        const int camp = row->Camp();
        if (const HolyDeviceInfo* hallow = GetHolyDeviceInfo(camp)) {
            const HolyDeviceLevelEntity* next = GetHolyDeviceLevelEntity(camp, hallow->Level + 1);
            // A woken hallow needs a next level and the stars for it: if that row asks for 30,
            // then 29 stars aren't enough and 30 are. At the highest level there is no next row,
            // so the flag is false. A sleeping hallow goes by the number of heroes instead.
            canUpgrade_[camp] = next && CountOf(stars, camp) >= next->HeroStars();
        } else {
            canUpgrade_[camp] = CountOf(counts, camp) >= row->UnlockHeroCount();
        }
    }
}

const HolyDeviceEntity* HallowStates::GetHolyDeviceEntityByCamp(int camp) const {
    const auto row = std::ranges::find(devices_, camp, &HolyDeviceEntity::Camp);
    return row == devices_.end() ? nullptr : *row;
}

const HolyDeviceLevelEntity* HallowStates::GetHolyDeviceLevelEntity(int camp, int level) const {
    const auto* levels = Find(levels_, camp);
    return levels ? levels->Get(level) : nullptr;
}

const HolyDeviceInfo* HallowStates::GetHolyDeviceInfo(int camp) const { return Find(hallows_, camp); }

// The flags cover both waking and raising. Until the level check for this window passes, there is
// no dot, whatever the hallows allow.
bool HallowStates::IsPyxRed() const {
    return GotoFucManager::Instance().IsLevelFull(WndType::Pyx, false) &&
           (std::ranges::any_of(canUpgrade_, [](const auto& camp) { return camp.second; }) ||
            CanBaptizePyx());
}

bool HallowStates::CanUpgradePyx(int camp) const {
    const bool* can = Find(canUpgrade_, camp);
    return can && *can;
}

bool HallowStates::CanBaptizePyx() const {
    return std::ranges::any_of(devices_, [&](const auto* row) { return CanBaptizePyx(*row); });
}

bool HallowStates::CanBaptizePyx(const HolyDeviceEntity& row) const {
    const HolyDeviceInfo* hallow = GetHolyDeviceInfo(row.Camp());
    KnapsackManager& bag = KnapsackManager::Instance();
    // The daily way needs both a purifying left today and its cost; the high one needs only its
    // cost, so it can still give a dot when the daily count is used up. A sleeping or full hallow
    // never gives one.
    return hallow && !hallow->isFull &&
           ((PurifiesLeft(*hallow) > 0 && bag.IsCostEnough(row.DailyPurifyCost(), false)) ||
            bag.IsCostEnough(row.HighPurifyCost(), false));
}

int HallowStates::PurifiesLeft(const HolyDeviceInfo& hallow) const {
    // With a limit of 5 and 3 used, 2 are left. The result isn't held at 0, so compare it with > 0
    // as CanBaptizePyx does.
    return GlobalConfig::Instance().dailyPurifyCount - hallow.purifyCount;
}

}  // namespace lordward
