// How far the player has come in the story, and which battles are open to him.
#include "campaign/story/story_manager.h"
#include "config/global_config.h"
#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/json_utility.h"
#include "foundation/qz_debug.h"
#include "player/player_info.h"
#include "story_chapter_entity.pb.h"
#include "story_chapter_wave_entity.pb.h"
#include "tables/modes/story_ids.h"

namespace lordward {

// The next wave is worked out once, after all records are in, because it depends on the furthest
// of them. Unlike UpdateMyChapterInfo this does not set IsUnlockNewChapter, so loading old
// progress does not count as reaching a new chapter.
void StoryManager::NetLoadChapterInfo(const JsonValue& chapters) {
    ForEachEntry(chapters, [&](const JsonValue& record) { TakeRecord(record); });
    InitChapterInfo();
}

// Accepts the records wrapped in "data" or bare, and as a list or a single object. Anything else
// is ignored.
void StoryManager::UpdateChapterInfo(const JsonValue& push) {
    const JsonValue data = push.HasKey("data") ? push.Get("data") : push;
    if (data.IsArray()) {
        ForEachEntry(data, [&](const JsonValue& record) { UpdateMyChapterInfo(record); });
    } else if (data.IsObject()) {
        UpdateMyChapterInfo(data);
    }
}

void StoryManager::UpdateMyChapterInfo(const JsonValue& record) {
    TakeRecord(record);
    InitChapterInfo();
    // Stays null as long as no level chosen so far has had a record or a first wave.
    if (!curMaxStoryChapterConfig) return;
    // If the map last opened 1101 and a victory leads on to 1102, which has no stars yet, the flag
    // is raised. It is only ever added to here, so a later record cannot take it back.
    const int furthest = GetParentId(*curMaxStoryChapterConfig);
    // Until the map has shown it, also when the new chapter's first battles are won before.
    IsUnlockNewChapter |=
        GetStartCountByParentId(furthest) == 0 &&
        (!lastDefaulStoryChapterConfig || GetParentId(*lastDefaulStoryChapterConfig) < furthest);
}

void StoryManager::TakeRecord(const JsonValue& record) {
    const int parentId = record.Get("chapterId").GetInt();
    // Has to come before the maps below are touched, since their [] would create entries for a
    // chapter that does not exist.
    if (!GetStoryChapterEntity(parentId))
        return QZDebug::LogWarning("no story chapter " + std::to_string(parentId));
    ChapterInfo& furthest = chapterInfoDic_[UnpackParentId(parentId).difficult];
    // An equal id must pass, so that new results in the furthest chapter are taken over; a record
    // for 1101 that comes after 1102 leaves it alone. Comparing whole ids works because all
    // chapters in one entry share the difficulty digit.
    if (furthest.parentId <= parentId) furthest.Init(record);
    allChapterInfoDic_[parentId].Init(record);
    JsonUtility::CopyJsonToIntList(record.Get("recvInfo"), chapterRecvDic_[parentId]);
    // Stars are written wave by wave, so waves that the record leaves out keep theirs.
    ForEachEntry(record.Get("waves"), [&](const JsonValue& wave) {
        starCountDic_[parentId][wave.Get("id").GetInt()] = wave.Get("star").GetInt();
    });
}

// Starts from the furthest wave of the current level. If 110102 has a star, the next wave is
// 110201; with 0 stars it remains 110102.
void StoryManager::InitChapterInfo() {
    Wave next = nullptr;
    if (const ChapterInfo* furthest = Find(chapterInfoDic_, curChapterLevel)) {
        const int parentId = furthest->parentId, waveId = furthest->waveId;
        if (GetStartCountByParentIdAndId(parentId, waveId) > 0) next = NextWave(parentId, waveId);
        // Also covers the very last wave: it is won but has no successor, so it stays the current
        // one.
        if (!next) next = GetStoryChapterConfigByParentId(parentId, waveId);
    } else if (auto* first = Find(firstWaves_, curChapterLevel)) {
        next = *first;
    }
    if (!next) return;
    // The wave and chapter that the player looks at jump to the furthest ones too, so each record
    // taken in moves his view.
    curStoryChapterWaveConfig = curMaxStoryChapterWaveConfig = next;
    curStoryChapterConfig = curMaxStoryChapterConfig = GetStoryChapterEntity(next->ParentId());
}

void StoryManager::ChooseLevel(int level) {
    // Has to be set first, because InitChapterInfo looks up progress by it.
    curChapterLevel = level;
    InitChapterInfo();
}

const ChapterInfo* StoryManager::StoryChapterInfo(int parentId) const {
    return Find(allChapterInfoDic_, parentId);
}

int StoryManager::GetStartCountByParentId(int parentId) const {
    int sum = 0;
    if (auto* waves = Find(starCountDic_, parentId)) {
        for (const auto& [id, stars] : *waves) sum += stars;
    }
    return sum;
}

int StoryManager::GetStartCountByParentIdAndId(int parentId, int waveId) const {
    auto* waves = Find(starCountDic_, parentId);
    auto* stars = waves ? Find(*waves, waveId) : nullptr;
    return stars ? *stars : 0;
}

int StoryManager::GetChapterTotalStarCount(int parentId) const {
    // Each wave gives up to 3 stars, so a chapter of two waves has 6.
    return 3 * int(GetWaveConfigByParentId(parentId).size());
}

bool StoryManager::IsOpenLevel(int level) const {
    if (level == 1) return true;
    const GlobalConfig& settings = GlobalConfig::Instance();
    // Each setting holds a full wave id and a player level, as in {110102, 5}. Levels outside 1 to
    // 4 find no setting and stay closed.
    const std::vector<int>* condition = level == 2   ? &settings.passLevelForDifficulty
                                        : level == 3 ? &settings.passLevelForHell
                                        : level == 4 ? &settings.passLevelForNightmare
                                                     : nullptr;
    if (!condition || condition->size() < 2) return false;
    return IsPassId((*condition)[0]) && PlayerInfo::Instance().Level >= (*condition)[1];
}

// Whether the player has come to a chapter's last wave, or beyond it.
bool StoryManager::HasReached(int level, int parentId) const {
    const ChapterInfo* furthest = Find(chapterInfoDic_, level);
    if (!furthest) return false;
    // The ids are taken apart because the two chapters differ in difficulty: 1102 is smaller than
    // 1201, yet it lies further on. Page counts first, then the chapter on it.
    const StoryPlace there = UnpackParentId(furthest->parentId), here = UnpackParentId(parentId);
    if (there.chapterId != here.chapterId) return there.chapterId > here.chapterId;
    if (there.levelId != here.levelId) return there.levelId > here.levelId;
    // In the same chapter, no row after the furthest wave means that it is the last one.
    return !GetStoryChapterConfigByParentId(furthest->parentId, furthest->waveId + 1);
}

// The level must be the difficulty inside the parent id, since ids are compared directly with the
// furthest one of that level. From level 2 on, the same chapter must also have been reached one
// level below.
bool StoryManager::IsOpen(int level, int parentId, int waveId) const {
    if (!IsOpenLevel(level)) return false;
    if (level > 1 && !HasReached(level - 1, parentId)) return false;

    const ChapterInfo* furthest = Find(chapterInfoDic_, level);
    if (!furthest) {
        auto* first = Find(firstWaves_, level);
        return first && (*first)->ParentId() == parentId && (*first)->Id() == waveId;
    }
    if (parentId < furthest->parentId) return true;
    if (parentId == furthest->parentId && waveId <= furthest->waveId) return true;
    // Behind the furthest wave, only the very next one is open.
    const Wave next = NextWave(furthest->parentId, furthest->waveId);
    // The star is needed as well: with 110102 reached but at 0 stars, 110201 stays closed.
    return next && next->ParentId() == parentId && next->Id() == waveId && furthest->star >= 1;
}

bool StoryManager::IsOpen(int fullId) const {
    // 110102 splits into parent id 1101 and wave 2.
    return IsOpen(UnpackParentId(fullId / 100).difficult, fullId / 100, fullId % 100);
}

bool StoryManager::IsPass(int level, int parentId, int waveId) const {
    const ChapterInfo* furthest = Find(chapterInfoDic_, level);
    if (!furthest || parentId > furthest->parentId) return false;
    // Everything before the furthest wave counts as passed without a look at its stars, so a
    // record for 1102 alone makes 110101 passed. Only the furthest wave itself has to show a star.
    if (parentId < furthest->parentId || waveId < furthest->waveId) return true;
    return waveId == furthest->waveId && GetStartCountByParentIdAndId(parentId, waveId) > 0;
}

bool StoryManager::IsPassId(int fullId) const {
    return IsPass(UnpackParentId(fullId / 100).difficult, fullId / 100, fullId % 100);
}

bool StoryManager::hasCompleteStory(int parentId, int waveId) const {
    const Wave next = curMaxStoryChapterWaveConfig;
    if (!next) return false;
    return next->ParentId() > parentId || (next->ParentId() == parentId && next->Id() >= waveId);
}

bool StoryManager::IsCost(const StoryChapterWaveEntity& wave) const {
    return wave.IsBoss() < 1 || IsPassId(GetStoryChapterWaveId(wave));
}

}  // namespace lordward
