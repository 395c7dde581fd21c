// Turns the map of a battle into the battle itself: places the tower bases, then the lord, the assist tower
// and the heroes that the player left on the field, one after the other; then the player may place more. Once
// the fight starts, it sends the waves.
#pragma once

#include <deque>
#include <map>
#include <memory>
#include <vector>

#include "battle/modes/battle_mode.h"
#include "battle/units/agents.h"
#include "battle/waves/monster_creat_control.h"
#include "engine/core/component.h"

namespace lordward {

class TowerBottom;

class GameMgr : public Component {
  public:
    // That of the current battle; to use it where there is none raises an error.
    static const Ref<GameMgr>& Instance() { return instance_; }
    // Where the battle's part of the interface lies; none without an interface.
    static SceneObject* UiRoot();

    std::vector<int> battleHeros;  // on each tower base; 0: nobody
    std::map<int, Ref<TowerBottom>> towerBottomDic;
    int curMonsterCount = 0;  // on the field

    void Init();
    const BattleLayout& Layout() const { return layout_; }
    TowerBottom* GetTowerBottom(int id) const;

    // Makes a unit's object with the controller of its kind.
    void CreatObj(const std::shared_ptr<Agents>& agent);
    void CalculateMonsterCount(bool isAddCount);

    // The waves begin; and whether all their monsters have come.
    void BattleStart();
    bool IsEnd() const { return monsterWaveCout == monsterCurWaveIndex_; }
    // For BattleMode::StartWaves: one round, some that follow each other, or drawn ones without end.
    void StartRound(const StoryChapterWaveRoundEntity& round, bool isBoss = false);
    void StartRounds(BattleLayout::Rounds rounds);
    void StartPath(int pathId, MonsterCreatControl::Draw draw);
    int monsterWaveCout = 0;  // how many of them have to end

    // For the tutorial: whether a hero stands on a base, or, with -1, on any.
    static bool IsAgentEmbattled(int heroId, int towerBottomId);
    // Shows another line-up for a while, in place of the heroes on the field.
    void SetEmbattleHero(const std::vector<int>& heroes);
    void ResetEmbattleHero();

    void Clear();

    void OnCreate() override;

  private:
    void CreatTowerBottom();
    void CreatBirthTipObj();
    void InitMainHero();
    void InitAssistTower();
    void LoadEmbattleHero();
    void InitBattleAgent(int heroId, int towerIndex, int anger);
    void InitMonster();
    static std::shared_ptr<Agents> Restore(const LostCloisterMonsterInfo& info);
    void CreatObject();
    void OpenDeployment();
    void CreatEnd();
    void ShowOwnLineUp(bool on);

    static inline Ref<GameMgr> instance_;

    BattleLayout layout_;
    std::deque<std::shared_ptr<Agents>> objQueue_;
    std::vector<std::unique_ptr<MonsterCreatControl>> spawners_;
    std::vector<Ref<SceneObject>> embattleHeroList_;
    int monsterCurWaveIndex_ = 0;  // how many have ended
};

}  // namespace lordward
