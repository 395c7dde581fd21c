/*
 * Turns rounds of monsters into timed arrivals in the battle. StartNext takes rounds from a queue
 * and StartDrawn draws them; both hand a Round to Start, which works out the lanes and sets a
 * repeating timer. Each tick makes one monster and passes it to BattleManager, until FinishRound
 * stops the timer and leads to the next round, the next draw or the end callback. The timers are
 * all registered on timerOwner_.
 */
#include "battle/waves/monster_creat_control.h"

#include "base_entity.pb.h"
#include "battle/battle_manager.h"
#include "battle/calculate/calculate_manager.h"
#include "battle/modes/battle_mode.h"
#include "battle/modes/layout_of.h"
#include "battle/waves/monster_manager.h"
#include "config/global_config.h"
#include "engine/core/checked.h"
#include "engine/core/guard.h"
#include "engine/core/random.h"
#include "foundation/clock_timer.h"
#include "foundation/qz_debug.h"
#include "foundation/text_format.h"
#include "hero_trial_wave_monster_entity.pb.h"
#include "map_path_entity.pb.h"
#include "story_chapter_wave_round_entity.pb.h"

namespace lordward {
namespace {

AgentMonster::Path PointsOf(const MapPathEntity& path) {
    AgentMonster::Path points;
    for (const auto& point : path.PathPoints()) points.push_back(ToVector3(point));
    return points;
}

}  // namespace

MonsterCreatControl::MonsterCreatControl() : timerOwner_(SceneObject::Create("MonsterCreatControl")) {}

MonsterCreatControl::~MonsterCreatControl() {
    if (timerOwner_) timerOwner_->Destroy();
}

void MonsterCreatControl::Init(const StoryChapterWaveRoundEntity& round, CreatEndDelegate creatEnd,
                               bool isBoss) {
    isBoss_ = isBoss;
    Init(BattleLayout::Rounds{&round}, std::move(creatEnd));
}

void MonsterCreatControl::Init(BattleLayout::Rounds rounds, CreatEndDelegate creatEnd) {
    rounds_.assign(rounds.begin(), rounds.end());
    creatEnd_ = std::move(creatEnd);
    StartNext();
}

// Setting draw_ is what makes FinishRound go on drawing instead of looking at the queue or calling
// back.
void MonsterCreatControl::Init(int pathId, Draw draw) {
    drawnPathId_ = pathId;
    draw_ = draw;
    StartDrawn();
}

void MonsterCreatControl::StartNext() {
    // Also reached when the last queued round was skipped for bad data, so the callback is still
    // made.
    if (rounds_.empty()) return creatEnd_();
    const StoryChapterWaveRoundEntity& row = *rounds_.front();
    rounds_.pop_front();
    // Other conditions have no meaning: such a round never comes.
    if (row.AppearCondition() != CreatMonsterType::FORTIME) return;
    Start({.pathId = row.PathId(),
           .monsterId = row.MonsterId(),
           .monsterNum = row.MonsterNum(),
           .pathType = row.PathType(),
           .intervalTime = row.IntervalTime(),
           .hpRatio = row.HpRatio()},
          row.ConditionParam());
}

void MonsterCreatControl::StartDrawn() {
    const MapPathEntity* path = MonsterManager::Instance().GetMapPathConfigById(drawnPathId_);
    // A path with special points asks for a row with jumps.
    const auto* row = path ? draw_(!path->SpecialPath().empty()) : nullptr;
    if (!row) return QZDebug::LogError(FormatText("no monsters for path {0}", drawnPathId_));
    Start({.pathId = drawnPathId_,
           .monsterId = row->MonsterId(),
           .monsterNum = row->MonsterNum(),
           .pathType = row->PathType(),
           .intervalTime = row->IntervalTime(),
           .hpRatio = row->HpRatio(),
           .integral = row->Integral()},
          0);
}

void MonsterCreatControl::Start(const Round& round, float delay) {
    round_ = round;
    curIndex_ = 0;
    const MapPathEntity* path = MonsterManager::Instance().GetMapPathConfigById(round.pathId);
    // A boss round needs no monster row, because the battle mode sets up the boss itself.
    const bool isKnown = path && !path->PathPoints().empty() &&
                         (isBoss_ || MonsterManager::Instance().GetMonsterConfigById(round.monsterId));
    if (!isKnown) {
        QZDebug::LogError(FormatText("no monster {0} or path {1}", round.monsterId, round.pathId));
        // Goes straight on to the next round, without the wait that follows a finished one.
        return StartNext();
    }
    const auto lanes = CalculateManager::GetPathNodeList(PointsOf(*path));
    lanes_.assign(lanes.begin(), lanes.end());
    ClockTimer::AddFixed(timerOwner_.Get(), Bind<&MonsterCreatControl::CreatMonsterObj>(this), delay,
                         round.intervalTime);
}

void MonsterCreatControl::CreatMonsterObj() {
    // A tick while the game isn't running is passed over without counting, so its monster comes at
    // a later tick and isn't lost.
    if (!BattleManager::Instance().GameStart()) return;
    // One that can't be made still counts: the others come, and the battle can end.
    Guard("MonsterCreatControl", [&] { CreateMonster(); });
    // The check comes after the monster is made, so a round with monsterNum 0 still sends one and
    // then finishes.
    if (++curIndex_ >= round_.monsterNum) FinishRound();
}

void MonsterCreatControl::CreateMonster() {
    auto monster = NewUnit<AgentMonster>();
    monster->Init(AgentType::MONSTER, true, round_.pathId);
    if (isBoss_) {
        BattleMode::Current().SetUpBoss(*monster, lanes_.front());
    } else {
        // UpAndDown alternates between the side lanes; any other path type is itself the index of
        // the lane.
        const int lane = round_.pathType == PathType::UpAndDown ? NextLane() : round_.pathType;
        monster->SetConfig(*MonsterManager::Instance().GetMonsterConfigById(round_.monsterId),
                           At(lanes_, lane), lane, round_.hpRatio);
        monster->heroTrialIntegral = round_.integral;
    }
    BattleManager::Instance().AddMonsterQueue(std::move(monster));
}

// The count is raised first, so the first monster takes Down, the second Up, the third Down. Start
// doesn't reset the count, so the turns carry over from round to round.
int MonsterCreatControl::NextLane() { return ++sideLaneCount_ % 2 == 1 ? PathType::Down : PathType::Up; }

void MonsterCreatControl::FinishRound() {
    // The timer has no end of its own. It must go before the next Start adds the same callback
    // with another delay and interval.
    ClockTimer::Remove(timerOwner_.Get(), Bind<&MonsterCreatControl::CreatMonsterObj>(this));
    if (draw_) {
        const auto& pause = GlobalConfig::Instance().createMonsterRandomTime;
        // Without a configured pair of bounds the pause before the next draw is 1 second.
        const int seconds = pause.size() > 1 ? Random::Range(pause[0], pause[1]) : 1;
        ClockTimer::AddFixed(timerOwner_.Get(), Bind<&MonsterCreatControl::StartDrawn>(this), float(seconds));
    } else if (rounds_.empty()) {
        creatEnd_();
    } else {
        // Queued rounds are 3 frames apart, on top of the next one's own delay; the end above is
        // reported at once.
        FrameTimer::Add(timerOwner_.Get(), Bind<&MonsterCreatControl::StartNext>(this), 3, 1);
    }
}

}  // namespace lordward
