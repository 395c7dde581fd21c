/*
 * Keeps a loaded ranking current until the next load. Later damage is added to the entry of its
 * player, or starts a new entry, then the entries are sorted again and the list is refreshed. The
 * time of the last load that brought entries decides which damage is already counted.
 */
#include "bosses/world/world_boss_hurt_rank_ctr.h"

#include <algorithm>

#include "foundation/entries.h"
#include "foundation/player_text.h"
#include "net/game_manager.h"
#include "player/player_info.h"

namespace lordward {

REGISTER_COMPONENT(WorldBossHurtRankCtr);

void WorldBossHurtRankCtr::Init(const JsonValue& ranking) {
    ShowOwn(ranking.Get("myRank").GetInt(), ranking.Get("myInjury").GetLong());
    if (ranking.IsNull()) return;
    Refill(entries_, ranking.Get("rankInfo"), [](auto& entries, const JsonValue& entry) {
        entries.push_back(
            {entry.Get("gpId").GetString(), PlayerText(entry.Get("name")), entry.Get("injury").GetLong()});
    });
    Sort();
    list->Init(Bind<&WorldBossHurtRankCtr::FillRow>(this), int(entries_.size()));
    // An empty ranking leaves the time as it was. Before the first load with entries it is -1, and
    // Add then refuses all damage.
    if (!entries_.empty()) updateTime_ = GameManager::Instance().GetCurrentTime();
}

// The stable sort keeps players with equal damage in their earlier order.
void WorldBossHurtRankCtr::Sort() { std::ranges::stable_sort(entries_, std::greater(), &Entry::injury); }

// The rank shown is the row's place in the list, not the rank that the server sent.
void WorldBossHurtRankCtr::FillRow(SceneObject* row, int index) {
    const Entry& entry = entries_.at(std::size_t(index));
    row->Get<RankRow>()->Init(index + 1, entry.name, std::to_string(entry.injury),
                              entry.gpId == PlayerInfo::Instance().GpId);
}

void WorldBossHurtRankCtr::ShowOwn(int rank, std::int64_t injury) {
    // A rank below 1 means unranked: the row gets 0 and the label for unranked players appears.
    myRank->Init(std::max(rank, 0), PlayerInfo::Instance().Name, std::to_string(injury), true);
    unRankLab->Owner()->SetActive(rank < 1);
}

// After a load at time 1000, damage from 1000 is refused as already counted and damage from 1001
// is added. The time doesn't move on here, so callers must pass each piece of damage only once.
bool WorldBossHurtRankCtr::Add(const WorldBossHurtInfo& hurt) {
    if (updateTime_ < 0 || hurt.injuryTime <= updateTime_) return false;
    const auto known = std::ranges::find(entries_, hurt.gpId, &Entry::gpId);
    if (known != entries_.end()) {
        known->injury += hurt.injury;
    } else {
        entries_.push_back({hurt.gpId, hurt.name, hurt.injury});
    }
    return true;
}

void WorldBossHurtRankCtr::UpdateRank(const std::vector<WorldBossHurtInfo>& hurts) {
    if (updateTime_ < 0 || hurts.empty()) return;
    for (const WorldBossHurtInfo& hurt : hurts) Add(hurt);
    Sort();
    list->UpdateItem();
}

void WorldBossHurtRankCtr::AddOwn(const WorldBossHurtInfo& hurt) {
    if (!Add(hurt)) return;
    Sort();
    list->UpdateItem();
    // The player's rank is read from the sorted entries, so index 2 becomes rank 3.
    const auto own = std::ranges::find(entries_, PlayerInfo::Instance().GpId, &Entry::gpId);
    if (own != entries_.end()) ShowOwn(int(own - entries_.begin()) + 1, own->injury);
}

}  // namespace lordward
