// What the battle asks of the features whose battles it fights. Each fills in its own part at start-up; until
// then there is no such battle.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "battle/modes/battle_layout.h"
#include "foundation/json_value.h"

class ChaoticRealmWaveEntity;
class EndlessCloisterWaveEntity;
class HeroTrialWaveEntity;
class HeroTrialWaveMonsterEntity;
class PurgatoryMonsterEntity;
class RandomCheckpointWaveEntity;
class SocietyBossEntity;
class StarChapterWaveEntity;
class StoryChapterWaveEntity;
class TrialStoryWaveEntity;
class WildBossEntity;
class WorldBossEntity;
class WorldBossWaveEntity;

namespace lordward {

// In all of them, wave and boss are those that are being fought.

struct StoryHooks {
    const StoryChapterWaveEntity* (*wave)() = []() -> const StoryChapterWaveEntity* { return nullptr; };
    // Makes it the one that is being fought.
    void (*setWave)(const StoryChapterWaveEntity& wave) = [](const StoryChapterWaveEntity&) {};
    // Whether entering it costs something.
    bool (*isCost)(const StoryChapterWaveEntity& wave) = [](const StoryChapterWaveEntity&) { return true; };
    std::string (*music)(int parentId) = [](int) { return std::string(); };
    void (*updateChapterInfo)(const JsonValue& data) = [](const JsonValue&) {};
};

struct PurgatoryHooks {
    const PurgatoryMonsterEntity* (*monster)() = []() -> const PurgatoryMonsterEntity* { return nullptr; };
    int (*parentId)() = [] { return 0; };
    std::vector<int> (*team)() = [] { return std::vector<int>(); };
    int (*ratio)() = [] { return 0; };
};

// A monster that was left on the field by an earlier endless battle.
struct LostCloisterMonsterInfo {
    int monsterId = 0;
    Vector3 pos{0, 0, 0}, dir{0, 0, 0};
    float hp = 0;
    int pathId = 0, pathIndex = 0, pathType = 0;
};

struct EndlessHooks {
    const EndlessCloisterWaveEntity* (*wave)() = []() -> const EndlessCloisterWaveEntity* { return nullptr; };
    int (*waveNumber)() = [] { return 0; };
    // The last reply of the mode.
    JsonValue (*json)() = [] { return JsonValue(nullptr); };
    // The heroes on the tower bases with their anger, and whether this is the day's first run.
    std::vector<int> (*heroes)() = [] { return std::vector<int>(); };
    std::vector<int> (*angers)() = [] { return std::vector<int>(); };
    bool (*isFirstToday)() = [] { return false; };
    std::vector<LostCloisterMonsterInfo> (*monsters)() = [] {
        return std::vector<LostCloisterMonsterInfo>();
    };
    // All buff cards that there are, and those that the player has kept from the last battle.
    std::vector<int> (*cardIds)() = [] { return std::vector<int>(); };
    std::vector<int> (*heldCards)() = [] { return std::vector<int>(); };
    // Tells the player about his first card; and whether he has to confirm each use of one.
    void (*showNewCard)(int cardId) = [](int) {};
    bool (*asksBeforeCard)() = [] { return false; };
    void (*setCloisterInfo)(const JsonValue& info) = [](const JsonValue&) {};
};

struct TrialStoryHooks {
    const TrialStoryWaveEntity* (*wave)() = []() -> const TrialStoryWaveEntity* { return nullptr; };
    std::string (*music)(int type) = [](int) { return std::string(); };
    float (*lordHpFactor)() = [] { return 1.0f; };
    float (*dropRewardNum)() = [] { return 0.0f; };
    void (*updateStar)(int type, int level, int star) = [](int, int, int) {};
    void (*countFight)(int type) = [](int) {};
};

struct WorldBossHooks {
    const WorldBossWaveEntity* (*wave)() = []() -> const WorldBossWaveEntity* { return nullptr; };
    const WorldBossEntity* (*boss)() = []() -> const WorldBossEntity* { return nullptr; };  // at level 1
    int (*level)() = [] { return 1; };
    std::int64_t (*hp)() = [] { return std::int64_t{0}; };
    std::int64_t (*maxHp)() = [] { return std::int64_t{0}; };
    void (*nextLevel)() = [] {};
};

struct HeroTrialHooks {
    const HeroTrialWaveEntity* (*wave)() = []() -> const HeroTrialWaveEntity* { return nullptr; };
    // A batch of monsters for a path, with or without jumps; none when there is nothing to draw from.
    const HeroTrialWaveMonsterEntity* (*draw)(bool jumps) = [](bool) -> const HeroTrialWaveMonsterEntity* {
        return nullptr;
    };
    int (*restTime)(int heroId) = [](int) { return 0; };  // seconds that a hero may still fight
    void (*enter)() = [] {};
    void (*sendBattleEnd)() = [] {};
};

struct RandomCheckpointHooks {
    const RandomCheckpointWaveEntity* (*wave)() = []() -> const RandomCheckpointWaveEntity* {
        return nullptr;
    };
    BattleLayout::Rounds (*rounds)(int pathId) = [](int) { return BattleLayout::Rounds(); };
    BattleLayout::Rounds (*allRounds)() = [] { return BattleLayout::Rounds(); };
    int (*monsterLevel)() = [] { return 0; };
    void (*drawMonsters)() = [] {};  // anew, for every path
    void (*countKill)() = [] {};
    int (*killPercent)() = [] { return 0; };
    void (*enter)() = [] {};
};

struct GuildBossHooks {
    const SocietyBossEntity* (*boss)() = []() -> const SocietyBossEntity* { return nullptr; };
    std::int64_t (*hp)() = [] { return std::int64_t{0}; };
    std::int64_t (*maxHp)() = [] { return std::int64_t{0}; };
    void (*enter)() = [] {};
};

struct WildBossHooks {
    const WildBossEntity* (*boss)() = []() -> const WildBossEntity* { return nullptr; };
    std::string (*id)() = [] { return std::string(); };
    std::int64_t (*hp)() = [] { return std::int64_t{0}; };
    std::int64_t (*maxHp)() = [] { return std::int64_t{0}; };
    void (*enter)() = [] {};
};

struct ChaosHooks {
    const ChaoticRealmWaveEntity* (*wave)() = []() -> const ChaoticRealmWaveEntity* { return nullptr; };
    void (*setWave)(const ChaoticRealmWaveEntity& wave) = [](const ChaoticRealmWaveEntity&) {};
    const ChaoticRealmWaveEntity* (*findWave)(int chapterId, int waveId) =
        [](int, int) -> const ChaoticRealmWaveEntity* { return nullptr; };
    void (*enter)(int waveId, int chapterId) = [](int, int) {};
};

struct StarBattlefieldHooks {
    const StarChapterWaveEntity* (*wave)() = []() -> const StarChapterWaveEntity* { return nullptr; };
    void (*toCurrentWave)() = [] {};
    std::string (*music)(int chapterId) = [](int) { return std::string(); };
    // The chapter's condition that a hero meets; empty for none.
    std::string (*heroTip)(int heroId) = [](int) { return std::string(); };
};

struct ModeHooks {
    StoryHooks story;
    EndlessHooks endless;
    PurgatoryHooks purgatory;
    TrialStoryHooks trialStory;
    WorldBossHooks worldBoss;
    HeroTrialHooks heroTrial;
    GuildBossHooks guildBoss;
    RandomCheckpointHooks randomCheckpoint;
    WildBossHooks wildBoss;
    ChaosHooks chaos;
    StarBattlefieldHooks starBattlefield;
};

inline ModeHooks modeHooks;

}  // namespace lordward
