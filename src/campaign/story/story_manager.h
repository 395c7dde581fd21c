// The story campaign: its chapters and waves, the player's progress, and the battles and rewards that are
// open to him.
//
// Chapters are named by their parent id, waves by parent id and wave id or by their full id (see
// tables/modes/story_ids.h). "Level" is the difficulty, 1 to 4.
#pragma once

#include <map>
#include <vector>

#include "campaign/story/story_records.h"
#include "config/row_index.h"
#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"
#include "foundation/system_delegate.h"
#include "ui/items/reward.h"

class DropEntity;
class StoryChapterEntity;
class StoryChapterWaveEntity;

namespace lordward {

class StoryManager : public ISingletonManager<StoryManager>, public IBaseManager {
  public:
    using Chapter = const StoryChapterEntity*;
    using Wave = const StoryChapterWaveEntity*;

    void Init() override;
    void Clear() override;

    // The chapter and wave that the player looks at, and the furthest ones that he has reached at this level.
    int curChapterLevel = 1;
    Chapter curStoryChapterConfig = nullptr;
    Wave curStoryChapterWaveConfig = nullptr;
    Chapter curMaxStoryChapterConfig = nullptr;
    Wave curMaxStoryChapterWaveConfig = nullptr;
    Wave battleStoryChapterWaveEntity = nullptr;  // the wave that is fought
    // The player has reached a new chapter since the map last opened one by itself.
    bool IsUnlockNewChapter = false;
    Chapter lastDefaulStoryChapterConfig = nullptr;

    // Rows of the tables; none, 0 or empty for unknown ids.
    Chapter GetStoryChapterEntity(int parentId) const;
    Chapter GetChapterConfig(int chapterId, int level, int id) const;
    std::vector<Chapter> GetStoryChapterConfigList(int chapterId, int level) const;
    std::vector<Chapter> GetChapterDicForLv(int level) const;
    int GetChapterCountByLevel(int level) const;  // pages of the map
    int GetBigWaveCount(int level, int chapterId) const;
    Chapter GetCurMaxNextStoryChapterReward() const;
    Wave GetWaveById(int fullId) const;
    Wave GetStoryChapterConfigByParentId(int parentId, int waveId) const;
    const std::vector<Wave>& GetWaveConfigByParentId(int parentId) const;
    const DropEntity* GetDropEntityById(int id) const;
    // Replaces the row that has the same ids.
    void SetWave(const StoryChapterWaveEntity& row);

    // Reads the progress that the server sends.
    void NetLoadChapterInfo(const JsonValue& chapters);
    void UpdateChapterInfo(const JsonValue& push);
    void UpdateMyChapterInfo(const JsonValue& record);
    // Finds the next wave of the current level.
    void InitChapterInfo();
    void ChooseLevel(int level);

    const ChapterInfo* StoryChapterInfo(int parentId) const;
    int GetStartCountByParentId(int parentId) const;
    int GetStartCountByParentIdAndId(int parentId, int waveId) const;
    int GetChapterTotalStarCount(int parentId) const;

    bool IsOpenLevel(int level) const;
    bool IsOpen(int level, int parentId, int waveId) const;
    bool IsOpen(int fullId) const;
    bool IsPass(int level, int parentId, int waveId) const;
    bool IsPassId(int fullId) const;
    bool hasCompleteStory(int parentId, int waveId) const;
    // Whether a fight has a price. A boss costs nothing until it is first beaten.
    bool IsCost(const StoryChapterWaveEntity& wave) const;

    // The star boxes, 1 to 3 in a chapter. Only the boxes of level 1 can be taken.
    bool IsRec(int parentId, int box) const;
    void AddChapterRec(int parentId, int box);
    bool CanGetReward(int parentId, int box, int stars) const;
    bool ChapterWaveReward(const StoryChapterEntity& chapter) const;
    bool IsChapterReward(int chapterId) const;
    bool CanGetRewardForLv(int level) const;

    // The reward for all stars; and when its time is over: 0 before the chapter is open.
    StoryLimitStartRewardType RecviveStoryChapterReward(const StoryChapterEntity& chapter) const;
    std::int64_t GetChapterRewardTime(const StoryChapterEntity& chapter) const;
    bool CanGetStoryChapterReward(int level) const;
    bool ShowRed() const;

    // Today's fights of a wave: how many are left, and how often the player can still buy new ones.
    void LoadElitesStoryCount(const JsonValue& records);
    void ResetElitesStoryCount(const JsonValue& records);
    void UpdateElitesStoryCount(const JsonValue& push);
    int GetElitesStoryCount(const StoryChapterWaveEntity& wave) const;
    int GetElitesResetCount(int parentId, int waveId) const;
    bool IsRevChapterReward(int parentId, int waveId) const;
    int GetCostNum(int parentId, int waveId) const;
    // Offers to buy new fights, if the player still can today; otherwise he is told.
    void OfferFights(const StoryChapterWaveEntity& wave);

    // The items that the player collects, with the amounts that he needs: a sweep shows how many he has.
    void SetStorySweepBag(const std::vector<Reward>& items);
    const Reward* GetStortSweepBgKanpItem(int itemId) const;

  private:
    const ElitesStoryFightInfo* FightInfo(int parentId, int waveId) const;
    void UpdateStoryFightInfo(const JsonValue& record);
    void ResetFightCount(const StoryChapterWaveEntity& wave);
    void TakeRecord(const JsonValue& record);
    bool HasReached(int level, int parentId) const;
    // The next wave, also in the next chapter; none after the last one.
    Wave NextWave(int parentId, int waveId) const;

    RowIndex<int, Chapter> chapters_;                 // by parent id
    std::map<int, std::map<int, int>> bigWaveCount_;  // level, chapter number: chapters on that page
    RowIndex<int, Wave> waves_;                       // by full id
    std::map<int, std::vector<Wave>> waveWithParentIdDic_;
    std::map<int, Wave> firstWaves_;  // by level
    RowIndex<int, const DropEntity*> drops_;

    std::map<int, ChapterInfo> chapterInfoDic_;  // the furthest chapter of each level
    std::map<int, ChapterInfo> allChapterInfoDic_;
    std::map<int, std::map<int, int>> starCountDic_;
    std::map<int, std::vector<int>> chapterRecvDic_;
    std::map<int, ElitesStoryFightInfo> fights_;  // by full wave id

    std::map<int, Reward> pathStorySweepCost_;
};

}  // namespace lordward
