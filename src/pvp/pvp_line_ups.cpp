/*
 * Keeps the saved line-ups in a map by team type, filled either whole from a list or one entry at
 * a time from a push. Both ways go through Take; only a push for the arena's defence raises
 * teamDel.
 */
#include "pvp/pvp_line_ups.h"

#include "battle/battle_constants.h"
#include "engine/core/checked.h"
#include "engine/core/guard.h"
#include "foundation/json_utility.h"
#include "net/ask.h"
#include "net/codes/arena.h"

namespace lordward {

void PvpLineUps::Take(const JsonValue& entry) {
    std::vector<int> team;
    JsonUtility::CopyJsonToIntList(entry.Get("team"), team);
    // A later entry of the same type replaces the earlier one.
    teams_[entry.Get("teamType").GetInt()] = std::move(team);
}

void PvpLineUps::LoadTeamInfo(const JsonValue& list) {
    teams_.clear();
    for (const JsonValue& entry : list.GetElements()) {
        Guard("line-up", [&] { Take(entry); });
    }
}

void PvpLineUps::UpdateTeamInfo(const JsonValue& push) {
    // The entry may lie under "data" or be the push itself.
    const JsonValue entry = push.HasKey("data") ? push.Get("data") : push;
    if (entry.IsNull()) return;
    Take(entry);
    // Raised after Take, so that listeners who ask for the line-up get the new one.
    if (entry.Get("teamType").GetInt() == BattleTeamType::AreanDefend) teamDel();
}

std::vector<int> PvpLineUps::GetTeamInfoByType(int teamType) const {
    const std::vector<int>* team = Find(teams_, teamType);
    // A saved but empty list counts as none, so the answer is nine zeros here too.
    return team && !team->empty() ? *team : std::vector<int>(9);
}

void PvpLineUps::OnSaveTeamInfo(int teamType, const std::vector<int>& team,
                                SystemDelegate::NetDelegate success, SystemDelegate::NetDelegate fail) {
    Ask(NetProtocol::ON_SAVE_TEAM_INFO,
        {{"teamType", teamType}, {"team", JsonUtility::CreateJsonByIntList(team)}}, std::move(success),
        std::move(fail));
}

}  // namespace lordward
