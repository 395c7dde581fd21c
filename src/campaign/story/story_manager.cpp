// The rows of the story's tables, and how to find them.
#include "campaign/story/story_manager.h"

#include <algorithm>

#include "config/load_table.h"
#include "engine/core/checked.h"
#include "foundation/make_manager.h"
#include "game_config_chapter.pb.h"
#include "game_config_chapter_wave.pb.h"
#include "game_config_drop.pb.h"
#include "net/codes/campaign.h"
#include "net/net_cmd_manager.h"
#include "tables/modes/story_ids.h"

namespace lordward {

template class ISingletonManager<StoryManager>;

// Clear comes first so that Init can run again: the chapter counts and wave lists below only grow
// and would otherwise double. The maps hold pointers to table rows, not copies.
void StoryManager::Init() {
    Clear();
    for (const StoryChapterEntity& row : LoadTable<GameConfigChapter>().root()) {
        AddOnce(chapters_, GetParentId(row), &row);
        // Counts the chapters on each page of each difficulty. The number of inner entries is also
        // the number of pages, which GetChapterCountByLevel returns.
        ++bigWaveCount_[row.Level()][row.ChapterId()];
    }
    for (const StoryChapterWaveEntity& row : LoadTable<GameConfigChapterWave>().root()) {
        AddOnce(waves_, GetStoryChapterWaveId(row), &row);
        waveWithParentIdDic_[row.ParentId()].push_back(&row);
        // A wave without a predecessor begins its difficulty, which is taken from the parent id:
        // 1201 belongs to difficulty 2.
        if (row.PreId() == 0) firstWaves_.emplace(UnpackParentId(row.ParentId()).difficult, &row);
    }
    for (const DropEntity& row : LoadTable<GameConfigDrop>().root()) drops_[row.Id()] = &row;

    NetCmdManager::Register(NetCall::ON_BATTLE_END_UPDATE_CHAPTER_INFO,
                            Bind<&StoryManager::UpdateChapterInfo>(this));
    NetCmdManager::Register(NetCall::ON_UPDATE_FIGHT_COUNT,
                            Bind<&StoryManager::UpdateElitesStoryCount>(this));
}

// The current rows are dropped together with the maps, so that no pointer to a row of an earlier
// load stays behind. The player's progress goes, too.
void StoryManager::Clear() {
    curChapterLevel = 1;
    curStoryChapterConfig = curMaxStoryChapterConfig = lastDefaulStoryChapterConfig = nullptr;
    curStoryChapterWaveConfig = curMaxStoryChapterWaveConfig = battleStoryChapterWaveEntity = nullptr;
    IsUnlockNewChapter = false;

    chapters_.clear();
    bigWaveCount_.clear();
    waves_.clear();
    waveWithParentIdDic_.clear();
    firstWaves_.clear();
    drops_.clear();

    chapterInfoDic_.clear();
    allChapterInfoDic_.clear();
    starCountDic_.clear();
    chapterRecvDic_.clear();
    fights_.clear();
    pathStorySweepCost_.clear();
}

StoryManager::Chapter StoryManager::GetStoryChapterEntity(int parentId) const {
    return chapters_.Get(parentId);
}

// Page 2, difficulty 1, chapter 3 is parent id 2103. The parts stay distinct only while the
// difficulty is below 10 and the chapter below 100.
StoryManager::Chapter StoryManager::GetChapterConfig(int chapterId, int level, int id) const {
    return GetStoryChapterEntity(chapterId * 1000 + level * 100 + id);
}

std::vector<StoryManager::Chapter> StoryManager::GetStoryChapterConfigList(int chapterId, int level) const {
    std::vector<Chapter> rows;
    for (const auto& [id, row] : chapters_) {
        if (row->ChapterId() == chapterId && row->Level() == level) rows.push_back(row);
    }
    return rows;
}

std::vector<StoryManager::Chapter> StoryManager::GetChapterDicForLv(int level) const {
    std::vector<Chapter> rows;
    for (const auto& [id, row] : chapters_) {
        if (row->Level() == level) rows.push_back(row);
    }
    return rows;
}

int StoryManager::GetChapterCountByLevel(int level) const {
    auto* pages = Find(bigWaveCount_, level);
    return pages ? int(pages->size()) : 0;
}

int StoryManager::GetBigWaveCount(int level, int chapterId) const {
    auto* pages = Find(bigWaveCount_, level);
    auto* count = pages ? Find(*pages, chapterId) : nullptr;
    return count ? *count : 0;
}

// Tries the next chapter on the page, then the first of the next page: 1103 leads to 1104, and
// 1110 to 2101 if there is no 1111. The result is null at the end of the difficulty. front() is
// the right chapter only if chapters_ runs in order of parent id.
StoryManager::Chapter StoryManager::GetCurMaxNextStoryChapterReward() const {
    if (!curMaxStoryChapterConfig) return nullptr;
    const StoryChapterEntity& current = *curMaxStoryChapterConfig;
    if (Chapter next = GetStoryChapterEntity(GetParentId(current) + 1)) return next;
    const std::vector<Chapter> page = GetStoryChapterConfigList(current.ChapterId() + 1, current.Level());
    return page.empty() ? nullptr : page.front();
}

StoryManager::Wave StoryManager::GetWaveById(int fullId) const { return waves_.Get(fullId); }

StoryManager::Wave StoryManager::GetStoryChapterConfigByParentId(int parentId, int waveId) const {
    return GetWaveById(parentId * 100 + waveId);
}

// An unknown chapter yields a shared empty list, so the reference is valid in that case as well.
// The waves keep the order of the table.
const std::vector<StoryManager::Wave>& StoryManager::GetWaveConfigByParentId(int parentId) const {
    static const std::vector<Wave> none;
    auto* rows = Find(waveWithParentIdDic_, parentId);
    return rows ? *rows : none;
}

const DropEntity* StoryManager::GetDropEntityById(int id) const { return drops_.Get(id); }

// Swaps the row of a known wave wherever this manager holds it; an unknown id is ignored, so no
// wave can be added. The address is stored, so the new row must outlive its use here.
void StoryManager::SetWave(const StoryChapterWaveEntity& row) {
    const auto found = waves_.find(GetStoryChapterWaveId(row));
    if (found == waves_.end()) return;
    // The former row is kept because the steps below find their entries by its address.
    const Wave former = std::exchange(found->second, &row);
    std::ranges::replace(waveWithParentIdDic_[row.ParentId()], former, &row);
    for (auto& [level, first] : firstWaves_) {
        if (first == former) first = &row;
    }
    for (Wave* held :
         {&curStoryChapterWaveConfig, &curMaxStoryChapterWaveConfig, &battleStoryChapterWaveEntity}) {
        if (*held == former) *held = &row;
    }
}

// Looks in the same chapter, then in the next one on the page, then on the next page, and stays
// within the difficulty. After the last wave of 1101 comes 110201; after that of 1110, the last of
// ten, comes 210101. Past the last page the result is null.
StoryManager::Wave StoryManager::NextWave(int parentId, int waveId) const {
    if (Wave next = GetStoryChapterConfigByParentId(parentId, waveId + 1)) return next;
    const StoryPlace place = UnpackParentId(parentId);
    // This takes the chapters of a page to be numbered from 1 without gaps, as the count stands
    // for the last number.
    if (place.levelId < GetBigWaveCount(place.difficult, place.chapterId)) {
        return GetStoryChapterConfigByParentId(parentId + 1, 1);
    }
    return GetStoryChapterConfigByParentId((place.chapterId + 1) * 1000 + place.difficult * 100 + 1, 1);
}

// Replaces the former bag as a whole. Of two items with the same type the later one wins; their
// numbers are not added.
void StoryManager::SetStorySweepBag(const std::vector<Reward>& items) {
    pathStorySweepCost_.clear();
    for (const Reward& item : items) pathStorySweepCost_[item.type] = item;
}

// The item is looked up by its type. The pointer leads into the bag, so it must not be kept past
// the next SetStorySweepBag or Clear.
const Reward* StoryManager::GetStortSweepBgKanpItem(int itemId) const {
    return Find(pathStorySweepCost_, itemId);
}

}  // namespace lordward
