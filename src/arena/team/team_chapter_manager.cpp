/*
 * Indexes the rows of the team copies and team sizes by their keys, and combines them with the
 * player's counts to tell what is open and what is left. Init builds the indexes, and the lookups
 * return null or an empty list for an unknown key. The opening days and the reward limit of a copy
 * are read from its easiest row. Counts from the server are laid over this, so they have to be set
 * after Init, which clears them.
 */
#include "arena/team/team_chapter_manager.h"

#include <algorithm>

#include "config/global_config.h"
#include "config/language_tool.h"
#include "config/load_table.h"
#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/hooks.h"
#include "foundation/make_manager.h"
#include "foundation/time_utility.h"
#include "game_config_team_chapter.pb.h"
#include "game_config_team_embattle.pb.h"
#include "net/ask.h"
#include "net/codes/arena.h"
#include "player/player_info.h"
#include "pvp/pvp_constants.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

template class ISingletonManager<TeamChapterManager>;

namespace {

constexpr int easiest = 1;  // the difficulty whose row has the values of the whole copy

// The requests carry 1 for the 5v5 arena and 0 for any other play.
int ArenaType(int playId) { return playId == PvpPlayId::TeamArena5V5 ? 1 : 0; }

}  // namespace

void TeamChapterManager::Init() {
    // Without this a second Init would append each difficulty again, since difficulties_ is filled
    // by push_back.
    Clear();
    ListenToRooms(this);
    for (const TeamChapterEntity& row : LoadTable<GameConfigTeamChapter>().root()) {
        // Has to be asked before the next line, which creates the entry. Each copy is thus listed
        // once, in table order, however many difficulties it has.
        if (!chapters_.contains(row.Id())) teamCopyList_.push_back(row.Id());
        // The maps hold addresses of table rows, not copies of them, so the tables must outlive
        // the maps.
        chapters_[row.Id()][row.Difficulty()] = &row;
        difficulties_[row.Id()].push_back(row.Difficulty());
    }
    for (const TeamEmbattleEntity& row : LoadTable<GameConfigTeamEmbattle>().root()) {
        teamSizes_[row.PlayId()][row.GamerCount()] = &row;
    }
}

void TeamChapterManager::Clear() {
    teamCopyList_.clear();
    difficulties_.clear();
    chapters_.clear();
    teamSizes_.clear();
    awardCounts_.clear();
    TeamArena3V3BattleCount = TeamArena3V3BoughtCount = 0;
    TeamArena5V5BattleCount = TeamArena5V5BoughtCount = 0;
    ClearLineUps();
    ForgetRoom();
}

void TeamChapterManager::TeamCopyListSort() {
    // Stable, so open and closed copies each keep their former order among themselves. Places that
    // a caller remembered may mean other copies afterwards.
    std::ranges::stable_partition(teamCopyList_, [this](int chapterId) { return IsOpenTime(chapterId); });
}

const std::vector<int>& TeamChapterManager::GetDifficulty(int chapterId) const {
    // A lasting empty list, so that a reference can be returned for an unknown copy and callers
    // can loop without a check.
    static const std::vector<int> none;
    const auto* difficulties = Find(difficulties_, chapterId);
    return difficulties ? *difficulties : none;
}

const TeamChapterManager::Difficulties* TeamChapterManager::GetTeamChapterEntityById(int chapterId) const {
    const auto found = chapters_.find(chapterId);
    return found == chapters_.end() ? nullptr : &found->second;
}

const TeamChapterEntity* TeamChapterManager::GetTeamChapterEntityByDifficulty(int chapterId,
                                                                              int difficulty) const {
    const Difficulties* rows = GetTeamChapterEntityById(chapterId);
    return rows ? rows->Get(difficulty) : nullptr;
}

// Writes the corrected place back, so the caller goes on from a valid one. With 5 copies, -1
// becomes 4 and 5 becomes 0. With no copies the result is null and the place stays as it was.
const TeamChapterEntity* TeamChapterManager::GetTeamChapterEntityBySort(int& place) const {
    const int count = static_cast<int>(teamCopyList_.size());
    if (count == 0) return nullptr;
    if (place < 0) place = count - 1;
    if (place >= count) place = 0;
    return GetTeamChapterEntityByDifficulty(At(teamCopyList_, place), easiest);
}

const TeamEmbattleEntity* TeamChapterManager::GetTeamEmbattle(int playId, int playerCount) const {
    const auto* sizes = Find(teamSizes_, playId);
    // Find returns a pointer to the stored value, which is itself a pointer; hence the dereference
    // below.
    const auto* row = sizes ? Find(*sizes, playerCount) : nullptr;
    return row ? *row : nullptr;
}

bool TeamChapterManager::IsOpenTime(int chapterId) const {
    const TeamChapterEntity* row = GetTeamChapterEntityByDifficulty(chapterId, easiest);
    // An unknown copy counts as closed.
    return row && IsOpenTime(*row);
}

bool TeamChapterManager::IsOpenTime(const TeamChapterEntity& row) {
    // Goes by the server's time, not the device's clock. The days count from Monday as 1 to Sunday
    // as 7, as the table's openTime does.
    const int today = TimeUtility::ConvertIntDateTime(hooks.serverTime()).DayOfWeek();
    return std::ranges::find(row.OpenTime(), today) != row.OpenTime().end();
}

void TeamChapterManager::SetTeamChapterAwardCountInfo(const JsonValue& counts) {
    const auto take = [this](const JsonValue& entry) {
        // Replaces the old count instead of adding to it, so the same answer may arrive twice
        // without harm.
        awardCounts_[entry.Get("chapterId").GetInt()] = entry.Get("count").GetInt();
    };
    // Accepts a single entry as well as a collection of them.
    counts.IsObject() ? take(counts) : ForEachEntry(counts, take);
}

int TeamChapterManager::GetTeamChapterAwardCountInfo(int chapterId) const {
    const int* count = Find(awardCounts_, chapterId);
    return count ? *count : 0;
}

bool TeamChapterManager::IsOpenTime() const {
    return std::ranges::any_of(teamCopyList_, [this](int chapterId) {
        const TeamChapterEntity* row = GetTeamChapterEntityByDifficulty(chapterId, easiest);
        return row && IsOpenTime(*row) && row->BattleCount() > GetTeamChapterAwardCountInfo(chapterId);
    });
}

bool TeamChapterManager::IsTeamArenaOpen(int playId, bool isTip) const {
    const GlobalConfig& settings = GlobalConfig::Instance();
    // Plays other than the two team arenas ask for level 0.
    const int level = playId == PvpPlayId::TeamArena3V3   ? settings.TeamArena3v3OpenLevel
                      : playId == PvpPlayId::TeamArena5V5 ? settings.TeamArena5v5OpenLevel
                                                          : 0;
    if (PlayerInfo::Instance().Level >= level) return true;
    if (isTip) WeakTipCtrl::Create(LanguageTool::GetText("main_function_level_full", level));
    return false;
}

// Free fights plus bought ones, less those fought: 5 + 2 - 6 leaves 1. Any play but 3v3 is counted
// as 5v5, so HasCount checks the play before it calls this.
int TeamChapterManager::FightsLeft(int playId) const {
    const GlobalConfig& settings = GlobalConfig::Instance();
    return playId == PvpPlayId::TeamArena3V3
               ? settings.teamArena3v3FreeCount + TeamArena3V3BoughtCount - TeamArena3V3BattleCount
               : settings.teamArena5v5FreeCount + TeamArena5V5BoughtCount - TeamArena5V5BattleCount;
}

bool TeamChapterManager::HasCount(int playId, bool isTip) const {
    const bool isTeamArena = playId == PvpPlayId::TeamArena3V3 || playId == PvpPlayId::TeamArena5V5;
    if (!isTeamArena || FightsLeft(playId) > 0) return true;
    if (isTip) WeakTipCtrl::CreateTip("server_error_message_8805");
    return false;
}

bool TeamChapterManager::IsTeamArenaRed() const {
    constexpr int plays[] = {PvpPlayId::TeamArena5V5, PvpPlayId::TeamArena3V3};
    // Asks without tips, because this is a silent check. One arena that is both open and has a
    // fight left is enough.
    return std::ranges::any_of(plays, [this](int play) { return IsTeamArenaOpen(play) && HasCount(play); });
}

void TeamChapterManager::CreateTeam(int chapterId, int difficulty) {
    AskWithMask(NetProtocol::TEAM_CTREATE, {{"instanceId", chapterId}, {"level", difficulty}});
}

void TeamChapterManager::CreatePVPTeam(int playId) {
    AskWithMask(NetProtocol::PVP_TEAM_CTREATE, {{"type", ArenaType(playId)}});
}

void TeamChapterManager::BuyPvpCount(int playId, int count, NetDelegate success, NetDelegate fail) {
    Ask(NetProtocol::BUY_PVP_COUNT, {{"type", ArenaType(playId)}, {"count", count}}, std::move(success),
        std::move(fail));
}

}  // namespace lordward
