/*
 * Holds the purgatory's bosses from the config table and the server's records about them. Init
 * sorts the rows and registers for pushes; LoadPurgatory and UpdatePurgatory both pass their JSON
 * to TakeBoss, which writes the record under the boss's id. Fight leaves the boss and the ratio in
 * public fields, where the battle mode reads them until the next fight or Clear.
 */
#include "campaign/purgatory/purgatory_manager.h"

#include <algorithm>

#include "base_entity.pb.h"
#include "battle/battle_manager.h"
#include "battle/waves/monster_manager.h"
#include "config/load_table.h"
#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/json_utility.h"
#include "foundation/make_manager.h"
#include "game_config_purgatory_monster.pb.h"
#include "monster_entity.pb.h"
#include "net/codes/campaign.h"
#include "net/game_manager.h"
#include "net/net_cmd_manager.h"

namespace lordward {

template class ISingletonManager<PurgatoryManager>;

void PurgatoryMonsterInfo::Init(const JsonValue& json) {
    ParentId = json.Get("id").GetInt();
    Hp = json.Get("hp").GetInt();
    CdTime = json.Get("cdTime").GetLong();
    JsonUtility::CopyJsonToIntList(json.Get("team"), team);
}

std::int64_t PurgatoryMonsterInfo::GetCD() const {
    // Never negative: with CdTime at 1000, a clock of 940 gives 60 and one of 1010 gives 0, which
    // callers take as alive.
    return std::max<std::int64_t>(CdTime - GameManager::Instance().GetCurrentTime(), 0);
}

// Divides the health left by the monster's MaxHp, so 250 of 1000 gives 0.25. If the row, the
// monster or a positive MaxHp is missing, the boss counts as unhurt.
float PurgatoryMonsterInfo::GetHpRate() const {
    const auto boss = PurgatoryManager::Instance().GetPurgatory(ParentId);
    const MonsterEntity* monster = boss ? PurgatoryManager::MonsterOf(*boss) : nullptr;
    float most = 0;
    if (monster) {
        for (const auto& attribute : monster->BaseBattleProp()) {
            if (attribute.Attr() == BaseEntity::MaxHp) most = attribute.Value();
        }
    }
    return most > 0 ? float(Hp) / most : 1;
}

void PurgatoryManager::Init() {
    // Empties the list first, so that a second Init does not add each boss twice.
    Clear();
    for (const auto& row : LoadTable<GameConfigPurgatoryMonster>().root()) bosses_.push_back(&row);
    // Stable, so bosses of the same chapter keep the order of the table.
    std::ranges::stable_sort(bosses_, {}, &PurgatoryMonsterEntity::ChapterId);
    for (int code : {NetCall::ON_UPDATE_PURGATORY, NetCall::ON_UPDATE_PURGATORY1}) {
        NetCmdManager::Register(code, Bind<&PurgatoryManager::UpdatePurgatory>(this));
    }
}

void PurgatoryManager::Clear() {
    bosses_.clear();
    infos_.clear();
    battlePurgatoryEntity = nullptr;
}

PurgatoryManager::Boss PurgatoryManager::GetPurgatory(int id) const {
    const auto boss = std::ranges::find(bosses_, id, &PurgatoryMonsterEntity::Id);
    return boss == bosses_.end() ? nullptr : *boss;
}

// The monster is found by BossId, which is not the row's own Id that keys the records.
const MonsterEntity* PurgatoryManager::MonsterOf(const PurgatoryMonsterEntity& boss) {
    return MonsterManager::Instance().GetMonsterConfigById(boss.BossId());
}

// Adds or overwrites records; one that the list lacks stays as it was.
void PurgatoryManager::LoadPurgatory(const JsonValue& list) {
    ForEachEntry(list, [this](const JsonValue& json) { TakeBoss(json); });
}

// Overwrites a known boss in place. Map entries don't move, so pointers from GetPurgatoryInfo
// survive updates, though not Clear.
void PurgatoryManager::TakeBoss(const JsonValue& json) { infos_[json.Get("id").GetInt()].Init(json); }

void PurgatoryManager::UpdatePurgatory(const JsonValue& push) {
    const JsonValue data = push.Get("data");
    // The record comes either under its own key or as the data itself.
    TakeBoss(data.HasKey("updatePurgatoryMonster") ? data.Get("updatePurgatoryMonster") : data);
}

PurgatoryMonsterInfo* PurgatoryManager::GetPurgatoryInfo(int id) { return Find(infos_, id); }

void PurgatoryManager::Fight(const PurgatoryMonsterEntity& boss, int ratio) {
    // Boss and ratio must be set before Enter, because the battle takes both from here.
    battlePurgatoryEntity = &boss;
    purgatoryRatio = ratio;
    BattleManager::Instance().Enter(BattleType::Purgatory);
}

}  // namespace lordward
