// Sends the monsters of one round, or of the rounds of one path, one after the other.
#pragma once

#include <deque>
#include <vector>

#include "battle/modes/battle_layout.h"
#include "battle/units/agent_monster.h"
#include "engine/core/scene_object.h"
#include "foundation/system_delegate.h"

class HeroTrialWaveMonsterEntity;

namespace lordward {

class MonsterCreatControl : public Object {
  public:
    using CreatEndDelegate = SystemDelegate::VoidDelegate;

    MonsterCreatControl();
    ~MonsterCreatControl() override;

    // One round; the callback hears when its last monster has come. In a boss round each monster is the world
    // boss.
    void Init(const StoryChapterWaveRoundEntity& round, CreatEndDelegate creatEnd, bool isBoss);
    // Rounds that follow each other; the callback hears of the end of the last one.
    void Init(BattleLayout::Rounds rounds, CreatEndDelegate creatEnd);
    // Rounds drawn at random for a path, with or without jumps, one after the other without end.
    using Draw = const HeroTrialWaveMonsterEntity* (*)(bool jumps);
    void Init(int pathId, Draw draw);

  private:
    struct Round {
        int pathId = 0, monsterId = 0, monsterNum = 0, pathType = 0;
        float intervalTime = 0, hpRatio = 0;
        int integral = 0;  // the score for each monster
    };

    void StartDrawn();
    void StartNext();
    // The first monster comes after some seconds.
    void Start(const Round& round, float delay);
    void CreatMonsterObj();
    void CreateMonster();
    int NextLane();
    void FinishRound();

    Ref<SceneObject> timerOwner_;
    CreatEndDelegate creatEnd_;
    std::deque<const StoryChapterWaveRoundEntity*> rounds_;  // still to come
    int drawnPathId_ = 0;
    Draw draw_ = nullptr;
    bool isBoss_ = false;

    Round round_;
    int curIndex_ = 0;  // monsters of the round that have come
    int sideLaneCount_ = 0;
    std::vector<AgentMonster::Path> lanes_;
};

}  // namespace lordward
