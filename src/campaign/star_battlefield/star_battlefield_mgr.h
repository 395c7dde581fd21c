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

// What the player has done in a chapter that has opened.
struct StarChapterWaveInfo {
    int chapterId = 0;
    int curChapterWave = 0;  // to be fought next; 0: none
    int leftWave = 0;
    bool isPassed = false;
    bool recvChapter = false, recvRepeat = false, canRecvRepeat = false;
};

struct StarChapterInfo {
    RowIndex<int, StarChapterWaveInfo> chapterWaveDic;
    int conditionRefreshCount = 0;  // in this round
    std::int64_t refreshTime = 0;   // of the next change
    int currChapterId = 0;          // may still have to open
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

    // None before the login has told it.
    std::optional<StarChapterInfo> starChapterInfo;
    void LoadStarChapterInfo(const JsonValue& json);
    const StarChapterWaveInfo* GetChapterWaveInfo(int chapterId) const;
    bool CanReceiveReward(const StarChapterWaveInfo& chapter) const;
    // None while there is nothing to fight.
    const StarChapterWaveEntity* GetCurrentWave() const;
    std::optional<LineUpCondition> Condition() const;

    // Red once after each login, too: each question counts.
    bool ShowRed();

    void LoadInfo(NetDelegate success);
    void RefreshCondition(NetDelegate success);
    void ReceiveReward(int chapterId);

    const StarChapterWaveEntity* battleStarChapterWaveEntity = nullptr;
    void Fight(const StarChapterWaveEntity& wave);
    bool IsCanUpHero(int heroId, int replacedId) const;
    std::vector<int> GetLimitHeroList() const;
    // What is wrong with the heroes on the field; empty for nothing.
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
