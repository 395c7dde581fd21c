// The unmapped roads: the server names a map, a box and how rich the rewards are; the client draws the
// monsters, and keeps them in a file so that the player finds the same ones after a restart.
#pragma once

#include <map>
#include <memory>

#include "battle/modes/battle_layout.h"
#include "campaign/weighted_rows.h"
#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"

class RandomCheckpointBoxEntity;
class RandomCheckpointWaveEntity;
class RandomCheckpointWaveMonsterEntity;
class RandomWaveMonsterDicEntity;

namespace lordward {

class JsonValue;

class RandomCheckpointManager : public ISingletonManager<RandomCheckpointManager>, public IBaseManager {
  public:
    using Draw = std::shared_ptr<const RandomWaveMonsterDicEntity>;

    void Init() override;
    void Clear() override;
    // Reads the login data and later changes of them.
    void LoadJson(const JsonValue& data);

    float Difficulty = 1;    // factor on the rewards
    int BattleCostNum = 0;   // the vitality that the next battle costs
    int vitalityOffers = 1;  // how often the player can buy more vitality today
    int MonsterDeltaLevel() const;
    // Rows of the current map and box; none for an unknown id.
    const RandomCheckpointWaveEntity* GetCurWaveEntity() const;
    const RandomCheckpointBoxEntity* GetCurRandomBox() const;
    bool HasBestBox() const;

    // The monsters of the current map, path by path. New ones are drawn when there are none, or when they
    // don't fit.
    Draw GetMonsterWaveDic();
    static BattleLayout::Rounds RoundsOf(const RandomWaveMonsterDicEntity& draw);
    void SetWavePathMonster();

    // Requests; their changes come with the player's data.
    void RefreshMap();
    void ExchangeBox();
    void OpenBox();
    void BuyVitality();

    // The battle fights the monsters that it began with, whatever is drawn meanwhile.
    void OnBattle();
    BattleLayout::Rounds GetWavePathMonsterByPathId(int pathId) const;
    BattleLayout::Rounds GetMonsterInfo() const;
    void SetKillMonsterNum() { ++killMonsterNum_; }
    int GetKillPercent() const;

  private:
    void ReadRandomWaveMonsterFromFile();
    bool Fits(const RandomWaveMonsterDicEntity& draw) const;

    std::map<int, const RandomCheckpointWaveEntity*> maps_;
    std::map<int, const RandomCheckpointBoxEntity*> boxes_;
    WeightedRows<RandomCheckpointWaveMonsterEntity> monsters_, jumpMonsters_;
    int curWaveId_ = 1;
    int monsterDeltaLevel_ = 0;
    int boxId_ = 0;
    int killMonsterNum_ = 0;
    Draw draw_, fought_;
};

}  // namespace lordward
