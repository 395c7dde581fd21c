// The star battlefield: chapters that the server opens one after another, and a condition that all line-ups
// of a round have to meet.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "campaign/star_battlefield/line_up_condition.h"
#include "config/row_index.h"
#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"
#include "foundation/system_delegate.h"

class StarChapterConditionEntity;
class StarChapterEntity;
class StarChapterWaveEntity;

namespace lordward {

// The player's progress in a chapter that has opened.
struct StarChapterWaveInfo {
    int chapterId = 0;
    int curChapterWave = 0;  // the next wave to fight; 0: none
    int leftWave = 0;
    bool isPassed = false;
    bool recvChapter = false, recvRepeat = false, canRecvRepeat = false;
};

struct StarChapterInfo {
    RowIndex<int, StarChapterWaveInfo> chapterWaveDic;
    int conditionRefreshCount = 0;  // changes of the condition in this round
    std::int64_t refreshTime = 0;   // when the condition changes next
    int currChapterId = 0;          // this chapter may still have to open
};

class StarBattlefieldMgr : public ISingletonManager<StarBattlefieldMgr>, public IBaseManager {
  public:
    using NetDelegate = SystemDelegate::NetDelegate;
    using Waves = RowIndex<int, const StarChapterWaveEntity*>;
    using Chapters = RowIndex<int, const StarChapterEntity*>;

    void Init() override;
    void Clear() override;

    const Chapters& GetStarChapterDic() const { return chapters_; }
    const StarChapterWaveEntity* GetStarChapterWaveEntity(int chapterId, int wave) const;
    int LastChapterId() const;

    // None until the login data have come.
    std::optional<StarChapterInfo> starChapterInfo;
    void LoadStarChapterInfo(const JsonValue& json);
    const StarChapterWaveInfo* GetChapterWaveInfo(int chapterId) const;
    bool CanReceiveReward(const StarChapterWaveInfo& chapter) const;
    // The wave to fight next, and its condition; none while there is nothing to fight.
    const StarChapterWaveEntity* GetCurrentWave() const;
    std::optional<LineUpCondition> Condition() const;

    // Whether to show a red dot: a chest can be opened, or this is the first call since the login.
    bool ShowRed();

    void LoadInfo(NetDelegate success);
    void RefreshCondition(NetDelegate success);
    void ReceiveReward(int chapterId);

    const StarChapterWaveEntity* battleStarChapterWaveEntity = nullptr;
    void Fight(const StarChapterWaveEntity& wave);
    bool IsCanUpHero(int heroId, int replacedId) const;
    std::vector<int> GetLimitHeroList() const;
    // The reason why the heroes on the field can't fight; empty for none.
    std::string Obstacle() const;

  private:
    void TakeChapters(const JsonValue& list);
    StarChapterWaveInfo ReadChapter(const JsonValue& json) const;

    Chapters chapters_;
    RowIndex<int, Waves> waves_;
    RowIndex<int, const StarChapterConditionEntity*> conditions_;
    int conditionId_ = 0;
    bool wasAsked_ = false;
};

}  // namespace lordward
