// The guild's boss and the rolls of its warehouse, as the guild's manager knows them.
#include <algorithm>

#include "battle/battle_manager.h"
#include "bosses/boss_health.h"
#include "config/global_config.h"
#include "foundation/time_utility.h"
#include "guild/society_manager.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/guild.h"
#include "net/game_manager.h"
#include "net/net_receive_manager.h"
#include "society_boss_entity.pb.h"

namespace lordward {

// Id, level and health are replaced together. Of the player's counts only the bought fights come
// with them; the fights already fought arrive through LoadSocietyKey.
void SocietyManager::InitSocietyBossInfo(const JsonValue& data) {
    boss_ = {data.Get("bossId").GetInt(), data.Get("level").GetInt(), data.Get("hp").GetLong()};
    player_.bossFightsBought = data.Get("buyCount").GetInt();
}

std::int64_t SocietyManager::GetCurSocietyBossMaxHp() const {
    const SocietyBossEntity* boss = GetCurSocietyBossEntity();
    // Worked out from the table's health and the boss's level at each call; 0 stands for no boss.
    return boss ? BossHealth(boss->BossHp(), boss_.level) : 0;
}

void SocietyManager::OnSocietyBossBattle() {
    const auto enter = [this](const JsonValue& reply) {
        // The boss is looked up again when the answer arrives; if there is none by then, no battle
        // is entered.
        if (!GetCurSocietyBossEntity()) return;
        BattleManager::Instance().Enter(BattleType::PveGuildInstance,
                                        NetReceiveManager::ExtractCommand(NetCall::SOCIETY_EMBATTLE, reply));
    };
    AskWithMask(NetProtocol::ON_SOCIETY_LOAD_EMBATTLE_INFO, {}, Bind(this, enter));
}

// With 2 free fights, 1 bought and 2 fought, 1 is left. Nothing holds the result at 0, so compare
// it with > 0.
std::int64_t SocietyManager::BossFightsLeft() const {
    return GlobalConfig::Instance().societyBossFreeBattleCount + player_.bossFightsBought -
           player_.bossBattleCount;
}

// Bought fights don't count here: in the same example this is false although one fight is left.
bool SocietyManager::StoryBossFreeBossBattle() const {
    return player_.bossBattleCount < GlobalConfig::Instance().societyBossFreeBattleCount;
}

bool SocietyManager::StoryBossHaveKey() const {
    constexpr int key = 10045;
    return KnapsackManager::Instance().GetItemNum(key) > 0;
}

bool SocietyManager::IsRecvBoxReward(int id) const {
    return std::ranges::find(player_.bossDailyBoxes, id) != player_.bossDailyBoxes.end();
}

// The hours are written "20:00-21:00"; without them members may always roll.
bool SocietyManager::CheckWareHouseTime() const {
    const std::string& hours = GlobalConfig::Instance().societyPotLotTime;
    const std::size_t dash = hours.find('-');
    if (dash == hours.npos) return true;
    // The pattern ends in a space, so that the clock can be appended directly. Date and current
    // time both come from GameManager, not from the device.
    const std::string today = GameManager::Instance().GetNetTimeDate().Text("yyyy-MM-dd ");
    const auto timeOf = [&](std::string clock) {
        std::erase(clock, ' ');
        return TimeUtility::GetTime(TimeUtility::GetDateByString(today + clock));
    };
    const std::int64_t now = GameManager::Instance().GetCurrentTime();
    // "20:00-21:00" is split at position 5 into "20:00" and "21:00". Both ends belong to the span.
    return timeOf(hours.substr(0, dash)) <= now && now <= timeOf(hours.substr(dash + 1));
}

}  // namespace lordward
