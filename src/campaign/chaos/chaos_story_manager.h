// The chaos story: harder battles beside the campaign, a few of each a day.
//
// Chapters are named by level * 1000 + number; waves by their chapter and their place in it, from 1.
#pragma once

#include <map>
#include <utility>
#include <vector>

#include "config/row_index.h"
#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"

class ChaoticRealmEntity;
class ChaoticRealmWaveEntity;

namespace lordward {

class JsonValue;

// The player's record in a wave: its stars, and today's fights.
struct ChaosStoryWaveInfo {
    int Star = 0;
    bool FP = false;  // the box of the first victory was opened
    int fightCount = 0;
    int buyCount = 0;

    bool HasBox() const { return Star > 0 && !FP; }
};

class ChaosStoryManager : public ISingletonManager<ChaosStoryManager>, public IBaseManager {
  public:
    using Chapter = const ChaoticRealmEntity*;
    using Wave = const ChaoticRealmWaveEntity*;

    void Init() override;
    void Clear() override;

    // The chapter and the wave to show first, and the wave that is fought.
    Chapter CurChaoticRealmEntity = nullptr;
    Wave CurChaoticRealmWaveEntity = nullptr;
    Wave BatttleChaoticRealmWaveEntity = nullptr;

    // Rows of the tables; none, or an empty list, for an unknown id.
    Chapter GetChaosConfig(int chapterId) const;
    const std::vector<Chapter>& GetChaosConfigs(int level) const;
    const std::vector<Wave>& GetChaosWaveConfigs(int chapterId) const;
    Wave GetChaosWave(int chapterId, int waveId) const;

    // UPDATE_CHAOS_STORY_INFO is fired after every change.
    void LoadChaosInfo(const JsonValue& chapters);
    void AddChaosInfo(const JsonValue& chapter);
    void UpdateChaosInfo(const JsonValue& push);
    void LoadChaosFightCount(const JsonValue& waves);

    ChaosStoryWaveInfo GetChaosStoryWaveInfo(int chapterId, int waveId) const;
    bool IsPassed(int chapterId, int waveId) const {
        return GetChaosStoryWaveInfo(chapterId, waveId).Star > 0;
    }
    // Whether the box of a first victory waits: in a chapter, in a level, or anywhere.
    bool HasBoxInChapter(int chapterId) const;
    bool HasBoxInLevel(int level) const;
    bool HasBox() const;
    // Fights left today, and how many more can be bought.
    int GetChaosStoryFightCount(int chapterId, int waveId) const;
    int GetChaosStoryBuyCount(int chapterId, int waveId) const;

    // A chapter opens after a battle of the campaign, or after the same chapter of the level below.
    bool IsLevelOpen(int level) const;
    bool IsChapterOpen(const ChaoticRealmEntity& chapter) const;
    bool IsWaveOpen(const ChaoticRealmWaveEntity& wave) const;

    // Makes the first chapter and wave that aren't passed the current ones; if all are passed, the last ones.
    void SetCurMaxChaosWithLevel(int level);
    bool GetCurMaxChaosWave(int chapterId);

    // Enters the battle of BatttleChaoticRealmWaveEntity.
    void StartChaosBattle(int waveId, int chapterId);

  private:
    bool IsWayOpen(const ChaoticRealmEntity& chapter, int waveId) const;
    void OnFightOver(const JsonValue& reply);

    RowIndex<int, Chapter> chaoticRealm_;
    std::map<int, std::vector<Chapter>> chaoticRealmsWithLevel_;
    std::map<int, std::vector<Wave>> waves_;
    RowIndex<std::pair<int, int>, Wave> wavesById_;              // by chapter and wave
    std::map<std::pair<int, int>, ChaosStoryWaveInfo> records_;  // by chapter and wave
};

}  // namespace lordward
