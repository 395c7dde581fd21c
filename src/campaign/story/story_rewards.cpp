// Star boxes, the rewards for all stars, and the daily fights.
#include <algorithm>

#include "campaign/story/story_manager.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/json_value.h"
#include "foundation/text_format.h"
#include "foundation/time_utility.h"
#include "items/knapsack_type.h"
#include "net/ask.h"
#include "net/codes/campaign.h"
#include "net/game_manager.h"
#include "net/net_receive_manager.h"
#include "player/player_manager.h"
#include "story_chapter_entity.pb.h"
#include "story_chapter_wave_entity.pb.h"
#include "tables/modes/story_ids.h"
#include "ui/dialogs/confirm_dlg.h"
#include "ui/dialogs/cost_confirm_dlg.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

// A chapter without an entry has no box taken yet.
bool StoryManager::IsRec(int parentId, int box) const {
    auto* boxes = Find(chapterRecvDic_, parentId);
    return boxes && std::ranges::find(*boxes, box) != boxes->end();
}

// The check keeps each box in the list once, so reporting the same box again changes nothing.
void StoryManager::AddChapterRec(int parentId, int box) {
    if (!IsRec(parentId, box)) chapterRecvDic_[parentId].push_back(box);
}

bool StoryManager::CanGetReward(int parentId, int box, int stars) const {
    // Star boxes exist only for difficulty 1. ChapterWaveReward and the checks built on it are
    // therefore false for higher difficulties.
    if (UnpackParentId(parentId).difficult > 1) return false;
    return GetStartCountByParentId(parentId) >= stars && !IsRec(parentId, box);
}

bool StoryManager::ChapterWaveReward(const StoryChapterEntity& chapter) const {
    // Boxes count from 1 but their star limits from 0: box 1 needs BoxStar()[0] stars.
    for (int box = 1; box <= chapter.BoxStar().size(); ++box) {
        if (CanGetReward(GetParentId(chapter), box, chapter.BoxStar()[box - 1])) return true;
    }
    return false;
}

// The answer depends on curChapterLevel, the difficulty chosen at the moment; CanGetRewardForLv
// takes the difficulty as a parameter instead.
bool StoryManager::IsChapterReward(int chapterId) const {
    return std::ranges::any_of(GetStoryChapterConfigList(chapterId, curChapterLevel),
                               [&](Chapter row) { return ChapterWaveReward(*row); });
}

bool StoryManager::CanGetRewardForLv(int level) const {
    return std::ranges::any_of(GetChapterDicForLv(level),
                               [&](Chapter row) { return ChapterWaveReward(*row); });
}

// The end of the time for winning all stars, with TimeLimit in hours. 0 means that there is no
// record or no opening time, and callers must not take it for a real moment.
std::int64_t StoryManager::GetChapterRewardTime(const StoryChapterEntity& chapter) const {
    const ChapterInfo* record = StoryChapterInfo(GetParentId(chapter));
    return record && record->openTime > 0
               ? TimeUtility::Later(record->openTime, chapter.TimeLimit() * TimeUtility::hour)
               : 0;
}

// The order of the checks decides: a taken reward stays Got whatever the time, and a chapter with
// all stars never becomes Time.
StoryLimitStartRewardType StoryManager::RecviveStoryChapterReward(const StoryChapterEntity& chapter) const {
    using enum StoryLimitStartRewardType;
    const int parentId = GetParentId(chapter);
    const ChapterInfo* record = StoryChapterInfo(parentId);
    if (!record) return None;
    if (record->recvChapter > 0) return Got;
    const std::int64_t deadline = GetChapterRewardTime(chapter);
    if (GetStartCountByParentId(parentId) >= GetChapterTotalStarCount(parentId)) {
        // Compares when the last star was won, not the current time, so a player who was fast
        // enough can collect late. With a deadline of 1000, a last star at 900 gives Get and one
        // at 1100 gives Supply.
        return record->allStartTime <= deadline ? Get : Supply;
    }
    // Without the test for 0, a chapter with no opening time would count as over at once.
    return deadline > 0 && deadline <= GameManager::Instance().GetCurrentTime() ? Time : None;
}

// Supply counts too, since the player can still get that reward for its price.
bool StoryManager::CanGetStoryChapterReward(int level) const {
    return std::ranges::any_of(GetChapterDicForLv(level), [&](Chapter row) {
        const StoryLimitStartRewardType state = RecviveStoryChapterReward(*row);
        return state == StoryLimitStartRewardType::Get || state == StoryLimitStartRewardType::Supply;
    });
}

// Star boxes are asked for only in difficulty 1, as CanGetReward refuses the others. The rewards
// for all stars are checked in each difficulty that has an entry in bigWaveCount_.
bool StoryManager::ShowRed() const {
    return CanGetRewardForLv(1) || std::ranges::any_of(bigWaveCount_, [&](const auto& level) {
               return CanGetStoryChapterReward(level.first);
           });
}

// Replaces all records. A wave that isn't in the new list has no record afterwards, which reads as
// no fights and no resets today.
void StoryManager::LoadElitesStoryCount(const JsonValue& records) {
    fights_.clear();
    ForEachEntry(records, [&](const JsonValue& record) { UpdateStoryFightInfo(record); });
}

// Anything but an array is taken as an empty list, so such a reset clears the counts instead of
// keeping the old ones.
void StoryManager::ResetElitesStoryCount(const JsonValue& records) {
    LoadElitesStoryCount(records.IsArray() ? records : JsonValue::Array());
}

// Accepts a record either directly or wrapped in "data". If neither gives an object, the stored
// counts stay as they are.
void StoryManager::UpdateElitesStoryCount(const JsonValue& push) {
    const JsonValue record = push.HasKey("data") ? push.Get("data") : push;
    if (record.IsObject()) UpdateStoryFightInfo(record);
}

void StoryManager::UpdateStoryFightInfo(const JsonValue& record) {
    ElitesStoryFightInfo info;
    info.Load(record);
    // The new record replaces the old one whole. Chapter 3204 and wave 5 give the key 320405,
    // which is unique as long as wave ids stay below 100. FightInfo must build the key in the same
    // way.
    fights_[info.parentId * 100 + info.waveId] = info;
}

// Null means that nothing was recorded today; the methods below then count from zero.
const ElitesStoryFightInfo* StoryManager::FightInfo(int parentId, int waveId) const {
    return Find(fights_, parentId * 100 + waveId);
}

// With a FightCount of 3 and one fight used, 2 are left; without a record, all 3 are.
int StoryManager::GetElitesStoryCount(const StoryChapterWaveEntity& wave) const {
    const ElitesStoryFightInfo* today = FightInfo(wave.ParentId(), wave.Id());
    return wave.FightCount() - (today ? today->fightCount : 0);
}

// The number of resets that the player may still buy: the allowance of his VIP level minus those
// already bought for this wave.
int StoryManager::GetElitesResetCount(int parentId, int waveId) const {
    const ElitesStoryFightInfo* today = FightInfo(parentId, waveId);
    return PlayerManager::Instance().GetVipItemValue(PlayerManager::ResetStoryFights) -
           (today ? today->chapterResetCount : 0);
}

bool StoryManager::IsRevChapterReward(int parentId, int waveId) const {
    const ElitesStoryFightInfo* today = FightInfo(parentId, waveId);
    return today && today->revcReward > 0;
}

int StoryManager::GetCostNum(int parentId, int waveId) const {
    const std::vector<int>& costs = GlobalConfig::Instance().eliteChapterResetCost;
    const ElitesStoryFightInfo* today = FightInfo(parentId, waveId);
    // The price rises with the resets already bought, and the last one holds from then on. For
    // costs of 50, 100 and 200, the first reset costs 50, and the third and all later ones 200. An
    // empty list would give index -1, so OfferFights tests for that before it asks for a price.
    return At(costs, std::min(today ? today->chapterResetCount : 0, int(costs.size()) - 1));
}

// Nothing is sent until the player confirms. The wave is held by reference meanwhile, so its row
// must outlive the dialog and the request.
void StoryManager::OfferFights(const StoryChapterWaveEntity& wave) {
    if (GetElitesResetCount(wave.ParentId(), wave.Id()) < 1) {
        return (void)WeakTipCtrl::CreateTip("server_error_message_8808");
    }
    const std::string title = LanguageTool::GetText("reset_title");
    const std::string text = LanguageTool::GetText("reset_context");
    const auto confirm = Bind(this, [this, &wave] { ResetFightCount(wave); });
    // Without a price list there is no price to show, so a plain question is enough.
    if (GlobalConfig::Instance().eliteChapterResetCost.empty()) {
        ConfirmDlg::CreateTwo(confirm, nullptr, title, text);
    } else {
        CostConfirmDlg::Create(KnapsackType::Diamond, GetCostNum(wave.ParentId(), wave.Id()), confirm,
                               nullptr, title, text, "");
    }
}

// Tells the player about his new fights: the result of a battle doesn't show their number.
void StoryManager::ResetFightCount(const StoryChapterWaveEntity& wave) {
    const auto onReset = [this, &wave](const JsonValue& reply) {
        // The new record has to be stored first, because the tip below reads the remaining fights
        // from it.
        UpdateElitesStoryCount(NetReceiveManager::ExtractCommand(NetCall::ON_UPDATE_FIGHT_COUNT, reply));
        WeakTipCtrl::Create(LanguageTool::GetText("challenge_count_lab") +
                            FormatText(" ({0}/{1})", GetElitesStoryCount(wave), wave.FightCount()));
    };
    Ask(NetProtocol::ON_RESET_FIGHT_COUNT, {{"id", wave.Id()}, {"parentId", wave.ParentId()}},
        Bind(this, onReset));
}

}  // namespace lordward
