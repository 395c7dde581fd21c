/*
 * Keeps the stage of the season as the server tells it and fires onStage when it changes. Data
 * from the login and from pushes both go through SetState, so either may hold just some of the
 * fields. A change of stage also resets what OutGameManager knows of the player's match. Apart
 * from that, Checkime compares the server's clock with a daily time range.
 */
#include "arena/peak/peak_game_manager.h"

#include "arena/peak/out_game_manager.h"
#include "foundation/make_manager.h"
#include "foundation/time_utility.h"
#include "net/game_manager.h"
#include "net/net_cmd_manager.h"

namespace lordward {

template class ISingletonManager<PeakGameManager>;

void PeakGameManager::Init() {
    constexpr int stageMessage = 26;
    Clear();
    NetCmdManager::RegisterMessage(stageMessage, Bind<&PeakGameManager::SetState>(this));
}

// Doesn't fire onStage; the next SetState with a stage other than 0 does.
void PeakGameManager::Clear() {
    gameState = betStatus = groupBattleCount = 0;
    nextStateTime = -1;
}

void PeakGameManager::SetState(const JsonValue& data) {
    const auto take = [&data](const char* key, int& value) {
        if (data.HasKey(key)) value = data.Get(key).GetInt();
    };
    const int before = gameState;
    take("processStatus", gameState);
    take("betStatus", betStatus);
    take("groupBattleCount", groupBattleCount);
    if (data.HasKey("scoreMatchEndTime")) nextStateTime = data.Get("scoreMatchEndTime").GetLong();
    // Asked only when the count has come with this message; otherwise the starting count of 0
    // would force the kings' group before the number of players is known. 63 players force it, 64
    // leave the choice as it is.
    if (data.HasKey("groupBattleCount") && !HasMasters()) OutGameManager::Instance().isKingGame = true;
    if (gameState == before) return;
    // Matches are numbered anew for the player's next round. It is reset before onStage, so that
    // listeners don't find the old match.
    OutGameManager::Instance().myTeamId = 0;
    onStage();
}

bool PeakGameManager::HasMasters() const {
    constexpr int playersOfBoth = 64;
    return groupBattleCount >= playersOfBoth;
}

// A text without a dash holds at all times, like the empty one, and whatever follows a second dash
// is ignored. Both ends are put on today's date, so the start has to be the earlier time of the
// day.
bool PeakGameManager::Checkime(const std::string& range) {
    const auto split = range.find('-');
    if (split == range.npos) return true;
    const std::string_view text = range;
    const std::string_view end = text.substr(split + 1);
    const std::int64_t now = GameManager::Instance().GetCurrentTime();
    return ConvertStringToTime(text.substr(0, split)) <= now &&
           now <= ConvertStringToTime(end.substr(0, end.find('-')));
}

// A text that can't be read counts as now.
std::int64_t PeakGameManager::ConvertStringToTime(std::string_view time) {
    constexpr std::string_view blank = " \t";
    const auto first = time.find_first_not_of(blank);
    if (first == time.npos) return 0;
    // Cuts the blanks around the time, so that "10:00 - 20:00" reads like "10:00-20:00".
    time = time.substr(first, time.find_last_not_of(blank) - first + 1);
    const DateTime today = TimeUtility::ConvertIntDateTime(GameManager::Instance().GetCurrentTime());
    return TimeUtility::GetTime(TimeUtility::GetDateByString(today.Text("yyyy-MM-dd ") + std::string(time)));
}

}  // namespace lordward
