// The guild war, as the guild's manager knows it: when it is fought, what its windows ask the server, and its
// log.
#include <algorithm>

#include "arena/team/team_chapter_manager.h"
#include "battle_total_function_entity.pb.h"
#include "config/language_tool.h"
#include "foundation/entries.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/time_utility.h"
#include "guild/society_manager.h"
#include "net/ask.h"
#include "net/codes/guild.h"
#include "net/game_manager.h"
#include "pvp/playback/pvp_battle_scene.h"
#include "pvp/pvp_battle_log_manager.h"
#include "pvp/pvp_constants.h"
#include "ui/scenes/kx_scene_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

namespace {

// Key of the table row that holds the days and hours of the war.
constexpr int warPlay = 170110101;
// The log is cut to this length after each delivery, and the oldest lines go.
constexpr std::size_t mostLines = 20;

// The days and hours of the war. Times are seconds from the start of today.
struct Schedule {
    std::vector<int> days;  // from Monday, 1
    std::int64_t from = 0, to = 0;
    // Must count as days does, from Monday as 1, because the two are compared and subtracted. Like
    // midnight, it is set before the constructor's body, so it holds even when that returns early.
    int today = GameManager::Instance().GetNetTimeDate().DayOfWeek();
    std::int64_t midnight = TimeUtility::GetCurrentDayUnix();

    Schedule() {
        const auto* row = PvpBattleLogManager::Instance().GetBattleTotalFunctionEntity(warPlay);
        // Without a complete row, days stays empty. IsToday is then false on every day, so the war
        // counts as closed, and GetStartTime gives 0.
        if (!row || row->UnlockTime().size() < 4) return;
        days.assign(row->UnlockDay().begin(), row->UnlockDay().end());
        // The four numbers are hour and minute of the start, then of the end: 20, 30, 21, 0 give
        // 73800 and 75600.
        from = row->UnlockTime()[0] * 3600 + row->UnlockTime()[1] * 60;
        to = row->UnlockTime()[2] * 3600 + row->UnlockTime()[3] * 60;
    }
    bool IsToday() const { return std::ranges::find(days, today) != days.end(); }
    // The day may lie before today or beyond Sunday: seen from Friday, 5, day 3 is two days back
    // and day 8 is next Monday.
    std::int64_t DayStart(int day) const { return midnight + (day - today) * TimeUtility::day; }
};

}  // namespace

bool SocietyManager::IsOpenWar(bool isTip) const {
    const Schedule war;
    const std::int64_t now = GameManager::Instance().GetCurrentTime() - war.midnight;
    // The start belongs to the war and the end doesn't: with hours from 73800 to 75600 it is open
    // at 73800 and closed at 75600.
    const bool isOpen = war.IsToday() && war.from <= now && now < war.to;
    if (!isOpen && isTip) WeakTipCtrl::CreateTip("society_war_not_open");
    return isOpen;
}

// Gives the end of today's war whether it is still to come, running or over, and 0 on a day
// without war. Callers that need a running war must ask IsOpenWar first.
std::int64_t SocietyManager::GetEndTime() const {
    const Schedule war;
    return war.IsToday() ? war.midnight + war.to : 0;
}

std::int64_t SocietyManager::GetStartTime() const {
    const Schedule war;
    if (war.days.empty()) return 0;
    const std::int64_t now = GameManager::Instance().GetCurrentTime();
    for (int day : war.days) {
        // Skips wars that are over, but not a running one, whose start already lies in the past.
        // IsSocietyWarStar relies on that. The first match wins, so the days must be in ascending
        // order.
        if (day >= war.today && war.DayStart(day) + war.to > now) return war.DayStart(day) + war.from;
    }
    // No war is left this week, so the first one of next week counts: with days 2 and 4, on day 5,
    // this is day 9, four days ahead.
    return war.DayStart(war.days.front() + 7) + war.from;
}

bool SocietyManager::IsSocietyWarStar() const {
    const std::int64_t start = GetStartTime();
    // The start lies in the past only while its war runs, since GetStartTime moves on to the next
    // war at the end. A start of 0 means that there is no schedule and must not count as past.
    return hasSociety() && societyInfo_ && start > 0 && GameManager::Instance().GetCurrentTime() > start;
}

void SocietyManager::GetWarPointInfo(int pointId, NetDelegate success, NetDelegate fail) {
    // The mask keeps taps out until the answer is there. Requests that go through the plain Ask
    // leave the player free meanwhile.
    AskWithMask(NetProtocol::SOCIETY_WAR_POINT, {{"pointId", pointId}}, std::move(success), std::move(fail));
}

void SocietyManager::SocietyWarPointDef(int pointId, NetDelegate success, NetDelegate fail) {
    Ask(NetProtocol::SOCIETY_WAR_DEF, {{"pointId", pointId}}, std::move(success), std::move(fail));
}

void SocietyManager::SocietyWarPointFight(int pointId, NetDelegate success, NetDelegate fail) {
    AskWithMask(NetProtocol::SOCIETY_WAR_FIGHT, {{"pointId", pointId}}, std::move(success), std::move(fail));
}

void SocietyManager::GetSocietyWarPoints(NetDelegate success, NetDelegate fail) {
    Ask(NetProtocol::WAR_POINT_LIST, {}, std::move(success), std::move(fail));
}

void SocietyManager::GetWarActState(int page, int num, int type, NetDelegate success, NetDelegate fail) {
    Ask(NetProtocol::SOCIETY_WAR_ACT_STATE, {{"pageNo", page}, {"pageSize", num}, {"type", type}},
        std::move(success), std::move(fail));
}

void SocietyManager::AddBattleCount(NetDelegate success, NetDelegate fail) {
    Ask(NetProtocol::SOCIETY_WAR_BUY_ACT, {}, std::move(success), std::move(fail));
}

void SocietyManager::GetJoinBattleReward(NetDelegate success) {
    Ask(NetProtocol::JOIN_SOCIETY_BATTL_EREWARD, {}, std::move(success));
}

void SocietyManager::GetSocietyBattleRankReward(NetDelegate success) {
    Ask(NetProtocol::SOCIETY_BATTLE_RANK_REWARD, {}, std::move(success));
}

// While the war is closed, the answer opens the window with the last war's ranking, so no tap is heard until
// then.
void SocietyManager::GetWarThreeRank(NetDelegate success, NetDelegate fail) {
    const auto ask = IsOpenWar(false) ? &Ask : &AskWithMask;
    ask(NetProtocol::SOCIETY_WAR_TIME_RANK, {}, std::move(success), std::move(fail));
}

void SocietyManager::GetWarRank(NetDelegate success, NetDelegate fail) {
    AskWithMask(NetProtocol::SOCIETY_WAR_RANK, {}, std::move(success), std::move(fail));
}

void SocietyManager::GetMyWarRank(NetDelegate success) {
    Ask(NetProtocol::SOCIETY_WAR_MY_RANK, {}, std::move(success));
}

// Passes no callback: new lines come in through RecvSocietyWarLog, which also moves the time sent
// here forward.
void SocietyManager::GetWarLog() { Ask(NetProtocol::SOCIETY_WAR_LOG, {{"fromTime", warLog_.time}}); }

void SocietyManager::PlayBattleRec(std::int64_t battleId) {
    AskWithMask(NetProtocol::SOCIETY_WAR_BATTLE_REC, {{"battleId", battleId}});
}

// Entries without a result are about the war's points, which come under the same code.
void SocietyManager::RecvSocietyWarLog(const JsonValue& push) {
    const JsonValue lines = push.Get("data");
    // The first entry stands for the whole list, so a delivery is taken as all log lines or none.
    // An empty list passes: it still moves the time on and calls the listener.
    if (!lines.IsArray() || (lines.GetLength() > 0 && !lines.Get(0).HasKey("result"))) return;
    warLog_.time = GameManager::Instance().GetCurrentTime();
    ForEachEntry(lines, [&](const JsonValue& json) {
        const SocietyWarLogInfo line(json);
        // The time serves as the identity of a line, so a line that is delivered again isn't added
        // twice.
        if (std::ranges::find(warLog_.lines, line.Time, &SocietyWarLogInfo::Time) == warLog_.lines.end()) {
            warLog_.lines.push_back(line);
        }
    });
    // Newest first. The cut below depends on this order, and so do readers that take only the
    // first few lines.
    std::ranges::stable_sort(warLog_.lines, std::greater(), &SocietyWarLogInfo::Time);
    if (warLog_.lines.size() > mostLines) {
        warLog_.lines.erase(warLog_.lines.begin() + mostLines, warLog_.lines.end());
    }
    // Called after sorting and cutting, so the listener finds the finished list.
    warLogDel_();
}

static bool IsInWarFight() {
    // Tests that the scene manager exists and a battle is set before the lines below ask for
    // either.
    if (!KXSceneManager::HasInstance() || !PvpBattleLogManager::Instance().HasBattle()) return false;
    if (!dynamic_cast<PvpBattleScene*>(KXSceneManager::GetInstance().GetCurrentScene())) return false;
    const PvpBattleInfo& battle = PvpBattleLogManager::Instance().GetPvpBattleInfo();
    // A replay runs in the same scene, but its end is no news to hold back.
    return battle.id == PvpPlayId::SocietyWar && !battle.isVideo;
}

// Whether the news tells the end of a fight that the player still watches: he shall see it before he is told.
// Once a teammate has seen the end, their room is closed, and the point for which they fight isn't known any
// more.
static bool TellsOwnEnd(const JsonValue& news) {
    if (!news.Get("attack").GetBoolean() || !IsInWarFight()) return false;
    const MyTeamInfo* room = TeamChapterManager::Instance().GetMyTeamInfo();
    // Without a room, news of any attack by the own guild is held back during the fight. With a
    // room for point 4, news of point 4 is held back and that of point 7 is told.
    return !room || room->WarPointId == news.Get("pointId").GetInt();
}

void SocietyManager::SetMsg(const JsonValue& push) {
    const JsonValue data = push.Get("data");
    if (data.IsNull()) return;
    // Sent before the tests below, so an open panel loads the points anew even when no tip is
    // shown.
    QZMsgDispatcher::FireMsg(SceneEvent::SOCIETY_WAR_POINT_REFRESH);
    const std::string point = GetWarPointName(data.Get("pointId").GetInt());
    if (point.empty() || TellsOwnEnd(data)) return;
    const std::string other = PlayerText(data.Get("attackSociety"));
    WeakTipCtrl::Create(data.Get("attack").GetBoolean() ? LanguageTool::GetText("war_attack_tip", point)
                                                        : LanguageTool::GetText("war_def_tip", other, point));
}

}  // namespace lordward
