// The guild's log, as its manager keeps it.
#include <algorithm>

#include "foundation/entries.h"
#include "foundation/time_utility.h"
#include "guild/society_manager.h"
#include "net/ask.h"
#include "net/codes/guild.h"
#include "net/game_manager.h"

namespace lordward {

namespace {

// The limit holds for the sign-in log and the general log; the story log isn't cut.
constexpr std::size_t mostLines = 50;

// A line whose id is already there is dropped, so overlapping answers from the server don't show
// it twice.
void AddLine(std::vector<SocietyLogInfo>& log, SocietyLogInfo line) {
    if (std::ranges::find(log, line.id, &SocietyLogInfo::id) == log.end()) log.push_back(std::move(line));
}

// Sorting comes first, so that the cut takes the oldest lines: of 53 lines the last 3 go. The
// stable sort keeps lines of the same second in their order.
void KeepNewest(std::vector<SocietyLogInfo>& log) {
    std::ranges::stable_sort(log, std::greater(), &SocietyLogInfo::time);
    if (log.size() > mostLines) log.erase(log.begin() + mostLines, log.end());
}

// Needs a log sorted by time, since each line is compared only with the last day; in an unsorted
// log one day could appear several times.
std::vector<SocietyLogDay> ByDay(const std::vector<SocietyLogInfo>& log) {
    std::vector<SocietyLogDay> days;
    for (const SocietyLogInfo& line : log) {
        const DateTime date = TimeUtility::ConvertIntDateTime(line.time);
        const auto isSame = [&](const SocietyLogDay& day) {
            return day.year == date.year && day.month == date.month && day.day == date.day;
        };
        if (days.empty() || !isSame(days.back())) days.push_back({date.year, date.month, date.day, {}});
        days.back().lines.push_back(line);
    }
    return days;
}

}  // namespace

void SocietyManager::LoadSocietyLog(NetDelegate success) {
    Ask(NetProtocol::ON_SOCIETY_LOG, {{"lastLoadTime", guild_.logTime}}, std::move(success));
}

void SocietyManager::RecvSocietyLog(const JsonValue& push) {
    const JsonValue lines = push.Get("data");
    guild_.logTime = GameManager::Instance().GetCurrentTime();
    ForEachEntry(lines, [&](const JsonValue& json) {
        SocietyLogInfo line(json);
        // The return ends only this entry's callback; the loop goes on with the next line.
        if (line.type == SocietyLogType::StoryWarehouseAllot)
            return AddLine(guild_.storyLog, std::move(line));
        AddLine(line.type == SocietyLogType::SignIn ? guild_.signInLog : guild_.log, std::move(line));
    });
    // Without new lines the order and the days still hold. The days are copies, built after the
    // cut so that they match the log.
    if (lines.GetLength() > 0) {
        KeepNewest(guild_.signInLog);
        KeepNewest(guild_.log);
        guild_.logDays = ByDay(guild_.log);
    }
    // Called even when nothing new came, so that a waiting listener learns that the answer is
    // there.
    logDel_();
}

}  // namespace lordward
