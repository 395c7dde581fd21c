/*
 * Indexes the rows of two config tables by id and answers from them which battles are on offer.
 * Plays and their schedules share ids, so GetTeamPageList filters the schedules and then looks up
 * the play under the same id. LoadPlays has to run first, as the lists are empty until then.
 */
#include "pvp/pvp_plays.h"

#include "config/load_table.h"
#include "foundation/hooks.h"
#include "foundation/time_utility.h"
#include "game_config_battle_total_function.pb.h"
#include "game_config_pvp_battle_function.pb.h"
#include "pvp/pvp_constants.h"
#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {

void PvpPlays::LoadPlays() {
    plays_ = {};
    schedules_ = {};
    // The maps keep pointers to the tables' rows, not copies.
    for (const auto& row : LoadTable<GameConfigPvpBattleFunction>().root()) plays_.Set(row.Id(), &row);
    for (const auto& row : LoadTable<GameConfigBattleTotalFunction>().root()) schedules_.Set(row.Id(), &row);
}

PvpPlays::PlayList PvpPlays::GetPvpBattleFunctionList() const {
    PlayList list;
    for (const auto& [id, play] : plays_) list.push_back(play);
    return list;
}

std::vector<const BattleTotalFunctionEntity*> PvpPlays::GetBattleTotalFunctionEntityList() const {
    std::vector<const BattleTotalFunctionEntity*> list;
    for (const auto& [id, schedule] : schedules_) list.push_back(schedule);
    return list;
}

bool PvpPlays::IsOpenNow(const BattleTotalFunctionEntity& schedule) {
    const DateTime now = TimeUtility::ConvertIntDateTime(hooks.serverTime());
    const auto& days = schedule.UnlockDay();
    if (std::ranges::find(days, now.DayOfWeek()) == days.end()) return false;
    // Hour and minute become one number that sorts like the clock: 9:05 is 905.
    const int time = now.hour * 100 + now.minute;
    const auto& hours = schedule.UnlockTime();
    // Four numbers make a window: 12, 0, 14, 30 is open from 1200 and closed again at 1430. An
    // incomplete group at the end is ignored.
    for (int i = 0; i + 3 < hours.size(); i += 4) {
        if (time >= hours[i] * 100 + hours[i + 1] && time < hours[i + 2] * 100 + hours[i + 3]) return true;
    }
    return false;
}

PvpPlays::PlayList PvpPlays::GetTeamPageList() const {
    PlayList list;
    for (const auto& [id, schedule] : schedules_) {
        const int function = schedule->FunctionId();
        const bool isOffered =
            schedule->MaxPlayer() > 1 && schedule->IsOpen() != 0 && id != PvpPlayId::PeakGameTeam;
        if (!isOffered || !IsOpenNow(*schedule)) continue;
        // A function id of zero or below means that no level is asked for.
        if (function > 0 && !GotoFucManager::Instance().IsLevelFull(function, false)) continue;
        // A schedule without a play of the same id is left out.
        if (const PvpBattleFunctionEntity* play = GetPvpBattleFunctionEntity(id)) list.push_back(play);
    }
    return list;
}

}  // namespace lordward
