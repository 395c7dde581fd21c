/*
 * Keeps the state of the score arena between server and windows. Init loads the divisions and
 * boxes and registers two pushes, for new opponents and for a challenge by another player;
 * requests go out through Ask, and their replies change the public fields that the windows read.
 * The battle log has a life of its own: it exists only from ReadLogFromFile to the next Clear, and
 * entries that come outside that time are dropped.
 */
#include "arena/score/score_arena_manager.h"

#include <algorithm>

#include "config/global_config.h"
#include "config/language_tool.h"
#include "config/load_table.h"
#include "foundation/entries.h"
#include "foundation/json_utility.h"
#include "foundation/make_manager.h"
#include "foundation/player_text.h"
#include "game_config_score_match_division.pb.h"
#include "game_config_summit_active_reward.pb.h"
#include "net/ask.h"
#include "net/battle_logs.h"
#include "net/codes/arena.h"
#include "net/net_cmd_manager.h"
#include "net/net_receive_manager.h"
#include "vorn_score_arena_record_datas.pb.h"

namespace lordward {

template class ISingletonManager<ScoreArenaManager>;

// A missing hideTeamIndex must become -1, because 0 would mean that the first team is hidden.
ScoreArenaEnemyInfo::ScoreArenaEnemyInfo(const JsonValue& json)
    : Level(json.Get("level").GetInt()),
      BattleSword(json.Get("battleSword").GetLong()),
      Score(json.Get("score").GetLong()),
      PlayerName(PlayerText(json.Get("name"))),
      GpId(json.Get("gpId").GetString()),
      Icon(json.Get("icon").GetInt()),
      Frame(json.Get("iconFrame").GetInt()),
      areaId(json.Get("areaId").GetLong()),
      heroList(ReadHeroes(json.Get("teamHeros"))),
      hideIndex(JsonUtility::GetInt(json, "hideTeamIndex", -1)),
      fightCount(json.Get("fightCount").GetInt()) {
    JsonUtility::CopyJsonToIntList(json.Get("teamInfo"), teamList);
}

void ScoreArenaManager::Init() {
    // Init may run again at another login; without this the rows would be in the lists twice.
    Clear();
    // Only pointers to the rows are kept, so the loaded tables must outlive their use here.
    for (const auto& row : LoadTable<GameConfigScoreMatchDivision>().root()) divisions_.push_back(&row);
    for (const auto& row : LoadTable<GameConfigSummitActiveReward>().root()) boxes_.push_back(&row);
    NetCmdManager::Register(NetCall::SCORE_ARENA_ENEMY_INFO, Bind<&ScoreArenaManager::TakeEnemies>(this));
    NetCmdManager::Register(NetCall::SCORE_ARENA_DEFEND_TIP,
                            Bind<&ScoreArenaManager::ReceiveDefendTip>(this));
}

void ScoreArenaManager::Clear() {
    divisions_.clear();
    boxes_.clear();
    enemies.clear();
    openedBoxes.clear();
    log_.reset();
    // A reply that was still awaited may never come; a flag left set would block every later
    // fight.
    isBattleNet_ = false;
    MyCurScore = MyHighestScore = 0;
    MyCurRank = noRank;
    MyBuyCount = MyFightCount = MyLastCount = MyActivityScore = 0;
}

// Both bounds belong to a division. With divisions 0 to 99 and 100 to 199, a score of 100 is in
// the second, 250 in the last and -5 in the first. The row with the highest scores must therefore
// stand last in the table.
ScoreArenaManager::Division ScoreArenaManager::GetScoreMatchDivision(std::int64_t score) const {
    if (divisions_.empty()) return nullptr;
    const auto found = std::ranges::find_if(
        divisions_, [score](Division row) { return row->ScoreMin() <= score && score <= row->ScoreMax(); });
    if (found != divisions_.end()) return *found;
    return score > divisions_.back()->ScoreMax() ? divisions_.back() : divisions_.front();
}

std::string ScoreArenaManager::DivisionName(std::int64_t score) const {
    const Division division = GetScoreMatchDivision(score);
    return division ? LanguageTool::GetText(division->Name()) : "";
}

std::string ScoreArenaManager::DivisionIcon(std::int64_t score) const {
    const Division division = GetScoreMatchDivision(score);
    return division ? std::string(division->Icon()) : "null";
}

// Each box owns an equal part of the bar, whatever its score, and the activity fills the part of
// the next box in proportion. With boxes at 20, 50 and 100, an activity of 35 is halfway from 20
// to 50, which gives (1 + 0.5) / 3 = 0.5. The rows must be in ascending order of score.
float ScoreArenaManager::ActivityProgress() const {
    if (MyActivityScore <= 0 || boxes_.empty()) return 0;
    const auto next =
        std::ranges::find_if(boxes_, [this](Box box) { return MyActivityScore <= box->Score(); });
    if (next == boxes_.end()) return 1;
    const int from = next == boxes_.begin() ? 0 : (*std::prev(next))->Score();
    // Never divides by zero: the activity is above the previous box's score, or above 0 for the
    // first box, and at most the next one's.
    const float part = float(MyActivityScore - from) / float((*next)->Score() - from);
    return (float(next - boxes_.begin()) + part) / float(boxes_.size());
}

void ScoreArenaManager::LoadScoreMatchEnemyInfo() {
    Ask(NetProtocol::LOAD_SCORE_ARENA_ENEMY_INFO, {}, Bind<&ScoreArenaManager::LoadInfoSuccess>(this));
}

void ScoreArenaManager::UpdateScoreMatchEnemyInfo() {
    Ask(NetProtocol::UPDATE_SCORE_ARENA_ENEMY_INFO, {}, Bind<&ScoreArenaManager::LoadInfoSuccess>(this));
}

// With 5 fights a day, 2 bought and 4 fought, 3 are left.
int ScoreArenaManager::FightsLeft(int bought, int fought) {
    return bought + GlobalConfig::Instance().summitScoreMatchDailyFightCount - fought;
}

void ScoreArenaManager::LoadInfoSuccess(const JsonValue& reply) {
    const JsonValue data = GameUtil::GetServerJsonToData(reply, NetCall::ON_LOAD_PEAK_SCORE_INFO);
    // A reply without this data leaves all the fields as they were.
    if (data.IsNull()) return;
    MyBuyCount = data.Get("buyCount").GetInt();
    MyFightCount = data.Get("fightCount").GetInt();
    // Needs the two counts read just above.
    MyLastCount = FightsLeft(MyBuyCount, MyFightCount);
    MyCurScore = data.Get("myScore").GetLong();
    MyCurRank = data.Get("myRank").GetInt();
    MyActivityScore = data.Get("activeScore").GetInt();
    Refill(openedBoxes, data.Get("activeRewardRecvInfo"),
           [](auto& boxes, const JsonValue& id) { boxes.insert(id.GetInt()); });
    Refill(enemies, data.Get("enemyInfo"),
           [](auto& list, const JsonValue& enemy) { list.emplace_back(enemy); });
}

// Replaces only the opponents; the player's own numbers stay as the last reply left them.
void ScoreArenaManager::TakeEnemies(const JsonValue& push) {
    Refill(enemies, push.Get("data"), [](auto& list, const JsonValue& enemy) { list.emplace_back(enemy); });
}

void ScoreArenaManager::StartScoreBattle(const std::string& gpId) {
    // Sets the flag and looks at its old value in one step, so a second tap does nothing while a
    // request is on its way.
    if (std::exchange(isBattleNet_, true)) return;
    const auto done = Bind(this, [this] { isBattleNet_ = false; });
    // Passes the same callback twice, so that the flag is freed whichever of the two is called.
    AskWithMask(NetProtocol::PEAK_GAME_SCORE_START_BATTLE, {{"targetGpId", gpId}}, done, done);
}

void ScoreArenaManager::BuyFight() {
    Ask(NetProtocol::BUY_SCORE_ARENA_COUNT, {}, Bind(this, [this](const JsonValue& reply) {
            const JsonValue data = GameUtil::GetServerJsonToData(reply, NetCall::BUY_PEAK_GAME_SCORE_COUNT);
            // Without a new count nothing was bought as far as is known, and reading it anyway
            // would set the purchases to 0.
            if (!data.HasKey("buyCount")) return;
            MyBuyCount = data.Get("buyCount").GetInt();
            MyLastCount = FightsLeft(MyBuyCount, MyFightCount);
        }));
}

void ScoreArenaManager::OpenBox(int id) {
    // The box counts as opened only once the request has succeeded; until then the window still
    // shows it as reached.
    Ask(NetProtocol::GET_PEAK_GAME_SCORE_ACTIVITY_REWARD, {{"id", id}},
        Bind(this, [this, id] { openedBoxes.insert(id); }));
}

void ScoreArenaManager::ReadLogFromFile() { log_ = LoadScoreArenaLog(); }

const VornScoreArenaRecordDatas& ScoreArenaManager::GetRecordDatas() const {
    // Gives an empty log instead of null, so callers needn't check. The reference is good only
    // until the log is read again or cleared.
    return log_ ? *log_ : VornScoreArenaRecordDatas::default_instance();
}

void ScoreArenaManager::LoadLog() {
    // Sends the time of the last known entry, so the server can answer with the later ones.
    // Without a log it is the field's default value.
    Ask(NetProtocol::ON_LOAD_SCORE_ARENA_RECORD, {{"lastLogTime", GetRecordDatas().lastlogtime()}},
        Bind(this, [this](const JsonValue& reply) {
            const JsonValue entry =
                NetReceiveManager::ExtractCommand(NetCall::ON_LOAD_SCORE_ARENA_RECORD, reply);
            // Checked when the reply arrives, because Clear may have dropped the log since the
            // request.
            if (log_) MergeScoreArenaLog(*log_, entry.Get("data"));
        }));
}

// Another player has challenged the player. Between two logins there is no log; the server will send the
// entry again.
void ScoreArenaManager::ReceiveDefendTip(const JsonValue& push) {
    const JsonValue entry = push.Get("data");
    if (log_ && entry.IsObject()) AddToScoreArenaLog(*log_, entry);
}

}  // namespace lordward
