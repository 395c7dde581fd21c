/*
 * Keeps the arena state that the server sends, and works out from it which rewards wait and when a
 * red dot is due. Init reads the reward tables and registers for the pushes about the star task;
 * the setters then take over what each message contains. The queries compare tables and stored
 * state anew on each call, so no separate flags have to be kept in step. The claims only send a
 * request and change nothing here: a reward counts as claimed once the server's new state has come
 * in through the setters.
 */
#include "arena/arena/arena_manager.h"

#include <algorithm>

#include "config/global_config.h"
#include "config/load_table.h"
#include "foundation/json_utility.h"
#include "foundation/make_manager.h"
#include "foundation/qz_msg_dispatcher.h"
#include "game_config_arena_history_rush_rank.pb.h"
#include "game_config_permanent_activity.pb.h"
#include "net/ask.h"
#include "net/battle_logs.h"
#include "net/codes/arena.h"
#include "net/net_cmd_manager.h"
#include "player/player_manager.h"
#include "rank_reward_entity.pb.h"
#include "social/rank_manager.h"
#include "vorn_arena_record_datas.pb.h"

namespace lordward {

template class ISingletonManager<ArenaManager>;

namespace {

// Picks the rows for daily fights out of the table of activities, and goes to the server as
// eventId when such a reward is claimed, so both must agree.
constexpr int battleCountActivity = 6;
constexpr int shareMessage = 20;

}  // namespace

// Both are defined here because the header only declares VornArenaRecordDatas, and unique_ptr
// needs the complete type to delete it.
ArenaManager::ArenaManager() = default;
ArenaManager::~ArenaManager() = default;

void ArenaManager::Init() {
    // Must come first: the loops below append, so a second Init would otherwise list each row
    // twice.
    Clear();
    LoadStarTables();
    // Only pointers to the rows are kept, so the tables must stay loaded as long as this manager
    // is in use.
    for (const auto& row : LoadTable<GameConfigArenaHistoryRushRank>().root()) rushRanks_.push_back(&row);
    for (const auto& row : LoadTable<GameConfigPermanentActivity>().root()) {
        if (row.Type() == battleCountActivity) battleRewards_.push_back(&row);
    }
    for (int push : {NetCall::ON_STARS_SHEAR_LOAD, NetCall::ON_STARS_SHEAR_LOAD_MEMBER}) {
        NetCmdManager::Register(push, Bind<&ArenaManager::UpdateStarBuff>(this));
    }
    NetCmdManager::RegisterMessage(shareMessage, Bind(this, [this] { RecvStarShareTask(true); }));
}

// Empties the lists of table rows too, so Init has to follow before the queries on daily fights
// can find anything.
void ArenaManager::Clear() {
    rushRanks_.clear();
    battleRewards_.clear();
    topRankRewarList_.clear();
    todayReciveList_.clear();
    sprintRankRewarList.clear();
    recvRewardInfoList.clear();
    myArenaRank = myArenaTopRank = myArenaLastTop = todayBattleCout = arenaRankDecRedPoint = 0;
    arenaRecordDatas_.reset();
    ClearStarTask();
}

void ArenaManager::SetMyArenaRank(const JsonValue& rank) {
    if (rank.IsNull()) return;
    myArenaRank = rank.GetInt();
}

void ArenaManager::SetArenaRankDecRedPoint(const JsonValue& flag) {
    if (flag.IsNull()) return;
    // Stored before the event is fired, so that a listener that reads the field gets the new
    // value. The event goes out for 0 as well as for 1.
    arenaRankDecRedPoint = flag.GetInt();
    QZMsgDispatcher::FireMsg(SceneEvent::ARENA_RANK_BATTLE_RED, {flag});
}

// A message may hold just some of the keys, and what it leaves out keeps its value: {"top":7}
// changes the best rank and nothing else.
void ArenaManager::SetArenaHistoryRankRushReward(const JsonValue& json) {
    if (json.HasKey("top")) myArenaTopRank = json.Get("top").GetInt();
    if (json.HasKey("lastTop")) myArenaLastTop = json.Get("lastTop").GetInt();
    if (json.HasKey("rewardInfo")) sprintRankRewarList = ReadRewards(json.Get("rewardInfo"));
    if (json.HasKey("recvRewardInfo")) recvRewardInfoList = ReadRewards(json.Get("recvRewardInfo"));
}

void ArenaManager::SetArenaHistoryRankReward(const JsonValue& json) {
    if (json.HasKey("top")) myArenaTopRank = json.Get("top").GetInt();
    if (json.HasKey("recvInfo")) JsonUtility::CopyJsonToIntList(json.Get("recvInfo"), topRankRewarList_);
}

void ArenaManager::SetArenaDailyBattleReward(const JsonValue& json) {
    if (json.HasKey("currentValue")) todayBattleCout = json.Get("currentValue").GetInt();
    if (json.HasKey("recvInfo")) JsonUtility::CopyJsonToIntList(json.Get("recvInfo"), todayReciveList_);
}

bool ArenaManager::HasSprintReward() const {
    // Looks at the first reward only; an amount of 0 there means that none is waiting.
    return !sprintRankRewarList.empty() && sprintRankRewarList[0].num > 0;
}

bool ArenaManager::IsRecivBattleReward(int gear) const {
    return std::ranges::count(todayReciveList_, gear) > 0;
}

// Counts table rows, not the received ids, so an id that came twice or has no row doesn't raise
// the number.
int ArenaManager::GetBattleRewardGetCount() const {
    return static_cast<int>(std::ranges::count_if(
        battleRewards_, [this](const auto* row) { return IsRecivBattleReward(row->Gear()); }));
}

bool ArenaManager::HasRecivBattleReward() const {
    return std::ranges::any_of(battleRewards_, [this](const auto* row) {
        return row->Target() <= todayBattleCout && !IsRecivBattleReward(row->Gear());
    });
}

const std::vector<const RankRewardEntity*>& ArenaManager::GetTopRankRewards() {
    return RankManager::Instance().GetRankRewardListByType(RankType::historyTopRank);
}

bool ArenaManager::IsRecivTopRankReward(int id) const {
    return std::ranges::count(topRankRewarList_, id) > 0;
}

// Only the band's worst place matters, so a good rank also earns the bands below it: a best rank
// of 7 fits bands that end at 10 and 50, but not one that ends at 5. The test for 0 is needed
// because "no rank" would otherwise fit each band.
bool ArenaManager::CanGetRankReward(const RankRewardEntity& band) const {
    return myArenaTopRank > 0 && myArenaTopRank <= band.RankEnd();
}

bool ArenaManager::HasRecivTopRankReward() const {
    return std::ranges::any_of(GetTopRankRewards(), [this](const RankRewardEntity* band) {
        return CanGetRankReward(*band) && !IsRecivTopRankReward(band->Id());
    });
}

void ArenaManager::ClaimSprint() { Ask(NetProtocol::ON_ARENA_HISTORY_RANK); }

void ArenaManager::ClaimBattles(int gear) {
    Ask(NetProtocol::ON_ARENA_REWARD_RANK, {{"eventId", battleCountActivity}, {"gear", gear}});
}

void ArenaManager::ClaimTopRank(int id) { Ask(NetProtocol::ON_ARENA_HISTORY_RANK_STAGE_GET, {{"gear", id}}); }

bool ArenaManager::IsRewardRed() const {
    return HasSprintReward() || HasRecivBattleReward() || HasRecivTopRankReward();
}

// Wider than IsRewardRed: fights left today are enough for a dot, as are a star reward or a
// request to share the task.
bool ArenaManager::ShowRed() const {
    const int fought = PlayerManager::Instance().GetDilyArenabattleCount();
    return fought < GlobalConfig::Instance().maxBattleCountOfArena || IsRewardRed() || IsStarRewardRed() ||
           hasStarsShareApply;
}

// Loads the log on first use, and again after Clear has dropped it. The reference is valid until
// then.
VornArenaRecordDatas& ArenaManager::Log() {
    if (!arenaRecordDatas_) arenaRecordDatas_ = LoadArenaLog();
    return *arenaRecordDatas_;
}

const VornArenaRecordDatas& ArenaManager::GetRecordDatas() { return Log(); }

void ArenaManager::SaveLogToFile(const JsonValue& entries) { MergeArenaLog(Log(), entries); }

}  // namespace lordward
