/*
 * Answers questions about VIP levels from two config tables and the record of gifts already
 * bought. Init builds the indexes that the lookups read. CheckVipGiftBuy combines the player's
 * level, the record and the knapsack into a stored flag, so it has to run again when one of these
 * changes.
 */
#include "player/vip_levels.h"

#include <algorithm>

#include "config/load_table.h"
#include "engine/core/checked.h"
#include "foundation/json_utility.h"
#include "game_config_vip_item.pb.h"
#include "game_config_vip_level.pb.h"
#include "items/knapsack_manager.h"
#include "player/player_info.h"

namespace lordward {

void VipLevels::Init() {
    for (const VipLevelEntity& row : LoadTable<GameConfigVipLevel>().root()) vipLevels_[row.Level()] = &row;
    for (const VipItemEntity& row : LoadTable<GameConfigVipItem>().root()) {
        // Indexed by level, then by type. The first privilege of a level creates its inner map; a
        // later row with the same level and type replaces the earlier one.
        privileges_[row.Level()][row.Type()] = &row;
    }
}

void VipLevels::Clear() {
    vipLevels_.clear();
    privileges_.clear();
    boughtGifts_.clear();
}

int VipLevels::GetPlayerVipLvByScore(int score) const {
    int reached = 0;
    for (const auto& [level, row] : vipLevels_) {
        // The map runs by rising level, and the scores have to rise with it, because the first one
        // out of reach ends the search. With scores 0, 100 and 300 for levels 0, 1 and 2, a score
        // of 250 gives level 1.
        if (row->Score() > score) break;
        reached = level;
    }
    return reached;
}

int VipLevels::GetPlayerVipLvScoreByLv(int level) const {
    const VipLevelEntity* row = GetVipLevelGift(level);
    return row ? row->Score() : 0;
}

const VipLevelEntity* VipLevels::GetVipLevelGift(int level) const {
    auto* row = Find(vipLevels_, level);
    return row ? *row : nullptr;
}

const VipLevels::Privileges& VipLevels::GetVipLevelItems(int level) const {
    // Static, so that the returned reference stays valid after the call.
    static const Privileges none;
    auto* privileges = Find(privileges_, level);
    return privileges ? *privileges : none;
}

int VipLevels::GetVipItemValue(int privilege) const {
    auto* row = Find(GetVipLevelItems(PlayerInfo::Instance().VipLevel()), privilege);
    return row ? (*row)->Value() : 0;
}

void VipLevels::CheckVipGiftBuy() {
    canBuyGift_ = std::ranges::any_of(vipLevels_, [this](const auto& entry) {
        const auto& [level, row] = entry;
        // Level 0 is left out, and the cost is checked last, just for gifts that the player may
        // still buy. One affordable gift is enough.
        return level > 0 && level <= PlayerInfo::Instance().VipLevel() && !IsBuyVipReward(level) &&
               KnapsackManager::Instance().IsCostEnough(row->CostInfo(), false);
    });
}

bool VipLevels::IsBuyVipReward(int level) const {
    return std::ranges::find(boughtGifts_, level) != boughtGifts_.end();
}

void VipLevels::AddVipLevelRewardRecord(int level) {
    // Keeps a level from being recorded twice.
    if (!IsBuyVipReward(level)) boughtGifts_.push_back(level);
}

void VipLevels::LoadVipLevelRewardRecord(const JsonValue& json) {
    const char* key = "vipLevelRewardRecord";
    // Data without this key leaves the record unchanged.
    if (json.HasKey(key)) JsonUtility::CopyJsonToIntList(json.Get(key), boughtGifts_);
}

}  // namespace lordward
