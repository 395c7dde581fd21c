// What the battle's windows ask of other features, beside what the battle itself asks
// (battle/modes/mode_hooks.h). Each feature fills in its own part at start-up; until then the defaults
// answer.
#pragma once

#include <string>
#include <vector>

#include "ui/items/reward.h"

class ChaoticRealmWaveEntity;
class StoryChapterWaveEntity;

namespace lordward {

struct StoryViewHooks {
    // Camps whose heroes may not fight in a chapter.
    std::vector<int> (*bannedCamps)(int parentId) = [](int) { return std::vector<int>(); };
    // Whether the player may enter a wave, by parent id * 100 + wave id, and has passed it.
    bool (*isOpen)(int storyId) = [](int) { return true; };
    bool (*isPassed)(int storyId) = [](int) { return false; };
    // Whether a wave can still be fought today; offers more fights if not.
    bool (*hasFights)(const StoryChapterWaveEntity& wave) = [](const StoryChapterWaveEntity&) {
        return true;
    };
};

struct EndlessViewHooks {
    void (*setLineUp)(const std::vector<int>& heroes) = [](const std::vector<int>&) {};
    // The last floor that there is, and whether the cloister is open now; that tells the player if not.
    int (*lastFloor)() = [] { return 0; };
    bool (*isOpenTime)() = [] { return true; };
};

struct TrialStoryViewHooks {
    std::string (*nameKey)(int type) = [](int) { return std::string(); };
    int (*heroCount)() = [] { return 0; };  // that haven't fought there today
    // The damage that drops a coin, and how much that is worth.
    float (*meanHp)() = [] { return 0.0f; };
    float (*meanGold)() = [] { return 0.0f; };
};

struct HeroTrialViewHooks {
    int (*activeHeroes)() = [] { return 0; };
    bool (*isActive)(int heroId) = [](int) { return false; };
};

struct StarBattlefieldViewHooks {
    std::string (*condition)() = [] { return std::string(); };
    // Whether the line-up meets the condition; empty if so, else what is wrong with it.
    std::string (*wrongLineUp)() = [] { return std::string(); };
    std::vector<int> (*bannedHeroes)() = [] { return std::vector<int>(); };
    // Whether a hero may take the place of another one, or of none; tells the player if not.
    bool (*mayPlace)(int heroId, int replacedId) = [](int, int) { return true; };
    int (*leftWaves)(int chapterId) = [](int) { return 0; };  // 0: the chapter is passed
};

// Tells the player so.
void NotOpenYet();

struct BattleViewHooks {
    StoryViewHooks story;
    EndlessViewHooks endless;
    TrialStoryViewHooks trialStory;
    HeroTrialViewHooks heroTrial;
    StarBattlefieldViewHooks starBattlefield;
    // Whether a wave is open and can still be fought today; tells the player if not.
    bool (*mayFightChaos)(const ChaoticRealmWaveEntity& wave) = [](const ChaoticRealmWaveEntity&) {
        return true;
    };
    int (*randomCheckpointCost)() = [] { return 0; };
    // Whether the player may fight the guild's boss once more today.
    bool (*hasGuildBossFights)() = [] { return false; };
    // What a film brings after a battle, by its kind.
    std::vector<Reward> (*filmRewards)(int kind) = [](int) { return std::vector<Reward>(); };

    // Comments of other players that float over the battle.
    bool (*showsComments)() = [] { return false; };
    void (*openComments)() = &NotOpenYet;
    // The player's heroes, and the line-ups that others have won the story wave with.
    void (*openHeroes)() = &NotOpenYet;
    void (*openLineUpAdvice)() = &NotOpenYet;

    bool (*isGuideOn)() = [] { return false; };  // the tutorial isn't over
    bool (*isMainTaskComplete)() = [] { return false; };
    void (*showKilledWildBoss)() = [] {};  // if one was killed meanwhile
};

inline BattleViewHooks battleViewHooks;

}  // namespace lordward
