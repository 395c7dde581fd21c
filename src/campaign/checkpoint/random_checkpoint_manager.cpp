/*
 * Keeps the state of the random checkpoint and answers questions about it. Init indexes the table
 * rows by id, LoadJson sets the current ids from server data, and the getters turn those ids into
 * rows. OnBattle pins the current draw in fought_; from then on the battle's monsters and the kill
 * percent are read from there, while draw_ may be replaced.
 */
#include "campaign/checkpoint/random_checkpoint_manager.h"

#include <algorithm>

#include "battle/battle_manager.h"
#include "config/global_config.h"
#include "config/load_table.h"
#include "engine/core/checked.h"
#include "foundation/make_manager.h"
#include "game_config_random_checkpoint_box.pb.h"
#include "game_config_random_checkpoint_wave.pb.h"
#include "game_config_random_checkpoint_wave_monster.pb.h"
#include "net/ask.h"
#include "net/codes/campaign.h"
#include "player/player_info.h"
#include "random_wave_monster_dic_entity.pb.h"

namespace lordward {

template class ISingletonManager<RandomCheckpointManager>;

// Clears first so that a second Init doesn't add the rows to the pools twice. The maps hold
// pointers into the loaded tables, which therefore have to outlive them.
void RandomCheckpointManager::Init() {
    Clear();
    for (const auto& row : LoadTable<GameConfigRandomCheckpointWave>().root()) maps_[row.Id()] = &row;
    for (const auto& row : LoadTable<GameConfigRandomCheckpointBox>().root()) boxes_[row.Id()] = &row;
    for (const auto& row : LoadTable<GameConfigRandomCheckpointWaveMonster>().root()) {
        monsters_.Add(row);
        // A jumping monster goes into both pools, so ordinary paths can draw it too.
        if (row.Jump() == 1) jumpMonsters_.Add(row);
    }
}

void RandomCheckpointManager::Clear() {
    maps_.clear();
    boxes_.clear();
    monsters_.Clear();
    jumpMonsters_.Clear();
    // With nothing in memory, the next GetMonsterWaveDic turns to the file.
    draw_.reset();
    Difficulty = 1;
    curWaveId_ = 1;
    vitalityOffers = 1;
    BattleCostNum = monsterDeltaLevel_ = boxId_ = killMonsterNum_ = 0;
}

// Each part changes only when its key is present, so a partial update leaves the rest as it was. A
// new map id doesn't touch draw_; Fits notices the difference at the next GetMonsterWaveDic.
void RandomCheckpointManager::LoadJson(const JsonValue& data) {
    if (const JsonValue map = data.Get("randomCheckpoint"); !map.IsNull()) {
        curWaveId_ = map.Get("id").GetInt();
        // The server sends a percentage: 150 becomes a factor of 1.5.
        Difficulty = map.Get("difficulty").GetFloat() / 100;
        monsterDeltaLevel_ = map.Get("monsterDeltaLevel").GetInt();
    }
    if (data.HasKey("vitalityOffers")) vitalityOffers = data.Get("vitalityOffers").GetInt();
    if (data.HasKey("randomCheckPointBox")) boxId_ = data.Get("randomCheckPointBox").GetInt();
}

// Returns the level itself, not the difference: a player at level 30 with a stored delta of 5
// meets monsters of level 35.
int RandomCheckpointManager::MonsterDeltaLevel() const {
    return PlayerInfo::Instance().Level + monsterDeltaLevel_;
}

const RandomCheckpointWaveEntity* RandomCheckpointManager::GetCurWaveEntity() const {
    auto* row = Find(maps_, curWaveId_);
    return row ? *row : nullptr;
}

const RandomCheckpointBoxEntity* RandomCheckpointManager::GetCurRandomBox() const {
    auto* row = Find(boxes_, boxId_);
    return row ? *row : nullptr;
}

// A box that shares the highest quality counts as best. Without a current box the answer is no.
bool RandomCheckpointManager::HasBestBox() const {
    const RandomCheckpointBoxEntity* current = GetCurRandomBox();
    return current && std::all_of(boxes_.begin(), boxes_.end(), [current](const auto& box) {
               return box.second->Quality() <= current->Quality();
           });
}

// The reply draws anew outright, because Fits would accept the old monsters if the map were still
// the same.
void RandomCheckpointManager::RefreshMap() {
    Ask(NetProtocol::ON_REFRESH_PASS, {}, Bind<&RandomCheckpointManager::SetWavePathMonster>(this));
}
void RandomCheckpointManager::ExchangeBox() { Ask(NetProtocol::ON_EXCHANGE_BOX); }
void RandomCheckpointManager::OpenBox() { Ask(NetProtocol::ON_OPEN_BOX); }
void RandomCheckpointManager::BuyVitality() { Ask(NetProtocol::ON_ADD_VITALITY, {{"buyCount", 1}}); }

void RandomCheckpointManager::OnBattle() {
    killMonsterNum_ = 0;
    // Pinned before the battle is entered, since the battle's waves are read from fought_.
    fought_ = GetMonsterWaveDic();
    BattleManager::Instance().Enter(BattleType::PveRandomCheckpoint);
}

BattleLayout::Rounds RandomCheckpointManager::GetWavePathMonsterByPathId(int pathId) const {
    BattleLayout::Rounds rounds = GetMonsterInfo();
    std::erase_if(rounds, [&](const auto* round) { return round->PathId() != pathId; });
    return rounds;
}

BattleLayout::Rounds RandomCheckpointManager::GetMonsterInfo() const {
    return fought_ ? RoundsOf(*fought_) : BattleLayout::Rounds();
}

// Weighs by the number of monsters, not by rounds, and cuts off the fraction: 5 slain of 12 give
// 41. With no monsters it returns 0 instead of dividing by zero.
int RandomCheckpointManager::GetKillPercent() const {
    int all = 0;
    for (const auto* round : GetMonsterInfo()) all += round->MonsterNum();
    return all > 0 ? int(float(killMonsterNum_) / float(all) * 100) : 0;
}

}  // namespace lordward
