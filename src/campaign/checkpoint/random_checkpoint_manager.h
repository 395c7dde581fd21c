// The unmapped roads: the server names a map, a box and how rich the rewards are; the monsters are drawn
// here, and kept in a file so that the player finds the same ones after a restart.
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
    // From the login data and later changes of them.
    void LoadJson(const JsonValue& data);

    float Difficulty = 1;    // factor on the rewards
    int BattleCostNum = 0;   // the vitality that the next battle costs
    int vitalityOffers = 1;  // how often more can be bought today
    int MonsterDeltaLevel() const;
    // None for what there isn't.
    const RandomCheckpointWaveEntity* GetCurWaveEntity() const;
    const RandomCheckpointBoxEntity* GetCurRandomBox() const;
    bool HasBestBox() const;

    // The monsters of the current map, path by path; drawn when there are none, or none that fit.
    Draw GetMonsterWaveDic();
    static BattleLayout::Rounds RoundsOf(const RandomWaveMonsterDicEntity& draw);
    void SetWavePathMonster();

    // Requests; what they change comes with the player's data.
    void RefreshMap();
    void ExchangeBox();
    void OpenBox();
    void BuyVitality();

    // The battle fights the monsters of its beginning, whatever is drawn meanwhile.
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
