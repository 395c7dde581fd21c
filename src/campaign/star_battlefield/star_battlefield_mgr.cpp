/*
 * Keeps the config rows and the player's progress, and answers what can be fought, claimed and
 * lined up. Init indexes the tables and registers for server pushes, which then fill
 * starChapterInfo and the id of the condition. The current wave and the condition are looked up
 * from this state at each call, so a push takes effect at once. Requests go out through Ask, and
 * Fight enters the battle only after its reply.
 */
#include "campaign/star_battlefield/star_battlefield_mgr.h"

#include <algorithm>

#include "battle/battle_manager.h"
#include "config/load_table.h"
#include "foundation/entries.h"
#include "foundation/make_manager.h"
#include "game_config_star_chapter.pb.h"
#include "game_config_star_chapter_condition.pb.h"
#include "game_config_star_chapter_wave.pb.h"
#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "net/ask.h"
#include "net/codes/campaign.h"
#include "net/net_cmd_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

template class ISingletonManager<StarBattlefieldMgr>;

void StarBattlefieldMgr::Init() {
    // Starting empty keeps rows of earlier tables out of the indexes. It drops the progress too,
    // so state has to be loaded after Init.
    Clear();
    // The indexes hold pointers into the loaded tables, so the rows must stay in place as long as
    // the manager uses them.
    for (const auto& row : LoadTable<GameConfigStarChapter>().root()) chapters_[row.ChapterId()] = &row;
    for (const auto& row : LoadTable<GameConfigStarChapterWave>().root()) {
        waves_[row.ChapterId()][row.Id()] = &row;
    }
    for (const auto& row : LoadTable<GameConfigStarChapterCondition>().root()) conditions_[row.Id()] = &row;

    const auto takeInfo = [this](const JsonValue& push) { LoadStarChapterInfo(push.Get("data")); };
    NetCmdManager::Register(NetCall::ON_LOAD_STAR_BATTLEFIELD_INFO, Bind(this, takeInfo));
    NetCmdManager::Register(NetCall::ON_UPDATE_STAR_BATTLEFIELD_INFO, Bind(this, takeInfo));
    NetCmdManager::Register(NetCall::ON_UPDATE_STAR_BATTLEFIELD_CHAPTER_INFO,
                            Bind(this, [this](const JsonValue& push) { TakeChapters(push.Get("data")); }));
}

void StarBattlefieldMgr::Clear() {
    chapters_.clear();
    waves_.clear();
    conditions_.clear();
    starChapterInfo.reset();
    conditionId_ = 0;
    wasAsked_ = false;
}

const StarChapterWaveEntity* StarBattlefieldMgr::GetStarChapterWaveEntity(int chapterId, int wave) const {
    const auto waves = waves_.find(chapterId);
    return waves == waves_.end() ? nullptr : waves->second.Get(wave);
}

int StarBattlefieldMgr::LastChapterId() const {
    // Takes the last entry, so it relies on the ids being in ascending order. Without chapters it
    // is 0.
    return chapters_.empty() ? 0 : std::prev(chapters_.end())->first;
}

// Takes full and partial states alike: a missing key leaves the old value as it is.
void StarBattlefieldMgr::LoadStarChapterInfo(const JsonValue& json) {
    if (json.IsNull()) return;
    if (!starChapterInfo) starChapterInfo.emplace();
    StarChapterInfo& info = *starChapterInfo;
    if (json.HasKey("chapterInfo")) {
        // A list in this message replaces the known chapters, whereas the chapter push goes
        // straight to TakeChapters and only overwrites the chapters it names.
        info.chapterWaveDic.clear();
        TakeChapters(json.Get("chapterInfo"));
    }
    if (json.HasKey("conditionId")) conditionId_ = json.Get("conditionId").GetInt();
    if (json.HasKey("conditionRefreshCount")) {
        info.conditionRefreshCount = json.Get("conditionRefreshCount").GetInt();
    }
    if (json.HasKey("refreshTime")) info.refreshTime = json.Get("refreshTime").GetLong();
    if (json.HasKey("currChapterId")) info.currChapterId = json.Get("currChapterId").GetInt();
}

void StarBattlefieldMgr::TakeChapters(const JsonValue& list) {
    // A chapter push that comes before the first full state is dropped.
    if (!starChapterInfo) return;
    ForEachEntry(list, [this](const JsonValue& json) {
        const StarChapterWaveInfo chapter = ReadChapter(json);
        starChapterInfo->chapterWaveDic[chapter.chapterId] = chapter;
    });
}

// Waves are numbered from 1: the last passed one gives the place of the next.
StarChapterWaveInfo StarBattlefieldMgr::ReadChapter(const JsonValue& json) const {
    StarChapterWaveInfo chapter{.chapterId = json.Get("chapterId").GetInt()};
    const auto found = waves_.find(chapter.chapterId);
    const Waves waves = found == waves_.end() ? Waves() : found->second;
    const JsonValue passed = json.Get("waves");
    const int count = std::max(passed.GetLength(), 0);
    const int last = count > 0 ? passed.Get(count - 1).GetInt() : 0;
    // With three waves and [1, 2] passed, last is 2: one wave is left and the entry at index 2,
    // wave 3, comes next. With none passed, last is 0 and gives the first wave.
    chapter.leftWave = int(waves.size()) - count;
    // Once the final wave is passed, last equals the size and the next wave stays 0. The range
    // check also covers a chapter without wave rows.
    if (last >= 0 && last < int(waves.size())) chapter.curChapterWave = (waves.begin() + last)->first;
    chapter.isPassed = count > 0 && !waves.empty() && std::prev(waves.end())->first == last;
    chapter.recvChapter = json.Get("recvChapter").GetInt() != 0;
    chapter.recvRepeat = json.Get("recvRepeat").GetInt() != 0;
    chapter.canRecvRepeat = json.Get("canRecvRepeat").GetInt() == 1;
    return chapter;
}

const StarChapterWaveInfo* StarBattlefieldMgr::GetChapterWaveInfo(int chapterId) const {
    if (!starChapterInfo) return nullptr;
    const auto& chapters = starChapterInfo->chapterWaveDic;
    const auto found = chapters.find(chapterId);
    return found == chapters.end() ? nullptr : &found->second;
}

// Tells whether a reward is still unclaimed, not whether it has been earned; callers check
// isPassed themselves. The repeat reward counts only for the last chapter.
bool StarBattlefieldMgr::CanReceiveReward(const StarChapterWaveInfo& chapter) const {
    const bool canRepeat = chapter.canRecvRepeat && !chapter.recvRepeat;
    return !chapter.recvChapter || (canRepeat && chapter.chapterId == LastChapterId());
}

const StarChapterWaveEntity* StarBattlefieldMgr::GetCurrentWave() const {
    const StarChapterWaveInfo* chapter =
        starChapterInfo ? GetChapterWaveInfo(starChapterInfo->currChapterId) : nullptr;
    // The current chapter may not have opened yet, and then there is no wave.
    return chapter ? GetStarChapterWaveEntity(chapter->chapterId, chapter->curChapterWave) : nullptr;
}

// Builds a new object each time, which refers to the table row. LineUpCondition has const and
// reference members, so the result can't be assigned to later.
std::optional<LineUpCondition> StarBattlefieldMgr::Condition() const {
    const StarChapterConditionEntity* row = conditions_.Get(conditionId_);
    return row ? std::optional<LineUpCondition>(*row) : std::nullopt;
}

bool StarBattlefieldMgr::ShowRed() {
    if (!starChapterInfo) return false;
    // Marked before the chests are checked, but after the test for data: a call that comes too
    // early doesn't use up the first one.
    const bool isFirst = !std::exchange(wasAsked_, true);
    return isFirst || std::ranges::any_of(starChapterInfo->chapterWaveDic, [this](const auto& entry) {
               return entry.second.isPassed && CanReceiveReward(entry.second);
           });
}

void StarBattlefieldMgr::LoadInfo(NetDelegate success) {
    Ask(NetProtocol::ON_LOAD_STAR_BATTLEFIELD_INFO, {}, std::move(success));
}

void StarBattlefieldMgr::RefreshCondition(NetDelegate success) {
    Ask(NetProtocol::ON_STAR_BATTLEFIELD_REFRESH_CONDITION, {}, std::move(success));
}

void StarBattlefieldMgr::ReceiveReward(int chapterId) {
    Ask(NetProtocol::ON_STAR_BATTLEFIELD_GET_PASS_REWARD, {{"chapterId", chapterId}});
}

// The row is kept by address until the reply and beyond, so it has to come from the table and not
// be a temporary.
void StarBattlefieldMgr::Fight(const StarChapterWaveEntity& wave) {
    AskWithMask(NetProtocol::ON_LOAD_STAR_BATTLEFIELD_EMBATILE, {},
                Bind(this, [this, &wave](const JsonValue& reply) {
                    // Set before entering, so that the wave is already known while the battle is
                    // being set up.
                    battleStarChapterWaveEntity = &wave;
                    BattleManager::Instance().Enter(BattleType::PveStarBattlefieldInstance, reply);
                }));
}

// Also shows the tip when it refuses. Without a condition, or for a hero without a config row, it
// allows the placement. If replacedId has no row, the place counts as empty.
bool StarBattlefieldMgr::IsCanUpHero(int heroId, int replacedId) const {
    const std::optional<LineUpCondition> condition = Condition();
    const HeroEntity* hero = HeroManager::Instance().GetHeroConfigById(heroId);
    if (!condition || !hero) return true;
    if (condition->MayPlace(*hero, HeroManager::Instance().GetHeroConfigById(replacedId))) return true;
    WeakTipCtrl::Create(condition->TipForPlacing());
    return false;
}

std::string StarBattlefieldMgr::Obstacle() const {
    const std::optional<LineUpCondition> condition = Condition();
    return !condition || condition->IsMet() ? "" : condition->TipForStart();
}

// Only a ban rules heroes out in advance. Under the other conditions it depends on the line-up, so
// the list stays empty.
std::vector<int> StarBattlefieldMgr::GetLimitHeroList() const {
    const std::optional<LineUpCondition> condition = Condition();
    std::vector<int> banned;
    for (const auto& [id, info] : HeroManager::Instance().GetHeroInfo()) {
        const HeroEntity* hero = HeroManager::Instance().GetHeroConfigById(id);
        if (condition && hero && condition->IsBanned(*hero)) banned.push_back(id);
    }
    return banned;
}

}  // namespace lordward
